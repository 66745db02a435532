#pragma once

#include "base/json.h"
#include "run/state/run_quests.h"

#include <string>
#include <vector>

namespace run {

/// The places where a won battle pays, in the order of the way past them.
enum class RewardStop { PACKS, SLOT, COOK, RELIC, CHESTS, END };

/// What brings the rewards back after a break.
struct RewardState {
    int seed = 0;
    std::string rank = "C";
    std::string tier = "normal"; // the enemy's
    bool strong = false;         // a strong enemy: better odds for the mark slot
    bool guaranteed = false;     // the node promised a relic
    std::string opened_pack;     // chosen and not finished
    int pack_index = 0;
    std::vector<int> opened;
    std::vector<std::string> quest_packs; // relic tiers won from quests
    bool free_relic = false;              // a relic of the battle guarantees a relic pack
    int luck = 0; // when the row was rolled: a relic out of it must not change the rest
    RewardStop stop = RewardStop::PACKS;
    bool blessed = false; // a god was beaten by her own blessing, and only the end is left

    std::vector<QuestClaim> claims; // paid, but not yet shown; never saved

    Json to_json() const;
    static RewardState from_json(const Json& record);
};

} // namespace run
