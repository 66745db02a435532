/*
 * Puts together a row of pack ids from which the player takes one. The row starts as empty places;
 * a relic pack and a skill pack may claim some of them, and each place still empty then draws from
 * a stock that shrinks with every draw. A drawn pack may be swapped for one of its versions before
 * the packs are sorted by rarity and merged around the special ones. All rolls use the caller's
 * random source, so adding or reordering a roll changes every later result of the same seed.
 */
#include "base/contains.h"
#include "battle/data/rarity.h"
#include "run/rewards/card_pack.h"

#include <algorithm>

/// Rows of packs of which the player takes one.
namespace run {

using namespace base;
using battle::Rarity;

bool CardPack::is_guaranteed_relic_tier(const std::string& tier) const
{
    return contains(config_.offer.guaranteed_relic_tiers, tier);
}

// The pack competes with its own versions, its weight coming from the config and theirs from their
// own entries. A pack without versions returns early and uses no roll.
std::string CardPack::pick_version(const std::string& pack_id, Random& random) const
{
    Ids ids = pack_info(pack_id).versions;
    if (ids.empty())
        return pack_id;
    std::vector<double> weights{config_.base_weight};
    for (const std::string& id : ids)
        weights.push_back(pack_info(id).weight);
    // The base id goes to the front because its weight is the first in the list; the picked index
    // must mean the same pack in both.
    ids.insert(ids.begin(), pack_id);
    return ids[size_t(pick_by_weight(weights, random))];
}

namespace {

/// The packs that may still come into an offer; each comes once.
class PacksLeft {
public:
    // A theme-only stock is narrowed to packs with a focus, but only if at least one is there.
    // Otherwise the full stock stays and is drawn by rarity as usual.
    PacksLeft(const CardPack& packs, const CardPool* pool, bool theme_only) : packs_(packs)
    {
        for (size_t i = 0; i < left_.size(); ++i)
            left_[i] = packs.packs_of_rarity(Rarity(i), pool);
        if (!theme_only)
            return;
        auto themes = left_;
        bool any = false;
        for (CardPack::Ids& ids : themes) {
            std::erase_if(ids, [&](const std::string& id) { return !packs.pack_info(id).focus; });
            any |= !ids.empty();
        }
        if (any) {
            left_ = std::move(themes);
            // From here on take() ignores the rarity table and weighs the themed packs of all
            // rarities against each other.
            of_any_rarity_ = true;
        }
    }

    /// Empty when none is left.
    std::string take(const battle::RarityWeights& table, Random& random)
    {
        if (of_any_rarity_)
            return take(std::vector<size_t>{0, 1, 2, 3, 4}, random);
        // When the rolled rarity has run out, the next one in the search order that still has
        // packs is used.
        for (const Rarity rarity : battle::search_order(roll_rarity(table, random)))
            if (!left_[size_t(rarity)].empty())
                return take(std::vector<size_t>{size_t(rarity)}, random);
        return {};
    }

private:
    std::string take(const std::vector<size_t>& rarities, Random& random)
    {
        std::vector<std::pair<size_t, size_t>> places;
        std::vector<double> weights;
        for (const size_t rarity : rarities)
            for (size_t i = 0; i < left_[rarity].size(); ++i) {
                places.emplace_back(rarity, i);
                weights.push_back(packs_.pack_info(left_[rarity][i]).weight);
            }
        if (places.empty())
            return {};
        const auto [rarity, i] = places[size_t(pick_by_weight(weights, random))];
        std::string id = std::move(left_[rarity][i]);
        // Removing the pack here is what keeps it from being offered twice in one row.
        left_[rarity].erase(left_[rarity].begin() + int(i));
        return id;
    }

    const CardPack& packs_;
    ByRarity<CardPack::Ids> left_;
    bool of_any_rarity_ = false;
};

} // namespace

CardPack::Ids CardPack::roll_offer(const std::string& rank, Random& random, const CardPool* pool,
                                   const OfferContext& context) const
{
    const battle::RarityWeights table = config_.offer.pack_rarity_weights.of(rank);
    const PackConfig::Offer::Rules rules = config_.offer.rules.own(rank);
    PacksLeft left(*this, pool, rules.theme_only);

    // An empty string marks a place that still waits for an ordinary pack.
    Ids places(size_t(config_.offer.count));
    const std::string relic = context.can_relic ? special_pack_id(PackType::RELIC) : "";
    const std::string skill = context.can_skill ? special_pack_id(PackType::SKILL) : "";
    if (!relic.empty() && context.guaranteed_relic)
        places[size_t(random.range(0, int(places.size()) - 1))] = relic;
    const double relic_chance = relic.empty() ? 0 : rules.relic_chance;
    const double skill_chance = skill.empty() ? 0 : rules.skill_chance;
    if (relic_chance > 0 || skill_chance > 0)
        for (std::string& place : places) {
            if (!place.empty())
                continue;
            const double draw = random.real() * 100;
            // One draw decides between both specials. With a relic chance of 10 and a skill chance
            // of 5, a draw of 7 gives the relic, 12 the skill, and 40 leaves the place empty.
            const std::string& special = draw < relic_chance                  ? relic
                                         : draw < relic_chance + skill_chance ? skill
                                                                              : place;
            // Each special comes at most once. For a draw that hits neither, the empty place finds
            // itself in the list and stays as it is.
            if (!contains(places, special))
                place = special;
        }

    Ids packs;
    for (auto open = std::count(places.begin(), places.end(), ""); open > 0; --open) {
        const std::string pack = left.take(table, random);
        if (pack.empty())
            break;
        packs.push_back(pick_version(pack, random));
    }
    // Sorting looks at the chosen version, whose rarity may differ from the base pack's; equal
    // rarities keep the order in which they were drawn.
    std::stable_sort(packs.begin(), packs.end(), [&](const std::string& a, const std::string& b) {
        return pack_info(a).rarity < pack_info(b).rarity;
    });
    Ids row;
    auto next = packs.begin();
    // Specials keep their places and the sorted packs fill the gaps from left to right. If the
    // stock ran out, the gaps left over are dropped and the row is shorter than the configured
    // count.
    for (const std::string& place : places)
        if (!place.empty())
            row.push_back(place);
        else if (next != packs.end())
            row.push_back(*next++);
    return row;
}

} // namespace run
