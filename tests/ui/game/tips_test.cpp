// What the guide explains, at its moment and where it is.

#include "kit/machine/platform.h"
#include "samples/samples.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/battle/battle_tips.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/test_screen.h"
#include "ui/look/layers.h"
#include "ui/look/navi_tip.h"
#include "ui/look/pointer_frame.h"
#include "ui/look/popup.h"
#include "ui/look/speech_bubble.h"
#include "ui/look/ui_theme.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <set>

using namespace kit;
using namespace ui;

namespace {

// Looks at the node itself, then goes depth first through its children in order. Null if there is
// no such node.
template <class T> T* first(Node& node)
{
    if (T* const found = dynamic_cast<T*>(&node))
        return found;
    for (const auto& child : node.children())
        if (T* const found = first<T>(*child))
            return found;
    return nullptr;
}

} // namespace

TEST(Tips, PointAtWhatTheyNameInEveryWindow)
{
    std::set<std::string> shown;
    const App app(battle::BattleData::load());
    for (const Sample& sample : Samples::all()) {
        if (!sample.name.starts_with("tip_"))
            continue;
        // Wide, less wide, large and almost square, since the place of a tip depends on the shape
        // of the canvas. Each size gets a new tree, so nothing is left over from the one before.
        for (const Vec2 size : {Vec2{1280, 720}, Vec2{1280, 800}, Vec2{1920, 1080}, {1000, 900}}) {
            SCOPED_TRACE(sample.name + " at " + std::to_string(int(size.x)) + "x" +
                         std::to_string(int(size.y)));
            Tree tree(canvas_size_for(size));
            UiTheme::install();
            SamplePage& page = tree.add<SamplePage>();
            sample.make(page);
            // Plays the sample for as long as it says it needs; the tip has to be on screen at the
            // end of that time.
            for (double time = 0; time < sample.seconds; time += .05)
                tree.step(.05);
            const auto* const frame = page.find<PointerFrame>("pointer");
            ASSERT_TRUE(frame) << "was not said";
            EXPECT_TRUE(frame->visible());
            const Rect place = frame->canvas_rect(), window{0, 0, tree.size().x, tree.size().y};
            EXPECT_FALSE(place.empty());
            // One unit of tolerance on each side, so that a frame lying on the very edge still
            // counts as inside.
            EXPECT_TRUE(window.grown(1).contains(place.position()) &&
                        window.grown(1).contains({place.right(), place.bottom()}));
            const Control& tip = *frame->parent()->as_control();
            const Rect bubble = first<SpeechBubble>(const_cast<Control&>(tip))->canvas_rect();
            // The part of the named place that lies under the bubble. Less than a fifth may be
            // covered: of a place of 100 by 50, which is 5000, fewer than 1000.
            const Rect hidden = bubble.cut(place);
            EXPECT_LT(hidden.w * hidden.h, place.w * place.h * .2f) << "she hides it";
            // Cuts off the four characters of "tip_", which leaves the id: a sample "tip_break"
            // would count for "break".
            shown.insert(sample.name.substr(4));
        }
    }
    const auto tutorial = tutorial::TutorialLessons::load(app.data);
    // The other direction: a tip added to the lessons without a sample fails here, as the loop
    // above would not notice it.
    for (const auto& [id, text] : tutorial.tips())
        EXPECT_TRUE(shown.count(id)) << id << " has no sample";
}

TEST(Tips, KeysTurnHerPageAndReachNothingBelow)
{
    TestScreen test({"fox"});
    const int turn = test.state().turn;
    NaviTip& tip = test.tree.layer(TIPS).add<NaviTip>(std::vector<std::string>{"1", "2", "3"}, "");
    // Waits before the key as well, because a tip does not take one until it has been seen for a
    // moment.
    const auto press = [&test](Key key) {
        test.wait(1);
        test.tree.input(InputEvent::key_press(key));
        test.wait(1);
    };
    press(Key::SPACE);
    EXPECT_EQ(tip.page_index(), 1);
    const Popup& settings = test.tree.layer(SETTINGS).add<Popup>("settings");
    press(Key::SPACE);
    // The popup lies above the tip and gets the key, so the page stays the same.
    EXPECT_EQ(tip.page_index(), 1);
    // A weak reference turns empty when the popup is gone, which the plain reference could not
    // tell.
    const Weak<const Popup> open(settings);
    press(Key::ESCAPE);
    EXPECT_FALSE(open);
    press(Key::ENTER);
    EXPECT_EQ(tip.page_index(), 2);
    press(Key::ESCAPE);
    // Escape does not close the tip or turn its page, and the turn below goes untouched as well.
    EXPECT_EQ(tip.page_index(), 2);
    EXPECT_EQ(test.state().turn, turn);
}

