/*
 * Decides which cards lie in a pack and what else is rolled for them. For each card open_pack
 * rolls a rarity from the slot's table, tries the pack's theme if it has one, and falls back to a
 * general search that repeats a card only as a last resort. Afterwards one card may be replaced to
 * meet the wished least rarity. Omens, rarity rises and one-shot marks are separate rolls over
 * finished lists, and all of them advance the same shared random source.
 */
#include "run/rewards/pack_opening.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "battle/data/rarity.h"

#include <algorithm>

namespace run {

using namespace base;
using battle::CardDef;
using battle::Rarity;
using battle::RarityWeights;

namespace {

CardPool::Cards fresh_of(const CardPool::Cards& cards, const CardPool::Cards& taken)
{
    CardPool::Cards fresh;
    std::copy_if(cards.begin(), cards.end(), std::back_inserter(fresh),
                 [&](const CardDef* card) { return !contains(taken, card); });
    return fresh;
}

} // namespace

// The sum of both entries stays the same, apart from negative weights being raised to 0. Bronze 60
// and legend 2 with a bonus of 5 become 55 and 7; a bonus of -5 can take only the 2 there are,
// giving 62 and 0. A table without bronze is returned unchanged.
RarityWeights with_legend_bonus(RarityWeights table, double bonus)
{
    const auto entry = [&](Rarity rarity) {
        return std::find_if(table.begin(), table.end(),
                            [&](const auto& each) { return each.first == rarity; });
    };
    if (bonus == 0 || entry(Rarity::BRONZE) == table.end())
        return table;
    // The entry must be added before the references below are taken, since growing the vector
    // could leave them dangling.
    if (entry(Rarity::LEGEND) == table.end())
        table.emplace_back(Rarity::LEGEND, 0);
    double& bronze = entry(Rarity::BRONZE)->second;
    double& legend = entry(Rarity::LEGEND)->second;
    // With neither weight below 0, the lower bound of the clamp can't exceed the upper one.
    bronze = std::max(0., bronze);
    legend = std::max(0., legend);
    const double moved = std::clamp(bonus, -legend, bronze);
    bronze -= moved;
    legend += moved;
    return table;
}

/// A card comes twice only when the pool holds no other.
const CardDef* PackOpening::pick_card(const CardPool& pool, bool own, Rarity rarity,
                                      const Cards& taken) const
{
    const CardDef* repeat = nullptr;
    for (const Rarity place : battle::search_order(rarity))
        for (const bool from_own : {own, !own}) {
            // Both sides are searched at one rarity before the next rarity is tried, so keeping
            // the rarity matters more than keeping the side asked for.
            const Cards& cards = (from_own ? pool.own : pool.all)[size_t(place)];
            if (const Cards fresh = fresh_of(cards, taken); !fresh.empty())
                return one_of(fresh, random_);
            // The first repeat found is only remembered, as a later list may still hold a fresh
            // card. Its roll is spent even if it isn't used.
            if (!repeat && !cards.empty())
                repeat = one_of(cards, random_);
        }
    return repeat;
}

// Looks at this one rarity only and returns null when nothing fresh fits, leaving the next step to
// the caller. The fallback tags count only if the main tags gave nothing, and a card with several
// of the tags is listed once, so it gets no better odds.
const CardDef* PackOpening::pick_focus(const PackFocus& focus, const CardPool& pool, Rarity rarity,
                                       const Cards& taken) const
{
    for (const auto* tags : {&focus.tags, &focus.fallback_tags}) {
        Cards fitting;
        for (const battle::TagId tag : *tags)
            for (const CardDef* card : fresh_of(pool.both[size_t(rarity)], taken))
                if (card->has_tag(tag) && !contains(fitting, card))
                    fitting.push_back(card);
        if (!fitting.empty())
            return one_of(fitting, random_);
    }
    return nullptr;
}

PackOpening::Cards PackOpening::open_pack(const PackInfo& pack, const CardPool& whole_pool,
                                          const Wish& wish) const
{
    using Group = PackFocus::Group;
    Cards cards;
    // Leaving on empty slots also protects the modulo below from dividing by zero.
    if (pack.type != PackType::CARDS || pack.slots.empty())
        return cards;
    const PackFocus focus = pack.focus.value_or(PackFocus());
    const bool has_theme = focus.group == Group::NONE && !focus.tags.empty();
    CardPool pool = whole_pool;
    // Emptying the other side in a copy of the pool stops pick_card from crossing over to it.
    // Themes read the pool's joint list instead, but they apply only when the pack has no group.
    if (focus.group == Group::ALL)
        pool.own = {};
    if (focus.group == Group::OWN)
        pool.all = {};

    const int count = wish.count > 0 ? wish.count : int(pack.slots.size());
    // A wished count above the number of slots starts over with the first: 7 cards from 5 slots
    // use slots 0 1 2 3 4 0 1.
    for (int i = 0; i < count; ++i) {
        const bool own = focus.group == Group::NONE ? !random_.chance(config_.all_card_chance)
                                                    : focus.group == Group::OWN;
        const Rarity rarity = roll_rarity(
            with_legend_bonus(pack.slots[size_t(i) % pack.slots.size()], wish.legend_bonus),
            random_);
        const CardDef* card = nullptr;
        if (has_theme && random_.chance(focus.chance)) {
            card = pick_focus(focus, pool, rarity, cards);
            // At 100 percent the theme goes before the rarity, so the other rarities are searched
            // before a card outside the theme is taken.
            if (focus.chance >= 100)
                for (const Rarity other : battle::search_order(rarity))
                    if (!card)
                        card = pick_focus(focus, pool, other, cards);
        }
        if (!card)
            card = pick_card(pool, own, rarity, cards);
        if (card)
            cards.push_back(card);
    }

    const bool lacks = wish.least && std::none_of(cards.begin(), cards.end(), [&](auto* card) {
                           return card->rarity >= *wish.least;
                       });
    if (lacks && !cards.empty()) {
        const size_t place = size_t(random_.range(0, int(cards.size()) - 1));
        // The card to be replaced is left out, so only the cards that stay count as taken.
        Cards others = cards;
        others.erase(others.begin() + int(place));
        const CardDef* card = has_theme ? pick_focus(focus, pool, *wish.least, others) : nullptr;
        if (!card)
            card = pick_card(pool, focus.group != Group::ALL, *wish.least, others);
        // When no replacement turns up, the old card stays and the wish goes unmet.
        if (card)
            cards[place] = card;
    }
    return cards;
}

PackOmen PackOpening::roll_omen(const std::vector<Rarity>& rarities) const
{
    const auto best = std::max_element(rarities.begin(), rarities.end());
    // No cards, or none of at least gold, means no omen and no roll.
    if (best == rarities.end() || *best < Rarity::GOLD)
        return PackOmen::NONE;
    const auto [rainbow, gold] = config_.omens[size_t(*best)];
    const double draw = random_.real() * 100;
    // One draw covers both omens: with 10 for rainbow and 30 for gold, 5 is rainbow, 25 is gold
    // and 60 is nothing.
    return draw < rainbow          ? PackOmen::RAINBOW
           : draw < rainbow + gold ? PackOmen::GOLD
                                   : PackOmen::NONE;
}

// ---- What else the cards may have

std::vector<bool> PackOpening::roll_rarity_ups(const Cards& cards) const
{
    std::vector<bool> ups;
    for (const CardDef* card : cards) {
        const bool is_spell = card->type == battle::CardType::SPELL;
        // Tokens, legends and spells that cost nothing can't rise. They use no roll but still get
        // an entry, so the result matches the cards index by index.
        const bool can =
            !card->token && card->rarity < Rarity::LEGEND && !(is_spell && card->cost <= 0);
        ups.push_back(
            can && random_.chance(is_spell ? config_.spell_up_chance : config_.rarity_up_chance));
    }
    return ups;
}

// Adds to the lists in place; there must be one mark list for each card, in the same order.
void PackOpening::roll_one_shots(const Cards& cards, std::vector<battle::MarkList>& marks) const
{
    if (config_.one_shot_chance <= 0)
        return;
    for (size_t i = 0; i < cards.size(); ++i) {
        const battle::Mark mark = data_.marks.one_shot_mark(cards[i], marks[i]);
        if (mark.id != battle::MarkId::NONE && random_.chance(config_.one_shot_chance))
            marks[i].push_back(mark);
    }
}

} // namespace run
