#pragma once

#include "battle/data/battle_data.h"

#include <nlohmann/json.hpp>

/// Battle data from a few records, each list under the name of its file.
inline std::shared_ptr<const battle::BattleData> small_data(const char* files)
{
    return battle::BattleData::from_json(Json::parse(files));
}
