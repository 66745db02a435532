/*
 * Loads the reward tables from JSON and answers how likely each rarity is. `read` fills a fresh
 * config, putting percentages and the chest count into a usable range as it goes. Afterwards
 * `rarity_weights` takes the base weights of a tier and bends them by the bias of the mode, found
 * through `mode_info`, and that of the rank.
 */
#include "run/rewards/reward_config.h"

#include "base/key_watch.h"
#include "battle/data/rarity.h"

#include <algorithm>

namespace run {

using battle::Rarity;

RewardConfig RewardConfig::read(const Json& file)
{
    RewardConfig config;
    for (const auto& [id, mode] :
         entries(get_object(file, "modes"), {"choose", "deep", "forced"})) // each has its picture
        config.modes.push_back({.id = id,
                                .name = get_text(mode, "name", id),
                                .description = get_text(mode, "description"),
                                .count = get_int(mode, "count", 1),
                                .bias = get_real(mode, "bias")});
    // Read before the ranks, because the id found here goes into the list handed to `entries` in
    // the next step.
    config.default_rank = get_text(file, "default_rank", config.default_rank);
    for (const auto& [id, rank] :
         entries(get_object(file, "ranks"), {config.default_rank, "C", "B", "A", "S"}))
        config.ranks.values[id] = {
            .relic_chance = std::clamp(get_real(rank, "relic_chance"), 0., 100.),
            .chest_chance = std::clamp(get_real(rank, "chest_chance"), 0., 100.),
            .bias = get_real(rank, "bias")};
    for (const auto& [tier, weights] :
         entries(get_object(file, "tiers"), {"normal", "elite", "boss"}))
        for (const auto& [rarity, weight] : entries(weights, battle::find_rarity))
            config.tiers[tier][size_t(rarity)] = as_real(weight);

    const Json& chest = get_object(file, "chest");
    // At least two, since one chest has the top rarity and the others the other one: a count of 1
    // in the file becomes 2.
    config.chests.count = std::max(2, get_int(chest, "count", config.chests.count));
    config.chests.top_rarity =
        battle::normalized_rarity(get_text(chest, "top_rarity", "balance_breaker"));
    config.chests.other_rarity =
        battle::normalized_rarity(get_text(chest, "other_rarity", "legend"));
    return config;
}

RewardConfig::Mode RewardConfig::mode_info(const std::string& mode) const
{
    const auto found =
        std::find_if(modes.begin(), modes.end(), [&](const Mode& each) { return each.id == mode; });
    // An unknown mode is no error: it comes back with its id, one relic and no bias.
    return found == modes.end() ? Mode{.id = mode} : *found;
}

ByRarity<double> RewardConfig::rarity_weights(const std::string& tier, const std::string& mode,
                                              const std::string& rank) const
{
    const double bias = mode_info(mode).bias + ranks.own(rank).bias;
    const auto found = tiers.find(tier);
    ByRarity<double> weights = found == tiers.end() ? ByRarity<double>{} : found->second;
    // The factor grows with the place of the rarity. A bias of 0.5 gives 1, 1.5, 2 and so on; a
    // bias of -0.5 gives 1, 0.5, 0, and stays at 0 after that, so that no weight turns negative.
    for (size_t i = 0; i < weights.size(); ++i)
        weights[i] *= std::max(0., 1 + bias * double(i));
    return weights;
}

} // namespace run
