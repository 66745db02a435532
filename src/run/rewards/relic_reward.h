#pragma once

#include "base/random.h"
#include "battle/data/battle_data.h"

namespace run {

/// Which relics are won. All draws of relics come through here: after battles, from packs, from the
/// shop's boxes.
class RelicReward {
public:
    using Ids = std::vector<std::string>;

    /// `config` is the file of rewards.
    RelicReward(const battle::BattleData& data, const Json& config) : data_(data), config_(config)
    {
    }

    /// A way to receive a relic.
    struct Mode {
        std::string id, name, description;
        int count = 1; ///< relics to choose from
        double bias = 0;
    };
    std::vector<Mode> modes() const;
    Mode mode_info(const std::string& mode) const;
    std::string default_rank() const; ///< where there was no battle

    double relic_chance(const std::string& rank) const;
    double chest_chance(const std::string& rank) const;
    battle::RarityWeights rarity_weights(const std::string& tier, const std::string& mode,
                                         const std::string& rank) const;

    struct Wish {
        std::string tier = "normal", mode = "choose", rank;
        int count = 0; ///< 0: the mode's
        int class_id = 0;
    };
    /// Different relics that nobody owns yet; fewer when there are no more.
    Ids roll(const Wish& wish, Ids owned, base::Random& random) const;

private:
    const battle::BattleData& data_;
    const Json& config_;
};

} // namespace run
