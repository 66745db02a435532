#include "ui/battle/board/advance_arrows.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/enemy_damage_overlay.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/events/trigger_pops.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/battle/test_screen.h"
#include "ui/fx/damage_number.h"
#include "ui/settings/game_settings.h"

#include <gtest/gtest.h>

using namespace battle;
using namespace kit;
using namespace ui;

namespace {

/// Rows of the cells with a thick line round them: "." for others.
std::string lit_cells(TestScreen& test)
{
    std::string cells;
    for (const SlotView* slot : test.room().widgets.board->slots())
        cells += slot->box().get().border.left == 4 ? 'o' : '.';
    return cells.insert(10, " ").insert(5, " ");
}

} // namespace

TEST(Board, CellsLightUpWhereTheCardMayGo)
{
    TestScreen test({"fox", "rain", "dart", "spark", "willow"});
    const char* lit[] = {
        "..... ..... ooooo", // a monster: the free cells of its own side
        "..... ..... .....", // a spell without a target
        "..o.. ..... .....", // at an enemy
        "..... ooooo .....", // at an empty cell in front
        "ooooo ooooo .....", // at any cell of the enemy
    };
    for (int card = 0; card < 5; ++card) {
        SCOPED_TRACE(card);
        test.press(test.room().widgets.hand->fan().resting_center(card));
        test.move(test.tree.pointer() - Vec2{0, 60});
        EXPECT_EQ(lit_cells(test), lit[card]);
        test.tree.cancel_drag();
        test.release();
        EXPECT_EQ(lit_cells(test), "..... ..... .....");
    }
}

/// Card, preview and blow tell the same: a net of 2 and a mist of 3, which leaves 1.
TEST(Board, WhatEnemiesDoNotTakeIsNotPromised)
{
    TestScreen test({"net", "rain"}, 9, [](BattleSetup& setup) {
        setup.enemy_buffs = {{.kind = EnemyBuffKind::LIGHTWALL, .reduce = 3}};
    });
    const HandKeeper& hand = *test.room().hand;
    EXPECT_EQ(hand.card_info_of(hand.copy_at(0)).damage_bonus, -1);
    EXPECT_EQ(hand.card_info_of(hand.copy_at(1)).damage_bonus, 0);
    test.wait(5); // the buff is announced
    test.press(test.room().widgets.hand->fan().resting_center(0));
    test.move(test.cell(2, 2));
    test.move(test.cell(0, 2));
    test.wait(.1);
    EXPECT_EQ(test.room().slot(0, 2)->find<DamageNumber>("DamageNumber")->text(), "−1");
    test.release();
    test.wait(2);
    EXPECT_EQ(test.room().view.unit_at(0, 2)->hp, 8);
}

/// The number goes with the target, and nothing is left of it after the play.
TEST(Board, SpellsShowTheirDamageBeforehand)
{
    TestScreen test({"net"});
    const auto shown = [&](int row, int column) {
        const DamageNumber* number =
            test.room().slot(row, column)->find<DamageNumber>("DamageNumber");
        return number->visible() ? number->text() : "";
    };
    const auto marker = [&] { return test.screen.find("TargetMarker") != nullptr; };

    test.press(test.room().widgets.hand->fan().resting_center(0));
    test.move(test.cell(2, 2));
    test.move(test.cell(0, 2));
    test.wait(.1);
    EXPECT_EQ(shown(0, 2), "−2");
    EXPECT_TRUE(marker());
    test.move(test.cell(2, 1));
    test.wait(.1);
    EXPECT_EQ(shown(0, 2), "");
    EXPECT_FALSE(marker());
    test.move(test.cell(0, 2));
    test.release();
    test.wait(2);
    EXPECT_EQ(shown(0, 2), "");
    EXPECT_FALSE(marker());
}

