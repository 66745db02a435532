/*
 * Decides whether a card in hand can be played, what it costs, and carries out the play. validate
 * checks without changing the battle; play relies on it and does not repeat its checks. A play
 * first settles a devour, then takes the card from the hand, counts it, charges AP and marks, and
 * hands over to the spell or the unit path. Both paths queue effects with contexts, and play
 * finally settles the queue and checks for the end of the battle.
 */
#include "battle/rules/play_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/card_actions.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/copy_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/evolve_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/placement_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <limits>

namespace battle {

// ---- May it be played?

CommandError PlayRules::validate(const BattleCommand& command)
{
    // This must come first, since it also proves that the hand index is in range for the lookup
    // below.
    const CommandError unpaid = play_cost_error(command.hand_index);
    if (unpaid != CommandError::NONE)
        return unpaid;
    const CardCopyId copy = core_.state.hand[command.hand_index];
    const CardDef& card = *core_.card(copy).card;
    if (card.type != CardType::SPELL)
        return validate_cell(copy, command.column);
    if (const CommandError error = validate_aim(card, command); error != CommandError::NONE)
        return error;
    const int modes = int(card.modes.size());
    // Modes count from 0, so a card with 2 modes takes 0 or 1. A card without modes accepts any
    // number, which play_spell turns into -1.
    return modes > 0 && (command.mode < 0 || command.mode >= modes) ? CommandError::INVALID_MODE
                                                                    : CommandError::NONE;
}

CommandError PlayRules::validate_aim(const CardDef& card, const BattleCommand& command)
{
    const bool on_board = command.column >= 0 && command.column < core_.columns();
    const auto accepted = [](bool valid) {
        return valid ? CommandError::NONE : CommandError::INVALID_TARGET;
    };
    // A dead unit is treated as no unit, so each mode that needs one refuses it.
    const BattleUnit* unit = core_.find_unit(command.target_unit_id);
    if (unit && !unit->alive)
        unit = nullptr;
    const bool monster = unit && unit->card->type == CardType::MONSTER;
    // False for a missing unit as well, so the ally cases also have to ask for a unit or a
    // monster.
    const bool enemy = unit && unit->owner == Side::ENEMY;

    switch (card.target_mode) {
    case AimMode::NONE:
        return CommandError::NONE;
    case AimMode::ENEMY_CELL:
        // The cell itself is the aim here, so it must be empty and free of cataclysm. ENEMY_SLOT
        // below takes a cell of either enemy row, occupied or not.
        if (!on_board || BoardRules(core_).unit_at(Side::ENEMY, command.column))
            return CommandError::INVALID_SLOT;
        return CellRules(core_).cataclysm_at(Side::ENEMY, command.column) > 0
                   ? CommandError::CELL_CATACLYSM
                   : CommandError::NONE;
    case AimMode::ENEMY_SLOT: {
        const bool enemy_row = command.row == ROW_ENEMY_STANDBY || command.row == ROW_ENEMY_FIELD;
        return on_board && enemy_row ? CommandError::NONE : CommandError::INVALID_SLOT;
    }
    case AimMode::ENEMY_ANY:
        return accepted(command.target_unit_id == ENEMY_HERO || enemy);
    case AimMode::ENEMY_UNIT:
        return accepted(enemy);
    case AimMode::ENEMY_MONSTER:
        return accepted(enemy && monster);
    case AimMode::ALLY_UNIT:
        return accepted(unit && !enemy);
    case AimMode::ALLY_MONSTER:
        return accepted(monster && !enemy);
    case AimMode::ALLY_BOMB:
        return accepted(unit && !enemy && unit->card->has_tag(TagId::BOMB));
    case AimMode::ANY_UNIT:
        return accepted(unit != nullptr);
    default:
        return CommandError::INVALID_TARGET_MODE;
    }
}

CommandError PlayRules::validate_cell(CardCopyId copy, int column)
{
    if (column < 0 || column >= core_.columns())
        return CommandError::INVALID_SLOT;
    // Tested before occupancy, so a cataclysm also blocks a card that could devour or change the
    // unit standing there.
    if (CellRules(core_).cataclysm_at(Side::PLAYER, column) > 0)
        return CommandError::CELL_CATACLYSM;
    // An occupied cell is still allowed if the card can eat its unit or swap places with it.
    const bool free = !BoardRules(core_).unit_at(Side::PLAYER, column) ||
                      devour_target(copy, column) != NO_UNIT ||
                      change_target(copy, column) != NO_UNIT;
    return free ? CommandError::NONE : CommandError::SLOT_OCCUPIED;
}

CommandError PlayRules::play_cost_error(int hand_index)
{
    const CardList& hand = core_.state.hand;
    // Checked first because everything after it reads the hand at this index.
    if (hand_index < 0 || hand_index >= hand.size())
        return CommandError::INVALID_HAND_INDEX;
    const CardDef& card = *core_.card(hand[hand_index]).card;
    if (TriggerRules(core_).relic_type_sum(ModifierKind::FORBID_CARD_TYPE, card.type) > 0)
        return CommandError::CARD_TYPE_FORBIDDEN;
    if (core_.state.ap < card_cost(card, hand[hand_index]))
        return CommandError::NOT_ENOUGH_AP;
    // A requirement of 0 is switched off. The card being checked is still in the hand, so a weapon
    // counts towards its own hand requirement.
    if ((card.requires_hand_weapon > 0 && count_weapons(hand) < card.requires_hand_weapon) ||
        (card.requires_graveyard_weapon > 0 &&
         count_weapons(core_.state.discard_pile) < card.requires_graveyard_weapon))
        return CommandError::REQUIREMENT_NOT_MET;
    return CommandError::NONE;
}

// Gives the present price without using anything up; pay spends the free play or the discount.
// Printed cost 5 with a plan reduction of 1, two exiled cards at 1 each and a bonus of 1 comes to
// 3.
int PlayRules::card_cost(const CardDef& card, CardCopyId id)
{
    const BattleState& state = core_.state;
    // Free plays and the next-card discount apply only to a copy still in the hand, so a bare
    // definition or a card already taken out is priced without them.
    const bool in_hand = id != NO_CARD && state.hand.contains(id);
    if (in_hand && state.next_card_free > 0)
        return 0;
    // Kept in 64 bits and clamped once at the end, so the products can't overflow and a raise can
    // still offset a reduction that went below 0.
    int64_t cost = card.cost;
    cost -= core_.plan->cost_reduction +
            TriggerRules(core_).relic_type_sum(ModifierKind::TYPE_COST_REDUCTION, card.type);
    if (in_hand)
        cost -= state.next_card_discount;
    cost -= int64_t{card.cost_down_per_exile} * state.exile_pile.size();
    if (card.cost_down_per_enemy > 0)
        cost -=
            int64_t{card.cost_down_per_enemy} * BoardRules(core_).side_units(Side::ENEMY).size();
    if (card.is_weapon())
        cost -= state.weapon_cost_turn;
    if (id != NO_CARD)
        cost += core_.card(id).bonus_cost -
                core_.data().marks.total(core_.card(id).abilities, MarkStat::COST);
    // Without a copy only the printed keywords count; with one, those from its marks count too.
    // Each living ally with the ANIMAL tag then takes 1 off.
    if (id == NO_CARD ? card.keywords.has(KeywordId::PREDATOR)
                      : keywords_of(id).has(KeywordId::PREDATOR))
        for (const UnitId ally : BoardRules(core_).alive_units(Side::PLAYER))
            cost -= core_.unit(ally).card->has_tag(TagId::ANIMAL) ? 1 : 0;
    return int(std::clamp<int64_t>(cost, 0, MAX_AMOUNT));
}

KeywordMap PlayRules::keywords_of(CardCopyId id) const
{
    const CardCopy& copy = core_.card(id);
    return core_.data().marks.of_card(*copy.card, copy.abilities, copy.keywords);
}

int PlayRules::count_weapons(const CardList& cards) const
{
    return int(std::count_if(cards.begin(), cards.end(),
                             [this](CardCopyId id) { return core_.card(id).card->is_weapon(); }));
}

int PlayRules::count_tag(const CardList& cards, TagId tag) const
{
    return int(std::count_if(cards.begin(), cards.end(),
                             [&](CardCopyId id) { return core_.card(id).card->has_tag(tag); }));
}

// Gives the unit that this card would eat in the column, or NO_UNIT. The eater must be a monster
// with PREDATOR_EVOLVE; the meal must be a standing unit of the player that is no spell and not
// STURDY.
UnitId PlayRules::devour_target(CardCopyId id, int column)
{
    const BattleUnit* unit = BoardRules(core_).unit_at(Side::PLAYER, column);
    const bool eatable = unit && unit->is_standing() && unit->card->type != CardType::SPELL &&
                         !unit->has_keyword(KeywordId::STURDY);
    return eatable && core_.card(id).card->type == CardType::MONSTER &&
                   keywords_of(id).has(KeywordId::PREDATOR_EVOLVE)
               ? unit->instance_id
               : NO_UNIT;
}

// A preview on a copy of the hand, without the card itself. Each effect sees the hand as the ones
// before it left it, so no card is listed twice.
CardList PlayRules::would_exile(CardCopyId copy) const
{
    CardList hand = core_.state.hand, exiled;
    hand.remove(copy);
    for (const Effect& effect : core_.card(copy).card->effects)
        if (effect.trigger == Trigger::ON_CAST || effect.trigger == Trigger::ON_SUMMON)
            for (const CardCopyId other :
                 exiled_from_hand(core_, effect, hand, effect.value, effect.count)) {
                hand.remove(other);
                exiled.push_back(other);
            }
    return exiled;
}

// Unlike a devour, a change also works on a STURDY unit, as it goes back to the hand instead of
// dying.
UnitId PlayRules::change_target(CardCopyId id, int column)
{
    const BattleUnit* unit = BoardRules(core_).unit_at(Side::PLAYER, column);
    return unit && unit->is_standing() && core_.card(id).card->type == CardType::MONSTER &&
                   keywords_of(id).has(KeywordId::CHANGE)
               ? unit->instance_id
               : NO_UNIT;
}

// ---- Playing

void PlayRules::play(const BattleCommand& command)
{
    // Expects a command that validate has accepted: the hand index, column and mode are used
    // unchecked.
    CardList& hand = core_.state.hand;
    const CardCopyId id = hand[command.hand_index];
    const CardDef& card = *core_.card(id).card;
    const bool spell = card.type == CardType::SPELL;

    // A devour comes first: it may fail, and what dies may change hand and prices.
    const UnitId eaten = spell ? NO_UNIT : devour_target(id, command.column);
    Legacy legacy;
    int price_cap = std::numeric_limits<int>::max();
    if (eaten != NO_UNIT) {
        const BattleUnit& unit = core_.unit(eaten);
        // Read before the unit dies. A monster hands on attack and hit points, an object only hit
        // points, and negative values count as 0.
        legacy.atk = unit.card->type == CardType::MONSTER ? std::max(0, unit.current_atk) : 0;
        legacy.hp = std::max(0, unit.current_hp);
        // Holds the price from before the meal, which the death may raise. With PREDATOR, a cost
        // of 3 and two ANIMAL allies give 1; eating one of them would make it 2, but 1 is charged.
        // If the price falls instead, the lower one counts.
        price_cap = card_cost(card, id);
        // After a failed devour the card is neither paid for nor counted; only what the death set
        // off is settled.
        if (!devour(eaten, id, command.column)) {
            DamageRules(core_).settle_and_check_end();
            return;
        }
    }

    // Looked up again, because the devour may have shifted the hand since the command was given.
    const int hand_index = hand.index_of(id);
    core_.card(id).ghost = false;
    // The card leaves before the price is worked out, so card_cost no longer includes the discount
    // that pay subtracts itself.
    hand.take_at(hand_index);
    count_play(card);
    PileRules(core_).change_ap(-pay(card, id, price_cap), ApReason::PLAY_CARD);
    pay_for_marks(core_.card(id));
    if (spell)
        play_spell(id, command, hand_index);
    else
        play_unit(id, command.column, eaten == NO_UNIT ? nullptr : &legacy);
    DamageRules(core_).settle_and_check_end();
}

// Kills the unit and lets all consequences run before the card is paid for. True means that the
// play can go on in the freed cell.
bool PlayRules::devour(UnitId eaten, CardCopyId id, int column)
{
    // The two marks stand only while the death is played out, and are cleared before the outcome
    // is tested.
    core_.work.devouring_id = eaten;
    core_.work.devour_column = column;
    LifeRules(core_).destroy(eaten);
    EffectQueue(core_).settle();
    core_.work.devouring_id = NO_UNIT;
    core_.work.devour_column = -1;
    // The death may have been prevented, the cell filled again by something it set off, or the
    // card lost from the hand; any of these stops the play.
    if (!core_.unit(eaten).alive && CellRules(core_).cell_open(Side::PLAYER, column) &&
        core_.state.hand.contains(id))
        return true;
    core_.report(event::DevourFailed{core_.card(id).card, column, core_.record(eaten)});
    return false;
}

void PlayRules::count_play(const CardDef& card)
{
    BattleState& state = core_.state;
    ++state.cards_played_turn;
    state.max_cards_played_turn = std::max(state.max_cards_played_turn, state.cards_played_turn);
    state.legend_played += card.rarity >= Rarity::LEGEND ? 1 : 0;
    // Whatever is not a spell counts under monsters_played, objects included, whereas link_count
    // below rises for real monsters only.
    ++(card.type == CardType::SPELL ? state.spells_played : state.monsters_played);
    if (card.type == CardType::MONSTER)
        core_.report(event::BattleCountChanged{ValueKey::LINK, ++state.link_count});
}

/// Uses up a free play or the discount, and returns the price.
int PlayRules::pay(const CardDef& card, CardCopyId id, int price_cap)
{
    BattleState& state = core_.state;
    // A free play is spent before the discount is touched, so the discount stays for a later card.
    if (state.next_card_free > 0) {
        --state.next_card_free;
        return 0;
    }
    // The whole discount goes with this one card, even where it is larger than the price: a
    // discount of 3 on a cost of 2 leaves 0 to pay and nothing over.
    const int discount = std::exchange(state.next_card_discount, 0);
    // The cap matters only after a devour; otherwise it is the largest int and never lowers the
    // price.
    const int price = std::min(price_cap, std::max(0, card_cost(card, id) - discount));
    // Reductions are announced only if the card ended up below its printed cost, and of the relics
    // only those that cut this card type are named.
    if (price < card.cost) {
        TriggerRules(core_).report_modifier(ModifierKind::CARD_COST_REDUCTION);
        for (const RelicDef* relic : core_.plan->relics)
            if (relic->modifier_total_for_type(ModifierKind::TYPE_COST_REDUCTION, card.type) > 0)
                core_.report(
                    event::RelicTriggered{relic, nullptr, ModifierKind::TYPE_COST_REDUCTION});
    }
    return price;
}

void PlayRules::pay_for_marks(const CardCopy& copy)
{
    const AbilityDefs& marks = core_.data().marks;
    if (copy.abilities.empty())
        return;
    // Each deck index is recorded once, however often the copy is played, and a copy with a
    // negative index is not recorded.
    if (copy.deck_index >= 0 && marks.is_one_shot(copy.abilities) &&
        !core_.state.one_shot_used.contains(copy.deck_index))
        core_.state.one_shot_used.push_back(copy.deck_index);
    // A fused card costs hit points on top of its AP, taken as a hit on the player's hero.
    if (marks.is_fused(copy.abilities))
        DamageRules(core_).hit(Target::of_hero(Side::PLAYER),
                               {.amount = marks.fused_hp_cost(), .cause = DamageCause::COST});
}

// ---- Spells

void PlayRules::play_spell(CardCopyId id, const BattleCommand& command, int hand_index)
{
    BattleState& state = core_.state;
    const CardCopy& copy = core_.card(id);
    const CardDef& card = *copy.card;
    const int mode = card.modes.empty() ? -1 : command.mode;
    core_.report(event::CardPlayed{&card, command.target_unit_id, mode});
    TriggerRules triggers(core_);
    triggers.report_tag_modifier(ModifierKind::TAG_DAMAGE_BONUS, card.tag_mask);
    // The spell is in the graveyard before its effects are queued, so effects that look there find
    // it.
    state.discard_pile.push_back(id);
    core_.report(event::CardDiscarded{&card, DiscardReason::USED_SPELL});

    EffectContext cast;
    if (command.target_unit_id == ENEMY_HERO)
        cast.chosen = Target::of_hero(Side::ENEMY);
    else if (core_.find_unit(command.target_unit_id))
        cast.chosen = Target::of_unit(command.target_unit_id);
    cast.card = &card;
    cast.instance = id;
    cast.column = command.column;
    cast.row = command.row;
    // The place the card had in the hand, which can no longer be looked up now that it is gone.
    cast.hand_index = hand_index;
    if (card.is_weapon()) {
        cast.weapon = true;
        // The stored bonus moves into this cast and is reset, so the next weapon starts without
        // it.
        cast.next_bonus = std::exchange(state.next_weapon_bonus, 0);
        ++state.weapons_used_turn;
        core_.report(event::BattleCountChanged{ValueKey::DRAW_SWORD, ++state.weapons_played});
    }

    const ContextId context = core_.add_context(cast);
    queue_cast(copy, mode, context, false);
    // The replay gets its own context, copied from the first cast with the same target and weapon
    // bonus. Its effects are queued behind the first round, and only those that may be replayed.
    if (core_.data().marks.is_replay(copy.abilities)) {
        cast.replay = true;
        queue_cast(copy, mode, core_.add_context(cast), true);
    }
    const KeywordMap keywords = keywords_of(id);
    if (keywords.has(KeywordId::RETURN))
        queue_builtin(KeywordId::RETURN, NO_UNIT, context);
    queue_play_keywords(card, keywords);

    if (card.is_weapon()) {
        const ContextId used = core_.add_context({.card = &card});
        // Each weapon used takes up one of the remaining draws until they run out, with the size
        // of the draw passed as the keyword value.
        if (state.weapon_draws_left > 0) {
            --state.weapon_draws_left;
            EffectQueue(core_).push({.effect = &core_.data().keywords.weapon_draw(),
                                     .context = used,
                                     .keyword_value = state.weapon_draw_turn});
        }
        for (const UnitId ally : BoardRules(core_).alive_units(Side::PLAYER))
            triggers.fire(ally, Trigger::ON_WEAPON_USED, {.card = &card});
    }
    fire_card_played(card, NO_UNIT);
}

// Queues the card's own effects, then those added to this copy, then those of the chosen mode. The
// queue receives their addresses, so the effects must live on until they have run.
void PlayRules::queue_cast(const CardCopy& copy, int mode, ContextId context, bool again)
{
    const auto push = [&](const Effect& effect) {
        if (effect.trigger == Trigger::ON_CAST && (!again || AbilityDefs::replays(effect)))
            EffectQueue(core_).push({.effect = &effect, .context = context});
    };
    for (const Effect& effect : copy.card->effects)
        push(effect);
    for (const Effect* effect : copy.extra_effects)
        push(*effect);
    if (mode >= 0)
        for (const Effect& effect : copy.card->modes[size_t(mode)].effects)
            push(effect);
}

// ---- Monsters and objects

void PlayRules::play_unit(CardCopyId id, int column, const Legacy* devoured)
{
    // Places the unit, hands it the stats of a devoured or exchanged one, and then fires what its
    // arrival sets off. A null devoured means that no meal took place.
    const CardDef& card = *core_.card(id).card;
    const KeywordMap keywords = keywords_of(id);
    Legacy exchanged;
    // After a devour the cell is already free, so a swap is looked for only without one.
    const UnitId leaving = devoured ? NO_UNIT : change_target(id, column);
    if (leaving != NO_UNIT) {
        BattleUnit& unit = core_.unit(leaving);
        // The stats are read and the unit taken off before the new one is placed, because both use
        // the same cell.
        exchanged = {std::max(0, unit.current_atk), std::max(0, unit.current_hp)};
        return_unit_to_hand(unit);
    }

    core_.report(event::CardPlayed{.card = &card, .column = column});
    BattleUnit& unit = BoardRules(core_).create_from_copy(id, column);
    BoardRules(core_).place(unit, ROW_PLAYER_FIELD, column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id)});
    TriggerRules triggers(core_);
    triggers.report_tag_modifier(ModifierKind::TAG_HP_BONUS, card.tag_mask);

    EvolveRules evolve(core_);
    // Stats are passed on before ON_SUMMON fires, so the unit enters its summon effects with them.
    // A devour also evolves the unit, a change does not.
    if (devoured) {
        evolve.gain_stats(unit, devoured->atk, devoured->hp, GainReason::PREDATOR_EVOLVE);
        evolve.evolve_unit(unit.instance_id);
    } else if (leaving != NO_UNIT) {
        evolve.gain_stats(unit, exchanged.atk, exchanged.hp, GainReason::CHANGE);
    }

    // count_play has already counted this card, so 1 means that it is the first of the turn.
    const bool first_card = core_.state.cards_played_turn == 1;
    triggers.fire(unit.instance_id, Trigger::ON_SUMMON, {.first_card = first_card});
    if (core_.data().marks.is_replay(unit.abilities()) && card.has_play_trigger())
        queue_replay(unit, first_card);
    if (unit.has_keyword(KeywordId::TRANSCEND))
        queue_builtin(KeywordId::TRANSCEND, unit.instance_id, core_.add_context());
    queue_play_keywords(card, keywords);
    fire_card_played(card, unit.instance_id);
    if (card.type == CardType::MONSTER) {
        // The unit's own summon effects finish before the mirror and the opponent's answers, which
        // therefore meet the board as those effects left it. Objects skip this step.
        EffectQueue(core_).settle();
        CopyRules(core_).mirror_player_summon(unit.instance_id);
        triggers.fire_opponent_summon(unit.instance_id);
    }
}

