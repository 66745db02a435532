/*
 * Leads the player from the splash through title, save choice and home to the screens and runs
 * beyond, as one chain of coroutines held in way_. A typical step shows a screen through screens_,
 * waits in `through` for a press or a change of language, and then goes back or shows the screen
 * anew. Handlers that learn something store it first, often in a local of the waiting step, and
 * then emit decided_ to wake it. Leaving home or a run from the settings saves, then replaces the
 * chain by `go_to`. `on_frame` keeps play time, music and due saves going beside it.
 */
#include "ui/game/game.h"

#include "base/files.h"
#include "base/format.h"
#include "base/platform.h"
#include "base/random.h"
#include "charm/charm_trade.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "profile/player_rank.h"
#include "profile/run_ranking.h"
#include "run/run_session.h"
#include "tutorial/practice_decks.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/card/player_looks.h"
#include "ui/game/lesson_screen.h"
#include "ui/game/practice_screen.h"
#include "ui/game/run_reports.h"
#include "ui/game/run_screen.h"
#include "ui/guide/lesson_menu.h"
#include "ui/guide/practice_deck_select.h"
#include "ui/home/character_select_view.h"
#include "ui/home/charm_inventory_view.h"
#include "ui/home/opening_view.h"
#include "ui/home/prepare_view.h"
#include "ui/home/splash_view.h"
#include "ui/home/title_view.h"
#include "ui/island/card_collection_view.h"
#include "ui/island/card_custom_view.h"
#include "ui/island/card_printer_view.h"
#include "ui/island/gacha_view.h"
#include "ui/island/shop_menu_view.h"
#include "ui/look/ember_ui.h"
#include "ui/records/codex_view.h"
#include "ui/records/records_view.h"
#include "ui/settings/settings_view.h"

