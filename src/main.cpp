/*
 * Starts the game: reads the options, opens window and sound, loads the battle data, builds the
 * widget tree and hands it to the window's loop. Only the process that claims the user folder gets
 * the game itself; another gets a popup in its place, and closing either one finishes the program.
 */
#include "base/command_line.h"
#include "base/files.h"
#include "base/log.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "kit/machine/sound.h"
#include "kit/tree_program.h"
#include "kit/widgets/label.h"
#include "run/rules/data_needs.h"
#include "ui/app.h"
#include "ui/game/game.h"
#include "ui/look/night_ground.h"
#include "ui/look/popup.h"
#include "ui/look/text_styles.h"
#include "ui/look/ui_click_sfx.h"
#include "ui/look/ui_theme.h"
#include "ui/settings/game_settings.h"
#include "ui/sound/audio_settings.h"

#include <cstdio>
#include <stdexcept>

namespace {

ui::Popup& tell_that_it_is_open(kit::Tree& tree)
{
    ui::Popup& popup = tree.add<ui::NightGround>().add<ui::Popup>();
    popup.content().add<kit::Label>("ゲームはもう開いています", ui::body_style(18));
    popup.add_button("閉じる").pressed.connect(&popup, &ui::Popup::close);
    return popup;
}

} // namespace

// The try block spans the whole body, so an exception from any step, such as a missing data file,
// is logged and ends in exit code 1.
int main(int count, char** arguments)
try {
    base::set_command_line(count, arguments);
    if (base::has_option("--help")) {
        std::puts("lumintale [--lang=ja|en] [--finger] [--ranking-url=ADDRESS]");
        return 0;
    }
    kit::Window::open({.title = tr("ルミンテイル")});
    kit::open_sound();
    // Lives as long as the window: on the web, run() returns at once.
    static ui::App app(battle::BattleData::load());
    if (const char* file = run::find_missing_file(*app.data))
        throw std::runtime_error(std::string(file) + " is missing or damaged");
    ui::audio_settings().apply();
    auto program = std::make_unique<kit::TreeProgram>();
    ui::UiTheme::install();
    program->tree().add<ui::UiClickSfx>();
    // Refers to the program itself, not to the pointer, so it still holds after the pointer is
    // moved into run().
    const auto finish = [&last = *program] { last.finish(); };
    if (base::claim_user_folder()) {
        ui::game_settings().apply();
        program->tree().add<ui::Game>().closed.connect(finish);
    } else {
        tell_that_it_is_open(program->tree()).closed.connect(finish);
    }
    kit::Window::run(std::move(program));
    return 0;
} catch (const std::exception& error) {
    base::log_error("Lumintale: %s", error.what());
    return 1;
}
