#pragma once

#include "base/json.h"
#include "battle/state/result.h"
#include "run/map/alert_system.h"
#include "run/rewards/chest_opening.h"

#include <memory>
#include <string>
#include <vector>

namespace battle {
struct BattleSetup;
} // namespace battle

namespace run {

struct BattleDue {
    std::shared_ptr<const battle::BattleSetup> setup;
    std::string label;           // in the log and among the run's times
    std::string kind = "battle"; // "battle", "elite", "boss" or "final"
    int floor = 1;
    int alert_points = 0;                 // of the step that led here; a won battle adds them
    std::shared_ptr<const Json> commands; // of an interrupted battle; replayed first
    bool is_wished = false;               // its makers chose how it begins

    bool is_final() const { return kind == "final"; }
};

/// How far the island has woken, on the way from one number of points to the next.
struct AlertStep {
    int level = 0;
    int progress = 0; // since the level was reached
    int gap = 1;      // to the next one
};

/// The run has it all already.
struct BattleSettled {
    bool won = false;
    bool is_final = false;
    bool blessed = false; // a god's blessing was used
    battle::EndReason reason = battle::EndReason::NONE;
    battle::Evaluation evaluation;
    std::vector<ChestContent> chests;
    int overkill_money = 0, rank_money = 0;
    int loot_money = 0; // that enemies dropped
    AlertChange alert;
    int alert_from_rank = 0;          // its share
    std::vector<AlertStep> alert_way; // from before to after; empty when nothing rose
};

} // namespace run
