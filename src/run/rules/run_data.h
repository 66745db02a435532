#pragma once

#include "battle/data/battle_data.h"

#include <memory>

namespace run {

class AlertSystem;
struct GodFloor;
struct EventConfig;
struct MakersWishes;
struct MapConfig;
struct PackConfig;
struct QuestTable;
struct RewardConfig;
class RunContracts;
class RunDifficulty;
struct ShopConfig;

/// The tables of a run beside those of its battles, in the player's language, each read once from
/// the file of its name. One that nobody has read is empty.
struct RunData {
    RunData();

    std::shared_ptr<const battle::BattleData> battle;
    std::shared_ptr<const MapConfig> map;
    std::shared_ptr<const GodFloor> god_floor;
    std::shared_ptr<const AlertSystem> alert;
    std::shared_ptr<const RunContracts> contracts;
    std::shared_ptr<const RunDifficulty> difficulty;
    std::shared_ptr<const QuestTable> quests;
    std::shared_ptr<const MakersWishes> debug;
    std::shared_ptr<const RewardConfig> rewards;
    std::shared_ptr<const EventConfig> events;
    std::shared_ptr<const PackConfig> packs;
    std::shared_ptr<const ShopConfig> shop;

    /// Stands at the door, in `run/run_data.cpp`: each room reads its own table.
    static std::shared_ptr<const RunData> load(std::shared_ptr<const battle::BattleData> battle);
};

} // namespace run
