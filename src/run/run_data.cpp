#include "run/rules/run_data.h"

#include "base/key_watch.h"
#include "i18n/data_loader.h"
#include "run/data/pack_config.h"
#include "run/events/event_def.h"
#include "run/map/god_floor.h"
#include "run/map/map_config.h"
#include "run/rewards/reward_config.h"
#include "run/shop/shop_config.h"

#include <nlohmann/json.hpp>

namespace run {

namespace {

Json read_file(const std::string& name)
{
    return i18n::DataLoader::read_object("data/" + name + ".json");
}

/// Whatever the table does not ask for is named.
template <class Table, class... More>
std::shared_ptr<const Table> read_table(const std::string& name, const More&... more)
{
    const Json file = read_file(name);
    const KeyWatch watch(file, name + ".json");
    return std::make_shared<const Table>(Table::read(file, more...));
}

struct PlainFile {
    const char* name;
    base::JsonBox RunData::*place;
};
constexpr PlainFile PLAIN_FILES[] = {
    {"quests", &RunData::quests},       {"alert", &RunData::alert},
    {"contracts", &RunData::contracts}, {"difficulty", &RunData::difficulty},
    {"debug", &RunData::debug},
};

} // namespace

RunData::RunData()
    : packs(std::make_shared<const PackConfig>()), rewards(std::make_shared<const RewardConfig>()),
      events(std::make_shared<const EventConfig>()), shop(std::make_shared<const ShopConfig>())
{
}

std::shared_ptr<const RunData> RunData::load(std::shared_ptr<const battle::BattleData> battle)
{
    const auto data = std::make_shared<RunData>();
    data->battle = std::move(battle);
    data->map = std::make_shared<const MapConfig>(MapConfig::read(read_file("map")));
    data->god_floor = std::make_shared<const GodFloor>(GodFloor::read(read_file("god_floor")));
    data->packs = read_table<PackConfig>("packs", data->battle->tags);
    data->rewards = read_table<RewardConfig>("rewards");
    data->events = read_table<EventConfig>("events", *data->battle);
    data->shop = read_table<ShopConfig>("shop");
    for (const PlainFile& file : PLAIN_FILES)
        (*data).*file.place = base::JsonBox(read_file(file.name));
    return data;
}

} // namespace run
