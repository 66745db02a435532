#pragma once

#include "run/rewards/treasure_chest.h"
#include "run/rules/run_core.h"

namespace run {

/// Relics and marks to choose from, and the treasure chests at the very end of the rewards.
class RelicRewards {
public:
    RelicRewards(RunCore& core, base::Random& random) : core_(core), random_(random) {}

    Flow<> win_relic();
    /// One of relics or marks. Without a tier: that of the enemy just beaten.
    Flow<> open_pack(std::string pack_id, std::string tier);
    Flow<> open_chests();

private:
    Flow<> choose_relic(std::string pack_id, std::vector<std::string> relics, bool forced);
    Flow<> choose_mark(std::string pack_id);
    /// These give what the player reads about it.
    std::string take_relic(const TreasureChest::Item& item);
    std::string take_card(const TreasureChest::Item& item);
    void log(battle::Rarity rarity, const std::string& text);

    RunCore& core_;
    base::Random& random_;
};

} // namespace run
