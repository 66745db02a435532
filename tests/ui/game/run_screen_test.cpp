/*
 * Plays runs through RunScreen with pointer events on a tree that is stepped by hand, and compares
 * the outcome with the state in the session below. A session is created anew, resumed from a saved
 * document, or rehearsed, which means that a coroutine given by the test takes the place of the
 * whole run. Such a coroutine puts up a scene and waits at co_await until the screen sends an
 * answer. Player holds what the tests share: app, shortened run data, tree and the documents saved
 * so far. Closing the game is imitated by freeing the screen and resuming from the last of these
 * documents.
 */
#include "ui/game/run_screen.h"

#include "base/platform.h"
#include "battle/battle_session.h"
#include "players/random_battle.h"
#include "run/events/event_def.h"
#include "run/map/map_config.h"
#include "run/rewards/battle_scenes.h"
#include "run/rewards/relic_rewards.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/level_up.h"
#include "run/shop/shop_scenes.h"
#include "run/shop/shop_visit.h"
#include "run/state/run_save.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/reward/pack_card.h"
#include "ui/run/road_view.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace run;

namespace {

/// One step of two shops and a fight, then the boss. All shops are print sheds: five cards, then
/// marks.
std::shared_ptr<const RunData> short_road(std::shared_ptr<const RunData> data)
{
    // The loaded data is shared and const, so it is copied, and each config that changes is copied
    // too. Whatever is not replaced stays shared with the source.
    const auto changed = std::make_shared<RunData>(*data);
    const auto map = std::make_shared<MapConfig>(*data->map);
    map->steps = 2;
    // The order gives the lanes for walk(): 0 and 1 are shops, 2 is the battle.
    map->pre_boss = {NodeKind::SHOP, NodeKind::SHOP, NodeKind::BATTLE};
    changed->map = map;
    const auto shops = std::make_shared<ShopConfig>(*data->shop);
    shops->types = {data->shop->type_info("press")};
    changed->shop = shops;
    auto events = std::make_shared<EventConfig>(*data->events);
    events->blessings.clear(); // nobody waits at the start
    changed->events = std::move(events);
    return changed;
}

// The order of the members matters: data is loaded from app.data, so app comes first. The tree is
// destroyed before both, and with it the screens that use them.
struct Player {
    Player()
    {
        base::repeat_chance(2);
        app.run_data = data;
    }
    ui::App app{battle::BattleData::load()};
    std::shared_ptr<const RunData> data = short_road(RunData::load(app.data));
    kit::Tree tree;
    std::vector<std::shared_ptr<const Json>> saves;
    ui::RunScreen* screen = nullptr;

    void show(std::unique_ptr<RunSession> session)
    {
        // The tree owns the screen, and this pointer just follows the latest one. Tests that show
        // a second screen free the first before.
        screen = &tree.add<ui::RunScreen>(std::move(session));
        screen->fill();
        wait(.1);
    }
    auto keep()
    {
        // The callback holds this Player, which therefore has to outlive the session. Every
        // document is copied and added at the end, so saves.back() is where a resumed run goes on.
        return [this](const Json& document) {
            saves.push_back(std::make_shared<const Json>(document));
        };
    }
    /// What a run saves when it begins, with some values changed.
    Json saved_run(const Json& changes)
    {
        Json document;
        // This session exists just for its first save: the callback copies the document, and the
        // unused session is dropped at the end of the statement.
        RunSession::create(data, {.character_id = "ch_0001"},
                           [&](const Json& saved) { document = saved; });
        // A merge patch goes down into objects: {"run": {"money": 600}} replaces the money and
        // leaves the other values of the run as they were.
        document.merge_patch(changes);
        return document;
    }
    void wait(double seconds)
    {
        // Goes in small steps so that animations pass through their frames; wait(.1) makes two of
        // them, and wait(0) makes none.
        for (; seconds > 0; seconds -= .05)
            tree.step(.05);
    }
    void click(const std::string& name)
    {
        // Up to 40 rounds of .05, so a control has about two seconds to appear.
        for (int i = 0; i < 40 && !screen->find(name); ++i)
            wait(.05); // the screen before it fades
        kit::Control* control = screen->find(name);
        // Ends this click but not the test that called it; the name in the message tells which
        // control was missing.
        ASSERT_TRUE(control) << name;
        // The pointer is moved there first, as a real one would be, so that the control is hovered
        // before it is pressed.
        tree.input(kit::InputEvent::motion(control->canvas_center(), {}));
        tree.input(kit::InputEvent::press(control->canvas_center()));
        tree.input(kit::InputEvent::release(control->canvas_center()));
        wait(.1);
    }
    /// To one of the nodes offered, from the left.
    void walk(int lane)
    {
        wait(.5);
        const auto* road = dynamic_cast<ui::RoadView*>(screen->find("road"));
        ASSERT_TRUE(road);
        // The centre of an offer is given in the road's own coordinates, while input is given in
        // those of the canvas.
        const kit::Vec2 at = road->to_canvas()(road->offer_center(lane));
        tree.input(kit::InputEvent::press(at));
        tree.input(kit::InputEvent::release(at));
        wait(1);
    }
    void buy(const std::string& spot)
    {
        // The first click on a spot does not buy yet; the second on the same spot does.
        click(spot);
        click(spot);
    }
    // Refers into the session of the present screen, so numbers that are compared later are copied
    // out first.
    const RunState& state() const { return screen->run().core().state; }
};

} // namespace

