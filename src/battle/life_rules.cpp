/*
 * Healing, destroying and reviving leave units as they are, and try_revive_ally answers false for
 * any dead unit.
 */
#include "battle/life_rules.h"

namespace battle {

void LifeRules::heal(Target, int, KeywordId)
{
}

void LifeRules::destroy(UnitId)
{
}

void LifeRules::destroy_pending()
{
}

void LifeRules::revive_pending()
{
}

bool LifeRules::try_revive_ally(const BattleUnit&)
{
    return {};
}

void LifeRules::raise_zombie(const BattleUnit&)
{
}

void LifeRules::nullify(UnitId, UnitId)
{
}

} // namespace battle
