#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/number.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using battle::CardType;
using battle::Rarity;

namespace {

bool is_plain(const battle::CardDef& card)
{
    return !card.token && !battle::is_game_changer(card.rarity);
}

} // namespace

EventLogic::Places EventLogic::places(const Test& test) const
{
    Places found;
    for (size_t i = 0; i < deck_.size(); ++i)
        if (deck_[i].card && test(deck_[i]))
            found.push_back(int(i));
    return found;
}

Rarity EventLogic::deck_rarity(int place) const
{
    const battle::MarkedCard& entry = card(place);
    return entry.card ? battle_.marks.rarity_with(entry.card->rarity, entry.marks) : Rarity::BRONZE;
}

int EventLogic::deck_cost(int place) const
{
    const battle::MarkedCard& entry = card(place);
    return entry.card ? std::max(0, entry.card->cost -
                                        battle_.marks.total(entry.marks, battle::MarkStat::COST))
                      : 0;
}

// ---- Upgrades

EventLogic::Places EventLogic::upgrade_targets(const Json& op) const
{
    const std::string highest = get_text(op, "max_rarity");
    const Rarity cap =
        highest.empty() ? Rarity::GOLD : std::min(Rarity::GOLD, battle::normalized_rarity(highest));
    const std::vector<std::string> types = battle::read_texts(op, "types");
    const uint8_t wanted = battle::read_card_types(types, "card_upgrade");
    Places found;
    for (const int place : places([&](const battle::MarkedCard& entry) {
             return is_plain(*entry.card) &&
                    (types.empty() || (wanted & battle::bit(entry.card->type)) != 0);
         }))
        if (deck_rarity(place) <= cap &&
            (card(place).card->type != CardType::SPELL || deck_cost(place) > 0))
            found.push_back(place);
    return found;
}

int EventLogic::upgrade_price(const Json& op, int place) const
{
    const Json& prices = get_object(op, "price_by_rarity");
    int64_t sum = 0;
    Rarity rarity = deck_rarity(place);
    for (int step = std::max(1, get_int(op, "steps", 1)); step > 0 && rarity < Rarity::LEGEND;
         --step, rarity = battle::AbilityDefs::step_rarity(rarity, 1))
        sum += std::max(0, get_int(prices, battle::name_of(rarity)));
    return saturate(sum);
}

EventLogic::Places EventLogic::affordable_upgrade_targets(const Json& op, int64_t spent) const
{
    Places targets = upgrade_targets(op);
    std::erase_if(targets,
                  [&](int place) { return upgrade_price(op, place) + spent > run_.money; });
    return targets;
}

namespace {

const Json& upgrade_step(const Json& config, std::string_view type, bool to_legend)
{
    if (to_legend)
        if (const Json& step = get_object(get_object(config, "upgrade_to_legend"), type);
            !step.empty())
            return step;
    return get_object(get_object(config, "upgrade"), type);
}

/// "ATK+1 HP+1"
std::string change_text(const Json& step)
{
    std::string text;
    for (const auto& [key, name] : {std::pair{"atk", "ATK"}, {"hp", "HP"}, {"cost", "COST"}})
        if (const int change = get_int(step, key))
            text += format("%s%s%+d", text.empty() ? "" : " ", name, change);
    return text;
}

} // namespace

std::string EventLogic::upgrade_change_text(const std::string& type) const
{
    const std::string usual = change_text(upgrade_step(config_, type, false));
    const std::string last = change_text(upgrade_step(config_, type, true));
    const std::string name = type == "monster"  ? tr("モンスター")
                             : type == "object" ? tr("オブジェクト")
                             : type == "spell"  ? tr("呪文")
                                                : type;
    return name + ": " + usual +
           (last == usual ? "" : format_named(tr("(レジェンドへは {change})"), {{"change", last}}));
}

battle::MarkList EventLogic::upgraded_abilities(const battle::CardDef& card,
                                                const battle::MarkList& marks, int steps) const
{
    const battle::AbilityDefs& defs = battle_.marks;
    battle::MarkList result = marks;
    const auto add = [&](battle::MarkId mark, int amount) {
        if (amount != 0)
            defs.add_hidden(result, mark, amount);
    };
    Rarity rarity = defs.rarity_with(card.rarity, marks);
    for (int step = 0; step < steps; ++step) {
        rarity = battle::AbilityDefs::step_rarity(rarity, 1);
        const Json& change =
            upgrade_step(config_, battle::name_of(card.type), rarity == Rarity::LEGEND);
        add(defs.hidden().up_atk, get_int(change, "atk"));
        add(defs.hidden().up_hp, get_int(change, "hp"));
        const int cost_left = std::max(0, card.cost - defs.total(result, battle::MarkStat::COST));
        add(defs.hidden().up_cost, -std::max(get_int(change, "cost"), -cost_left));
    }
    add(defs.hidden().rarity_up, steps);
    return result;
}

EventLogic::Places EventLogic::legend_sacrifice_targets(const Places& but) const
{
    Places found = places([&](const battle::MarkedCard& entry) {
        return is_plain(*entry.card) &&
               battle_.marks.rarity_with(entry.card->rarity, entry.marks) == Rarity::LEGEND;
    });
    std::erase_if(found, [&](int place) { return base::contains(but, place); });
    return found;
}

double EventLogic::super_lucky_chance(const Json& op) const
{
    const double chance = get_real(op, "super_lucky_chance");
    if (chance <= 0)
        return 0;
    return std::clamp(chance +
                          get_real(op, "super_lucky_per_luck") * RunFigures(battle_, run_).luck(),
                      0.0, 100.0);
}

bool EventLogic::roll_super_lucky(const Json& op, Rarity reached, base::Random& random) const
{
    const double chance = reached >= Rarity::LEGEND ? 0 : super_lucky_chance(op);
    return chance > 0 && random.chance(chance);
}

// ---- The rest

EventLogic::Places EventLogic::fuse_targets() const
{
    return places([&](const battle::MarkedCard& entry) {
        return entry.card->type == CardType::MONSTER && is_plain(*entry.card) &&
               !battle_.marks.is_fused(entry.marks) && !battle_.marks.is_one_shot(entry.marks);
    });
}

EventLogic::Places EventLogic::duplicate_targets() const
{
    return places([](const battle::MarkedCard&) { return true; });
}

EventLogic::Places EventLogic::rampage_targets() const
{
    return places(
        [](const battle::MarkedCard& entry) { return entry.card->type == CardType::MONSTER; });
}

} // namespace run
