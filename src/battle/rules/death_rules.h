#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// What happens when units die: the counts, those who feed on it, the last effects, and where
/// their cards go.
class DeathRules {
public:
    explicit DeathRules(BattleCore& core) : core_(core) {}

    /// Takes units at 0 HP off the board, all of them step by step: while their last effects run,
    /// the others who die with them still hold their cells.
    void bury(const UnitList& dying);

private:
    void record_death(BattleUnit& unit);
    void report_combo(const BattleUnit& unit, int step);
    void lower_bomb_costs();
    void feed_killer(const BattleUnit& dead);
    void leave_last_will(const BattleUnit& dead);
    void remove(BattleUnit& unit);
    bool give_back_card(const BattleUnit& dead);

    BattleCore& core_;
};

} // namespace battle
