#pragma once

#include "players/better_player.h"

namespace players {

/// Thinks a whole turn through before the first card falls: he goes on with the best ways to play
/// it, sees the enemy's answer to each, and lets a better player finish the battle from there. What
/// the deck and the dice will bring he does not know.
class Thinker {
public:
    void play_turn(battle::BattleSession& session);

private:
    struct Way {
        Plan plan;
        int value = 0; // of the board after the enemy's answer
        int ap = 0, hand = 0;
    };

    Plan best_plan(const battle::BattleSession& session);
    static void keep_best(std::vector<Way>& ways, size_t most);
    void go_on(const Way& way, std::vector<Way>& longer);
    double finish(const battle::BattleSession& session, const Plan& plan, uint64_t luck);

    BetterPlayer finisher_;
    std::unique_ptr<battle::BattleSession> turn_, here_, trial_;
};

} // namespace players
