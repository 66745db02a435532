/*
 * Points, restore damage and validation results come back as zero values and the special is never
 * ready; charging, using, converting and paying leave the battle unchanged.
 */
#include "battle/resource_rules.h"

namespace battle {

bool ResourceRules::special_ready() const
{
    return {};
}

int ResourceRules::special_points_of(const CardDef&) const
{
    return {};
}

void ResourceRules::charge_special(const BattleUnit&)
{
}

CommandError ResourceRules::validate_special() const
{
    return {};
}

void ResourceRules::use_special()
{
}

CommandError ResourceRules::validate_convert(const BattleCommand&) const
{
    return {};
}

void ResourceRules::convert_card(const BattleCommand&)
{
}

int ResourceRules::restore_turn_damage() const
{
    return {};
}

void ResourceRules::pay_restore()
{
}

} // namespace battle