/// Nor one that has come while he hurried the opening or a fight, before he has seen it for a
/// second.
TEST(Tips, WhoHurriesThroughThemEndsNoTurn)
{
    // Three ways to hurry times seven rhythms, so that the presses meet the opening, the fight and
    // the tip at many different frames.
    for (const std::string how : {"click", "key", "key held through the fight"})
        for (const int pause : {2, 6, 10, 17, 23, 28, 35}) { // frames
            SCOPED_TRACE(how + ", every " + std::to_string(pause));
            const bool held = how.starts_with("key held");
            TestScreen test({"fox"});
            const Vec2 button = test.room().widgets.actions->end_turn().canvas_center();
            // Steps until done() holds and returns the number of frames, while pressing on in the
            // chosen way. It stops at 2000 frames, which are 100 seconds, so a battle that hangs
            // fails instead of running forever.
            const auto frames_until = [&](const std::function<bool()>& done) {
                int frames = 0;
                for (; frames < 2000 && !done(); ++frames) {
                    // Frame 0 already counts as a press. With the key held, a new press is made
                    // just when the board is at rest.
                    const bool again = frames % pause == 0 && (!held || test.room().at_rest());
                    if (again && how == "click") {
                        test.tree.input(InputEvent::press(button));
                        test.tree.input(InputEvent::release(button));
                    } else if (again || held) {
                        // The second argument marks a repeat: a held key sends one in each frame
                        // that has no new press.
                        test.tree.input(InputEvent::key_press(Key::SPACE, !again));
                    }
                    test.tree.step(.05);
                }
                return frames;
            };
            // Starts the stage again so that its opening is hurried too.
            test.screen.start_stage(test.screen.stage());
            if (held)
                test.tree.input(InputEvent::key_press(Key::SPACE));
            for (int turns = 0; turns < 3; ++turns) {
                frames_until([&] { return test.room().at_rest(); });
                // In the second turn a tip with two pages comes up. It has to be hurried away
                // before the frames are counted.
                if (turns == 1) {
                    test.tree.layer(TIPS).add<NaviTip>(std::vector<std::string>{"1", "2"}, "");
                    test.tree.step(.05);
                    frames_until([&] { return test.tree.layer(TIPS).child_count() == 0; });
                }
                const int frames =
                    frames_until([&] { return test.screen.session()->command_count() > turns; });
                // 18 frames of .05 are .9 seconds, the least time the button has to be seen before
                // a press ends the turn.
                EXPECT_GE(frames, 18);
                // The press that counts may come up to one pause late: with a pause of 6 the limit
                // is 28 frames, or 1.4 seconds.
                EXPECT_LE(frames, 22 + pause);
            }
        }
}

TEST(Tips, WaitUntilTheBoardIsAtRestAndTheHandIsEmpty)
{
    TestScreen test({"fox", "fox"}, 9, [](battle::BattleSetup& setup) {
        // The definition is shared and const, so a copy gets the two bars and takes its place in
        // the setup.
        const auto enemy = std::make_shared<battle::EnemyDef>(*setup.enemy);
        enemy->hp_bars = {9, 9};
        setup.enemy = enemy;
    });
    const auto due = [&] { return due_battle_tips(test.room()); };
    const std::vector<std::string_view> expected{"break"};
    // Asking does not use the tip up: the same one is due again at the end of the test.
    EXPECT_EQ(due(), expected);
    test.press(test.room().hand->card_center(0));
    test.move(test.cell(2, 1));
    // The card has to be in the hand for the next check to mean anything.
    ASSERT_TRUE(test.tree.dragging());
    EXPECT_TRUE(due().empty());
    test.tree.input(InputEvent::release(test.tree.pointer()));
    test.tree.step(.05);
    EXPECT_TRUE(due().empty()) << "the card is still on its way";
    test.wait(3);
    EXPECT_EQ(due(), expected);
}
