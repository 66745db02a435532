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
#include "profile/run_start.h"
#include "profile/save_slots.h"
#include "run/run_session.h"
#include "run/state/run_save.h"
#include "tutorial/practice_decks.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/card/player_looks.h"
#include "ui/game/lesson_screen.h"
#include "ui/game/practice_screen.h"
#include "ui/game/run_reports.h"
#include "ui/game/run_screen.h"
#include "ui/game/tip_places.h"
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
#include "ui/look/navi_tip.h"
#include "ui/records/codex_view.h"
#include "ui/records/records_view.h"
#include "ui/settings/settings_view.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using profile::PlayerProfile;
using profile::PlayerRank;
using profile::ProfileData;
using profile::RunClosing;
using profile::SaveSlots;
using run::RunSave;

namespace {

constexpr int64_t SAVE_TIME_AFTER = 60'000'000; // microseconds

/// One page or a list of them.
std::vector<std::string> pages_of(const Json* text)
{
    std::vector<std::string> pages;
    if (text && text->is_array())
        for (const Json& page : *text)
            pages.push_back(base::as_text(page));
    else if (text)
        pages.push_back(base::as_text(*text));
    std::erase(pages, "");
    return pages;
}

} // namespace

Game::Game() : screens_(add<ScreenFrame>()), music_(add<MusicPlayer>()) {}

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
    tree().close_requested.connect(this, [this] {
        save_all();
        closed.emit();
    });
    tree().paused.connect(this, &Game::save_all);
    if (base::IS_WEB)
        tree().window_left.connect(this, &Game::save_all);
    tree().back_requested.connect(this, [] {
        tree().input(InputEvent::key_press(Key::ESCAPE));
        tree().input(InputEvent::key_release(Key::ESCAPE));
    });
    every_frame(true);
    go_to(play());
}

// ---- The way through the game

Task<> Game::play()
{
    SplashView& splash = tree().layer(CURTAIN).add<SplashView>();
    co_await frame_drawn();
    load_data();
    SaveSlots::delete_legacy();
    splash.lift();
    co_await play_from_title();
}

Task<> Game::play_from_title()
{
    for (;;) {
        co_await show_title();
        const bool chosen = co_await choose_save(); // not in the `if`: GCC 12 breaks such routines
        if (chosen)
            co_await live_at_home();
    }
}

Task<> Game::show_title()
{
    at_title_ = true;
    for (int way = 1; way == 1;)
        way = co_await first_of(screens_.show<TitleView>().start_pressed, texts_changed_);
}

Task<bool> Game::choose_save()
{
    for (;;) {
        SaveSelectView& saves = screens_.show<SaveSelectView>(read_slots());
        bool is_new = false;
        saves.slot_chosen.connect(this, [this, &is_new](int slot, bool fresh) {
            load_slot(slot);
            is_new = fresh;
            decided_.emit();
        });
        saves.slot_deleted.connect(this, [this, &saves](int slot) {
            SaveSlots::remove(slot);
            saves.show_slots(read_slots());
        });
        saves.slots_changed.connect(this, [this, &saves] { saves.show_slots(read_slots()); });
        const int way = co_await first_of(decided_, saves.back_pressed, texts_changed_);
        if (way == 1)
            co_return false;
        if (way == 2)
            continue;
        if (is_new)
            profile_->save();
        co_await fade_out();
        at_title_ = false;
        if (is_new)
            co_await greet_newcomer();
        co_return true;
    }
}

Task<> Game::greet_newcomer()
{
    const std::vector<std::string> pages = pages_of(base::find(*data_->tutorial, "opening"));
    co_await screens_.show<OpeningView>(pages, base::get_text(*data_->tutorial, "navi_image"))
        .finished;
    co_await fade_out();
}

