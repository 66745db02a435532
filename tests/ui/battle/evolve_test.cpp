/*
 * Evolves monsters on a simulated battle screen and checks that the show can be hurried without
 * side effects. The tests send commands through the room's desk, let time pass with wait, and then
 * read the widgets, the view or the battle's state. A monster has to be played and shown before it
 * can evolve, because its id is read from the view through a pointer that is not checked.
 */
#include "ui/battle/board/slot_view.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"

#include <gtest/gtest.h>

using namespace battle;
using namespace ui;

TEST(Evolving, ShowsItselfOrIsSkippedAndLeavesTheBoardAsItWas)
{
    struct Case {
        bool to_super, press;
        double seconds;
    };
    // Left alone, an evolution must be over 1.2 s after its command and a super evolution after
    // 2.5 s. Pressed at .2 s, either must be over by .3 s.
    for (const Case& c :
         {Case{false, false, 1.2}, {false, true, .3}, {true, false, 2.5}, {true, true, .3}}) {
        SCOPED_TRACE(testing::Message() << c.to_super << c.press);
        TestScreen test({"fox"});
        BattleRoom& room = test.room();
        room.commands->send(BattleCommand::play_card(0, 2));
        test.wait(5);
        room.commands->send(
            BattleCommand::evolve(room.view.unit_at(ROW_PLAYER_FIELD, 2)->id, {}, c.to_super));
        test.wait(.2);
        const kit::Control& cell = *room.slot(ROW_PLAYER_FIELD, 2);
        EXPECT_EQ(cell.opacity(), 0); // its card is in the air
        if (c.press)
            test.press(test.cell(ROW_ENEMY_FIELD, 0));
        test.wait(c.seconds - .2);
        EXPECT_FALSE(room.playback_state.playing);
        EXPECT_FALSE(room.pace.skipping());
        EXPECT_EQ(cell.opacity(), 1);
        test.wait(3);
        EXPECT_EQ(room.widgets.anim_layer->child_count(), 0);
    }
}

/// The hero stands before the button meanwhile, and fingers tap anywhere, often twice.
TEST(Evolving, TapsThatHurryItEndNoTurn)
{
    TestScreen test({"fox"});
    BattleRoom& room = test.room();
    room.commands->send(BattleCommand::play_card(0, 2));
    test.wait(5);
    room.commands->send(BattleCommand::evolve(room.view.unit_at(ROW_PLAYER_FIELD, 2)->id, {}));
    test.wait(.2);
    const kit::Vec2 button = room.widgets.actions->end_turn().canvas_center();
    // The first tap hurries the show, so the second may meet a battle at rest with the button
    // right under the finger. It must not count as a press on that button.
    for (int taps = 0; taps < 2; ++taps)
        for (kit::InputEvent event :
             {kit::InputEvent::press(button), kit::InputEvent::release(button)}) {
            event.touch = true;
            test.tree.input(event);
            test.wait(.1);
        }
    EXPECT_FALSE(room.playback_state.playing);
    test.wait(3);
    EXPECT_EQ(test.state().turn, 1);
}

TEST(Evolving, APressWithoutAMonsterOrWithoutASelectedOneSaysWhatIsMissing)
{
    TestScreen test({"fox"});
    for (const bool stands : {false, true}) {
        if (stands)
            test.room().commands->send(BattleCommand::play_card(0, 2));
        // The long wait also lets the first refusal vanish, so the one found in the second round
        // is new.
        test.wait(8);
        EXPECT_FALSE(test.screen.find("Refusal"));
        test.press(test.room().widgets.actions->evolve().canvas_center());
        test.release();
        EXPECT_TRUE(test.screen.find("Refusal"));
    }
    EXPECT_EQ(test.room().view.unit_at(ROW_PLAYER_FIELD, 2)->evolved, 0);
}
