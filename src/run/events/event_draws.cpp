/*
 * Draws what events hand out and filters what a run may still get: dice, weighted lotteries,
 * relics, cards and offers. Candidates are first narrowed by what the run owns and by its class,
 * then one or more are drawn from the rest. All chance comes from the `Random` passed in, so the
 * number and order of draws matter to whatever uses it next.
 */
#include "run/events/event_logic.h"

#include "base/contains.h"
#include "base/random_picks.h"

#include <algorithm>
#include <numeric>

namespace run {

using battle::Rarity;

bool is_burden(const battle::RelicDef& relic)
{
    // Effects or modifiers rule a burden out, as does a single positive bonus. Bonuses of 0 and -2
    // make one, -2 and +1 do not, and neither do zeros alone.
    const auto& stats = relic.stat_bonus.values;
    return relic.effects.empty() && relic.modifiers.empty() &&
           std::any_of(stats.begin(), stats.end(), [](int bonus) { return bonus < 0; }) &&
           std::none_of(stats.begin(), stats.end(), [](int bonus) { return bonus > 0; });
}

int roll_die(base::Random& random, int fixed_face)
{
    // Drawn before the fixed face is looked at, so that later draws stay the same with or without
    // one. A face outside 1 to 6 counts as none.
    const int face = random.range(1, 6);
    return fixed_face >= 1 && fixed_face <= 6 ? fixed_face : face;
}

std::vector<std::string> roll_lottery(WeightedIds pool, int count, base::Random& random,
                                      const std::function<bool(const std::string&)>& allowed)
{
    // An empty `allowed` lets everything pass; it has to be tested, since calling an empty
    // function throws.
    std::erase_if(pool, [&](const auto& entry) {
        return entry.second <= 0 || (allowed && !allowed(entry.first));
    });
    std::vector<std::string> drawn;
    while (int(drawn.size()) < count && !pool.empty()) {
        const int picked =
            base::pick_weighted(pool, random, [](const auto& entry) { return entry.second; });
        // A negative pick falls back to the last entry. The winner leaves the pool, so it cannot
        // come twice, and a small pool gives fewer than `count`.
        const auto entry = picked < 0 ? pool.end() - 1 : pool.begin() + picked;
        drawn.push_back(entry->first);
        pool.erase(entry);
    }
    return drawn;
}

// ---- Relics

bool EventLogic::owns(std::string_view relic_id) const
{
    return base::contains(run_.relic_ids, relic_id);
}

bool EventLogic::relic_obtainable(std::string_view relic_id) const
{
    const battle::RelicDef* relic = battle_.cards.relics().find(relic_id);
    // A relic that is spent into another one also counts as taken while the run holds that other
    // one.
    return relic && !owns(relic_id) && fits_class(relic->class_id) &&
           (relic->spent_into.empty() || !owns(relic->spent_into));
}

EventLogic::Ids EventLogic::sellable_relics() const
{
    const battle::Character* hero = battle_.cards.characters().find(run_.character_id);
    Ids ids;
    for (const std::string& id : run_.relic_ids) {
        const battle::RelicDef* relic = battle_.cards.relics().find(id);
        // Charms, burdens and the relics the character starts with stay out, and so do ids the
        // data does not know.
        if (relic && !relic->charm && !is_burden(*relic) &&
            !(hero && base::contains(hero->initial_relics, id)))
            ids.push_back(id);
    }
    return ids;
}

EventLogic::Ids EventLogic::relics_of(Rarity rarity) const
{
    Ids ids;
    for (const battle::RelicDef* relic : battle_.cards.relics().all())
        if (relic->rarity == rarity && relic->in_pools({0, run_.class_id}) &&
            relic_obtainable(relic->id))
            ids.push_back(relic->id);
    return ids;
}

std::string EventLogic::roll_relic_of_rarity(Rarity rarity, base::Random& random,
                                             const Ids& but) const
{
    // Nearest below first, then above, but a game changer only when asked for.
    for (const Rarity each : battle::search_order(rarity)) {
        // Gives up on rarities more than three steps away. Without the second test, a search that
        // finds nothing lower could climb to a game changer nobody asked for.
        if (std::abs(int(each) - int(rarity)) > 3 || (each > rarity && each > Rarity::LEGEND))
            continue;
        Ids ids = relics_of(each);
        std::erase_if(ids, [&](const std::string& id) { return base::contains(but, id); });
        if (!ids.empty())
            return one_of(ids, random);
    }
    return {};
}

// ---- Other prizes

EventLogic::Ids EventLogic::cards_of(Rarity rarity) const
{
    Ids ids;
    for (const battle::CardDef* card : battle_.cards.cards())
        if (card->rarity == rarity && card->is_obtainable() && fits_class(card->class_id))
            ids.push_back(card->id);
    // Sorted by id, so that the list does not depend on the order of the card data.
    std::sort(ids.begin(), ids.end());
    return ids;
}

bool EventLogic::offer_available(const Prize& offer) const
{
    switch (offer.kind) {
    case PrizeKind::CARD:
        return battle_.cards.find_card(offer.id) != battle::CardId::NONE;
    case PrizeKind::RELIC:
        return relic_obtainable(offer.id);
    case PrizeKind::MARK:
        return !mark_targets(offer.id).empty();
    case PrizeKind::MONEY_DIE:
        return offer.amount > 0;
    default:
        return false;
    }
}

/// In the order of the record, whichever they are.
std::vector<Prize> EventLogic::roll_offers(const EventDef& event, base::Random& random) const
{
    std::vector<Prize> available = event.offers;
    std::erase_if(available, [this](const Prize& offer) { return !offer_available(offer); });
    Places order(available.size());
    std::iota(order.begin(), order.end(), 0);
    base::shuffle(order, random);
    // Shuffled places 4, 1, 3, 0, 2 with three offers keep 4, 1, 3, which are then shown as 1, 3,
    // 4.
    order.resize(std::min(order.size(), size_t(event.offer_count)));
    std::sort(order.begin(), order.end());
    std::vector<Prize> shown;
    for (const int place : order)
        shown.push_back(available[size_t(place)]);
    return shown;
}

} // namespace run
