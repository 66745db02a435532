/*
 * Works out the numbers that effects act by and what weapon cards deal beyond their printed
 * damage. effect_value scales a count and adds it to a base number. The count comes from
 * value_from, which looks first at what the same firing found out, then at piles, board and card,
 * and hands the other keys to battle_count for the running totals. weapon_bonus adds the firing's
 * own bonus to weapon_damage_bonus.
 */
#include "battle/rules/value_rules.h"

#include "base/number.h"
#include "battle/data/battle_data.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/play_rules.h"
#include "battle/rules/trigger_rules.h"

namespace battle {

using base::saturate;

namespace {

/// Counts that stand in the state as they are.
constexpr std::pair<ValueKey, int BattleValues::*> COUNTERS[] = {
    {ValueKey::LINK, &BattleValues::link_count},
    {ValueKey::DRAW_SWORD, &BattleValues::weapons_played},
    {ValueKey::SHATTER, &BattleValues::shatter_count},
    {ValueKey::SPELLS_PLAYED, &BattleValues::spells_played},
    {ValueKey::ENEMY_KILLS, &BattleValues::enemy_kills},
    {ValueKey::ALLY_DEATHS, &BattleValues::ally_deaths},
    {ValueKey::CARDS_DRAWN, &BattleValues::cards_drawn},
    {ValueKey::CONVERTS, &BattleValues::converts_total},
    {ValueKey::HEALED_TOTAL, &BattleValues::healed_total},
    {ValueKey::HERO_DAMAGE_DEALT, &BattleValues::hero_damage_dealt},
    {ValueKey::DAMAGE_TAKEN, &BattleValues::damage_taken_total},
    {ValueKey::WEAPONS_USED_TURN, &BattleValues::weapons_used_turn},
    {ValueKey::WEAPONS_PLAYED, &BattleValues::weapons_played},
    {ValueKey::CARDS_PLAYED_TURN, &BattleValues::cards_played_turn},
    {ValueKey::AP_SPENT, &BattleValues::last_ap_spent},
};

/// What earlier effects of the same firing found out.
constexpr std::pair<ValueKey, int EffectContext::*> FINDINGS[] = {
    {ValueKey::SELF_ATK, &EffectContext::self_atk},
    {ValueKey::CHOSEN_ATK, &EffectContext::chosen_atk},
    {ValueKey::DICE, &EffectContext::dice},
    {ValueKey::EXILED, &EffectContext::exiled},
    {ValueKey::EATEN_COST, &EffectContext::eaten_cost},
    {ValueKey::SENT, &EffectContext::sent},
    {ValueKey::DESTROYED, &EffectContext::destroyed},
    {ValueKey::DESTROYED_HP, &EffectContext::destroyed_hp},
    {ValueKey::DESTROYED_ATK, &EffectContext::destroyed_atk},
    {ValueKey::DRAINED, &EffectContext::drained},
};

} // namespace

int ValueRules::effect_value(const Effect& effect, const EffectContext& context, int keyword_value)
{
    // The keyword's number replaces the base only; whatever the effect counts is still added to
    // it.
    const int value = effect.keyword_number == KeywordNumber::VALUE ? keyword_value : effect.value;
    if (effect.value_from == ValueKey::NONE)
        return value;
    // The count is divided as an int before it is multiplied, so remainders are lost: value 2,
    // count 7, div 2 and mult 3 give 2 + 3 * 3 = 11. The data must keep div nonzero. The product
    // is taken in 64 bits so that it cannot overflow before saturate.
    return saturate(value +
                    int64_t{value_from(effect.value_from, context) / effect.div} * effect.mult);
}

int ValueRules::value_from(ValueKey key, const EffectContext& context)
{
    if (key == ValueKey::NONE)
        return 0;
    // Findings start at 0 in the context, so an effect that counts one before an earlier effect
    // has set it adds nothing.
    for (const auto& [name, finding] : FINDINGS)
        if (name == key)
            return context.*finding;

    const BattleState& state = core_.state;
    const PlayRules cards(core_);
    switch (key) {
    case ValueKey::GRAVEYARD_WEAPONS:
        return cards.count_weapons(state.discard_pile);
    case ValueKey::GRAVEYARD_SIZE:
        return state.discard_pile.size();
    case ValueKey::GRAVEYARD_BOMBS:
        return cards.count_tag(state.discard_pile, TagId::BOMB);
    case ValueKey::HAND_WEAPONS:
        return cards.count_weapons(state.hand);
    case ValueKey::HAND_SIZE:
        return state.hand.size();
    case ValueKey::DECK_WEAPONS:
        return cards.count_weapons(state.deck);
    case ValueKey::DECK_SIZE:
        return state.deck.size();
    case ValueKey::EXILE_SIZE:
        return state.exile_pile.size();
    case ValueKey::ALLY_UNITS:
        return BoardRules(core_).side_units(Side::PLAYER).size();
    case ValueKey::ENEMY_UNITS:
        return BoardRules(core_).side_units(Side::ENEMY).size();
    case ValueKey::INSTANCE_X:
        return context.instance == NO_CARD ? 0 : core_.card(context.instance).x_value;
    case ValueKey::INSTANCE_COST: {
        if (context.instance == NO_CARD)
            return 0;
        const CardCopy& copy = core_.card(context.instance);
        // This copy's own change counts too: cost 3 with a bonus_cost of -1 gives 2.
        return copy.card->cost + copy.bonus_cost;
    }
    default:
        // Keys without a case here need no context, or have no count at all and come back as 0.
        return battle_count(key);
    }
}

// Needs no context, so it can also be asked outside a firing. A key that only a context can
// answer, such as DICE, gives 0.
int ValueRules::battle_count(ValueKey key) const
{
    const BattleState& state = core_.state;
    // This key and CARDS_PLAYED_BATTLE add two counters, so they cannot stand in COUNTERS, which
    // names one member for each key.
    if (key == ValueKey::EVOLVES)
        return state.evolve_count + state.super_evolve_count;
    if (key == ValueKey::CARDS_PLAYED_BATTLE)
        return state.monsters_played + state.spells_played;
    for (const auto& [name, counter] : COUNTERS)
        if (name == key)
            return state.*counter;
    return 0;
}

// With NO_CARD it gives only the part that holds for every weapon: the turn and battle bonuses and
// the auras of living allies.
int ValueRules::weapon_damage_bonus(CardCopyId copy) const
{
    const BattleState& state = core_.state;
    int64_t bonus = int64_t{state.weapon_bonus_turn} + state.weapon_bonus_battle;
    // Columns may be empty or hold a unit that is no longer alive. The id is tested first because
    // unit() indexes the pool with it directly.
    for (const UnitId id : state.player_field)
        if (id != NO_UNIT && core_.unit(id).alive)
            bonus += core_.unit(id).card->aura_weapon_damage;
    if (copy == NO_CARD)
        return saturate(bonus);

    const CardCopy& weapon = core_.card(copy);
    bonus += weapon.bonus_damage;
    bonus += core_.data().marks.total(weapon.abilities, MarkStat::ATK);
    // Matched by card, not by copy, so every copy of the card gains it. Several entries for one
    // card add up.
    for (const CardDamageBonus& same : state.card_id_damage_bonus)
        if (same.card == weapon.card->index)
            bonus += same.damage;
    bonus +=
        TriggerRules(core_).relic_tag_sum(ModifierKind::TAG_DAMAGE_BONUS, weapon.card->tag_mask);
    return saturate(bonus);
}

// A context without a card still gets the general weapon bonus: 4 from there and a next_bonus of 2
// give 6.
int ValueRules::weapon_bonus(const EffectContext& context) const
{
    return saturate(int64_t{weapon_damage_bonus(context.instance)} + context.next_bonus);
}

} // namespace battle
