/*
 * Adds a relic to the run and, if its rules name cards that can take a mark, asks the player for
 * one of them. The relic is in the run before the question is put.
 */
#include "run/relic_gain.h"

#include "base/format.h"
#include "battle/mark_rolls.h"
#include "i18n/i18n.h"
#include "run/deck_pick.h"

#include <nlohmann/json.hpp>

namespace run {

std::vector<battle::MarkedCard> marked_deck(const battle::BattleData& data, const RunState& state)
{
    std::vector<battle::MarkedCard> deck;
    // Keeps the order of the deck, so a place in this list is also a place in the state's deck.
    for (const DeckEntry& entry : state.deck)
        deck.push_back(
            {data.cards.get_card(entry.card_id), data.marks.parse_list(entry.abilities)});
    return deck;
}

Flow<> RelicGain::gain(std::string relic_id)
{
    core_.state.relic_ids.push_back(relic_id);
    const battle::BattleData& data = *core_.data->battle;
    const battle::RelicDef* relic = data.cards.relics().find(relic_id);
    const std::vector<int> targets =
        battle::acquire_targets(data.marks, *relic, marked_deck(data, core_.state));
    if (targets.empty())
        co_return;
    Moment moment{
        .scene = DeckPick{.title = format(tr("遺物「%s」の印を付けるカード"), relic->relic_name),
                          .hint = relic->text,
                          .confirm = tr("このカードに付ける")}};
    for (const int place : targets)
        moment.options.push_back({.pick = {place}});
    const Answer answer = co_await core_.ask(moment);
    // The option carries the place in the deck, not among the targets: with targets 2 and 5, the
    // second option marks card 5.
    core_.state.deck[size_t(answer.picks[0].index)].abilities.push_back(
        data.marks.text_of(data.marks.usual(relic->on_acquire.ability)));
}

} // namespace run
