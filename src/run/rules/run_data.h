#pragma once

#include "base/json_box.h"
#include "battle/data/battle_data.h"

#include <memory>

namespace run {

struct MapConfig;
struct GodFloor;
struct EventConfig;
struct PackConfig;
struct RewardConfig;
struct ShopConfig;

/// The tables of a run beside those of its battles, in the player's language. A file that rules
/// read through a class of their own (`RunContracts` …) stays as it is; whatever is asked in each
/// step of a run is parsed once.
struct RunData {
    std::shared_ptr<const battle::BattleData> battle;
    std::shared_ptr<const MapConfig> map;        // run/map/map_config.h
    std::shared_ptr<const GodFloor> god_floor;   // run/map/god_floor.h
    std::shared_ptr<const PackConfig> packs;     // run/data/pack_config.h
    std::shared_ptr<const RewardConfig> rewards; // run/rewards/reward_config.h
    std::shared_ptr<const EventConfig> events;   // run/events/event_def.h
    std::shared_ptr<const ShopConfig> shop;      // run/shop/shop_config.h
    base::JsonBox quests, alert, contracts, difficulty;
    base::JsonBox debug; // what the makers want to see, in place of chance

    /// With empty tables.
    RunData();
    /// Stands at the door, in `run/run_data.cpp`: each room reads its own table.
    static std::shared_ptr<const RunData> load(std::shared_ptr<const battle::BattleData> battle);
};

} // namespace run
