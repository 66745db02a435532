/*
 * Sends a run to JSON and back, then gives from_json input with wrong types or gaps. It is
 * expected to mend such input instead of failing, so the tests look at the state it returns.
 */
#include "run/state/run_state.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

TEST(RunState, ComesBackFromItsSavedForm)
{
    RunState run = RunState::from_json(Json::object());
    run.character_id = "ch_0001";
    run.deck.push_back({"c_0001",
                        base::JsonBox(Json::array({{{"action", "damage"}, {"value", 2}}})),
                        {"chest_hp@3"}});
    run.money = 120;
    run.stats_bonus["max_hp"] = 5;
    run.floor_usec = {1, 2};
    run.quests = {{.id = "q", .kind = QuestKind::RANK_WIN, .goal = {.rank = "A", .count = 3}}};
    run.alert_buffs = {{.id = "claws", .level = 2, .params = base::JsonBox(Json{{"atk", 1}})}};
    // A field lost on the way is noticed only if it was set to something other than its default,
    // so give new fields a value above.
    EXPECT_EQ(RunState::from_json(run.to_json()), run);

    // As a service returns it, with every number a real.
    const Json reals = *parse(
        R"({"money": 120.0, "deck": [{"card_id": "c_0001", "extra_effects": [{"value": 2.0}]}],
                                  "quests": [{"id": "q", "value": 2.5}, 7]})");
    // Whole reals become integers even deep inside extra_effects, 2.5 is cut to 2, and the 7 is
    // dropped because it is no quest object.
    const RunState returned = RunState::from_json(reals);
    EXPECT_EQ(returned.money, 120);
    EXPECT_TRUE((*returned.deck[0].extra_effects)[0]["value"].is_number_integer());
    ASSERT_EQ(returned.quests.size(), 1u);
    EXPECT_EQ(returned.quests[0].goal.value, 2);
}

TEST(RunState, TakesDefaultsForWhatIsMissingOrDamaged)
{
    const RunState run =
        RunState::from_json(*parse(R"({"stats_bonus": [1], "money": "many", "deck": {"a": 1}})"));
    EXPECT_EQ(run, RunState::from_json(Json::object()));
    // 0 would be a real value, such as the first floor.
    EXPECT_EQ(run.hp_carry, -1);
    EXPECT_EQ(run.floor_event_done, -1);
    EXPECT_EQ(run.quest_floor, -1);
}
