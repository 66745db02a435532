/*
 * Plays the gate of the gods and the talk with a god through simulated clicks, on the game's real
 * data. Each test starts a coroutine that waits in the view's ask, then clicks and lets time pass
 * until an answer comes or has to stay out. The first test gathers the answers in a list, the
 * second watches whether the first choice is on the screen.
 */
#include "ui/run/god_gate_view.h"

#include "hands/hands.h"
#include "ui/app.h"
#include "ui/run/god_talk_view.h"

#include <gtest/gtest.h>

namespace {

// The constructor body runs after all members are made, so app.data is there to load the run's
// data from.
struct Gods : testing::Test {
    Gods() { core.data = run::RunData::load(app.data); }

    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    run::RunCore core;
};

} // namespace

TEST_F(Gods, AreNotChallengedBeforeTheyHaveSpoken)
{
    ui::GodGateView& gate = tree.add<ui::GodGateView>(core);
    std::vector<int> challenged;
    // The lambda captures nothing and gets its references as parameters: parameters live on in the
    // coroutine's frame, while captures would go with the temporary lambda.
    gate.start([](ui::GodGateView& view, std::vector<int>& gods) -> kit::Task<> {
        const run::Answer answer = co_await view.ask({});
        gods.push_back(answer.picks[0].index);
    }(gate, challenged));
    const auto click = [&](const char* name) { hands.click(gate.find(name)->canvas_center()); };

    hands.pause(2);
    // The place is kept, so that the ten clicks go on hitting it whatever stands there after the
    // first.
    const kit::Vec2 gate_button = gate.find("challenge")->canvas_center();
    for (int i = 0; i < 10; ++i) {
        hands.click(gate_button); // where a god stands next
        hands.pause(.1);
    }
    hands.pause(1);
    EXPECT_EQ(challenged, std::vector<int>{});
    click("back");
    hands.pause(2);
    click("challenge");
    hands.pause(.1);
    click("god1");
    click("god1"); // hears him out
    // One click on another god right after god1 was heard. If the hearing of one god counted for
    // all, this would challenge god2.
    click("god2");
    hands.pause(5);
    EXPECT_EQ(challenged, std::vector<int>{});
    click("back");
    hands.pause(2);
    click("challenge");
    hands.pause(.1);
    // god2 was clicked once before the way back, so this would be his second click if the gate
    // remembered it.
    click("god2"); // he has to speak again
    hands.pause(5);
    EXPECT_EQ(challenged, std::vector<int>{});
    click("god2");
    hands.pause(1);
    EXPECT_EQ(challenged, std::vector<int>{2});
}

TEST_F(Gods, AskWhoHurriesTheTalkNothingThatHeHasNotRead)
{
    core.state.final_god = core.data->god_floor->gods[0].id;
    ui::GodTalkView& view = tree.add<ui::GodTalkView>(core);
    hands.pause(.1);
    view.start([](ui::GodTalkView& talk) -> kit::Task<> {
        co_await talk.ask({.scene = run::GodTalk{}});
    }(view));
    // Clicks until the first choice is there, or gone, and returns how many clicks it took. A
    // result of 200 means that it did not happen.
    const auto press_until = [&](bool asked) {
        int presses = 0;
        for (; presses < 200 && bool(view.find("choice0")) != asked; ++presses) {
            hands.click({640, 270}); // where the answers come up
            hands.pause(.1);
        }
        return presses;
    };
    EXPECT_LT(press_until(true), 200);
    // Somebody who goes on clicking at the same speed must not answer by accident: the choices
    // have to outlast at least seven of his clicks.
    EXPECT_GE(press_until(false), 8);
    // The count before would also be met by 200 clicks in vain, so this makes sure that the choice
    // was taken in the end.
    EXPECT_FALSE(view.find("choice0"));
}
