#pragma once

#include "base/json.h"
#include "run/data/tables.h"

#include <vector>

namespace run {

/// data/rewards.json: which relics are won after battles, and what lies in treasure chests.
struct RewardConfig {
    /// A way to receive a relic.
    struct Mode {
        std::string id, name, description;
        int count = 1;   // relics to choose from
        double bias = 0; // towards the finer ones
    };
    struct Rank {
        double relic_chance = 0, chest_chance = 0; // percent
        double bias = 0;
    };

    std::vector<Mode> modes;
    ByRank<Rank> ranks;
    std::string default_rank = "standard"; // where there was no battle
    std::map<std::string, ByRarity<double>> tiers;

    struct {
        int count = 3;
        battle::Rarity top_rarity = battle::Rarity::BALANCE_BREAKER; // of one of them
        battle::Rarity other_rarity = battle::Rarity::LEGEND;        // of the others
    } chests;

    static RewardConfig read(const Json& file);

    Mode mode_info(const std::string& mode) const;
    /// Those of the enemy's tier, as the mode and the rank bend them.
    ByRarity<double> rarity_weights(const std::string& tier, const std::string& mode,
                                    const std::string& rank) const;
};

} // namespace run
