#pragma once

#include "battle/battle_core.h"

namespace battle {

struct Hit {
    int amount = 0;
    UnitId source = NO_UNIT;
    DamageCause cause = DamageCause::EFFECT;
    int bonus = 0; // the part of the amount that a weapon bonus gave; only reported
};

/// Takes HP off units and heroes. Attacks, spells, poison and costs all come through here, so they
/// meet the same barriers and report the same event.
class DamageRules {
public:
    explicit DamageRules(BattleCore& core) : core_(core) {}

    /// Returns the HP lost. A unit at 0 HP keeps its cell until the board settles.
    int hit(Target target, const Hit& hit);
    int blessed_damage(int amount, Target target) const;
    bool break_barrier(BattleUnit& unit);
    /// Ends the battle when a hero has fallen. True when it has ended.
    bool check_end();

private:
    BattleCore& core_;
};

} // namespace battle
