/*
 * Checks that the enemy's attacks end at once when its hero falls in the middle of them.
 */
#include "battle/rules/turn_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "cards": [
        {"id": "imp", "hp": 1, "atk": 1},
        {"id": "ogre", "hp": 9, "atk": 30},
        {"id": "avenger", "hp": 1, "keywords": {"counter": 1}, "effects": [
            {"trigger": "on_death", "target": "enemy_hero", "action": "damage", "params": {"value": 20}}]}],
    "keywords": {"keywords": [{"id": "counter", "value": true}]}})");

} // namespace

TEST(AttackRules, TheEnemyStopsAttackingWhenItsHeroHasFallen)
{
    TestBattle battle(DATA);
    battle.add_unit("avenger", ROW_PLAYER_FIELD, 0);
    // The imp kills the avenger in column 0, whose death effect deals 20 to the enemy hero.
    battle.add_unit("imp", ROW_ENEMY_FIELD, 0); // both die, and the hero with them
    battle.add_unit("ogre", ROW_ENEMY_FIELD, 1);
    TurnRules(battle.core).end_standby();
    EXPECT_TRUE(battle.state.finished);
    // The ogre's 30 would have met an empty column and felled the hero, so untouched hp prove that
    // it didn't attack.
    EXPECT_EQ(battle.state.player_hero.hp, 20);
}
