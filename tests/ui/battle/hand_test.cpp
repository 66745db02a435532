/*
 * Plays a battle by pointer, finger and key and checks how the hand, the board and the header's
 * buttons answer. Most tests build a screen with chosen cards, send input or commands, let
 * simulated time pass, and then compare the battle's state with what the widgets show. State and
 * picture do not move together: commands can wait while earlier events are still being shown,
 * which is why the waits stand where they do. Cards are addressed by their place in the hand, and
 * places shift as soon as a card leaves, so the order of steps within a test matters.
 */
#include "ui/battle/hand/hand_fan.h"

#include "base/random.h"
#include "ui/battle/board/drop_command.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/ap_boost_label.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/end_turn_hint.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/restore_button.h"
#include "ui/battle/moves/choice_popup.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/moves/drop_rules.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/test_screen.h"
#include "ui/card/pile_popup.h"
#include "ui/settings/game_settings.h"

#include <gtest/gtest.h>

using namespace battle;
using namespace kit;
using namespace ui;

// ---- The fan

TEST(HandFan, SpreadsItsCardsOnAnArc)
{
    TestScreen test({});
    // Five cards in a width of 800 lie 112 apart around the middle one at x 282, and sink by 3.3
    // and 13.25 towards the ends. Three cards lie 126 apart because they are larger. In a width of
    // 300 the middle one moves left by half the difference, from 282 to 32, and the first card
    // reaches past the fan's left edge.
    const struct {
        int cards;
        float width;
        std::vector<Vec2> rests; // of the first cards
    } cases[] = {
        {1, 800, {{282, 37.8f}}}, // few are drawn larger, and lower
        {5, 800, {{58, 28.25f}, {170, 18.3f}, {282, 15}, {394, 18.3f}, {506, 28.25f}}},
        {10, 800, {{-100, 53.8f}}}, // crowded: as far as it may reach to the left
        {3, 300, {{-94, 42}, {32, 37.8f}, {158, 42}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.cards);
        HandFan& fan = test.tree.add<HandFan>().place({0, 0, c.width, 182});
        for (int i = 0; i < c.cards; ++i)
            fan.add_card(card_info(*test.app.data->cards.get_card("fox")),
                         CardView::State{.index = i, .copy = i});
        test.tree.lay_out();
        // No frame runs between this call and the reads below, so it has to put the cards in place
        // at once instead of letting them glide.
        fan.rebuilt(-1);
        for (size_t i = 0; i < c.rests.size(); ++i) {
            EXPECT_NEAR(fan.card(int(i)).position().x, c.rests[i].x, .1);
            EXPECT_NEAR(fan.card(int(i)).position().y, c.rests[i].y, .1);
        }
        fan.free();
    }
}

/// Where cards overlap the right one counts, whatever is lifted. Above the hand there are buttons,
/// also where a lifted card lies over them.
TEST(HandFan, FindsCardsByTheirColumns)
{
    TestScreen test({"fox", "fox", "fox", "fox", "fox"});
    HandFan& fan = test.room().widgets.hand->fan();
    const Vec2 third = fan.resting_center(2);
    // Halfway between the centers of cards 2 and 3 both are hit, and the answer must be 3.
    const Vec2 overlap = (third + fan.resting_center(3)) / 2;
    EXPECT_EQ(fan.card_at(overlap), 3);
    const Vec2 above{third.x, fan.canvas_rect().y - 20};
    EXPECT_EQ(fan.card_at(above), -1);
    // The pointer now lifts card 2. The same two points are asked again and must give the same
    // answers, as cards are found by where they rest.
    test.move(third);
    test.wait(.2);
    EXPECT_EQ(fan.hovered(), 2);
    EXPECT_EQ(fan.card_at(above), -1);
    EXPECT_EQ(fan.card_at(overlap), 3);
}

TEST(HandFan, ACardIsFoundByTheCornerItShows)
{
    for (const int count : {1, 3, 10}) {
        TestScreen test(std::vector<std::string>(size_t(count), "fox"));
        const HandFan& fan = test.room().widgets.hand->fan();
        ASSERT_EQ(fan.card_count(), count);
        // The point lies 3 to the right and 8 below the card's own top left corner. to_canvas
        // carries it through the card's place on the arc, so even among ten crowded cards it falls
        // on the strip the next card leaves open.
        for (int place = 0; place < count; ++place)
            EXPECT_EQ(fan.card_at(fan.card(place).to_canvas()({3, 8})), place);
    }
}

/// For fingers that have nothing to do while their owner thinks.
TEST(HandKeeper, FiveQuickTapsPlayWithTheCardsAndPutThemBack)
{
    TestScreen test({"fox", "rain"});
    // The center is asked anew for each tap, since the card may have moved after the last one.
    const auto tap = [&](double pause) {
        for (int taps = 0; taps < 5; ++taps) {
            test.press(test.room().hand->card_center(0));
            test.tree.input(InputEvent::release(test.tree.pointer()));
            test.wait(pause);
        }
    };
    const HandFan& fan = test.room().widgets.hand->fan();
    // Five taps .7 s apart are too slow to count as play. This comes first, while the hand is
    // still in its place.
    tap(.7);
    EXPECT_TRUE(fan.visible());
    tap(.1);
    // While the cards are away the hand must also refuse input. A second later both the picture
    // and the input have to be back.
    EXPECT_FALSE(fan.visible());
    EXPECT_TRUE(test.room().hand_blocked());
    test.wait(1);
    EXPECT_TRUE(fan.visible());
    EXPECT_FALSE(test.room().hand_blocked());
}

// ---- Dropping cards

TEST(DropRules, CardAndCellMakeTheCommand)
{
    TestScreen test({"fox", "rain", "dart", "net", "spark", "willow"});
    // The moth stands in the enemy's back row at column 2, which is the cell called back below.
    // That cell is the only one here with a target for the cards that need a unit.
    const UnitId moth = test.state().enemy_standby[2];
    ASSERT_NE(moth, NO_UNIT);
    const DropCell hero{HERO_ROW, 0}, back{0, 2}, back_empty{0, 1}, front{1, 3}, own{2, 3};
    // An empty command means that the drop is refused. Card 2 can strike a unit or the hero, so on
    // a cell without a target it falls back to the hero, while card 3 needs a unit and is refused
    // there. Card 4 takes only a column of the front row. Place 9 lies beyond the six cards and
    // must give no command rather than fail.
    const struct {
        int card;
        DropCell cell;
        std::optional<BattleCommand> command;
    } cases[] = {
        {0, own, BattleCommand::play_card(0, 3)},
        {0, front, {}},
        {0, hero, {}},
        {1, hero, BattleCommand::play_card(1)},
        {1, own, BattleCommand::play_card(1)},
        {2, hero, BattleCommand::play_card(2, -1, ENEMY_HERO)},
        {2, own, BattleCommand::play_card(2, -1, ENEMY_HERO)}, // nobody there
        {2, back, BattleCommand::play_card(2, -1, moth)},
        {3, back, BattleCommand::play_card(3, -1, moth)},
        {3, back_empty, {}},
        {3, hero, {}},
        {4, front, BattleCommand::play_card(4, 3)},
        {4, back, {}},
        {5, back, BattleCommand::play_card_cell(5, 0, 2)},
        {5, own, {}},
        {9, own, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message()
                     << "card " << c.card << " to " << c.cell.row << "," << c.cell.column);
        // A place in the hand is first turned into the identity of one copy, because that stays
        // the same when places shift.
        const CardCopyId card = test.room().hand->copy_at(c.card);
        EXPECT_EQ(drop_command(*test.screen.session(), card, c.cell), c.command);
    }
}

TEST(HandDrag, CardsFallOntoTheNearestCellOrPlayAnywhere)
{
    TestScreen test({"fox", "fox", "rain"});
    const Rect cell = test.room().slot(2, 1)->canvas_rect();
    // A drop 3 below the cell's edge still counts for the cell, but one 9 below it does not.
    const Vec2 below{cell.center().x, cell.bottom() + 3};
    test.drag(test.room().hand->card_center(0), below + Vec2{0, 6}); // too far
    EXPECT_EQ(test.state().player_field[1], NO_UNIT);
    test.drag(test.room().hand->card_center(0), below);
    EXPECT_NE(test.state().player_field[1], NO_UNIT);
    test.drag(test.room().hand->card_center(0), below); // somebody is there, and the player is told
    EXPECT_TRUE(test.screen.find("Refusal"));
    test.drag(test.room().hand->card_center(1), {1200, 300}); // the side panel is no place to play
    EXPECT_EQ(test.state().hand.size(), 2);
    // Place 1 is now the rain, since one fox has been played. It needs no target, so a point that
    // belongs to no cell is good enough.
    test.drag(test.room().hand->card_center(1), {600, 60});
    EXPECT_EQ(test.state().hand.size(), 1);
}

/// Whoever plays a card during the opening and grabs the next one at once holds that one, also when
/// the first has left the hand.
TEST(HandDrag, ACardInTheAirStaysWhatItIs)
{
    TestScreen test({"fox", "willow", "moth", "fox"});
    test.screen.start_stage(test.screen.stage());
    // The opening deals the cards one after another. All four must have landed and the hand must
    // accept input before the first grab.
    while (test.room().hand->landed_cards() < 4 || test.room().hand_blocked())
        test.wait(.05);
    const auto grab = [&](int index) {
        test.press(test.room().hand->card_center(index));
        test.move(test.tree.pointer() - Vec2{0, 60});
    };
    grab(0);
    test.move(test.cell(2, 0));
    test.tree.input(InputEvent::release(test.tree.pointer()));
    grab(2);
    // These two make sure that the case is really met: the opening still runs, and the first fox
    // is still in the hand although it has been dropped.
    ASSERT_TRUE(test.room().playback_state.starting);
    ASSERT_EQ(test.state().hand.size(), 4);
    test.wait(5);
    // The first fox has left, so the held moth has moved from place 2 to place 1. Had the drag
    // remembered the place instead of the card, it would now drop the last fox.
    ASSERT_EQ(test.state().hand.size(), 3);
    test.move(test.cell(2, 1));
    test.release();
    ASSERT_NE(test.state().player_field[1], NO_UNIT);
    EXPECT_EQ(test.screen.session()->find_unit(test.state().player_field[1])->card->id, "moth");
}

TEST(HandDrag, PullingACardDownTurnsItIntoAp)
{
    TestScreen test({"fox", "fox", "fox"}, 0);
    const Vec2 card = test.room().hand->card_center(1);
    // Presses the card and moves through the given heights, measured from the point of the press;
    // negative ones lead up to the board. The same point is used throughout, even after the hand
    // has become smaller.
    const auto pull = [&](std::initializer_list<float> way) {
        test.press(card);
        for (const float y : way)
            test.move(card + Vec2{0, y});
    };
    pull({-40, 0}); // upward, but there is no AP for it
    EXPECT_FALSE(test.tree.dragging());
    test.release();

    // At 40 below the press the card is still being dragged. At 50 it turns into AP without
    // waiting for the release, and the drag ends.
    pull({12, 40});
    EXPECT_TRUE(test.tree.dragging());
    test.move(card + Vec2{0, 50});
    EXPECT_FALSE(test.tree.dragging());
    test.release();
    EXPECT_EQ(test.state().ap, 1);

    // The AP just gained lets this drag start upward. Once it has done so, coming down past the
    // same mark converts nothing, and two cards remain.
    pull({-40, -200, 60}); // was on its way to the board
    test.release();
    EXPECT_EQ(test.state().hand.size(), 2);

    // In this mode passing the mark changes nothing yet. Only the release below it converts the
    // card.
    game_settings().choose(GameSettings::CONVERT_MODE, "release");
    pull({12, 60});
    EXPECT_EQ(test.state().hand.size(), 2);
    test.release();
    EXPECT_EQ(test.state().hand.size(), 1);
    // The settings are shared by the whole program, so the changed mode would otherwise reach into
    // later tests.
    game_settings().reset_to_default();
}

TEST(HandDrag, ASpiritStaysACardAndSaysSo)
{
    TestScreen test({"fox", "call"}, 9, {}, R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4, "tags": ["animal"]},
        {"id": "call", "name": "呼び声", "type": 2, "cost": 1, "effects": [
         {"trigger": "on_cast", "target": "self", "action": "recall_ghost", "params": {"tags": ["animal"]}}]}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30}]})");
    // Converting the fox leaves the call at place 0. Playing that brings the fox back as a spirit,
    // so the only card in the hand is the one that must not be converted.
    test.room().commands->send(BattleCommand::convert_card(0));
    test.wait(3);
    test.room().commands->send(BattleCommand::play_card(0));
    test.wait(5);
    ASSERT_EQ(test.state().hand.size(), 1);
    const Vec2 card = test.room().hand->card_center(0);
    test.press(card);
    test.move(card + Vec2{0, 20});
    // This is well past the distance at which an ordinary card turns into AP.
    test.move(card + Vec2{0, 90});
    test.tree.input(InputEvent::release(test.tree.pointer()));
    test.tree.step(.05);
    EXPECT_TRUE(test.screen.find("Refusal"));
    EXPECT_EQ(test.state().hand.size(), 1);
}

