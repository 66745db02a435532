#pragma once

#include "run/rewards/strong_reward.h"

namespace run {

/// The slot machine that may stand by the road after a battle. It lands on one mark.
class MarkSlot {
public:
    /// `config` is the file of packs.
    MarkSlot(const battle::BattleData& data, const Json& config) : data_(data), config_(config) {}

    std::string title(bool strong) const;
    int reroll_price() const;
    /// How many of the legendary results look like any other until the reel stops; 0 to 1.
    double legend_plain_rate() const;

    bool roll_due(bool strong, base::Random& random) const;
    battle::RarityWeights rarity_weights(int luck) const;
    battle::MarkId roll(const StrongReward::Deck& deck, int luck, base::Random& random) const;
    /// The marks on the reel.
    std::vector<battle::MarkId> pool(const StrongReward::Deck& deck) const;

private:
    const Json& config() const { return base::get_object(config_, "mark_slot"); }

    const battle::BattleData& data_;
    const Json& config_;
};

} // namespace run