TEST(RunScreen, TheShopIsPlayedByPointer)
{
    Player player;
    const Json saved = player.saved_run({{"run", {{"money", 600}}}});
    player.show(RunSession::resume(player.data, {.character_id = "ch_0001"}, saved, player.keep()));
    player.walk(0);
    ASSERT_TRUE(player.screen->run().now().as<ShopOpen>());
    const size_t deck = player.state().deck.size();
    const int money = player.state().money;
    player.buy("item0"); // a card
    EXPECT_EQ(player.state().deck.size(), deck + 1);
    // A reference to the live list, not a copy. The checks at the end rely on it: they see the
    // card sold after coming back, and the list emptied once the player has walked on.
    const std::vector<run::ShopItem>& items = player.screen->run().core().shop.items;
    EXPECT_EQ(player.state().money, money - items[0].price);
    player.buy("item5"); // a mark
    // Backing out of the choice of a card must cost nothing. The mark is opened twice here, but
    // its price is taken off once in the sum below.
    player.click("cancel");
    player.buy("item5");
    // The options hold the cards that may be chosen, so the tile is named after the first of them
    // and not after a fixed position.
    player.click("tile" + std::to_string(player.screen->run().now().options[0].pick.index));
    // A fixed point instead of a name, because the second press has to hit whatever stands there
    // after the first one was taken.
    constexpr kit::Vec2 CONFIRM_OR_REROLL{850, 672};
    for (int i = 0; i < 2; ++i) { // a double click
        player.tree.input(kit::InputEvent::press(CONFIRM_OR_REROLL));
        player.tree.input(kit::InputEvent::release(CONFIRM_OR_REROLL));
        player.wait(.1);
    }
    // The second press of the double click must neither buy again nor pay for a reroll.
    EXPECT_EQ(player.state().money, money - items[0].price - items[5].price);
    player.click("leave");
    player.click("reenter");
    player.wait(1); // it gets dark
    EXPECT_TRUE(items[0].sold);
    player.click("leave");
    player.walk(0);
    EXPECT_TRUE(items.empty()) << "there is no way back into it";
}

TEST(RunScreen, ARewardGoesOnInTheMiddleOfAPack)
{
    Player player;
    // The patched phase lets the resumed run begin at the rewards, without a battle before them.
    const Json saved =
        player.saved_run({{"phase", RunSave::PHASE_REWARD},
                          {"reward", {{"seed", 77}, {"quest_packs", {"elite", "elite"}}}}});
    player.show(RunSession::resume(player.data, {.character_id = "ch_0001"}, saved, player.keep()));
    player.wait(5); // the packs fly in
    player.click("pack0");
    // A copy, since the scene goes away together with the screen that is freed next.
    const PackOpen before = *player.screen->run().now().as<PackOpen>();
    player.screen->free();
    player.wait(.1);
    // The last save was written with the pack already chosen, so the run comes back inside it.
    player.show(RunSession::resume(player.data, {.character_id = "ch_0001"}, *player.saves.back(),
                                   player.keep()));
    // The cards must be the ones the player saw before; drawing them anew would let a restart
    // change them.
    EXPECT_EQ(player.screen->run().now().as<PackOpen>()->cards, before.cards);
    player.wait(20);
    const size_t deck = player.state().deck.size();
    player.click("pick1");
    EXPECT_EQ(player.state().deck.size(), deck); // asks once more
    player.click("pick1");
    EXPECT_EQ(player.state().deck.back(), before.cards[1]);
    player.wait(2.5); // the result needs no press

    // The name is built from the index in the pick and not from the position in the list, as the
    // two may differ once a pack is gone.
    const int last = player.screen->run().now().options.back().pick.index; // a quest's
    player.click("pack" + std::to_string(last));
    ASSERT_TRUE(player.screen->run().now().as<RelicChoice>());
    player.wait(6); // they fly out of their pack
    const size_t relics = player.state().relic_ids.size();
    player.click("take0");
    EXPECT_EQ(player.state().relic_ids.size(), relics + 1);
}

