/*
 * Plays a boss battle through the public session and records the order of its events over five
 * ended turns. The wall holds column 0, and the hp on both sides are high enough for the battle to
 * reach turn 6. The loop ends on the turn number alone, so it needs a battle that goes on.
 */
#include "battle/battle_session.h"
#include "battle/small_data.h"

#include "base/format.h"

#include <gtest/gtest.h>

using namespace battle;

TEST(BossRules, SkillsWarnAndComeInTurnsUntilTheSecondPhase)
{
    const auto setup = std::make_shared<BattleSetup>();
    setup->data = small_data(R"({
        "cards": [{"id": "cat", "hp": 5, "class": 99}, {"id": "wall", "hp": 90}],
        "keywords": {"keywords": [{"id": "weak", "value": true}], "statuses": {"poison": {"stack": true}}}})");
    setup->enemy = read_enemy(Json::parse(R"({"hp": 90,
        "boss_skills": [
            {"id": "curse", "kind": "afflict", "every": 3,
             "cycle": [{"status": "poison", "value": 2}, {"status": "weak"}]},
            {"id": "storm", "kind": "thunder", "every": 2, "damage": 1}],
        "phase_shift": {"after_turns": 4, "spawns": [{"column": 1, "card_id": "cat"}]}})"),
                              *setup->data);
    setup->initial_hand = {"wall"};
    const auto session = BattleSession::create(setup);
    ASSERT_TRUE(session->submit(BattleCommand::play_card(0, 0)).ok());

    std::string course;
    while (session->state().turn < 6) {
        const CommandResult result = session->submit(BattleCommand::end_standby());
        course += format("| %d ", session->state().turn);
        for (const Event& event : result.events)
            if (const std::string name(event.name());
                name.starts_with("Boss") || name == "StatusChanged" || name == "KeywordGranted" ||
                name == "EnemyAnnounced")
                course += name + " ";
    }
    // The storm comes on turns 2, 4 and 6, the curse on 3 and 6 with a warning one turn ahead. The
    // curse takes its cycle in order: poison 2 on turn 3, which changes again on turns 4 and 5,
    // then "weak" on turn 6. The phase shift follows after 4 turns, and both skills carry on past
    // it.
    EXPECT_EQ(course, "| 2 BossSkillWarning BossSkillTriggered "
                      "| 3 BossSkillTriggered StatusChanged "
                      "| 4 StatusChanged BossSkillTriggered "
                      "| 5 StatusChanged BossPhaseShift EnemyAnnounced BossSkillWarning "
                      "| 6 BossSkillTriggered KeywordGranted BossSkillTriggered ");
}
