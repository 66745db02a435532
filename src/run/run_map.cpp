/*
 * Builds a small fixed map of three rows, with shops and battles, by hand.
 */
#include "run/run_map.h"

namespace run {

RunMap RunMap::sample()
{
    RunMap map;
    int id = 0;
    // Ids start at 1 because place 0 already holds the default node; id and index agree.
    const auto add = [&](int row, NodeKind kind, const char* enemy, const char* shop) {
        map.nodes.push_back(
            {.id = ++id, .row = row, .kind = kind, .enemy_id = enemy, .shop_type = shop});
    };
    add(1, NodeKind::SHOP, "", "hunter");
    add(1, NodeKind::SHOP, "", "smith");
    add(1, NodeKind::BATTLE, "e_0001", "");
    add(2, NodeKind::BATTLE, "e_0001", "");
    add(2, NodeKind::SHOP, "", "smith");
    add(3, NodeKind::BATTLE, "e_0002", "");
    return map;
}

} // namespace run
