/*
 * Keeps a list of all that a run could meet and ticks off what it has met. The constructor fills
 * the list from the game data; the two see methods pass ids from a run's present moment or from a
 * battle to meet, which looks them up and sets the flag. Ids that are not on the list are passed
 * over, so callers need not filter. Seeing the same thing again changes nothing.
 */
#include "players/encounters.h"

#include "battle/battle_session.h"
#include "run/events/event_def.h"
#include "run/events/event_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/shop/shop_scenes.h"

namespace players {

using namespace run;

Encounters::Encounters(const RunData& data)
{
    const battle::CardDatabase& cards = data.battle->cards;
    // Retired cards are left out, or they would stand on the list as unmet although nobody is
    // expected to find them.
    for (const battle::CardDef* card : cards.cards())
        if (!card->retired)
            expect("card", card->id, card->card_name);
    for (const battle::RelicDef* relic : cards.relics().all())
        expect("relic", relic->id, relic->relic_name);
    for (const battle::MarkDef& mark : data.battle->marks.all_defs())
        expect("mark", mark.id, mark.name);
    for (const auto* events : {&data.events->events, &data.events->floor_events})
        for (const EventDef& event : *events)
            expect("event", event.id, event.title);
    for (const battle::EnemyDef* enemy : cards.enemies().all())
        if (!enemy->id.starts_with("e_04")) // they only teach
            expect("enemy", enemy->id, enemy->name);
}

void Encounters::see(const RunSession& run)
{
    const Moment& now = run.now();
    const RunState& state = run.core().state;
    meet(state.deck);
    meet(state.relic_ids);
    // A moment is of one kind, so at most one branch applies. Things on offer count as met even if
    // the player then takes none of them.
    if (now.as<ShopOpen>()) {
        for (const ShopItem& item : run.core().shop.items) {
            meet(item.id);
            meet(item.marks);
        }
    } else if (const auto* event = now.as<EventOpen>()) {
        meet(event->event_id);
        for (const EventOpen::Choice& choice : event->choices)
            meet(choice.gives);
    } else if (const auto* offers = now.as<EventOffers>()) {
        meet(offers->event_id);
        meet(offers->offers);
    } else if (const auto* prizes = now.as<PrizePick>()) {
        meet(prizes->prizes);
    } else if (const auto* pack = now.as<PackOpen>()) {
        meet(pack->cards);
    } else if (const auto* relics = now.as<RelicChoice>()) {
        meet(relics->relics);
    } else if (const auto* marks = now.as<MarkChoice>()) {
        meet(marks->marks);
    } else if (const auto* slot = now.as<SlotRolled>()) {
        meet(slot->mark);
    } else if (const auto* found = now.as<LostItem>()) {
        meet(found->found);
    } else if (const auto* relic = now.as<RewardRelic>()) {
        meet(relic->relic);
    } else if (const auto* chests = now.as<ChestsOpened>()) {
        for (const TreasureChest::Item& item : chests->items)
            meet(item.id);
    }
}

void Encounters::see(const battle::BattleSession& battle)
{
    meet(battle.setup().enemy->id);
    const battle::BattleState& state = battle.state();
    // These are all card copies the battle knows, not just those in hand. Their marks carry battle
    // ids, which get_def turns back into the text ids used by the list.
    for (int i = 0; i < state.cards.size(); ++i) {
        meet(state.cards[i].card->id);
        for (const battle::Mark& mark : state.cards[i].abilities)
            meet(battle.setup().data->marks.get_def(mark.id).id);
    }
    // Place 0 is passed over; units are read from 1 on.
    for (int id = 1; id < state.units.size(); ++id)
        meet(state.units[id].card->id);
}

// Ids have to be unique across all kinds: emplace keeps the first place, so a second record under
// the same id could not be marked. The size is taken before the push and is thus the place of the
// new record. Places are kept instead of pointers because the vector moves its records as it
// grows.
void Encounters::expect(const char* kind, const std::string& id, const std::string& name)
{
    places_.emplace(id, records_.size());
    records_.push_back({kind, id, name});
}

// What follows an '@' is cut off before the lookup: "abc@2" is looked up as "abc". Without an '@',
// find returns npos and the whole id is used.
void Encounters::meet(const std::string& id)
{
    if (const auto place = places_.find(id.substr(0, id.find('@'))); place != places_.end())
        records_[place->second].met = true;
}

void Encounters::meet(const std::vector<std::string>& ids)
{
    for (const std::string& id : ids)
        meet(id);
}

void Encounters::meet(const std::vector<Prize>& prizes)
{
    for (const Prize& prize : prizes)
        meet(prize.id);
}

void Encounters::meet(const std::vector<DeckEntry>& cards)
{
    for (const DeckEntry& entry : cards) {
        meet(entry.card_id);
        meet(entry.abilities);
    }
}

} // namespace players
