/*
 * Brings relics into a run, puts the marks that some of them give on cards, and words the warnings
 * and explanations shown around such choices. RelicGain::gain adds the relic and passes on to
 * place_mark, which finds the cards that qualify, lets pick_card_for_mark ask the player, and then
 * writes the mark into the deck. A card is known throughout by its place in state.deck, so the
 * deck must not change between the search for targets and the mark.
 */
#include "run/rules/relic_gain.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/rules/limit_rules.h"
#include "run/rules/run_rules.h"

#include <nlohmann/json.hpp>

namespace run {

// Skips no entry, so that index i here is index i in state.deck. The places that acquire_targets
// finds are used on both.
std::vector<battle::MarkedCard> marked_deck(const battle::BattleData& data, const RunState& state)
{
    std::vector<battle::MarkedCard> deck;
    for (const DeckEntry& entry : state.deck)
        deck.push_back(
            {data.cards.known_card(entry.card_id), data.marks.parse_list(entry.abilities)});
    return deck;
}

std::string mark_meaning(const battle::BattleData& data, const std::string& id)
{
    const battle::Mark mark = data.marks.parse(id);
    const battle::MarkDef& def = data.marks.get_def(mark.id);
    std::vector<std::string> lines = data.keywords.explained(data.marks.keywords_of({mark}));
    // The mark's own text goes first if no keyword explains it, or if it also changes a stat or
    // has parts that the keywords leave out.
    if (lines.empty() || def.stat != battle::MarkStat::NONE || !def.parts.empty())
        lines.insert(lines.begin(), data.marks.text(mark));
    return base::join(lines, "\n");
}

std::string relic_warning(const battle::BattleData& data, const RunState& state,
                          const std::string& relic_id)
{
    std::string warning = LimitRules(data).warning_for_relic(state.relic_ids, relic_id);
    const battle::RelicDef* relic = data.cards.relics().find(relic_id);
    // The same search as in place_mark, so the player reads beforehand that the relic's mark would
    // find no card.
    if (relic && !relic->on_acquire.action.empty() &&
        battle::acquire_targets(data.marks, *relic, marked_deck(data, state)).empty())
        warning += (warning.empty() ? "" : "\n") + tr("印を付けられるカードがデッキにない");
    return warning;
}

std::string card_warning(const battle::BattleData& data, const RunState& state,
                         const std::string& card_id)
{
    std::string warning = LimitRules(data).warning_for_card(state.deck, card_id);
    const battle::CardDef* card = data.cards.known_card(card_id);
    // Each relic that forbids the card's type adds a line of its own. For an unknown card only the
    // warning of LimitRules can remain.
    for (const std::string& id : state.relic_ids)
        if (const battle::RelicDef* relic = data.cards.relics().find(id);
            card && relic &&
            relic->modifier_total_for_type(battle::ModifierKind::FORBID_CARD_TYPE, card->type) > 0)
            warning += (warning.empty() ? "" : "\n") +
                       format(tr("遺物「%s」があるので使えない"), relic->relic_name);
    return warning;
}

// The texts, scene and places come by value because a coroutine outlives the call: references to a
// caller's temporaries would dangle once it waits. The core may be a reference, since it never
// moves.
Flow<int> pick_card_for_mark(RunCore& core, std::string mark, DeckPick scene,
                             std::vector<int> places, int fee)
{
    const battle::AbilityDefs& marks = core.data->battle->marks;
    scene.hint += mark_meaning(*core.data->battle, mark);
    const std::vector<battle::MarkedCard> deck = marked_deck(*core.data->battle, core.state);
    // Without a text for cancel the player must pick. The purse is set only for a fee; otherwise
    // it keeps its default of INT_MAX and limits nothing.
    Moment moment{.scene = scene, .may_decline = !scene.cancel.empty(), .fee = fee};
    if (fee > 0)
        moment.purse = core.state.money;
    for (const int place : places) {
        const battle::MarkedCard& card = deck[size_t(place)];
        const std::string held = marks.names_text(card.marks, card.card);
        moment.options.push_back(
            {.pick = {place},
             .note = format(tr("%s に「%s」を付ける%s"), card.card->card_name,
                            marks.display_name(marks.parse(mark), card.card),
                            held.empty() ? "" : format(tr("(いま: %s)"), held))});
    }
    const Answer answer = co_await core.ask(moment);
    // The index is the place in the deck, not in the list of options: with places 2 and 5, the
    // second option returns 5.
    co_return answer.picks.empty() ? -1 : answer.picks[0].index;
}

// Not a coroutine itself: the relic is added as soon as this is called, before anyone awaits the
// returned flow.
Flow<> RelicGain::gain(std::string relic_id)
{
    RunRules(core_).add_relic(relic_id);
    return place_mark(std::move(relic_id));
}

Flow<> RelicGain::place_mark(std::string relic_id)
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::RelicDef* relic = data.cards.relics().find(relic_id);
    if (!relic || relic->on_acquire.action.empty())
        co_return;
    const std::vector<int> targets =
        battle::acquire_targets(data.marks, *relic, marked_deck(data, core_.state));
    // Must end here: a question with no options that cannot be declined would fail the assertion
    // in RunCore::ask.
    if (targets.empty()) {
        core_.say(Tone::FADED,
                  format(core_.place == Place::REWARD || core_.place == Place::SHOP
                             ? tr("「%s」: 印を付けられるカードが無いので、効果はスキップされた")
                             : tr("「%s」: 印を付けられるカードが無いので、効果はなかった"),
                         relic->relic_name));
        co_return;
    }
    const battle::Mark gift = data.marks.usual(relic->on_acquire.ability);
    const std::string mark = data.marks.text_of(gift);
    // The hint ends with a line break because pick_card_for_mark appends the meaning of the mark.
    // With cancel left empty, the player cannot decline, so the place below is never -1.
    DeckPick scene{.title = format(tr("「%s」: 印を付けるカード"), relic->relic_name),
                   .hint = relic->text + "\n",
                   .confirm = tr("このカードに付ける")};
    const int place = co_await pick_card_for_mark(core_, mark, scene, targets);
    LimitRules(data).add_mark(core_.state.deck, place, mark);
    const battle::CardDef* card = data.cards.get_card(core_.state.deck[size_t(place)].card_id);
    core_.say(Tone::GOOD,
              format(tr("「%s」で、印「%s」を「%s」に付けた"), relic->relic_name,
                     data.marks.display_name(data.marks.parse(mark), card), card->card_name),
              "pack_glint_up");
}

} // namespace run
