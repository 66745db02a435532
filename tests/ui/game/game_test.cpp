/*
 * Plays the game by clicks and keys through the GameTest fixture and compares what the screen
 * shows with what the disk holds. The button slot2 and profile_path(2) mean the same save, so a
 * test can prepare a profile before leaving the title, or load it afresh to see what was written.
 * base::cut_power_after(0) makes saving fail until -1 is passed. Each step relies on the screen
 * reached before it, hence the assertions with shows between the clicks.
 */
#include "ui/game/game_test.h"

#include "base/files.h"
#include "log_capture.h"
#include "profile/save_slots.h"
#include "run/rewards/battle_scenes.h"
#include "run/run_session.h"
#include "run/state/run_save.h"
#include "ui/game/practice_screen.h"
#include "ui/game/run_screen.h"
#include "ui/home/character_select_view.h"
#include "ui/records/card_reward_view.h"
#include "ui/records/codex_view.h"
#include "ui/run/road_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

TEST_F(GameTest, ANewcomerSetsOutLeavesAndGoesOnWhereTheRunStood)
{
    reach_home("slot2");
    EXPECT_TRUE(find("invitation")->visible());
    set_out();
    // Tells later whether the same run goes on or a new one was made.
    const int seed = int(game.run_screen()->run().core().map.seed);
    // Set by hand so that going home has something to undo: unlock_level has to give 1 there
    // again.
    app.unlock_levels["c_1001"] = 2;

    EXPECT_GT(tree.layer(TIPS).child_count(), 0); // the map is explained, once
    listen();
    choose_in_settings("ラン", "保存して戻る");
    ASSERT_TRUE(shows<HomeView>());
    EXPECT_FALSE(game.run_screen());
    EXPECT_EQ(app.unlock_level("c_1001"), 1); // at home cards are as printed
    press("btn_sortie");
    ASSERT_TRUE(shows<RunScreen>());
    EXPECT_EQ(int(game.run_screen()->run().core().map.seed), seed);
    EXPECT_EQ(tree.layer(TIPS).child_count(), 0);

    // Given up before the first fight: straight home, and nothing to go on with.
    choose_in_settings("ラン", "あきらめる");
    // The first press leads to this question; the run ends with the second.
    press_button("本当にあきらめる?(もう一度)");
    ASSERT_TRUE(shows<HomeView>());
    const std::string path = run::RunSave::path_for_profile(profile::SaveSlots::profile_path(2));
    EXPECT_FALSE(run::RunSave::exists(path));

    // One that is too damaged makes room for the next.
    const LogCapture log;
    // This can be parsed, but its map is empty, so no run can be restored from it. The sortie then
    // leads to the choice of a character, and the file is kept under another name instead of being
    // lost.
    run::RunSave::save_data(path,
                            {{"run", {{"character_id", "ch_0001"}}}, {"map", Json::object()}});
    press("btn_sortie");
    EXPECT_TRUE(shows<CharacterSelectView>());
    EXPECT_FALSE(run::RunSave::exists(path));
    EXPECT_TRUE(base::file_exists(path + ".corrupt"));
}

TEST_F(GameTest, NobodyLeavesARunThatTheDiskDoesNotTake)
{
    reach_home("slot3");
    set_out();
    listen();
    {
        const LogCapture log;
        base::cut_power_after(0);
        choose_in_settings("ラン", "保存して戻る");
        base::cut_power_after(-1);
    }
    // The save failed, so the run screen has to stay. Its message is closed first, then the second
    // try finds a working disk.
    ASSERT_TRUE(shows<RunScreen>());
    press_button("閉じる");
    choose_in_settings("ラン", "保存して戻る");
    EXPECT_TRUE(shows<HomeView>());
}

