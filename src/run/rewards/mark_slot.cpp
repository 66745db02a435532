/*
 * Decides whether the slot machine turns up and how luck shifts the rarities of its marks. The
 * roll and the marks on the reel come from StrongReward.
 */
#include "run/rewards/mark_slot.h"

#include <algorithm>

namespace run {

using battle::Rarity;

bool MarkSlot::roll_due(bool strong, base::Random& random) const
{
    const PackConfig::MarkSlot& slot = config_.mark_slot;
    // A disabled slot draws nothing from the generator.
    return slot.enabled && random.chance(strong ? slot.strong_chance : slot.normal_chance);
}

battle::RarityWeights MarkSlot::rarity_weights(int luck) const
{
    battle::RarityWeights weights = config_.mark_slot.rarity_weights;
    // The first table that is not empty counts: the slot's own, that of the marks, then the fixed
    // one.
    if (weights.empty())
        weights = data_.marks.pack_card().rarity_weights;
    if (weights.empty())
        weights = {
            {Rarity::BRONZE, 60}, {Rarity::SILVER, 28}, {Rarity::GOLD, 10}, {Rarity::LEGEND, 2}};
    // Weight 10 with bias 0.2 and luck 3 becomes 16; a negative result is held at 0.
    for (auto& [rarity, weight] : weights)
        weight = std::max(0., weight * (1 + config_.mark_slot.luck_bias[size_t(rarity)] * luck));
    return weights;
}

battle::MarkId MarkSlot::roll(const StrongReward::Deck& deck, int luck, base::Random& random) const
{
    return StrongReward(data_, config_).roll_ability(deck, rarity_weights(luck), random);
}

std::vector<battle::MarkId> MarkSlot::pool(const StrongReward::Deck& deck) const
{
    return StrongReward(data_, config_).pool(deck);
}

} // namespace run
