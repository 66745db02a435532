/*
 * Chooses which event a run meets, on the map's nodes and at the opening of a floor. For a node, a
 * rarity is rolled first and then an event of it by weight, with ever looser pools when none fits.
 * For a floor, the boon of the boss beaten before goes ahead of the blessings. Nothing is written
 * to the run; it only supplies the last event, the relics and the beaten bosses.
 */
#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_core.h"

#include <algorithm>

namespace run {

std::string rarity_name(EventRarity rarity)
{
    switch (rarity) {
    case EventRarity::RARE:
        // Rare events have a name of their own but borrow the color of gold cards; game changers
        // borrow both from the card rarity.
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

// Keeps references to the data and the run, so both must outlive it, and `battle` and `events`
// must be set. The deck is built once, here, and does not follow later changes.
EventLogic::EventLogic(const RunData& data, const RunState& run, RunFigures::MadeRelics made)
    : battle_(*data.battle), config_(*data.events), run_(run), figures_(battle_, run, made),
      deck_(marked_deck(battle_, run))
{
}

double EventLogic::rare_chance() const
{
    const int bonus =
        RunFigures(battle_, run_).relic_modifier_total(battle::ModifierKind::EVENT_RARE_CHANCE);
    // The bonus is in percentage points: a base of 0.1 and a bonus of 15 give 0.25.
    return std::clamp(config_.rare_chance + bonus / 100.0, 0.0, 1.0);
}

EventRarity EventLogic::roll_rarity(base::Random& random) const
{
    if (random.real() < config_.game_changer_chance)
        return EventRarity::GAME_CHANGER;
    // A second draw, made only if the first missed. With chances of 0.02 and 0.1, a rare event
    // comes in 0.98 × 0.1 = 9.8% of the rolls.
    return random.real() < rare_chance() ? EventRarity::RARE : EventRarity::COMMON;
}

const EventDef* EventLogic::pick_event(EventRarity rarity, int map_index, base::Random& random,
                                       const Ids& avoid) const
{
    Ids groups;
    // Events without a group are left out; otherwise one of them would shut out all others that
    // have none.
    for (const std::string& id : avoid)
        if (const EventDef* event = config_.find(id); event && !event->group.empty())
            groups.push_back(event->group);

    const auto pool = [&](std::optional<EventRarity> wanted, bool not_last, bool not_beside) {
        std::vector<const EventDef*> events;
        for (const EventDef& event : config_.events)
            if ((!wanted || event.rarity == *wanted) &&
                (event.floors.empty() || base::contains(event.floors, map_index + 1)) &&
                (!not_last || event.repeatable || event.id != run_.last_event) &&
                (!not_beside ||
                 (!base::contains(avoid, event.id) && !base::contains(groups, event.group))))
                events.push_back(&event);
        return events;
    };
    // First the wanted rarity, then common, then any rarity with the last event allowed again, and
    // at the end even what is offered beside it. Null is left only when no event fits the floor.
    for (const std::vector<const EventDef*>& events :
         {pool(rarity, true, true), pool(EventRarity::COMMON, true, true),
          pool(std::nullopt, false, true), pool(std::nullopt, false, false)})
        if (!events.empty()) {
            const int picked = base::pick_weighted(
                events, random, [](const EventDef* event) { return event->weight; });
            return picked < 0 ? events.back() : events[size_t(picked)];
        }
    return nullptr;
}

std::string EventLogic::roll_node_event(int map_index, base::Random& random, const Ids& avoid) const
{
    const EventRarity rarity = roll_rarity(random);
    const EventDef* event = pick_event(rarity, map_index, random, avoid);
    return event ? event->id : std::string();
}

const EventDef* EventLogic::roll_event(const std::string& event_id, int map_index,
                                       base::Random& random) const
{
    const EventDef* known = config_.find(event_id);
    // Only an unknown id costs draws.
    return known ? known : config_.find(roll_node_event(map_index, random));
}

EventLogic::Ids EventLogic::floor_event_ids(int map_index) const
{
    const auto& floors = config_.blessings;
    return map_index >= 0 && size_t(map_index) < floors.size() ? floors[size_t(map_index)] : Ids();
}

std::string EventLogic::boss_boon_id(int map_index) const
{
    // Map 1 looks at the first beaten boss, map 2 at the second; map 0 has none before it.
    if (map_index < 1 || size_t(map_index) > run_.defeated_bosses.size())
        return {};
    const std::string& boss = run_.defeated_bosses[size_t(map_index) - 1];
    if (!boss.empty() && base::contains(config_.boon_floors, map_index))
        for (const EventDef& event : config_.floor_events)
            if (event.boss == boss)
                return event.id;
    return {};
}

bool EventLogic::has_floor_event(int map_index) const
{
    return !boss_boon_id(map_index).empty() || !floor_event_ids(map_index).empty();
}

const EventDef* EventLogic::roll_floor_event(int map_index, base::Random& random) const
{
    // A boon is certain and needs no draw.
    if (const std::string boon = boss_boon_id(map_index); !boon.empty())
        return config_.find(boon);
    const Ids ids = floor_event_ids(map_index);
    return ids.empty() ? nullptr : config_.find(one_of(ids, random));
}

} // namespace run
