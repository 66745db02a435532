/*
 * Plays the online ranking and the sharing of saves through the game's own views, while a
 * RankingService answers in the mood a test picks with use(). The fixture presses buttons and
 * types into fields, then polls the visible texts, because answers arrive in real time and not
 * after a known number of steps. What was written to disk is checked as well, by reading the save
 * files of a slot before and after. One test changes the user folder halfway, so paths and
 * identity have to be read before or after that point with care.
 */
#include "base/files.h"
#include "kit/widgets/text_field.h"
#include "online/online_identity.h"
#include "online/ranking_service.h"
#include "profile/player_profile.h"
#include "profile/save_slots.h"
#include "run/state/run_save.h"
#include "temp_folder.h"
#include "ui/game/game_test.h"
#include "ui/game/run_screen.h"
#include "ui/home/character_select_view.h"
#include "ui/home/data_share_view.h"
#include "ui/records/online_ranking_panel.h"
#include "ui/records/records_view.h"
#include "ui/records/run_result_view.h"
#include "ui/records/run_summary_view.h"

#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;
using profile::SaveSlots;

namespace {

struct OnlineTest : GameTest {
    OnlineTest() { service.use(); }

    /// Answers take real time, in which the game goes on.
    bool reads(const std::string& text)
    {
        // Each round sleeps a millisecond, so a missing text costs at least 20 real seconds before
        // the answer is false, and 20,000 × .01 = 200 seconds of steps.
        for (int i = 0; i < 20'000; ++i) {
            bool found = false;
            tree.each_node([&](Node& node) {
                const Label* const label = dynamic_cast<Label*>(&node);
                const Button* const button = dynamic_cast<Button*>(&node);
                // A part of a caption is enough, but it has to lie within one label or button.
                // Hidden nodes do not count, so a text that waits in a closed page cannot pass for
                // an answer.
                found |= (label && label->visible_in_tree() &&
                          label->text().find(text) != std::string::npos) ||
                         (button && button->visible_in_tree() &&
                          button->text().find(text) != std::string::npos);
            });
            if (found)
                return true;
            hands.step(.01);
            // Gives the answer real time to arrive; without it the rounds could be used up long
            // before.
            usleep(1000);
        }
        return false;
    }
    template <class T> T* shown()
    {
        T* found = nullptr;
        // Keeps the first match in the order of the walk. The result is null if there is none, and
        // the tests dereference it at once, so the view has to be open by then.
        tree.each_node([&found](Node& node) { found = found ? found : dynamic_cast<T*>(&node); });
        return found;
    }
    void write(std::string_view field, const std::string& text)
    {
        press(field);
        // Selecting the old text makes the typed one replace it. The second password of a test
        // would otherwise be added to the first.
        find<TextField>(field)->select_all();
        tree.input(InputEvent::typed(text));
        hands.pause(.1);
    }
    /// With the password filled in.
    void open_data_share()
    {
        ASSERT_TRUE(shows<TitleView>());
        hands.click({640, 300});
        ASSERT_TRUE(shows<SaveSelectView>());
        press_button("データ共有");
        write("password", "n1ght-owl");
    }
    void share_first_save()
    {
        // A failed ASSERT leaves just this function, which is why its callers wrap it in
        // ASSERT_NO_FATAL_FAILURE.
        reach_home("slot1");
        choose_in_settings("データ", "タイトルへ戻る");
        open_data_share();
        press("upload");
        ASSERT_TRUE(reads("このIDで新しく保存します"));
        press("yes");
        ASSERT_TRUE(reads("オンラインに保存しました"));
    }
    /// As if the first battles had been won since the player left.
    static void win_battles(int slot)
    {
        const std::string path = run::RunSave::path_for_profile(SaveSlots::profile_path(slot));
        // Needs a run that has been saved already, since the loaded document is dereferenced at
        // once. It has to be called between leaving the run and going back into it.
        Json save = *run::RunSave::load_data(path);
        save["run"]["stats"]["battles_won"] = 3;
        save["run"]["stats"]["battle_score"] = 120;
        run::RunSave::save_data(path, save);
    }

    RankingService service;
};

} // namespace

