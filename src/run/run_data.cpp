/*
 * Loads the tables that a run needs beside its battles, each from a JSON file of its own, into one
 * RunData shared as const. The constructor puts a default object behind each table pointer, and
 * load then replaces them one after the other. The battle data has to be in place first, because
 * many of the tables are read with it.
 */
#include "run/rules/run_data.h"

#include "i18n/read_table.h"
#include "run/data/pack_config.h"
#include "run/events/event_def.h"
#include "run/map/alert_system.h"
#include "run/map/god_floor.h"
#include "run/rewards/reward_config.h"
#include "run/rules/makers_wishes.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"
#include "run/shop/shop_config.h"

namespace run {

using i18n::read_table;

// battle gets no default here and stays null until it is set, unlike the tables.
RunData::RunData()
    : map(std::make_shared<MapConfig>()), god_floor(std::make_shared<GodFloor>()),
      alert(std::make_shared<AlertSystem>()), contracts(std::make_shared<RunContracts>()),
      difficulty(std::make_shared<RunDifficulty>()), quests(std::make_shared<QuestTable>()),
      debug(std::make_shared<MakersWishes>()), rewards(std::make_shared<RewardConfig>()),
      events(std::make_shared<EventConfig>()), packs(std::make_shared<PackConfig>()),
      shop(std::make_shared<ShopConfig>())
{
}

std::shared_ptr<const RunData> RunData::load(std::shared_ptr<const battle::BattleData> battle)
{
    const auto data = std::make_shared<RunData>();
    // Has to come before the reads, which dereference data->battle; the parameter is empty after
    // the move.
    data->battle = std::move(battle);
    data->map = read_table<MapConfig>("map.json", *data->battle);
    data->god_floor = read_table<GodFloor>("god_floor.json", *data->battle);
    data->alert = read_table<AlertSystem>("alert.json", *data->battle);
    data->contracts = read_table<RunContracts>("contracts.json", *data->battle);
    data->difficulty = read_table<RunDifficulty>("difficulty.json");
    data->quests = read_table<QuestTable>("quests.json");
    data->debug = read_table<MakersWishes>("debug.json", *data->battle);
    data->rewards = read_table<RewardConfig>("rewards.json");
    data->events = read_table<EventConfig>("events.json", *data->battle);
    data->packs = read_table<PackConfig>("packs.json", data->battle->tags);
    data->shop = read_table<ShopConfig>("shop.json");
    return data;
}

} // namespace run
