/*
 * Answers trigger and relic calls neutrally: firing and reporting do nothing, and the queries
 * return 0.
 */
#include "battle/trigger_rules.h"

namespace battle {

void TriggerRules::fire(UnitId, Trigger, ContextId)
{
}

void TriggerRules::fire_all(Trigger)
{
}

void TriggerRules::fire_opponent_summon(UnitId)
{
}

void TriggerRules::fire_relics(Trigger, ContextId)
{
}

void TriggerRules::fire_battle_effects(Trigger)
{
}

void TriggerRules::fire_turn_effects(Trigger, const CardDef&, UnitId)
{
}

void TriggerRules::fire_card_hit(const CardDef&, Target)
{
}

void TriggerRules::fire_graveyard_turn_start()
{
}

// An empty initializer makes an int of 0, so a caller that adds such a sum, as
// ValueRules::weapon_damage_bonus does with relic_tag_sum, keeps its total unchanged.
int TriggerRules::relic_modifier_sum(ModifierKind) const
{
    return {};
}

int TriggerRules::relic_tag_sum(ModifierKind, TagMask) const
{
    return {};
}

int TriggerRules::relic_type_sum(ModifierKind, CardType) const
{
    return {};
}

int TriggerRules::dice_fixed_face() const
{
    return {};
}

void TriggerRules::report_modifier(ModifierKind)
{
}

void TriggerRules::report_tag_modifier(ModifierKind, TagMask)
{
}

} // namespace battle
