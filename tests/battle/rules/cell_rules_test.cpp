/*
 * Walks one unit through burning and collapsing cells and checks its column, HP and statuses after
 * each step. Fire and cataclysm are set through the cell rules, and the effect queue is then
 * settled before the results are read, because moves and deaths may still be pending until then.
 */
#include "battle/rules/cell_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(CellRules, FireMeetsWhoeverComesAndACataclysmDrivesThemOut)
{
    TestBattle battle(small_data(R"({
        "cards": [{"id": "cat", "hp": 9}, {"id": "rock", "type": 3, "hp": 9}],
        "keywords": {"statuses": {"freeze": {}}}})"));
    BattleState& state = battle.state;
    CellRules cells(battle.core);
    const auto settle = [&] { EffectQueue(battle.core).settle(); };
    cells.set_fire({ROW_PLAYER_FIELD, 0}, 4);
    BattleUnit& cat = battle.add_unit("cat", ROW_PLAYER_FIELD, 0);
    settle();
    // The fire of 4 takes the cat from 9 HP to 5 on arrival and is used up by it.
    EXPECT_EQ(cat.current_hp, 5);
    EXPECT_EQ(state.player_fire[0], 0);

    // Pushed into the only free cell, which burns: the ice melts, the fire bites.
    for (const int column : {2, 3, 4})
        battle.add_unit("rock", ROW_PLAYER_FIELD, column);
    cells.set_fire({ROW_PLAYER_FIELD, 1}, 2);
    StatusRules(battle.core).apply_status(Target::of_unit(cat.instance_id), Status::FREEZE, 1);
    cells.apply_cataclysm(Side::PLAYER, 0, 2);
    settle();
    EXPECT_EQ(cat.column, 1);
    EXPECT_EQ(cat.current_hp, 3);
    EXPECT_EQ(cat.statuses[Status::FREEZE], 0);

    cells.apply_cataclysm(Side::PLAYER, 1, 1); // nowhere left to go
    settle();
    EXPECT_FALSE(cat.alive);
    // Cell 0 was closed for 2 and cell 1 for 1, so a single tick reopens cell 1 and leaves cell 0
    // shut.
    cells.tick_cataclysm();
    EXPECT_FALSE(cells.cell_open(Side::PLAYER, 0));
    EXPECT_TRUE(cells.cell_open(Side::PLAYER, 1));
}
