/*
 * Tests three rule tables of a run, quests, contracts and difficulty levels, on small JSON texts
 * whose results can be worked out by hand. RunQuests changes the RunState it is given, so the
 * tests read progress, money and relic packs from the run itself after the calls. The first test
 * depends on its order: begin a floor, record battles, then claim or begin the next floor.
 * Contracts and levels are constant tables that are asked by id.
 */
#include "run/state/run_quests.h"

#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

// On floor 0 there is one possible quest in each tier used: late is bound to another floor and
// never has weight 0, which leaves grow, and rank is the only hard one. The results therefore do
// not hang on the random seed. Both levels of rank are needed, as floor 0 takes B and floor 1
// takes A.
const QuestTable QUESTS = QuestTable::read(*parse(R"({
    "quests": [
        {"id": "late", "tier": "easy", "kind": "win", "floors": [2]},
        {"id": "grow", "tier": "easy", "kind": "evolve", "text": "{count}回進化", "levels": [{"count": 3}]},
        {"id": "never", "tier": "easy", "kind": "win", "weight": 0},
        {"id": "rank", "tier": "hard", "kind": "rank_win", "text": "{value}以上", "levels": [{"value": "B"}, {"value": "A"}]}],
    "rewards": {"easy": {"money": 30}, "hard": {"money": 50, "relic_pack": true, "relic_tiers": ["normal", "elite"]}}})"));

} // namespace

TEST(RunQuests, AreDrawnAdvancedAndPaidOnce)
{
    RunState run = RunState::from_json(Json::object());
    RunQuests quests(QUESTS, run);
    base::Random random(1);
    EXPECT_TRUE(quests.ensure_floor(0, random));
    EXPECT_FALSE(quests.ensure_floor(0, random));
    ASSERT_EQ(run.quests.size(), 2u); // nothing of the middle tier
    EXPECT_EQ(RunQuests::text_of(QUESTS, run.quests[0]), "3回進化");
    EXPECT_EQ(RunQuests::text_of(QUESTS, run.quests[1]), "B以上");

    // Rank C is below the B asked for and 2 evolutions are too few for 3, so no quest is finished.
    // The 2 stays and the next battle adds to it.
    EXPECT_TRUE(quests.record_battle({.rank = 'C', .evolves = 2}).empty());
    EXPECT_EQ(RunQuests::progress_text(run.quests[0]), "(2/3)");
    // 2 + 5 would be 7, but progress stops at the goal of 3. The result lists the quests finished
    // by this battle, here both.
    EXPECT_EQ(quests.record_battle({.rank = 'S', .evolves = 5}).size(), 2u);
    EXPECT_EQ(run.quests[0].progress, 3);
    // The money grows with the floor: 50 at index 0, 50 * 2 = 100 at index 1.
    EXPECT_EQ(RunQuests::reward_text(QUESTS, QuestTier::HARD, 1), "◎100 + 遺物パック");

    // Whoever forgot to fetch the reward has it when the next floor begins.
    EXPECT_TRUE(quests.ensure_floor(1, random));
    // Both rewards of floor 0, 30 + 50.
    EXPECT_EQ(run.money, 80);
    EXPECT_EQ(run.quest_relic_packs, RunState::Texts{"normal"});
    EXPECT_TRUE(quests.claim_all().empty());
    EXPECT_EQ(run.quests[1].goal.rank, "A");
    quests.record_battle({.rank = 'S', .evolves = 99});
    EXPECT_FALSE(quests.claim_all().empty());
    const int money = run.money;
    EXPECT_TRUE(quests.claim_all().empty());
    EXPECT_EQ(run.money, money);
}

