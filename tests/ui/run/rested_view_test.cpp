/*
 * Clicks twice on the same spot of the rest screen and checks that the first click leaves the way
 * on in sight and that the second one ends the ask.
 */
#include "ui/run/rested_view.h"

#include "hands/hands.h"
#include "run/map/map_scenes.h"
#include "ui/app.h"

#include <gtest/gtest.h>

TEST(RestedView, APressHurriesItAndTheNextOneLeadsOn)
{
    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    run::RunCore core;
    core.data = run::RunData::load(app.data);
    core.state = run::RunState::create(app.data->cards, "ch_0001", {"c_0001"});
    ui::RestedView& rest = tree.add<ui::RestedView>(core);
    bool left = false;
    rest.start([](ui::RestedView& view, bool& left) -> kit::Task<> {
        co_await view.ask({.scene = run::Rested{9}});
        left = true;
    }(rest, left));
    hands.pause(.1);
    const kit::Control& on = *rest.find("on");
    const kit::Vec2 there = on.canvas_center();
    hands.click(there);
    EXPECT_TRUE(on.visible() && !left);
    hands.click(there);
    // Set by the coroutine once ask returns, so it has to go on within this click, with no further
    // pause.
    EXPECT_TRUE(left);
}
