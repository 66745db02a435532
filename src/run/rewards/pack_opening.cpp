#include "base/contains.h"
#include "base/json.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "run/rewards/card_pack.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::CardDef;
using battle::Rarity;

namespace {

CardPool::Cards fresh_of(const CardPool::Cards& cards, const CardPool::Cards& taken)
{
    CardPool::Cards fresh;
    std::copy_if(cards.begin(), cards.end(), std::back_inserter(fresh),
                 [&](const CardDef* card) { return !contains(taken, card); });
    return fresh;
}

} // namespace

/// A card comes twice only when the pool holds no other.
const CardDef* CardPack::pick_card(const CardPool& pool, bool own, Rarity rarity,
                                   const Cards& taken, Random& random) const
{
    const CardDef* repeat = nullptr;
    for (const Rarity place : battle::search_order(rarity))
        for (const bool from_own : {own, !own}) {
            const Cards& cards = (from_own ? pool.own : pool.all)[size_t(place)];
            if (const Cards fresh = fresh_of(cards, taken); !fresh.empty())
                return one_of(fresh, random);
            if (!repeat && !cards.empty())
                repeat = one_of(cards, random);
        }
    return repeat;
}

const CardDef* CardPack::pick_focus(const PackFocus& focus, const CardPool& pool, Rarity rarity,
                                    const Cards& taken, Random& random) const
{
    for (const auto* tags : {&focus.tags, &focus.fallback_tags}) {
        Cards fitting;
        for (const battle::TagId tag : *tags)
            for (const CardDef* card : fresh_of(pool.both[size_t(rarity)], taken))
                if (card->has_tag(tag) && !contains(fitting, card))
                    fitting.push_back(card);
        if (!fitting.empty())
            return one_of(fitting, random);
    }
    return nullptr;
}

CardPack::Cards CardPack::open_pack(const std::string& pack_id, const CardPool& whole_pool,
                                    Random& random, const Wish& wish) const
{
    using Group = PackFocus::Group;
    Cards cards;
    const PackInfo pack = pack_info(pack_id);
    if (pack.type != PackType::CARDS || pack.slots.empty())
        return cards;
    const PackFocus focus = pack.focus.value_or(PackFocus());
    const bool has_theme = focus.group == Group::NONE && !focus.tags.empty();
    CardPool pool = whole_pool;
    if (focus.group == Group::ALL)
        pool.own = {};
    if (focus.group == Group::OWN)
        pool.all = {};

    const double all_chance = get_real(config_, "all_card_chance", 10);
    const int count = wish.count > 0 ? wish.count : int(pack.slots.size());
    for (int i = 0; i < count; ++i) {
        const bool own =
            focus.group == Group::NONE ? !random.chance(all_chance) : focus.group == Group::OWN;
        const Rarity rarity = roll_rarity(
            with_legend_bonus(table(pack.slots[size_t(i) % pack.slots.size()]), wish.legend_bonus),
            random);
        const CardDef* card = nullptr;
        if (has_theme && random.chance(focus.chance)) {
            card = pick_focus(focus, pool, rarity, cards, random);
            if (focus.chance >= 100)
                for (const Rarity other : battle::search_order(rarity))
                    if (!card)
                        card = pick_focus(focus, pool, other, cards, random);
        }
        if (!card)
            card = pick_card(pool, own, rarity, cards, random);
        if (card)
            cards.push_back(card);
    }

    const bool lacks = wish.least && std::none_of(cards.begin(), cards.end(), [&](auto* card) {
                           return card->rarity >= *wish.least;
                       });
    if (lacks && !cards.empty()) {
        const size_t place = size_t(random.range(0, int(cards.size()) - 1));
        Cards others = cards;
        others.erase(others.begin() + int(place));
        const CardDef* card =
            has_theme ? pick_focus(focus, pool, *wish.least, others, random) : nullptr;
        if (!card)
            card = pick_card(pool, focus.group != Group::ALL, *wish.least, others, random);
        if (card)
            cards[place] = card;
    }
    return cards;
}