TEST_F(GameTest, ARunThatIsOverWaitsUntilTheDiskTakesIt)
{
    reach_home("slot3");
    set_out();
    listen();
    {
        const LogCapture log;
        base::cut_power_after(0);
        choose_in_settings("ラン", "あきらめる");
        press_button("本当にあきらめる?(もう一度)");
        hands.pause(1);
        // Both places are looked up once, because the clicks below have to hit the same points
        // while one message gives way to the next. Whatever button is not もう一度 counts as the way
        // home.
        kit::Vec2 again, home;
        for (kit::Button* button : hands.reachable_buttons())
            (button->text() == "もう一度" ? again : home) = button->canvas_center();
        hands.click(again);
        // Ten clicks within a second follow the second failure. If one of them counted, the game
        // would leave a run whose end is not saved.
        for (int i = 0; i < 10; ++i) { // nobody has read yet that it failed once more
            hands.click(home);
            hands.pause(.1);
        }
        hands.pause(1);
        base::cut_power_after(-1);
    }
    EXPECT_TRUE(game.run_screen());
    press_button("もう一度");
    ASSERT_TRUE(shows<HomeView>());
    EXPECT_FALSE(
        run::RunSave::exists(run::RunSave::path_for_profile(profile::SaveSlots::profile_path(3))));
}

TEST_F(GameTest, WhatTheDiskDoesNotTakeIsToldAtOnceAndSavedBeforeTheGameCloses)
{
    reach_home("slot1");
    bool is_closed = false;
    game.closed.connect([&] { is_closed = true; });
    {
        const LogCapture log;
        base::cut_power_after(0);
        choose_in_settings("基本", "30fps");
        press_button("閉じる");
        choose_in_settings("データ", "タイトルへ戻る");
        EXPECT_TRUE(shows<HomeView>());
        press_button("閉じる");
        // Closing is held back while the settings are unsaved. The retry below saves them and then
        // closes without a second request.
        tree.close_requested.emit();
        EXPECT_FALSE(is_closed);
        hands.pause(.1);
        base::cut_power_after(-1);
    }
    press_button("もう一度");
    EXPECT_TRUE(is_closed);
    const base::SettingsFile settings(base::user_path("settings.cfg"));
    EXPECT_EQ(base::get_text(settings.section("game"), "frame_rate"), "fps30");
}

TEST_F(GameTest, ADeletedSaveDoesNotComeBackWhenTheGameCloses)
{
    reach_home("slot1");
    choose_in_settings("データ", "タイトルへ戻る");
    ASSERT_TRUE(shows<TitleView>());
    hands.click({640, 300});
    ASSERT_TRUE(shows<SaveSelectView>());
    press("delete1");
    hands.pause(.3);
    press_button("削除する");
    // The profile was in use before it was deleted, so closing must not write it out again.
    tree.close_requested.emit();
    EXPECT_FALSE(profile::SaveSlots::exists(1));
}

TEST_F(GameTest, TheSettingsOfABattleLeadHomeWhereTheCodexKnowsTheEnemy)
{
    // Set before the run is made, so that the walk below meets the same road each time.
    base::repeat_chance(3);
    reach_home("slot1");
    set_out();
    listen();
    run::RunSession& run = game.run_screen()->run();
    // At most 30 moves, each taking the first offer, until a battle is due. The road is a single
    // control, so the click goes to the offer's own place in it, converted to the canvas.
    for (int i = 0; i < 30 && !run.now().as<run::BattleDue>(); ++i) {
        if (const auto* road = dynamic_cast<RoadView*>(game.run_screen()->find("road")))
            hands.click(road->to_canvas()(road->offer_center(0)));
        else // somebody waits at the start
            for (const char* name : {"offer0", "take", "leave"})
                if (const Control* control = game.run_screen()->find(name))
                    hands.click(control->canvas_center());
        hands.pause(1);
        listen();
    }
    ASSERT_TRUE(run.now().as<run::BattleDue>());
    hands.pause(8);
    listen();
    // Copied, because the run screen is gone once home is reached. The reference run must not be
    // used after that either; the end of the test asks the game for its run again.
    const std::string enemy = run.now().as<run::BattleDue>()->setup->enemy->id;

    choose_in_settings("ラン", "保存して戻る");
    ASSERT_TRUE(shows<HomeView>());
    // Loaded afresh from the disk, so the comparison sees what leaving has saved and not what the
    // game holds in memory.
    const auto data = profile::ProfileData::load(run::RunData::load(app.data));
    EXPECT_EQ(profile::PlayerProfile::load_from(data->charms, profile::SaveSlots::profile_path(1))
                  .enemies_found,
              profile::Texts{enemy});
    press("btn_sortie");
    ASSERT_TRUE(shows<RunScreen>());
    EXPECT_TRUE(game.run_screen()->run().now().as<run::BattleDue>());
}