// Queues a second round of those summon effects that may be replayed, marked as a replay in the
// context.
void PlayRules::queue_replay(const BattleUnit& unit, bool first_card)
{
    const ContextId context =
        core_.add_context({.card = unit.card, .first_card = first_card, .replay = true});
    const auto push = [&](const Effect& effect) {
        if (effect.trigger == Trigger::ON_SUMMON && AbilityDefs::replays(effect))
            EffectQueue(core_).push(
                {.effect = &effect, .source = unit.instance_id, .context = context});
    };
    // Nullifying silences the card's printed effects only; those added to the unit are still
    // replayed.
    if (!unit.nullified)
        for (const Effect& effect : unit.card->effects)
            push(effect);
    for (const Effect* effect : unit.extra_effects)
        push(*effect);
}

void PlayRules::return_unit_to_hand(BattleUnit& unit)
{
    PlacementRules(core_).take_off(unit, RemoveReason::CHANGE);
    // Only a player's unit with a card copy gives a card back; a zombie just disappears. The
    // played card has left the hand by now, so its place can take this one.
    if (unit.owner == Side::PLAYER && unit.source != NO_CARD && !unit.zombie)
        PileRules(core_).add_to_hand(unit.source, DrawReason::CHANGE);
}

// ---- What every play sets off

