/*
 * Reads the reward rules from JSON and works out what a finished run pays: shop money, charms and
 * card offers. pay joins these steps: the outcome gives charm points, the points buy rarities, the
 * rarities become charms, and a charm the profile does not take is sold. The other public path is
 * the gacha, where gacha_pull charges the profile only after gacha_block_reason has found nothing
 * against it. The rules stay constant while rolling; what changes is the profile and the random
 * generator, so the order of the draws decides what a given generator state yields.
 */
#include "profile/run_rewards.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/log.h"
#include "base/number.h"
#include "charm/charm_generator.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace profile {
namespace {

// The result is indexed by Rarity. Negative numbers become 0, which the rolls treat as a rarity
// that cannot be drawn.
RunRewards::RarityValues read_rarities(const Json& table)
{
    RunRewards::RarityValues values{};
    for (size_t i = 0; i < values.size(); i++)
        values[i] = std::max(0.0, get_real(table, battle::name_of(Rarity(i))));
    return values;
}

double total(const RunRewards::RarityValues& weights)
{
    double sum = 0.0;
    for (const double weight : weights)
        sum += weight;
    return sum;
}

Rarity read_rarity(const Json& record)
{
    // A missing or unknown name ends up as bronze, so a rule always has a rarity.
    return battle::find_rarity(get_text(record, "rarity", "bronze")).value_or(Rarity::BRONZE);
}

} // namespace

// ---- The file

RunRewards RunRewards::read(const Json& file)
{
    RunRewards rewards;
    const Json& points = get_object(file, "charm_points");
    // Each pair holds the points at the start of a floor and at its boss; charm_points_for takes a
    // value between the two.
    for (const Json& pair : get_list(points, "floors"))
        if (pair.is_array() && pair.size() == 2)
            rewards.charm_floor_points.emplace_back(as_real(pair[0]), as_real(pair[1]));
        else
            log_error("RunRewards: %s",
                      tr("charm_points.floors は [0歩目, ボスの歩目] で書いてください"));
    rewards.charm_clear_points = get_real(points, "clear");
    rewards.charm_prices = read_rarities(get_object(file, "charm_prices"));
    for (const Json& tier : get_list(file, "charm_tiers"))
        rewards.charm_tiers.push_back({get_real(tier, "min"),
                                       read_rarities(get_object(tier, "rarity_weights")),
                                       get_int(tier, "max_count")});
    // roll_rarities takes the last tier whose min is reached, which needs them in rising order.
    // The stable sort keeps the order of the file for equal mins, so the later one of those
    // applies.
    std::stable_sort(rewards.charm_tiers.begin(), rewards.charm_tiers.end(),
                     [](const Tier& a, const Tier& b) { return a.min < b.min; });

    const Json& money = get_object(file, "shop_money");
    for (const Json& amount : get_list(money, "floor_clear"))
        rewards.floor_clear_money.push_back(as_int(amount));
    rewards.defeat_money_rate = get_real(money, "defeat_rate", 0.5);

    const Json& cards = get_object(file, "floor_cards");
    rewards.card_all_chance = get_real(cards, "all_card_chance", 10.0);
    // A card the player owns weighs 1, so with this lower bound one that is not owned is never the
    // less likely pick.
    rewards.card_unowned_weight = std::max(1.0, get_real(cards, "unowned_weight", 1.0));
    for (const Json& rule : get_list(cards, "floors")) {
        const Json& upgrade = get_object(rule, "upgrade");
        // Without an upgrade object the choices are 0, and that is what switches the upgrade off
        // in roll_card_offers; read_rarity alone would still name bronze.
        rewards.floor_cards.push_back({read_rarity(rule), get_int(rule, "choices", 1),
                                       get_real(upgrade, "chance"), read_rarity(upgrade),
                                       upgrade.empty() ? 0 : get_int(upgrade, "choices", 1)});
    }
    for (size_t i = 0; i < rewards.sell_values.size(); i++)
        rewards.sell_values[i] =
            std::max(0, get_int(get_object(file, "sell_values"), battle::name_of(Rarity(i))));

    const Json& gacha = get_object(file, "gacha");
    rewards.gacha_cost = get_int(gacha, "cost", 100);
    rewards.gacha_max_pulls = std::max(1, get_int(gacha, "max_pulls", 10));
    rewards.gacha_weights = read_rarities(get_object(gacha, "rarity_weights"));
    // Problems are only logged and the rules are returned all the same. The methods below
    // therefore keep their own guards for empty tables and weights that sum to 0.
    for (const std::string& problem : rewards.problems())
        log_error("RunRewards: %s", problem);
    return rewards;
}

