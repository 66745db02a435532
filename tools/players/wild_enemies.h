#pragma once

#include "battle/state/setup.h"

namespace players {

/// An enemy that nobody would make, with some of all that a record may ask for, and hardships of
/// all kinds on top.
void add_wild_enemy(battle::BattleSetup& setup, const battle::BattleData& data, uint64_t seed);

} // namespace players
