#pragma once

#include "run/map/alert_system.h"
#include "run/state/run_quests.h"

#include <string>
#include <vector>

namespace run {

/// PICK a node by its id, REROLL the offers, REENTER the shop.
struct MapOpen {
    std::vector<QuestClaim> claims; // shown over the map, like the alert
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
    enum class When : uint8_t { BEFORE, WON, LOST } when = When::BEFORE;
};

} // namespace run