Texts RunRewards::problems() const
{
    Texts problems;
    const auto report = [&](bool wrong, const char* text, const auto&... values) {
        if (wrong)
            problems.push_back(format(tr(text), values...));
    };
    report(charm_floor_points.empty(), "charm_points.floors がありません");
    report(charm_tiers.empty(), "charm_tiers がありません");
    for (const Tier& tier : charm_tiers)
        report(total(tier.weights) <= 0.0, "charm_tiers(min %s): rarity_weights の合計が0です",
               tier.min);
    report(floor_clear_money.empty(), "shop_money.floor_clear がありません");
    for (const OfferRule& rule : floor_cards)
        report(rule.choices < 1, "floor_cards: choices は1以上にしてください");
    for (size_t i = 0; i < sell_values.size(); i++) {
        report(charm_prices[i] <= 0.0, "charm_prices の %s がないか0以下です",
               battle::name_of(Rarity(i)));
        report(sell_values[i] <= 0, "sell_values に %s がありません", battle::name_of(Rarity(i)));
    }
    report(gacha_cost <= 0, "gacha.cost が0以下です");
    report(total(gacha_weights) <= 0.0, "gacha.rarity_weights の合計が0です");
    return problems;
}

// ---- Charms

double RunRewards::charm_points_for(const run::RunOutcome& outcome) const
{
    if (outcome.forfeited)
        return 0.0;
    double points = charm_clear_points;
    if (!outcome.cleared && !charm_floor_points.empty()) {
        // Floors count from 1. The value is held between 1 and the number of pairs, so reaching
        // floor 5 with three pairs uses index 2.
        const size_t floor =
            std::min(size_t(std::max(1, outcome.floors_reached)), charm_floor_points.size()) - 1;
        const auto [first, last] = charm_floor_points[floor];
        // With the pair [10, 30] and half of the floor done, this gives 10 + 20 * 0.5 = 20; a
        // reward_rate of 1.5 then makes it 30.
        points = first + (last - first) * outcome.floor_progress();
    }
    return std::max(0.0, points * outcome.reward_rate);
}

std::vector<Rarity> RunRewards::roll_rarities(double points, Random& random) const
{
    std::vector<Rarity> rarities;
    if (charm_tiers.empty())
        return rarities;
    // Points below every min still get the lowest tier. With mins of 0, 50 and 100, 70 points end
    // at the second.
    const Tier* tier = &charm_tiers.front();
    for (const Tier& each : charm_tiers)
        if (each.min <= points)
            tier = &each;
    double left = points;
    // The points are a budget. With 100 points and prices of 60 and 30, drawing the 60 first
    // leaves 40, so only the 30 can follow, and the last 10 buy nothing. The tier's max_count may
    // end it sooner.
    while (int(rarities.size()) < tier->max_count) {
        RarityValues weights = tier->weights;
        // Weights are copied anew for each draw and those of rarities that cost too much are
        // cleared. The small margin lets a price equal to what is left pass despite rounding in
        // the subtraction.
        for (size_t i = 0; i < weights.size(); i++)
            if (charm_prices[i] <= 0.0 || charm_prices[i] > left + 0.0001)
                weights[i] = 0.0;
        // This check also guarantees that the search from the end below finds a weight above 0 and
        // stops.
        if (total(weights) <= 0.0)
            break;
        int picked = pick_weighted(weights, random);
        for (int i = 0; picked < 0; i++) // rounding ran past the end: the last that may be
            if (weights[weights.size() - 1 - size_t(i)] > 0.0)
                picked = int(weights.size()) - 1 - i;
        rarities.push_back(Rarity(picked));
        left -= charm_prices[size_t(picked)];
    }
    return rarities;
}

// ---- Money

int RunRewards::floor_money(int floors) const
{
    if (floors <= 0 || floor_clear_money.empty())
        return 0;
    // Beyond the end of the table the last amount applies: with {100, 250}, three floors pay 250,
    // as do two.
    return floor_clear_money[std::min(size_t(floors), floor_clear_money.size()) - 1];
}

