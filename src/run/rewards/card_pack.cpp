#include "run/rewards/card_pack.h"

#include "base/contains.h"
#include "base/json.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::CardDef;
using battle::Rarity;
using battle::RarityWeights;

int pick_by_weight(const std::vector<double>& weights, Random& random)
{
    double sum = 0;
    for (const double weight : weights)
        sum += weight;
    if (sum <= 0)
        return 0;
    const int picked = pick_weighted(weights, random);
    return picked < 0 ? int(weights.size()) - 1 : picked;
}

Rarity roll_rarity(const RarityWeights& table, Random& random)
{
    // By rarity, whatever the order of the file.
    std::vector<double> weights(size_t(Rarity::COUNT), 0);
    for (const auto& [rarity, weight] : table)
        weights[size_t(rarity)] = std::max(0., weight);
    return Rarity(pick_by_weight(weights, random));
}

// ---- Reading

namespace {

PackFocus read_focus(const Json& record, const battle::CardTags& known)
{
    PackFocus focus{.chance = get_real(record, "chance", 100)};
    const std::string group = get_text(record, "group");
    focus.group = group == "all"   ? PackFocus::Group::ALL
                  : group == "own" ? PackFocus::Group::OWN
                                   : PackFocus::Group::NONE;
    const auto read = [&](const char* key) {
        std::vector<battle::TagId> tags;
        for (const std::string& tag : battle::read_texts(record, key))
            tags.push_back(known.find(tag));
        return tags;
    };
    focus.tags = read("tags");
    focus.fallback_tags = read("fallback_tags");
    return focus;
}

} // namespace

PackInfo CardPack::pack_info(const std::string& pack_id) const
{
    Json record = get_object(get_object(config_, "packs"), pack_id);
    const Json own = get_object(get_object(record, "by_class"), std::to_string(class_id_));
    for (const auto& [key, value] : own.items())
        record[key] = value;

    const std::string type = get_text(record, "type", "cards");
    PackInfo pack{.id = pack_id,
                  .name = get_text(record, "name", pack_id),
                  .type = type == "relic"   ? PackType::RELIC
                          : type == "skill" ? PackType::SKILL
                                            : PackType::CARDS,
                  .rarity = battle::normalized_rarity(get_text(record, "rarity", "bronze")),
                  .slots = battle::read_texts(record, "slots"),
                  .pick = std::max(0, get_int(record, "pick", 1)),
                  .sell_rest = get_bool(record, "sell_rest", true),
                  .count = std::max(1, get_int(record, "count", 3)),
                  .mode = get_text(record, "mode", "choose"),
                  .open_sfx = get_text(record, "open_sfx", "pack_open"),
                  .min_match = get_int(record, "min_match", 3),
                  .weight = std::max(0., get_real(record, "weight", 1)),
                  .variants = battle::read_texts(record, "variants"),
                  .base = get_text(record, "base"),
                  .variant_label = get_text(record, "variant_label")};
    if (const Json& focus = get_object(record, "focus"); !focus.empty())
        pack.focus = read_focus(focus, data_.tags);
    pack.art = get_text(record, "art", pack.base.empty() ? pack_id : pack.base);
    if (pack.art.find('.') == std::string::npos)
        pack.art += ".png";
    if (get_bool(record, "art_title"))
        pack.art_title = get_text(record, "name");
    if (const Json& color = get_list(record, "color"); color.size() >= 3)
        for (size_t i = 0; i < 3; ++i)
            pack.color[i] = float(as_real(color[i]));
    return pack;
}

std::string CardPack::special_pack_id(PackType type) const
{
    const char* key = type == PackType::RELIC ? "relic_pack" : "skill_pack";
    const std::string id = get_text(get_object(config_, "offer"), key);
    return get_object(config_, "packs").contains(id) && pack_info(id).type == type ? id : "";
}

int CardPack::sell_value(Rarity rarity) const
{
    return get_int(get_object(config_, "sell_values"), battle::name_of(rarity));
}

RarityWeights CardPack::table(const std::string& name) const
{
    return battle::read_rarity_weights(get_object(get_object(config_, "tables"), name));
}

// ---- What can come