Task<> Game::live_at_home()
{
    app().unlock_levels.clear(); // a run may have been left
    co_await choose_left_cards();
    for (;;) {
        HomeView& home = screens_.show<HomeView>(home_state());
        home.charms_pressed.connect(this, &Game::open_inventory);
        std::string lesson;
        home.tutorial_pressed.connect(this, [this, &home, &lesson] {
            LessonMenu& menu = home.add<LessonMenu>(*data_->tutorial, *profile_);
            menu.lesson_chosen.connect(this, [this, &lesson](const std::string& id) {
                lesson = id;
                decided_.emit();
            });
        });
        if (!notice_.empty())
            home.after(.1, [this, &home] { home.show_notice(std::exchange(notice_, {})); });
        show_navi_tip("welcome");
        if (profile_->is_over_limit())
            show_navi_tip("charm_over");
        if (std::exchange(came_back_, false))
            show_navi_tip("home_return");
        const int way =
            co_await first_of(home.sortie_pressed, home.shop_pressed, home.records_pressed,
                              home.codex_pressed, home.prepare_pressed, decided_, texts_changed_);
        switch (way) {
        case 0:
            co_await set_out();
            break;
        case 1:
            co_await visit_island();
            break;
        case 2:
            co_await look_at_records();
            break;
        case 3:
            co_await look_at_codex();
            break;
        case 4:
            co_await sit_at_desk();
            break;
        case 5:
            co_await take_lesson(lesson);
            break;
        }
    }
}

Task<> Game::take_lesson(std::string id)
{
    using End = LessonScreen::End;
    const std::shared_ptr<const ProfileData> data = data_; // stays as long as the lesson
    const Json& lesson = tutorial::TutorialLessons::lesson(*data->tutorial, id);
    for (End end = End::AGAIN; end == End::AGAIN && !lesson.empty();) {
        co_await fade_out();
        LessonScreen& screen = screens_.show<LessonScreen>(
            lesson, *profile_, base::get_text(*data->tutorial, "navi_image"));
        screen.language_changed.connect(this, &Game::change_language);
        music_.stop(.5); // it brings its own
        const auto finished = co_await screen.finished;
        end = finished ? std::get<0>(*finished) : End::QUIT;
        const int money = finished ? std::get<1>(*finished) : 0;
        if (end == End::PASSED)
            notice_ = money > 0 ? format(tr("チュートリアル完了! ショップのお金 ◎+%d"), money)
                                : tr("チュートリアル完了!");
    }
    co_await fade_out();
}

Task<> Game::look_at_codex()
{
    using Tab = CodexView::Tab;
    for (Tab tab = Tab::CARDS;;) {
        const std::shared_ptr<const ProfileData> data = data_; // stays as long as its enemies
        std::optional<CodexView::Enemy> enemy;
        profile::PracticeDeck deck;
        CodexView& codex = screens_.show<CodexView>(data, *profile_, tab);
        codex.practice_pressed.connect(this, [&](const CodexView::Enemy& wanted) {
            enemy = wanted;
            codex.add<PracticeDeckSelect>(data->cards(), *profile_, *wanted.enemy)
                .sortie_requested.connect(this, [&](const profile::PracticeDeck& chosen) {
                    deck = chosen;
                    decided_.emit();
                });
        });
        const int way = co_await first_of(codex.back_pressed, decided_, texts_changed_);
        if (way == 0)
            co_return;
        if (way == 1) {
            co_await practise(data, deck, *enemy);
            tab = Tab::ENEMIES;
        }
    }
}

Task<> Game::practise(std::shared_ptr<const ProfileData> data, profile::PracticeDeck deck,
                      run::EnemyCodex::Entry enemy)
{
    const auto special = profile_->specials.find(deck.character);
    const std::string special_id = special == profile_->specials.end() ? "" : special->second;
    for (bool again = true; again;) {
        co_await fade_out();
        BattleScreen::Stage stage;
        stage.setup =
            tutorial::PracticeDecks::make_setup(data->run->battle, deck, enemy, special_id);
        stage.character_id = deck.character;
        stage.label = format_named(tr("戦闘演習: {enemy}"), {{"enemy", enemy.enemy->name}});
        stage.floor = enemy.map_index + 1;
        PracticeScreen& screen = screens_.show<PracticeScreen>(std::move(stage));
        screen.language_changed.connect(this, &Game::change_language);
        music_.stop(.5); // it brings its own
        const std::optional<bool> wish = co_await screen.finished;
        again = wish.value_or(false);
    }
    co_await fade_out();
}

template <class View> Task<> Game::visit()
{
    for (int way = 1; way == 1;)
        way = co_await first_of(screens_.show<View>(data_, *profile_).back_pressed, texts_changed_);
}

