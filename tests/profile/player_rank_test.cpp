/*
 * Tests how points make a rank and how runs make a ranking. The rank is read from small documents,
 * so that each case fixes its own rate, and is then applied to a profile that starts with the
 * points of the case. The ranking is kept in memory with short lists and is filled run by run, and
 * the order of adding decides between equal scores.
 */
#include "profile/player_rank.h"

#include "profile/run_ranking.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace profile;

namespace {

// Grandmasters count in gm_points, all others in rank_points, so the points go where the rank will
// look for them.
PlayerProfile player(int points, bool grandmaster = false)
{
    PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
    (grandmaster ? profile.gm_points : profile.rank_points) = points;
    profile.grandmaster = grandmaster;
    return profile;
}

} // namespace

TEST(PlayerRank, LevelsGrowOnACurve)
{
    // Empty documents, so these are the built-in values.
    const PlayerRank usual = PlayerRank::read({}, {});
    const std::pair<int, int> cases[] = {{2, 44},     {3, 152},    {5, 530},
                                         {10, 2283},  {20, 8762},  {30, 18756},
                                         {40, 31970}, {50, 48214}, {51, 50000}};
    for (const auto& [level, points] : cases)
        EXPECT_EQ(usual.points_for_level(level), points) << level;
    // One point short of level 50 is still level 49.
    EXPECT_EQ(usual.level_of(48213), 49);
    EXPECT_EQ(usual.level_of(48214), 50);
    // 50000 - 48214 = 1786.
    EXPECT_EQ(usual.describe_points(48214).progress_text,
              "グランドマスター まで あと 1786 pt(累計 48214 pt)");
}

TEST(PlayerRank, RunsMoveTheRank)
{
    struct Case {
        int points;
        bool grandmaster;
        int score;
        bool cleared;
        double rate;
        int gain, after;
    };
    // 1500 * 1.2 = 1800. From 49000 a gain of 3000 is reported in full, but the points stop at
    // 50000, where the player becomes grandmaster. A grandmaster can lose points, though never
    // below 0: 100 - 100 = 0.
    const Case cases[] = {
        {0, false, 1500, false, 1.2, 1800, 1800}, {49000, false, 3000, true, 1, 3000, 50000},
        {500, true, 4000, true, 2, 1000, 1500},   {500, true, 1500, false, 2, -150, 350},
        {500, true, 3500, false, 1, -50, 450},    {100, true, 0, false, 1, -100, 0},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.score);
        PlayerProfile profile = player(c.points, c.grandmaster);
        // With a single entry the lottery can only draw this rate, whatever the random numbers
        // are.
        const PlayerRank ranks =
            PlayerRank::read({{"lottery", {{{"weight", 1}, {"rate", c.rate}}}}}, {});
        Random random(1);
        EXPECT_EQ(ranks.apply(profile, c.score, c.cleared, random).gain, c.gain);
        EXPECT_EQ(c.grandmaster ? profile.gm_points : profile.rank_points, c.after);
        // Reaching 50000 gives the title, and falling to 0 points does not take it back.
        EXPECT_EQ(profile.grandmaster, c.grandmaster || c.after == 50000);
    }
}

TEST(RunRanking, KeepsWhatStandsInSomeList)
{
    // No path and two places in each list.
    RunRanking ranking = RunRanking::load_from("", nullptr, 2);
    const auto add = [&](const char* character, int score, bool cleared, int turns) {
        return ranking.add({.character_id = character,
                            .cleared = cleared,
                            .score = score,
                            .stats = {{"turns", turns}, {"money_earned", score}}});
    };
    add("a", 100, true, 50);
    add("a", 100, false, 3);
    EXPECT_EQ(ranking.top("score")[0]->id, 1) << "the older of two equals";
    // The second run took only 3 turns, but it was not cleared.
    EXPECT_EQ(ranking.top("turns").size(), 1u) << "only cleared runs";
    const auto places = add("b", 50, true, 40);
    // 40 turns beat 50, so the new run leads this list. Its score of 50 finds both places taken by
    // the two runs with 100.
    EXPECT_EQ(places.at("turns"), 1);
    EXPECT_FALSE(places.count("score"));
    // Without a place among all scores, the run is still kept as the best of its own character.
    EXPECT_EQ(ranking.top("score", "b").size(), 1u);
    for (int score = 200; score < 210; score++)
        add("a", score, true, 10);
    EXPECT_EQ(ranking.top("score")[0]->score, 209);
    EXPECT_LE(ranking.to_json()["entries"].size(), 14u);
}
