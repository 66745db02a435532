#include "battle/value_rules.h"

namespace battle {

int ValueRules::effect_value(const Effect&, const EffectContext&, int)
{
    return {};
}

int ValueRules::value_from(ValueKey, const EffectContext&)
{
    return {};
}

int ValueRules::battle_count(ValueKey) const
{
    return {};
}

int ValueRules::weapon_damage_bonus(CardCopyId) const
{
    return {};
}

int ValueRules::weapon_bonus(const EffectContext&) const
{
    return {};
}

} // namespace battle
