/*
 * Loads the prices and odds of the card economy from JSON and applies them to a player profile.
 * Printing passes one check, rolls the cards, takes the money and hands them over; selling takes
 * spare copies and pays by rarity. For starter decks, card rarities add up to a cost, the cost
 * picks a penalty, and the penalty becomes a relic that carries the stat changes. Everything after
 * loading leaves these settings alone and changes only the profile and the random source passed
 * in.
 */
#include "collection/card_collection.h"

#include "base/format.h"
#include "base/key_watch.h"
#include "base/log.h"
#include "base/number.h"
#include "base/random_picks.h"
#include "base/text.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace collection {
namespace {

using battle::Stat;

// penalty_text indexes this by Stat number, so the order must follow that enum. The assert checks
// only the length.
constexpr const char* STAT_NAMES[] = {"最大体力", "初期手札", "初期AP", "AP回復", "ドロー"};
static_assert(std::size(STAT_NAMES) == battle::STAT_COUNT);

/// A table in the file replaces the usual one as a whole.
template <class Value>
void read_rarities(const Json& record, const char* key, ByRarity<Value>& values)
{
    const Json* table = base::find(record, key);
    if (!table || !table->is_object())
        return;
    // Every slot is overwritten, so a rarity that the table leaves out does not keep its default.
    // For int tables the cast drops the fraction: 2.9 becomes 2.
    for (size_t i = 0; i < values.size(); i++)
        values[i] = Value(get_real(*table, battle::name_of(Rarity(i))));
}

/// No card that players own may lack its price.
void read_prices(const Json& record, const char* key, ByRarity<int>& prices)
{
    read_rarities(record, key, prices);
    // A gap is only logged and loading goes on. A table that is absent or empty is not reported
    // here.
    if (const Json& table = get_object(record, key); !table.empty())
        for (const Rarity rarity : {Rarity::BRONZE, Rarity::SILVER, Rarity::GOLD, Rarity::LEGEND})
            if (!table.contains(battle::name_of(rarity)))
                log_error("CardCollection: %s lacks %s", key, battle::name_of(rarity));
}

} // namespace

CardCollection CardCollection::read(const Json& file)
{
    CardCollection collection;
    const Json& printer = get_object(file, "printer");
    // A price below 1 would print for free or even pay the player, and a max_count below 1 would
    // leave no count that print_block_reason accepts.
    collection.price = std::max(1, get_int(printer, "price", 100));
    collection.max_count = std::max(1, get_int(printer, "max_count", 100));
    collection.include_neutral = get_bool(printer, "include_neutral", true);
    if (const Json& weights = get_object(printer, "rarity_weights"); !weights.empty())
        collection.rarity_weights = battle::read_rarity_weights(weights);
    // Also true for an empty list. Loading still succeeds, but then printer_rates gives only zeros
    // and roll_cards finds no card.
    if (std::all_of(collection.rarity_weights.begin(), collection.rarity_weights.end(),
                    [](const auto& entry) { return entry.second <= 0; }))
        log_error("CardCollection: no rarity_weights above 0, so nothing is printed");
    read_rarities(printer, "premium_rates", collection.premium_rates);
    for (const double rate : collection.premium_rates)
        if (rate < 0 || rate > 100)
            log_error("CardCollection: a premium rate of %s percent", rate);
    read_prices(file, "sell_values", collection.sell_values);
    const Json& custom = get_object(file, "custom");
    read_prices(custom, "rarity_cost", collection.rarity_cost);
    collection.max_cost = get_int(custom, "max_cost", 5);
    for (const Json& record : get_list(custom, "penalties")) {
        Penalty penalty{.cost = get_int(record, "cost")};
        for (const auto& [stat, amount] :
             entries(get_object(record, "stat_bonus"), battle::find_stat))
            penalty.stat_bonus[stat] += as_int(amount);
        collection.penalties.push_back(penalty);
    }
    // penalty_for lets the last match win, so it needs the lowest cost first. The stable sort
    // keeps file order among equal costs, where the later record therefore wins.
    std::stable_sort(collection.penalties.begin(), collection.penalties.end(),
                     [](const Penalty& a, const Penalty& b) { return a.cost < b.cost; });
    return collection;
}