PackOmen CardPack::roll_omen(const std::vector<Rarity>& rarities, Random& random) const
{
    const auto best = std::max_element(rarities.begin(), rarities.end());
    if (best == rarities.end() || *best < Rarity::GOLD)
        return PackOmen::NONE;
    const Json& chances = get_object(get_object(config_, "omen"), battle::name_of(*best));
    double draw = random.real() * 100;
    for (const auto& [key, omen] :
         {std::pair{"rainbow", PackOmen::RAINBOW}, std::pair{"gold", PackOmen::GOLD}}) {
        draw -= std::max(0., get_real(chances, key));
        if (draw < 0)
            return omen;
    }
    return PackOmen::NONE;
}

// ---- Offers

bool CardPack::is_guaranteed_relic_tier(const std::string& tier) const
{
    const Json& tiers = get_list(get_object(config_, "offer"), "guaranteed_relic_tiers");
    return contains(tiers, tier);
}

std::string CardPack::pick_version(const std::string& pack_id, Random& random) const
{
    const PackInfo pack = pack_info(pack_id);
    if (pack.variants.empty())
        return pack_id;
    const Json& variants = get_object(config_, "variants");
    Ids ids{pack_id};
    std::vector<double> weights{std::max(0., get_real(variants, "base_weight", 1))};
    for (const std::string& variant : pack.variants) {
        const std::string id = pack_id + "+" + variant;
        if (!get_object(config_, "packs").contains(id))
            continue;
        ids.push_back(id);
        weights.push_back(std::max(
            0., get_real(get_object(get_object(variants, "types"), variant), "weight", 1)));
    }
    return ids[size_t(pick_by_weight(weights, random))];
}

namespace {

/// The packs that may still come into an offer; each comes once.
class PacksLeft {
public:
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
            of_any_rarity_ = true;
        }
    }

    /// Empty when none is left.
    std::string take(const battle::RarityWeights& table, Random& random)
    {
        if (of_any_rarity_)
            return take(std::vector<size_t>{0, 1, 2, 3, 4}, random);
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
        left_[rarity].erase(left_[rarity].begin() + int(i));
        return id;
    }

    const CardPack& packs_;
    std::array<CardPack::Ids, size_t(Rarity::COUNT)> left_;
    bool of_any_rarity_ = false;
};

} // namespace

CardPack::Ids CardPack::roll_offer(const std::string& rank, Random& random, const CardPool* pool,
                                   const OfferContext& context) const
{
    const Json& offer = get_object(config_, "offer");
    const Json& tables = get_object(offer, "pack_rarity_weights");
    const battle::RarityWeights table = battle::read_rarity_weights(
        get_object(tables, tables.contains(rank) ? rank : FALLBACK_RANK));
    const Json& rules = get_object(get_object(offer, "rank_rules"), rank);
    PacksLeft left(*this, pool, get_bool(rules, "theme_only"));

    Ids places(size_t(std::clamp(get_int(offer, "count", 3), 1, 8)));
    const std::string relic = context.can_relic ? special_pack_id(PackType::RELIC) : "";
    const std::string skill = context.can_skill ? special_pack_id(PackType::SKILL) : "";
    if (!relic.empty() && context.guaranteed_relic)
        places[size_t(random.range(0, int(places.size()) - 1))] = relic;
    const double relic_chance = relic.empty() ? 0 : get_real(rules, "relic_pack");
    const double skill_chance = skill.empty() ? 0 : get_real(rules, "skill_pack");
    if (relic_chance > 0 || skill_chance > 0)
        for (std::string& place : places) {
            if (!place.empty())
                continue;
            const double draw = random.real() * 100;
            const std::string& special = draw < relic_chance                  ? relic
                                         : draw < relic_chance + skill_chance ? skill
                                                                              : place;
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
    std::stable_sort(packs.begin(), packs.end(), [&](const std::string& a, const std::string& b) {
        return pack_info(a).rarity < pack_info(b).rarity;
    });
    Ids row;
    auto next = packs.begin();
    for (const std::string& place : places)
        if (!place.empty())
            row.push_back(place);
        else if (next != packs.end())
            row.push_back(*next++);
    return row;
}

} // namespace run
