/*
 * Checks what a finished run earns and how the player's profile takes it in: points turned into
 * charms, shop money, offers of premium cards, and pulls of the gacha. A test sets the figures it
 * needs in a fresh RunRewards, small enough to work out the expected amounts by hand, and draws
 * from a seeded Random wherever chance plays a part. Payment and gacha change the profile, so both
 * are judged by what they leave in it as well as by what they return.
 */
#include "profile/run_rewards.h"

#include "battle/small_data.h"
#include "charm/charm_trade.h"

#include <gtest/gtest.h>

using namespace profile;

TEST(RunRewards, PayForEachPartOfTheWay)
{
    RunRewards rewards;
    // Along a floor the points climb from the first figure to the second: 7 of 14 steps on the
    // first floor give 4 + 10 / 2 = 9. The third floor has no pair of its own and is expected to
    // stay at 30, the end of the last pair.
    rewards.charm_floor_points = {{4, 14}, {16, 30}};
    rewards.charm_clear_points = 70;
    // These are running totals, so a clear gives 500 and not the sum of all three. On the way a
    // floor adds half of its own increase times the share of steps done: the third floor at 14 of
    // 14 steps stands at 250 + 250 / 2 = 375.
    rewards.floor_clear_money = {100, 250, 500};
    struct Case {
        const char* run;
        bool cleared;
        int map_index, steps;
        double level_rate, contract_rate, points;
        int money;
    };
    // The cleared row gives 70 * 1.3 = 91 points, without the contract rate, and 500 * 1.3 * 1.25
    // = 812.5 in money, rounded to 813.
    const Case cases[] = {
        {"at once", false, 0, 0, 1, 1, 4, 0},
        {"half of the first floor", false, 0, 7, 1, 1, 9, 25},
        {"half of the second floor", false, 1, 7, 1, 1, 23, 138}, // 100 + 150 / 4
        {"by the last boss", false, 2, 14, 1, 1, 30, 375},
        {"contracts pay in money only", false, 0, 7, 1, 2, 9, 50},
        {"cleared", true, 3, 1, 1.3, 1.25, 91, 813},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.run);
        run::RunOutcome outcome =
            run::RunOutcome::make("hero", c.cleared, c.map_index, 3, c.steps, 14);
        outcome.reward_rate = c.level_rate;
        outcome.contract_rate = c.contract_rate;
        EXPECT_DOUBLE_EQ(rewards.charm_points_for(outcome), c.points);
        EXPECT_EQ(rewards.shop_money_for(outcome), c.money);
        outcome.forfeited = true;
        EXPECT_EQ(rewards.charm_points_for(outcome) + rewards.shop_money_for(outcome), 0);
    }
}

TEST(RunRewards, CharmsAreBoughtUntilThePointsAreSpent)
{
    RunRewards rewards;
    // A price of 0 keeps a rarity out of the draw, however heavy its weight below.
    rewards.charm_prices = {10, 20, 0, 0};
    rewards.charm_tiers = {{.min = 0, .weights = {1, 1, 5, 5}, .max_count = 3}};
    for (uint64_t seed = 0; seed < 50; seed++) {
        Random random(seed);
        // Of 25 points a silver leaves 5, which buys nothing more. A bronze leaves 15, enough for
        // a second bronze but not for a silver, so the two never mix.
        const std::vector<Rarity> charms = rewards.roll_rarities(25, random);
        EXPECT_TRUE(charms == std::vector{Rarity::SILVER} ||
                    charms == std::vector(2, Rarity::BRONZE));
        // 99 points would pay for four silvers, so it is max_count that ends the draw.
        EXPECT_EQ(rewards.roll_rarities(99, random).size(), 3u);
        EXPECT_TRUE(rewards.roll_rarities(9, random).empty());
    }
}

