#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_core.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

const Json NO_EVENT = Json::object();

/// What is entered as often as it likes never counts as the last event either.
bool is_repeatable(const Json& event)
{
    return get_bool(event, "repeatable") || event_rarity(event) == EventRarity::GAME_CHANGER;
}

/// The data counts maps from 1.
bool floor_ok(const Json& event, int map_index)
{
    const Json& floors = get_list(event, "floors");
    return floors.empty() || std::any_of(floors.begin(), floors.end(), [&](const Json& floor) {
               return as_int(floor) == map_index + 1;
           });
}

} // namespace

EventRarity event_rarity(const Json& event)
{
    const std::string rarity = get_text(event, "rarity");
    return rarity == "rare"              ? EventRarity::RARE
           : rarity == "balance_breaker" ? EventRarity::GAME_CHANGER
                                         : EventRarity::COMMON;
}

std::string rarity_name(EventRarity rarity)
{
    switch (rarity) {
    case EventRarity::RARE:
        return tr("レア");
    case EventRarity::GAME_CHANGER:
        return battle::rarity_name(battle::Rarity::BALANCE_BREAKER);
    default:
        return tr("コモン");
    }
}

battle::ColorCode rarity_color(EventRarity rarity)
{
    switch (rarity) {
    case EventRarity::RARE:
        return battle::rarity_color(battle::Rarity::GOLD);
    case EventRarity::GAME_CHANGER:
        return battle::rarity_color(battle::Rarity::BALANCE_BREAKER);
    default:
        return 0xd9d1bf;
    }
}

EventLogic::EventLogic(const RunCore& core) : EventLogic(*core.data, core.state, core.start.relics)
{
}

EventLogic::EventLogic(const RunData& data, const RunState& run, RunFigures::MadeRelics made)
    : battle_(*data.battle), config_(*data.events), run_(run), figures_(battle_, run, made),
      deck_(marked_deck(battle_, run))
{
}

double EventLogic::rare_chance() const
{
    const int bonus =
        RunFigures(battle_, run_).relic_modifier_total(battle::ModifierKind::EVENT_RARE_CHANCE);
    return std::clamp(get_real(config_, "rare_chance", 0.1) + bonus / 100.0, 0.0, 1.0);
}

EventRarity EventLogic::roll_rarity(base::Random& random) const
{
    if (random.real() < get_real(config_, "game_changer_chance"))
        return EventRarity::GAME_CHANGER;
    return random.real() < rare_chance() ? EventRarity::RARE : EventRarity::COMMON;
}

const Json& EventLogic::weighted(const std::vector<const Json*>& pool, base::Random& random) const
{
    const int picked = base::pick_weighted(
        pool, random, [](const Json* event) { return get_real(*event, "weight", 1); });
    return picked < 0 ? *pool.back() : *pool[size_t(picked)];
}

const Json& EventLogic::pick_event(EventRarity rarity, int map_index, base::Random& random,
                                   const Ids& avoid) const
{
    Ids groups;
    for (const std::string& id : avoid)
        if (std::string group = get_text(get_event(id), "group"); !group.empty())
            groups.push_back(std::move(group));

    const auto pool = [&](std::optional<EventRarity> wanted, bool not_last, bool not_beside) {
        std::vector<const Json*> events;
        for (const Json& event : get_list(config_, "events")) {
            const std::string id = get_text(event, "id");
            if ((!wanted || event_rarity(event) == *wanted) && floor_ok(event, map_index) &&
                (!not_last || is_repeatable(event) || id != run_.last_event) &&
                (!not_beside ||
                 (!base::contains(avoid, id) && !base::contains(groups, get_text(event, "group")))))
                events.push_back(&event);
        }
        return events;
    };
    for (const std::vector<const Json*>& events :
         {pool(rarity, true, true), pool(EventRarity::COMMON, true, true),
          pool(std::nullopt, false, true), pool(std::nullopt, false, false)})
        if (!events.empty())
            return weighted(events, random);
    return NO_EVENT;
}

std::string EventLogic::roll_node_event(int map_index, base::Random& random, const Ids& avoid) const
{
    const EventRarity rarity = roll_rarity(random);
    return get_text(pick_event(rarity, map_index, random, avoid), "id");
}

const Json& EventLogic::roll_event(const std::string& event_id, int map_index,
                                   base::Random& random) const
{
    const Json& known = get_event(event_id);
    return known.empty() ? get_event(roll_node_event(map_index, random)) : known;
}

const Json& EventLogic::get_event(std::string_view event_id) const
{
    if (event_id.empty())
        return NO_EVENT;
    for (const Json* list :
         {&get_list(config_, "events"), &get_list(get_object(config_, "floor_events"), "events")})
        for (const Json& event : *list)
            if (get_text(event, "id") == event_id)
                return event;
    const Json& rest = get_object(config_, "rest_event");
    return get_text(rest, "id") == event_id ? rest : NO_EVENT;
}

const Json& EventLogic::rest_event() const
{
    const Json& rest = get_object(config_, "rest_event");
    return get_list(rest, "choices").empty() ? NO_EVENT : rest;
}

EventLogic::Ids EventLogic::floor_event_ids(int map_index) const
{
    const Json& floors = get_list(get_object(config_, "floor_events"), "floors");
    Ids ids;
    if (map_index >= 0 && size_t(map_index) < floors.size())
        for (std::string& id : battle::read_texts(floors[size_t(map_index)]))
            if (!get_event(id).empty())
                ids.push_back(std::move(id));
    return ids;
}

std::string EventLogic::boss_boon_id(int map_index) const
{
    if (map_index < 1 || size_t(map_index) > run_.defeated_bosses.size())
        return {};
    const Json& floor_events = get_object(config_, "floor_events");
    const Json& floors = get_list(floor_events, "boss_boon_floors");
    const std::string& boss = run_.defeated_bosses[size_t(map_index) - 1];
    if (!boss.empty() && std::any_of(floors.begin(), floors.end(),
                                     [&](const Json& floor) { return as_int(floor) == map_index; }))
        for (const Json& event : get_list(floor_events, "events"))
            if (get_text(event, "boss") == boss)
                return get_text(event, "id");
    return {};
}

bool EventLogic::has_floor_event(int map_index) const
{
    return !boss_boon_id(map_index).empty() || !floor_event_ids(map_index).empty();
}

const Json& EventLogic::roll_floor_event(int map_index, base::Random& random) const
{
    if (const std::string boon = boss_boon_id(map_index); !boon.empty())
        return get_event(boon);
    const Ids ids = floor_event_ids(map_index);
    return ids.empty() ? NO_EVENT : get_event(one_of(ids, random));
}

} // namespace run