TEST(EndTurnKeeper, ASelectedCardGoesWhereThePlayerTaps)
{
    TestScreen test({"fox", "fox"});
    const auto tap = [&](Vec2 at) { // a finger comes from nowhere
        InputEvent down = InputEvent::press(at), up = InputEvent::release(at);
        down.touch = up.touch = true;
        test.tree.input(down);
        test.tree.step(.05);
        test.tree.input(up);
        test.wait(1);
    };
    tap(test.room().hand->card_center(0));
    EXPECT_EQ(test.room().hand->selected_index(), 0);
    EXPECT_EQ(test.room().hand_state.hovered, -1); // the finger is gone
    tap(test.room().hand->card_center(1));
    EXPECT_EQ(test.room().hand->selected_index(), 1);
    tap(test.cell(2, 4));
    EXPECT_NE(test.state().player_field[4], NO_UNIT);
    // A tap on a cell where the selected card cannot go drops the selection but not the card, so
    // one card is still in the hand at the end.
    tap(test.room().hand->card_center(0));
    tap(test.cell(1, 0)); // not there
    EXPECT_EQ(test.room().hand->selected_index(), -1);
    EXPECT_EQ(test.state().hand.size(), 1);
}

/// A finger that rests on a card opens it large. Whatever it does then, the card stays.
TEST(EndTurnKeeper, ACardThatIsReadIsNotPlayed)
{
    TestScreen test({"fox"});
    // The resting finger comes first because it leaves the card in the hand for the second round,
    // in which the quick drag plays it.
    for (const bool rests : {true, false}) {
        SCOPED_TRACE(rests);
        const Vec2 from = test.room().hand->card_center(0), to = test.cell(2, 1);
        InputEvent events[] = {InputEvent::press(from), InputEvent::motion(to, to - from),
                               InputEvent::release(to)};
        for (InputEvent& event : events) {
            event.touch = true;
            test.tree.input(event);
            // The wait follows each event, so a resting finger has passed the long press before it
            // starts to move. The later motion and release must then not be taken for a drag.
            test.wait(rests ? game_settings().long_press_sec() + .2 : .1);
        }
        EXPECT_EQ(test.state().hand.size(), rests ? 1 : 0);
        test.press({5, 5}); // beside what has opened
        test.release();
        test.wait(1);
    }
}

