/*
 * Plays the home and island screens with pointer and key events and checks what they leave in the
 * player's profile. A test adds a view under the root of Page, finds controls by node name and
 * presses their centres. Results are read from the profile in memory, from the view's signals, or
 * from a second profile loaded from the same path, which shows whether a choice was saved. The
 * tree's time moves only when a test steps it, so guards against double clicks must be waited out
 * explicitly. SortiePlan is tested without a view, straight on the profile.
 */
#include "base/format.h"
#include "base/platform.h"
#include "kit/tree/tree.h"
#include "run/rules/run_contracts.h"
#include "samples/sample_player.h"
#include "ui/home/character_select_view.h"
#include "ui/home/charm_inventory_view.h"
#include "ui/home/starter_deck_popup.h"
#include "ui/island/card_printer_view.h"
#include "ui/island/shop_menu_view.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace kit;

namespace {

// Members are built from top to bottom: root lives in tree, player in root, and profile refers
// into player, so this order must stay. app comes first and therefore outlives the tree and its
// views.
struct Page {
    ui::App app{battle::BattleData::load()};
    Tree tree;
    Control& root = tree.add<Control>().fill();
    SamplePlayer& player = root.add<SamplePlayer>(24);
    profile::PlayerProfile& profile = player.profile;

    // The first step lets a view that was added just before be laid out, since the press goes to
    // the control's centre. With the step at the end, two clicks in a row lie 0.1 s apart, which
    // some tests use as a double click.
    void click(const std::string& name)
    {
        tree.step(.05);
        const Control* control = root.find(name);
        // A fatal assertion leaves only this helper; the calling test goes on after it.
        ASSERT_TRUE(control) << name;
        const Vec2 at = control->canvas_center();
        tree.input(InputEvent::motion(at, {}));
        tree.input(InputEvent::press(at));
        tree.input(InputEvent::release(at));
        tree.step(.05);
    }
    void escape()
    {
        tree.input(InputEvent::key_press(Key::ESCAPE));
        tree.step(.1);
    }
};

} // namespace

TEST(CharacterSelectView, ChoicesAreMadeByPointerAndSavedAtOnce)
{
    Page page;
    auto& view = page.root.add<ui::CharacterSelectView>(page.player.data, page.profile);
    std::string confirmed;
    view.confirmed.connect([&](const std::string& id) { confirmed = id; });
    page.click("ch_0002");
    EXPECT_EQ(view.selected_id(), "ch_0002");

    page.click("arts");
    EXPECT_EQ(page.profile.specials["ch_0002"], "sp_2002");

    page.click("charm_slot1");
    page.click("charm24"); // a legend, first in the list
    // Slot 0 was never filled, so it is padded with 0, and the uid 24 lands at index 1, the slot
    // that was pressed.
    EXPECT_EQ(page.profile.equipped["ch_0002"], (std::vector<int>{0, 24}));

    page.tree.step(1);
    page.click("contracts");
    page.click("ct_0005");
    EXPECT_EQ(page.profile.contracts.size(), 2u) << "the first press only tells";
    page.click("ct_0005");
    EXPECT_EQ(page.profile.contracts.size(), 3u);
    page.escape();

    // The comparison has to come before difficulty_id is set by hand below, because that write
    // does not go through the view and its saving.
    const auto saved = profile::PlayerProfile::load_from(page.profile.defs, page.profile.path);
    EXPECT_EQ(saved.to_json(), page.profile.to_json());
    page.profile.difficulty_id = "trial"; // no charms at all
    // The difficulty changed behind the view's back, so the hero is pressed again before the
    // sortie is tried. A refused sortie emits nothing and leaves confirmed empty.
    page.click("ch_0002");
    page.click("sortie");
    EXPECT_EQ(confirmed, "");
    page.profile.difficulty_id = "easy";
    page.click("ch_0002");
    page.click("sortie");
    EXPECT_EQ(confirmed, "ch_0002");
}

