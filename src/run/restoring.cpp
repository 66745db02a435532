/*
 * Fills a core from a saved document, step by step, and returns an empty text on success or the
 * reason for giving up. The state comes first because the character is looked up from it; then the
 * map, and then a check that floor, map, beaten bosses and god fit together. Only after that are
 * unknown cards and relics removed and numbers clamped. When a reason is returned, the core is
 * already partly overwritten.
 */
#include "run/restoring.h"

#include "run/map/alert_system.h"
#include "run/map/god_floor.h"
#include "run/state/run_save.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

namespace {

constexpr int MOST_MONEY = 999'999'999;
constexpr int MOST_STAT = 9999;
constexpr size_t MOST_CARDS = 2000;

void keep_known(RunCore& core)
{
    RunState& run = core.state;
    const battle::CardDatabase& cards = core.data->battle->cards;
    // Unknown cards go before the deck is cut, so they take no place from known ones. The cut
    // drops cards from the end.
    std::erase_if(run.deck, [&](const DeckEntry& entry) { return !cards.get_card(entry.card_id); });
    if (run.deck.size() > MOST_CARDS)
        run.deck.resize(MOST_CARDS);
    std::erase_if(run.relic_ids, [&](const std::string& id) {
        const auto& own = core.start.relics;
        // A relic that the database lacks still stays if it is among those the run was started
        // with.
        return !cards.relics().find(id) &&
               std::none_of(own.begin(), own.end(),
                            [&](const auto& relic) { return relic->id == id; });
    });
}

void keep_in_bounds(RunCore& core)
{
    RunState& run = core.state;
    run.money = std::clamp(run.money, 0, MOST_MONEY);
    run.hp_carry = std::clamp(run.hp_carry, -1, MOST_STAT);
    run.luck_bonus = std::clamp(run.luck_bonus, -MOST_STAT, MOST_STAT);
    run.next_battle_ap = std::clamp(run.next_battle_ap, 0, MOST_STAT);
    run.next_battle_barrier = std::clamp(run.next_battle_barrier, 0, MOST_STAT);
    run.special_gauge = std::clamp(run.special_gauge, 0, MOST_STAT);
    for (auto& [stat, bonus] : run.stats_bonus)
        bonus = std::clamp<int64_t>(bonus, -MOST_STAT, MOST_STAT);
    // Each level has its buff already: points beyond them would ask for all the missing ones.
    const AlertSystem& alert = *core.data->alert;
    const int next_level = alert.points_for_level(int(run.alert_buffs.size()) + 1);
    // With two buffs the cap lies one point under level 3: if that level needs 30, at most 29
    // stay. The threshold has to be at least 1, or the bounds of the clamp would cross.
    run.alert_points = std::clamp(run.alert_points, 0, next_level - 1);
    for (AlertBuff& buff : run.alert_buffs)
        alert.retell(buff);
}

/// The floor is as high as the bosses that were beaten, and only they open the gate.
std::string find_floor_problem(const RunCore& core, bool at_gate)
{
    const int maps = core.data->map->maps;
    if (core.map_index < 0 || core.map_index > maps ||
        core.state.defeated_bosses.size() != size_t(core.map_index))
        return "its floor does not fit the bosses beaten";
    // At the gate the floor is already counted up while the map is still that of the last boss.
    // With three maps that is floor 3 on map 2, and it is valid only in the gate phase; otherwise
    // both numbers must match.
    if (at_gate != (core.map_index == maps && core.map.map_index == maps - 1) ||
        (!at_gate && core.map.map_index != core.map_index))
        return "its map is of another floor";
    const God* god = core.data->god_floor->god(core.state.final_god);
    if (!at_gate && core.on_god_floor() && !(god && god->available))
        return "its god is unknown";
    return {};
}

} // namespace

std::string restore_run(RunCore& core, const Json& saved)
{
    core.state = RunState::from_json(get_object(saved, "run"));
    if (!core.hero())
        return "its character is unknown";
    std::optional<RunMap> map = RunMap::from_json(get_object(saved, "map"), core.data->map);
    if (!map)
        return "it has no map";
    core.map = std::move(*map);
    core.map_index = get_int(saved, "map_index");
    const std::string phase = get_text(saved, "phase");
    // Reads the state, the map and the floor number from the core, so all three have to be set by
    // now.
    if (std::string problem = find_floor_problem(core, phase == RunSave::PHASE_GOD_GATE);
        !problem.empty())
        return problem;
    keep_known(core);
    keep_in_bounds(core);

    core.seeds.set_node_seed(std::max<int64_t>(0, get_int64(saved, "node_seed")));
    core.retreat_map = base::JsonBox(get_object(saved, "retreat_map"));
    core.reward = RewardState::from_json(get_object(saved, "reward"));
    core.resumed_commands = std::make_shared<const Json>(get_list(saved, "battle_commands"));
    return {};
}

} // namespace run