/// 戦闘開始 is remembered while cards land, and while the player chooses what a card does.
TEST(EndTurnKeeper, WaitsUntilAChoiceIsMade)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
        {"id": "map", "name": "地図", "type": 2, "cost": 1, "modes": [
         {"label": "右", "effects": [{"trigger": "on_cast", "action": "draw", "params": {"value": 1}}]},
         {"label": "左", "effects": [{"trigger": "on_cast", "action": "draw", "params": {"value": 1}}]}]}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30}]})";
    for (const bool chooses : {true, false}) {
        TestScreen test({"fox", "map"}, 9, {}, DATA);
        BattleRoom& room = test.room();
        room.commands->send(BattleCommand::play_card(0, 2));
        // The turn is to end while the fox is still being shown, so the wish is only remembered.
        // The map played next is at place 0, as the fox has left the hand, and its two modes open
        // a question that holds the wish back further.
        room.end_turn->end_turn();
        room.drops->play(room.hand->copy_at(0), {HERO_ROW, 0});
        test.wait(5);
        ASSERT_TRUE(room.drops->asking());
        EXPECT_EQ(test.state().turn, 1);
        // Both modes draw one card, so it does not matter which of them is taken.
        test.screen.each<ChoicePopup>([&](ChoicePopup& popup) {
            if (chooses)
                popup.content().each<Button>([](Button& mode) { mode.press(); });
            else
                test.tree.input(InputEvent::key_press(Key::ESCAPE));
        });
        test.wait(10);
        // A choice made plays the map and then ends the turn as remembered. Escape takes back
        // both: the map is not discarded and the turn stays 1.
        EXPECT_EQ(test.state().turn, chooses ? 2 : 1);
        EXPECT_EQ(test.state().discard_pile.size(), chooses ? 1 : 0);
    }
}