TEST(RunQuests, EachKindHasItsOwnTest)
{
    using enum QuestKind;
    // A battle that counts for the kind and one that does not. The loop takes value and rank from
    // the goal and sets the count itself.
    struct Case {
        QuestKind kind;
        QuestGoal goal;
        BattleSummary yes, no;
    };
    // Limits are tried on both sides: an overkill of 10 counts and 9 does not, while QUICK_WIN is
    // an upper limit, so 5 turns count and 6 do not. RANK_WIN also accepts a better rank, S for A.
    // Damage taken spoils ELITE_NO_DAMAGE but not ELITE_WIN.
    const Case cases[] = {
        {WIN, {}, {}, {.rank = 'x'}},
        {EMERGENCY_WIN, {}, {.emergency = true}, {}},
        {ELITE_WIN, {}, {.kind = "elite", .damage_taken = 3}, {.kind = "boss"}},
        {ELITE_NO_DAMAGE, {}, {.kind = "elite"}, {.kind = "elite", .damage_taken = 1}},
        {OVERKILL, {10}, {.overkill = 10}, {.overkill = 9}},
        {KILL_COMBO, {3}, {.max_kills_turn = 3}, {.max_kills_turn = 2}},
        {RANK_WIN, {0, "A"}, {.rank = 'S'}, {.rank = 'B'}},
        {NO_DAMAGE_WIN, {}, {}, {.damage_taken = 1}},
        {QUICK_WIN, {5}, {.turns = 5}, {.turns = 6}},
        {BIG_HIT, {12}, {.max_hero_hit = 12}, {.max_hero_hit = 11}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(int(c.kind));
        RunState run;
        // With a count of 2 a wrongly counted battle shows: had the no battle moved progress to 1,
        // the first yes would already finish the quest. Most of these kinds are not in the table,
        // so the kind and goal stored in the run must decide.
        run.quests = {{.kind = c.kind, .goal = {c.goal.value, c.goal.rank, 2}}};
        RunQuests quests(QUESTS, run);
        // Even a summary of default values counts as a WIN, so there is no battle to refuse.
        if (c.kind != WIN)
            quests.record_battle(c.no);
        EXPECT_TRUE(quests.record_battle(c.yes).empty());
        EXPECT_EQ(quests.record_battle(c.yes).size(), 1u);
        EXPECT_TRUE(quests.record_battle(c.yes).empty()); // done
    }
}

TEST(RunContracts, AddUpWhatWasSigned)
{
    const Json file = *parse(R"({"reward_percent_per_danger": 2.5, "contracts": [
        {"id": "a", "kind": "cost_cap", "danger": 3, "params": {"charm": 6, "custom": 2}},
        {"id": "b", "kind": "cost_cap", "danger": 4, "params": {"charm": 4}},
        {"id": "c", "kind": "alert_start", "danger": -1, "params": {"level": 2}}]})");
    const battle::BattleData data;
    const RunContracts contracts = RunContracts::read(file, data);
    // Unsorted, with an unknown id and a duplicate: normalize drops x and the second b and returns
    // the order of the table.
    const RunContracts::Texts ids{"b", "x", "a", "b"};
    EXPECT_EQ(contracts.normalize(ids), (RunContracts::Texts{"a", "b"}));
    // Duplicates count once here too: (3 + 4) * 2.5 is 17.5, rounded up. With b twice it would be
    // 27.5.
    EXPECT_EQ(contracts.reward_percent(ids), 18); // 17.5
    // The lowest cap wins, 4 against 6. A contract without the parameter sets no cap, and -1 means
    // that none of the signed ones does.
    EXPECT_EQ(contracts.charm_cost_cap(ids), 4);
    EXPECT_EQ(contracts.custom_cost_cap(ids), 2);
    EXPECT_EQ(contracts.custom_cost_cap({"b"}), -1);
    EXPECT_EQ(contracts.alert_start_level({"c"}), 2);
    // A danger of -1 does not take the total below 0.
    EXPECT_EQ(contracts.danger_total({"c"}), 0);
}

TEST(RunDifficulty, UnknownLevelsStandForTheUsualOne)
{
    const Json file = *parse(R"({"levels": [
        {"id": "easy", "reward_rate": -0.5}, {"id": "normal", "name": "普通", "charm_cost_limit": 7}]})");
    const RunDifficulty levels = RunDifficulty::read(file);
    // The fallback is found by the id normal and not by its place, as it is second in the list.
    EXPECT_EQ(levels.level("gone").name, "普通");
    EXPECT_EQ(levels.level("").charm_cost_limit, 7);
    // A negative rate is raised to 0 and a missing limit reads as -1. A table without levels still
    // answers, with a rate of 1.
    EXPECT_EQ(levels.level("easy").reward_rate, 0);
    EXPECT_EQ(levels.level("easy").charm_cost_limit, -1);
    EXPECT_EQ(RunDifficulty().level("easy").reward_rate, 1);
}
