#include "ui/game/game.h"

#include "base/files.h"
#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "run/run_save.h"
#include "run/run_session.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/game/settings_view.h"
#include "ui/home/splash_view.h"
#include "ui/home/title_view.h"
#include "ui/look/ember_ui.h"
#include "ui/run/run_screen.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using run::RunSave;

namespace {

constexpr int SLOT_COUNT = 3;

std::string run_path(int slot)
{
    return RunSave::path_for_profile(base::user_path(format("save%d.json", slot)));
}

} // namespace

Game::Game() : screens_(add<ScreenFrame>()), music_(add<MusicPlayer>()) {}

void Game::build()
{
    fill();
    menu_button_ =
        &tree().layer(SETTINGS).add<Button>("設定", EmberUi::button(ButtonSize::SMALL, 17));
    menu_button_->place(TOP_RIGHT, {-126, 10, 110, 40}).hide();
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
    splash.lift();
    co_await play_from_title();
}

Task<> Game::play_from_title()
{
    for (;;) {
        co_await show_title();
        if (co_await choose_save())
            co_await live_at_home();
    }
}

Task<> Game::show_title()
{
    slot_ = 0;
    music_.play(app().music.scene(MusicLibrary::Scene::TITLE));
    co_await screens_.show<TitleView>().start_pressed;
}

Task<bool> Game::choose_save()
{
    for (;;) {
        SaveSelectView& saves = screens_.show<SaveSelectView>(read_slots());
        saves.slot_chosen.connect(this, [this](int slot) { slot_ = slot; });
        saves.slot_deleted.connect(this, [this, &saves](int slot) {
            RunSave::clear(run_path(slot));
            saves.show_slots(read_slots());
        });
        const int way = co_await first_of(saves.slot_chosen, saves.back_pressed, texts_changed_);
        if (way == 1)
            co_return false;
        if (way == 0)
            break;
    }
    co_await fade_out();
    co_return true;
}

Task<> Game::live_at_home()
{
    for (;;) {
        music_.play(app().music.scene(MusicLibrary::Scene::TITLE));
        HomeView& home = screens_.show<HomeView>(home_state());
        switch (co_await first_of(home.sortie_pressed, texts_changed_)) {
        case 0:
            co_await set_out();
            break;
        }
    }
}

Task<> Game::set_out()
{
    const std::string path = run_path(slot_);
    const auto save = [path](const Json& document) { RunSave::save_data(path, document); };
    const run::RunStart start{.character_id = "ch_0001"};
    const std::optional<Json> saved = RunSave::load_data(path);
    co_await fade_out();
    std::unique_ptr<run::RunSession> session =
        saved ? run::RunSession::resume(data_, start, *saved, save)
              : run::RunSession::create(data_, start, save);
    RunScreen& screen = screens_.show<RunScreen>(std::move(session));
    run_ = screen;
    co_await screen.finished;
    RunSave::clear(path);
    co_await fade_out();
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
    const bool at_home = slot_ > 0 && !run_;
    SettingsView::Options offers{
        .run = bool(run_), .title = at_home, .data_reset = at_home && base::is_development_build()};
    SettingsView& settings = screens_.lay_over<SettingsView>(offers);
    settings.title_return_pressed.connect(this, [this] { go_to(return_to_title()); });
    settings.give_up_pressed.connect(this, [this] { run_->give_up(); });
    settings.save_quit_pressed.connect(this, &Game::leave_run);
    settings.language_changed.connect(this, &Game::change_language);
}

Task<> Game::return_to_title()
{
    save_all();
    co_await fade_out();
    co_await play_from_title();
}

void Game::leave_run()
{
    if (!run_)
        return;
    save_all();
    go_to(live_at_home());
}

/// A run keeps the texts it began with.
void Game::change_language()
{
    load_data();
    if (!run_)
        texts_changed_.emit();
}

void Game::load_data()
{
    if (data_)
        app().data = battle::BattleData::load();
    data_ = run::RunData::load(app().data);
}

void Game::save_all()
{
    if (run_)
        run_->run().save_time();
}

void Game::on_frame(double)
{
    menu_button_->visible(screen() && !shows_battle() && !screens_.overlay<SettingsView>());
}

bool Game::shows_battle() const
{
    bool shows = false;
    if (run_)
        run_->each<BattleScreen>([&shows](BattleScreen& battle) { shows |= battle.visible(); });
    return shows;
}

// ---- What the screens show

std::vector<SlotSummary> Game::read_slots() const
{
    std::vector<SlotSummary> slots;
    for (int slot = 1; slot <= SLOT_COUNT; ++slot) {
        const bool used = RunSave::exists(run_path(slot));
        slots.push_back({.used = used, .play_time = "00:00", .status = tr("ホームで準備中")});
    }
    return slots;
}

HomeState Game::home_state() const
{
    return {.resume_text = RunSave::exists(run_path(slot_)) ? tr("地図") : "",
            .community_url = base::community_address()};
}

} // namespace ui