int RunRewards::shop_money_for(const run::RunOutcome& outcome) const
{
    if (outcome.forfeited)
        return 0;
    const int floors = outcome.floors_cleared();
    double money = floor_money(floors);
    // A defeat adds part of the way to the next floor's amount. With {100, 250}, one floor
    // cleared, half of the next done and a rate of 0.5, it is 100 + 150 * 0.5 * 0.5 = 137.5 before
    // the two rates and the rounding. Past the table's end the difference is 0.
    if (!outcome.cleared)
        money += (floor_money(floors + 1) - money) * outcome.floor_progress() * defeat_money_rate;
    return std::max(0, round_to_int(money * outcome.reward_rate * outcome.contract_rate));
}

// ---- Premium cards

std::vector<RunRewards::CardOffer> RunRewards::roll_card_offers(const run::RunOutcome& outcome,
                                                                const battle::CardDatabase& cards,
                                                                const PlayerProfile& profile,
                                                                Random& random) const
{
    std::vector<CardOffer> offers;
    if (outcome.forfeited)
        return offers;
    const battle::Character* character = cards.characters().find(outcome.character_id);
    // A character that is not found gets class 0, the same as the pool of all cards below.
    const collection::CardPool own =
        collection::card_pool(cards, character ? character->class_id : 0);
    const collection::CardPool all = collection::card_pool(cards, 0);
    const size_t count =
        std::min(floor_cards.size(), size_t(std::max(0, outcome.floors_cleared())));
    for (size_t i = 0; i < count; i++) {
        const OfferRule& rule = floor_cards[i];
        CardOffer offer{.floor = int(i) + 1, .rarity = rule.rarity};
        // The test of the choices comes first, so a rule without an upgrade takes no number from
        // the generator. Swapping the two would shift all later draws.
        offer.upgraded = rule.upgrade_choices > 0 && random.real() < rule.upgrade_chance;
        if (offer.upgraded)
            offer.rarity = rule.upgrade_rarity;
        // pick_cards removes what it draws from the lists it is given. Fresh copies keep one
        // floor's draws from shrinking the pools of the next.
        collection::CardPool own_left = own;
        collection::CardPool all_left = all;
        offer.choices =
            pick_cards(own_left, all_left, offer.rarity,
                       offer.upgraded ? rule.upgrade_choices : rule.choices, profile, random);
        // A floor with nothing to offer is left out, so an offer's index may differ from its
        // floor; pay goes by the floor number.
        if (!offer.choices.empty())
            offers.push_back(std::move(offer));
    }
    return offers;
}

Texts RunRewards::pick_cards(collection::CardPool& own, collection::CardPool& all, Rarity rarity,
                             int count, const PlayerProfile& profile, Random& random) const
{
    Texts picked;
    Texts& own_ids = own[size_t(rarity)];
    Texts& all_ids = all[size_t(rarity)];
    while (int(picked.size()) < count && !(own_ids.empty() && all_ids.empty())) {
        const bool from_all = random.chance(card_all_chance);
        // The whole condition before the question mark picks the list: all cards if the chance
        // says so and some are left, or if the own list is empty. As the loop runs only while one
        // of them has cards, the chosen list is never empty.
        Texts& ids = (from_all && !all_ids.empty()) || own_ids.empty() ? all_ids : own_ids;
        const int index = pick_weighted(ids, random, [&](const std::string& id) {
            return profile.premium_count(id) > 0 ? 1.0 : card_unowned_weight;
        });
        // A negative index means that no pick came out of the weights; the last card is taken
        // then.
        const auto place = index < 0 ? ids.end() - 1 : ids.begin() + index;
        picked.push_back(*place);
        ids.erase(place);
    }
    return picked;
}

void RunRewards::grant_card(PlayerProfile& profile, const std::string& card_id)
{
    profile.add_card(card_id);
    profile.add_premium(card_id);
    // The offer that held the card is emptied, not erased: its position stands for the floor, and
    // the offers behind it must keep theirs.
    const auto offer =
        std::find_if(profile.card_offers.begin(), profile.card_offers.end(),
                     [&](const Texts& choices) { return base::contains(choices, card_id); });
    if (offer != profile.card_offers.end())
        offer->clear();
}

