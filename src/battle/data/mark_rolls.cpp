/*
 * Draws the random marks that cards from packs carry and the marks a mark pack offers, and works
 * out which cards of a deck can take one. The rolls of MarkRolls share one random source, so the
 * order of the draws decides what a seed gives. A card's marks go through a chance or a guaranteed
 * count, then a rarity, then a weighted pick among the candidates of that rarity. The free
 * functions below draw nothing; they compute chances and deck positions from the same mark data.
 */
#include "battle/data/mark_rolls.h"

#include <algorithm>

namespace battle {

namespace {

/// Draws once in any case; without any weight the last entry comes.
template <class List, class Weight> size_t pick(const List& list, Random& random, Weight weight_of)
{
    // The list must hold something: for an empty one, size() - 1 would wrap round to a huge index.
    const int picked = pick_weighted(list, random, weight_of);
    return picked < 0 ? list.size() - 1 : size_t(picked);
}

} // namespace

// Sorts the marks into one pool per rarity, draws the wanted rarity, and then draws within the
// first filled pool of search_order. A rarity without marks therefore passes its turn on to a
// neighbour instead of giving nothing.
MarkId MarkRolls::roll_by_rarity(const std::vector<MarkId>& marks, const RarityWeights& weights)
{
    ByRarity<std::vector<MarkId>> pools;
    bool any = false;
    for (const MarkId mark : marks) {
        const MarkDef& def = marks_.get_def(mark);
        // Marks without weight must stay out of the pools, since pick would still hand out the
        // last entry of a pool that has no weight at all.
        if (def.card_weight <= 0.0)
            continue;
        pools[size_t(def.rarity)].push_back(mark);
        any = true;
    }
    if (!any)
        return MarkId::NONE;

    // Stays bronze, without a draw, where the data gives no rarity weights.
    Rarity wanted = Rarity::BRONZE;
    if (!weights.empty())
        wanted = weights[pick(weights, random_, [](const auto& entry) {
                     return std::max(0.0, entry.second);
                 })].first;
    for (const Rarity rarity : search_order(wanted)) {
        const std::vector<MarkId>& pool = pools[size_t(rarity)];
        if (!pool.empty())
            return pool[pick(pool, random_,
                             [this](MarkId mark) { return marks_.get_def(mark).card_weight; })];
    }
    return MarkId::NONE;
}

bool MarkRolls::gets_marks(const CardDef* card) const
{
    return card && (marks_.pack_card().kinds & bit(card->kind)) != 0;
}

// The chance comes first and the candidates are only gathered once it has succeeded. An override
// of 0 counts as set; only a negative one leaves the chance to pack_chance.
MarkId MarkRolls::roll_pack_card(const CardDef* card, const MarkList& held, int floor, int luck)
{
    if (!gets_marks(card))
        return MarkId::NONE;
    if (!random_.chance(chance_override_ >= 0.0 ? chance_override_
                                                : pack_chance(marks_, floor, luck)))
        return MarkId::NONE;
    return roll_by_rarity(marks_.candidates(card, held), marks_.pack_card().rarity_weights);
}

// Guaranteed marks come first, then one roll for the extra. Each round passes the marks chosen so
// far as held, so that the candidates take them into account.
MarkList MarkRolls::roll_pack_card_marks(const CardDef* card, int floor, int luck)
{
    MarkList chosen;
    if (!gets_marks(card))
        return chosen;
    for (int left = pack_guaranteed(marks_, floor); left > 0; --left) {
        const MarkId mark =
            roll_by_rarity(marks_.candidates(card, chosen), marks_.pack_card().rarity_weights);
        // Nothing was added, so further rounds would ask for the same candidates again.
        if (mark == MarkId::NONE)
            break;
        chosen.push_back(marks_.usual(mark));
    }
    if (const MarkId extra = roll_pack_card(card, chosen, floor, luck); extra != MarkId::NONE)
        chosen.push_back(marks_.usual(extra));
    return chosen;
}

// Keeps one list for each card in the same order, empty for a null card, so that positions match
// those of `cards`.
std::vector<MarkList> MarkRolls::roll_pack_cards(const std::vector<const CardDef*>& cards,
                                                 int floor, int luck)
{
    std::vector<MarkList> marks;
    for (const CardDef* card : cards)
        marks.push_back(roll_pack_card_marks(card, floor, luck));
    return marks;
}

// Gathers the marks that are worth offering, then draws without putting back. The result is
// shorter than `count` once the groups run out.
std::vector<MarkId> MarkRolls::roll_pack(const std::vector<MarkedCard>& deck, int count, int limit)
{
    std::vector<MarkId> pool;
    for (const MarkDef& def : marks_.all_defs())
        if (!def.event_only && def.pack_weight > 0.0 &&
            !deck_targets(marks_, deck, def.mark, limit).empty())
            pool.push_back(def.mark);

    std::vector<MarkId> chosen;
    while (int(chosen.size()) < count && !pool.empty()) {
        const MarkId mark =
            pool[pick(pool, random_, [this](MarkId id) { return marks_.get_def(id).pack_weight; })];
        chosen.push_back(mark);
        const int group = marks_.get_def(mark).group_index;
        // Removes the chosen mark along with the rest of its group, which also makes the pool
        // shrink in each round.
        std::erase_if(pool,
                      [&](MarkId other) { return marks_.get_def(other).group_index == group; });
    }
    return chosen;
}

// With a chance of 20, a floor step of 2 and a luck step of 1, floor 4 and luck 5 give 20 + 2 * 3
// + 5 = 31. Floors below 1 count as the first.
double pack_chance(const AbilityDefs& marks, int floor, int luck)
{
    const PackCardMarks& pack = marks.pack_card();
    const double chance = pack.chance + pack.chance_floor_step * std::max(0, floor - 1) +
                          pack.chance_luck_step * luck;
    return std::clamp(chance, 0.0, 100.0);
}

int pack_guaranteed(const AbilityDefs& marks, int floor)
{
    const std::vector<int>& by_floor = marks.pack_card().guaranteed_by_floor;
    if (by_floor.empty())
        return 0;
    // Floors past the end of the list use its last entry: with {0, 1, 2}, floor 5 is clamped to 3
    // and gives 2. The clamp needs a list that isn't empty, hence the check above.
    return std::max(0, by_floor[size_t(std::clamp(floor, 1, int(by_floor.size())) - 1)]);
}

std::vector<std::pair<MarkId, double>> pack_card_rates(const AbilityDefs& marks,
                                                       const CardDef* card)
{
    std::vector<std::pair<MarkId, double>> rates;
    const PackCardMarks& pack = marks.pack_card();
    double weight_sum = 0.0;
    for (const auto& [rarity, weight] : pack.rarity_weights)
        weight_sum += weight;
    if (weight_sum <= 0.0)
        return rates;
    for (const MarkId mark : marks.candidates(card, {}))
        rates.emplace_back(mark, 0.0);
    // Splits the base chance by rarity and then by card weight. With a chance of 20, rarity
    // weights of 3 and 1, and two marks of the first rarity weighing 1 and 3, the lighter one gets
    // 20 * 3/4 * 1/4 = 3.75.
    for (const auto& [rarity, weight] : pack.rarity_weights) {
        const auto share = [&marks, wanted = rarity](MarkId mark) {
            const MarkDef& def = marks.get_def(mark);
            return def.rarity == wanted ? std::max(0.0, def.card_weight) : 0.0;
        };
        double share_sum = 0.0;
        for (const auto& [mark, rate] : rates)
            share_sum += share(mark);
        if (share_sum > 0.0)
            for (auto& [mark, rate] : rates)
                rate += pack.chance * weight / weight_sum * share(mark) / share_sum;
    }
    std::erase_if(rates, [](const auto& entry) { return entry.second <= 0.0; });
    return rates;
}

std::vector<int> deck_targets(const AbilityDefs& marks, const std::vector<MarkedCard>& deck,
                              MarkId mark, int limit)
{
    std::vector<int> targets;
    for (size_t i = 0; i < deck.size(); ++i)
        if (marks.can_attach(deck[i].card, deck[i].marks, mark, limit))
            targets.push_back(int(i));
    return targets;
}

// Empty for relics that grant no mark. A card_kinds of 0 means that the relic sets no restriction,
// so the filter is left out.
std::vector<int> acquire_targets(const AbilityDefs& marks, const RelicDef& relic,
                                 const std::vector<MarkedCard>& deck)
{
    if (relic.on_acquire.action != "grant_ability")
        return {};
    std::vector<int> targets = deck_targets(marks, deck, relic.on_acquire.ability);
    if (const KindMask kinds = relic.on_acquire.card_kinds)
        std::erase_if(
            targets, [&](int index) { return (kinds & bit(deck[size_t(index)].card->kind)) == 0; });
    return targets;
}

bool can_receive(const AbilityDefs& marks, const MarkedCard& card)
{
    return !marks.candidates(card.card, card.marks).empty();
}

bool deck_can_receive(const AbilityDefs& marks, const std::vector<MarkedCard>& deck)
{
    return std::any_of(deck.begin(), deck.end(),
                       [&](const MarkedCard& card) { return can_receive(marks, card); });
}

} // namespace battle
