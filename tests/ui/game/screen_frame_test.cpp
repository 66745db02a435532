/*
 * Checks how ScreenFrame changes screens and who receives input meanwhile, with a fade between two
 * screens, several popups, and settings laid over everything. Events go into the tree at fixed
 * points, and time moves just when a test steps it, so it is known which press falls into a fade.
 * Counters and short strings record what arrived and in which order.
 */
#include "ui/game/screen_frame.h"
#include "hands/hands.h"
#include "i18n/i18n.h"

#include "kit/widgets/button.h"
#include "ui/settings/settings_view.h"
#include "ui/test_app.h"

#include <gtest/gtest.h>

using namespace kit;
using namespace ui;

namespace {

struct ScreenFrameTest : testing::Test, TestApp {
    // The tree comes from a base class, so it exists before this member is made from it.
    ScreenFrame& screens = tree.add<ScreenFrame>();

    void wait(double seconds)
    {
        for (; seconds > 0; seconds -= .02)
            tree.step(.02);
    }
    void click(Vec2 point)
    {
        tree.input(InputEvent::motion(point));
        tree.input(InputEvent::press(point));
        tree.input(InputEvent::release(point));
    }
    void press(Key key)
    {
        tree.input(InputEvent::key_press(key));
        tree.step(.02);
    }
};

// Counts the key presses that are left over after others had their turn. A count of 0 means that
// something in front kept the keys to itself.
struct Ear : Control {
    int keys = 0;
    Ear() { hear_late_input(true); }
    void on_late_input(InputEvent& event) override { keys += event.kind == InputEvent::KEY_PRESS; }
};

} // namespace

TEST_F(ScreenFrameTest, NothingCanBePressedTwiceWhileTheScreenChanges)
{
    Button& start = screens.show<Button>();
    Ear& ear = tree.add<Ear>();
    int changes = 0;
    start.pressed.connect([this, &changes] {
        ++changes;
        // The frame is passed as a parameter and not captured. The lambda is a temporary that is
        // gone when the task waits in the fade, and its captures would go with it, whereas
        // parameters are kept in the coroutine.
        screens.start([](ScreenFrame& screens) -> Task<> {
            co_await fade_out();
            screens.show<Button>("next");
        }(screens));
    });
    tree.step(0);
    click({600, 300});
    wait(.1);
    // This click, the key and the click .3 later all fall into the change, so the count of changes
    // has to stay at 1.
    click({600, 300});
    press(Key::ENTER);
    wait(.3);
    click({600, 300});
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(ear.keys, 0);
    EXPECT_TRUE(fading());

    wait(.5);
    EXPECT_FALSE(fading());
    press(Key::ENTER);
    EXPECT_EQ(ear.keys, 1);
    EXPECT_EQ(dynamic_cast<Button*>(screens.screen())->text(), "next");
}

TEST_F(ScreenFrameTest, EscapeClosesWhatWasOpenedLast)
{
    const Ear& screen = screens.show<Ear>();
    Popup& below = screens.screen()->add<Popup>("one");
    Popup& above = screens.screen()->add<Popup>("two");
    Popup& kept = screens.screen()->add<Popup>("three");
    kept.stays();
    kept.to_back();
    tree.step(0);
    // Opened last although it lies behind the other two: Escape goes by the order of opening, so
    // this one closes first.
    kept.open();
    std::string closed;
    below.closed.connect([&] { closed += "below "; });
    above.closed.connect([&] { closed += "above "; });
    kept.closed.connect([&] { closed += "kept "; });
    press(Key::ENTER);
    for (int i = 0; i < 3; ++i)
        press(Key::ESCAPE);
    EXPECT_EQ(closed, "kept above below ");
    // Neither the Enter nor the three Escapes came through to the screen while a popup was open.
    EXPECT_EQ(screen.keys, 0);
    press(Key::ENTER);
    EXPECT_EQ(screen.keys, 1);
}

TEST_F(ScreenFrameTest, SettingsOutlastTheScreenAndAskTwiceBeforeTheyGiveUp)
{
    screens.show<Control>();
    SettingsView& settings = screens.lay_over<SettingsView>(SettingsView::Options{.run = true});
    // A second call hands back the view that is already there.
    EXPECT_EQ(&screens.lay_over<SettingsView>(SettingsView::Options{}), &settings);
    // The next screen replaces the first one but must leave the settings standing.
    screens.show<Control>();
    tree.step(0);
    std::string told;
    settings.give_up_pressed.connect([&] { told += "give up "; });
    settings.closed.connect([&] { told += "closed "; });
    Button* give_up = nullptr;
    tree.each_node([&](Node& node) {
        if (Button* button = dynamic_cast<Button*>(&node); button && button->text() == "あきらめる")
            give_up = button;
    });
    ASSERT_TRUE(give_up);
    // The first click brings up the question, and the second comes too soon to count. A click a
    // second later is taken as the answer.
    for (int i = 0; i < 2; ++i) // a double click is no answer
        click(give_up->canvas_center());
    EXPECT_EQ(told, "");
    wait(1);
    click(give_up->canvas_center());
    EXPECT_EQ(told, "give up closed ");
    tree.step(0);
    EXPECT_EQ(screens.overlay<SettingsView>(), nullptr);
}

TEST_F(ScreenFrameTest, WhatTheSettingsAskStandsInFrontOfThemEvenInABattle)
{
    SettingsView& settings =
        screens.show<Control>().add<SettingsView>(SettingsView::Options{.run = true});
    settings.depth(120);
    tree.step(0);
    Hands hands(tree);
    const auto find = [&](std::string_view caption) -> Button* {
        // Looks just among buttons the pointer can reach, so finding the answer proves that the
        // question is not covered by the settings.
        for (Button* const button : hands.reachable_buttons())
            if (button->text() == caption)
                return button;
        return nullptr;
    };
    settings.show_tab(1);
    tree.step(0);
    ASSERT_TRUE(find("English"));
    hands.click(find("English")->canvas_center());
    tree.step(.1);
    EXPECT_TRUE(find("このまま続ける"));
    // The language belongs to the whole program, so it is set back for the tests that follow.
    I18n::change_language("ja");
}
