#pragma once

#include "battle/state/battle_core.h"
#include "battle/state/evaluation.h"

namespace battle {

/// The order of a turn, and how a battle ends.
class TurnRules {
public:
    explicit TurnRules(BattleCore& core) : core_(core) {}

    void begin_turn();
    /// The rest of the turn and the beginning of the next.
    void end_standby();
    void finish(Side winner, EndReason reason);

private:
    void run_action_phase();
    void act_by_column(Side side);
    bool act(UnitId unit); // false when the battle ended over it
    void run_turn_end();
    void cash_out();
    /// Takes its price off the gold. Null when nothing can be bought.
    const CardDef* affordable_tool();
    BattleStatistics statistics();
    void heal_after_win();
    void set_phase(BattlePhase phase);

    BattleCore& core_;
};

/// While it lives, the enemy's hero may fall and the rest of the command still counts as overkill.
/// A win that came up meanwhile is decided at its end.
class OverkillScope {
public:
    explicit OverkillScope(BattleCore& core);
    ~OverkillScope();
    OverkillScope(const OverkillScope&) = delete;
    OverkillScope& operator=(const OverkillScope&) = delete;

private:
    BattleCore& core_;
};

} // namespace battle