/// The picture of a great card hides the button for seconds, but whoever presses there means it.
/// Fingers tap anywhere, and often once more than they need to.
TEST(EndTurnKeeper, HearsAPressThroughAGreatCard)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
        {"id": "c_0013", "name": "豹", "type": 1, "rarity": "legend", "cost": 1, "atk": 1, "hp": 4}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30}]})";
    struct Case {
        bool aims, finger;
        int presses, turn;
    };
    // One mouse press on the hidden button ends the turn. The same press elsewhere only hurries
    // the picture, and two taps of a finger on the button do not end the turn either.
    for (const Case& c : {Case{true, false, 1, 2}, {false, false, 1, 1}, {true, true, 2, 1}}) {
        TestScreen test({"c_0013"}, 9, {}, DATA);
        BattleRoom& room = test.room();
        room.commands->send(BattleCommand::play_card(0, 2));
        test.wait(1.5);
        const Vec2 at = c.aims ? room.widgets.actions->end_turn().canvas_center() : Vec2{640, 300};
        for (int press = 0; press < c.presses; ++press)
            for (InputEvent event : {InputEvent::press(at), InputEvent::release(at)}) {
                event.touch = c.finger;
                test.tree.input(event);
                test.wait(.1);
            }
        test.wait(10);
        EXPECT_EQ(test.state().turn, c.turn);
    }
}

