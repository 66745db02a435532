/*
 * Checks how alert points turn into levels and how levels turn into buffs, with settings small
 * enough to follow by hand. Points and gathered buffs live in the RunState, while AlertSystem
 * holds the settings and changes the run through add_points.
 */
#include "run/map/alert_system.h"

#include "run/state/run_state.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

const Json SETTINGS = *parse(R"({
    "threshold": 10, "threshold_step": 5, "overkill_rate": 0.5, "per_step": [1, 2], "rank_bonus": {"S": 3},
    "buffs": [
        {"id": "claws", "name": "爪", "kind": "strengthen", "text": "ATK+{atk}", "max_count": 4,
         "levels": [{"atk": 1}, {"atk": 2.0}, {"atk": 3, "text": "とてもATK+{atk}"}]},
        {"id": "late", "name": "遅", "kind": "calamity", "min_level": 5, "warn_turns": 2, "levels": [{"turn": 8}]}]})");

const battle::BattleData DATA;

} // namespace

TEST(AlertSystem, LevelsComeFartherAndFartherApart)
{
    const AlertSystem alert = AlertSystem::read(SETTINGS, DATA);
    struct Case {
        int points, level, progress, gap;
    };
    // The gaps are 10, 15 and 20, so levels begin at 10, 25 and 45. 44 points are level 2 with 44
    // - 25 = 19 on the way to the next, and negative points count as none.
    for (const Case& c : {Case{-3, 0, 0, 10},
                          {9, 0, 9, 10},
                          {10, 1, 0, 15},
                          {25, 2, 0, 20},
                          {44, 2, 19, 20},
                          {45, 3, 0, 25}}) {
        SCOPED_TRACE(c.points);
        EXPECT_EQ(alert.level_of(c.points), c.level);
        EXPECT_EQ(alert.progress_of(c.points), c.progress);
        EXPECT_EQ(alert.next_gap(c.points), c.gap);
    }
    // Half of 7 is rounded down to 3. Past the end of per_step its last entry goes on, and a rank
    // without a bonus adds 0.
    EXPECT_EQ(alert.overkill_points(7), 3);
    EXPECT_EQ(alert.points_per_step(7), 2);
    EXPECT_EQ(alert.rank_points('S') + alert.rank_points('C'), 3);
    EXPECT_EQ(AlertSystem::enemy_rank(0, 13, 14), 3);
    EXPECT_EQ(AlertSystem::enemy_rank(2, 5, 14), 8);
    EXPECT_EQ(AlertSystem().level_of(24), 1);
}

TEST(AlertSystem, EachLevelBringsABuffThatStays)
{
    const AlertSystem alert = AlertSystem::read(SETTINGS, DATA);
    RunState run = RunState::from_json(Json::object());
    run.alert_seed = 5;
    // 30 points pass the levels at 25 and below, so two buffs arrive, both claws because late
    // needs level 5.
    const AlertChange change = alert.add_points(run, 30);
    EXPECT_EQ(change.after_level, 2);
    EXPECT_EQ(change.new_buffs, 2);
    EXPECT_EQ(run.alert_buffs[1].text, "ATK+2");

    // A run that goes on in another language.
    Json english = SETTINGS;
    english["buffs"][0].update({{"name", "Claws"}, {"text", "{atk} ATK"}});
    AlertBuff buff = run.alert_buffs[1];
    AlertSystem::read(english, DATA).retell(buff);
    EXPECT_EQ(buff.name, "Claws");
    EXPECT_EQ(buff.text, "2 ATK");
    EXPECT_EQ(buff.params, run.alert_buffs[1].params);

    alert.add_points(run, -100);
    EXPECT_EQ(run.alert_points, 0);
    EXPECT_EQ(run.alert_buffs.size(), 2u);
    // Levels 3 and 4 can still bring nothing but claws, so entry 3 is the fourth claws, one more
    // than the levels listed for it.
    alert.add_points(run, 1000); // the claws end, the calamity has no limit
    int claws = 0;
    for (const AlertBuff& buff : run.alert_buffs)
        claws += buff.id == "claws";
    EXPECT_EQ(claws, 4);
    EXPECT_EQ(run.alert_buffs[3].text, "とてもATK+3"); // the last entry serves on
    EXPECT_EQ(*run.alert_buffs.back().params, *parse(R"({"turn": 8, "warn_turns": 2})"));
}
