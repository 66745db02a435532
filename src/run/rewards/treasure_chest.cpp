/*
 * Fills a set of chests with one item of the top rarity and, for the rest, items of a second
 * rarity, all of one kind. The candidates are what the run's class may get: relics it doesn't own
 * yet, or obtainable cards of its class and of class 0. A kind counts as available only if both
 * rarities have candidates, the same condition under which a build gives anything.
 */
#include "run/rewards/treasure_chest.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace run {

using namespace base;
using battle::Rarity;

std::string TreasureChest::kind_name(Kind kind)
{
    return kind == Kind::RELIC ? tr("遺物") : tr("カード");
}

std::vector<std::string> TreasureChest::candidates(Kind kind, Rarity rarity) const
{
    std::vector<std::string> ids;
    if (kind == Kind::RELIC) {
        for (const battle::RelicDef* relic : data_.cards.relics().all())
            if (relic->rarity == rarity && relic->in_pools({0, run_.class_id}) &&
                !contains(run_.relic_ids, relic->id))
                ids.push_back(relic->id);
        return ids;
    }
    for (const battle::CardDef* card : data_.cards.cards())
        if (card->rarity == rarity && card->is_obtainable() &&
            (card->class_id == 0 || card->class_id == run_.class_id))
            ids.push_back(card->id);
    // Sorted by id, so that a draw doesn't depend on the order of the card table.
    std::sort(ids.begin(), ids.end());
    return ids;
}

std::vector<TreasureChest::Kind> TreasureChest::available_kinds() const
{
    std::vector<Kind> kinds;
    for (const Kind kind : KINDS)
        if (!candidates(kind, config_.chests.top_rarity).empty() &&
            !candidates(kind, config_.chests.other_rarity).empty())
            kinds.push_back(kind);
    return kinds;
}

std::vector<TreasureChest::Item> TreasureChest::build(Kind kind, Random& random) const
{
    // Bound by position: the fields of the chest config have to keep this order.
    const auto [count, top_rarity, other_rarity] = config_.chests;
    const std::vector<std::string> tops = candidates(kind, top_rarity);
    const std::vector<std::string> others = candidates(kind, other_rarity);
    if (tops.empty() || others.empty())
        return {};
    std::vector<Item> items{{kind, one_of(tops, random), top_rarity}};
    std::vector<std::string> left = others;
    // With a count of 5 and two others, relics stop at three chests, while cards refill `left` and
    // repeat.
    while (int(items.size()) < count) {
        if (left.empty() && kind == Kind::RELIC)
            break; // nobody owns a relic twice
        if (left.empty())
            left = others;
        items.push_back({kind, draw_one(left, random), other_rarity});
    }
    // The top item was put in first; without the shuffle its place would give it away.
    shuffle(items, random);
    return items;
}

} // namespace run