namespace ui {

using namespace kit;
using profile::PlayerRank;
using profile::ProfileData;
using profile::RunClosing;
using profile::SaveSlots;

namespace {

/// Only its buttons close it: whoever clicks on through tips and talks reads it all the same.
class FullDiskPopup : public Fluent<FullDiskPopup, Popup> {
protected:
    void leave() override {}
};

} // namespace

// Members are initialised in the order the class declares them, so save_ and screens_ exist before
// tips_ is given references to them. Keep tips_ below both in the class.
Game::Game()
    : screens_(add<ScreenFrame>()), music_(add<MusicPlayer>()),
      tips_(add<GuideTips>(save_, screens_))
{
}

void Game::build()
{
    fill();
    ButtonLook narrow = EmberUi::button(ButtonSize::SMALL, 17);
    for (ButtonLook::State* state :
         {&narrow.normal, &narrow.hover, &narrow.pressed, &narrow.hover_pressed})
        state->box.edit([](Box& box) { box.margin.left = box.margin.right = 9; });
    narrow.icon_gap = 5;
    menu_button_ = &tree().layer(SETTINGS).add<Button>("設定", narrow);
    // Screens leave it just this room, in every language.
    menu_button_->shrink_to(12).place(TOP_RIGHT, {-126, 8, 110, 40}).hide();
    menu_button_->pressed.connect(this, &Game::open_settings);
    tree().close_requested.connect(this, &Game::close_game);
    tree().paused.connect(this, &Game::save_all);
    if (base::IS_WEB)
        tree().window_left.connect(this, &Game::save_all);
    // The back request becomes a press of Escape, so whatever listens for that key answers both.
    // The release follows at once, or the key would count as held down.
    tree().back_requested.connect(this, [] {
        tree().input(InputEvent::key_press(Key::ESCAPE));
        tree().input(InputEvent::key_release(Key::ESCAPE));
    });
    every_frame(true);
    // Comes last, so that the connections above are in place when the way begins.
    go_to(play());
}

// ---- The way through the game

Task<> Game::play()
{
    SplashView& splash = tree().layer(CURTAIN).add<SplashView>();
    // Loading is a plain call that holds up the frame, so the splash has to be drawn before it
    // starts. The title needs the loaded data, hence the order.
    co_await frame_drawn();
    save_.load_data();
    SaveSlots::delete_legacy();
    splash.lift();
    co_await play_from_title();
}

// Backing out of the save choice leads round to the title again. `live_at_home` loops without an
// end of its own: a player leaves it when `go_to` stops this whole way.
Task<> Game::play_from_title()
{
    for (;;) {
        co_await show_title();
        const bool chosen = co_await choose_save(); // not in the `if`: GCC 12 breaks such routines
        if (chosen)
            co_await live_at_home();
    }
}

// Starts one small routine for each wish and a last one for texts_changed_, then takes the index
// of the first to finish. With two ways, 0 and 1 are the player's choices and 2, equal to
// ways.size(), is the change of language. The ways hold references to signals of the shown screen,
// so that screen and the named `ways` of the caller must outlive the wait.
Task<bool> Game::through(const Ways& ways)
{
    const auto hear = [](Signal<>& signal) -> Task<> { co_await signal; };
    std::vector<Task<>> wishes;
    for (const Way& way : ways)
        wishes.push_back(hear(way.wish));
    wishes.push_back(hear(texts_changed_));
    const size_t chosen = size_t(co_await Together(1, std::move(wishes)));
    if (chosen == ways.size())
        co_return true;
    if (!ways[chosen].go)
        co_return false;
    // Runs the whole errand before returning. By then the old screen may have been replaced, which
    // is why callers show theirs again on true and take nothing from the old one.
    co_await ways[chosen].go(*this);
    co_return true;
}

// Closing the save first matters to `choose_save`, which later tells a choice from a step back by
// whether a save is open. Start has no `go`, so it ends the loop; a change of language shows the
// title once more.
Task<> Game::show_title()
{
    save_.close();
    for (bool waits = true; waits;) {
        const Ways ways = {{screens_.show<TitleView>().start_pressed}};
        waits = co_await through(ways);
    }
}

// Both ways lack a `go`, so a chosen slot and the back button end the loop alike; what differs is
// whether save_ is open afterwards.
Task<bool> Game::choose_save()
{
    bool is_new = false;
    for (bool chooses = true; chooses;) {
        SaveSelectView& saves =
            screens_.show<SaveSelectView>(save_.read_slots(), save_.data()->run->map->maps);
        // The slot is opened and is_new set before decided_ is emitted, because the waiting
        // routine reads both when it goes on. Tips still waiting are dropped, as they were meant
        // for another moment.
        saves.slot_chosen.connect(this, [this, &is_new](int slot, bool fresh) {
            save_.open(slot);
            tips_.drop();
            show_player_looks(*save_.data(), save_.profile());
            is_new = fresh;
            decided_.emit();
        });
        // The slots are read again and shown in the same view, so deleting one does not end the
        // wait below.
        saves.slot_deleted.connect(this, [this, &saves](int slot) {
            SaveSlots::remove(slot);
            saves.show_slots(save_.read_slots());
        });
        saves.slots_changed.connect(this, [this, &saves] { saves.show_slots(save_.read_slots()); });
        const Ways ways = {{decided_}, {saves.back_pressed}};
        chooses = co_await through(ways);
    }
    if (!save_.is_open())
        co_return false;
    // A fresh save is written before the opening plays, not after it, so leaving during the
    // opening need not cost the player the new slot.
    if (is_new)
        save_.write();
    co_await fade_out();
    if (is_new)
        co_await greet_newcomer();
    co_return true;
}

Task<> Game::greet_newcomer()
{
    const tutorial::TutorialLessons& guide = save_.data()->tutorial;
    co_await screens_.show<OpeningView>(guide.opening(), guide.navi_image()).finished;
    co_await fade_out();
}

// Each round shows a new home, so its state is fresh after every errand. The answer of `through`
// is not needed: each way here has a `go`, so it can only be true.
Task<> Game::live_at_home()
{
    co_await choose_left_cards();
    for (;;) {
        HomeView& home = screens_.show<HomeView>(save_.home_state());
        home.charms_pressed.connect(this, &Game::open_inventory);
        // Filled by the lesson menu just before decided_ is emitted, and read by the last of the
        // ways below. It lives for one round, as long as the home whose handlers refer to it.
        std::string lesson;
        home.tutorial_pressed.connect(this, [this, &home, &lesson] {
            LessonMenu& menu = home.add<LessonMenu>(save_.data()->tutorial, save_.profile());
            menu.lesson_chosen.connect(this, [this, &lesson](const std::string& id) {
                lesson = id;
                decided_.emit();
            });
        });
        // The text is taken out of notice_ when it is shown, not when the delay starts, and the
        // exchange leaves notice_ empty, so the next home does not repeat it.
        if (!notice_.empty())
            home.after(.1, [this, &home] { home.show_notice(std::exchange(notice_, {})); });
        // Several tips may be asked for at once: the first one opens and the others wait their
        // turn in GuideTips, so this order is the order of reading.
        show_navi_tip("welcome");
        if (save_.profile().is_over_limit())
            show_navi_tip("charm_over");
        // Set at the end of `show_results`. The exchange clears it, so only the first home after a
        // run asks for this tip.
        if (std::exchange(came_back_, false))
            show_navi_tip("home_return");
        const Ways ways = {{home.sortie_pressed, &Game::set_out},
                           {home.shop_pressed, &Game::visit_island},
                           {home.records_pressed, &Game::look_at_records},
                           {home.codex_pressed, &Game::look_at_codex},
                           {home.prepare_pressed, &Game::sit_at_desk},
                           {decided_, [&lesson](Game& game) { return game.take_lesson(lesson); }}};
        co_await through(ways);
    }
}

// Plays the lesson again for as long as its screen ends with AGAIN. The id is taken by value,
// since this routine runs on while the caller only waits.
Task<> Game::take_lesson(std::string id)
{
    using End = LessonScreen::End;
    // The language can be changed in the middle of a lesson, and `change_language` loads the data
    // again. `lesson` points into this data, and so does the screen.
    const std::shared_ptr<const ProfileData> data = save_.data(); // stays as long as the lesson
    // Null for an id that the data does not hold; the loop is then skipped and the player returns
    // home after the fade.
    const tutorial::Lesson* lesson = data->tutorial.find(id);
    for (End end = End::AGAIN; end == End::AGAIN && lesson;) {
        co_await fade_out();
        LessonScreen& screen =
            screens_.show<LessonScreen>(*lesson, save_.profile(), data->tutorial.navi_image());
        screen.language_changed.connect(this, &Game::change_language);
        music_.stop(.5); // it brings its own
        // An empty result, a wait that ended without an answer, counts as QUIT with no money.
        const auto finished = co_await screen.finished;
        end = finished ? std::get<0>(*finished) : End::QUIT;
        const int money = finished ? std::get<1>(*finished) : 0;
        // Left for the next home to show. A lesson that pays 0 gets the short text without a sum.
        if (end == End::PASSED)
            notice_ = money > 0 ? format(tr("チュートリアル完了! ショップのお金 ◎+%d"), money)
                                : tr("チュートリアル完了!");
    }
    co_await fade_out();
}

Task<> Game::look_at_codex()
{
    // Kept outside the loop: the codex is made anew after a practice battle and should open where
    // the player left it, at the enemies.
    CodexView::Tab tab = CodexView::Tab::CARDS;
    for (bool looks = true; looks;) {
        const std::shared_ptr<const ProfileData> data = save_.data(); // as long as its enemies
        std::optional<CodexView::Enemy> enemy;
        profile::PracticeDeck deck;
        CodexView& codex = screens_.show<CodexView>(data, save_.profile(), tab);
        // Two choices in a row: the enemy is stored first, then the deck from the menu laid over
        // the codex, and only then is decided_ emitted. So `fight` can dereference `enemy` without
        // asking whether it is set.
        codex.practice_pressed.connect(this, [&](const CodexView::Enemy& wanted) {
            enemy = wanted;
            codex.add<PracticeDeckSelect>(data->cards(), save_.profile(), *wanted.enemy)
                .sortie_requested.connect(this, [&](const profile::PracticeDeck& chosen) {
                    deck = chosen;
                    decided_.emit();
                });
        });
        // The references it captures stay good, as this routine is suspended in `through`
        // meanwhile. `practise` takes its own copies of the deck and enemy and shares the data.
        const auto fight = [&](Game& game) {
            tab = CodexView::Tab::ENEMIES;
            return game.practise(data, deck, *enemy);
        };
        const Ways ways = {{codex.back_pressed}, {decided_, fight}};
        looks = co_await through(ways);
    }
}

// Fights the same enemy with the same deck until the player has had enough. The special is looked
// up once, before the first battle; a character without an entry passes an empty id.
Task<> Game::practise(std::shared_ptr<const ProfileData> data, profile::PracticeDeck deck,
                      run::EnemyCodex::Entry enemy)
{
    const auto special = save_.profile().specials.find(deck.character);
    const std::string special_id = special == save_.profile().specials.end() ? "" : special->second;
    for (bool again = true; again;) {
        co_await fade_out();
        // Built anew for each battle, because the stage is moved into the screen and nothing of it
        // is left for a second one.
        BattleScreen::Stage stage;
        stage.setup =
            tutorial::PracticeDecks::make_setup(data->run->battle, deck, enemy, special_id);
        stage.character_id = deck.character;
        stage.label = format_named(tr("戦闘演習: {enemy}"), {{"enemy", enemy.enemy->name}});
        // map_index counts from 0 and the floor from 1: index 2 is shown as floor 3.
        stage.floor = enemy.map_index + 1;
        PracticeScreen& screen = screens_.show<PracticeScreen>(std::move(stage));
        screen.language_changed.connect(this, &Game::change_language);
        music_.stop(.5); // it brings its own
        // True asks for another battle. No answer at all is read as false and leads back to the
        // codex.
        const std::optional<bool> wish = co_await screen.finished;
        again = wish.value_or(false);
    }
    co_await fade_out();
}

// Serves views that are made from data and profile and have a back button as their one way on.
// Only a change of language makes it go round again.
template <class View> Task<> Game::visit()
{
    for (bool stays = true; stays;) {
        const Ways ways = {{screens_.show<View>(save_.data(), save_.profile()).back_pressed}};
        stays = co_await through(ways);
    }
}

/// The shop between runs.
Task<> Game::visit_island()
{
    // Coming back from the printer, the gacha or the cards gives true, so the shop is built again
    // and shows what was bought or spent there. Back gives false and ends the visit.
    for (bool stays = true; stays;) {
        ShopMenuView& shop = screens_.show<ShopMenuView>(save_.data(), save_.profile());
        shop.charms_pressed.connect(this, &Game::open_inventory);
        const Ways ways = {{shop.back_pressed},
                           {shop.printer_pressed, &Game::visit<CardPrinterView>},
                           {shop.gacha_pressed, &Game::visit<GachaView>},
                           {shop.cards_pressed, &Game::visit<CardCollectionView>}};
        stays = co_await through(ways);
    }
}

Task<> Game::look_at_records()
{
    const std::string path = save_.profile().path;
    for (bool looks = true; looks;) {
        const std::shared_ptr<const ProfileData> data = save_.data(); // stays as long as the screen
        // Loaded anew in each round, since the view takes both over. The ranking is loaded with a
        // pointer to the history, so the history must be complete before it and may be moved away
        // only after it.
        profile::RunHistory history = profile::RunHistory::load_from(
            profile::RunHistory::path_for_profile(path), data->rank.history_max());
        profile::RunRanking ranking =
            profile::RunRanking::load_from(profile::RunRanking::path_for_profile(path), &history);
        RecordsView& records = screens_.show<RecordsView>(RecordsView::Options{
            save_.profile(), std::move(history), std::move(ranking), data->rank});
        const Ways ways = {{records.back_pressed}};
        looks = co_await through(ways);
        // `data` goes out of scope at the end of this round, while the screen would stay until the
        // next is shown. It is let go first, so it does not outlast the data it was given.
        records.free();
    }
}

Task<> Game::sit_at_desk()
{
    for (bool stays = true; stays;) {
        PrepareView& desk = screens_.show<PrepareView>(save_.data(), save_.profile());
        desk.looks_changed.connect(this,
                                   [this] { show_player_looks(*save_.data(), save_.profile()); });
        const Ways ways = {{desk.back_pressed}, {desk.card_custom_pressed, &Game::color_cards}};
        stays = co_await through(ways);
    }
}

// The looks are applied once the view is left, and the desk is then made anew by `sit_at_desk`.
Task<> Game::color_cards()
{
    co_await visit<CardCustomView>();
    show_player_looks(*save_.data(), save_.profile());
}

/// Premium cards of a run whose result was not seen to its end.
Task<> Game::choose_left_cards()
{
    std::vector<CardRewardView::Offer> offers = left_offers(*save_.data(), save_.profile());
    if (offers.empty())
        co_return;
    CardRewardView& cards =
        screens_.show<CardRewardView>(std::move(offers), holdings_of(save_.profile()));
    // Each card is granted and saved as it is taken, so closing the game before the view ends
    // keeps those already chosen.
    cards.taken.connect(this, [this](const std::string& card_id) {
        profile::RunRewards::grant_card(save_.profile(), card_id);
        save_.profile().save();
    });
    co_await cards.closed;
}

// An unfinished run is picked up without asking for a character. Without one, backing out of the
// selection returns here with an empty name, and home is shown again.
Task<> Game::set_out()
{
    std::unique_ptr<run::RunSession> run = save_.resume_run();
    if (!run) {
        const std::string character = co_await choose_character();
        if (character.empty())
            co_return;
        run = save_.create_run(character);
    }
    co_await fade_out();
    co_await play_run(std::move(run));
}

// `chosen` stays empty unless a character is confirmed, so the caller can tell the two ends of the
// loop apart by the string alone.
Task<std::string> Game::choose_character()
{
    std::string chosen; // none: back home
    for (bool chooses = true; chooses;) {
        CharacterSelectView& select =
            screens_.show<CharacterSelectView>(save_.data(), save_.profile());
        select.confirmed.connect(this, [this, &chosen](const std::string& character) {
            chosen = character;
            decided_.emit();
        });
        show_navi_tip("sortie");
        const Ways ways = {{decided_}, {select.back_pressed}};
        chooses = co_await through(ways);
    }
    co_return chosen;
}

Task<> Game::play_run(std::unique_ptr<run::RunSession> session)
{
    RunScreen& screen = screens_.show<RunScreen>(std::move(session));
    // While this weak pointer is set, the rest of the class treats the game as in a run: saving
    // includes it, title music stays off, and a change of language does not remake the screen.
    run_ = screen;
    screen.tip_due.connect(this, &Game::show_navi_tip);
    // Marking answers whether something changed, so meeting a known enemy again causes no write.
    screen.enemy_met.connect(this, [this](const std::string& id) {
        if (save_.profile().mark_enemy_found(id))
            save_.profile().save();
    });
    screen.event_met.connect(this, [this](const std::string& id) {
        if (save_.profile().mark_event_found(id))
            save_.profile().save();
    });
    screen.save_quit_requested.connect(this, &Game::leave_run);
    screen.language_changed.connect(this, &Game::change_language);
    music_.stop(.5); // it brings its own
    co_await screen.finished;
    tips_.drop();
    co_await fade_out();
    base::Random random{uint64_t(base::fresh_seed())};
    // Used for the first try and for each one after it. It reads the run from the screen, which
    // stays in place behind the fade until `show_results` puts another there.
    const auto close = [&] {
        return profile::close_run(*save_.data(), save_.profile(), screen.run().core(), random);
    };
    RunClosing closing = close();
    while (!closing.saved) { // nothing was paid, and the run may be nowhere but here
        const bool tries = co_await tries_again();
        if (!tries)
            co_return;
        closing = close();
    }
    // The disk took the result, so if it fills up later the player is to be told again.
    knows_full_disk_ = false;
    show_player_looks(*save_.data(), save_.profile());
    // A forfeited run goes straight home. As came_back_ is set only in `show_results`, it brings
    // no tip about the return either.
    if (!closing.outcome.forfeited)
        co_await show_results(closing);
}

/// The disk is full. False: the player goes home, to whatever the disk holds of the run.
Task<bool> Game::tries_again()
{
    // The retry button closes the popup, and that `closed` is the second way below: it fades out
    // and gives true. The callback is empty because `play_run` itself tries again.
    Popup& popup = add_full_disk_popup([] {});
    tree().ignore_stray_presses(); // of whoever has hurried the end of the run
    const Ways ways = {{popup.add_button("ホームへ").pressed},
                       {popup.closed, [](Game&) { return fade_out(); }}};
    const bool tries = co_await through(ways);
    // The button for going home leaves the popup standing, unlike the retry button, which closes
    // it.
    if (!tries)
        popup.close();
    co_return tries;
}

// Shows the summary and then the result with its charms and cards. Both are awaited directly and
// not by `through`, so a change of language does not start them over.
Task<> Game::show_results(RunClosing closing)
{
    RunSummaryView& summary =
        screens_.show<RunSummaryView>(summary_of(save_.data(), save_.profile(), closing));
    summary.ranking_sent.connect(this, [this, id = closing.record.id] {
        profile::mark_ranking_sent(*save_.data(), save_.profile(), id);
    });
    co_await summary.closed;
    RunResultView& result =
        screens_.show<RunResultView>(result_of(save_.data(), save_.profile(), closing));
    result.sold.connect(this, [this](const std::vector<int>& uids) {
        charm::CharmTrade::sell(save_.profile(), save_.data()->rewards, uids);
        save_.profile().save();
    });
    result.card_taken.connect(this, [this](const std::string& card_id) {
        profile::RunRewards::grant_card(save_.profile(), card_id);
        save_.profile().save();
    });
    if (!closing.payment.drops.empty()) // she speaks of the charms
        show_navi_tip("run_end");
    co_await result.closed;
    // The offers stay in the profile until the result is closed. Should the game end before that,
    // `choose_left_cards` can still bring them up at the next home.
    save_.profile().card_offers.clear();
    save_.profile().save();
    came_back_ = true;
}

// ---- What can be done at any moment

void Game::go_to(Task<> way)
{
    // The old way is stopped before the new one starts, or both would go on showing screens.
    // Stopping it also ends its locals, so a new way must not refer to them.
    way_.stop();
    way_ = start(std::move(way));
}

void Game::open_settings()
{
    // The menu button and the key may both ask for settings; a second request while they are open
    // does nothing.
    if (screens_.overlay<SettingsView>())
        return;
    // Means a save is open and no run is on, so it holds in the shop or the codex too. It excludes
    // a run, so the options for `.run` and `.title` are not both set.
    const bool at_home = save_.is_open() && !run_;
    SettingsView& settings = screens_.lay_over<SettingsView>(
        SettingsView::Options{.run = bool(run_),
                              .title = at_home,
                              .data_reset = at_home && base::is_development_build()});
    settings.title_return_pressed.connect(this, &Game::leave_home);
    settings.give_up_pressed.connect(this, [this] { run_->give_up(); });
    settings.save_quit_pressed.connect(this, &Game::leave_run);
    settings.data_reset_pressed.connect(this, &Game::reset_save);
    settings.language_changed.connect(this, &Game::change_language);
}

// The save has to be written first, because `show_title` closes it. If the disk refuses, the
// player stays where he is, and the retry button comes back to this method.
void Game::leave_home()
{
    if (save_all())
        go_to(return_to_title());
    else
        tell_full_disk([this] { leave_home(); });
}

Task<> Game::return_to_title()
{
    tips_.drop();
    co_await fade_out();
    co_await play_from_title();
}

/// The run goes on from its last save point, whenever the player likes.
void Game::leave_run()
{
    // The retry below may be pressed when the run is already gone.
    if (!run_)
        return;
    if (run_->run().core().last_words) { // it is decided, and only a god still speaks
        run_->give_up();
        return;
    }
    // Its answer is not used: it would also be false for settings that could not be written.
    // Whether the player may go depends on the run alone, which `run_kept` tells.
    save_all();
    if (save_.run_kept()) {
        tips_.drop();
        go_to(live_at_home());
    } else {
        tell_full_disk([this] { leave_run(); });
    }
}

// Asking again to close while the question is still there adds no second popup. The weak pointer
// empties when the popup is gone, so a later request can ask once more.
void Game::close_game()
{
    if (save_all()) {
        closed.emit();
    } else if (!last_question_) {
        Popup& popup = add_full_disk_popup([this] { close_game(); });
        last_question_ = popup;
        popup.add_button("保存せずに閉じる").pressed.connect(this, [this] { closed.emit(); });
    }
}

void Game::tell_full_disk(std::function<void()> again)
{
    Popup& popup = add_full_disk_popup(std::move(again));
    popup.add_button("閉じる").pressed.connect(&popup, &Popup::close);
}

Popup& Game::add_full_disk_popup(std::function<void()> again)
{
    // Set for every popup of this kind, whoever asks for it. It keeps `on_frame` from raising
    // another until a save succeeds.
    knows_full_disk_ = true;
    Popup& popup = tree().layer(SETTINGS).add<FullDiskPopup>();
    popup.content().add<Label>("保存できませんでした。空きを作ってから、もう一度お願いします",
                               body_style(18));
    // Closes before it tries again, since a second failure may put up a new popup.
    popup.add_button("もう一度").pressed.connect(this, [&popup, again = std::move(again)] {
        popup.close();
        again();
    });
    return popup;
}

void Game::open_inventory()
{
    // Made a child of the current screen, so it goes when that screen is replaced.
    CharmInventoryView& charms = screen()->add<CharmInventoryView>(
        save_.profile(), save_.data()->rewards); // below the settings button
    charms_ = charms;
    // Looks up the screen when it is called, not now. The inventory can be opened from home or
    // from the shop; the cast that does not fit gives null and is skipped.
    const auto refresh = [this] {
        if (HomeView* home = dynamic_cast<HomeView*>(screen()))
            home->refresh(save_.home_state());
        if (ShopMenuView* shop = dynamic_cast<ShopMenuView*>(screen()))
            shop->refresh();
    };
    charms.sold.connect(this, refresh);
    charms.closed.connect(this, refresh);
}

void Game::change_language()
{
    Window::set_title(tr("ルミンテイル"));
    menu_button_->redraw(); // unlike the screens, it is not made anew
    // Comes before the tips and texts_changed_, so that whatever they draw anew reads the texts of
    // the new language.
    save_.load_data();
    tips_.change_language();
    // The inventory is a child of the screen that texts_changed_ is about to replace. Deferred,
    // the call runs after that and opens it on the new screen; called at once, it would vanish
    // with the old one.
    if (charms_)
        defer([this] { open_inventory(); }); // goes with the screen
    if (!run_)                               // a run keeps the texts it began with
        texts_changed_.emit();
}

/// For developers.
void Game::reset_save()
{
    save_.reset();
    show_player_looks(*save_.data(), save_.profile());
    go_to(live_at_home());
}

// Answers for profile, run and settings together. The time of the run is noted first, so that it
// is part of what is saved.
bool Game::save_all()
{
    if (run_)
        run_->run().save_time();
    // Worked out on its own line, so a profile that cannot be written does not keep the settings
    // from being saved.
    const bool settings_kept = app().settings.saved() || app().settings.save();
    const bool kept = save_.write() && (!run_ || save_.run_kept()) && settings_kept;
    // Success clears the flag, so the next full disk is announced. Failure leaves it as it was: if
    // the player did not know, he is still to be told.
    knows_full_disk_ = knows_full_disk_ && !kept;
    return kept;
}

void Game::save_or_tell()
{
    if (!save_all())
        tell_full_disk([this] { save_or_tell(); });
}

// ---- Every frame

void Game::on_frame(double)
{
    // Taken in each frame, also where nothing is played, so that time never piles up into one
    // large step for the save.
    const int64_t passed = clock_.lap();
    menu_button_->visible(screen() && !shows_battle() && !screens_.overlay<SettingsView>() &&
                          !dynamic_cast<OpeningView*>(screen()));
    // Asked for in every frame, so the title music comes back by itself after a run, lesson or
    // practice, each of which only stops it once.
    if (!run_ && !shows_battle())
        music_.play(app().music.scene(MusicLibrary::Scene::TITLE));
    // Passes the time first, as it may make a save due. A due save that fails while the player
    // does not know opens the popup; once he knows, due saves are still tried, but silently.
    // During a fade they are silent as well, and the flag stays false, so the popup can come
    // later.
    save_.pass_time(passed);
    // The player hears of a full disk once, before he has played for hours.
    if (!knows_full_disk_ && !fading() && (save_.is_due() || base::take_write_failure()))
        save_or_tell();
    else if (save_.is_due())
        save_all();
}

// Lessons and practice count from start to end, but a run only while its battle is visible: on its
// other screens the menu button stays.
bool Game::shows_battle() const
{
    const BattleScreen* const battle = run_ ? run_->battle() : nullptr;
    return dynamic_cast<LessonScreen*>(screen()) || dynamic_cast<PracticeScreen*>(screen()) ||
           (battle && battle->visible());
}

} // namespace ui