/// Blows at a hero whose bar has just broken are wasted. The button says so before it is pressed.
TEST(EndTurnKeeper, WarnsOfAHeroWhoCannotBeHurt)
{
    TestScreen test({"storm"}, 9, [](BattleSetup& setup) {
        const auto enemy = std::make_shared<EnemyDef>(*setup.enemy);
        enemy->hp_bars = {2, 9};
        setup.enemy = enemy;
    });
    const EndTurnHint& hint = *test.room().widgets.end_turn_hint;
    EXPECT_EQ(hint.fate(), EndTurnHint::OPEN);
    test.room().commands->send(BattleCommand::play_card(0));
    test.wait(8);
    // The storm has broken the first bar, so for the rest of this turn the hero takes no damage.
    // The warning must be gone once the next turn of the player has come.
    EXPECT_EQ(hint.fate(), EndTurnHint::UNHURT);
    test.room().end_turn->end_turn();
    test.wait(10);
    EXPECT_EQ(hint.fate(), EndTurnHint::OPEN);
}

/// What the panel names beside this turn's boost, and that boost, are what the fight brings.
TEST(HeaderKeeper, NamesTheApToCome)
{
    TestScreen test({}, 0, [](BattleSetup& setup) {
        const auto balance = std::make_shared<Balance>(setup.data->balance);
        balance->ap_turn_boost = {{3}, 2};
        setup.balance = balance;
    });
    const PlayerSide& side = *test.room().widgets.side;
    for (int turn = 1; turn <= 5; ++turn) {
        SCOPED_TRACE(turn);
        const std::string text = side.find<kit::Label>("ap_to_come")->text();
        // Reads only the last character of the label, so it holds for amounts from 0 to 9. Label,
        // boost and AP are all read before the turn ends, because ending it changes them. With a
        // label ending in 1 and a boost of 3, the AP would have to rise by 4.
        const int told = text.back() - '0' + side.ap_boost().boost(), before = test.state().ap;
        test.room().commands->send(BattleCommand::end_standby());
        test.wait(10);
        EXPECT_EQ(test.state().ap - before, told);
    }
}

// ---- The buttons

TEST(EvolveDrag, RestingOnAUnitMakesItASuperEvolution)
{
    for (const bool rests : {false, true}) {
        TestScreen test({"fox"});
        test.drag(test.room().hand->card_center(0), test.cell(2, 1));
        const UnitId fox = test.state().player_field[1];
        test.press(test.room().widgets.actions->evolve().canvas_center());
        // The drag passes an empty cell before it reaches the fox, so the time spent resting is
        // spent on the unit itself.
        test.move(test.cell(2, 2));
        test.move(test.cell(2, 1));
        // After .3 s the release gives an ordinary evolution, and after .9 s a super one.
        test.wait(rests ? .9 : .3);
        test.release();
        EXPECT_EQ(test.screen.session()->find_unit(fox)->evolved, rests ? 2 : 1);
    }
}