// ---- Printer

ByRarity<double> CardCollection::printer_rates(const CardPool& pool) const
{
    // Rarities without a card in the pool drop out and the others are scaled up to 100 percent.
    // With weights 74, 20, 5, 1 and no legend card, the total is 99 and bronze gets about 74.7. A
    // total of 0 leaves all rates at 0 and avoids the division.
    double total = 0.0;
    for (const auto& [rarity, weight] : rarity_weights)
        total += pool[size_t(rarity)].empty() ? 0.0 : weight;
    ByRarity<double> rates{};
    for (const auto& [rarity, weight] : rarity_weights)
        if (!pool[size_t(rarity)].empty() && total > 0.0)
            rates[size_t(rarity)] = 100.0 * weight / total;
    return rates;
}

Texts CardCollection::roll_cards(const CardPool& pool, int count, Random& random) const
{
    const ByRarity<double> rates = printer_rates(pool);
    Texts ids;
    for (int i = 0; i < count; i++) {
        // Walks the rates and stops where the roll falls below zero. With rates 74, 20, 5, 1 a
        // roll of 95 goes to 21, then 1, then -4, which picks the third rarity.
        double rest = random.real() * 100.0;
        const Texts* found = nullptr;
        for (const auto& [rarity, weight] : rarity_weights) {
            if (rates[size_t(rarity)] <= 0.0)
                continue;
            // Set before the subtraction, so if rounding leaves a small rest after the last
            // rarity, that rarity is used. A rate above 0 also means its pool has cards, which
            // one_of needs.
            found = &pool[size_t(rarity)];
            rest -= rates[size_t(rarity)];
            if (rest < 0.0)
                break;
        }
        if (!found)
            break;
        ids.push_back(one_of(*found, random));
    }
    return ids;
}

std::string CardCollection::print_block_reason(const PlayerProfile& profile, const CardPool& pool,
                                               int count) const
{
    if (count < 1 || count > max_count)
        return format(tr("1〜%d枚まで印刷できます"), max_count);
    if (std::all_of(pool.begin(), pool.end(), [](const Texts& ids) { return ids.empty(); }))
        return tr("このキャラのカードがありません");
    // Widened before multiplying, because price times count could overflow an int.
    if (const int64_t cost = int64_t{price} * count; profile.shop_money < cost)
        return format(tr("ショップのお金が足りません(◎%d 必要)"), cost);
    return {};
}

std::vector<CardCollection::Printed> CardCollection::print_cards(PlayerProfile& profile,
                                                                 const CardPool& pool, int count,
                                                                 Random& random) const
{
    std::vector<Printed> printed;
    if (!print_block_reason(profile, pool, count).empty())
        return printed;
    for (std::string& id : roll_cards(pool, count, random))
        printed.push_back({std::move(id)});
    // Charges for the cards really rolled, not for the count asked. If the pool only has cards of
    // rarities with weight 0, the check above passes, but nothing is printed and the cost is 0.
    profile.add_shop_money(-int64_t{price} * int64_t(printed.size()));
    for (Printed& card : printed) {
        // Printed keeps no rarity, so it is found again by looking the id up in each pool. The
        // binary search needs every pool list sorted by id. A rate of 0 makes no premium draw at
        // all.
        for (size_t i = 0; i < pool.size(); i++)
            if (premium_rates[i] > 0.0 &&
                std::binary_search(pool[i].begin(), pool[i].end(), card.id))
                card.premium = random.chance(premium_rates[i]);
        if (card.premium)
            profile.add_premium(card.id);
        else
            profile.add_card(card.id);
    }
    return printed;
}

// ---- Selling

int CardCollection::sellable(const PlayerProfile& profile, const std::string& card_id)
{
    // Copies used in custom decks are held back: 3 owned and 1 in use leaves 2. If more are in use
    // than owned, the result is 0, not negative.
    return std::max(0, profile.card_count(card_id) - profile.custom_used(card_id));
}

