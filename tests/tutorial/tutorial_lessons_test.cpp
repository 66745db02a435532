/*
 * Plays each tutorial lesson to its end by obeying its hints, then checks rewards and the home
 * prompt on a small JSON of its own. On each step Pupil asks the lesson for a hint, turns it into
 * one command and submits that to the same battle from which the next hint is taken. If no legal
 * command fits, it ends the standby instead, so the battle still moves on.
 */
#include "tutorial/tutorial_lessons.h"

#include "log_capture.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

using namespace battle;
using tutorial::TutorialLessons;

namespace {

/// A pupil who does what the hint says, and nothing else but putting monsters down.
class Pupil {
public:
    Pupil(const tutorial::Lesson& lesson, BattleSession& battle) : lesson_(lesson), battle_(battle)
    {
    }

    void act()
    {
        const std::string_view hint = lesson_.next_hint(battle_, false);
        hints.insert(std::string(hint));
        EXPECT_NE(lesson_.hint_text(hint), "") << hint;
        if (hint == "make_ap" || hint == "more_ap" || hint == "evolve_ap")
            submit(dearest_conversion());
        else if (hint == "evolve" || hint == "super_evolve")
            submit(find([&](const BattleCommand& command) {
                // Both evolutions share one kind of command, so to_super has to agree with the
                // hint as well.
                return command.kind == CommandKind::EVOLVE &&
                       command.to_super == (hint == "super_evolve");
            }));
        else if (hint == "use_arts")
            submit(BattleCommand::use_special());
        else if (hint == "end_turn" || hint == "attack" || hint == "wait")
            submit(hint == "wait" ? std::nullopt : play([](const CardDef& card) {
                return card.type == CardType::MONSTER;
            }));
        else
            submit(play([&](const CardDef& card) { return fits(hint, card); }));
    }

    // Each hint met so far, once; the test looks here for the step that the lesson teaches.
    std::set<std::string> hints;

private:
    static bool fits(std::string_view hint, const CardDef& card)
    {
        if (hint == "play_monster")
            return card.type == CardType::MONSTER;
        if (hint == "use_spell")
            return card.type == CardType::SPELL;
        if (hint == "throw_knife" || hint == "knife_enemy")
            return card.id == "c_2005";
        if (hint == "place_anvil")
            return card.id == "c_2014";
        if (hint == "place_bomb")
            return card.id == "tk_2014";
        // Any hint without a branch above ends up here, so a new one that asks for another card
        // needs its own branch.
        return card.id == "c_2119" || card.id == "c_2086"; // hunter and finisher
    }
    // Takes the first match in the order in which the battle lists its legal commands, and nullopt
    // if there is none.
    template <class Test> std::optional<BattleCommand> find(Test test) const
    {
        for (const BattleCommand& command : battle_.legal_commands())
            if (test(command))
                return command;
        return std::nullopt;
    }
    template <class Test> std::optional<BattleCommand> play(Test test) const
    {
        const BattleState& state = battle_.state();
        return find([&](const BattleCommand& command) {
            // The kind is tested first, so that hand_index is used only for commands that play a
            // card. It leads to a copy in the hand, and the copy to its card.
            return command.kind == CommandKind::PLAY_CARD &&
                   test(*state.cards[state.hand[size_t(command.hand_index)]].card);
        });
    }
    // Ranks cards by cost, with 10 on top for a spell: a spell of cost 2 counts 12 and goes before
    // a monster of cost 9. As most starts at -1, a card of cost 0 can be chosen too; among equals
    // the first one stays.
    std::optional<BattleCommand> dearest_conversion() const
    {
        std::optional<BattleCommand> best;
        int most = -1;
        for (const BattleCommand& command : battle_.legal_commands()) {
            if (command.kind != CommandKind::CONVERT_CARD)
                continue;
            const BattleState& state = battle_.state();
            const CardCopyId copy = state.hand[size_t(command.hand_index)];
            const CardDef& card = *state.cards[copy].card;
            const int worth = battle_.card_cost(card, copy) + (card.type == CardType::SPELL) * 10;
            if (worth > most) {
                most = worth;
                best = command;
            }
        }
        return best;
    }
    void submit(const std::optional<BattleCommand>& command)
    {
        battle_.submit(command.value_or(BattleCommand::end_standby()));
    }

    // Both are borrowed and have to outlive the pupil.
    const tutorial::Lesson& lesson_;
    BattleSession& battle_;
};

} // namespace

TEST(TutorialLessons, WhoFollowsTheHintsWins)
{
    // Stands before the loading, so that the check for an empty log at the end covers loading and
    // all battles.
    const LogCapture log;
    const auto data = BattleData::load();
    const TutorialLessons tutorial = TutorialLessons::load(data);
    // One hint for each lesson id that must have come up on the way. A lesson that is not listed
    // makes at() throw, so a new lesson needs an entry here.
    const std::map<std::string, std::string> taught = {
        {"battle_basics", "evolve"},      {"spells", "use_spell"},
        {"objects", "place_bomb"},        {"arts", "use_arts"},
        {"super_evolve", "super_evolve"}, {"ap_boost", "play_finisher"}};
    EXPECT_EQ(tutorial.lessons().size(), taught.size());
    for (const tutorial::Lesson& lesson : tutorial.lessons()) {
        SCOPED_TRACE(lesson.id);
        const auto battle = BattleSession::create(lesson.battle);
        Pupil pupil(lesson, *battle);
        // The limit ends a lesson whose hints lead nowhere; the assertion below then stops the
        // test before the result is read.
        for (int step = 0; step < 200 && !battle->is_finished(); step++)
            pupil.act();
        ASSERT_TRUE(battle->is_finished());
        EXPECT_EQ(battle->result()->winner, Side::PLAYER);
        EXPECT_LE(battle->state().turn, 9);
        EXPECT_TRUE(pupil.hints.count(taught.at(lesson.id)));
    }
    EXPECT_EQ(log.lines, std::vector<std::string>());
}

TEST(TutorialLessons, PaysOnceAndInvitesUntilAllIsLearnt)
{
    const auto read = [](const char* file) {
        return TutorialLessons::read(Json::parse(file), std::make_shared<BattleData>());
    };
    // The 7 is not a lesson and b has a negative reward; reading has to get past both.
    const TutorialLessons tutorial = read(R"({"home_prompt": "first", "home_prompt_rest": "more",
        "lessons": [{"id": "a", "reward_money": 50}, 7, {"id": "b", "reward_money": -50}]})");
    profile::PlayerProfile profile(std::make_shared<charm::CharmDefs>());
    // Even an id that no lesson has counts as something done, so the prompt is already the one for
    // the rest.
    profile.tutorials_done = {"gone"};
    EXPECT_EQ(tutorial.home_prompt(profile), "more");
    const tutorial::Lesson& first = *tutorial.find("a");
    EXPECT_EQ(TutorialLessons::complete(first, profile), 50);
    EXPECT_EQ(TutorialLessons::complete(first, profile), 0);
    // A reward of -50 pays 0 and takes nothing away, so the money stays at the 50 from the first
    // lesson.
    EXPECT_EQ(TutorialLessons::complete(*tutorial.find("b"), profile), 0);
    EXPECT_EQ(profile.shop_money, 50);
    // With a and b done nothing is left to invite to, so the 7 was not counted as a lesson.
    EXPECT_EQ(tutorial.home_prompt(profile), "");
}