TEST(EvolveDrag, WhoeverCannotEvolveSaysSo)
{
    TestScreen test({"fox", "wall"}, 9, {}, R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
        {"id": "wall", "name": "壁", "type": 3, "cost": 1, "hp": 4}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30}]})");
    test.room().commands->send(BattleCommand::play_card(0, 1));
    test.wait(3);
    // Place 0 again, as the fox has left the hand and the wall has moved up.
    test.room().commands->send(BattleCommand::play_card(0, 2));
    test.wait(3);
    // The fox is there to keep the button enabled. With the wall alone the press might be refused
    // before any drag began.
    ASSERT_TRUE(test.room().widgets.actions->evolve().enabled());
    test.press(test.room().widgets.actions->evolve().canvas_center());
    test.move(test.cell(2, 1));
    // The drag crosses the fox, which could evolve, but the unit under the release is what counts.
    test.move(test.cell(2, 2));
    test.tree.input(InputEvent::release(test.tree.pointer()));
    test.tree.step(.05);
    ASSERT_TRUE(test.screen.find("Refusal"));
    EXPECT_EQ(test.screen.find<Label>("Refusal")->text(), "これは進化できません");
}

/// What is undone is saved no longer. It has its price, but never the hero's life.
TEST(DropRules, TakesTheTurnBack)
{
    // A played card comes back at 20 HP, and one command stays saved. A converted card comes back
    // even at 1 HP and leaves no command. A card played at 1 HP stays on the board with its
    // command saved, because the price of 1 would end the battle.
    const struct {
        bool converts;
        int hp;
        int cards, commands; // afterwards
    } cases[] = {{false, 20, 1, 1}, {true, 1, 1, 0}, {false, 1, 0, 1}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << c.converts << " with HP " << c.hp);
        TestScreen test({"fox"}, 8, [&](BattleSetup& setup) {
            setup.player_hp = c.hp;
            setup.balance = std::make_shared<Balance>(Balance{.restore_turn_damage = 1});
        });
        // Keeps the number of commands last reported by the screen, which is what a saved game
        // would hold.
        size_t saved = 0;
        test.screen.commands_changed.connect(
            [&](const BattleSession& session) { saved = session.command_dicts().size(); });
        const Vec2 card = test.room().hand->card_center(0);
        test.drag(card, c.converts ? card + Vec2{0, 60} : test.cell(2, 1));
        ASSERT_EQ(test.state().hand.size(), 0);
        test.room().widgets.actions->restore().press();
        test.wait(2);
        EXPECT_EQ(test.state().hand.size(), c.cards);
        EXPECT_EQ(test.room().widgets.hand->fan().card_count(), c.cards);
        EXPECT_EQ(saved, size_t(c.commands));
        EXPECT_FALSE(test.state().finished);
    }
}

TEST(DeckView, LongPressFiresTheSpecialMove)
{
    TestScreen test({});
    DeckView& deck = test.tree.add<DeckView>().place({300, 300, 138, 182});
    std::string heard;
    deck.clicked.connect(&deck, [&] { heard += "list "; });
    deck.special_hold_started.connect(&deck, [&] { heard += "charge "; });
    deck.special_hold_canceled.connect(&deck, [&] { heard += "cancel "; });
    deck.special_activated.connect(&deck, [&] { heard += "fire "; });
    // A hold of .2 s is still a click and opens the list. By .5 s the charge has begun and letting
    // go cancels it, and by 1 s it has fired. A release after a charge never opens the list, and
    // without a ready move even a long hold is a click.
    const struct {
        bool ready;
        double seconds;
        const char* heard;
    } cases[] = {{false, .5, "list "},
                 {true, .2, "list "},
                 {true, .5, "charge cancel "},
                 {true, 1, "charge fire "}};
    for (const auto& c : cases) {
        heard.clear();
        deck.special({.ready = c.ready});
        test.press({370, 400});
        test.wait(c.seconds);
        test.release();
        EXPECT_EQ(heard, c.heard);
    }
    heard.clear();
    test.press({370, 400});
    test.wait(.4);
    // Locking cancels a running charge at once, and the release after it must neither open the
    // list nor cancel a second time.
    deck.lock_special(true);
    test.release();
    EXPECT_EQ(heard, "charge cancel ");

    // Held when the battle ended.
    const float rest = deck.pile_rect().x;
    deck.lock_special(false);
    test.press({370, 400});
    test.wait(.7);
    // Withdrawing the move in the middle of a charge must put the pile back exactly where it
    // rested.
    deck.special({});
    EXPECT_EQ(deck.pile_rect().x, rest);
    test.release();
    deck.lock_special(true);
    deck.special({.ready = true});

    // Held since before the player's turn began.
    heard.clear();
    test.press({370, 400});
    test.wait(1.5);
    EXPECT_EQ(heard, "");
    // The finger has been down all the time. The charge starts only now, so the 1.5 s spent under
    // the lock do not count towards it.
    deck.lock_special(false);
    test.wait(1);
    test.release();
    EXPECT_EQ(heard, "charge fire ");
}

