#include "ui/run/god_gate_view.h"

#include "hands/hands.h"
#include "ui/app.h"

#include <gtest/gtest.h>

TEST(GodGateView, NobodyIsChallengedBeforeHeHasSpoken)
{
    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    run::RunCore core;
    core.data = run::RunData::load(app.data);
    ui::GodGateView& gate = tree.add<ui::GodGateView>(core);
    std::vector<int> challenged;
    gate.start([](ui::GodGateView& view, std::vector<int>& gods) -> kit::Task<> {
        const run::Answer answer = co_await view.ask({});
        gods.push_back(answer.picks[0].index);
    }(gate, challenged));
    const auto click = [&](const char* name) { hands.click(gate.find(name)->canvas_center()); };

    hands.pause(2);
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
    click("god2");
    hands.pause(5);
    EXPECT_EQ(challenged, std::vector<int>{});
    click("back");
    hands.pause(2);
    click("challenge");
    hands.pause(.1);
    click("god2"); // he has to speak again
    hands.pause(5);
    EXPECT_EQ(challenged, std::vector<int>{});
    click("god2");
    hands.pause(1);
    EXPECT_EQ(challenged, std::vector<int>{2});
}
