/*
 * Compares the words in the detail bubble and the zoom popup with the numbers of a running battle.
 * Each test builds its battle from a small JSON, points at a card or a cell and searches the texts
 * below the widget for a part of what it expects. Some steps write straight into the units of the
 * view; changed() and a short wait have to follow before the bubble is read.
 */
#include "ui/battle/moves/detail_texts.h"

#include "kit/widgets/rich_text.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/battle/test_screen.h"
#include "ui/card/card_detail_popup.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace battle;
using namespace ui;

namespace {

/// Rich texts anywhere below the node hold this.
bool tells(const kit::Node& node, const char* part)
{
    // A rich text answers for itself and its children are not searched; any other node passes the
    // question on to its children.
    if (const kit::RichText* text = dynamic_cast<const kit::RichText*>(&node))
        return text->text().find(part) != std::string::npos;
    return std::ranges::any_of(node.children(),
                               [part](const auto& child) { return tells(*child, part); });
}

} // namespace

/// What this battle has made of a card stands in its text, too.
TEST(DetailTexts, TellTheSameNumbersAsTheCards)
{
    constexpr const char* DATA =
        R"({"keywords": {"keywords": [{"id": "barrier", "name": "バリア"}]}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4, "keywords": {"barrier": 1}},
        {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 3, "hp": 5, "class": -1},
        {"id": "wind", "name": "風", "type": 2, "cost": 1, "effects": [
         {"trigger": "on_cast", "action": "boost_deck_monsters", "params": {"value": 2}},
         {"trigger": "on_cast", "action": "draw", "params": {"value": 1}}]}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30, "spawn_copies": true, "spawns": [
         {"announce_turn": 5, "column": 2, "card_id": "moth"}]}]})";
    TestScreen test(
        {"wind"}, 9,
        [](BattleSetup& setup) {
            // These make the moth of 3 / 5 a 4 / 4: ATK is 3 + 1, and HP are (5 + 3) / 2, so the
            // extra HP are added before the halving.
            setup.enemy_buffs = {{.kind = EnemyBuffKind::STRENGTHEN, .atk = 1},
                                 {.kind = EnemyBuffKind::BLOAT, .hp = 3}};
        },
        DATA);
    BattleRoom& room = test.room();
    room.details->open_spawn_order();
    EXPECT_TRUE(tells(*room.widgets.zoom, "ATK 4 / HP 4")); // copies have half the HP
    room.details->hide_popups();
    test.drag(room.widgets.hand->fan().resting_center(0), test.cell(1, 1));
    test.wait(3);
    test.move(room.widgets.hand->fan().resting_center(0));
    // The spell strengthened the monsters in the deck before it drew one, so the fox that now lies
    // at place 0 has ATK 1 + 2 = 3.
    EXPECT_TRUE(tells(room.widgets.side->bubble(), "ATK 3 / HP 4"));

    test.drag(room.widgets.hand->fan().resting_center(0), test.cell(ROW_PLAYER_FIELD, 1));
    test.wait(3);
    test.move(test.cell(ROW_PLAYER_FIELD, 1));
    const UnitId pointed = room.view.unit_at(ROW_PLAYER_FIELD, 1)->id;
    // Written into the view and not into the battle, so the bubble has to tell what the screen
    // shows and not the 4 HP of the card.
    room.view.unit(pointed)->hp = 1;
    room.changed();
    test.wait(.1);
    EXPECT_TRUE(tells(room.widgets.side->bubble(), "ATK 3 / HP 1"));
    EXPECT_TRUE(tells(room.widgets.side->bubble(), "バリア"));
    room.view.unit(pointed)->atk = -2; // a rope took more than there was
    // The definition of the fox still has the keyword, so its name may come only from what the
    // unit has now.
    room.view.unit(pointed)->keywords = {};
    room.changed();
    test.wait(.1);
    EXPECT_TRUE(tells(room.widgets.side->bubble(), "ATK 0 / HP 1"));
    EXPECT_FALSE(tells(room.widgets.side->bubble(), "バリア"));
    // The unit itself keeps its -2; the card on the board has to stop at 0 just as the text does.
    EXPECT_EQ(room.board->card_info_of(*room.view.unit(pointed)).atk, 0);
}

/// What an enemy takes from the player is as strong as there; a double is weaker, also of that.
TEST(DetailTexts, TellHowMuchACopyIsWorth)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30}]})";
    TestScreen test({"fox"}, 9, {}, DATA);
    test.room().commands->send(BattleCommand::play_card(0, 1));
    test.wait(5);
    test.move(test.cell(ROW_PLAYER_FIELD, 1));
    ViewUnit& unit = *test.room().view.unit(test.room().view.unit_at(ROW_PLAYER_FIELD, 1)->id);
    // The fox was played from the hand in the usual way and is made a copy by hand here. From then
    // on only halved decides which wording appears: the same ATK and HP, or half of them.
    unit.copy = true;
    for (const auto& [halved, part] : {std::pair(false, "同じATKとHP"), std::pair(true, "半分")}) {
        unit.halved = halved;
        test.room().changed();
        test.wait(.1);
        EXPECT_TRUE(tells(test.room().widgets.side->bubble(), part));
    }
}

/// The names of cards in the bubble are links, too.
TEST(DetailTexts, LeadToTheCardsTheyName)
{
    constexpr const char* DATA = R"({"keywords": {"keywords": []}, "cards": [
        {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4, "text": "{card:moth}{card:moth}{card:moth}"},
        {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 3, "hp": 5, "class": -1}],
        "enemies": [{"id": "moths", "name": "棚", "hp": 30}]})";
    TestScreen test({"fox"}, 9, {}, DATA);
    const BattleWidgets& widgets = test.room().widgets;
    // Opened and closed once beforehand, so that the popup has already shown the fox when the link
    // is followed.
    test.room().details->zoom_hand_card(0);
    widgets.zoom->close();
    test.move(widgets.hand->fan().resting_center(0));
    const kit::Rect bubble = widgets.side->bubble().canvas_rect();
    // The test does not know at which height the links lie, so it clicks its way down the bubble
    // in steps of 8, at 30 from the left edge, and stops as soon as a click has opened the popup.
    for (float y = bubble.y + 20; y < bubble.bottom() && !widgets.zoom->is_open(); y += 8) {
        test.press({bubble.x + 30, y});
        test.tree.input(kit::InputEvent::release(test.tree.pointer()));
    }
    ASSERT_TRUE(widgets.zoom->is_open());
    // These are the numbers of the moth; the fox would show 1 and 4.
    EXPECT_TRUE(tells(*widgets.zoom, "ATK 3 / HP 5"));
    // The moth was the first card since the popup opened anew, so going back closes it and does
    // not return to the fox from before.
    widgets.zoom->back();
    EXPECT_FALSE(widgets.zoom->is_open());
}
