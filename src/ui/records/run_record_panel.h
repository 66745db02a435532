#pragma once

#include "battle/data/relic_def.h"
#include "kit/kit.h"
#include "ui/card/pile_popup.h"

namespace profile {
struct RunRecord;
}

namespace ui {

/// One finished run in full: how it ended, its score and time, its figures, and what was carried at
/// the end. Reads records of any age, of other players, too.
class RunRecordPanel : public kit::Fluent<RunRecordPanel, kit::Column> {
public:
    using Relics = std::vector<std::shared_ptr<const battle::RelicDef>>;

    /// `charms` act as relics did. Popups open on `host`, which outlives the panel.
    RunRecordPanel(std::shared_ptr<const profile::RunRecord> record, Relics charms,
                   kit::Control& host);

    void open_deck();
    /// The rate that the difficulty put on the score, from the record alone: 1.2 for 120 %.
    static double score_rate(const profile::RunRecord& record);

private:
    void add_head();
    void add_figures();
    void add_score();
    void add_times();
    void add_belongings();
    std::vector<PileCard> deck() const;

    std::shared_ptr<const profile::RunRecord> record_;
    Relics charms_;
    kit::Control& host_;
};

} // namespace ui
