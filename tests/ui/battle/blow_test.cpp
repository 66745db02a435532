#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"

#include <gtest/gtest.h>

using namespace ui;

/// Units strike, fall and make room for others, turn after turn: no cell stays pale or hidden, the
/// board comes to rest, time goes on, and no effect is left lying over it.
TEST(BlowAnimator, AFightLeavesNothingBehind)
{
    TestScreen test(std::vector<std::string>(5, "fox"));
    BattleRoom& room = test.room();
    const auto fight = [&] {
        room.commands->send(battle::BattleCommand::play_card(0, 2));
        test.wait(2);
        room.commands->send(battle::BattleCommand::end_standby());
        test.wait(15);
    };
    fight();
    fight();
    const int left_over = room.widgets.anim_layer->child_count();
    int deaths = 0;
    for (int turn = 0; turn < 6 && !test.screen.session()->is_finished(); ++turn)
        fight();
    for (const battle::Event& event : test.screen.session()->log().from(0))
        deaths += event.is<battle::event::UnitDied>();

    EXPECT_GT(deaths, 0);
    EXPECT_FALSE(room.playback_state.playing);
    EXPECT_LE(room.widgets.anim_layer->child_count(), left_over);
    EXPECT_EQ(room.widgets.shake_target->position(), kit::Vec2{});
    EXPECT_EQ(test.tree.time_scale(), 1);
    for (const SlotView* slot : room.widgets.board->slots())
        EXPECT_EQ(slot->opacity(), 1) << slot->cell().row << ", " << slot->cell().column;
}
