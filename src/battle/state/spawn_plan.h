#pragma once

#include "battle/state/plan.h"

namespace battle {

/// Every spawn followed by its twin, in the nearest column that is free on that turn.
std::vector<SpawnRecord> doubled_spawns(const std::vector<SpawnRecord>& spawns, int columns);

/// What the alert level's buffs add to the schedule: more enemies, and keywords for some of them.
void add_alert_spawns(BattlePlan& plan);

} // namespace battle
