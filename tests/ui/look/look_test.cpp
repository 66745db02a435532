/*
 * Checks small widgets and look helpers that many screens can share, with one or two tests for
 * each. Most tests put the widget on a fresh tree, send raw pointer events at fixed points and
 * step the time by hand; a step of 0 lays things out without letting time pass. Several tests are
 * about timing: what a double click, a held button or a resting finger may and may not set off.
 * Translations and sound are set up globally, so the tests that touch them put them back at the
 * end.
 */
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "kit/tree/tree.h"
#include "kit/widgets/button.h"
#include "kit/widgets/label.h"
#include "ui/card/zoom_button.h"
#include "ui/look/button_icons.h"
#include "ui/look/fixed_digits_label.h"
#include "ui/look/long_list.h"
#include "ui/look/navi_tip.h"
#include "ui/look/popup.h"
#include "ui/look/run_on_button.h"
#include "ui/look/title_sky.h"
#include "ui/look/ui_click_sfx.h"
#include "ui/test_app.h"

#include <algorithm>
#include <functional>
#include <gtest/gtest.h>
#include <vector>

using namespace kit;
using namespace ui;

// Captions may hold words for several icons, and the earlier rule wins: "お店に戻る" has the word for
// going back as well, yet gets the shop. A caption without a known word gives an empty name.
TEST(ButtonIcons, TheFirstWordsThatFitDecide)
{
    const struct {
        const char* caption;
        const char* icon;
    } cases[] = {
        {"お店に戻る", "shop"},
        {"戻る", "arrow_left"},
        {"3個受け取って次へ(2個売却: ◎12)", "arrow_right"},
        {"所持お守り(整理・売却)", "amulet"},
        {"全部売る (◎+3)", "coin"},
        {"進化", ""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ButtonIcons::icon_name_for(c.caption), c.icon) << c.caption;
    // A translated caption is traced back to its Japanese source, with placeholders standing for
    // whatever was filled in: "Sell All (◎+120)" matches "Sell All (◎+%d)". "Draw 1" fits two
    // messages, and the card's text, which has no icon word, must not hide the other.
    I18n::use_messages("en", {{"全部売る (◎+%d)", "Sell All (◎+%d)"},
                              {"1枚引く", "Draw 1"}, // a card's text
                              {"%d連ガチャを引く", "Draw %d"},
                              {"並べ直す ◎{price}(あと{left}回)", "New ◎{price} ({left} left)"}});
    EXPECT_EQ(ButtonIcons::icon_name_for("Sell All (◎+120)"), "coin");
    EXPECT_EQ(ButtonIcons::icon_name_for("Draw 1"), "star");
    EXPECT_EQ(ButtonIcons::icon_name_for("New ◎50 (2 left)"), "refresh");
    I18n::reset();
}

TEST(Overlay, LiesInFrontOfWhatStandsUpInTheOneBefore)
{
    Tree tree;
    Overlay& list = tree.add<Overlay>();
    // The raised depth would put this button in front of ordinary siblings; an overlay added later
    // must still cover it.
    list.add<Button>("").place({0, 0, 100, 100}).depth(1);
    Overlay& detail = list.add<Overlay>();
    tree.step(0);
    EXPECT_EQ(tree.under({50, 50}), &detail);
    Overlay& last = tree.add<Overlay>(); // opened beside them
    tree.step(0);
    EXPECT_EQ(tree.under({50, 50}), &last);
}

TEST(Overlay, StaysOpenAfterADoubleClick)
{
    Tree tree;
    int closed = 0;
    const auto open = [&] {
        tree.add<Overlay>().closed.connect([&] { ++closed; });
        tree.settle();
    };
    tree.add<Button>("").fill().pressed.connect(open);
    // The 0.2 s pass before the press, so the second click of a pair arrives 0.2 s after the
    // first.
    const auto click = [&](PointerButton button = PointerButton::LEFT) {
        tree.step(.2);
        tree.input(InputEvent::press({50, 50}, button));
        tree.input(InputEvent::release({50, 50}, button));
    };
    click();
    click();
    EXPECT_EQ(closed, 0);
    // Together with the step inside click this makes 0.5 s, long enough for a click of its own.
    tree.step(.3);
    click();
    EXPECT_EQ(closed, 1);
    click(PointerButton::RIGHT); // a look at a card
    // This overlay is just as young as the first one was at its second click, yet it closes. What
    // protects an overlay is thus a left press shortly before, not its age, and a right press does
    // not count.
    open();
    click();
    EXPECT_EQ(closed, 2);
}

TEST(Popup, ADoubleClickNeitherAnswersItNorReachesWhatLiesBelow)
{
    TestApp test;
    Button& below = test.tree.add<Button>("").fill();
    std::string log;
    Vec2 answer;
    below.pressed.connect([&] {
        log += "open ";
        Popup& popup = test.tree.add<Popup>("?");
        popup.closed.connect([&log] { log += "close "; });
        Button& button = popup.add_button("OK");
        button.pressed.connect(&popup, &Popup::close);
        // Settled at once, because the button has no usable centre before the popup is laid out.
        test.tree.settle();
        answer = button.canvas_center();
    });
    // Opened without the pointer, so the first real press is not taken for the second half of a
    // double click.
    below.press(); // shows where the answer lies
    for (const Vec2 at : {answer, Vec2{5, 5}}) {
        // Presses come 0.3 s apart, and each one that has an effect makes the next one void. The
        // seven entries end with an opening, so the second spot, beside the popup, starts from an
        // open popup as well.
        for (const char* heard : {"close ", "", "open ", "", "close ", "", "open "}) {
            log.clear();
            test.tree.input(InputEvent::press(at));
            test.tree.input(InputEvent::release(at));
            EXPECT_EQ(log, heard);
            test.tree.step(.3);
        }
    }
}

TEST(RunOnButton, StepsOnWhileItIsHeld)
{
    Tree tree;
    RunOnButton& next = tree.add<RunOnButton>("+", ButtonLook::bare()).place({0, 0, 100, 50});
    int page = 0;
    // The button switches itself off in its own handler at page 200, while it is still held; the
    // repeats must stop right there.
    next.pressed.connect([&] { next.enabled(++page < 200); });
    const auto hold = [&](double seconds) {
        page = 0;
        next.enabled(true);
        tree.input(InputEvent::press({10, 10}));
        for (; seconds > 0; seconds -= .01)
            tree.step(.01);
        tree.input(InputEvent::release({10, 10}));
        return page;
    };
    tree.step(0);
    tree.input(InputEvent::motion({10, 10}));
    EXPECT_EQ(hold(.2), 1);
    const int in_a_second = hold(1);
    EXPECT_GT(in_a_second, 3);
    EXPECT_LT(in_a_second, 10);
    // Fewer than 10 steps in the first second but 200 within ten: the repeats grow faster the
    // longer it is held.
    EXPECT_EQ(hold(10), 200); // all, and not one more
}

TEST(ZoomButton, AFingerThatRestsOpensOnceAndLeavesItFree)
{
    TestApp test;
    ZoomButton& tile = test.tree.add<ZoomButton>().place({0, 0, 100, 100});
    int opened = 0;
    tile.opened.connect([&opened] { ++opened; });
    // A resting finger opens the tile while it is still down, and lifting it adds nothing. A short
    // tap opens it only on release, so the count goes from 1 to 2 there.
    for (const bool rests : {true, false}) {
        InputEvent down = InputEvent::press({50, 50}), up = InputEvent::release({50, 50});
        down.touch = up.touch = true;
        test.tree.input(down);
        test.tree.step(rests ? 1 : .05);
        EXPECT_EQ(opened, 1);
        test.tree.input(up);
        EXPECT_FALSE(tile.held());
        EXPECT_EQ(opened, rests ? 1 : 2);
    }
}

TEST(NaviTip, AClickOnHerWordsGoesOn)
{
    TestApp test;
    NaviTip& tip = test.tree.add<NaviTip>(std::vector<std::string>{"one", "two"}, "");
    bool closed = false;
    tip.closed.connect([&closed] { closed = true; });
    // The first press turns from "one" to "two", the second closes the tip.
    for (const bool over : {false, true}) {
        test.tree.step(1); // until all is written
        test.tree.input(InputEvent::press({400, 470}));
        test.tree.input(InputEvent::release({400, 470}));
        EXPECT_EQ(closed, over);
    }
}

TEST(TitleSky, NightFallsBetweenDuskAndStars)
{
    Tree tree;
    TitleSky& sky = tree.add<TitleSky>();
    // The middle samples lie on a straight rise from 0.52 that gains 0.25 per 0.05 of the day:
    // 0.57 gives 0.25 and 0.62 gives 0.5. At 0.8 the value is capped at 1.
    for (const auto& [day_time, night] :
         {std::pair(.38, 0.f), {.52, 0.f}, {.57, .25f}, {.62, .5f}, {.8, 1.f}})
        EXPECT_FLOAT_EQ(sky.freeze(day_time).night_amount(), night) << day_time;
}

TEST(FixedDigitsLabel, OnlyMoreDigitsNeedMoreRoom)
{
    Tree tree;
    FixedDigitsLabel& clock = tree.add<FixedDigitsLabel>(TextStyle{.size = 16, .outline = 4});
    const auto width = [&](const char* text) { return clock.text(text).needed_size().x; };
    // Empty text still takes the width of the outline.
    EXPECT_EQ(width(""), 4);
    EXPECT_EQ(width("09:59"), width("11:11"));
    EXPECT_GT(width("1:00:00"), width("59:59"));
}

TEST(UiClickSfx, ButtonsClickUnlessTheyHaveASoundOfTheirOwn)
{
    open_sound_by_hand();
    Tree tree;
    // One button stands in the tree before UiClickSfx and one comes after it; both must be heard.
    Button& early = tree.add<Button>("先");
    UiClickSfx& clicks = tree.add<UiClickSfx>();
    Button& late = tree.add<Button>("後");
    Button& quiet = tree.add<Button>("静");
    quiet.mark("no_click_sound");
    tree.step(0);

    const auto sounds = [&](Button& button) {
        // One second of sound at 44100 frames with two channels, hence two floats a frame. The
        // first rendering drains older sounds, and the second overwrites the buffer with what the
        // press caused.
        std::vector<float> wave(2 * 44100);
        render_sound(wave.data(), 44100); // what played before is over
        button.press();
        render_sound(wave.data(), 44100);
        return std::any_of(wave.begin(), wave.end(), [](float value) { return value != 0; });
    };
    EXPECT_TRUE(sounds(early));
    EXPECT_TRUE(sounds(late));
    EXPECT_FALSE(sounds(quiet));
    clicks.muted(true);
    EXPECT_FALSE(sounds(early));
    close_sound();
}

TEST(LongList, OnlyWhatIsInSightExists)
{
    Tree tree;
    LongList& list = tree.add<LongList>(Vec2{10, 10});
    list.place({0, 0, 430, 200});
    const auto add_number = [](Control& place, int at) {
        place.add<Label>(std::to_string(at)).fill();
    };
    list.add_columns(1, {0, 40}, add_number);
    // Four columns need 4 * 90 + 3 * 10 = 390 of the 430; a fifth would need 490.
    list.add_items(1000, {90, 40}, add_number); // four in a row
    const auto shown = [&] {
        tree.step(0);
        std::vector<std::string> texts;
        const std::function<void(const Node&)> look = [&](const Node& node) {
            if (const auto* label = dynamic_cast<const Label*>(&node))
                texts.push_back(label->text());
            for (const auto& child : node.children())
                look(*child);
        };
        look(list);
        std::sort(texts.begin(), texts.end());
        return texts;
    };
    // Rows start every 50, so a window of 200 shows four: the single wide item and three rows of
    // four.
    EXPECT_EQ(shown().size(), 1u + 3 * 4);
    // 251 rows of 50, without the gap after the last row and less the window's height, make 12340.
    EXPECT_EQ(list.farthest().y, 50 * 251 - 10 - 200);
    list.offset({0, 50 + 50 * 100}); // the hundredth row is the topmost
    EXPECT_EQ(shown().size(), 4u * 4);
    // The texts are sorted as strings, which agrees with the numbers here because those in sight
    // have three digits.
    EXPECT_EQ(shown().front(), "400");
    list.size({430, 400}); // the window has grown
    EXPECT_EQ(shown().size(), 4u * 8);
    list.to_end();
    EXPECT_EQ(shown().back(), "999");
}
