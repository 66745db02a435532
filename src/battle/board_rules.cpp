/*
 * Looks up and makes units without writing to the battle state: single lookups give null and the
 * lists come back empty. Both sides get a reference to the player's hero, and both create calls
 * hand back the first unit of the state.
 */
#include "battle/board_rules.h"

namespace battle {

BattleUnit* BoardRules::unit_at(Side, int)
{
    return {};
}

BattleUnit* BoardRules::standby_at(int)
{
    return {};
}

BattleHero& BoardRules::hero_of(Side)
{
    return core_.state.player_hero;
}

UnitList BoardRules::all_units()
{
    return {};
}

UnitList BoardRules::field_units()
{
    return {};
}

UnitList BoardRules::alive_units(Side)
{
    return {};
}

UnitList BoardRules::side_units(Side)
{
    return {};
}

UnitList BoardRules::rear_units()
{
    return {};
}

bool BoardRules::fights_from_rear(const BattleUnit&) const
{
    return {};
}

BattleUnit& BoardRules::create_unit(const CardDef&, const NewUnit&)
{
    return core_.state.units[0];
}

BattleUnit& BoardRules::create_from_copy(CardCopyId, int)
{
    return core_.state.units[0];
}

void BoardRules::bless_unit(BattleUnit&)
{
}

void BoardRules::place(BattleUnit&, int, int)
{
}

} // namespace battle
