/*
 * Checks how player stats and the balance record are brought into usable ranges. Stats are built
 * from a base and a bonus, while balance values come from JSON through small_data(), where the log
 * shows which entries were objected to. What a record leaves out or gets wrong is expected at its
 * default.
 */
#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(PlayerStats, BonusesNeverGoBelowTheLeast)
{
    StatValues bonus;
    bonus[Stat::MAX_HP] = -40;
    bonus[Stat::DRAW_PER_TURN] = 1;
    StatValues base = default_stats();
    base[Stat::MAX_HP] = 30;
    const PlayerStats stats = PlayerStats::create(base, bonus);
    EXPECT_EQ(stats.max_hp, 1);
    EXPECT_EQ(stats.draw_per_turn, 3);
    // The text tells the change that took effect: 30 - 40 is raised to 1, which is 29 less, not
    // 40.
    EXPECT_EQ(stats.bonus_text(Stat::MAX_HP), "-29");
    EXPECT_EQ(stats.bonus_text(Stat::DRAW_PER_TURN), "+1");
    EXPECT_EQ(stats.bonus_text(Stat::INITIAL_AP), "");
}

TEST(Balance, RecordsReplaceTheUsualOnesWhole)
{
    LogCapture log;
    const auto data = small_data(
        R"({"balance": {"_note": 1, "hand_maximum": 3, "hand_max": 7, "turn_limit": "long",
        "board_columns": 6,
        "special_gauge": {"max": 80, "tap_sec": 5}, "ap_turn_boost": {"turns": [3, 6], "repeat_every": 4},
        "kill_combo": {"money_percent": 10}}})");
    const Balance& balance = data->balance;
    // Only two entries are reported; "_note" and the turn limit of the wrong type pass without a
    // line.
    ASSERT_EQ(log.lines.size(), 2u);
    EXPECT_EQ(log.lines[0], "Balance: board_columns: the screen draws 5, not 6");
    EXPECT_EQ(log.lines[1], "balance.json: unknown key 'hand_maximum'");
    EXPECT_EQ(balance.board_columns, 5);
    EXPECT_EQ(balance.hand_max, 7);
    EXPECT_EQ(balance.turn_limit, 30);
    EXPECT_EQ(balance.special_gauge.max, 80);
    EXPECT_EQ(balance.special_gauge.kill_points, 5);
    EXPECT_EQ(balance.special_gauge.tap_sec, balance.special_gauge.hold_sec);

    // Indexed by turn, with entry 0 unused. The boost grows on turns 3 and 6 and then every 4
    // turns, on 10 and 14.
    const int boosts[] = {0, 0, 0, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4};
    for (int turn = 1; turn <= 14; ++turn)
        EXPECT_EQ(balance.ap_turn_boost_for(turn), boosts[turn]) << turn;
    // Indexed by kills: the first one gives no step, and the steps end at 4.
    const int steps[] = {0, 0, 1, 2, 3, 4, 4};
    for (int kills = 0; kills <= 6; ++kills)
        EXPECT_EQ(balance.kill_combo_step(kills), steps[kills]) << kills;
    EXPECT_EQ(Balance().kill_combo_step(5), 0);
    EXPECT_EQ(Balance().ap_turn_boost_for(30), 0);
}

TEST(Balance, GameEndersNeedACardAndAWave)
{
    LogCapture log;
    // Returns whether the rules are still enabled after reading, as a request that lacks a card or
    // a wave is switched off.
    const auto enabled = [](const char* rules) {
        Json files = Json::parse(R"({"cards": [{"id": "end", "hp": 1}]})");
        files["balance"]["game_ender"] = Json::parse(rules);
        return BattleData::from_json(files)->balance.game_ender.enabled;
    };
    EXPECT_TRUE(enabled(R"({"enabled": true, "card": "end"})")); // one wave of one by default
    // An empty list of waves is not the same as none given, which gets the default wave.
    EXPECT_FALSE(enabled(R"({"enabled": true, "card": "end", "waves": []})"));
    EXPECT_FALSE(enabled(R"({"enabled": true, "card": "nobody"})"));
}
