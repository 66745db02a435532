#pragma once

#include "ui/records/run_record_panel.h"

namespace ui {

/// A player's rank as it is shown.
struct RankShown {
    std::string title;
    kit::Color color;
    float progress = 0; // to the next one
    std::string progress_text;
};

/// What a finished run was: its record, and beside it how the rank rises, by a factor that a
/// lottery has drawn. Everything is decided and saved before.
class RunSummaryView : public kit::Control {
public:
    struct Options {
        std::shared_ptr<const profile::RunRecord> record;
        RunRecordPanel::Relics charms;
        std::vector<double> lottery; // the rates that roll by
        std::function<RankShown(bool grandmaster, int64_t points)> describe;
        std::string grandmaster_name;
        std::string player_name; // proposed for the online ranking
    };
    kit::Signal<> closed;
    kit::Signal<> ranking_sent;

    explicit RunSummaryView(Options options) : options_(std::move(options)) {}

    bool finished() const { return finished_; }

protected:
    void build() override;
    void on_late_input(kit::InputEvent& event) override;

private:
    void add_rank_side(kit::Column& column);
    kit::Task<> play();
    int64_t next_rank(bool grandmaster, int64_t from, int64_t to) const;
    void show_rank(bool grandmaster, int64_t points);
    void reveal();
    void finish();
    void go_on();

    Options options_;
    bool finished_ = false;
    kit::Routine playing_;
    kit::Label* title_ = nullptr;
    kit::ProgressBar* bar_ = nullptr;
    kit::Label* progress_ = nullptr;
    kit::Label* rate_ = nullptr;
    kit::Label* lottery_ = nullptr;
    kit::Label* gain_ = nullptr;
    kit::Label* risen_ = nullptr;
};

} // namespace ui
