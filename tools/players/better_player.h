#pragma once

#include "players/plans.h"

#include <memory>

namespace players {

/// Tries everything in a copy, ends the turn there and looks at what is left.
class BetterPlayer {
public:
    void play_turn(battle::BattleSession& session);

private:
    int value_after(const battle::BattleSession& session, const Plan& plan);
    bool improve(battle::BattleSession& session);

    std::unique_ptr<battle::BattleSession> copy_;
};

} // namespace players
