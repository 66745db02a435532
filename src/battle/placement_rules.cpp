/*
 * Summoning, placing, exiling and returning leave the board, the piles and the units as they are.
 */
#include "battle/placement_rules.h"

namespace battle {

void PlacementRules::summon_adjacent(UnitId, SummonSlot, Side, const Summon&)
{
}

void PlacementRules::summon_to_standby(const Summon&)
{
}

// NO_UNIT tells the caller that no unit came to the board; check for it before looking the unit
// up.
UnitId PlacementRules::summon_to_empty(Side, const CardDef*, int)
{
    return NO_UNIT;
}

void PlacementRules::place_object(const Effect&, EffectContext&, UnitId)
{
}

void PlacementRules::place_from_graveyard(TagId)
{
}

void PlacementRules::reveal_deck_top_summon()
{
}

void PlacementRules::clear_slot(BattleUnit&)
{
}

void PlacementRules::exile_unit(UnitId)
{
}

void PlacementRules::return_unit_to_deck(UnitId)
{
}

void PlacementRules::steal_to_hand(UnitId)
{
}

void PlacementRules::set_atk(BattleUnit&, int)
{
}

} // namespace battle
