#pragma once

#include "battle/battle_core.h"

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
    BattleCore& core_;
};

} // namespace battle
