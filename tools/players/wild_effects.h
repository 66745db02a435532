#pragma once

#include "battle/state/setup.h"

namespace players {

/// Effects that nobody would write: any trigger with any action on any target. The rules must take
/// them all, since cards, relics and marks may meet in ways that nobody has thought of.

/// The game's data with one or two of them on some cards of both sides.
std::shared_ptr<const battle::BattleData> data_with_wild_effects(const battle::BattleData& data,
                                                                 uint64_t seed);

/// Some for the cards of a deck, and heroes who live to see them all.
void add_wild_effects(battle::BattleSetup& setup, const battle::BattleData& data, uint64_t seed);

} // namespace players
