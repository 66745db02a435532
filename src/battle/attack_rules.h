#pragma once

#include "battle/battle_core.h"

namespace battle {

/// One unit's attack, strike by strike, and the keywords that act in it.
class AttackRules {
public:
    explicit AttackRules(BattleCore& core) : core_(core) {}

    void attack(UnitId unit);
    int attack_power(const BattleUnit& unit) const;
    /// What the damage source's keywords do to a unit that was hit, also when nothing came through.
    void hit_keywords(UnitId hit, UnitId source, bool damaged = true);
    void weapon_hit(const KeywordMap& weapon, Target target);
    void hado(int amount, UnitId center, UnitId source);

private:
    BattleCore& core_;
};

} // namespace battle