/// The shop between runs.
Task<> Game::visit_island()
{
    for (;;) {
        ShopMenuView& shop = screens_.show<ShopMenuView>(data_, *profile_);
        shop.charms_pressed.connect(this, &Game::open_inventory);
        const int way = co_await first_of(shop.back_pressed, shop.printer_pressed,
                                          shop.gacha_pressed, shop.cards_pressed, texts_changed_);
        switch (way) {
        case 0:
            co_return;
        case 1:
            co_await visit<CardPrinterView>();
            break;
        case 2:
            co_await visit<GachaView>();
            break;
        case 3:
            co_await visit<CardCollectionView>();
            break;
        }
    }
}

Task<> Game::look_at_records()
{
    const std::string path = profile_->path;
    for (int way = 1; way == 1;) {
        const std::shared_ptr<const ProfileData> data = data_; // stays as long as the screen
        profile::RunHistory history =
            profile::RunHistory::load_from(profile::RunHistory::path_for_profile(path),
                                           PlayerRank::history_max(*data->player_rank));
        const profile::RunRanking ranking =
            profile::RunRanking::load_from(profile::RunRanking::path_for_profile(path), &history);
        RecordsView& records = screens_.show<RecordsView>(
            RecordsView::Options{*profile_, history, ranking, *data->player_rank});
        way = co_await first_of(records.back_pressed, texts_changed_);
        records.free();
    }
}

Task<> Game::sit_at_desk()
{
    for (int way = 1; way == 1;) {
        PrepareView& desk = screens_.show<PrepareView>(data_, *profile_);
        desk.looks_changed.connect(this, [this] { show_player_looks(*data_, *profile_); });
        way = co_await first_of(desk.back_pressed, texts_changed_, desk.card_custom_pressed);
        if (way == 2) {
            co_await visit<CardCustomView>();
            show_player_looks(*data_, *profile_);
            way = 1;
        }
    }
}

/// Premium cards of a run whose result was not seen to its end.
Task<> Game::choose_left_cards()
{
    std::vector<CardRewardView::Offer> offers = left_offers(*data_, *profile_);
    if (offers.empty())
        co_return;
    CardRewardView& cards =
        screens_.show<CardRewardView>(std::move(offers), holdings_of(*profile_));
    cards.taken.connect(this, [this](const std::string& card_id) {
        profile::RunRewards::grant_card(*profile_, card_id);
        profile_->save();
    });
    co_await cards.closed;
}

Task<> Game::set_out()
{
    const auto save = [this](const Json& document) {
        run_kept_ = profile::keep_run(*profile_, document);
    };
    std::unique_ptr<run::RunSession> session;
    if (const std::optional<Json> saved = RunSave::load_data(run_path())) {
        session = run::RunSession::resume(data_->run, profile::resumed_run_start(*data_, *saved),
                                          *saved, save);
        if (!session) { // too damaged to go on
            base::set_aside(run_path());
            RunSave::clear(run_path());
        }
    }
    if (!session) {
        const std::string character = co_await choose_character();
        if (character.empty())
            co_return;
        session = run::RunSession::create(data_->run,
                                          profile::run_start(*data_, *profile_, character), save);
    }
    co_await fade_out();
    co_await play_run(std::move(session));
}

Task<std::string> Game::choose_character()
{
    for (;;) {
        std::string chosen;
        CharacterSelectView& select = screens_.show<CharacterSelectView>(data_, *profile_);
        select.confirmed.connect(this, [this, &chosen](const std::string& character) {
            chosen = character;
            decided_.emit();
        });
        show_navi_tip("sortie");
        const int way = co_await first_of(decided_, select.back_pressed, texts_changed_);
        if (way != 2)
            co_return chosen; // none: back home
    }
}

Task<> Game::play_run(std::unique_ptr<run::RunSession> session)
{
    RunScreen& screen = screens_.show<RunScreen>(std::move(session));
    run_ = screen;
    screen.tip_due.connect(this, &Game::show_navi_tip);
    screen.enemy_met.connect(this, [this](const std::string& id) {
        if (profile_->mark_enemy_found(id))
            profile_->save();
    });
    screen.event_met.connect(this, [this](const std::string& id) {
        if (profile_->mark_event_found(id))
            profile_->save();
    });
    screen.save_quit_requested.connect(this, &Game::leave_run);
    screen.language_changed.connect(this, &Game::change_language);
    music_.stop(.5); // it brings its own
    co_await screen.finished;
    co_await fade_out();
    app().unlock_levels.clear(); // what is won and kept is as printed
    base::Random random{uint64_t(base::fresh_seed())};
    const RunClosing closing = profile::close_run(*data_, *profile_, screen.run().core(), random);
    show_player_looks(*data_, *profile_);
    if (!closing.saved) // nothing was paid, and the run is still there
        notice_ = tr("保存できませんでした。空きを作って、つづきからお願いします");
    else if (!closing.outcome.forfeited)
        co_await show_results(closing);
}

