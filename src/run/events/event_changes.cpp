#include "run/events/event_changes.h"

#include "base/format.h"
#include "base/number.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rules/run_core.h"
#include "run/state/run_quests.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

using battle::Mark;
using battle::MarkId;
using battle::MarkList;
using battle::Rarity;

namespace {

using Lines = EventChanges::Ids;

// ---- Plain operations: they ask nothing, and give lines for the log

struct Changed {
    const battle::BattleData& data;
    RunState& state;
    RunRules& rules;
};

Lines hp_line(const char* text, int change, const RunRules& rules)
{
    return {format(tr(text), change, rules.current_hp(), rules.max_hp())};
}

/// The small part keeps 10 % of 40 at 4.
int percent_of_max_hp(const RunRules& rules, const Json& op)
{
    return truncate_to_int(std::ceil(rules.max_hp() * get_real(op, "percent") / 100 - 0.0001));
}

Lines raise_max_hp(RunRules& rules, int change)
{
    rules.add_max_hp(change);
    return change < 0 ? hp_line("最大HPが %d 下がった(HP %d / %d)", -change, rules)
                      : hp_line("最大HPが %d 上がった(HP %d / %d)", change, rules);
}

Lines max_hp(const Changed& run, const Json& op)
{
    return raise_max_hp(run.rules, get_int(op, "amount"));
}

Lines max_hp_percent(const Changed& run, const Json& op)
{
    return raise_max_hp(run.rules, percent_of_max_hp(run.rules, op));
}

Lines heal_percent(const Changed& run, const Json& op)
{
    const int healed = run.rules.heal(percent_of_max_hp(run.rules, op));
    return healed > 0 ? hp_line("体力が %d 回復した(HP %d / %d)", healed, run.rules)
                      : Lines{tr("体力はもう満タンだ")};
}

Lines hp_loss(const Changed& run, const Json& op)
{
    const int lost = run.rules.hurt(get_int(op, "amount"));
    return {format_named(
        tr("体力が {lost} 減った(HP {hp} / {max})"),
        {{"lost", lost}, {"hp", run.rules.current_hp()}, {"max", run.rules.max_hp()}})};
}

Lines stat(const Changed& run, const Json& op)
{
    const std::string key = get_text(op, "key");
    if (key != "initial_ap" && key != "initial_draw")
        return {};
    const int amount = get_int(op, "amount");
    run.rules.add_stat(key, amount);
    return {format(tr("%sが %d %s(いま %d)"), stat_name(key), std::abs(amount),
                   amount >= 0 ? tr("増えた") : tr("減った"),
                   run.rules.stats().value(*battle::find_stat(key)))};
}

Lines money(const Changed& run, const Json& op)
{
    const int amount = get_int(op, "amount");
    if (amount >= 0) {
        const int gained = run.rules.gain_money(amount);
        return {format(tr("◎%d を手に入れた(所持金 ◎%d)"), gained, run.state.money)};
    }
    const int paid = int(std::min(int64_t(std::max(0, run.state.money)), -int64_t(amount)));
    run.state.money -= paid;
    return {format(tr("◎%d を失った(所持金 ◎%d)"), paid, run.state.money)};
}

Lines luck(const Changed& run, const Json& op)
{
    run.state.luck_bonus = saturate(int64_t(run.state.luck_bonus) + get_int(op, "amount"));
    return {};
}

Lines card(const Changed& run, const Json& op)
{
    const std::string id = get_text(op, "card");
    if (run.data.cards.find_card(id) == battle::CardId::NONE)
        return {};
    Lines lines;
    const int count = std::clamp(get_int(op, "count", 1), 1, 100);
    for (int i = 0; i < count; ++i) {
        if (std::string warning = LimitRules(run.data).warning_for_card(run.state.deck, id);
            !warning.empty())
            lines.push_back(std::move(warning));
        run.rules.add_card(id);
    }
    lines.push_back(format_named(tr("「{name}」×{count} がデッキに加わった(デッキ {deck}枚)"),
                                 {{"name", run.data.cards.get_card(id)->card_name},
                                  {"count", count},
                                  {"deck", run.state.deck.size()}}));
    return lines;
}

struct PlainOp {
    std::string_view name;
    Lines (*apply)(const Changed& run, const Json& op);
};
constexpr PlainOp PLAIN_OPS[] = {
    {"heal_percent", heal_percent},
    {"hp_loss", hp_loss},
    {"max_hp", max_hp},
    {"max_hp_percent", max_hp_percent},
    {"stat", stat},
    {"money", money},
    {"luck", luck},
    {"card", card},
};

const PlainOp* find_plain_op(std::string_view name)
{
    for (const PlainOp& op : PLAIN_OPS)
        if (op.name == name)
            return &op;
    return nullptr;
}

} // namespace

