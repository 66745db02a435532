/*
 * Rolls the row of packs that follows a won battle and tells which packs of the catalogue fit a
 * rarity or have cards enough. roll_reward draws the number of packs, then for each one its card
 * count and its id, and last the relic pack. The draws share the generator passed in, so their
 * order decides what a seed gives. build_pool sorts the player's cards into lists by class and
 * rarity, and is_available counts in them.
 */
#include "run/rewards/card_pack.h"

#include <algorithm>

namespace run {

using namespace base;
using battle::CardDef;
using battle::Rarity;

int pick_by_weight(const std::vector<double>& weights, Random& random)
{
    double sum = 0;
    for (const double weight : weights)
        sum += weight;
    // An empty list also ends here and gives place 0, so a caller that indexes with the result
    // must have at least one entry.
    if (sum <= 0)
        return 0;
    const int picked = pick_weighted(weights, random);
    return picked < 0 ? int(weights.size()) - 1 : picked;
}

Rarity roll_rarity(const battle::RarityWeights& table, Random& random)
{
    // By rarity, whatever the order of the file.
    std::vector<double> weights(size_t(Rarity::COUNT), 0);
    // Negative weights count as 0, and a rarity that the table lacks keeps its 0.
    for (const auto& [rarity, weight] : table)
        weights[size_t(rarity)] = std::max(0., weight);
    return Rarity(pick_by_weight(weights, random));
}

std::string CardPack::special_pack_id(PackType type) const
{
    const std::string& id =
        type == PackType::RELIC ? config_.offer.relic_pack : config_.offer.skill_pack;
    // The id must be in the catalogue and of the wanted type; otherwise it counts as no such pack.
    return config_.packs.contains(id) && pack_info(id).type == type ? id : "";
}

CardPool CardPack::build_pool() const
{
    CardPool::Cards cards = data_.cards.cards();
    std::sort(cards.begin(), cards.end(),
              [](const CardDef* a, const CardDef* b) { return a->id < b->id; });
    CardPool pool;
    for (const CardDef* card : cards) {
        // Class 0 marks cards of no class. Cards of another class are dropped, so `both` holds
        // just what this player can get.
        if (!card->is_obtainable() || (card->class_id != 0 && card->class_id != class_id_))
            continue;
        (card->class_id == 0 ? pool.all : pool.own)[size_t(card->rarity)].push_back(card);
        pool.both[size_t(card->rarity)].push_back(card);
    }
    return pool;
}

namespace {

bool has_any(const CardDef& card, const std::vector<battle::TagId>& tags)
{
    return std::any_of(tags.begin(), tags.end(),
                       [&](battle::TagId tag) { return card.has_tag(tag); });
}

} // namespace

bool CardPack::is_available(const PackInfo& pack, const CardPool* pool) const
{
    if (!pack.focus || !pool)
        return true;
    const PackFocus& focus = *pack.focus;
    int fitting = 0;
    const auto& cards = focus.group == PackFocus::Group::ALL   ? pool->all
                        : focus.group == PackFocus::Group::OWN ? pool->own
                                                               : pool->both;
    // With a group set, each card of the chosen lists counts and the tags play no part. Without
    // one, a card counts once even if it fits both tag lists.
    for (const CardPool::Cards& of_rarity : cards)
        for (const CardDef* card : of_rarity)
            fitting += focus.group != PackFocus::Group::NONE || has_any(*card, focus.tags) ||
                       has_any(*card, focus.fallback_tags);
    return fitting >= pack.min_match;
}

CardPack::Ids CardPack::packs_of_rarity(Rarity rarity, const CardPool* pool) const
{
    Ids ids;
    for (const auto& [id, record] : config_.packs) {
        const PackInfo pack = pack_info(id);
        if (record.usual.in_offer && pack.base.empty() && pack.rarity == rarity &&
            pack.type == PackType::CARDS && is_available(pack, pool))
            ids.push_back(id);
    }
    return ids;
}

// ---- The row after a won battle

namespace {

int roll_count(const CountTable& table, int luck, int fallback, Random& random)
{
    if (table.empty())
        return fallback;
    std::vector<double> weights;
    // Luck scales the weight: 10 with per_luck 0.1 and luck 5 becomes 10 * 1.5 = 15. With per_luck
    // -0.3 it would be -5 and is held at 0.
    for (const CountRow& row : table)
        weights.push_back(std::max(0., row.weight * (1 + row.per_luck * luck)));
    return table[size_t(pick_by_weight(weights, random))].count;
}

} // namespace

std::vector<RewardEntry> CardPack::roll_reward(const std::string& rank, int luck, Random& random,
                                               bool force_relic) const
{
    const PackConfig::Reward& reward = config_.reward;
    std::vector<RewardEntry> entries;
    if (reward.packs.empty())
        return entries;
    std::vector<double> weights;
    for (const auto& [id, weight] : reward.packs)
        weights.push_back(weight);
    for (int left = roll_count(reward.pack_count.of(rank), luck, 1, random); left > 0; --left) {
        const int cards = roll_count(reward.card_count.of(rank), luck, 3, random);
        const size_t pack = size_t(pick_by_weight(weights, random));
        entries.push_back({.id = reward.packs[pack].first, .count = cards});
    }
    if (const std::string relic_pack = special_pack_id(PackType::RELIC); !relic_pack.empty()) {
        // Drawn even when the relic pack is forced, so that the generator moves on the same way in
        // both cases.
        const bool joins = random.chance(reward_relic_pack_chance(rank, luck));
        if (joins || force_relic)
            entries.push_back({.id = relic_pack});
    }
    return entries;
}

double CardPack::reward_relic_pack_chance(const std::string& rank, int luck) const
{
    const PackConfig::Reward& reward = config_.reward;
    // A base of 20 with 3 per luck and luck 5 gives 35; a base of 90 would give 105 and is held at
    // 100.
    return std::clamp(reward.relic_chance.of(rank) + reward.relic_per_luck * luck, 0., 100.);
}

} // namespace run
