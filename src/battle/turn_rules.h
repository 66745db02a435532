#pragma once

#include "battle/battle_core.h"

namespace battle {

/// The order of a turn, and how a battle ends.
class TurnRules {
public:
    explicit TurnRules(BattleCore& core) : core_(core) {}

    void begin_turn();
    void end_standby();
    void finish(Side winner, EndReason reason);

private:
    BattleCore& core_;
};

} // namespace battle
