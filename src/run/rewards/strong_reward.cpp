/*
 * Draws the prizes of a strong reward, relics and marks mixed, and single marks for a whole deck.
 * For each prize a chance decides between relic and mark; the other sort may stand in when the
 * first gives nothing. A mark is drawn in two steps: first a rarity, then one of the fitting marks
 * of that rarity by its pack weight. Relics won and mark groups used are remembered within a roll,
 * so that later prizes of the same roll take them into account.
 */
#include "run/rewards/strong_reward.h"

#include "base/contains.h"
#include "battle/data/rarity.h"
#include "run/rewards/card_pack.h"

#include <algorithm>

namespace run {

using namespace base;
using battle::MarkDef;
using battle::MarkId;

bool StrongReward::is_due(const std::string& reward_tier) const
{
    return contains(config_.tiers, reward_tier);
}

std::vector<MarkId> StrongReward::pool(const Deck& deck) const
{
    std::vector<MarkId> marks;
    for (const MarkDef& def : data_.marks.all_defs())
        if (!def.curse && !def.event_only && def.pack_weight > 0 &&
            !battle::deck_targets(data_.marks, deck, def.mark).empty())
            marks.push_back(def.mark);
    return marks;
}

MarkId StrongReward::roll_ability(const Deck& deck, const battle::RarityWeights& weights,
                                  Random& random, const std::vector<int>& used) const
{
    ByRarity<std::vector<MarkId>> marks;
    bool any = false;
    for (const MarkId mark : pool(deck)) {
        const MarkDef& def = data_.marks.get_def(mark);
        // One mark of a group bars the whole group, so its variants can't come together.
        if (contains(used, def.group_index))
            continue;
        marks[size_t(def.rarity)].push_back(mark);
        any = true;
    }
    // Returns before the first draw, so an empty pool leaves the random sequence as it was.
    if (!any)
        return MarkId::NONE;
    // A rarity without fitting marks is passed over for the next in the order.
    for (const battle::Rarity rarity : battle::search_order(roll_rarity(weights, random))) {
        const auto& fitting = marks[size_t(rarity)];
        // Runs parallel to `fitting`, so the place picked here is also the mark's place there.
        std::vector<double> shares;
        for (const MarkId mark : fitting)
            shares.push_back(data_.marks.get_def(mark).pack_weight);
        if (!fitting.empty())
            return fitting[size_t(pick_by_weight(shares, random))];
    }
    return MarkId::NONE;
}

std::vector<Prize> StrongReward::roll(const RelicReward& relics, RelicReward::Wish wish,
                                      std::vector<std::string> owned, const Deck& deck,
                                      Random& random) const
{
    // A tier without an entry falls back to the default weights.
    const auto found = config_.ability_rarity_weights.find(wish.tier);
    const battle::RarityWeights weights =
        found == config_.ability_rarity_weights.end() ? battle::RarityWeights() : found->second;
    // `add` takes only the first relic of a draw, so each draw asks for one.
    wish.mode = "choose";
    wish.count = 1;

    std::vector<Prize> prizes;
    std::vector<int> used;
    const auto add = [&](bool relic) {
        if (relic) {
            const auto rolled = relics.roll(wish, owned, random);
            if (rolled.empty())
                return false;
            // `owned` is a copy; the caller's list stays as it is.
            owned.push_back(rolled[0]);
            prizes.push_back({.kind = PrizeKind::RELIC, .id = rolled[0]});
            return true;
        }
        const MarkId mark = roll_ability(deck, weights, random, used);
        if (mark == MarkId::NONE)
            return false;
        used.push_back(data_.marks.get_def(mark).group_index);
        prizes.push_back({.kind = PrizeKind::MARK, .id = data_.marks.get_def(mark).id});
        return true;
    };
    for (int left = config_.count; left > 0; --left) {
        const bool relic = random.chance(config_.relic_share);
        // At a share of 100 a failed draw ends the roll. Below that the other sort gets one try,
        // even a relic at a share of 0.
        if (!add(relic) && !(config_.relic_share < 100 && add(!relic)))
            break;
    }
    return prizes;
}

} // namespace run