TEST_F(OnlineTest, ARunIsSentFoundInTheListAndRenamed)
{
    ASSERT_TRUE(service.runs());
    reach_home("slot1");
    set_out();
    listen();
    choose_in_settings("ラン", "保存して戻る");
    ASSERT_TRUE(shows<HomeView>());
    win_battles(1);
    press("btn_sortie");
    ASSERT_TRUE(shows<RunScreen>());
    choose_in_settings("ラン", "あきらめる");
    // The first press has changed the caption into this question, so the second one looks for the
    // new text.
    press_button("本当にあきらめる?(もう一度)");
    ASSERT_TRUE(shows<RunSummaryView>());
    listen();

    press("submit");
    tree.input(InputEvent::typed("ほしみ"));
    press("send");
    EXPECT_TRUE(reads("総合 1位 / 1人"));
    press("next");
    press("next");
    ASSERT_TRUE(shows<RunResultView>());
    listen();
    hands.pause(10);
    press("close");
    ASSERT_TRUE(shows<HomeView>());
    listen();

    press_button("設定");
    press_button("基本");
    write("ranking_name", "よふかし");
    hands.key(Key::ENTER);
    EXPECT_TRUE(reads("「よふかし」に変えました"));
    press_button("閉じる");

    press("btn_records");
    ASSERT_TRUE(shows<RecordsView>());
    press("online");
    EXPECT_TRUE(reads("よふかし(あなた)"));
    EXPECT_TRUE(reads("よふかし の記録"));
    shown<RunRecordPanel>()->open_deck();
    hands.pause(.4);
    // The deck is opened from a panel inside the page, yet its popup has to cover the whole canvas
    // from the corner on.
    EXPECT_EQ(shown<PilePopup>()->canvas_rect().position(), Vec2());
    EXPECT_EQ(shown<PilePopup>()->size(), tree.size());
    hands.key(Key::ESCAPE);
    hands.pause(.4);

    service.use("rude"); // what others write stays a text, and as short as ours
    press("online");
    ASSERT_TRUE(reads("[color=#f00] の記録"));
    hands.pause(.1);
    EXPECT_LE(shown<RunRecordPanel>()->canvas_rect().right(), tree.size().x);
    service.use("odd");
    for (int i = 0; i < 30; ++i) {
        press_button("更新");
        EXPECT_TRUE(reads("人が参加中"));
    }
    service.use("down");
    press_button("更新");
    EXPECT_TRUE(reads("サーバーでエラーが起きました(server)"));
    service.use("slow");
    press_button("更新");
    // Leaves the page without waiting for the slow answer, so a request may still be under way
    // when its view goes.
    press("home");
    EXPECT_TRUE(shows<HomeView>());
}

TEST_F(OnlineTest, ASaveIsTakenOverByAnotherDevice)
{
    ASSERT_NO_FATAL_FAILURE(share_first_save());
    const std::string id = find<TextField>("id")->text();
    const auto saved = [](int slot) { return base::read_file(SaveSlots::profile_path(slot)); };
    // Save and token are read here because the user folder changes below, and both are looked up
    // in it.
    const std::optional<std::string> save = saved(1);
    const std::string token = online::OnlineIdentity::load_or_create().token;
    hands.key(Key::ESCAPE);
    press_button("もどる");

    const TempFolder elsewhere;
    // An empty folder plays the other device: slot 2 holds nothing there, and the identity is not
    // yet the one from above.
    base::set_user_folder(elsewhere.path());
    open_data_share();
    write("id", id);
    write("password", "n1ght-0wl");
    press("download");
    EXPECT_TRUE(reads("IDかパスワードが違います"));
    write("password", "n1ght-owl");
    press_button("セーブ2");
    press("download");
    ASSERT_TRUE(reads("セーブ2に読み込みます"));
    // The question alone must not write anything; the file may appear after the yes.
    EXPECT_FALSE(saved(2));
    press("yes");
    EXPECT_TRUE(reads("セーブ2にダウンロードしました"));
    EXPECT_EQ(saved(2), save);
    // The identity comes along with the save, not just the progress.
    EXPECT_EQ(online::OnlineIdentity::load_or_create().token, token);
    EXPECT_TRUE(reads("ホームで準備中"));
}

TEST_F(OnlineTest, WhateverTheServiceDoesThePlayerReadsItAndLosesNothing)
{
    ASSERT_NO_FATAL_FAILURE(share_first_save());
    const auto save = base::read_file(SaveSlots::profile_path(1));

    const RankingService stranger("stranger");
    struct Case {
        const char* mood;
        const char* text;
    };
    const Case cases[] = {
        {"down", "サーバーでエラーが起きました(server)"},
        {"lost", "サーバーにつながりませんでした"},
        {"broken", "サーバーにつながりませんでした"},
        {"moved", "サーバーでエラーが起きました(http_302)"},
        {"bomb", "データの形がおかしいため読み込めませんでした"},
        {"stranger", "サーバーにつながりませんでした"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.mood);
        // One side is made a std::string so that the characters are compared and not two pointers.
        c.mood == std::string("stranger") ? stranger.use() : service.use(c.mood);
        press("download");
        EXPECT_TRUE(reads(c.text));
    }
    service.use("slow");
    press("download");
    hands.pause(2);
    press("close"); // not while it waits
    EXPECT_TRUE(reads("通信しています…"));
    // The first Escape ends the request and leaves the view open; after that, close works again.
    hands.key(Key::ESCAPE);
    EXPECT_TRUE(reads("通信をやめました"));
    press("close");
    EXPECT_FALSE(find("password"));
    EXPECT_EQ(base::read_file(SaveSlots::profile_path(1)), save);
}