TEST(RunRewards, NewPremiumCardsAreOfferedMoreOften)
{
    const auto data = small_data(R"({"characters": [{"id": "hero", "class": 1}], "cards": [
        {"id": "ant", "type": 1, "hp": 1, "class": 1}, {"id": "bee", "type": 1, "hp": 1, "class": 1},
        {"id": "owl", "type": 1, "hp": 1, "rarity": "gold"}]})");
    RunRewards rewards;
    rewards.card_all_chance = 0;
    rewards.card_unowned_weight = 3;
    rewards.floor_cards = {{.rarity = Rarity::BRONZE, .choices = 1},
                           {.rarity = Rarity::BRONZE,
                            .choices = 5,
                            .upgrade_chance = 1,
                            .upgrade_rarity = Rarity::GOLD,
                            .upgrade_choices = 2}};
    PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
    profile.add_premium("ant");
    const run::RunOutcome outcome = run::RunOutcome::make("hero", true, 3, 3, 14, 14);
    Random random(1);
    int bees = 0;
    for (int i = 0; i < 2000; i++) {
        const auto offers = rewards.roll_card_offers(outcome, data->cards, profile, random);
        ASSERT_EQ(offers.size(), 2u) << "one for each rule, however many floors were cleared";
        bees += offers[0].choices == Texts{"bee"};
        EXPECT_TRUE(offers[1].upgraded);
        EXPECT_EQ(offers[1].choices, Texts{"owl"}) << "from those of all, when the class has none";
    }
    // The bee weighs 3 against 1 for the ant already owned: 2000 * 3 / 4 = 1500. The margin is
    // about four standard deviations.
    EXPECT_NEAR(bees, 1500, 80);
}

TEST(RunRewards, CharmsWithoutRoomArePaidAndFavouritesStay)
{
    const auto defs = std::make_shared<charm::CharmDefs>();
    // There is room for a single charm. The 30 points buy three at 10 each, so one is kept and two
    // are sold at once for 30 each.
    defs->max_owned = 1;
    defs->overflow_allowance = 0;
    PlayerProfile profile(defs, "");
    RunRewards rewards;
    rewards.charm_prices = {10, 0, 0, 0};
    rewards.charm_tiers = {{.min = 0, .weights = {1, 0, 0, 0}, .max_count = 3}};
    rewards.charm_clear_points = 30;
    // Without money for the run itself, shop_money holds nothing but the proceeds of the sale.
    rewards.floor_clear_money = {};
    rewards.sell_values = {30, 0, 0, 0};
    Random random(1);
    const auto payment = rewards.pay(run::RunOutcome::make("hero", true, 3, 3, 14, 14),
                                     small_data("{}")->cards, profile, random);
    EXPECT_EQ(payment.drops.size(), 1u);
    EXPECT_EQ(payment.sold_overflow.size(), 2u);
    EXPECT_EQ(profile.shop_money, 2 * 30);

    const int uid = profile.charms[0].uid;
    profile.set_favorite(uid, true);
    EXPECT_EQ(charm::CharmTrade::sell(profile, rewards, {uid}).sold, 0);
    profile.set_favorite(uid, false);
    EXPECT_EQ(charm::CharmTrade::sell(profile, rewards, {uid}).sold, 1);
}

TEST(RunRewards, TheGachaTakesItsPriceOrNothing)
{
    struct Case {
        int money, owned, pulls, left;
    };
    // A pull costs 100, as 250 - 2 * 100 = 50 shows. Three pulls ask for 300 of 250; five exceed
    // both the 4 allowed at a time and the room for 3 + 1 charms; 4 + 1 and 3 + 2 charms exceed
    // that room too. Nothing is pulled in part.
    for (const Case& c : {Case{250, 0, 2, 50},
                          {250, 0, 3, 250},
                          {9999, 0, 5, 9999},
                          {250, 4, 1, 250},
                          {250, 3, 2, 250},
                          {250, 3, 1, 150}}) {
        SCOPED_TRACE(c.pulls);
        auto defs = std::make_shared<charm::CharmDefs>();
        defs->max_owned = 3;
        defs->overflow_allowance = 1;
        PlayerProfile profile(defs, "");
        profile.add_shop_money(c.money);
        for (int i = 0; i < c.owned; i++)
            profile.add_charm({.uid = profile.take_uid()});
        RunRewards rewards;
        rewards.gacha_max_pulls = 4;
        Random random(1);
        const auto pulled = rewards.gacha_pull(profile, c.pulls, random);
        EXPECT_EQ(profile.shop_money, c.left);
        EXPECT_EQ(profile.charm_count(), c.owned + int(pulled.size()));
        EXPECT_EQ(pulled.empty(), c.left == c.money);
    }
}
