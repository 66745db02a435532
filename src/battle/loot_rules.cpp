/*
 * Drop money is 0, and a drop leaves the battle unchanged.
 */
#include "battle/loot_rules.h"

namespace battle {

int LootRules::enemy_drop_money() const
{
    return {};
}

void LootRules::drop(const BattleUnit&, int)
{
}

} // namespace battle