// ---- All together

RunRewards::Payment RunRewards::pay(const run::RunOutcome& outcome,
                                    const battle::CardDatabase& cards, PlayerProfile& profile,
                                    Random& random) const
{
    Payment payment{.shop_money = shop_money_for(outcome),
                    .charm_points = charm_points_for(outcome)};
    std::vector<charm::Charm> drops;
    charm::CharmGenerator generator(*profile.defs);
    for (const Rarity rarity : roll_rarities(payment.charm_points, random))
        drops.push_back(generator.generate(rarity, random, profile.take_uid()));
    for (charm::Charm& charm : drops) {
        // The charm is passed without a move, so it is still whole afterwards for either list. On
        // refusal its rarity is read for the price before it is moved away.
        if (profile.add_charm(charm)) {
            payment.drops.push_back(std::move(charm));
        } else {
            payment.shop_money += sell_value(charm.rarity);
            payment.sold_overflow.push_back(std::move(charm));
        }
    }
    // The money is booked once, after the loop, so that the charms sold for lack of room are
    // included both here and in the payment shown.
    profile.add_shop_money(payment.shop_money);
    payment.card_offers = roll_card_offers(outcome, cards, profile, random);
    profile.card_offers.clear();
    for (const CardOffer& offer : payment.card_offers) {
        // Offers come with rising floors, and growing the list to each floor fills skipped ones
        // with empty choices. Offers for floors 1 and 3 give three places, the second one empty.
        // What was left from an earlier run has been cleared before.
        profile.card_offers.resize(size_t(offer.floor));
        profile.card_offers.back() = offer.choices;
    }
    return payment;
}

// ---- Gacha

std::string RunRewards::gacha_block_reason(const PlayerProfile& profile, int count) const
{
    if (count < 1 || count > gacha_max_pulls)
        return format(tr("1〜%d回で選んでください"), gacha_max_pulls);
    if (profile.is_over_limit())
        return format(tr("お守りが上限(%d個)を超えています。売って減らしてください"),
                      profile.defs->max_owned);
    if (profile.free_space() < count)
        return tr("お守りを入れる場所が足りません。売って減らしてください");
    // The price is worked out in 64 bits, since cost times count might not fit an int. An empty
    // text at the end means that the pull may go ahead.
    if (const int64_t price = int64_t{gacha_cost} * count; profile.shop_money < price)
        return format(tr("ショップのお金が足りません(◎%d 必要)"), price);
    return {};
}

Rarity RunRewards::roll_gacha_rarity(Random& random) const
{
    if (total(gacha_weights) <= 0.0)
        return Rarity::BRONZE;
    return Rarity(std::max(0, pick_weighted(gacha_weights, random)));
}

std::vector<charm::Charm> RunRewards::gacha_pull(PlayerProfile& profile, int count,
                                                 Random& random) const
{
    std::vector<charm::Charm> pulled;
    if (!gacha_block_reason(profile, count).empty())
        return pulled;
    // The price for all pulls is taken at once. The check above has compared free_space with
    // count, so what add_charm returns is not looked at in the loop.
    profile.add_shop_money(-int64_t{gacha_cost} * count);
    charm::CharmGenerator generator(*profile.defs);
    for (int i = 0; i < count; i++) {
        const Rarity rarity = roll_gacha_rarity(random);
        pulled.push_back(generator.generate(rarity, random, profile.take_uid()));
        profile.add_charm(pulled.back());
    }
    return pulled;
}

int RunRewards::grant_charms(PlayerProfile& profile, int count, Random& random)
{
    // The weights add up to 1, so they read as shares: half of the draws fall on the first rarity
    // and one in twenty on the fourth.
    constexpr RarityValues WEIGHTS{.5, .3, .15, .05};
    charm::CharmGenerator generator(*profile.defs);
    int added = 0;
    for (int i = 0; i < count; i++) {
        const auto rarity = Rarity(pick_weighted(WEIGHTS, random));
        // add_charm's answer counts as 0 or 1, so the sum is the number of charms taken. Unlike in
        // pay, a refused charm brings no money.
        added += profile.add_charm(generator.generate(rarity, random, profile.take_uid()));
    }
    return added;
}

} // namespace profile
