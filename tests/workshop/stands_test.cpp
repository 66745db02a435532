// Shops, packs and battles without a road to them, played by pointer and keys.

#include "base/random.h"
#include "kit/widgets/option_list.h"
#include "run/shop/shop_scenes.h"
#include "ui/cutin/card_cutin.h"
#include "workshop/card_cutin_test.h"
#include "workshop/maker.h"
#include "workshop/pack_test.h"
#include "workshop/run_stand.h"
#include "workshop/sandbox_battle.h"
#include "workshop/shop_test.h"

using namespace kit;

namespace {

/// Of the cards that lie open.
void take_first(Maker<workshop::PackTest>& maker)
{
    // The first press alone doesn't take the card; the second one does.
    maker.press("pick0");
    maker.press("pick0");
    maker.hands.pause(4); // the result goes on by itself
}

} // namespace

TEST(ShopTest, WhatIsBoughtStaysFromShopToShop)
{
    Maker<workshop::ShopTest> maker;
    auto& tool = maker.tool;
    const auto money = [&] { return tool.stand().state().money; };
    // A copy, because the price is still needed after the shop's items have changed.
    const run::ShopItem card = tool.stand().core()->shop.items[0];
    const size_t deck = tool.stand().state().deck.size();
    // Two presses make one purchase: the money falls by a single price.
    maker.press("item0");
    maker.press("item0");
    EXPECT_EQ(money(), 1000 - card.price);

    // 500 is added. The item must still be sold, which shows that the shop wasn't filled anew.
    maker.press("more_money"); // the same shop
    EXPECT_EQ(money(), 1500 - card.price);
    EXPECT_TRUE(tool.stand().core()->shop.items[0].sold);

    maker.hands.key(Key::R); // the next one
    maker.hands.pause(.2);
    // Another shop has other goods, so its first item is unsold, while the deck keeps the bought
    // card.
    EXPECT_FALSE(tool.stand().core()->shop.items[0].sold);
    // After leaving, the stand must be visiting a shop again within the second.
    maker.press("leave"); // never for good
    maker.hands.pause(1);
    EXPECT_TRUE(tool.stand().visiting());
    EXPECT_EQ(tool.stand().state().deck.size(), deck + 1);
}

TEST(PackTest, PacksAreOpenedAsWishedAndRemembered)
{
    Maker<workshop::PackTest> maker;
    auto& tool = maker.tool;
    maker.press("rankB");
    ASSERT_TRUE(tool.stand().visiting());
    // Leaving early ends the visit, but this pack still counts in the history, which is why two
    // entries are expected below.
    maker.hands.key(Key::ESCAPE);
    maker.hands.pause(.2);
    EXPECT_FALSE(tool.stand().visiting());

    // Places count from 0, so this is the third omen, and it has to come out as GOLD.
    tool.find<OptionList>("omens")->choose(2);
    maker.press("marks");
    maker.press("open");
    // Long enough for the opening to play until the cards can be picked.
    maker.hands.pause(25);
    const run::PackOpen* const open = tool.stand().now()->as<run::PackOpen>();
    ASSERT_TRUE(open);
    EXPECT_EQ(open->omen, run::PackOmen::GOLD);
    const battle::CardDatabase& cards = maker.app.data->cards;
    for (const run::DeckEntry& card : open->cards)
        if (cards.get_card(card.card_id)->type == battle::CardType::MONSTER) {
            EXPECT_FALSE(card.abilities.empty()) << card.card_id;
        }
    // The name is copied before the pick, because the pick ends the visit and `open` must not be
    // used after that.
    const std::string card = cards.get_card(open->cards[0].card_id)->card_name;
    take_first(maker);
    EXPECT_FALSE(tool.stand().visiting());
    ASSERT_EQ(tool.history().size(), 2u);
    EXPECT_NE(tool.history()[1].find("採用: " + card), std::string::npos) << tool.history()[1];
}

TEST(PackTest, ARowEndsWithItsLastPack)
{
    base::repeat_chance(2);
    Maker<workshop::PackTest> maker;
    auto& tool = maker.tool;
    maker.press("rankS");
    // The bound of 9 keeps a row that doesn't end from holding up the test. Usually the end of the
    // visit stops the loop.
    for (int pack = 0; pack < 9 && tool.stand().visiting(); ++pack) {
        maker.hands.pause(5); // they fly in, and the last one opens by itself
        // The row is in front only while there is a pack to choose. For the last one there is
        // nothing to press.
        if (tool.stand().now()->as<run::RewardRow>())
            maker.press("pack" + std::to_string(pack));
        ASSERT_TRUE(tool.stand().now()->as<run::PackOpen>());
        maker.hands.pause(25);
        take_first(maker);
    }
    EXPECT_FALSE(tool.stand().visiting());
    // The whole row makes one entry, however many packs it had.
    EXPECT_EQ(tool.history().size(), 1u);
}

TEST(CardCutinTest, EnemiesComeByAClick)
{
    Maker<workshop::CardCutinTest> maker(6);
    auto& tool = maker.tool;
    // Counts the taken places of the back row, reading the state afresh at each call.
    const auto enemies = [&] {
        const battle::BattleState& state = tool.battle().screen().session()->state();
        int count = 0;
        for (const battle::UnitId id : state.row(battle::ROW_ENEMY_STANDBY))
            count += id != battle::NO_UNIT;
        return count;
    };
    const int before = enemies();
    maker.press("mode");
    maker.press("敵カード(後衛へ)");
    // A point within the list's first lines, turned into canvas coordinates once, so that both
    // clicks hit the same card.
    const Vec2 first = tool.find("cards")->to_canvas()({30, 12});
    for (int click = 1; click <= 2; ++click) { // the same one again
        maker.hands.click(first);
        maker.hands.pause(4);
        EXPECT_EQ(enemies(), before + click);
    }
}

TEST(CardCutinTest, TheFileIsReadAgainWhileABattleGoesOn)
{
    // Made before the tool and so destroyed after it: the tool finds the copied data for as long
    // as it lives.
    const DataCopy copy;
    Maker<workshop::CardCutinTest> maker;
    // Written when the tool is already running, so only reading the file again can bring this text
    // in.
    copy.tree.write("data/card_cutin.json", R"({"cards": {"c_0012": {"text1": "雪"}}})");
    maker.press("設定を読み直す");
    EXPECT_EQ(ui::CardCutin::of("c_0012").text1, "雪");
}