CardCollection::Sale CardCollection::sell(PlayerProfile& profile, const battle::CardDatabase& cards,
                                          const std::map<std::string, int>& selection) const
{
    int64_t sold = 0, money = 0;
    for (const auto& [id, wanted] : selection) {
        const battle::CardDef* card = cards.known_card(id);
        // Asking for more than is spare sells what is spare. The ids are map keys, so each comes
        // up once and its count is not stale. Cards the database does not know stay with the
        // player, as they have no rarity to price.
        const int count = std::min(wanted, sellable(profile, id));
        if (!card || count <= 0)
            continue;
        profile.remove_card(id, count);
        sold += count;
        money += int64_t{count} * sell_value(card->rarity);
    }
    // The 64-bit sum is passed on as it is; only the figures in the returned Sale are narrowed to
    // int.
    profile.add_shop_money(money);
    return {saturate(sold), saturate(money)};
}

// ---- Starter decks

int CardCollection::card_cost(const battle::CardDef* card) const
{
    // An unknown card costs 0, so a deck naming one can still be totalled.
    return card ? rarity_cost[size_t(card->rarity)] : 0;
}

int CardCollection::total_cost(const battle::CardDatabase& cards, const Texts& card_ids) const
{
    int cost = 0;
    for (const std::string& id : card_ids)
        cost += card_cost(cards.known_card(id));
    return cost;
}

battle::StatValues CardCollection::penalty_for(int cost) const
{
    battle::StatValues bonus;
    // Tiers replace each other and do not add up. With tiers at 3 and 5, a cost of 4 gives the
    // first, 5 gives the second alone, and 2 gives no change.
    for (const Penalty& penalty : penalties)
        if (penalty.cost <= cost)
            bonus = penalty.stat_bonus;
    return bonus;
}

std::string CardCollection::penalty_text(int cost) const
{
    const battle::StatValues bonus = penalty_for(cost);
    Texts parts;
    // Stats that stay the same are left out. The format always writes the sign, so -10 reads as
    // such and a gain shows a plus.
    for (int i = 0; i < battle::STAT_COUNT; i++)
        if (const int amount = bonus[Stat(i)])
            parts.push_back(format("%s%+d", tr(STAT_NAMES[i]), amount));
    return join(parts, " / ");
}

std::shared_ptr<const battle::RelicDef> CardCollection::penalty_relic(int cost) const
{
    const battle::StatValues bonus = penalty_for(cost);
    // Covers both a cost below the first tier and a tier whose changes are all zero.
    if (bonus == battle::StatValues())
        return nullptr;
    const auto relic = std::make_shared<battle::RelicDef>();
    relic->id = PENALTY_RELIC_ID;
    relic->relic_name = tr("改造の代償");
    relic->text =
        format(tr("スターターデッキのカスタム(コスト%d)の代償: %s"), cost, penalty_text(cost));
    relic->stat_bonus = bonus;
    relic->charm = true;
    return relic;
}

std::string CardCollection::add_block_reason(const PlayerProfile& profile,
                                             const battle::CardDatabase& cards, int class_id,
                                             const Texts& custom_cards, const std::string& card_id,
                                             int cost_cap) const
{
    // The checks run from the card itself to the deck's cost, and the first that fails gives the
    // reason.
    const battle::CardDef* card = cards.known_card(card_id);
    if (!card)
        return tr("知らないカードです");
    if (!fits_deck(card, class_id))
        return tr("このキャラのデッキには入れられません");
    // Counts copies already in this deck: with 2 owned and 2 in, a third is refused.
    if (std::count(custom_cards.begin(), custom_cards.end(), card_id) >=
        profile.card_count(card_id))
        return tr("持っている枚数をすべて入れています");
    // A cap can only tighten the limit. With max_cost 5, a cap of 3 gives 3 and a cap of 8 still
    // gives 5. A deck at 4 plus a card costing 2 makes 6, which is over either.
    const int limit = cost_cap >= 0 ? std::min(max_cost, cost_cap) : max_cost;
    const int cost = total_cost(cards, custom_cards) + card_cost(card);
    if (cost > limit)
        return format(tr("コストが上限を超えます(%d / %d)"), cost, limit);
    return {};
}

} // namespace collection
