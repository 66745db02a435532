/*
 * Takes lessons as a pupil would and checks that they can be passed, that keys and a resting
 * finger give no unwanted commands, and that leaving changes nothing in the profile. A
 * LessonScreen holds a BattleScreen and a LessonGuide, which the tests fetch from it with each.
 * Keys go to the guide while she talks or her log is open, and to the board afterwards; the
 * session's command_count tells what got through.
 */
#include "ui/game/lesson_screen.h"

#include "hands/lesson_pupil.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/card/card_detail_popup.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace ui;
using tutorial::TutorialLessons;

namespace {

/// As soon as the guide begins to speak.
struct FirstLesson : testing::Test {
    // The members below are ready before this body runs; battle and guide can be found only once
    // the screen is in the tree.
    FirstLesson()
    {
        LessonScreen& screen = tree.add<LessonScreen>(lesson, profile, "");
        hands.pause(.2);
        screen.each<BattleScreen>([this](BattleScreen& part) { battle = &part; });
        screen.each<LessonGuide>([this](LessonGuide& part) { guide = &part; });
        while (!guide->talking())
            hands.pause(.2);
    }

    // The order counts, as members are made from top to bottom: tutorial is loaded from app,
    // lesson refers into tutorial, and hands needs the tree. In reverse, the tree goes before the
    // lesson and the profile that its screen was given.
    const App app{battle::BattleData::load()};
    const TutorialLessons tutorial = TutorialLessons::load(app.data);
    const tutorial::Lesson& lesson = *tutorial.find("battle_basics");
    profile::PlayerProfile profile{std::make_shared<charm::CharmDefs>(), ""};
    kit::Tree tree;
    Hands hands{tree};
    BattleScreen* battle = nullptr;
    LessonGuide* guide = nullptr;
};

} // namespace

TEST(LessonScreen, WhoFollowsTheGuidePassesAndNobodyIsStuck)
{
    const App app(battle::BattleData::load());
    const TutorialLessons tutorial = TutorialLessons::load(app.data);
    ASSERT_FALSE(tutorial.lessons().empty());
    // Twelve runs for each lesson, six seeds with a finger and six without; an empty text from
    // take means that it was passed.
    for (const tutorial::Lesson& lesson : tutorial.lessons())
        for (const bool by_finger : {false, true})
            for (uint32_t seed = 1; seed <= 6; ++seed)
                EXPECT_EQ(LessonPupil::take(lesson, seed, seed > 2, by_finger), "");
}

TEST_F(FirstLesson, KeysReadOnAndNeverReachTheBoardMeanwhile)
{
    // Two keys for each line, so a talk of three lines takes six. The assertion before each key
    // fails if the talk ends too soon.
    for (size_t i = 0; i < 2 * lesson.talk("intro").size(); ++i) {
        ASSERT_TRUE(guide->talking());
        hands.key(kit::Key::SPACE); // the whole line, then the next one
    }
    EXPECT_FALSE(guide->talking());
    hands.key(kit::Key::SPACE); // one too many
    guide->open_log();
    hands.pause(.5);
    // A repeat from a key that is still down must not close the log, while a fresh press does.
    // Neither may count as a command.
    tree.input(kit::InputEvent::key_press(kit::Key::SPACE, true)); // held down since
    EXPECT_TRUE(guide->log_open());
    hands.key(kit::Key::SPACE);
    hands.pause(1);
    EXPECT_FALSE(guide->log_open());
    EXPECT_EQ(battle->session()->command_count(), 0);
    // With the talk over and the log closed, the same key now belongs to the board.
    hands.key(kit::Key::SPACE);
    EXPECT_EQ(battle->session()->command_count(), 1);
}

TEST_F(FirstLesson, AFingerThatRestsAsksAndDoesNothing)
{
    hands.use_finger();
    guide->skip();
    const BattleWidgets& widgets = battle->room().widgets;
    base::Random random(1);
    const kit::Vec2 card = BattleHands(hands, *battle, random).card_point(1);
    // Finds the first slot whose cell holds a unit.
    const auto enemy = std::find_if(
        widgets.board->slots().begin(), widgets.board->slots().end(), [&](SlotView* slot) {
            const DropCell at = slot->cell();
            return battle->session()->state().row(at.row)[at.column] != battle::NO_UNIT;
        });
    // The card and the unit are each held for a second. The zoom has to be open still after the
    // finger has lifted, and the release must not play anything.
    for (const kit::Vec2 at : {card, (*enemy)->canvas_center()}) {
        hands.move(at);
        hands.press();
        hands.pause(1);
        hands.release();
        hands.pause(.5);
        EXPECT_TRUE(widgets.zoom->is_open());
        hands.key(kit::Key::ESCAPE);
        hands.pause(.5);
        EXPECT_FALSE(widgets.zoom->is_open());
    }
    EXPECT_EQ(battle->session()->command_count(), 0);
}

TEST(LessonScreen, WhoLeavesAtAnyMomentKeepsAllAsItWas)
{
    const App app(battle::BattleData::load());
    const TutorialLessons tutorial = TutorialLessons::load(app.data);
    const tutorial::Lesson& lesson = *tutorial.find("battle_basics");
    bool left_at_the_end = false;
    // Each round starts anew and leaves after four acts more than the last: 0, 4, 8 and so on,
    // until one reaches the closing words of a finished battle. The assertion keeps this from
    // going on for ever.
    for (int steps = 0; !left_at_the_end; steps += 4) {
        SCOPED_TRACE(steps);
        ASSERT_LT(steps, 400);
        kit::Tree tree;
        Hands hands(tree);
        profile::PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
        const Json before = profile.to_json();
        LessonScreen& screen = tree.add<LessonScreen>(lesson, profile, "");
        std::vector<LessonScreen::End> ends;
        screen.finished.connect([&ends](LessonScreen::End end, int) { ends.push_back(end); });
        hands.pause(.2);
        const kit::Control* const quit = screen.find("quit");
        while (!quit->visible_in_tree())
            hands.pause(.2);
        LessonPupil pupil(hands, screen, lesson, 1, 0);
        const BattleScreen* battle = nullptr;
        const LessonGuide* guide = nullptr;
        screen.each<BattleScreen>([&battle](const BattleScreen& part) { battle = &part; });
        screen.each<LessonGuide>([&guide](const LessonGuide& part) { guide = &part; });
        for (int i = 0; i < steps && !left_at_the_end; ++i) {
            pupil.act();
            // While she says how well it went.
            left_at_the_end = battle->session()->is_finished() && guide->talking();
        }
        hands.click(quit->canvas_center());
        hands.pause(1);
        // Exactly one end is reported, and it is QUIT even if the battle was already finished.
        EXPECT_EQ(ends, std::vector{LessonScreen::End::QUIT});
        EXPECT_EQ(profile.to_json(), before);
    }
}
