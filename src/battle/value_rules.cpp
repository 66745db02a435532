/*
 * Turns an effect's description into a number and adds up the bonus damage of weapons. An effect
 * may scale with a count, which is looked up first among board, piles and effect context, then
 * among the battle's running totals. Weapon bonuses are gathered from the state, the units on the
 * player's field, the card copy and the relics. Sums are formed in 64 bits and brought back to int
 * at the end.
 */
#include "battle/value_rules.h"

#include "base/number.h"
#include "battle/battle_data.h"
#include "battle/board_rules.h"
#include "battle/play_rules.h"
#include "battle/trigger_rules.h"

namespace battle {

using base::saturate;

int ValueRules::effect_value(const Effect& effect, const EffectContext& context, int keyword_value)
{
    // The base is either the value of the keyword that carries the effect or the effect's own
    // number.
    const int value = effect.keyword_number == KeywordNumber::VALUE ? keyword_value : effect.value;
    if (effect.value_from == ValueKey::NONE)
        return value;
    // The division comes first and drops the remainder: with value 2, a count of 5, div 2 and mult
    // 3 the result is 2 + 2 * 3 = 8. div must not be 0. The quotient is widened before it is
    // multiplied, so the product cannot overflow an int.
    return saturate(value + int64_t{value_from(effect.value_from, context) / effect.div} * effect.mult);
}

int ValueRules::value_from(ValueKey key, const EffectContext& context)
{
    const BattleState& state = core_.state;
    const PlayRules cards(core_);
    BoardRules board(core_);
    switch (key) {
    case ValueKey::WEAPONS_USED_TURN: return state.weapons_used_turn;
    case ValueKey::WEAPONS_PLAYED: return state.weapons_played;
    case ValueKey::CARDS_PLAYED_TURN: return state.cards_played_turn;
    case ValueKey::GRAVEYARD_WEAPONS: return cards.count_weapons(state.discard_pile);
    case ValueKey::GRAVEYARD_SIZE: return state.discard_pile.size();
    case ValueKey::GRAVEYARD_BOMBS: return cards.count_tag(state.discard_pile, TagId::BOMB);
    case ValueKey::HAND_WEAPONS: return cards.count_weapons(state.hand);
    case ValueKey::HAND_SIZE: return state.hand.size();
    case ValueKey::DECK_WEAPONS: return cards.count_weapons(state.deck);
    case ValueKey::DECK_SIZE: return state.deck.size();
    case ValueKey::EXILE_SIZE: return state.exile_pile.size();
    case ValueKey::ALLY_UNITS: return board.side_units(Side::PLAYER).size();
    case ValueKey::ENEMY_UNITS: return board.side_units(Side::ENEMY).size();
    case ValueKey::INSTANCE_X: return context.instance == NO_CARD ? 0 : core_.card(context.instance).x_value;
    case ValueKey::INSTANCE_COST:
        // The card's cost plus the change on this copy, with no lower limit here: cost 3 and bonus
        // -1 give 2. Without a copy the count is 0.
        return context.instance == NO_CARD
                   ? 0
                   : core_.card(context.instance).card->cost + core_.card(context.instance).bonus_cost;
    case ValueKey::AP_SPENT: return state.last_ap_spent;
    case ValueKey::SELF_ATK: return context.self_atk;
    case ValueKey::CHOSEN_ATK: return context.chosen_atk;
    case ValueKey::DICE: return context.dice;
    case ValueKey::EXILED: return context.exiled;
    case ValueKey::EATEN_COST: return context.eaten_cost;
    case ValueKey::SENT: return context.sent;
    case ValueKey::DESTROYED: return context.destroyed;
    case ValueKey::DESTROYED_HP: return context.destroyed_hp;
    case ValueKey::DESTROYED_ATK: return context.destroyed_atk;
    case ValueKey::DRAINED: return context.drained;
    // Keys not handled above go on to battle_count, which gives 0 for those it does not know
    // either.
    default: return battle_count(key);
    }
}

int ValueRules::battle_count(ValueKey key) const
{
    const BattleState& state = core_.state;
    switch (key) {
    case ValueKey::LINK: return state.link_count;
    case ValueKey::DRAW_SWORD: return state.weapons_played;
    case ValueKey::SHATTER: return state.shatter_count;
    case ValueKey::SPELLS_PLAYED: return state.spells_played;
    case ValueKey::ENEMY_KILLS: return state.enemy_kills;
    case ValueKey::ALLY_DEATHS: return state.ally_deaths;
    case ValueKey::CARDS_DRAWN: return state.cards_drawn;
    // The two kinds of evolution are counted apart in the state and added here.
    case ValueKey::EVOLVES: return state.evolve_count + state.super_evolve_count;
    case ValueKey::CONVERTS: return state.converts_total;
    case ValueKey::HEALED_TOTAL: return state.healed_total;
    case ValueKey::HERO_DAMAGE_DEALT: return state.hero_damage_dealt;
    case ValueKey::DAMAGE_TAKEN: return state.damage_taken_total;
    case ValueKey::CARDS_PLAYED_BATTLE: return state.monsters_played + state.spells_played;
    default: return 0;
    }
}

int ValueRules::weapon_damage_bonus(CardCopyId copy) const
{
    const BattleState& state = core_.state;
    int64_t bonus = int64_t{state.weapon_bonus_turn} + state.weapon_bonus_battle;
    // A unit in the row adds its aura only while it is alive.
    for (const UnitId id : state.player_field)
        if (id != NO_UNIT && core_.unit(id).alive)
            bonus += core_.unit(id).card->aura_weapon_damage;
    // Without a copy only the general part counts. A turn bonus of 2, a battle bonus of 1 and one
    // living unit with an aura of 3 give 6.
    if (copy == NO_CARD)
        return saturate(bonus);

    const CardCopy& weapon = core_.card(copy);
    bonus += weapon.bonus_damage;
    bonus += core_.data().marks.total(weapon.abilities, MarkStat::ATK);
    // The list may hold several entries for one card, and all that match are added.
    for (const CardDamageBonus& same : state.card_id_damage_bonus)
        if (same.card == weapon.card->index)
            bonus += same.damage;
    bonus += TriggerRules(core_).relic_tag_sum(ModifierKind::TAG_DAMAGE_BONUS, weapon.card->tag_mask);
    return saturate(bonus);
}

int ValueRules::weapon_bonus(const EffectContext& context) const
{
    // Widened again, since the first sum may already be at the limit of int.
    return saturate(int64_t{weapon_damage_bonus(context.instance)} + context.next_bonus);
}

} // namespace battle
