/*
 * Draws relics one at a time: a rarity by weight, then a relic of that rarity. Each win joins the
 * local list of owned ids, so the pool rebuilt for the next round no longer holds it.
 */
#include "run/rewards/relic_reward.h"

#include "base/contains.h"
#include "base/random_picks.h"

#include <algorithm>

namespace run {

using namespace base;
using battle::Rarity;
using battle::RelicDef;

RelicReward::Ids RelicReward::roll(const Wish& wish, Ids owned, Random& random) const
{
    const ByRarity<double> weights = config_.rarity_weights(wish.tier, wish.mode, wish.rank);
    Ids picked;
    for (int left = wish.count > 0 ? wish.count : config_.mode_info(wish.mode).count; left > 0;
         --left) {
        ByRarity<std::vector<const RelicDef*>> pool;
        for (const RelicDef* relic : data_.cards.relics().all())
            if (relic->in_pools({0, wish.class_id}) && !contains(owned, relic->id))
                pool[size_t(relic->rarity)].push_back(relic);
        // Rarities with no relic left drop out before the roll, so no draw is wasted on them; when
        // none remain, the result is shorter than wished.
        battle::RarityWeights present;
        for (size_t i = 0; i < weights.size(); ++i)
            if (weights[i] > 0 && !pool[i].empty())
                present.emplace_back(Rarity(i), weights[i]);
        if (present.empty())
            break;
        const int place =
            pick_weighted(present, random, [](const auto& entry) { return entry.second; });
        // A negative index means no pick, and the last rarity present is used.
        const auto& relics =
            pool[size_t((place < 0 ? present.back() : present[size_t(place)]).first)];
        picked.push_back(one_of(relics, random)->id);
        owned.push_back(picked.back());
    }
    return picked;
}

} // namespace run