TEST(RunScreen, WhatChestsHeldStaysUntilThePlayerHasReadIt)
{
    Player player;
    // The coroutine holds this by reference across its waits, so it has to live until the flow is
    // over, which the last check makes sure of.
    base::Random random(5);
    player.show(RunSession::rehearse(
        player.data, RunState::create(player.app.data->cards, "ch_0001", {"c_0001"}),
        [&random](RunCore& core) -> Flow<> { co_await RelicRewards(core, random).open_chests(); }));
    player.click("way1");
    player.click("chest0");
    // A minute without input must not end the scene; that takes the press on "next".
    player.wait(60);
    EXPECT_FALSE(player.screen->run().over());
    player.click("next");
    EXPECT_TRUE(player.screen->run().over());
}

/// Where several may be taken, those that nobody has chosen yet are a little darker.
TEST(RunScreen, CardsLieInTheLightWheneverTheirShowWasSkipped)
{
    Player player;
    for (const bool several : {false, true})
        for (double moment = 0; moment < 2.5; moment += .05) {
            // Each round has a screen of its own, and the presses come .05 later than in the round
            // before. Over 2.5 seconds that tries the skip at about fifty moments of the show,
            // first for a pack with one choice, then for one with several.
            player.show(RunSession::rehearse(
                player.data, RunState::create(player.app.data->cards, "ch_0001", {"c_0001"}),
                [several](RunCore& core) -> Flow<> {
                    const std::vector<DeckEntry> cards(2, {.card_id = "c_0012"});
                    Moment pack{
                        .scene = PackOpen{.pack_id = several ? "bulk" : "boatman", .cards = cards}};
                    // One option for each of the two cards, with the index of the card as its
                    // pick.
                    pack.options = {{.pick = {0}}, {.pick = {1}}};
                    // The flow stays here while the cards are looked at; no answer is given before
                    // the screen is freed.
                    co_await core.ask(pack);
                }));
            player.wait(moment);
            for (int i = 0; i < 2; ++i) // first faster, then skipped
                player.tree.input(kit::InputEvent::press({5, 700}));
            player.wait(1);
            player.tree.each_node([&](kit::Node& node) {
                // White where one card may be taken, any other tint where several may. The moment
                // is printed to tell which skip left a card in the wrong light.
                if (const auto* const card = dynamic_cast<ui::PackCard*>(&node))
                    EXPECT_EQ(card->tint() == kit::WHITE, !several) << moment;
            });
            player.screen->free();
            player.wait(.1);
        }
}

/// Without a battle since the floor was reached.
TEST(RunScreen, ACardFromAPackTellsWhatItWillDoInBattle)
{
    Player player;
    player.show(RunSession::rehearse(
        player.data, RunState::create(player.app.data->cards, "ch_0001", {"c_0001"}),
        [](RunCore& core) -> Flow<> {
            // Brings the cards to floor 2 by hand, as no battle has done so in this rehearsal.
            LevelUp(core).sync_cards(2);
            Moment pack{.scene = PackOpen{.pack_id = "boatman", .cards = {{.card_id = "c_1001"}}}};
            pack.options.push_back({.pick = {0}});
            co_await core.ask(pack);
        }));
    const auto* card = player.screen->find<ui::PackCard>("card0");
    ASSERT_TRUE(card);
    const battle::CardDef& printed = card->card();
    // If both texts were the same, the check below would pass without showing anything.
    ASSERT_NE(printed.text, printed.at_floor(2).text);
    // Just the end is compared, since the card may put something in front of the text.
    EXPECT_TRUE(card->text().ends_with(printed.at_floor(2).text)) << card->text();
}

