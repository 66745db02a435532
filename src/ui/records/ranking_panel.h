#pragma once

#include "kit/kit.h"
#include "profile/run_ranking.h"

#include <functional>
#include <map>

namespace ui {

/// The best runs of a save, in one of seven categories, with all that is still known of the chosen.
class RankingPanel : public kit::Fluent<RankingPanel, kit::Column> {
public:
    /// Shows a run in full.
    using ShowRecord = std::function<void(kit::Control& place, const profile::RunRecord& record)>;

    /// Both outlive the panel.
    RankingPanel(const profile::RunRanking& ranking, const profile::RunHistory& history,
                 ShowRecord show_record);

    void show_category(const std::string& id);
    void show_character(const std::string& id); // empty: all
    void select(int index);

    static std::string value_text(std::string_view category_id, const profile::RankedRun& run);
    /// Of the first three places; others are plain.
    static kit::Color place_color(int place);

private:
    void refresh();
    void add_summary(const profile::RankedRun& run);

    const profile::RunRanking& ranking_;
    const profile::RunHistory& history_;
    ShowRecord show_record_;
    std::string category_ = "score", character_;
    std::vector<const profile::RankedRun*> shown_;
    std::vector<kit::Button*> rows_;
    std::map<std::string, kit::Button*> categories_;
    kit::Label* note_ = nullptr;
    kit::Column* list_ = nullptr;
    kit::Column* detail_ = nullptr;
};

} // namespace ui
