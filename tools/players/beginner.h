#pragma once

#include "battle/battle_session.h"

namespace players {

/// Plays the dearest card it can pay, in front of the strongest attacker; turns other cards into AP
/// when one or two are missing; evolves its toughest monster.
class Beginner {
public:
    void play_turn(battle::BattleSession& session);
};

} // namespace players