EventChanges::EventChanges(RunCore& core) : EventChanges(*core.data, core.state, core.start.relics)
{
}

void EventChanges::enter_event(const Json& event)
{
    if (event.empty())
        return;
    const std::string id = get_text(event, "id");
    run_.seen_events.push_back(id);
    RunQuests(*data_.quests, run_).record("event_enter");
    if (!get_bool(event, "repeatable") && event_rarity(event) != EventRarity::GAME_CHANGER)
        run_.last_event = id;
}

EventChanges::Ids EventChanges::apply(const Json& op)
{
    const PlainOp* known = find_plain_op(get_text(op, "op"));
    if (!known)
        return {};
    RunRules run = rules();
    return known->apply({*data_.battle, run_, run}, op);
}

bool EventChanges::is_plain_op(std::string_view name)
{
    return find_plain_op(name);
}

EventChanges::Ids EventChanges::pay_choice_price(const Json& choice)
{
    const int price = logic().choice_price(choice);
    if (price <= 0)
        return {};
    if (const std::string key = get_text(choice, "price_doubles"); !key.empty())
        ++run_.price_counts[key];
    return apply({{"op", "money"}, {"amount", -price}});
}

EventChanges::Ids EventChanges::pay_op_max_hp_cost(const Json& op)
{
    const int cost = logic().op_max_hp_cost(op);
    if (cost <= 0)
        return {};
    if (const std::string key = get_text(op, "cost_key"); !key.empty())
        ++run_.price_counts[key];
    return apply({{"op", "max_hp"}, {"amount", -cost}});
}

// ---- Cards

std::string EventChanges::remove_card(int place)
{
    if (!logic().can_remove_card() || place < 0 || size_t(place) >= run_.deck.size())
        return {};
    std::string id = run_.deck[size_t(place)].card_id;
    run_.deck.erase(run_.deck.begin() + place);
    return id;
}

EventChanges::Ids EventChanges::remove_random_cards(int count, base::Random& random)
{
    Ids removed;
    while (int(removed.size()) < count && logic().can_remove_card())
        removed.push_back(remove_card(random.range(0, int(run_.deck.size()) - 1)));
    return removed;
}

std::string EventChanges::destroy_card(int place)
{
    const battle::CardDef* card = logic().card(place).card;
    run_.deck.erase(run_.deck.begin() + place);
    return card ? card->card_name : std::string();
}

void EventChanges::set_marks(int place, const MarkList& list)
{
    Ids& abilities = run_.deck[size_t(place)].abilities;
    abilities.clear();
    for (const Mark& mark : list)
        abilities.push_back(marks().text_of(mark));
}

EventChanges::Upgrade EventChanges::upgrade_card(int place, int steps)
{
    const EventLogic before = logic();
    const battle::MarkedCard& entry = before.card(place);
    Upgrade upgrade{.from = before.deck_rarity(place), .to = before.deck_rarity(place)};
    upgrade.steps = std::min(steps, int(Rarity::LEGEND) - int(upgrade.from));
    if (!entry.card || upgrade.steps <= 0) {
        upgrade.steps = 0;
        return upgrade;
    }
    set_marks(place, before.upgraded_abilities(*entry.card, entry.marks, upgrade.steps));
    upgrade.to = logic().deck_rarity(place);
    return upgrade;
}

int EventChanges::fuse_cards(int first, int second, base::Random& random)
{
    const EventLogic before = logic();
    const Rarity rarity = before.deck_rarity(first), other_rarity = before.deck_rarity(second);
    int base = rarity >= other_rarity ? first : second;
    if (rarity == other_rarity && random.range(0, 1) == 1)
        base = second;
    const battle::MarkedCard& other = before.card(base == first ? second : first);
    const battle::AbilityDefs::Hidden& hidden = marks().hidden();

    MarkList added;
    for (const Mark& mark : other.marks)
        if (mark.id != hidden.rarity_up)
            added.push_back(mark);
    MarkList merged = marks().merge(before.card(base).marks, added);
    for (const auto& [mark, amount] : {std::pair{hidden.up_atk, other.card->atk},
                                       {hidden.up_hp, other.card->hp},
                                       {hidden.up_cost, -other.card->cost}})
        if (amount != 0)
            marks().add_hidden(merged, mark, amount);
    merged.push_back(marks().usual(hidden.fused));

    DeckEntry fused = run_.deck[size_t(base)];
    const int place = std::min(first, second);
    run_.deck.erase(run_.deck.begin() + std::max(first, second));
    run_.deck[size_t(place)] = std::move(fused);
    set_marks(place, merged);
    return place;
}

void EventChanges::duplicate_card(int place)
{
    run_.deck.push_back(DeckEntry(run_.deck[size_t(place)]));
    RunQuests(*data_.quests, run_).record("add_cards");
}

