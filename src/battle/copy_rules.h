#pragma once

#include "battle/battle_core.h"

namespace battle {

/// Enemies that double themselves, copy the player's monsters or follow a lesson's script.
class CopyRules {
public:
    explicit CopyRules(BattleCore& core) : core_(core) {}

    void tutorial_front_spawn();
    void duplicate_enemies();
    void standby_summon_turn_start();
    void mirror_player_summon(UnitId played);

private:
    BattleCore& core_;
};

} // namespace battle
