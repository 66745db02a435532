// Shops, packs and battles without a road to them, played by pointer and keys.

#include "base/random.h"
#include "kit/button.h"
#include "kit/option_list.h"
#include "kit/tree.h"
#include "run/shop_scenes.h"
#include "ui/app.h"
#include "ui/workshop/card_cutin_test.h"
#include "ui/workshop/pack_test.h"
#include "ui/workshop/run_stand.h"
#include "ui/workshop/sandbox_battle.h"
#include "ui/workshop/shop_test.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

// An app and a tree for one workshop tool, which is worked by the names of its controls.
struct Maker {
    ui::App app{battle::BattleData::load()};
    Tree tree;

    void wait(double seconds)
    {
        for (; seconds > 0; seconds -= .05)
            tree.step(.05);
    }
    // Moves, presses and releases at the control's centre, then waits for the tool to react. A
    // missing name ends this helper but not the test.
    void press(const Node& tool, const std::string& name)
    {
        const Control* const control = tool.find(name);
        ASSERT_TRUE(control) << name;
        tree.input(InputEvent::motion(control->canvas_center(), {}));
        tree.input(InputEvent::press(control->canvas_center()));
        tree.input(InputEvent::release(control->canvas_center()));
        wait(.2);
    }
};

} // namespace

TEST(ShopTest, WhatIsBoughtStaysFromShopToShop)
{
    Maker maker;
    auto& tool = maker.tree.add<ui::ShopTest>();
    maker.wait(.5);
    const auto money = [&] { return tool.stand().state().money; };
    // A copy, as the price is still needed after the shop has changed.
    const run::ShopItem card = tool.stand().core()->shop.items[0];
    const size_t deck = tool.stand().state().deck.size();
    maker.press(tool, "item0");
    maker.press(tool, "item0");
    EXPECT_EQ(money(), 1000 - card.price);

    // Adds 500 without a new shop: the sold card is still marked as sold afterwards.
    maker.press(tool, "more_money"); // the same shop
    EXPECT_EQ(money(), 1500 - card.price);
    EXPECT_TRUE(tool.stand().core()->shop.items[0].sold);

    maker.tree.input(InputEvent::key_press(Key::R)); // the next one
    maker.wait(.2);
    EXPECT_FALSE(tool.stand().core()->shop.items[0].sold);
    // Leaving leads to another shop, so a visit is going on again after a second. The money and
    // the deck belong to the stand and outlast each shop.
    maker.press(tool, "leave"); // never for good
    maker.wait(1);
    EXPECT_TRUE(tool.stand().visiting());
    EXPECT_EQ(tool.stand().state().deck.size(), deck + 1);
}

TEST(PackTest, PacksAreOpenedAsWishedAndRemembered)
{
    Maker maker;
    auto& tool = maker.tree.add<ui::PackTest>();
    maker.wait(.5);
    maker.press(tool, "rankB");
    ASSERT_TRUE(tool.stand().visiting());
    // Breaks the visit off; it still takes up the first line of the history checked at the end.
    maker.tree.input(InputEvent::key_press(Key::ESCAPE));
    maker.wait(.2);
    EXPECT_FALSE(tool.stand().visiting());

    // The third option, counted from 0, which has to come out as the golden omen below.
    tool.find<OptionList>("omens")->choose(2);
    maker.press(tool, "marks");
    maker.press(tool, "open");
    // The whole opening has to play out before a card can be picked.
    maker.wait(25);
    const run::PackOpen* const open = tool.stand().now()->as<run::PackOpen>();
    ASSERT_TRUE(open);
    EXPECT_EQ(open->omen, run::PackOmen::GOLD);
    const battle::CardDatabase& cards = maker.app.data->cards;
    for (const run::DeckEntry& card : open->cards)
        if (cards.get_card(card.card_id)->type == battle::CardType::MONSTER) {
            // With marks switched on, each monster in the pack has to carry an ability; other
            // cards are not checked.
            EXPECT_FALSE(card.abilities.empty()) << card.card_id;
        }
    // The name is copied now, because open points into the present scene, which is gone once the
    // pack is finished.
    const std::string card = cards.get_card(open->cards[0].card_id)->card_name;
    maker.press(tool, "pick0");
    maker.press(tool, "pick0");
    maker.wait(2);
    maker.press(tool, "next");
    maker.wait(1);
    EXPECT_FALSE(tool.stand().visiting());
    ASSERT_EQ(tool.history().size(), 2u);
    EXPECT_NE(tool.history()[1].find("採用: " + card), std::string::npos) << tool.history()[1];
}

TEST(PackTest, ARowEndsWithItsLastPack)
{
    Maker maker;
    // Comes before the tool is made, so that the row is drawn the same way in every run.
    base::repeat_chance(2);
    auto& tool = maker.tree.add<ui::PackTest>();
    maker.wait(.5);
    maker.press(tool, "rankS");
    // Ends when the visit does. The limit of 9 keeps a row without an end from running forever;
    // the check after the loop then fails.
    for (int pack = 0; pack < 9 && tool.stand().visiting(); ++pack) {
        maker.wait(5); // they fly in
        // After each pack the row has to be back, until the last one ends the visit.
        ASSERT_TRUE(tool.stand().now()->as<run::RewardRow>());
        maker.press(tool, "pack" + std::to_string(pack));
        ASSERT_TRUE(tool.stand().now()->as<run::PackOpen>());
        maker.wait(25);
        maker.press(tool, "pick0");
        maker.press(tool, "pick0");
        maker.wait(2);
        maker.press(tool, "next");
        maker.wait(1);
    }
    EXPECT_FALSE(tool.stand().visiting());
    // The whole row makes one entry, not one for each pack.
    EXPECT_EQ(tool.history().size(), 1u);
}

TEST(CardCutinTest, EnemiesComeByAClick)
{
    Maker maker;
    auto& tool = maker.tree.add<ui::CardCutinTest>();
    maker.wait(6);
    // Counts the taken places in the enemy's back row; empty ones hold NO_UNIT.
    const auto enemies = [&] {
        const battle::BattleState& state = tool.battle().screen().session()->get_state();
        int count = 0;
        for (const battle::UnitId id : state.row(battle::ROW_ENEMY_STANDBY))
            count += id != battle::NO_UNIT;
        return count;
    };
    const int before = enemies();
    maker.press(tool, "mode");
    Button* choice = nullptr;
    maker.tree.each_node([&](Node& node) {
        if (Button* const one = dynamic_cast<Button*>(&node);
            one && one->text() == "敵カード(後衛へ)" && one->visible_in_tree())
            choice = one;
    });
    ASSERT_TRUE(choice);
    // Pressed directly and not by pointer, so it does not matter where the option lies.
    choice->press();
    maker.wait(.2);
    // A point near the list's upper left corner, in its own coordinates, where its first entry is.
    const Vec2 first = tool.find("cards")->to_canvas()({30, 12});
    for (int click = 1; click <= 2; ++click) { // the same one again
        maker.tree.input(InputEvent::press(first));
        maker.tree.input(InputEvent::release(first));
        // Each click has to bring one more enemy, even for the same card, so the first entrance
        // gets time to finish before the second click.
        maker.wait(4);
        EXPECT_EQ(enemies(), before + click);
    }
}
