#pragma once

#include "battle/battle_session.h"

#include <memory>
#include <vector>

namespace players {

/// Tries everything in a copy, ends the turn there and looks at what is left.
class BetterPlayer {
public:
    void play_turn(battle::BattleSession& session);

private:
    int value_after(const battle::BattleSession& session,
                    const std::vector<battle::BattleCommand>& plan);
    void consider(const battle::BattleSession& session, std::vector<battle::BattleCommand> plan);
    void consider_with_conversion(const battle::BattleSession& session, int index);
    bool improve(battle::BattleSession& session);

    std::unique_ptr<battle::BattleSession> copy_;
    std::vector<battle::BattleCommand> best_;
    int best_value_ = 0;
};

} // namespace players
