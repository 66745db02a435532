#pragma once

#include "run/map/enemy_codex.h"
#include "run/rules/run_core.h"

namespace run {

/// The battle that waits at a node of the map, should the player go there now.
std::shared_ptr<const battle::BattleSetup>
node_battle_setup(const RunCore& core, const MapNode& node, int seed,
                  std::optional<BattleOpening> opening = {});

/// What the player would meet there, with all that the island's alert and the contracts add.
EnemyCodex::Muster muster_at(const RunCore& core, const MapNode& node);

} // namespace run