TEST(RunScreen, ARelicAsksForACardAndTwoRelicsAreSold)
{
    Player player;
    // Loaded again, so this test plays with the full data and not with the shortened road.
    const auto data = RunData::load(player.app.data);
    RunState state = RunState::create(data->battle->cards, "ch_0001", {"c_0001", "c_0001"});
    state.money = 1000;
    player.show(RunSession::rehearse(data, state, [](RunCore& core) -> Flow<> {
        ShopVisit shop(core);
        shop.roll("curio");
        // Puts known relics into the rolled shop, so that the test does not depend on the draw.
        // Just the ids change; whatever else was rolled for the two items stays.
        core.shop.items[2].id = "r_0016";
        core.shop.items[3].id = "r_0001";
        co_await shop.stay();
    }));
    player.buy("item2");
    player.click("tile0");
    player.click("confirm");
    // The first relic asked for a card and gave it an ability.
    EXPECT_EQ(player.state().deck[0].abilities.size(), 1u);
    player.buy("item3");
    // One relic was there from the start and two were bought: 1 + 2 = 3. The sale of two below
    // leaves one.
    EXPECT_EQ(player.state().relic_ids.size(), 3u);

    const int money = player.state().money;
    player.buy("item" + std::to_string(player.screen->run().core().shop.items.size() - 1));
    // Two or none: what the screen never sends is refused.
    ASSERT_TRUE(player.screen->run().now().as<RelicSale>());
    // Copied now, because the scene is gone after the confirmation.
    const int paid = player.screen->run().now().as<RelicSale>()->money;
    // Checking an answer does not give it: the sale is still open afterwards and is played by
    // clicks. One pick is too few, and the same relic twice is not allowed.
    EXPECT_EQ(player.screen->run().validate({.picks = {{1}}}), AnswerError::TOO_FEW);
    EXPECT_EQ(player.screen->run().validate({.picks = {{1}, {1}}}), AnswerError::NOT_ALLOWED);
    player.click("relic0");
    player.click("relic1");
    player.click("confirm");
    EXPECT_EQ(player.state().relic_ids.size(), 1u);
    EXPECT_EQ(player.state().money, money + paid);
}

TEST(RunScreen, EverythingIsToldOnce)
{
    Player player;
    RunState state = RunState::create(player.data->battle->cards, "ch_0001", {"c_0001"});
    state.money = 500;
    // Does not use show(), which already steps the tree: the listener has to be connected before
    // the first news is told.
    player.screen = &player.tree.add<ui::RunScreen>(
        RunSession::rehearse(player.data, state, [](RunCore& core) -> Flow<> {
            core.say(Tone::GOOD, "in");
            ShopVisit shop(core);
            shop.roll("hunter");
            co_await shop.stay();
            core.say(Tone::GOOD, "out");
        }));
    player.screen->fill();
    std::vector<std::string> told;
    // Six bytes are two Japanese characters of three bytes each in UTF-8, so news of the shop is
    // cut to "お店", while "in" and "out" stay whole.
    player.screen->told.connect([&](const News& news) { told.push_back(news.text.substr(0, 6)); });
    player.wait(.1);
    player.buy("item0");
    player.click("leave");
    // The lists have to be equal, so a repeated greeting or any further news in between fails too.
    EXPECT_EQ(told, (std::vector<std::string>{"in", "お店", "out"}));
}

TEST(RunScreen, ABattleLeadsToItsRewards)
{
    Player player;
    player.show(RunSession::create(player.data, {.character_id = "ch_0001"}, player.keep()));
    player.walk(2);
    // Points into the session of this screen and is used just until that screen is freed.
    const auto* due = player.screen->run().now().as<BattleDue>();
    ASSERT_TRUE(due);
    // Somebody plays it up to the last command, and the game closes.
    std::unique_ptr<battle::BattleSession> battle;
    // Tries seeds 1, 2, 3 and so on until the random player wins. The first part of the condition
    // lets the loop begin while there is no battle yet. Lost battles are reported to the run too,
    // but the won one comes last, so the latest save belongs to it.
    for (uint64_t seed = 1; !battle || battle->result()->winner != battle::Side::PLAYER; ++seed) {
        players::RandomPolicy policy(seed);
        battle = battle::BattleSession::create(due->setup);
        while (!battle->is_finished()) {
            battle->submit(policy(*battle));
            // The finishing command is not reported. The last save therefore shows the battle just
            // before it, and the press on the end of the turn has to supply it.
            if (!battle->is_finished())
                player.screen->run().battle_moved(*battle);
        }
    }
    player.screen->free();
    player.wait(.1);
    player.show(RunSession::resume(player.data, {.character_id = "ch_0001"}, *player.saves.back(),
                                   player.keep()));
    ui::BattleScreen* const fight = player.screen->battle();
    ASSERT_TRUE(fight);
    player.wait(20);
    const kit::Vec2 at = fight->room().widgets.actions->end_turn().canvas_center();
    player.tree.input(kit::InputEvent::press(at));
    player.tree.input(kit::InputEvent::release(at));
    // At most 100 rounds of a second each. The press in the middle moves on whatever waits for one
    // between the battle and the pack.
    for (int i = 0; i < 100 && !player.screen->run().now().as<PackOpen>(); ++i) {
        player.wait(1);
        const kit::Vec2 middle{640, 650};
        player.tree.input(kit::InputEvent::press(middle));
        player.tree.input(kit::InputEvent::release(middle));
    }
    EXPECT_TRUE(player.screen->run().now().as<PackOpen>()) // a lone one opens by itself
        << player.screen->run().now().scene.name();
}