TEST_F(GameTest, PremiumCardsLeftWhenTheGameClosedWaitUnderTheirFloors)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app.data));
    profile::PlayerProfile player(data->charms, profile::SaveSlots::profile_path(2));
    // One entry for each floor, in order. The second has nothing to offer, so the loop below goes
    // from floor 1 to 3. Each round takes one card and returns to the title, and the next round
    // has to find the next floor still waiting.
    player.card_offers = {{"c_0001", "c_0002"}, {}, {"c_0007"}, {"c_0012"}};
    player.save();

    for (const std::string floor : {"第1階層 突破報酬", "第3階層 突破報酬", "第4階層 突破報酬"}) {
        SCOPED_TRACE(floor);
        ASSERT_TRUE(shows<TitleView>());
        hands.click({640, 300});
        ASSERT_TRUE(shows<SaveSelectView>());
        press("slot2");
        ASSERT_TRUE(shows<CardRewardView>());
        bool named = false;
        tree.each_node([&](Node& node) {
            const Label* const label = dynamic_cast<Label*>(&node);
            named |= label && label->text() == floor;
        });
        EXPECT_TRUE(named);
        // Looked for first, as press reports a failure for a card that is not on this floor.
        for (const char* card : {"c_0001", "c_0007", "c_0012"})
            if (find(card))
                press(card);
        press("confirm");
        choose_in_settings("データ", "タイトルへ戻る");
    }
}

TEST_F(GameTest, AnEnemyOfTheCodexIsFoughtForPracticeAndNothingRemains)
{
    const auto data = profile::ProfileData::load(run::RunData::load(app.data));
    const std::string path = profile::SaveSlots::profile_path(3);
    profile::PlayerProfile player(data->charms, path);
    for (const battle::EnemyDef* enemy : data->cards().enemies().all())
        player.enemies_found.push_back(enemy->id);
    player.add_card("c_0007", 12);
    player.save();

    ASSERT_TRUE(shows<TitleView>());
    hands.click({640, 300});
    ASSERT_TRUE(shows<SaveSelectView>());
    press("slot3");
    ASSERT_TRUE(shows<HomeView>());
    listen();
    press("btn_codex");
    ASSERT_TRUE(shows<CodexView>());
    press_button("敵図鑑");
    press_button("戦闘演習");
    press("create");
    hands.pause(.3);
    press("ch_0001");
    hands.pause(.3);
    // Eleven go in and one comes out, which leaves the ten expected below; twelve are owned, so
    // the pool does not run dry.
    for (int i = 0; i < 11; ++i)
        press("pool_c_0007");
    press("deck_c_0007");
    press("done");
    hands.pause(.3);
    const auto decks = [&] {
        return profile::PlayerProfile::load_from(data->charms, path).practice_decks;
    };
    ASSERT_EQ(decks().size(), 1u);
    EXPECT_EQ(decks()[0].cards, profile::Texts(10, "c_0007"));

    press("sortie_pd_1");
    ASSERT_TRUE(shows<PracticeScreen>());
    // Gives up after 300 waits of .1, about 30 seconds, and wants the control visible, not merely
    // present.
    const auto wait_for = [&](const char* name) {
        for (int i = 0; i < 300; ++i, hands.pause(.1))
            if (const Node* found = tree.layer(0).find(name);
                found && found->as_control()->visible_in_tree())
                return true;
        return false;
    };
    ASSERT_TRUE(wait_for("quit"));
    for (int i = 0; i < 400 && !tree.layer(0).find("again"); ++i) { // plays no card, and loses
        hands.key(Key::SPACE);
        hands.click({640, 60}); // goes on from the end
        hands.pause(.5);
    }
    hands.pause(.3);
    press("again");
    ASSERT_TRUE(wait_for("quit"));
    EXPECT_FALSE(tree.layer(0).find("again"));
    press("quit");
    ASSERT_TRUE(shows<CodexView>());
    press_button("戦闘演習"); // the enemies are still open
    // player is the test's own copy from before the practice, so an equal sum on the disk means
    // that the fights paid nothing.
    EXPECT_EQ(profile::PlayerProfile::load_from(data->charms, path).shop_money, player.shop_money);
}
