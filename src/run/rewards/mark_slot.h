#pragma once

#include "run/rewards/strong_reward.h"

namespace run {

/// The slot machine that may stand by the road after a battle. It lands on one mark.
class MarkSlot {
public:
    MarkSlot(const battle::BattleData& data, const PackConfig& config)
        : data_(data), config_(config)
    {
    }

    bool roll_due(bool strong, base::Random& random) const;
    battle::RarityWeights rarity_weights(int luck) const;
    battle::MarkId roll(const StrongReward::Deck& deck, int luck, base::Random& random) const;
    /// The marks on the reel.
    std::vector<battle::MarkId> pool(const StrongReward::Deck& deck) const;

private:
    const battle::BattleData& data_;
    const PackConfig& config_;
};

} // namespace run
