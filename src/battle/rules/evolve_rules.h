#pragma once

#include "battle/state/battle_core.h"
#include "battle/state/command.h"

namespace battle {

struct EvolveCost {
    EvolveKind kind = EvolveKind::EVOLVE;
    int ap = 0;
    int discard = 0; // hand cards to discard
    int hp = 0;      // paid by the player's hero
};

/// What a unit gains by one step.
struct EvolveGain {
    int atk = 0;
    int hp = 0;

    static EvolveGain of(const CardDef& card, bool is_super, const Balance& balance);
};

/// Evolving units, and the gains of attack and HP that belong to it.
class EvolveRules {
public:
    explicit EvolveRules(BattleCore& core) : core_(core) {}

    EvolveCost cost_for(const BattleUnit& unit, bool to_super = false) const;
    ColumnList pick_discards(int count) const;
    CommandError validate(const BattleCommand& command);
    void evolve(const BattleCommand& command);
    bool evolve_unit(UnitId unit, EvolveMode mode = EvolveMode::STEP);
    void gain_stats(BattleUnit& unit, int atk, int hp, GainReason reason);

private:
    void discard(ColumnList indices);
    void take_step(BattleUnit& unit, bool direct);
    void fire_ability(const BattleUnit& unit, bool super);
    void fire_chain_evolve(const BattleUnit& evolved);

    BattleCore& core_;
};

} // namespace battle
