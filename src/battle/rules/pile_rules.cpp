/*
 * Moves card copies between deck, hand, discard and exile piles by their ids, and keeps AP and
 * card costs. A draw takes the front of the deck; once the deck is empty it tries a recycling
 * relic, and failing that the draw ends in fatigue. The piles and counters live in core_.state, so
 * an object of this class holds nothing but its reference to the core. A card's own effects are
 * queued with a context rather than run here, while fatigue goes straight to DamageRules.
 */
#include "battle/rules/pile_rules.h"

#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <utility>

namespace battle {

const CardDef* PileRules::player_card(CardId id) const
{
    const CardDef* card = core_.data().cards.card(id);
    return card ? &card->at_floor(core_.plan->setup->loot_floor) : nullptr;
}

// The copy must already be out of its old pile, because this only appends the id and would
// otherwise leave it in two piles.
bool PileRules::add_to_hand(CardCopyId id, DrawReason reason, Pile from)
{
    BattleState& state = core_.state;
    CardCopy& copy = core_.card(id);
    // With hand_max 10, the tenth card still fits and the eleventh goes to the graveyard. The
    // ghost mark is dropped on the way there.
    if (state.hand.size() >= core_.balance().hand_max) {
        copy.ghost = false;
        state.discard_pile.push_back(id);
        core_.report(event::CardDiscarded{copy.card, DiscardReason::HAND_FULL, from});
        return false;
    }
    state.hand.push_back(id);
    core_.report(event::CardDrawn{copy.card, reason, from});
    return true;
}

// Asking for 5 with 3 cards left and nothing to recycle draws 3, leaves missing at 2, tells the
// relics twice and then deals fatigue twice. An INITIAL draw stops short without fatigue.
void PileRules::draw_cards(int count, DrawReason reason, int weapon_cost)
{
    BattleState& state = core_.state;
    for (int drawn = 0; drawn < count; ++drawn) {
        // A successful recycle moves at least one card, as it refuses an empty graveyard, so the
        // take below finds something.
        if (state.deck.empty() && !try_recycle_discard()) {
            const int missing = count - drawn;
            for (int i = 0; i < missing; ++i)
                TriggerRules(core_).fire_relics(Trigger::ON_DRAW_EMPTY);
            for (int i = 0; i < missing && reason != DrawReason::INITIAL; ++i)
                fatigue();
            return;
        }
        const CardCopyId id = state.deck.take_at(0);
        // A card lost to a full hand still uses up one of the draws, but gets no new cost, no
        // place in cards_drawn and no ON_DRAWN.
        if (!add_to_hand(id, reason, Pile::DECK))
            continue;
        CardCopy& copy = core_.card(id);
        // The change is measured from the printed cost plus the present bonus: cost 3, bonus 1 and
        // weapon_cost 0 give -4, so the bonus ends at -3 and the sum at 0.
        if (weapon_cost >= 0 && copy.card->is_weapon())
            change_cost(copy, weapon_cost - (copy.card->cost + copy.bonus_cost));
        if (reason != DrawReason::INITIAL)
            ++state.cards_drawn;
        fire_card(id, Trigger::ON_DRAWN);
    }
}

void PileRules::change_cost(CardCopy& copy, int change)
{
    if (change == 0)
        return;
    copy.bonus_cost += change;
    core_.report(event::CardCostChanged{copy.card, copy.bonus_cost, change});
}

void PileRules::fire_card(CardCopyId id, Trigger trigger, Pile from)
{
    const CardDef& card = *core_.card(id).card;
    // The mask spares cards without this trigger the walk through their effects, so it has to
    // cover the trigger of each effect that should fire from here.
    if ((card.triggers & bit(trigger)) == 0)
        return;
    for (const Effect& effect : card.effects)
        if (effect.trigger == trigger) {
            const ContextId context =
                core_.add_context({.card = &card, .instance = id, .exiled_from = from});
            EffectQueue(core_).push({.effect = &effect, .context = context});
        }
}

void PileRules::fatigue()
{
    const Balance::Fatigue& rules = core_.balance().fatigue;
    if (core_.state.halted || !rules.enabled)
        return;
    // Damage is worked out before the count goes up, since the formula counts earlier hits: start
    // 1 and step 2 give 1, then 3, then 5.
    const int damage = next_fatigue_damage();
    const int count = ++core_.state.fatigue_count;
    // A reflected hit raises the same count, so the next one grows whichever hero was struck.
    const bool reflected =
        TriggerRules(core_).relic_modifier_sum(ModifierKind::FATIGUE_TO_ENEMY) > 0;
    core_.report(event::Fatigue{count, damage, reflected});
    if (reflected)
        TriggerRules(core_).report_modifier(ModifierKind::FATIGUE_TO_ENEMY);
    const Target target = Target::of_hero(reflected ? Side::ENEMY : Side::PLAYER);
    DamageRules(core_).hit(target, {.amount = damage, .cause = DamageCause::FATIGUE});
}

// Changes nothing, so it can serve as a preview. A negative step stops at 0 instead of healing.
int PileRules::next_fatigue_damage() const
{
    const Balance::Fatigue& rules = core_.balance().fatigue;
    return rules.enabled ? std::max(0, rules.start + rules.step * core_.state.fatigue_count) : 0;
}

// The first relic in plan order that can recycle and is not yet consumed does the work, and the
// rest are kept for later. Consumption is noted by place in the plan, so two relics with the same
// definition count separately.
bool PileRules::try_recycle_discard()
{
    BattleState& state = core_.state;
    if (state.discard_pile.empty())
        return false;
    const std::vector<const RelicDef*>& relics = core_.plan->relics;
    for (int place = 0; place < int(relics.size()); ++place) {
        const RelicDef& relic = *relics[size_t(place)];
        if (state.consumed_relics.contains(place) ||
            (relic.triggers & bit(Trigger::ON_DRAW_EMPTY)) == 0)
            continue;
        for (const Effect& effect : relic.effects) {
            if (effect.trigger != Trigger::ON_DRAW_EMPTY ||
                effect.action != Action::RECYCLE_DISCARD)
                continue;
            // The size is taken before the pile is cleared, because the event below needs it.
            const int count = state.discard_pile.size();
            for (const CardCopyId id : state.discard_pile) {
                core_.card(id).ghost = false;
                state.deck.push_back(id);
            }
            state.discard_pile.clear();
            shuffle(state.deck, state.rng);
            state.consumed_relics.push_back(place);
            core_.report(event::RelicTriggered{&relic, &effect, ModifierKind::NONE});
            core_.report(event::DeckRecycled{&relic, count});
            return true;
        }
    }
    return false;
}

// As with add_to_hand, the caller takes the copy out of its old pile first. The card is on the
// exile pile before its own ON_EXILED effects are queued, and the battle-wide ON_ANY_EXILED
// follows them.
void PileRules::exile_card(CardCopyId id, Pile from, bool eaten)
{
    core_.state.exile_pile.push_back(id);
    core_.report(event::CardExiled{core_.card(id).card, from, eaten});
    fire_card(id, Trigger::ON_EXILED, from);
    TriggerRules(core_).fire_battle_effects(Trigger::ON_ANY_EXILED);
}

void PileRules::return_cards_turn_start()
{
    // The list is emptied before the loop, so a return registered meanwhile waits for the next
    // call. A card that has left the graveyard since then is skipped.
    const CardList due = std::exchange(core_.state.return_next_turn, {});
    for (const CardCopyId id : due)
        if (core_.state.discard_pile.remove(id))
            add_to_hand(id, DrawReason::RETURN, Pile::GRAVEYARD);
}

void PileRules::change_ap(int delta, ApReason reason)
{
    int& ap = core_.state.ap;
    const int before = ap;
    // The sum is made in 64 bits so that a huge delta can't overflow before the clamp. The event
    // tells the real change: 2 AP with a delta of -5 reports -2.
    ap = int(std::clamp<int64_t>(int64_t{ap} + delta, 0, core_.balance().max_ap));
    if (ap != before)
        core_.report(event::ApChanged{ap - before, reason, ap});
}

void PileRules::set_ap_boost(int value)
{
    const int previous = std::exchange(core_.state.ap_boost, value);
    if (previous != value)
        core_.report(event::ApBoostChanged{value, previous});
}

// Adds what the stats give above their base to the relics' plain turn-start gains: 4 against a
// base of 3, plus a relic worth 1, gives 2. Effects with a filter or a limit are left out, as they
// need not apply on each turn.
int PileRules::item_ap_boost() const
{
    const PlayerStats& stats = core_.plan->setup->stats;
    int boost = stats.ap_gain_per_turn - stats.base[Stat::AP_GAIN_PER_TURN];
    for (const RelicDef* relic : core_.plan->relics)
        for (const Effect& effect : relic->effects)
            if (effect.trigger == Trigger::ON_TURN_START && effect.action == Action::GAIN_AP &&
                !effect.has_filter && effect.limit_count == NOT_GIVEN)
                boost += effect.value;
    return boost;
}

void PileRules::put_on_deck_top(const std::vector<std::string>& card_ids)
{
    // Going backwards leaves the first id on top: for a, b the loop inserts b and then a in front
    // of it.
    for (auto id = card_ids.rbegin(); id != card_ids.rend(); ++id) {
        const CardDef* card = player_card(core_.data().cards.find_card(*id));
        if (!card)
            continue;
        // One copy already in the deck makes way for the new one, so the deck grows only when it
        // held none.
        take_from_deck(*id);
        core_.state.deck.insert(0, core_.add_card(*card));
    }
}

CardCopyId PileRules::take_from_deck(std::string_view card_id)
{
    CardList& deck = core_.state.deck;
    for (int i = 0; i < deck.size(); ++i)
        if (core_.card(deck[i]).card->id == card_id)
            return deck.take_at(i);
    return NO_CARD;
}

CardList PileRules::take_revelation_cards()
{
    CardList taken;
    CardList& deck = core_.state.deck;
    // The index stays put after a take, because the next card has slid into that place. Both the
    // taken cards and the rest keep their order.
    for (int i = 0; i < deck.size();) {
        const CardCopy& copy = core_.card(deck[i]);
        if (core_.data()
                .marks.of_card(*copy.card, copy.abilities, copy.keywords)
                .has(KeywordId::REVELATION))
            taken.push_back(deck.take_at(i));
        else
            ++i;
    }
    return taken;
}

} // namespace battle