TEST(PilePopup, ListsByTypeAndCostAndCounts)
{
    TestScreen test({});
    std::vector<PileCard> pile;
    for (const char* id : {"rain", "moth", "fox", "dart", "fox"})
        pile.push_back({card_info(*test.app.data->cards.get_card(id))});
    // The moth still comes after the foxes in the list below, so sorting goes by the card's own
    // cost and not by what it costs at the moment. Monsters stand before spells.
    pile[1].info.cost = 0; // only for now
    PilePopup& popup = test.tree.add<PilePopup>();
    popup.open_deck(pile);
    std::string ids;
    for (int i = 0; i < popup.card_count(); ++i)
        ids += popup.card(i).info.card->id + " ";
    EXPECT_EQ(ids, "fox fox moth dart rain ");
    EXPECT_EQ(PilePopup::summary(pile), "種類: モンスター 3枚　呪文 2枚");
    popup.show_detail(2);
    EXPECT_TRUE(popup.is_detail_open());
    // Escape closes one layer at a time: first the detail, and only with the next press the list.
    test.tree.input(InputEvent::key_press(Key::ESCAPE));
    EXPECT_FALSE(popup.is_detail_open());
    EXPECT_TRUE(popup.visible());
    test.tree.input(InputEvent::key_press(Key::ESCAPE));
    EXPECT_FALSE(popup.visible());
}

/// Whatever the pointer does, the screen shows the battle as it is.
TEST(BattleScreen, KeepsUpWithAWildPlayer)
{
    // The fixed seed makes a failure repeatable. One generator serves all four battles, so each of
    // them gets different input.
    base::Random random(5);
    for (int battle = 0; battle < 4; ++battle) {
        TestScreen test({"fox", "rain", "dart", "net", "spark", "willow", "fox"}, 20,
                        [](BattleSetup& setup) { setup.stats.max_hp = 60; });
        // Half of the points are card centers, since blind points would rarely pick up a card. The
        // place asked for may lie beyond the cards the hand still has.
        const auto somewhere = [&] {
            const float x = float(random.range(0, 1279)), y = float(random.range(0, 719));
            return random.chance(50) ? test.room().hand->card_center(random.range(0, 5))
                                     : Vec2{x, y};
        };
        for (int step = 0; step < 150 && !test.state().finished; ++step) {
            test.press(somewhere());
            // Without a move this is a plain press and release; with one or two it becomes a drag.
            for (int moves = random.range(0, 2); moves > 0; --moves)
                test.move(somewhere());
            if (random.chance(10))
                test.tree.input(
                    InputEvent::key_press(random.chance(50) ? Key::SPACE : Key::ESCAPE));
            test.tree.input(InputEvent::release(test.tree.pointer()));
            test.wait(random.real() / 2);
        }
        // Closes a popup or drops a selection that the last random step may have left, so that the
        // battle can come to rest before it is compared.
        test.tree.input(InputEvent::key_press(Key::ESCAPE));
        test.wait(20);
        EXPECT_FALSE(test.room().playback_state.playing);
        EXPECT_EQ(test.room().widgets.hand->fan().card_count(), test.state().hand.size());
        EXPECT_EQ(test.room().view.difference_to(*test.screen.session()), "");
        // Makes sure that the random input really played. A battle in which nothing happened would
        // pass the comparisons above as well.
        EXPECT_GT(test.screen.session()->command_count(), 5);
    }
}
