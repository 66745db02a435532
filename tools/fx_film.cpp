// Films effects over the battle screen, one sheet of small pictures each:
// fx_film --pictures FOLDER [EFFECT…]

#include "base/log.h"
#include "kit/tree_program.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/effects/death_fx.h"
#include "ui/battle/effects/effect_fx.h"
#include "ui/battle/effects/hit_fx.h"
#include "ui/battle/slot_view.h"
#include "ui/game/run_host.h"
#include "ui/look/ui_theme.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <functional>

namespace {

using namespace kit;

constexpr int COLUMNS = 3, ROWS = 4, SHRINK = 2;
constexpr int WIDTH = 930, HEIGHT = 540; // the board and what is around it

/// Takes a picture every few frames while something moves, and puts them side by side.
void film(TreeProgram& program, const std::string& path, double seconds)
{
    Image sheet;
    for (int i = 0; i < COLUMNS * ROWS; ++i) {
        Window::save_picture(path);
        const Image frame = Image::load(path);
        const int width = WIDTH / SHRINK, height = HEIGHT / SHRINK;
        if (sheet.empty())
            sheet = Image(width * COLUMNS, height * ROWS);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                sheet.set(i % COLUMNS * width + x, i / COLUMNS * height + y,
                          frame.at(x * SHRINK, y * SHRINK));
        for (double rest = seconds / (COLUMNS * ROWS); rest > 0; rest -= 1 / 60.)
            Window::frame(program, 1 / 60.);
    }
    sheet.save_png(path);
}

struct Take {
    std::string name;
    double seconds;
    std::function<void()> play;
};

std::vector<Take> scenes(ui::BattleRoom& room)
{
    const Vec2 source = room.slot(2, 1)->canvas_center(), target = room.slot(1, 3)->canvas_center();
    std::vector<Take> all;
    for (const char* id : {"flame_breath",
                           "pulse",
                           "slash",
                           "bind",
                           "cut",
                           "thunder",
                           "cleave",
                           "explosion",
                           "big_explosion",
                           "heaven_strike",
                           "explosion_small",
                           "explosion_large",
                           "flame_slash",
                           "row_slash",
                           "column_blast",
                           "life_drain",
                           "drain_slash",
                           "rend",
                           "crunch",
                           "black_hole",
                           "burn",
                           "blood_river",
                           "blood_slash",
                           "smash",
                           "arrow",
                           "paw"})
        all.push_back({id, std::max(.6, ui::EffectFx::duration(id) * 1.1), [=, &room] {
                           ui::EffectFx::play(room.effects->layer(), id,
                                              {.source = source,
                                               .targets = {target, target + Vec2{170, 0}},
                                               .board_center = room.effects->board_center(),
                                               .color = {1, .8f, .3f}});
                       }});
    for (const char* id : {"slash", "claw", "magic", "impact"})
        all.push_back({std::string("hit_") + id, .5, [=, &room] {
                           const ui::FxLayer layer = room.effects->layer();
                           ui::HitFx::play(layer, id, ui::HitSize::SMALL, target - Vec2{170, 0});
                           ui::HitFx::play(layer, id, ui::HitSize::LARGE, target);
                       }});
    constexpr const char* DEATHS[] = {"fly", "split", "shred", "shatter", "burn"};
    for (int style = 0; style < 5; ++style)
        all.push_back({std::string("death_") + DEATHS[style], .9, [=, &room] {
                           const Texture picture =
                               room.widgets.hand_fan ? room.slot(1, 1)->snapshot() : Texture{};
                           ui::DeathFx::play(room.effects->layer(), picture,
                                             room.slot(1, 3)->canvas_rect(), ui::DeathStyle(style),
                                             true);
                       }});
    all.push_back(
        {"play", 1.5, [&room] { room.commands->send(battle::BattleCommand::play_card(0, 1)); }});
    all.push_back(
        {"fight", 2.4, [&room] { room.commands->send(battle::BattleCommand::end_standby()); }});
    return all;
}

} // namespace

int main(int count, char** arguments)
try {
    if (count < 3 || std::strcmp(arguments[1], "--pictures") != 0) {
        std::puts("fx_film --pictures FOLDER [EFFECT...]");
        return 1;
    }
    const std::vector<std::string> wanted(arguments + 3, arguments + count);
    std::filesystem::create_directories(arguments[2]);
    Window::open({.title = "Film"});
    {
        ui::App app(battle::BattleData::load());
        TreeProgram program;
        ui::UiTheme::install();
        ui::RunHost& host = program.tree().add<ui::RunHost>();
        for (double seconds = 6; seconds > 0; seconds -= 1 / 60.)
            program.step(1 / 60.);
        for (const Take& scene : scenes(host.battle().room())) {
            if (!wanted.empty() &&
                std::find(wanted.begin(), wanted.end(), scene.name) == wanted.end())
                continue;
            scene.play();
            Window::frame(program, 1 / 60.);
            film(program, std::string(arguments[2]) + "/" + scene.name + ".png", scene.seconds);
            for (int i = 0; i < 60; ++i)
                program.step(1 / 60.);
        }
    }
    Window::close();
    return 0;
} catch (const std::exception& error) {
    base::log_error("fx_film: %s", error.what());
    return 1;
}
