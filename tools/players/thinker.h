#pragma once

#include "players/better_player.h"

#include <memory>
#include <vector>

namespace players {

/// Thinks a whole turn through before the first card falls: goes on with the best ways to play it,
/// sees the enemy's answer to each, and lets a better player finish the battle from there. The
/// order of the deck is as unknown to him as to anybody.
class Thinker {
public:
    void play_turn(battle::BattleSession& session);

private:
    using Plan = std::vector<battle::BattleCommand>;
    using Battle = std::unique_ptr<battle::BattleSession>;
    struct Way {
        int value = 0; // of the board after the enemy's answer
        int from = 0;  // the way it goes on from
        Plan more, plan;
        int ap = 0, hand = 0;
    };

    Plan best_plan(const battle::BattleSession& session);
    void widen(int from);
    void consider(int from, Plan more);
    void consider_paid(int from);
    double finish(const battle::BattleSession& session, const Plan& plan, int guess);
    battle::BattleSession& copy_into(Battle& place, const battle::BattleSession& battle);

    BetterPlayer finisher_;
    Battle trial_, answered_, ended_;
    std::vector<Battle> here_, next_;
    std::vector<Way> found_;
};

} // namespace players
