#pragma once

#include "battle/battle_session.h"

namespace players {

/// Some decks could go on for ever.
inline constexpr int MOST_PLAYS = 100; // in a turn

/// The places of the hand's cards by cost, without one of them.
std::vector<int> hand_by_cost(const battle::BattleSession& session, int without,
                              bool dearest_first);

/// Turns cards into AP until the one at `hand_index` can be paid. Returns its new place, -1 when
/// that would take too many.
int convert_for(battle::BattleSession& session, int hand_index, int most, bool dearest_first);

} // namespace players
