/*
 * Checks how enemies move from the standby row to the field, and what happens to those that can't.
 * Both tests put units straight onto the board and call the rules themselves, without a full turn
 * around them. A small lambda plays one enemy phase and returns the state as text, so each
 * expected line is one phase and their order matters.
 */
#include "battle/rules/advance_rules.h"
#include "battle/rules/attack_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/test_battle.h"

#include "base/format.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(AdvanceRules, WhoeverFindsNoWayForwardFightsFromTheRear)
{
    TestBattle battle(small_data(R"({
        "balance": {"rear_shift_fails": 2},
        "cards": [{"id": "cat", "hp": 7}, {"id": "charger", "hp": 3, "keywords": ["assault"]}],
        "keywords": {"keywords": [{"id": "assault"}, {"id": "rear"}, {"id": "rear_prep"}, {"id": "striving", "value": true}],
                     "statuses": {"stun": {}}}})"));
    // Three of the four front columns tested here are taken, which leaves column 3 as the one way
    // forward.
    for (const int column : {0, 1, 2})
        battle.add_unit("cat", ROW_ENEMY_FIELD, column);
    BattleUnit& cat = battle.add_unit("cat", ROW_ENEMY_STANDBY, 0);
    const BattleUnit& charger = battle.add_unit("charger", ROW_ENEMY_STANDBY, 2);
    const BattleUnit& late = battle.add_unit("cat", ROW_ENEMY_STANDBY, 3);
    // Current and maximum hp differ, so that the halving of each shows up on its own.
    cat.current_hp = 5;
    StatusRules(battle.core).apply_status(Target::of_unit(cat.instance_id), Status::STUN, 1);

    const auto advance = [&] {
        AdvanceRules(battle.core).advance_enemies();
        return format("%d of 2, %d/%d", cat.advance_fails, cat.current_hp, cat.max_hp);
    };
    EXPECT_EQ(advance(), "0 of 2, 5/7"); // the stun alone held it
    // The charger gets the free column ahead of the cat that stands right behind it, so "assault"
    // goes before the others.
    EXPECT_EQ(battle.state.enemy_field[3], charger.instance_id);
    EXPECT_EQ(late.row, ROW_ENEMY_STANDBY);
    EXPECT_EQ(advance(), "1 of 2, 5/7");
    EXPECT_EQ(advance(), "2 of 2, 5/7");
    // After 2 failed advances the next one turns the cat into a rear fighter. Both hp values are
    // halved and rounded up: 5 becomes 3 and 7 becomes 4.
    EXPECT_EQ(advance(), "2 of 2, 3/4");
    EXPECT_TRUE(cat.has_keyword(KeywordId::REAR));
}

TEST(AdvanceRules, AStunnedSkirmisherNeitherAdvancesNorAttacks)
{
    TestBattle battle(small_data(R"({
        "cards": [{"id": "archer", "atk": 2, "hp": 3, "keywords": ["skirmish"]}],
        "keywords": {"keywords": [{"id": "skirmish"}], "statuses": {"stun": {}}}})"));
    BattleUnit& archer = battle.add_unit("archer", ROW_ENEMY_STANDBY, 0);
    StatusRules(battle.core).apply_status(Target::of_unit(archer.instance_id), Status::STUN, 1);
    const int hp = battle.state.player_hero.hp;

    // A stun of 1 has to last through both calls of the first phase, the advance and the attack.
    // In the second phase it is gone, and the archer steps forward and deals its 2 in the same
    // phase.
    const auto enemy_phase = [&] {
        AdvanceRules(battle.core).advance_enemies();
        AttackRules(battle.core).attack(archer.instance_id);
        return format("row %d, %d lost", archer.row, hp - battle.state.player_hero.hp);
    };
    EXPECT_EQ(enemy_phase(), format("row %d, 0 lost", ROW_ENEMY_STANDBY));
    EXPECT_EQ(enemy_phase(), format("row %d, 2 lost", ROW_ENEMY_FIELD));
}
