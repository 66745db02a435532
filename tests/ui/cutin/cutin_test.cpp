/*
 * Plays the big scenes in a tree that is stepped by hand, and checks when their moments come, what
 * a press does to them, and how large and how low they draw. Callbacks in the options are set
 * before the options are moved into the view, and signals are connected before the first step.
 * Both write to locals of the test, which are compared afterwards.
 */
#include "ui/battle/ends/god_vs_view.h"
#include "ui/battle/events/god_landing_view.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/cutin/card_cutin.h"
#include "ui/test_app.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

/// On the canvas, of all pictures below the node.
float lowest_picture(const Node& node)
{
    const Picture* picture = dynamic_cast<const Picture*>(&node);
    float lowest = picture ? picture->canvas_rect().bottom() : 0;
    for (const auto& child : node.children())
        lowest = std::max(lowest, lowest_picture(*child));
    return lowest;
}

} // namespace

TEST(BossCutinView, ItsMomentsComeInOrderAtAnySpeedAndWhenSkipped)
{
    // Speed 2 halves each moment: 1.84, 5.96 and 6.76 become .92, 2.98 and 3.38. A press at .3
    // draws the three together at .3, still in their order.
    const struct {
        float speed;
        double skipped_at; // 0: never
        double music, revealed, finished;
    } cases[] = {{1, 0, 1.84, 5.96, 6.76}, {2, 0, .92, 2.98, 3.38}, {1, .3, .3, .3, .3}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.speed);
        TestApp app;
        double now = 0, music = -1, revealed = -1, finished = -1;
        BossCutinView::Options options{"e_0003", "ch_0001", "蛾", "タガネ", c.speed};
        options.music = [&] { music = now; };
        BossCutinView& view = app.tree.add<BossCutinView>(std::move(options));
        // Ends the loop as soon as the view is gone, so that nothing is pressed or stepped for it
        // any longer.
        const Weak<BossCutinView> held = view;
        view.revealed.connect([&] {
            revealed = now;
            // -1 stands for "not yet", so this fails if the music has not begun.
            EXPECT_GE(music, 0);
        });
        view.finished.connect([&] {
            finished = now;
            EXPECT_GE(revealed, 0);
        });
        for (; now < 8 && held; now += .02) {
            if (c.skipped_at > 0 && now >= c.skipped_at)
                app.tree.input(InputEvent::press({640, 360}));
            app.tree.step(.02);
        }
        // A moment is stamped with the time at which its step of .02 began; .08 allows for four
        // steps.
        EXPECT_NEAR(music, c.music, .08);
        EXPECT_NEAR(revealed, c.revealed, .08);
        EXPECT_NEAR(finished, c.finished, .08);
    }
}

TEST(BossCutinTiming, ABossHasTheLastWord)
{
    const Json table = *base::parse(R"({"default": {"clash_sec": 2, "knock_sec": 1, "nonsense": 9},
                                        "bosses": {"e_1": {"clash_sec": 3}}})");
    // The boss's own value wins over default, and default over the built-in one: clash_sec is 3
    // for e_1 but 2 for e_2, while fade_sec is not in the table and keeps the struct's value. The
    // unknown key does no harm.
    const BossCutinTiming own = BossCutinTiming::read(table, "e_1"),
                          other = BossCutinTiming::read(table, "e_2");
    EXPECT_EQ(own.clash_sec, 3);
    EXPECT_EQ(own.knock_sec, 1);
    EXPECT_EQ(own.fade_sec, BossCutinTiming().fade_sec);
    EXPECT_EQ(other.clash_sec, 2);
}

TEST(CardCutin, ShortWordsStandLarger)
{
    TestApp app;
    // Longer words get smaller letters and still a longer line: 4, 5 and 10 characters at 170, 149
    // and 84 come to 680, 745 and 840, taking each as wide as its size.
    EXPECT_EQ(CardCutin::text_size("運が", true), 150);
    EXPECT_EQ(CardCutin::text_size("降れ鉄の", false), 170);
    EXPECT_EQ(CardCutin::text_size("山ごと打つ", false), 149);
    EXPECT_EQ(CardCutin::text_size("橋がなければ火を渡る", false), 84);
    EXPECT_EQ(CardCutin::text_size("Wait for", true), 150); // as wide as four others
}

TEST(GodLandingView, APressCompletesTheLineThenTurnsToTheNext)
{
    TestApp app;
    std::string heard;
    GodLandingView::Options options{.speaker = "神", .lines = {"一行目です", "二行目です"}};
    options.impact = [&] { heard += "impact "; };
    options.hush = [&] { heard += "hush "; };
    options.music = [&] { heard += "music "; };
    GodLandingView& view = app.tree.add<GodLandingView>(std::move(options));
    view.finished.connect([&] { heard += "end"; });
    const auto press = [&] {
        app.tree.input(InputEvent::press({640, 360}));
        app.tree.input(InputEvent::release({640, 360}));
        app.tree.step(.02);
    };
    // Five presses for two lines: one lands the scene and starts the first line, then each line
    // takes one to complete it and one to go on.
    app.tree.step(.05);
    press(); // lands at once and begins to speak
    EXPECT_EQ(heard, "impact hush ");
    EXPECT_TRUE(view.is_typing());
    press();
    EXPECT_FALSE(view.is_typing());
    press();
    EXPECT_TRUE(view.is_typing());
    press();
    for (int i = 0; i < 100; ++i)
        app.tree.step(.05); // it waits for the reader
    EXPECT_EQ(heard, "impact hush ");
    press();
    for (int i = 0; i < 20; ++i)
        app.tree.step(.05);
    EXPECT_EQ(heard, "impact hush music end");
}

TEST(GreatScene, WhoIsCutOffAtTheFootStandsOnTheWindowsEdge)
{
    for (const Vec2 window : {Vec2{1280, 720}, Vec2{1280, 800}, Vec2{1600, 720}}) {
        SCOPED_TRACE(window.x + window.y);
        TestApp app;
        app.tree.resize(window);
        GreatScene* const scenes[] = {
            &app.tree.add<BossCutinView>(BossCutinView::Options{"e_0003", "ch_0001"}),
            &app.tree.add<GodVsView>(GodVsView::Options{"e_0301"}),
            &app.tree.add<GodLandingView>(GodLandingView::Options{})};
        // These 5 seconds end before the boss scene does at 6.76, so the pointers in scenes still
        // lead to living views.
        for (int i = 0; i < 100; ++i)
            app.tree.step(.05);
        for (const GreatScene* scene : scenes)
            EXPECT_GE(lowest_picture(*scene), window.y - .5f);
    }
}
