/*
 * Keeps a run's map as a list of nodes, with the current one found by index.
 */
#pragma once

#include "base/json.h"

#include <string>
#include <vector>

namespace run {

enum class NodeKind : uint8_t { START, BATTLE, ELITE, EVENT, REST, SHOP, BOSS };

struct MapNode {
    int id = 0;
    int row = 0;
    NodeKind kind = NodeKind::BATTLE;
    std::string enemy_id, emergency, event_id, shop_type;
};

class RunMap {
public:
    const MapNode& current() const { return nodes[size_t(current_id)]; }
    bool move_to(int id);
    static RunMap sample();
    Json to_json() const;

    // One default node from the start, so that current() has something at index 0.
    std::vector<MapNode> nodes{1};
    std::vector<int> offers;
    int current_id = 0;
};

} // namespace run
