#pragma once

#include "kit/kit.h"
#include "profile/player_rank.h"
#include "profile/run_ranking.h"
#include "ui/look/page_view.h"
#include "ui/records/campfire_notice.h"
#include "ui/records/record_row.h"
#include "ui/records/run_record_panel.h"

#include <map>

namespace profile {
class PlayerProfile;
}

namespace ui {

/// 冒険の記憶: the runs that were, the player's rank, the best runs, and what each hero has done.
class RecordsView : public PageView {
public:
    /// Profile and ranks outlive the view.
    struct Options {
        const profile::PlayerProfile& profile;
        profile::RunHistory history; // its own: an answer of the ranking may come at any moment
        profile::RunRanking ranking;
        const profile::PlayerRank& ranks;
    };
    explicit RecordsView(Options options) : sources_(std::move(options)) {}

    /// "sorties", "rank", "best", "achievements" or "online"; each time built anew.
    void show_tab(const std::string& tab);
    void select_record(int index);

protected:
    void build() override;

private:
    void show_notice(const char* title, const char* text);
    void show_sorties();
    void show_rank();
    void show_record(kit::Control& place, const profile::RunRecord& record);
    RunRecordPanel::Relics charms_of(const profile::RunRecord& record) const;

    Options sources_;
    CampfireNotice* notice_ = nullptr;
    std::map<std::string, kit::Button*> tabs_;
    kit::Column* content_ = nullptr;
    kit::Column* detail_ = nullptr;
    std::vector<RecordRow*> rows_;
};

} // namespace ui
