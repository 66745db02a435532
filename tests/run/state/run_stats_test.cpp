/*
 * Checks the numbers kept about battles and time, and the texts made from them. A hand-built event
 * log goes through battle_stats to counts for one battle, which add_battle merges into those of
 * the run. RunTiming gathers times in the RunState instead, and end_battle closes the time of one
 * battle. RunOutcome is made from plain numbers, which it holds within the limits of the run.
 */
#include "run/state/run_stats.h"

#include "battle/state/event_log.h"
#include "battle/state/result.h"
#include "battle/state/state.h"
#include "run/state/run_outcome.h"
#include "run/state/run_timing.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

TEST(RunStats, CountWhatABattleDidToTheEnemy)
{
    using namespace battle;
    EventLog log;
    const EventTarget enemy{EventTarget::Kind::HERO, Side::ENEMY}, own{EventTarget::Kind::HERO};
    const auto hit = [&](const EventTarget& target, int amount,
                         DamageCause cause = DamageCause::ATTACK) {
        log.add(Event(event::Damage{.target = target, .amount = amount, .cause = cause}));
    };
    log.add(Event(event::TurnStart{1}));
    hit(enemy, 5);
    // The log returns a record for the unit, and the later hit and death name the unit by it. Its
    // owner is what makes the death count as a killed enemy.
    const UnitRecord moth = log.add(UnitInfo{.owner = Side::ENEMY});
    hit({EventTarget::Kind::UNIT, Side::ENEMY, moth}, 7);
    hit(own, 30);
    hit(enemy, 40, DamageCause::COST);
    log.add(Event(event::UnitDied{moth}));
    log.add(Event(event::TurnStart{2}));
    hit(enemy, 9);

    BattleState state;
    state.max_hero_hit = 8;
    BattleResult result{.winner = Side::PLAYER, .turns = 6};
    result.evaluation.rank = 'A';
    RunStats::Counts won = RunStats::battle_stats(log, state, &result, "final");
    // 5 + 7 in turn 1 and 9 in turn 2 make 21, with 12 as the best turn. The 30 on the own hero
    // and the 40 with the cause COST stay out.
    EXPECT_EQ(won["damage_dealt"], 21);
    EXPECT_EQ(won["max_turn_damage"], 12);
    EXPECT_EQ(won["enemies_killed"], 1);
    EXPECT_EQ(won["bosses_won"] + won["perfect_wins"] + won["rank_a"], 3);

    result.winner = Side::ENEMY;
    RunStats::Counts stats{{"max_hit", 12}, {"turns", 30}};
    RunStats::add_battle(stats, RunStats::battle_stats(log, state, &result, "boss"));
    // A maximum keeps the larger value, 12 against 8, while turns add up, 30 + 6. After a defeat
    // the keys for wins and ranks are absent, not 0.
    EXPECT_EQ(stats["max_hit"], 12);
    EXPECT_EQ(stats["turns"], 36);
    EXPECT_FALSE(stats.contains("battles_won") || stats.contains("rank_a"));

    RunStats::Counts uses{{"a", 2}, {"c", 1}};
    RunStats::add_counts(uses, {{"b", 2}, {"c", 4}});
    // The sums are a 2, b 2 and c 5, and the tie goes to a before b.
    EXPECT_EQ(RunStats::top_counts(uses, 2), (std::vector<std::string>{"c", "a"}));
    // Binds the names to the way of merging: a new max_ key that is added up by mistake fails
    // here.
    for (const std::string& key : RunStats::keys())
        EXPECT_EQ(RunStats::keeps_max(key), key.starts_with("max_") || key == "best_battle_score")
            << key;
}

TEST(RunTiming, SplitsTheTimeOfARun)
{
    RunState run = RunState::from_json(Json::object());
    constexpr int64_t SECOND = 1'000'000;
    RunTiming::add(run, Place::MAP, 2, 50 * SECOND);
    // Floors count from 0. The -1 is booked on the first floor and the negative time below is
    // dropped, so that floor gets 60 + 90 = 150 seconds, which is 75% of 200.
    RunTiming::add(run, Place::BATTLE, -1, 60 * SECOND);
    RunTiming::add(run, Place::BATTLE, 0, -5);
    // Takes the battle time since the last battle ended, 60 seconds here and 90 below, so the
    // average is 75.
    RunTiming::end_battle(run, "地図1・1歩目", "battle", 5, true);
    RunTiming::add(run, Place::BATTLE, 0, 90 * SECOND);
    RunTiming::end_battle(run, "地図1・2歩目", "battle", 8, false);

    EXPECT_EQ(RunTiming::split_text(run.time_split), "戦闘 02:30 (75%) / 地図 00:50 (25%)");
    EXPECT_EQ(RunTiming::floor_text(run.floor_usec), "地図1 02:30 / 地図2 00:00 / 地図3 00:50");
    EXPECT_EQ(RunTiming::battle_average_text(*run.battle_times), "戦闘2回 平均 01:15・6.5ターン");
    EXPECT_EQ(RunTiming::battle_lines(*run.battle_times)[1], "地図1・2歩目 01:30 8ターン (敗北)");
    EXPECT_EQ(RunStats::format_time(3'723'450'000), "1:02:03.45");
    EXPECT_EQ(RunStats::format_time(83'450'000), "1:23.45");

    Json saved = Json::object();
    RunTiming::write_save(saved, run);
    // Holds because the run started from an empty object and only its timing was changed, which
    // write_save must store completely.
    EXPECT_EQ(RunState::from_json(saved), run);
}

TEST(RunOutcome, StaysWithinTheRun)
{
    const RunOutcome god = RunOutcome::make("hero", true, 3, 3, 2, 14);
    // Index 3 would be a fourth floor, so the number is held at 3. Below, step 20 is held at 14 in
    // the same way.
    EXPECT_EQ(god.floors_reached, 3);
    EXPECT_EQ(god.progress_text(), "全3階層を踏破しました");
    const RunOutcome lost = RunOutcome::make("hero", false, 2, 3, 20, 14);
    EXPECT_EQ(lost.floors_cleared(), 2);
    EXPECT_EQ(lost.progress_text(), "3階層目の 14 / 14 歩目で力尽きた");
    // No floors and a step of -1 must give 0, not a negative share.
    EXPECT_EQ(RunOutcome::make("hero", false, 0, 0, -1, 14).floor_progress(), 0);
}
