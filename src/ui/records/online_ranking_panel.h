#pragma once

#include "kit/kit.h"
#include "kit/widgets/option_list.h"
#include "online/online_ranking.h"
#include "online/ranking_replies.h"
#include "ui/records/rank_row.h"
#include "ui/records/run_record_panel.h"

#include <functional>
#include <map>

namespace ui {

/// What other players have sent: runs in four orders, or how often cards are chosen. The list
/// stands on the left, what is selected on the right.
class OnlineRankingPanel : public kit::Fluent<OnlineRankingPanel, kit::Column> {
public:
    /// The relics that a record's charms act as.
    using CharmRelics = std::function<RunRecordPanel::Relics(const profile::RunRecord& record)>;

    /// Decks and relics open on `popup_host`, which outlives the panel.
    OnlineRankingPanel(kit::Control& popup_host, CharmRelics charm_relics)
        : Fluent(8.f), popup_host_(popup_host), charm_relics_(std::move(charm_relics))
    {
    }

    void refresh();
    void select(int index);

    // ---- For whoever has the answers already
    void show_entries(const online::RankingReply& reply);
    void show_cards(online::RankingReply reply);

    /// Newer versions first: 1.10 before 1.9.
    static bool is_newer(const std::string& a, const std::string& b);

protected:
    void build() override;

private:
    using Entry = online::RankingReply::Entry;
    struct CardRow {
        std::string card_id;
        int place = 0;
        int64_t runs = 0, all_runs = 0, copies = 0;

        std::string rate() const;    // "63%"
        std::string average() const; // copies a deck
    };

    void add_filters();
    kit::OptionList& add_choice(kit::Row& row, std::vector<std::string> captions,
                                std::function<void(int)> set);
    void fill_versions(const std::vector<std::string>& told);
    bool shows_cards() const { return query_.sort == "cards"; }

    kit::Task<> load(int number);
    kit::Task<> load_run(int number, int index);
    void clear_list();
    kit::Control& add_row(const RankRow::Content& content);
    void add_note(std::string text);
    void show_status(std::string text, const kit::Color& color);
    void show_run(std::shared_ptr<const online::RunReply> run, const Entry& entry);
    void show_card(const CardRow& card);
    RankRow::Content row_of(const Entry& entry, int place) const;
    std::string value_text(const Entry& entry) const;
    bool is_mine(const Entry& entry) const;

    kit::Control& popup_host_;
    CharmRelics charm_relics_;
    online::OnlineIdentity identity_;
    online::RankingQuery query_;
    int card_floor_ = online::OnlineRanking::FLOOR_CLEAR;
    bool hides_starters_ = true;

    std::vector<std::string> known_versions_, shown_versions_;
    std::vector<Entry> entries_;
    std::vector<CardRow> cards_;
    std::optional<online::RankingReply> card_reply_;                  // to filter it again
    std::map<int64_t, std::shared_ptr<const online::RunReply>> runs_; // those already read
    int list_number_ = 0, detail_number_ = 0; // of the latest question; others are late

    kit::ButtonGroup periods_;
    kit::Label* status_ = nullptr;
    kit::Button* refresh_ = nullptr;
    kit::OptionList* versions_ = nullptr;
    kit::Row* card_filters_ = nullptr;
    kit::Column* list_ = nullptr;
    kit::Column* detail_ = nullptr;
    std::vector<kit::Button*> rows_;
};

} // namespace ui
