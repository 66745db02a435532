#pragma once

#include "run/map/map_scenes.h"
#include "run/rewards/battle_scenes.h"
#include "run/rules/run_core.h"

namespace run {

struct God;
struct EventDef;

/// The way from node to node and from floor to floor.
class Course {
public:
    explicit Course(RunCore& core) : core_(core) {}

    /// What a new run begins with: gifts of charms, contracts, the first floor.
    void begin_run();
    /// What offers of the map need to know about the run; not saved with the map.
    void attach_hooks();
    /// From a saved phase to the end of the run.
    Flow<> play(std::string phase);
    /// As after its boss, and on to the end of the run.
    Flow<> leave_floor();
    /// The end of a run that was given up.
    Flow<> give_up();

private:
    // ---- Floors
    void new_map();
    void dress_offer(const RunMap& map, MapNode& node, base::Random& random) const;
    std::shared_ptr<const MapConfig> floor_config() const;
    Flow<> begin_floor();
    void ensure_quests();
    Flow<> play_floor_event();
    Flow<> after_boss();
    Flow<> god_gate();

    // ---- The map
    Flow<> choose_node();
    Moment map_moment(MapOpen open) const;
    std::vector<QuestClaim> claim_quests();
    void reroll();
    void move_to(int node);
    /// The way back to the map after a step that was no battle.
    void step_done();

    // ---- Nodes
    Flow<> enter_node();
    Flow<> visit_shop();
    const EventDef* node_event(base::Random& random);
    Flow<> visit_event();
    Flow<> rest();
    void retreat();
    Flow<> fight();
    std::optional<BattleOpening> wished_opening();
    BattleDue node_battle(const std::optional<BattleOpening>& wish);
    BattleDue god_battle(const God& god, const std::optional<BattleOpening>& wish);
    Flow<> claim_victory();

    // ---- The end
    Flow<> finish(RunEnd end);
    const God* god() const;

    RunCore& core_;
    AlertChange alert_; // to be shown on the map
};

} // namespace run
