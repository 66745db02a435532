/*
 * Carries out the effects that change the player's cards off the board: counters for weapons,
 * bonuses on single copies, and moves between hand, deck, graveyard and exile. run_card_action
 * looks up the effect's action in a table built at compile time and calls the matching function
 * with the ActingEffect. Steps of one card talk to each other through the EffectContext: functions
 * that exile, discard or return cards leave counts and costs there. A copy is removed from its old
 * pile before it enters the next one, and random picks draw from the battle's own rng, so the
 * order of the rolls is part of the result.
 */
#include "battle/rules/card_actions.h"

#include "base/number.h"
#include "base/random_picks.h"
#include "battle/data/battle_data.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/value_rules.h"

namespace battle {

namespace {

using base::saturate;

/// However long a count has grown.
constexpr int MOST_NEW_CARDS = 500;

// The sum is formed in 64 bits before saturate brings it back to an int, so a bonus near INT_MAX
// cannot overflow in the addition itself.
void raise(int& number, int amount)
{
    number = saturate(int64_t{number} + amount);
}

const CardDef& card_of(const ActingEffect& acting, CardCopyId copy)
{
    return *acting.core.card(copy).card;
}

// The tag matters for CardFilter::TAG alone, so callers with another filter can leave it out.
bool matches(const CardDef& card, CardFilter filter, TagId tag = TagId::NONE)
{
    switch (filter) {
    case CardFilter::ANY:
        return true;
    case CardFilter::WEAPON:
        return card.is_weapon();
    case CardFilter::NON_WEAPON:
        return !card.is_weapon();
    case CardFilter::MONSTER:
        return card.type == CardType::MONSTER;
    case CardFilter::TAG:
        return card.has_tag(tag);
    }
    return false;
}

// Returns a new list in pile order. Callers can therefore take cards out of the pile while they
// walk the result.
CardList find_cards(const ActingEffect& acting, const CardList& pile, CardFilter filter)
{
    CardList found;
    for (const CardCopyId copy : pile)
        if (matches(card_of(acting, copy), filter))
            found.push_back(copy);
    return found;
}

// Removes the card from the list it is given, usually a pool and not the real pile, so the caller
// must still take it out of the pile. The list must not be empty, or the range would run from 0 to
// -1.
CardCopyId take_random(const ActingEffect& acting, CardList& cards)
{
    return cards.take_at(acting.state().rng.range(0, cards.size() - 1));
}

/// Takes as many of the cards as the effect names, at random, or all of them in their order.
template <class Act> int take_from(const ActingEffect& acting, CardList pool, Act act)
{
    // The pool came in by value, so act may change the pile it was built from. With a count of 2
    // and five cards, two random ones are taken; with a count of 2 and one card, the result is 1.
    // Without a count no random number is drawn.
    const bool picks = acting.count() != NOT_GIVEN;
    int taken = 0;
    while (!pool.empty() && (!picks || taken < acting.count())) {
        act(picks ? take_random(acting, pool) : pool.take_at(0));
        ++taken;
    }
    return taken;
}

bool hand_is_full(const ActingEffect& acting)
{
    // Uses >= and not ==, so a hand that has somehow grown past the limit still counts as full.
    return acting.state().hand.size() >= acting.core.balance().hand_max;
}

/// Cards that the player's own play eats up vanish on the screen in another way.
bool is_eaten(const ActingEffect& acting)
{
    return acting.context.relic == nullptr;
}

void count_exiled_tags(EffectContext& context, const CardDef& card)
{
    for (const TagId tag : card.tags) {
        // A linear search for the tag's entry. The counts add to what the context already holds:
        // two cards with the same tag, exiled by separate steps that share a context, give one
        // entry with count 2.
        TagCount* const known =
            std::find_if(context.exiled_tags.begin(), context.exiled_tags.end(),
                         [&](const TagCount& counted) { return counted.tag == tag; });
        if (known != context.exiled_tags.end())
            ++known->count;
        else
            context.exiled_tags.push_back({tag, 1});
    }
}

// ---- Bonuses

template <int BattleValues::*COUNTER, WeaponCounter KIND>
void raise_counter(const ActingEffect& acting)
{
    // The field is a template argument, so one body serves the plain counters in ACTIONS. The
    // report carries the new total and not the amount added.
    int& counter = acting.state().*COUNTER;
    raise(counter, acting.value);
    acting.core.report(event::WeaponBonusChanged{KIND, counter});
}

/// Without a number of times, weapons that return to the deck could draw each other for ever.
void weapon_draw_turn(const ActingEffect& acting)
{
    int& left = acting.state().weapon_draws_left;
    // Limits do not add up; the larger one stays. With 3 draws left, an effect with count 2 leaves
    // 3, and an effect without a count lifts it to INT_MAX. The value itself is still added by
    // raise_counter.
    left = std::max(left, acting.effect.count == NOT_GIVEN ? INT_MAX : acting.effect.count);
    raise_counter<&BattleValues::weapon_draw_turn, WeaponCounter::DRAW>(acting);
}

void grow_damage(const ActingEffect& acting)
{
    // A value of 0 leaves before anything is reported, and in the same_id case before an empty
    // entry could be added to the list.
    if (acting.context.instance == NO_CARD || acting.value == 0)
        return;
    CardCopy& copy = acting.core.card(acting.context.instance);
    // Without same_id the bonus sits on this one copy. With it, the bonus goes into a list in the
    // battle state under the card's index, and the copy's own bonus_damage stays as it was.
    if (!acting.effect.same_id) {
        raise(copy.bonus_damage, acting.value);
        acting.core.report(
            event::CardBoosted{BoostPlace::SELF, copy.card, copy.bonus_damage, acting.value});
        return;
    }

    auto& bonuses = acting.state().card_id_damage_bonus;
    CardDamageBonus* bonus =
        std::find_if(bonuses.begin(), bonuses.end(),
                     [&](const CardDamageBonus& known) { return known.card == copy.card->index; });
    if (bonus == bonuses.end()) {
        bonuses.push_back({copy.card->index, 0});
        // The end iterator points at no entry, so the pointer has to move to the new one before
        // raise writes through it.
        bonus = &bonuses.back();
    }
    raise(bonus->damage, acting.value);
    acting.core.report(
        event::CardBoosted{BoostPlace::SAME_ID, copy.card, bonus->damage, acting.value});
}

void grow_cost(const ActingEffect& acting)
{
    if (acting.context.instance == NO_CARD || acting.value == 0)
        return;
    CardCopy& copy = acting.core.card(acting.context.instance);
    // The cost is kept as a difference from the card's printed cost, just as make_card stores it,
    // so both kinds of change add up in one field.
    raise(copy.bonus_cost, acting.value);
    acting.core.report(event::CardCostChanged{copy.card, copy.bonus_cost, acting.value});
}

void boost_hand_weapons(const ActingEffect& acting)
{
    const CardList& hand = acting.state().hand;
    // Holds places in the hand, not copies, because the report has to name the place of each
    // boosted card.
    ColumnList places;
    for (int i = 0; i < hand.size(); ++i)
        if (card_of(acting, hand[i]).takes_weapon_bonus())
            places.push_back(i);
    // Drops random places until the wanted number is left: five weapons and a count of 2 take
    // three rolls. The max turns a negative count into 0; otherwise the loop would go on to take
    // from an empty list.
    if (acting.count() != NOT_GIVEN)
        while (places.size() > std::max(0, acting.count()))
            places.take_at(acting.state().rng.range(0, places.size() - 1));

    for (const int place : places) {
        CardCopy& copy = acting.core.card(hand[place]);
        raise(copy.bonus_damage, acting.value);
        acting.core.report(event::CardBoosted{BoostPlace::HAND, copy.card, copy.bonus_damage,
                                              acting.value, place});
    }
}

// Reports nothing itself but returns the number of boosted cards, so that boost_all_weapons can
// join two piles in one report.
int boost_pile(const ActingEffect& acting, const CardList& pile)
{
    int boosted = 0;
    for (const CardCopyId copy : pile)
        if (card_of(acting, copy).takes_weapon_bonus()) {
            raise(acting.core.card(copy).bonus_damage, acting.value);
            ++boosted;
        }
    return boosted;
}

void report_boost(const ActingEffect& acting, BoostPlace where, int count)
{
    if (count > 0)
        acting.core.report(event::CardBoosted{where, nullptr, 0, acting.value, -1, count});
}

void boost_deck_weapons(const ActingEffect& acting)
{
    report_boost(acting, BoostPlace::DECK, boost_pile(acting, acting.state().deck));
}

void boost_graveyard_weapons(const ActingEffect& acting)
{
    report_boost(acting, BoostPlace::GRAVEYARD, boost_pile(acting, acting.state().discard_pile));
}

void boost_all_weapons(const ActingEffect& acting)
{
    // The deck is boosted first and its number kept, then the discard pile is added: 4 cards and 3
    // cards give a single report with count 7.
    const int in_deck = boost_pile(acting, acting.state().deck);
    report_boost(acting, BoostPlace::PILE,
                 in_deck + boost_pile(acting, acting.state().discard_pile));
}

void boost_deck_monsters(const ActingEffect& acting)
{
    // Monsters get bonus_atk, a different field from the weapons' bonus_damage, and
    // takes_weapon_bonus is not asked.
    const CardList monsters = find_cards(acting, acting.state().deck, CardFilter::MONSTER);
    for (const CardCopyId copy : monsters)
        raise(acting.core.card(copy).bonus_atk, acting.value);
    report_boost(acting, BoostPlace::DECK_MONSTERS, monsters.size());
}

// ---- The card behind the effect

void return_to_deck(const ActingEffect& acting)
{
    const Effect& effect = acting.effect;
    BattleState& state = acting.state();
    // The roll comes before the search for the card, so it uses up a random number even when the
    // card turns out not to be in the pile. An effect without a chance draws none.
    if (effect.chance != NOT_GIVEN && !state.rng.chance(effect.chance))
        return;
    const CardCopyId copy = acting.context.instance;
    // The removal is also the test: if the copy is not in the pile the effect names, nothing is
    // inserted, so one copy cannot end up in two places.
    if (!(effect.from == Pile::EXILE ? state.exile_pile : state.discard_pile).remove(copy))
        return;

    // Index 0 is the top, the end from which mill and exile_deck take. A card put at the back is
    // shuffled in right away, so its place there never shows.
    state.deck.insert(effect.top ? 0 : state.deck.size(), copy);
    if (!effect.top)
        shuffle(state.deck, state.rng);
    acting.core.report(event::CardReturned{&card_of(acting, copy), effect.from});
    if (!effect.top)
        acting.core.report(event::DeckShuffled{});
}

void exile_self(const ActingEffect& acting)
{
    // Works only on a card that already lies in the discard pile. If it has gone elsewhere, the
    // removal fails and nothing is exiled.
    if (acting.state().discard_pile.remove(acting.context.instance))
        PileRules(acting.core).exile_card(acting.context.instance, Pile::GRAVEYARD);
}

void return_to_hand(const ActingEffect& acting)
{
    const Effect& effect = acting.effect;
    BattleState& state = acting.state();
    if (effect.chance != NOT_GIVEN) {
        // Luck raises the chance in steps: a chance of 30, a step of 5 and a luck of 4 make 50.
        const int by_luck = effect.details->chance_luck_step * acting.core.plan->setup->loot_luck;
        if (!state.rng.chance(effect.chance + by_luck))
            return;
    }
    const CardCopyId copy = acting.context.instance;
    // The full hand is tested first. In the other order the card would already be out of the
    // discard pile when the function gives up, and would be in no pile at all.
    if (hand_is_full(acting) || !state.discard_pile.remove(copy))
        return;
    if (acting.context.hand_index < 0) {
        PileRules(acting.core).add_to_hand(copy, DrawReason::RETURN, Pile::GRAVEYARD);
        return;
    }
    // The card goes back to where it was played from, as far as the hand still reaches: index 4 in
    // a hand that now holds two cards becomes 2, the end.
    const int place = std::min(acting.context.hand_index, state.hand.size());
    state.hand.insert(place, copy);
    acting.core.report(
        event::CardDrawn{&card_of(acting, copy), DrawReason::SELF_RETURN, Pile::GRAVEYARD, place});
}

void return_next_turn(const ActingEffect& acting)
{
    CardList& returning = acting.state().return_next_turn;
    // Only notes the copy and moves nothing yet. A copy that is already noted is not added again,
    // so playing it twice in a turn still leaves one entry.
    if (const CardCopyId copy = acting.context.instance;
        copy != NO_CARD && !returning.contains(copy))
        returning.push_back(copy);
}

// ---- Exile

void exile_graveyard_weapons(const ActingEffect& acting)
{
    EffectContext& context = acting.context;
    CardList pool = find_cards(acting, acting.state().discard_pile, acting.effect.card_filter);
    // The card behind the effect may itself lie in the graveyard by now, and it must not eat
    // itself.
    pool.remove(context.instance);
    int cost = 0;
    // The number and the cost replace what the context held, while count_exiled_tags adds to its
    // list. Exiling cards that cost 2 and 3 leaves exiled at 2 and eaten_cost at 5.
    context.exiled = take_from(acting, pool, [&](CardCopyId copy) {
        acting.state().discard_pile.remove(copy);
        PileRules(acting.core).exile_card(copy, Pile::GRAVEYARD);
        cost += card_of(acting, copy).cost;
        count_exiled_tags(context, card_of(acting, copy));
    });
    context.eaten_cost = cost;
}

CardList exiled_from_hand(const ActingEffect& acting)
{
    return battle::exiled_from_hand(acting.core, acting.effect, acting.state().hand, acting.value,
                                    acting.count());
}

void exile_hand_weapons(const ActingEffect& acting)
{
    EffectContext& context = acting.context;
    // Starts the counts afresh, unlike exile_hand_cards, which adds to them.
    context.exiled = 0;
    context.eaten_cost = 0;
    // The list is complete before the loop starts, so removing cards from the hand does not
    // disturb the walk.
    for (const CardCopyId copy : exiled_from_hand(acting)) {
        acting.state().hand.remove(copy);
        PileRules(acting.core).exile_card(copy, Pile::HAND, is_eaten(acting));
        ++context.exiled;
        context.eaten_cost += card_of(acting, copy).cost;
    }
    context.exiled_weapons = context.exiled;
}

void exile_hand_cards(const ActingEffect& acting)
{
    // Nothing is reset here: exiled, exiled_weapons, eaten_cost and the tags grow on from earlier
    // steps with the same context. Only weapons add to eaten_cost, though every card taken counts
    // in exiled.
    EffectContext& context = acting.context;
    for (const CardCopyId copy : exiled_from_hand(acting)) {
        const CardDef& card = card_of(acting, copy);
        acting.state().hand.remove(copy);
        PileRules(acting.core).exile_card(copy, Pile::HAND, is_eaten(acting));
        count_exiled_tags(context, card);
        ++context.exiled;
        if (card.is_weapon()) {
            ++context.exiled_weapons;
            context.eaten_cost += card.cost;
        }
    }
}

void exile_deck(const ActingEffect& acting)
{
    CardList& deck = acting.state().deck;
    // Half is rounded down, so 7 cards lose 3. Otherwise the value is cut to the deck's size. A
    // negative value exiles nothing, and the max below keeps it from lowering the context's count.
    const int count = acting.effect.half ? deck.size() / 2 : std::min(acting.value, deck.size());
    for (int i = 0; i < count; ++i)
        PileRules(acting.core).exile_card(deck.take_at(0), Pile::DECK);
    acting.context.exiled += std::max(0, count);
}

// ---- Into the graveyard

void discard(const ActingEffect& acting, int hand_index)
{
    // Takes an index and not a copy, so all later places in the hand move down by one. Callers
    // that discard several cards have to allow for that.
    const CardCopyId copy = acting.state().hand.take_at(hand_index);
    acting.state().discard_pile.push_back(copy);
    acting.core.report(event::CardDiscarded{&card_of(acting, copy), DiscardReason::EFFECT});
}

/// The later of equally cheap ones; -1 without a weapon.
int cheapest_hand_weapon(const ActingEffect& acting)
{
    const CardList& hand = acting.state().hand;
    int cheapest = -1;
    // Costs of 3, 1 and 1 give index 2, because <= lets the later card win. The printed cost is
    // compared; a copy's bonus_cost plays no part.
    for (int i = 0; i < hand.size(); ++i)
        if (const CardDef& card = card_of(acting, hand[i]);
            card.is_weapon() && (cheapest < 0 || card.cost <= card_of(acting, hand[cheapest]).cost))
            cheapest = i;
    return cheapest;
}

void draw_after(const ActingEffect& acting, int moved)
{
    // Drawing is a reward for moving at least one card. The number drawn does not depend on how
    // many were moved.
    if (moved > 0 && acting.effect.draw_after > 0)
        PileRules(acting.core)
            .draw_cards(std::min(acting.effect.draw_after, MOST_REPEATS), DrawReason::EFFECT);
}

void discard_hand_weapon(const ActingEffect& acting)
{
    // A reference into the context, so the loop counter is at the same time the result that stays
    // there. With a count of 3 and two weapons in hand, the break leaves it at 2.
    int& sent = acting.context.sent;
    for (sent = 0; sent < acting.count(); ++sent) {
        // Searched anew each round, because the last discard changed both the cheapest card and
        // the places.
        const int weapon = cheapest_hand_weapon(acting);
        if (weapon < 0)
            break;
        discard(acting, weapon);
    }
    draw_after(acting, sent);
}

/// Throws all weapons at the enemy's side.
void discard_blast(const ActingEffect& acting)
{
    int& sent = acting.context.sent;
    sent = 0;
    // Goes from the back to the front, so a discard shifts only places that have already been
    // looked at.
    for (int i = acting.state().hand.size() - 1; i >= 0; --i)
        if (card_of(acting, acting.state().hand[i]).is_weapon()) {
            discard(acting, i);
            ++sent;
        }
    if (sent == 0)
        return;

    // The list of targets is fixed before the first hit, with the hero at its head. The number of
    // discarded weapons is the base damage, and blessed_damage works out the amount for each
    // target separately.
    TargetList targets{Target::of_hero(Side::ENEMY)};
    for (const UnitId id : BoardRules(acting.core).side_units(Side::ENEMY))
        targets.push_back(Target::of_unit(id));
    DamageRules damage(acting.core);
    for (const Target& target : targets)
        damage.hit(target, {.amount = damage.blessed_damage(sent, target)});
}

void mill(const ActingEffect& acting)
{
    BattleState& state = acting.state();
    // A deck that runs out ends the loop quietly: a value of 5 with two cards left moves two.
    for (int left = acting.value; left > 0 && !state.deck.empty(); --left) {
        const CardCopyId copy = state.deck.take_at(0);
        state.discard_pile.push_back(copy);
        acting.core.report(event::CardMilled{&card_of(acting, copy)});
    }
}

// ---- Into the hand and the deck

void search_deck(const ActingEffect& acting)
{
    CardList& deck = acting.state().deck;
    int left = acting.count();
    // The index moves on only past cards that do not fit. After a fitting card is taken, the next
    // one slides into the same place, and a step forward would skip it.
    for (int i = 0; i < deck.size() && left > 0;) {
        if (!matches(card_of(acting, deck[i]), acting.effect.card_filter, acting.effect.card_tag)) {
            ++i;
            continue;
        }
        PileRules(acting.core).add_to_hand(deck.take_at(i), DrawReason::SEARCH, Pile::DECK);
        --left;
    }
}

void return_graveyard_weapons(const ActingEffect& acting)
{
    CardList& graveyard = acting.state().discard_pile;
    CardList pool = find_cards(acting, graveyard, CardFilter::WEAPON);
    // The hand is checked before each card, as the one just added may have filled it. Cards that
    // no longer fit stay in the graveyard.
    for (int left = acting.count(); left > 0 && !pool.empty() && !hand_is_full(acting); --left) {
        const CardCopyId copy = take_random(acting, pool);
        graveyard.remove(copy);
        PileRules(acting.core).add_to_hand(copy, DrawReason::RETURN, Pile::GRAVEYARD);
    }
}

void return_graveyard_to_deck(const ActingEffect& acting)
{
    BattleState& state = acting.state();
    const bool top = acting.effect.top;
    const CardList pool = find_cards(acting, state.discard_pile, CardFilter::WEAPON);
    const int returned = take_from(acting, pool, [&](CardCopyId copy) {
        state.discard_pile.remove(copy);
        // With top, each card goes above the one before it, so the last card taken is the first to
        // be drawn.
        state.deck.insert(top ? 0 : state.deck.size(), copy);
        acting.core.report(event::CardReturned{&card_of(acting, copy), Pile::GRAVEYARD});
    });
    // One shuffle after all cards are in, and none if nothing came back.
    if (returned > 0 && !top) {
        shuffle(state.deck, state.rng);
        acting.core.report(event::DeckShuffled{});
    }
    acting.context.returned = returned;
    draw_after(acting, returned);
}

void recall_ghost(const ActingEffect& acting)
{
    CardList& graveyard = acting.state().discard_pile;
    CardList pool;
    for (const CardCopyId copy : find_cards(acting, graveyard, CardFilter::MONSTER))
        if (card_of(acting, copy).tag_mask & acting.effect.tags)
            pool.push_back(copy);
    for (int left = acting.count(); left > 0 && !pool.empty(); --left) {
        // The pick comes before the check for a full hand, so it uses up a random number even if
        // the card then stays. Swapping the two would change every later roll.
        const CardCopyId copy = take_random(acting, pool);
        if (hand_is_full(acting))
            return;
        graveyard.remove(copy);
        // Marked before it enters the hand, so add_to_hand already works with a ghost.
        acting.core.card(copy).ghost = true;
        PileRules(acting.core).add_to_hand(copy, DrawReason::GHOST, Pile::GRAVEYARD);
    }
}

int count_new_cards(const ActingEffect& acting)
{
    const Effect& effect = acting.effect;
    // Whole-number division, so div must not be 0: a counted value of 7 with a div of 2 gives 3,
    // and a count of 1 makes 4 cards.
    const int counted =
        ValueRules(acting.core).value_from(effect.count_from, acting.context) / effect.div;
    return std::min(saturate(int64_t{acting.count()} + counted), MOST_NEW_CARDS);
}

/// Null where the data lacks the card.
const CardDef* choose_new_card(const ActingEffect& acting)
{
    const EffectDetails& details = *acting.effect.details;
    // A pool takes precedence over the named card, and an empty pool yields no card. SELF means
    // the card in the context, which is read separately from the copy in instance.
    CardId id = acting.effect.card;
    if (details.has_pool)
        id = details.pool.empty() ? CardId::NONE : one_of(details.pool, acting.state().rng);
    else if (id == CardId::SELF)
        id = acting.context.card ? acting.context.card->index : CardId::NONE;
    return PileRules(acting.core).player_card(id);
}

CardCopyId make_card(const ActingEffect& acting, const CardDef& card)
{
    const Effect& effect = acting.effect;
    // The copy is looked up only after it has been added, since its id does not exist before.
    const CardCopyId made = acting.core.add_card(card);
    CardCopy& copy = acting.core.card(made);
    // A card that makes another of itself passes on its copy's abilities. Bonuses to damage or
    // cost are not carried over here.
    if (effect.card == CardId::SELF && !effect.details->has_pool &&
        acting.context.instance != NO_CARD)
        copy.abilities = acting.core.card(acting.context.instance).abilities;
    if (effect.x_from_exiled)
        copy.x_value = acting.context.exiled;
    // Stored as the difference that leads to the wanted cost: a card of cost 3 that should cost 0
    // gets -3.
    if (effect.cost != NOT_GIVEN)
        copy.bonus_cost = effect.cost - card.cost;
    return made;
}

void add_card(const ActingEffect& acting)
{
    CardList& deck = acting.state().deck;
    // The count is worked out once, before any card is made, so the new cards cannot raise it. The
    // card is chosen anew each round, so a pool can give different cards.
    for (int left = count_new_cards(acting); left > 0; --left) {
        const CardDef* const card = choose_new_card(acting);
        // Ends the whole effect, not just this round.
        if (!card)
            return;
        const CardCopyId made = make_card(acting, *card);
        if (acting.effect.add_to == AddTo::HAND) {
            PileRules(acting.core).add_to_hand(made, DrawReason::ADD);
            continue;
        }
        const bool top = acting.effect.add_to == AddTo::DECK_TOP;
        deck.insert(top ? 0 : deck.size(), made);
        // Shuffles after each card and not once at the end, so the number of random draws grows
        // with the number of cards.
        if (!top)
            shuffle(deck, acting.state().rng);
        acting.core.report(event::CardAdded{card});
        if (!top)
            acting.core.report(event::DeckShuffled{});
    }
}

// ---- Effects that last

const CardDef* granting_card(const ActingEffect& acting)
{
    return acting.context.instance == NO_CARD ? nullptr : &card_of(acting, acting.context.instance);
}

template <class Granted, class List> void grant(const ActingEffect& acting, List& granted)
{
    const EffectList& effects = acting.effect.details->effects;
    // Only pointers are kept, so the effect's details must live at least as long as the list they
    // are granted to. The report gives the list's full length: two old effects and three new ones
    // make 5.
    for (const Effect& effect : effects)
        granted.push_back(&effect);
    if (!effects.empty())
        acting.core.report(Granted{granting_card(acting), &acting.effect, granted.size()});
}

void grant_battle_effect(const ActingEffect& acting)
{
    grant<event::BattleEffectGranted>(acting, acting.state().battle_effects);
}

void grant_turn_effect(const ActingEffect& acting)
{
    grant<event::TurnEffectGranted>(acting, acting.state().turn_effects);
}

void god_blessing(const ActingEffect& acting)
{
    BattleState& state = acting.state();
    const EffectDetails& details = *acting.effect.details;
    state.god_blessing_used = true;
    // Multipliers build on each other, so 2 and then 3 make 6. The max with 1 keeps a 0 from
    // wiping out what is there. The barrier below is added instead.
    state.blessing_unit_mult =
        saturate(int64_t{state.blessing_unit_mult} * std::max(1, details.unit_mult));
    state.blessing_damage_mult =
        saturate(int64_t{state.blessing_damage_mult} * std::max(1, details.damage_mult));
    raise(state.blessing_unit_barrier, std::max(0, details.unit_barrier));
    acting.core.report(event::BattleEffectGranted{granting_card(acting), &acting.effect,
                                                  state.battle_effects.size()});
}

// A new action needs its function paired with it here. The functions can count on the player as
// owner, because run_card_action checks that before the call.
constexpr ActionRow ACTIONS[] = {
    {Action::WEAPON_BONUS_TURN,
     raise_counter<&BattleValues::weapon_bonus_turn, WeaponCounter::TURN>},
    {Action::WEAPON_BONUS_BATTLE,
     raise_counter<&BattleValues::weapon_bonus_battle, WeaponCounter::BATTLE>},
    {Action::WEAPON_COST_TURN, raise_counter<&BattleValues::weapon_cost_turn, WeaponCounter::COST>},
    {Action::NEXT_WEAPON_BONUS,
     raise_counter<&BattleValues::next_weapon_bonus, WeaponCounter::NEXT>},
    {Action::NEXT_CARD_FREE, raise_counter<&BattleValues::next_card_free, WeaponCounter::FREE>},
    {Action::NEXT_CARD_DISCOUNT,
     raise_counter<&BattleValues::next_card_discount, WeaponCounter::DISCOUNT>},
    {Action::WEAPON_DRAW_TURN, weapon_draw_turn},
    {Action::GROW_DAMAGE, grow_damage},
    {Action::GROW_COST, grow_cost},
    {Action::BOOST_HAND_WEAPONS, boost_hand_weapons},
    {Action::BOOST_DECK_WEAPONS, boost_deck_weapons},
    {Action::BOOST_GRAVEYARD_WEAPONS, boost_graveyard_weapons},
    {Action::BOOST_ALL_WEAPONS, boost_all_weapons},
    {Action::BOOST_DECK_MONSTERS, boost_deck_monsters},
    {Action::RETURN_TO_DECK, return_to_deck},
    {Action::EXILE_SELF, exile_self},
    {Action::RETURN_TO_HAND, return_to_hand},
    {Action::RETURN_NEXT_TURN, return_next_turn},
    {Action::EXILE_GRAVEYARD_WEAPONS, exile_graveyard_weapons},
    {Action::EXILE_HAND_WEAPONS, exile_hand_weapons},
    {Action::EXILE_HAND_RANDOM, exile_hand_cards},
    {Action::EXILE_DECK, exile_deck},
    {Action::DISCARD_HAND_WEAPON, discard_hand_weapon},
    {Action::DISCARD_BLAST, discard_blast},
    {Action::MILL, mill},
    {Action::SEARCH_DECK, search_deck},
    {Action::RETURN_GRAVEYARD_WEAPONS, return_graveyard_weapons},
    {Action::RETURN_GRAVEYARD_TO_DECK, return_graveyard_to_deck},
    {Action::RECALL_GHOST, recall_ghost},
    {Action::ADD_CARD, add_card},
    {Action::GRANT_BATTLE_EFFECT, grant_battle_effect},
    {Action::GRANT_TURN_EFFECT, grant_turn_effect},
    {Action::GOD_BLESSING, god_blessing},
};
constexpr auto BY_ACTION = index_actions(ACTIONS);
static_assert(acts(BY_ACTION, Action::WEAPON_BONUS_TURN, Action::RECYCLE_DISCARD));

} // namespace

void run_card_action(const ActingEffect& acting)
{
    // The action serves as an index without a range check. An action that has no function here, or
    // an effect of the enemy, falls through without a report.
    if (const ActionRow& row = BY_ACTION[size_t(acting.effect.action)];
        row.act && acting.owner() == Side::PLAYER)
        row.act(acting);
}

CardList exiled_from_hand(const BattleCore& core, const Effect& effect, const CardList& hand,
                          int value, int count)
{
    CardList exiled;
    const bool weapons = effect.action == Action::EXILE_HAND_WEAPONS;
    if (!weapons && effect.action != Action::EXILE_HAND_RANDOM)
        return exiled;
    // The two actions read their limit from different numbers: the weapon action from the count,
    // or the whole hand if none is given, and the other one from the value. With a limit of 2, a
    // hand of weapon, monster, weapon, weapon gives the first two weapons. A limit of 0 or less
    // gives none.
    const int limit = !weapons ? value : count == NOT_GIVEN ? hand.size() : count;
    for (const CardCopyId copy : hand)
        if (exiled.size() < limit &&
            matches(*core.card(copy).card, weapons ? CardFilter::WEAPON : effect.card_filter))
            exiled.push_back(copy);
    return exiled;
}

} // namespace battle
