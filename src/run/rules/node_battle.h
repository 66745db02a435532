#pragma once

#include "run/rules/run_core.h"

namespace run {

/// The battle that waits at a node of the map, should the player go there now.
std::shared_ptr<const battle::BattleSetup>
node_battle_setup(const RunCore& core, const MapNode& node, int seed,
                  std::optional<BattleOpening> opening = {});

} // namespace run
