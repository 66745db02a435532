#include "run/rewards/relic_reward.h"

#include "base/contains.h"
#include "base/json.h"
#include "base/random_picks.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::Rarity;
using battle::RelicDef;

std::vector<RelicReward::Mode> RelicReward::modes() const
{
    std::vector<Mode> modes;
    for (const auto& [id, record] : get_object(config_, "modes").items())
        modes.push_back({.id = id,
                         .name = get_text(record, "name", id),
                         .description = get_text(record, "description"),
                         .count = get_int(record, "count", 1),
                         .bias = get_real(record, "bias")});
    return modes;
}

RelicReward::Mode RelicReward::mode_info(const std::string& mode) const
{
    const std::vector<Mode> known = modes();
    const auto found =
        std::find_if(known.begin(), known.end(), [&](const Mode& each) { return each.id == mode; });
    return found == known.end() ? Mode{.id = mode} : *found;
}

std::string RelicReward::default_rank() const
{
    return get_text(config_, "default_rank", "standard");
}

namespace {

double rank_chance(const Json& config, const std::string& rank, const char* key)
{
    const Json& ranks = get_object(config, "ranks");
    const Json* own = find(ranks, rank);
    return std::clamp(get_real(own ? *own : get_object(ranks, "C"), key), 0., 100.);
}

} // namespace

double RelicReward::relic_chance(const std::string& rank) const
{
    return rank_chance(config_, rank, "relic_chance");
}

double RelicReward::chest_chance(const std::string& rank) const
{
    return rank_chance(config_, rank, "chest_chance");
}

battle::RarityWeights RelicReward::rarity_weights(const std::string& tier, const std::string& mode,
                                                  const std::string& rank) const
{
    const double bias =
        mode_info(mode).bias + get_real(get_object(get_object(config_, "ranks"), rank), "bias");
    const Json& base = get_object(get_object(config_, "tiers"), tier);
    battle::RarityWeights weights;
    for (size_t i = 0; i < size_t(Rarity::COUNT); ++i)
        weights.emplace_back(Rarity(i), get_real(base, battle::Rarity_names[i]) *
                                            std::max(0., 1 + bias * double(i)));
    return weights;
}

RelicReward::Ids RelicReward::roll(const Wish& wish, Ids owned, Random& random) const
{
    const battle::RarityWeights weights = rarity_weights(wish.tier, wish.mode, wish.rank);
    Ids picked;
    for (int left = wish.count > 0 ? wish.count : mode_info(wish.mode).count; left > 0; --left) {
        std::array<std::vector<const RelicDef*>, size_t(Rarity::COUNT)> pool;
        for (const RelicDef* relic : data_.cards.relics().all())
            if (relic->in_pools({0, wish.class_id}) && !contains(owned, relic->id))
                pool[size_t(relic->rarity)].push_back(relic);
        battle::RarityWeights present;
        for (const auto& [rarity, weight] : weights)
            if (weight > 0 && !pool[size_t(rarity)].empty())
                present.emplace_back(rarity, weight);
        if (present.empty())
            break;
        const int place =
            pick_weighted(present, random, [](const auto& entry) { return entry.second; });
        const auto& relics =
            pool[size_t((place < 0 ? present.back() : present[size_t(place)]).first)];
        picked.push_back(one_of(relics, random)->id);
        owned.push_back(picked.back());
    }
    return picked;
}

} // namespace run
