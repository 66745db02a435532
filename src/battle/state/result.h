#pragma once

#include "battle/state/evaluation.h"
#include "battle/state/events.h"

#include <string>
#include <vector>

namespace battle {

/// How a battle ended. Written once.
struct BattleResult {
    Side winner = Side::ENEMY;
    EndReason reason = EndReason::NONE;
    int turns = 0;
    int player_hp_after = 0; // after healing on a win
    int special_gauge_after = 0;
    std::vector<std::string> consumed_relics;
    std::vector<int> one_shot_used; // deck indices of cards that the run loses

    // Nothing of this after a loss.
    Evaluation evaluation;
    int bonus_money = 0; // for game enders and what enemies dropped
    int drop_money = 0;
    std::vector<Rarity> chests;
};

} // namespace battle