void PlayRules::queue_play_keywords(const CardDef& card, const KeywordMap& keywords)
{
    // The order of the list is the order in which they are queued. Each gets its own context and
    // its value from the copy's keywords, and has no source unit.
    for (const KeywordId keyword : {KeywordId::BARRIER_DEPLOY, KeywordId::SUPPLY, KeywordId::SWIFT})
        if (keywords.has(keyword))
            queue_builtin(keyword, NO_UNIT, core_.add_context({.card = &card}),
                          keywords.value(keyword));
}

// Built-in keyword effects come from the shared data, so what differs between cards travels in
// keyword_value.
void PlayRules::queue_builtin(KeywordId keyword, UnitId source, ContextId context, int value)
{
    EffectQueue(core_).push({.effect = core_.data().keywords.effect_of(keyword),
                             .source = source,
                             .context = context,
                             .keyword_value = value});
}

void PlayRules::fire_card_played(const CardDef& card, UnitId unit)
{
    TriggerRules triggers(core_);
    // Relics receive the facts about the card to filter by, and are told before the turn effects.
    // For a spell the unit is NO_UNIT.
    triggers.fire_relics(Trigger::ON_CARD_PLAYED, {.played_unit = unit,
                                                   .card_type = card.type,
                                                   .card_rarity = int(card.rarity),
                                                   .card_tags = card.tag_mask});
    triggers.fire_turn_effects(Trigger::ON_CARD_PLAYED, card, unit);
}

} // namespace battle
