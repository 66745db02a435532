#include "run/rewards/mark_slot.h"

#include <algorithm>

namespace run {

using battle::Rarity;

bool MarkSlot::roll_due(bool strong, base::Random& random) const
{
    return config_.enabled && random.chance(strong ? config_.strong_chance : config_.normal_chance);
}

battle::RarityWeights MarkSlot::rarity_weights(int luck) const
{
    battle::RarityWeights weights = config_.rarity_weights;
    if (weights.empty())
        weights = data_.marks.pack_card().rarity_weights;
    if (weights.empty())
        weights = {
            {Rarity::BRONZE, 60}, {Rarity::SILVER, 28}, {Rarity::GOLD, 10}, {Rarity::LEGEND, 2}};
    for (auto& [rarity, weight] : weights)
        weight = std::max(0., weight * (1 + config_.luck_bias[size_t(rarity)] * luck));
    return weights;
}

} // namespace run
