/*
 * Opens the window and the sound, loads the app's data, applies the settings and runs a tree with
 * the workshop's view in it. An exception is logged and ends the program with code 1.
 */
#include "base/command_line.h"
#include "base/log.h"
#include "kit/machine/sound.h"
#include "kit/tree_program.h"
#include "run/rules/run_data.h"
#include "ui/app.h"
#include "ui/look/ui_theme.h"
#include "ui/settings/game_settings.h"
#include "ui/sound/audio_settings.h"
#include "workshop/workshop_view.h"

/// The makers' tools, a program of their own: the game knows nothing of them.
int main(int count, char** arguments)
try {
    base::set_command_line(count, arguments);
    kit::Window::open({.title = "ルミンテイルの工房"});
    kit::open_sound();
    // Static, so it is destroyed only after main has returned.
    static ui::App app(battle::BattleData::load());
    app.run_data = run::RunData::load(app.data);
    ui::audio_settings().apply();
    ui::game_settings().apply();
    auto program = std::make_unique<kit::TreeProgram>();
    ui::UiTheme::install();
    program->tree().add<workshop::WorkshopView>();
    // The reference stays good after the move below, which hands over the pointer and leaves the
    // program where it is.
    program->tree().close_requested.connect([&last = *program] { last.finish(); });
    kit::Window::run(std::move(program));
    return 0;
} catch (const std::exception& error) {
    base::log_error("Workshop: %s", error.what());
    return 1;
}
