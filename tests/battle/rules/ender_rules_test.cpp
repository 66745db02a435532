/*
 * Plays the start of several turns and checks when the waves of late enemies are announced, arrive
 * or hold back. The state carries over from turn to turn, so the order of the calls matters: a
 * wave that still stands blocks the next one.
 */
#include "battle/rules/ender_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/test_battle.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(EnderRules, EachWaveWaitsForTheLastAndIsStronger)
{
    TestBattle battle(small_data(R"({
        "balance": {"game_ender": {"enabled": true, "card": "reaper", "turn": 4, "warn_turns": 1,
                                   "waves": [{"count": 1}, {"count": 6}], "wave_atk": 2,
                                   "keyword_pool": [{"keyword": "pierce"}, {"keyword": "double"}]}},
        "cards": [{"id": "reaper", "hp": 5, "atk": 1}],
        "keywords": {"keywords": [{"id": "pierce"}, {"id": "double"}]}})"));
    BattleState& state = battle.state;
    const auto begin_turn = [&](int turn) {
        state.turn = turn;
        EnderRules(battle.core).turn_start();
        return battle.events();
    };
    EXPECT_EQ(begin_turn(2), "");
    EXPECT_EQ(begin_turn(3), "GameEnderWarning");
    EXPECT_EQ(begin_turn(4), "GameEnderWave EnemyAnnounced GameEnderAppeared");
    const BattleUnit& first = battle.core.unit(state.enemy_standby[2]);
    EXPECT_EQ(first.all_keywords().size(), 1);
    // Turn 5 brings nothing because the first reaper is still alive.
    EXPECT_EQ(begin_turn(5), "");

    LifeRules(battle.core).destroy(first.instance_id);
    EffectQueue(battle.core).settle();
    begin_turn(6);
    const BattleUnit& second = battle.core.unit(state.enemy_standby[0]);
    // The second wave adds wave_atk once to the card's own attack: 1 + 2 = 3. Its six units meet
    // five cells, so one has to wait.
    EXPECT_EQ(second.current_atk, 3);
    EXPECT_EQ(second.all_keywords().size(), 2); // one more for the one that fell
    EXPECT_EQ(state.ender_waiting, 1);          // there was no room for the sixth
}
