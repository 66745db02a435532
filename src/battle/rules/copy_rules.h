#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Enemies that double themselves, copy the player's monsters or follow a lesson's script.
class CopyRules {
public:
    explicit CopyRules(BattleCore& core) : core_(core) {}

    void tutorial_front_spawn();
    void duplicate_enemies();
    void standby_summon_turn_start();
    void mirror_player_summon(UnitId played);
    /// Puts an enemy copy of a player's unit, as it stands now, into a free cell.
    void copy_player_unit(const BattleUnit& source, int row, int column, SummonReason reason);

private:
    void duplicate(const BattleUnit& source);
    void spawn_in_front(const CardDef& card, int column);
    int lesson_column();

    BattleCore& core_;
};

} // namespace battle
