#pragma once

#include "base/json_box.h"
#include "battle/battle_data.h"

namespace run {

/// The tables of a run beside those of its battles, in the player's language.
struct RunData {
    std::shared_ptr<const battle::BattleData> battle;
    base::JsonBox map, packs, events, shop, rewards, quests, alert, god_floor, contracts,
        difficulty;

    static std::shared_ptr<const RunData> load(std::shared_ptr<const battle::BattleData> battle);
};

} // namespace run
