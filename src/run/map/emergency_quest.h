#pragma once

#include "base/random.h"
#include "battle/data/enemy_def.h"

#include <string>
#include <vector>

namespace battle {
struct BattleData;
}

namespace run {

/// A bad night at a node: its enemy is harder in one of four ways and pays like an elite.
struct EmergencyQuest {
    enum class Kind : uint8_t { SWARM, STRENGTHEN, BARRIER, REINFORCE };

    std::string id;
    Kind kind = Kind::SWARM;
    std::string name;
    double weight = 1.0;
    std::vector<battle::EnemyBuff> levels; // by floor, never empty; some kinds only have a text

    const battle::EnemyBuff& level(int map_index) const;
    /// "name: what it does", for the map.
    std::string describe(int map_index) const;
};

/// The "emergency" section of data/map.json.
struct EmergencyConfig {
    std::vector<EmergencyQuest> quests;

    static EmergencyConfig read(const Json& section, const battle::BattleData& data);

    const EmergencyQuest* find(const std::string& id) const;
    /// Empty, and without a draw, when none has a weight.
    std::string pick(base::Random& random) const;
    /// Makes an enemy harder; an unknown quest leaves it as it is.
    void apply(const std::string& id, int map_index, battle::EnemyDef& enemy) const;
};

} // namespace run
