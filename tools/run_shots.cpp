// Plays a shop and a reward row by pointer and takes pictures: run_shots --pictures FOLDER

#include "kit/tree_program.h"
#include "run/reward_scenes.h"
#include "run/run_save.h"
#include "run/run_session.h"
#include "run/shop_scenes.h"
#include "run/shop_visit.h"
#include "ui/app.h"
#include "ui/game/run_screen.h"
#include "ui/look/ui_theme.h"

#include <cstdio>
#include <filesystem>
#include <nlohmann/json.hpp>

using namespace run;

// Shows two sessions one after the other, both resumed from one saved document that is altered in
// between: first a map on which node 1 has become a shop, then a reward. The folder is the second
// argument, whatever the first one says.
int main(int count, char** arguments)
{
    if (count < 3)
        return 1;
    const std::string folder = arguments[2];
    std::filesystem::create_directories(folder);
    kit::WindowOptions options{.title = "Camera"};
    // A third argument such as 800x600 sets the size of the window. What sscanf() cannot read
    // keeps its default.
    if (count > 3)
        std::sscanf(arguments[3], "%dx%d", &options.width, &options.height);
    kit::Window::open(options);
    {
        // All that follows lives in this block, so that it is gone before the window closes.
        ui::App app(battle::BattleData::load());
        const auto data = RunData::load(app.data);
        kit::TreeProgram program;
        ui::UiTheme::install();
        ui::RunScreen* screen = nullptr;
        // Moves the program on in steps of a sixtieth of a second, about 12 of them for wait(.2).
        const auto wait = [&](double seconds) {
            for (; seconds > 0; seconds -= 1 / 60.)
                program.step(1 / 60.);
        };
        // Looks the control up at the moment of the click, on the screen that is shown by then,
        // and moves the pointer there before it presses. A missing name is printed and the tour
        // goes on.
        const auto click = [&](const std::string& name) {
            const kit::Control* control = screen->find(name);
            if (!control) {
                std::printf("no %s\n", name.c_str());
                return;
            }
            const kit::Vec2 at = control->canvas_center();
            program.tree().input(kit::InputEvent::motion(at, {}));
            program.tree().input(kit::InputEvent::press(at));
            program.tree().input(kit::InputEvent::release(at));
            wait(.3);
        };
        const auto picture = [&](const std::string& name) {
            kit::Window::frame(program, 1 / 60.);
            kit::Window::save_picture(folder + "/" + name + ".png");
        };
        base::repeat_chance(3);
        Json saved;
        // This session lives for one statement only. It is made for the document that it hands to
        // the callback.
        RunSession::create(data, {.character_id = "ch_0001"},
                           [&](const Json& document) { saved = document; });
        saved["run"]["money"] = 600;
        saved["map"]["nodes"][1]["kind"] = "shop";
        screen = &program.tree().add<ui::RunScreen>(
            RunSession::resume(data, {.character_id = "ch_0001"}, saved, nullptr));
        screen->fill();
        wait(.2);
        picture("1_map");
        click("node1");
        picture("2_shop");
        click("item1");
        picture("3_selected");
        // The first click has selected the item; the second one on it buys.
        click("item1");
        picture("4_bought");
        click("item5");
        click("item5");
        click("tile2");
        picture("5_mark");
        click("confirm");
        click("item7");
        click("item7");
        picture("6_box");
        click("take");
        picture("7_after");
        screen->free();
        wait(.1);
        // The visit to the shop is not in this document, as that session got no callback to save
        // with. The money and the shop set above still are.
        saved["phase"] = RunSave::PHASE_REWARD;
        saved["reward"] = {{"seed", 77}};
        screen = &program.tree().add<ui::RunScreen>(
            RunSession::resume(data, {.character_id = "ch_0001"}, saved, nullptr));
        screen->fill();
        wait(.2);
        picture("8_row");
        click("pack1");
        wait(1);
        picture("9_pack");
        click("card1");
        wait(.5);
        picture("10_taken");
    }
    kit::Window::close();
}