TEST(Board, ArrowsTellWhoWillAdvance)
{
    TestScreen test({"fox"});
    BattleView& view = test.room().view;
    const BattleView open = view;
    const auto arrows = [&](const std::function<void(ViewUnit&)>& change) {
        view = open;
        change(view.units.begin()->second);
        test.room().show_changes();
        return test.room().widgets.board->arrows().moves().size();
    };
    EXPECT_EQ(arrows([](ViewUnit&) {}), 1u);
    EXPECT_EQ(arrows([](ViewUnit& unit) { unit.dying = true; }), 0u);
    EXPECT_EQ(arrows([](ViewUnit& unit) { unit.statuses[Status::STUN] = 1; }), 0u);
    EXPECT_EQ(arrows([](ViewUnit& unit) { unit.keywords.set(KeywordId::REAR, 1); }), 0u);
    EXPECT_EQ(arrows([&](ViewUnit&) { view.cataclysm[ROW_ENEMY_FIELD][2] = 1; }), 0u);
}

/// A mouse only has to rest on the button. A finger asks by a long press, which does not end the
/// turn; a tap does.
TEST(EnemyForecast, ShowsBeforeTheTurnEnds)
{
    TestScreen test({"fox"});
    test.room().end_turn->end_turn(); // the moth comes to the front
    test.wait(8);
    const Vec2 button = test.room().widgets.actions->end_turn().canvas_center();
    const auto shown = [&] { return test.room().widgets.enemy_damage->visible(); };
    const auto touch = [&](double seconds) {
        InputEvent press = InputEvent::press(button), release = InputEvent::release(button);
        press.touch = release.touch = true;
        test.tree.input(press);
        test.wait(seconds);
        const bool seen = shown();
        test.tree.input(release);
        test.wait(.5);
        return seen;
    };
    ASSERT_FALSE(test.room().outlook.hits.empty());
    test.move(button);
    test.wait(.2);
    EXPECT_TRUE(shown());
    test.move({5, 5});
    test.wait(.5);
    EXPECT_FALSE(shown());

    EXPECT_TRUE(touch(game_settings().long_press_sec() + .2));
    EXPECT_EQ(test.state().turn, 2);
    EXPECT_FALSE(touch(.1));
    test.wait(5);
    EXPECT_EQ(test.state().turn, 3);
}

TEST(EndTurnKeeper, LooksAheadAnewWhateverHasChangedTheBattle)
{
    TestScreen test({});
    BattleRoom& room = test.room();
    const size_t advancing = room.outlook.advances.size();
    const int first = room.event_cursor;
    room.session->debug_summon_enemy_standby("moth", 0);
    room.event_cursor = room.session->event_count();
    test.screen.start(room.play({first, room.event_cursor}));
    test.wait(5);
    EXPECT_EQ(room.outlook.advances.size(), advancing + 1);
}

/// However much takes effect at once, HP stay in sight.
TEST(TriggerPops, TheirListEndsBelowTheHerosNumbers)
{
    TestScreen test({"fox"});
    TriggerPops pops(test.room());
    const BattleWidgets& widgets = test.room().widgets;
    for (int i = 0; i < 5; ++i) {
        pops.explain(
            "湧き水の井戸", WHITE,
            "倒れたとき: 正面とその両隣の敵に3ダメージ。\n数え終えたとき: 破裂して倒れる。");
        test.wait(.1);
    }
    for (const bool reading : {false, true}) { // what the pointer rests on grows from below
        if (reading)
            widgets.side->bubble().tell("1\n2\n3\n4\n5\n6\n7\n8\n9\n10\n11\n12");
        test.wait(.1);
        int lists = 0;
        widgets.anim_layer->each<Column>([&](const Column& list) {
            ++lists;
            EXPECT_GT(list.canvas_rect().h, 100);
            EXPECT_GE(list.canvas_rect().y, widgets.side->window().canvas_rect().y);
            EXPECT_LE(list.canvas_rect().bottom(), widgets.side->bubble().canvas_rect().y);
        });
        EXPECT_EQ(lists, 1);
    }
}