TEST(CharacterSelectView, StaysInTheWindowWhateverACharmDoes)
{
    Page page;
    charm::Charm& charm = page.profile.charms.front();
    charm.rarity = battle::Rarity::LEGEND;
    // Four effects on one legend make a long description, which must not push the sortie button
    // below the window's 720 units.
    charm.effects = {{"s4_rain", 1}, {"mark_edge", 6}, {"low_heal", 1}, {"wound_draw", 1}};
    page.profile.equipped["ch_0001"] = {charm.uid};
    page.root.add<ui::CharacterSelectView>(page.player.data, page.profile).fill();
    page.tree.step(.1);
    EXPECT_LE(page.root.find("sortie")->canvas_rect().bottom(), 720);
}

TEST(StarterDeckPopup, CardsJoinADeckWithinItsPointsAndLeaveAgain)
{
    Page page;
    // Cards already owned are skipped, so the loop fills gaps in the collection without adding
    // second copies.
    for (const battle::CardDef* card : page.player.data->cards().cards())
        if (page.profile.card_count(card->id) == 0)
            page.profile.add_card(card->id);
    page.root.add<ui::StarterDeckPopup>(*page.player.data, page.profile, "ch_0001", true);
    // Looked up anew on each use, so that a pool rebuilt after a press is not reached through an
    // old pointer.
    const auto pool = [&] { return page.root.find<ScrollArea>("pool"); };
    page.tree.step(.05);
    pool()->to_end();
    const float end = pool()->offset().y;
    // Without this check a pool too short to scroll would pass the comparison of offsets below
    // with 0 on both sides.
    EXPECT_GT(end, 0);
    // Reads the deck back from the saved profile, so each check also proves that the press was
    // saved.
    const auto cards = [&] {
        const auto saved = profile::PlayerProfile::load_from(page.profile.defs, page.profile.path);
        return saved.custom_cards("ch_0001", "sd_1001");
    };
    page.click("c_2030"); // a third one
    EXPECT_EQ(cards(), (profile::Texts{"c_2001", "c_2014", "c_2030"}));
    EXPECT_EQ(pool()->offset().y, end) << "whoever looks through the pool stays where he was";
    pool()->to_top();
    page.click("c_0012"); // a legend costs all points
    EXPECT_EQ(cards().size(), 3u);
    // Index 0 is the first card of the deck, c_2001; the other two move up and keep their order.
    page.click("added0");
    EXPECT_EQ(cards(), (profile::Texts{"c_2014", "c_2030"}));
}

// Both contracts are broken at the start, and the reason names ct_0017 first. Taking off the
// charms leaves ct_0004 to blame, and dropping the custom decks leaves nothing.
TEST(SortiePlan, ARefusalNamesTheContractThatSetsTheLimit)
{
    Page page;
    page.profile.contracts = {"ct_0004", "ct_0017"}; // no cards of one's own, no charms
    // Built once and asked again after each change: the plan follows the profile as it is now, not
    // a copy from its construction.
    const profile::SortiePlan plan(*page.player.data, page.profile, "ch_0001");
    const run::RunContracts& contracts = *page.player.data->run->contracts;
    const auto blames = [&](const char* id) {
        return plan.block_reason().find(contracts.find(id)->rules.name) != std::string::npos;
    };
    EXPECT_TRUE(blames("ct_0017"));
    page.profile.equipped.clear();
    EXPECT_TRUE(blames("ct_0004"));
    page.profile.deck_custom.clear();
    EXPECT_EQ(plan.block_reason(), "");
    // With the contracts gone, only the points can refuse the deck: the legend uses them all up,
    // so c_2001 is one card too many.
    page.profile.contracts.clear();
    page.profile.add_card("c_0012"); // a legend costs all points
    const profile::Texts dear{"c_0012", "c_2001"};
    page.profile.set_custom_cards("ch_0001", plan.starter_deck()->id, dear);
    const int cost = page.player.data->collection.total_cost(page.player.data->cards(), dear);
    EXPECT_NE(plan.block_reason().find(base::format("コストが %d", cost)), std::string::npos);
}

