#pragma once

#include "base/json_box.h"
#include "base/random.h"

#include <string>
#include <vector>

namespace battle {
struct BattleData;
}

namespace run {

/// A bad night at a node: its enemy is harder in one of four ways and pays like an elite.
struct EmergencyQuest {
    std::string id;
    std::string kind; // "swarm", "strengthen", "barrier" or "reinforce"
    std::string name;
    std::string text;
    double weight = 1.0;
    std::vector<base::JsonBox> levels; // by floor

    Json params(int map_index) const;
    /// "name: what it does", for the map.
    std::string describe(int map_index) const;
};

/// The "emergency" section of data/map.json.
struct EmergencyConfig {
    std::vector<EmergencyQuest> quests;

    static EmergencyConfig read(const Json& section);
    /// Problems of the quests, one text each.
    std::vector<std::string> validate(const battle::BattleData& data) const;

    const EmergencyQuest* find(const std::string& id) const;
    /// Empty, and without a draw, when none has a weight.
    std::string pick(base::Random& random) const;
    /// Changes an enemy's record; an unknown quest leaves it as it is.
    void apply(const std::string& id, int map_index, Json& enemy) const;
};

} // namespace run
