#include "run/run_data.h"

#include "i18n/data_loader.h"

#include <nlohmann/json.hpp>

namespace run {

std::shared_ptr<const RunData> RunData::load(std::shared_ptr<const battle::BattleData> battle)
{
    const auto data = std::make_shared<RunData>();
    data->battle = std::move(battle);
    if (std::optional<Json> shop = i18n::DataLoader::read_json("data/shop.json"))
        data->shop = base::JsonBox(std::move(*shop));
    return data;
}

} // namespace run
