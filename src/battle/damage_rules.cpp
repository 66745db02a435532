/*
 * A hit takes no HP and returns 0, no barrier breaks, and the end check answers false.
 */
#include "battle/damage_rules.h"

namespace battle {

int DamageRules::hit(Target, const Hit&)
{
    return {};
}

int DamageRules::blessed_damage(int, Target) const
{
    return {};
}

bool DamageRules::break_barrier(BattleUnit&)
{
    return {};
}

bool DamageRules::check_end()
{
    return {};
}

} // namespace battle
