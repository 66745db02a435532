#pragma once

#include "battle/battle_session.h"
#include "run/rewards/battle_scenes.h"
#include "run/run_session.h"

#include <functional>

namespace players {

/// What a sensible player chooses between battles: rests when hurt, fights elites when fit, and
/// takes the card that does most for its price. He goes to the node `last` only when he must.
std::vector<run::Pick> choose_between_battles(const run::RunCore& core, const run::Moment& now,
                                              int last = -1);

/// Answers as this player does, from step to step of a run.
class Traveller {
public:
    /// `fight` plays the battles to their end.
    void take_step(run::RunSession& run,
                   const std::function<void(battle::BattleSession&, const run::BattleDue&)>& fight);

private:
    int node_ = -1; // where he went last: he may have turned back there
};

} // namespace players
