#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Runs one effect: whether it acts, on whom, and what it does. A new action is one row in a table
/// and one function.
class EffectRules {
public:
    explicit EffectRules(BattleCore& core) : core_(core) {}

    void execute(const QueuedEffect& queued);
    /// Acts without asking conditions; for the steps of dice and coins, too.
    void apply(const QueuedEffect& queued, Trigger trigger);

private:
    const CardDef* card_behind(const QueuedEffect& queued);
    void announce_replay(const QueuedEffect& queued);
    int count_repeats(const Effect& effect, const EffectContext& context);
    TargetList find_targets(const QueuedEffect& queued, EffectContext& context);
    Entries<Cell> cells_of(const QueuedEffect& queued, const TargetList& targets,
                           EffectContext& context);

    BattleCore& core_;
};

} // namespace battle
