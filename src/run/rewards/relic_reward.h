#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"
#include "run/rewards/reward_config.h"

namespace run {

/// Which relics are won. All draws of relics come through here: after battles, from packs, from the
/// shop's boxes.
class RelicReward {
public:
    using Ids = std::vector<std::string>;

    RelicReward(const battle::BattleData& data, const RewardConfig& config)
        : data_(data), config_(config)
    {
    }

    struct Wish {
        std::string tier = "normal", mode = "choose", rank;
        int count = 0; // 0: the mode's
        int class_id = 0;
    };
    /// Different relics that nobody owns yet; fewer when there are no more.
    Ids roll(const Wish& wish, Ids owned, base::Random& random) const;

private:
    const battle::BattleData& data_;
    const RewardConfig& config_;
};

} // namespace run
