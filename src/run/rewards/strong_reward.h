#pragma once

#include "battle/data/mark_rolls.h"
#include "run/data/pack_config.h"
#include "run/rewards/relic_reward.h"
#include "run/rules/prize.h"

namespace run {

/// What strong enemies leave, and the draw of a mark for the whole deck.
class StrongReward {
public:
    using Deck = std::vector<battle::MarkedCard>;

    StrongReward(const battle::BattleData& data, const PackConfig& config)
        : data_(data), config_(config.strong_reward)
    {
    }

    bool is_due(const std::string& reward_tier) const;
    /// Relics and marks mixed. `wish` says of which tier, rank and class.
    std::vector<Prize> roll(const RelicReward& relics, RelicReward::Wish wish,
                            std::vector<std::string> owned, const Deck& deck,
                            base::Random& random) const;

    /// Marks that some card of the deck can take, in the order of the catalogue.
    std::vector<battle::MarkId> pool(const Deck& deck) const;
    /// NONE when there is no such mark. Marks of the groups in `used` never come.
    battle::MarkId roll_ability(const Deck& deck, const battle::RarityWeights& weights,
                                base::Random& random, const std::vector<int>& used = {}) const;

private:
    const battle::BattleData& data_;
    const PackConfig::StrongReward& config_;
};

} // namespace run