EventChanges::Rampage EventChanges::rampage_card(int place, int multiplier, const std::string& mark)
{
    const EventLogic before = logic();
    const battle::MarkedCard& entry = before.card(place);
    const auto grown = [&](int value) {
        constexpr int64_t MOST = 999'999'999;
        return int(std::clamp(int64_t(value) * std::max(1, multiplier), int64_t(value), MOST));
    };
    Rampage result{.atk_from = marks().atk_with(entry.card->atk, entry.marks),
                   .hp_from = marks().hp_with(entry.card->hp, entry.marks)};
    result.atk_to = grown(result.atk_from);
    result.hp_to = grown(result.hp_from);
    MarkList list = entry.marks;
    if (result.atk_to != result.atk_from)
        marks().add_hidden(list, marks().hidden().up_atk, result.atk_to - result.atk_from);
    if (result.hp_to != result.hp_from)
        marks().add_hidden(list, marks().hidden().up_hp, result.hp_to - result.hp_from);
    set_marks(place, list);

    const battle::MarkDef& def = marks().get_def(marks().parse(mark).id);
    if (def.mark != MarkId::NONE && !entry.card->no_marks &&
        std::none_of(list.begin(), list.end(), [&](const Mark& held) {
            return marks().get_def(held.id).group_index == def.group_index;
        })) {
        grant_ability(place, mark);
        result.mark = mark;
    }
    return result;
}

// ---- Marks

std::vector<LimitRules::DeckMark> EventChanges::grant_ability(int place, const std::string& mark)
{
    return LimitRules(*data_.battle).add_mark(run_.deck, place, mark);
}

std::string EventChanges::grant(int place, MarkId mark)
{
    std::string id = mark == MarkId::NONE ? std::string() : marks().text_of(marks().usual(mark));
    if (!id.empty())
        grant_ability(place, id);
    return id;
}

std::string EventChanges::mark_add_random(int place, base::Random& random)
{
    const battle::MarkedCard entry = logic().card(place);
    return grant(place, battle::MarkRolls(*data_.battle, random)
                            .roll_by_rarity(marks().candidates(entry.card, entry.marks),
                                            marks().pack_card().rarity_weights));
}

std::string EventChanges::mark_reroll_one(int place, const std::string& old, base::Random& random)
{
    const EventLogic before = logic();
    const Mark mark = marks().parse(old);
    const std::vector<MarkId> pool = before.reroll_candidates(place, mark);
    const Rarity rarity = marks().get_def(mark.id).rarity;
    battle::MarkRolls rolls(*data_.battle, random);
    MarkId found = MarkId::NONE;
    if (rarity < Rarity::LEGEND) {
        std::vector<MarkId> higher = pool;
        std::erase_if(higher, [&](MarkId id) { return marks().get_def(id).rarity <= rarity; });
        found = rolls.roll_by_rarity(higher, {{battle::AbilityDefs::step_rarity(rarity, 1), 1.0}});
    }
    if (found == MarkId::NONE)
        found = rolls.roll_by_rarity(pool, marks().pack_card().rarity_weights);
    if (found == MarkId::NONE)
        return {};
    MarkList kept;
    bool removed = false;
    for (const Mark& held : before.card(place).marks)
        if (!removed && held == mark)
            removed = true;
        else
            kept.push_back(held);
    set_marks(place, kept);
    return grant(place, found);
}

EventChanges::Ids EventChanges::mark_reroll_all(int place, int count, base::Random& random)
{
    const MarkList held = logic().card(place).marks;
    MarkList hidden;
    for (const Mark& mark : held)
        if (marks().get_def(mark.id).hidden)
            hidden.push_back(mark);
    set_marks(place, hidden);
    Ids added;
    while (int(added.size()) < count) {
        const battle::MarkedCard entry = logic().card(place);
        const MarkId mark =
            battle::MarkRolls(*data_.battle, random)
                .roll_by_rarity(marks().candidates(entry.card, entry.marks, false, false, count),
                                marks().pack_card().rarity_weights);
        if (mark == MarkId::NONE)
            break;
        added.push_back(grant(place, mark));
    }
    return added;
}

EventChanges::Ids EventChanges::give_random_legend_marks(int place, const Json& counts,
                                                         base::Random& random)
{
    const Ids drawn = roll_lottery(counts, 1, random);
    const int count = drawn.empty() ? 1 : std::atoi(drawn[0].c_str());
    Ids given;
    while (int(given.size()) < count) {
        const EventLogic now = logic();
        const std::vector<MarkId> candidates = now.random_legend_candidates(now.card(place));
        if (candidates.empty())
            break;
        given.push_back(grant(place, one_of(candidates, random)));
    }
    return given;
}

} // namespace run