Task<> Game::show_results(RunClosing closing)
{
    RunSummaryView& summary = screens_.show<RunSummaryView>(summary_of(data_, *profile_, closing));
    summary.ranking_sent.connect(this, [this, id = closing.record.id] {
        profile::mark_ranking_sent(*data_, *profile_, id);
    });
    co_await summary.closed;
    RunResultView& result = screens_.show<RunResultView>(result_of(data_, *profile_, closing));
    result.sold.connect(this, [this](const std::vector<int>& uids) {
        charm::CharmTrade::sell(*profile_, data_->rewards, uids);
        profile_->save();
    });
    result.card_taken.connect(this, [this](const std::string& card_id) {
        profile::RunRewards::grant_card(*profile_, card_id);
        profile_->save();
    });
    if (!closing.payment.drops.empty()) // she speaks of the charms
        show_navi_tip("run_end");
    co_await result.closed;
    profile_->card_offers.clear();
    profile_->save();
    came_back_ = true;
}

// ---- What can be done at any moment

void Game::go_to(Task<> way)
{
    way_.stop();
    way_ = start(std::move(way));
}

void Game::open_settings()
{
    if (screens_.overlay<SettingsView>())
        return;
    const bool at_home = !at_title_ && !run_;
    SettingsView& settings = screens_.lay_over<SettingsView>(
        SettingsView::Options{.run = bool(run_),
                              .title = at_home,
                              .data_reset = at_home && base::is_development_build()});
    settings.title_return_pressed.connect(this, [this] { go_to(return_to_title()); });
    settings.give_up_pressed.connect(this, [this] { run_->give_up(); });
    settings.save_quit_pressed.connect(this, &Game::leave_run);
    settings.data_reset_pressed.connect(this, &Game::reset_save);
    settings.language_changed.connect(this, &Game::change_language);
}

Task<> Game::return_to_title()
{
    save_all();
    drop_tips();
    co_await fade_out();
    co_await play_from_title();
}

/// They speak of a screen that goes away.
void Game::drop_tips()
{
    tips_.clear();
    if (tip_)
        tip_->free();
}

/// The run goes on from its last save point, whenever the player likes.
void Game::leave_run()
{
    if (!run_)
        return;
    if (run_->run().core().last_words) { // it is decided, and only a god still speaks
        run_->give_up();
        return;
    }
    save_all();
    if (run_kept_) {
        drop_tips();
        go_to(live_at_home());
        return;
    }
    Popup& popup = tree().layer(SETTINGS).add<Popup>();
    popup.content().add<Label>("保存できませんでした。空きを作ってから、もう一度お願いします",
                               body_style(18));
    popup.add_button("閉じる").pressed.connect(&popup, &Popup::close);
}

void Game::open_inventory()
{
    CharmInventoryView& charms =
        screen()->add<CharmInventoryView>(*profile_, data_->rewards); // below the settings button
    charms_ = charms;
    const auto refresh = [this] {
        if (HomeView* home = dynamic_cast<HomeView*>(screen()))
            home->refresh(home_state());
        if (ShopMenuView* shop = dynamic_cast<ShopMenuView*>(screen()))
            shop->refresh();
    };
    charms.sold.connect(this, refresh);
    charms.closed.connect(this, refresh);
}

void Game::change_language()
{
    Window::set_title(tr("ルミンテイル"));
    load_data();
    if (tip_)
        tip_->say(tip_pages(tip_->Node::name()));
    if (charms_)
        defer([this] { open_inventory(); }); // goes with the screen
    if (!run_)                               // a run keeps the texts it began with
        texts_changed_.emit();
}

/// For developers. The best runs stay.
void Game::reset_save()
{
    constexpr int SHOP_MONEY = 9'999'999;
    const std::string path = profile_->path;
    RunSave::clear(run_path());
    profile::RunHistory::delete_files(profile::RunHistory::path_for_profile(path));
    PlayerProfile::delete_files(path);
    profile_.emplace(data_->charms, path);
    saved_usec_ = 0;
    profile_->shop_money = SHOP_MONEY;
    profile_->save();
    show_player_looks(*data_, *profile_);
    go_to(live_at_home());
}