CardPool CardPack::build_pool() const
{
    CardPool::Cards cards = data_.cards.cards();
    std::sort(cards.begin(), cards.end(),
              [](const CardDef* a, const CardDef* b) { return a->id < b->id; });
    CardPool pool;
    for (const CardDef* card : cards) {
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
    for (const CardPool::Cards& of_rarity : cards)
        for (const CardDef* card : of_rarity)
            fitting += focus.group != PackFocus::Group::NONE || has_any(*card, focus.tags) ||
                       has_any(*card, focus.fallback_tags);
    return fitting >= pack.min_match;
}

CardPack::Ids CardPack::packs_of_rarity(Rarity rarity, const CardPool* pool) const
{
    Ids ids;
    for (const auto& [id, record] : get_object(config_, "packs").items()) {
        const PackInfo pack = pack_info(id);
        if (get_bool(record, "in_offer", true) && pack.base.empty() && pack.rarity == rarity &&
            pack.type == PackType::CARDS && is_available(pack, pool))
            ids.push_back(id);
    }
    std::sort(ids.begin(), ids.end());
    return ids;
}

// ---- The row after a won battle

std::vector<RewardEntry> CardPack::roll_reward(const std::string& rank, int luck, Random& random,
                                               bool force_relic) const
{
    std::vector<RewardEntry> entries;
    const Json& packs = get_object(get_object(config_, "reward"), "packs");
    if (packs.empty())
        return entries;
    Ids ids;
    std::vector<double> weights;
    for (const auto& [id, weight] : packs.items()) {
        ids.push_back(id);
        weights.push_back(std::max(0., as_real(weight)));
    }
    for (int left = roll_count("pack_count", rank, luck, 1, random); left > 0; --left) {
        const int cards = roll_count("card_count", rank, luck, 3, random);
        entries.push_back({.id = ids[size_t(pick_by_weight(weights, random))], .count = cards});
    }
    if (const std::string relic_pack = special_pack_id(PackType::RELIC); !relic_pack.empty()) {
        const bool joins = random.chance(reward_relic_pack_chance(rank, luck));
        if (joins || force_relic)
            entries.push_back({.id = relic_pack});
    }
    return entries;
}

namespace {

/// The entry of the rank, or that of the lowest one.
const Json* of_rank(const Json& table, const std::string& rank)
{
    const Json* found = find(table, rank);
    return found ? found : find(table, CardPack::FALLBACK_RANK);
}

} // namespace

int CardPack::roll_count(const char* key, const std::string& rank, int luck, int fallback,
                         Random& random) const
{
    const Json& reward = get_object(config_, "reward");
    const Json* table = of_rank(get_object(reward, key), rank);
    if (!table || table->empty())
        return fallback;
    const Json& bias = get_object(reward, std::string(key) + "_luck");
    std::vector<std::pair<int, double>> counts;
    for (const auto& [text, weight] : table->items()) {
        const int count = std::atoi(text.c_str());
        counts.emplace_back(count > 0 ? count : 1,
                            std::max(0., as_real(weight) * (1 + get_real(bias, text) * luck)));
    }
    std::stable_sort(counts.begin(), counts.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    std::vector<double> weights;
    for (const auto& count : counts)
        weights.push_back(count.second);
    return counts[size_t(pick_by_weight(weights, random))].first;
}

double CardPack::reward_relic_pack_chance(const std::string& rank, int luck) const
{
    const Json& pack = get_object(get_object(config_, "reward"), "relic_pack");
    const Json* chance = of_rank(get_object(pack, "chance"), rank);
    return std::clamp((chance ? as_real(*chance) : 0) + get_real(pack, "per_luck") * luck, 0.,
                      100.);
}

double CardPack::reward_legend_bonus(int floor, int luck) const
{
    const Json& bonus = get_object(get_object(config_, "reward"), "legend_bonus");
    return get_real(bonus, "per_floor") * std::max(0, floor - 1) +
           get_real(bonus, "per_luck") * luck;
}

RarityWeights CardPack::with_legend_bonus(RarityWeights table, double bonus)
{
    const auto entry = [&](Rarity rarity) {
        return std::find_if(table.begin(), table.end(),
                            [&](const auto& each) { return each.first == rarity; });
    };
    if (bonus == 0 || entry(Rarity::BRONZE) == table.end())
        return table;
    if (entry(Rarity::LEGEND) == table.end())
        table.emplace_back(Rarity::LEGEND, 0);
    double& bronze = entry(Rarity::BRONZE)->second;
    double& legend = entry(Rarity::LEGEND)->second;
    bronze = std::max(0., bronze);
    legend = std::max(0., legend);
    const double moved = std::clamp(bonus, -legend, bronze);
    bronze -= moved;
    legend += moved;
    return table;
}

bool CardPack::is_legend_tier(const std::string& tier) const
{
    const Ids tiers = battle::read_texts(get_object(config_, "reward"), "legend_tiers");
    return contains(tiers, tier);
}

std::vector<bool> CardPack::roll_rarity_ups(const Cards& cards, Random& random) const
{
    const Json& config = get_object(config_, "rarity_up");
    const double chance = get_real(config, "chance");
    const double spell_chance = get_real(config, "spell_chance", chance);
    std::vector<bool> ups;
    for (const CardDef* card : cards) {
        const bool is_spell = card->type == battle::CardType::SPELL;
        const bool can =
            !card->token && card->rarity < Rarity::LEGEND && !(is_spell && card->cost <= 0);
        ups.push_back(can && random.chance(is_spell ? spell_chance : chance));
    }
    return ups;
}

void CardPack::roll_one_shots(const Cards& cards, std::vector<battle::MarkList>& marks,
                              Random& random) const
{
    const double chance = get_real(get_object(config_, "one_shot"), "chance");
    if (chance <= 0)
        return;
    for (size_t i = 0; i < cards.size(); ++i) {
        const battle::Mark mark = data_.marks.one_shot_mark(cards[i], marks[i]);
        if (mark.id != battle::MarkId::NONE && random.chance(chance))
            marks[i].push_back(mark);
    }
}

} // namespace run
