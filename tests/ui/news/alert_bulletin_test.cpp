/*
 * Raises the alert far enough for a new buff and checks that the bulletin about it closes by a
 * press on its button and not by itself.
 */
#include "ui/news/alert_bulletin.h"

#include "run/map/alert_system.h"
#include "ui/app.h"

#include <gtest/gtest.h>

using namespace run;

TEST(AlertBulletin, WaitsForWhoeverReadsIt)
{
    ui::App app{battle::BattleData::load()};
    const std::shared_ptr<const RunData> data = RunData::load(app.data);
    RunState state = RunState::create(app.data->cards, "ch_0001", {"c_0001"});
    const AlertChange rise = data->alert->add_points(state, 45);
    ASSERT_GT(rise.new_buffs, 0);

    kit::Tree tree;
    auto& bulletin = tree.add<ui::AlertBulletin>(
        *data, state,
        ui::AlertBulletin::Rise{rise.before_points, rise.after_points, rise.new_buffs});
    int closed = 0;
    bulletin.closed.connect(&bulletin, [&closed] { ++closed; });
    // Sixty seconds in steps of 0.1, so that a bulletin closing on a timer of up to a minute would
    // be caught.
    for (int i = 0; i < 600; ++i)
        tree.step(.1);
    EXPECT_EQ(closed, 0);
    const kit::Vec2 button = bulletin.find("close")->canvas_center();
    tree.input(kit::InputEvent::press(button));
    tree.input(kit::InputEvent::release(button));
    EXPECT_EQ(closed, 1);
}
