#pragma once

#include "battle/battle_session.h"

#include <vector>

namespace players {

/// Commands that follow each other in one turn.
using Plan = std::vector<battle::BattleCommand>;

/// Whatever can be done next. A card that is too dear comes with those that are turned into AP for
/// it, the cheapest first.
std::vector<Plan> next_plans(const battle::BattleSession& session);

/// Whether the spell does nothing yet: it waits until its player is hurt more.
bool is_too_early(const battle::BattleSession& session, const battle::CardDef& card);

/// What the board promises the player, 20 for each of his HP; WON and more once he has won.
int board_value(const battle::BattleSession& session);
inline constexpr int WON = 1'000'000;

/// Of its hero, with all bars.
int enemy_hp_left(const battle::BattleSession& session);

} // namespace players
