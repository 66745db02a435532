/*
 * Parses short JSON records into EnemyDef objects and checks what the reader makes of them:
 * clamped columns, dropped spawns, skills for a broken bar, the danger letter and the switch for
 * game enders. Each test goes through read(), which resolves card ids against one constant data
 * set. That set is shared but not changed, so the tests can run in any order.
 */
#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

const std::shared_ptr<const BattleData> DATA =
    small_data(R"({"cards": [{"id": "moth", "hp": 1}]})");

std::shared_ptr<const EnemyDef> read(const char* record)
{
    return read_enemy(Json::parse(record), *DATA);
}

} // namespace

TEST(EnemyReader, TheScheduleHoldsOnlyWhatCanCome)
{
    LogCapture log;
    const auto enemy = read(R"({"id": "e", "spawns": [
        {"announce_turn": 1, "column": 9, "card_id": "moth", "row": "front"},
        {"announce_turn": 2, "column": 2, "card_id": "nobody"}],
        "phase_shift": {"random_waves": [[{"card_id": "moth"}]]}})");
    // Comparing the whole list also shows that column 9 is pulled in to 4 without a message.
    EXPECT_EQ(log.lines, std::vector<std::string>{"EnemyDef: e: unknown card 'nobody'"});
    ASSERT_EQ(enemy->spawns.size(), 1u);
    EXPECT_EQ(enemy->spawns[0].column, 4);
    EXPECT_TRUE(enemy->spawns[0].front);
    EXPECT_EQ(enemy->phase_shift.random_waves.at(0).at(0).column, -1); // left open
    // The record gives no hp, which makes one bar of 1.
    EXPECT_EQ(enemy->hp_bars, std::vector<int>{1});
}

TEST(EnemyReader, ABrokenBarChangesItsSkills)
{
    const auto enemy = read(R"({"boss_skills": [
        {"id": "a", "kind": "thunder", "damage": 2, "broken": {"damage": 6}},
        {"id": "b", "kind": "afflict", "cycle": [{"status": "weak", "value": 2}, {"status": "stun"}]}]})");
    EXPECT_EQ(enemy->boss_skills[0].damage, 2);
    // The broken list runs parallel to boss_skills: entry 0 takes damage 6 from "broken" and keeps
    // the id that "broken" leaves out.
    EXPECT_EQ(enemy->broken_boss_skills[0].damage, 6);
    EXPECT_EQ(enemy->broken_boss_skills[0].id, "a");
    const std::vector<Affliction>& cycle = enemy->boss_skills[1].afflictions;
    EXPECT_EQ(cycle.at(0).keyword, KeywordId::WEAK);
    EXPECT_EQ(cycle.at(1).status, Status::STUN);
}

TEST(EnemyReader, TheDangerLetterFollowsTierAndStrength)
{
    struct Case {
        const char* record;
        const char* danger;
    };
    // In the elite tier either 20 hp or an atk_mult of 1.5 is enough for A, while 19 hp alone
    // stays at B. A boss gets S even with danger "X", but a record without a tier shows its own
    // letter.
    const Case cases[] = {
        {R"({})", "C"},
        {R"({"reward_tier": "elite", "hp": 20})", "A"},
        {R"({"reward_tier": "elite", "hp": 19})", "B"},
        {R"({"reward_tier": "elite", "hp": 5, "atk_mult": 1.5})", "A"},
        {R"({"reward_tier": "boss", "danger": "X"})", "S"},
        {R"({"danger": "神"})", "神"},
    };
    for (const Case& c : cases)
        EXPECT_EQ(read(c.record)->danger_letter(), c.danger) << c.record;
}

TEST(EnemyReader, GameEndersCanBeSwitchedOff)
{
    EXPECT_FALSE(read(R"({"game_ender": false})")->game_enders);
    const auto later = read(R"({"game_ender": {"turn_add": 3}})");
    EXPECT_TRUE(later->game_enders);
    EXPECT_EQ(later->ender_turn_add, 3);
}
