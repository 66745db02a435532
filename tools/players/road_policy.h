#pragma once

#include "battle/battle_session.h"
#include "run/rewards/battle_scenes.h"
#include "run/run_session.h"

#include <functional>

namespace players {

/// What a sensible player chooses between battles: rests when hurt, fights elites when fit, and
/// takes the card that does most for its price.
std::vector<run::Pick> choose_between_battles(const run::RunCore& core, const run::Moment& now);

/// Answers as this player does. `fight` plays the battles to their end.
void take_step(run::RunSession& run,
               const std::function<void(battle::BattleSession&, const run::BattleDue&)>& fight);

} // namespace players
