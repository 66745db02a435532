/*
 * Leaves the battle as it is on every call and gives any unit an attack power of 0.
 */
#include "battle/attack_rules.h"

namespace battle {

void AttackRules::attack(UnitId)
{
}

int AttackRules::attack_power(const BattleUnit&) const
{
    return {};
}

void AttackRules::hit_keywords(UnitId, UnitId, bool)
{
}

void AttackRules::weapon_hit(const KeywordMap&, Target)
{
}

void AttackRules::hado(int, UnitId, UnitId)
{
}

} // namespace battle