TEST(MakersButtons, GiveMoneyAndCharmsInDevelopmentBuilds)
{
    Page page;
    const int money = page.profile.shop_money, charms = page.profile.charm_count();
    for (const bool makers : {false, true}) {
        // Set before the views are built, and put back to false after the loop so that later tests
        // do not inherit it.
        base::set_development_build(makers);
        auto& shop = page.root.add<ui::ShopMenuView>(page.player.data, page.profile);
        page.tree.step(.05);
        EXPECT_EQ(bool(shop.find("makers")), makers);
        if (makers)
            page.click("makers");
        // The shop must be gone before the next view is pressed, as both name their button
        // "makers" and click searches from the root.
        shop.free();
        page.tree.step(.05);
        auto& sortie = page.root.add<ui::CharacterSelectView>(page.player.data, page.profile);
        page.tree.step(.05);
        EXPECT_EQ(bool(sortie.find("makers")), makers);
        if (makers)
            page.click("makers");
        sortie.free();
        page.tree.step(.05);
    }
    base::set_development_build(false);
    const auto saved = profile::PlayerProfile::load_from(page.profile.defs, page.profile.path);
    // Each view's button was pressed once, in the second pass only, so the gifts are counted once.
    EXPECT_EQ(saved.shop_money, money + 5000);
    EXPECT_EQ(saved.charm_count(), charms + 10);
}

TEST(CharmInventoryView, SellsAfterASecondPress)
{
    Page page;
    page.root.add<ui::CharmInventoryView>(page.profile, page.player.data->rewards);
    const int money = page.profile.shop_money;
    page.click("charm24");
    page.click("sell");
    // Choosing a second charm withdraws the question that the first press on "sell" had raised, so
    // two more valid presses are needed.
    page.click("charm20"); // asks anew
    page.tree.step(1);
    page.click("sell");
    page.click("sell"); // a double click is no answer
    // The second press came 0.1 s after the first and is ignored, so 24 charms remain. After
    // another half second it counts, and both chosen legends go: 24 - 2 = 22.
    EXPECT_EQ(page.profile.charm_count(), 24);
    page.tree.step(.5);
    page.click("sell");
    EXPECT_EQ(page.profile.charm_count(), 22);
    EXPECT_EQ(page.profile.shop_money,
              money + 2 * page.player.data->rewards.sell_value(battle::Rarity::LEGEND));
}

TEST(CardPrinterView, WhileCardsComeAHeroIsNotChosenAndAnyOtherPressHurriesThem)
{
    Page page;
    page.profile.add_shop_money(2000);
    auto& view = page.root.add<ui::CardPrinterView>(page.player.data, page.profile);
    // The button of the chosen hero stays down, which is how the choice is read.
    const auto shown = [&view](const char* id) { return view.find<Button>(id)->down(); };
    page.click("ch_0002");
    view.set_count(10);
    view.start_print();
    page.click("ch_0003");
    EXPECT_TRUE(shown("ch_0002"));
    EXPECT_FALSE(shown("ch_0003"));

    constexpr Vec2 BESIDE_THE_MACHINE{60, 20}, BELOW_ITS_CARDS{1200, 600};
    // Each pass ends on a hero that was not chosen before it, so an earlier choice cannot make the
    // check pass.
    for (const auto& [at, next] :
         {std::pair{BESIDE_THE_MACHINE, "ch_0003"}, {BELOW_ITS_CARDS, "ch_0004"}}) {
        view.start_print();
        page.tree.step(.1);
        page.tree.input(InputEvent::press(at));
        page.tree.input(InputEvent::release(at));
        page.tree.step(.1);
        page.click(next);
        EXPECT_TRUE(shown(next));
    }
}

TEST(CardPrinterView, WhoHurriesItPaysForNoSecondPrint)
{
    Page page;
    page.profile.add_shop_money(2000);
    const int money = page.profile.shop_money;
    page.root.add<ui::CardPrinterView>(page.player.data, page.profile);
    // The button is enabled before the first print too, so it is pressed before it is looked at.
    // Further presses hurry the cards until it is enabled again; the one after the loop follows
    // 0.1 s later and must not buy anything.
    do
        page.click("print");
    while (!page.root.find<Button>("print")->enabled());
    page.click("print");
    EXPECT_EQ(page.profile.shop_money, money - page.player.data->collection.price);
}
