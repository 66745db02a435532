/*
 * Turns cards of a run's deck into dishes that raise its stats. Kitchen sets up a deck of silver,
 * gold, silver and the rarities a dish asks for; Cooking then tells whether a dish is due, picks
 * one, and cooks or passes it. Either way that dish is used up.
 */
#include "run/rewards/cooking.h"

#include "battle/small_data.h"
#include "run/rules/run_figures.h"

#include <gtest/gtest.h>

using namespace run;
using battle::Rarity;

namespace {

struct Kitchen {
    RunCore core;

    explicit Kitchen(const char* rarities)
    {
        const auto data = std::make_shared<RunData>();
        data->battle = small_data(R"({
            "characters": [{"id": "hero"}],
            "cards": [{"id": "s", "type": 1, "hp": 1, "rarity": "silver"},
                      {"id": "g", "type": 1, "hp": 1, "rarity": "gold"}]})");
        // At a chance of 100 luck plays no part: roll_due fails for want of a legend, of cards or
        // of dishes.
        Json file = Json::parse(R"({"cooking": {"chance": 100, "dishes": [
            {"id": "soup", "name": "汁", "stat": "max_hp", "value": 3, "result": "+{value}"},
            {"id": "tea", "stat": "initial_ap", "value": 1}]}})");
        file["cooking"]["rarities"] = Json::parse(rarities);
        data->packs = std::make_shared<PackConfig>(PackConfig::read(file, data->battle->tags));
        core.data = data;
        core.state = RunState::create(data->battle->cards, "hero", {"s", "g", "s"});
        core.state.hp_carry = 10;
        core.state.pack_legend = true;
    }
};

} // namespace

TEST(Cooking, TakesOneCardOfEachRarity)
{
    Kitchen kitchen(R"(["silver", "gold"])");
    RunState& run = kitchen.core.state;
    Cooking cook(kitchen.core);
    // Places must follow the order of the rarities, and {1, 0} is gold before silver. The others
    // are one card too few, the same card twice with no gold, and a place outside the deck.
    for (const Cooking::Places& wrong : {Cooking::Places{1, 0}, {0}, {0, 0}, {0, 7}})
        EXPECT_FALSE(cook.cook("soup", wrong));
    EXPECT_EQ(run.deck.size(), 3u);

    const int full = RunFigures(kitchen.core).max_hp();
    EXPECT_TRUE(cook.cook("soup", {2, 1}));
    EXPECT_EQ(run.deck.size(), 1u);
    EXPECT_EQ(RunFigures(kitchen.core).max_hp(), full + 3);
    EXPECT_EQ(run.hp_carry, 13); // it heals, too
    base::Random random(1);
    for (int i = 0; i < 9; ++i)
        EXPECT_EQ(cook.pick_dish(random), "tea"); // the soup is eaten
    EXPECT_EQ(kitchen.core.data->packs->cooking.dish("soup").result, "+3");
}

TEST(Cooking, TheSameRarityTwiceNeedsTwoCards)
{
    Kitchen kitchen(R"(["silver", "silver"])");
    Cooking cook(kitchen.core);
    base::Random random(1);
    // Silver lies at 0 and 2, and 0 is already chosen.
    EXPECT_EQ(cook.cards_of(Rarity::SILVER, {0}), Cooking::Places{2});
    EXPECT_TRUE(cook.roll_due(random));
    EXPECT_TRUE(cook.cook("tea", {0, 2}));
    EXPECT_EQ(kitchen.core.state.stats_bonus.at("initial_ap"), 1);
    // The soup is still there, but the deck has only its gold card left.
    EXPECT_FALSE(cook.roll_due(random)); // nothing left for the pot
}

TEST(Cooking, ComesOnceForEachDishAfterTheFirstLegend)
{
    Kitchen kitchen(R"(["silver"])");
    base::Random random(1);
    Cooking cook(kitchen.core);
    kitchen.core.state.pack_legend = false;
    EXPECT_FALSE(cook.roll_due(random));
    // Without a legend no draw is spent, so the state is still that of a new random.
    EXPECT_EQ(random.state(), base::Random(1).state());
    kitchen.core.state.pack_legend = true;
    for (int dishes = 2; dishes > 0; --dishes) {
        ASSERT_TRUE(cook.roll_due(random));
        cook.pass_dish(cook.pick_dish(random));
    }
    EXPECT_FALSE(cook.roll_due(random));
}
