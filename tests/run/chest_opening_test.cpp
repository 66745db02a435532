/*
 * Opens one chest after another for the same run and checks that each gives no more than the run
 * can take; a chest without any use comes back with an empty kind. ChestOpening works on the core
 * it was given, so the changes made to state between the calls decide what the next chest gives.
 * Each rarity has a single content, which leaves the seed no say in the kind.
 */
#include "run/chest_opening.h"

#include "battle/small_data.h"
#include "run/run_core.h"

#include <gtest/gtest.h>

TEST(ChestOpening, GivesOnlyWhatTheRunCanUse)
{
    const auto data = std::make_shared<run::RunData>();
    data->battle = small_data(R"({
        "balance": {"special_gauge": {"max": 100}},
        "characters": [{"id": "hero"}],
        "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
                  {"id": "rain", "name": "雨", "type": 2, "cost": 0}],
        "loot_chest": {"enabled": true, "contents": {
            "bronze": [{"kind": "heal", "value": 5}],
            "silver": [{"kind": "card_hp", "value": 2}],
            "gold": [{"kind": "card_cost"}],
            "legend": [{"kind": "arts", "min": 30, "max": 30}]}}})");
    run::RunCore core;
    core.data = data;
    run::RunState& state = core.state;
    state = run::RunState::create(data->battle->cards, "hero", {"rain", "fox"});
    const int full = run::RunFigures(core).max_hp();
    run::ChestOpening chests(core, 7);
    using battle::Rarity;

    state.hp_carry = full;
    EXPECT_EQ(chests.open(Rarity::BRONZE).kind, "");
    state.hp_carry = full - 2;
    EXPECT_EQ(chests.open(Rarity::BRONZE).amount, 2);
    EXPECT_EQ(state.hp_carry, full);

    // The deck keeps the order given, so fox is entry 1. The value 2 becomes the same mark twice.
    EXPECT_EQ(chests.open(Rarity::SILVER).card_id, "fox");
    EXPECT_EQ(state.deck[1].abilities, (std::vector<std::string>{"chest_hp", "chest_hp"}));
    EXPECT_EQ(chests.open(Rarity::GOLD).kind, ""); // a spell for nothing gets no cheaper

    state.special_gauge = 90;
    // 90 + 30 would pass the limit of 100, so only 10 are given.
    const run::ChestContent arts = chests.open(Rarity::LEGEND);
    EXPECT_EQ(arts.amount, 10);
    EXPECT_EQ(arts.popup, "アーツMAX");
}
