#include "run/chest_opening.h"

#include "battle/small_data.h"
#include "run/run_figures.h"

#include <gtest/gtest.h>

TEST(ChestOpening, GivesOnlyWhatTheRunCanUse)
{
    const auto data = small_data(R"({
        "balance": {"special_gauge": {"max": 100}},
        "characters": [{"id": "hero"}],
        "cards": [{"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
                  {"id": "rain", "name": "雨", "type": 2, "cost": 0}],
        "loot_chest": {"enabled": true, "contents": {
            "bronze": [{"kind": "heal", "value": 5}],
            "silver": [{"kind": "card_hp", "value": 2}],
            "gold": [{"kind": "card_cost"}],
            "legend": [{"kind": "arts", "min": 30, "max": 30}]}}})");
    run::RunState state = run::RunState::create(data->cards, "hero", {"rain", "fox"});
    const int full = run::RunFigures(*data, state).max_hp();
    run::ChestOpening chests(*data, state, 7);
    using battle::Rarity;

    state.hp_carry = full;
    EXPECT_EQ(chests.open(Rarity::BRONZE).kind, "");
    state.hp_carry = full - 2;
    EXPECT_EQ(chests.open(Rarity::BRONZE).amount, 2);
    EXPECT_EQ(state.hp_carry, full);

    EXPECT_EQ(chests.open(Rarity::SILVER).card_id, "fox");
    EXPECT_EQ(state.deck[1].abilities, (std::vector<std::string>{"chest_hp", "chest_hp"}));
    EXPECT_EQ(chests.open(Rarity::GOLD).kind, ""); // a spell for nothing gets no cheaper

    state.special_gauge = 90;
    const run::ChestContent arts = chests.open(Rarity::LEGEND);
    EXPECT_EQ(arts.amount, 10);
    EXPECT_EQ(arts.popup, "アーツMAX");
}
