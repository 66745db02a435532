#include "run/rules/relic_gain.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "run/rules/limit_rules.h"
#include "run/rules/run_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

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
    if (lines.empty() || def.stat != battle::MarkStat::NONE || !def.parts.empty())
        lines.insert(lines.begin(), data.marks.text(mark));
    return base::join(lines, "\n");
}

namespace {

/// Whether the relic would mark a card, and the deck has none that can take it.
bool finds_no_card(const battle::BattleData& data, const RunState& state,
                   const battle::RelicDef& relic)
{
    return !relic.on_acquire.action.empty() &&
           battle::acquire_targets(data.marks, relic, marked_deck(data, state)).empty();
}

/// Whether the relic only changes what the road brings.
bool only_for_the_road(const battle::RelicDef& relic)
{
    using Kind = battle::ModifierKind;
    return std::all_of(relic.modifiers.begin(), relic.modifiers.end(),
                       [](const battle::RelicModifier& modifier) {
                           return modifier.kind == Kind::EVENT_RARE_CHANCE ||
                                  modifier.kind == Kind::EVENT_ENTER_MONEY ||
                                  modifier.kind == Kind::MAP_REST_CHANCE;
                       });
}

bool has_no_use(const battle::BattleData& data, const RunState& state,
                const battle::RelicDef& relic)
{
    if (!relic.effects.empty() || relic.stat_bonus != battle::StatValues())
        return false;
    const bool road_over = state.clear_usec > 0;
    return relic.modifiers.empty() ? finds_no_card(data, state, relic)
                                   : road_over && only_for_the_road(relic);
}

} // namespace

std::vector<std::string> relics_left_out(const battle::BattleData& data, const RunState& state)
{
    std::vector<std::string> relics = state.relic_ids;
    for (const battle::RelicDef* relic : data.cards.relics().all())
        if (has_no_use(data, state, *relic))
            relics.push_back(relic->id);
    return relics;
}

std::string relic_warning(const battle::BattleData& data, const RunState& state,
                          const std::string& relic_id)
{
    std::string warning = LimitRules(data).warning_for_relic(state.relic_ids, relic_id);
    const battle::RelicDef* relic = data.cards.relics().find(relic_id);
    if (relic && finds_no_card(data, state, *relic))
        warning += (warning.empty() ? "" : "\n") + tr("印を付けられるカードがデッキにない");
    return warning;
}

std::string card_warning(const battle::BattleData& data, const RunState& state,
                         const std::string& card_id)
{
    std::string warning = LimitRules(data).warning_for_card(state.deck, card_id);
    const battle::CardDef* card = data.cards.known_card(card_id);
    for (const std::string& id : state.relic_ids)
        if (const battle::RelicDef* relic = data.cards.relics().find(id);
            card && relic &&
            relic->modifier_total_for_type(battle::ModifierKind::FORBID_CARD_TYPE, card->type) > 0)
            warning += (warning.empty() ? "" : "\n") +
                       format(tr("遺物「%s」があるので使えない"), relic->relic_name);
    return warning;
}

Flow<int> pick_card_for_mark(RunCore& core, std::string mark, DeckPick scene,
                             std::vector<int> places, int fee)
{
    const battle::AbilityDefs& marks = core.data->battle->marks;
    scene.hint += mark_meaning(*core.data->battle, mark);
    const std::vector<battle::MarkedCard> deck = marked_deck(*core.data->battle, core.state);
    scene.hint += "\n" + format(tr("カード1枚に、印は%dつまで付けられます"), marks.max_per_card());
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
    co_return answer.picks.empty() ? -1 : answer.picks[0].index;
}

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
