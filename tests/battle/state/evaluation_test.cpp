/*
 * Checks how a won battle turns into points, a rank and money. The scoring cases each start from
 * the same plain win and change at most one figure, so the distance from its 41 points is the
 * worth of that feat. The other test sets its own limit and rates to follow bonuses and payouts.
 */
#include "battle/state/evaluation.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// A win in 3 turns, with nothing else to be proud of.
BattleStatistics plain_win()
{
    return {.turns = 3,
            .overkill = 1,
            .final_hp = 9,
            .damage_taken = 5,
            .monsters_played = 1,
            .spells_played = 1,
            .converts = 1,
            .ally_deaths = 1};
}

} // namespace

TEST(Evaluation, ScoresWhatWasRemarkable)
{
    struct Case {
        const char* what;
        void (*change)(BattleStatistics&);
        int score;
    };
    // The plain win has 40 points for speed and 1 for overkill. Two more turns take 10 of the 40,
    // and by turn 40 only the overkill point is left, not a negative sum.
    const Case cases[] = {
        {"the third turn is still quick", [](BattleStatistics&) {}, 41},
        {"later ones cost points", [](BattleStatistics& s) { s.turns = 5; }, 31},
        {"in the end there are none left", [](BattleStatistics& s) { s.turns = 40; }, 1},
        {"overkill counts up to a limit", [](BattleStatistics& s) { s.overkill = 45; }, 70},
        {"five cards in a turn", [](BattleStatistics& s) { s.max_cards_turn = 5; }, 44},
        {"not a scratch", [](BattleStatistics& s) { s.damage_taken = 0; }, 56},
        {"the very last HP", [](BattleStatistics& s) { s.final_hp = 1; }, 61},
        {"nobody was lost", [](BattleStatistics& s) { s.ally_deaths = 0; }, 47},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        BattleStatistics win = plain_win();
        c.change(win);
        EXPECT_EQ(evaluate(win, {}).score, c.score);
    }
}

TEST(Evaluation, BonusesHaveALimitAndRanksPayByFloor)
{
    BattleStatistics win = plain_win();
    win.damage_taken = 0; // 15 points
    win.final_hp = 1;     // 20 points
    EvaluationConfig config;
    config.bonus_max = 20;
    config.rank_money = {{"S", 100}, {"B", 10}};
    config.rank_money_tier = {{"battle", 1.5}};
    const Evaluation evaluation = evaluate(win, config);
    EXPECT_EQ(evaluation.bonus_raw, 35);
    // The raw 35 are cut to 20 before they join the 41.
    EXPECT_EQ(evaluation.score, 61);
    EXPECT_EQ(evaluation.rank, 'B');
    // "elite" has no rate here, so that of "battle" applies: B on floor 3 pays 10 * 1.5 * 3 = 45.
    // Floor 0 pays as much as one floor.
    EXPECT_EQ(rank_money('S', "elite", 0, config), 150);
    EXPECT_EQ(rank_money('B', "elite", 3, config), 45);
}