void Game::save_all()
{
    if (run_)
        run_->run().save_time();
    if (profile_ && !at_title_) { // there it could come back after it was deleted
        saved_usec_ = profile_->play_usec;
        profile_->save();
    }
}

// ---- The player's save

void Game::load_data()
{
    if (data_)
        app().data = battle::BattleData::load();
    data_ = ProfileData::load(run::RunData::load(app().data));
    if (profile_)
        profile_->defs = data_->charms;
}

void Game::load_slot(int slot)
{
    profile_ = PlayerProfile::load_from(data_->charms, SaveSlots::profile_path(slot));
    saved_usec_ = profile_->play_usec;
    tips_.clear();
    show_player_looks(*data_, *profile_);
}

std::string Game::run_path() const
{
    return RunSave::path_for_profile(profile_->path);
}

std::vector<SaveSelectView::Slot> Game::read_slots() const
{
    std::vector<SaveSelectView::Slot> slots;
    for (int slot = 1; slot <= SaveSlots::COUNT; ++slot)
        slots.push_back(SaveSlots::summary(slot, data_->charms, data_->cards()));
    return slots;
}

HomeState Game::home_state() const
{
    HomeState state{.charms = profile_->charm_count(),
                    .max_charms = data_->charms->max_owned,
                    .shop_money = profile_->shop_money,
                    .invitation =
                        tutorial::TutorialLessons::home_prompt(*data_->tutorial, *profile_),
                    .navi_picture = base::get_text(*data_->tutorial, "navi_image"),
                    .community_url = base::community_address()};
    if (const std::optional<Json> saved = RunSave::load_data(run_path())) {
        const std::string id = base::get_text(base::get_object(*saved, "run"), "character_id");
        const battle::Character* character = data_->cards().characters().find(id);
        state.resume_text = format(tr("%s・地図%d枚目"), character ? character->name : id,
                                   base::get_int(*saved, "map_index") + 1);
    }
    return state;
}

// ---- The guide

std::vector<std::string> Game::tip_pages(std::string_view id) const
{
    return pages_of(base::find(base::get_object(*data_->tutorial, "tips"), id));
}

bool Game::show_navi_tip(const std::string& id)
{
    const std::vector<std::string> pages = tip_pages(id);
    const auto knows = [&id](const auto& list) {
        return std::find(list.begin(), list.end(), id) != list.end();
    };
    if (pages.empty() || !game_settings().navi_tips_on() || knows(profile_->navi_tips_seen) ||
        knows(tips_))
        return false;
    if (tip_) {
        tips_.push_back(id);
        return true;
    }
    profile_->navi_tips_seen.push_back(id);
    profile_->save();
    NaviTip& tip =
        tree().layer(TIPS).add<NaviTip>(pages, base::get_text(*data_->tutorial, "navi_image"));
    tip.name(id).points_at(
        [this, id](int page) { return screen() ? tip_place(id, page, *screen()) : Rect{}; });
    tip_ = tip;
    tip.closed.connect(this, [this] {
        tip_ = {};
        defer([this] {
            for (bool shown = false; !shown && !tips_.empty();) {
                const std::string next = tips_.front();
                tips_.pop_front();
                shown = show_navi_tip(next); // not when tips are off by now
            }
        });
    });
    return true;
}

// ---- Every frame

void Game::on_frame(double)
{
    const int64_t passed = clock_.lap();
    menu_button_->visible(screen() && !shows_battle() && !screens_.overlay<SettingsView>() &&
                          !dynamic_cast<OpeningView*>(screen()));
    if (!run_ && !shows_battle())
        music_.play(app().music.scene(MusicLibrary::Scene::TITLE));
    if (!profile_ || at_title_)
        return;
    profile_->play_usec += passed;
    if (profile_->play_usec - saved_usec_ >= SAVE_TIME_AFTER)
        save_all();
}

bool Game::shows_battle() const
{
    const BattleScreen* const battle = run_ ? run_->battle() : nullptr;
    return dynamic_cast<LessonScreen*>(screen()) || dynamic_cast<PracticeScreen*>(screen()) ||
           (battle && battle->visible());
}

} // namespace ui