TEST(RunScreen, OnlyMakersCallDownAMeteor)
{
    for (const bool makers : {false, true}) {
        // Set before the Player exists, so that its screens are built under this setting.
        base::set_development_build(makers);
        Player player;
        player.show(RunSession::create(player.data, {.character_id = "ch_0001"}, player.keep()));
        EXPECT_EQ(bool(player.screen->find("makers")), makers) << "on the map";
        player.walk(2);
        // Reset as soon as the battle is on screen and before the first ASSERT, which could
        // otherwise leave the setting on for later tests.
        base::set_development_build(false);
        ui::BattleScreen* const fight = player.screen->battle();
        ASSERT_TRUE(fight);
        player.wait(20);
        const kit::Control* const button = fight->find("makers");
        ASSERT_EQ(bool(button), makers) << "in a battle";
        if (!makers)
            continue;
        player.click("makers");
        const kit::Rect place = button->canvas_rect();
        // The item is found by its place: a little to the right of the button's left edge and just
        // below its bottom.
        const kit::Vec2 first_item{place.x + 20, place.bottom() + 24};
        player.tree.input(kit::InputEvent::press(first_item));
        player.tree.input(kit::InputEvent::release(first_item));
        const std::vector<battle::EnemyBuff>& buffs = fight->session()->plan().enemy_buffs;
        ASSERT_FALSE(buffs.empty());
        EXPECT_EQ(buffs.back().calamity, battle::CalamityType::METEOR);
        // The meteor is set for the coming turn, not for the present one.
        EXPECT_EQ(buffs.back().turn, fight->session()->state().turn + 1);
        // The run is marked in its state and in the save, so the mark survives a restart.
        EXPECT_TRUE(player.state().debug_used);
        EXPECT_EQ((*player.saves.back())["run"]["debug_used"], true);
    }
}

TEST(RunScreen, GivingUpWithAPopupOpen)
{
    Player player;
    const Json saved = player.saved_run({{"run", {{"money", 600}}}});
    player.show(RunSession::resume(player.data, {.character_id = "ch_0001"}, saved, player.keep()));
    player.walk(0);
    player.buy("item7"); // a mark: for which card?
    ASSERT_TRUE(player.screen->find("confirm"));
    // The run is given up while its flow still waits for the chosen card; the popup that asks has
    // to go with it.
    player.screen->give_up();
    player.wait(.2);
    EXPECT_FALSE(player.screen->find("confirm"));
}

TEST(RunScreen, RandomClicksBreaksAndGivingUp)
{
    Player player;
    // The fixed seed makes the clicks and breaks the same sequence each time, so a failure can be
    // repeated.
    base::Random random(5);
    const RunStart start{.character_id = "ch_0001"};
    int breaks = 0, ends = 0;
    player.show(RunSession::create(player.data, start, player.keep()));
    for (int i = 0; i < 20000; ++i) {
        const kit::Vec2 at{float(random.range(0, 1279)), float(random.range(0, 719))};
        player.tree.input(kit::InputEvent::motion(at, {}));
        player.tree.input(kit::InputEvent::press(at));
        player.tree.input(kit::InputEvent::release(at));
        // Not every round steps the tree, so several clicks may fall into one frame.
        if (random.chance(60))
            player.tree.step(.05);
        // Battles are given up more often than the rest, or the clicks would spend most of their
        // rounds in them.
        const bool fights = player.screen->run().core().place == Place::BATTLE;
        if (random.chance(fights ? 5 : .3)) {
            player.screen->give_up();
            if (random.chance(50))
                player.tree.step(.05);
        }
        if (random.chance(.5) || player.screen->run().over()) {
            // Read before the screen is freed, as the session goes with it. A finished run is
            // followed by a new one, an unfinished one goes on from its last save.
            const bool over = player.screen->run().over();
            (over ? ends : breaks)++;
            player.screen->free();
            // Sometimes the next screen is added without a step in between, while the freed one
            // may still be in the tree.
            if (random.chance(50))
                player.tree.step(.05);
            player.screen = &player.tree.add<ui::RunScreen>(
                over ? RunSession::create(player.data, start, player.keep())
                     : RunSession::resume(player.data, start, *player.saves.back(), player.keep()));
            player.screen->fill();
            player.tree.step(.05);
        }
    }
    // Makes sure that the clicks really led through both ways, a break in a run and the end of
    // one.
    EXPECT_GT(breaks, 0);
    EXPECT_GT(ends, 0);
}
