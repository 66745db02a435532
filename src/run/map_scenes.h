#pragma once

#include "base/json.h"
#include "run/alert_system.h"
#include "run/run_quests.h"

#include <memory>
#include <string>
#include <vector>

namespace battle {
struct BattleSetup;
class BattleSession;
} // namespace battle

namespace run {

/// PICK a node by its id, REROLL the offers, REENTER the shop.
struct MapOpen {
    std::vector<QuestClaim> claims; // shown over the map, like the alert
    AlertChange alert;
};
struct BattleDue {
    std::shared_ptr<const battle::BattleSetup> setup;
    std::string label;
    std::string kind;
    std::shared_ptr<const Json> commands; // of an interrupted battle; replayed first
};
struct BattleSettled {
    bool won = false;
    std::vector<std::string> spent_relics;
    int rank_money = 0, overkill_money = 0;
    AlertChange alert;
};
struct Rested {
    int healed = 0;
};
struct FloorCleared {
    std::vector<std::string> risen_cards; // with their new level shown
    int special_level = 0;                // 0: did not rise
};
struct GodGate {}; // PICK a god by its place in the data
struct GodTalk {
    std::string talk; // "talk", "win_talk" or "lose_talk"
};

} // namespace run
