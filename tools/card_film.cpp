// Films how cards and AP move in a battle, one sheet of small pictures each: card_film --pictures FOLDER [TAKE…]

#include "base/log.h"
#include "kit/tree_program.h"
#include "ui/app.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/hand_keeper.h"
#include "ui/game/run_host.h"
#include "ui/look/ui_theme.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <filesystem>

namespace {

using namespace kit;
using battle::BattleCommand;

constexpr int COLUMNS = 3, ROWS = 4, SHRINK = 2;

/// Takes pictures while something moves, and puts them side by side.
void film(TreeProgram& program, const std::string& path, double seconds)
{
    Image sheet;
    for (int i = 0; i < COLUMNS * ROWS; ++i) {
        for (double rest = seconds / (COLUMNS * ROWS); rest > 0; rest -= 1 / 60.)
            Window::frame(program, 1 / 60.);
        Window::save_picture(path);
        const Image frame = Image::load(path);
        const int width = frame.width / SHRINK, height = frame.height / SHRINK;
        if (sheet.empty())
            sheet = Image(width * COLUMNS, height * ROWS);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                sheet.set(i % COLUMNS * width + x, i / COLUMNS * height + y, frame.at(x * SHRINK, y * SHRINK));
    }
    sheet.save_png(path);
}

struct Take {
    const char* name;
    std::vector<std::string> hand; // empty: as dealt
    std::vector<std::string> deck_top;
    std::vector<BattleCommand> commands; // the last one is filmed
    double seconds;
    double pause = 0; // before the first picture
    const char* mark = ""; // on the first cards of the deck
};

const Take TAKES[] = {
    {"opening", {}, {}, {}, 4},
    {"revelation", {}, {}, {}, 1.6, 3.2, "revelation"},
    {"draw_bronze", {"c_1003"}, {"c_0001"}, {BattleCommand::play_card(0)}, 1.3},
    {"draw_gold_legend", {"c_1002"}, {"c_0010", "c_0012"}, {BattleCommand::play_card(0)}, 1.5},
    {"draw_game_changer", {"c_1003"}, {"c_1007"}, {BattleCommand::play_card(0)}, 1.6},
    {"turn", {"c_0001"}, {"c_0001"}, {BattleCommand::end_standby()}, 2, 1},
    {"convert", {"c_0001", "c_0002"}, {}, {BattleCommand::convert_card(0)}, .7},
};

void play(TreeProgram& program, ui::BattleScreen& screen, const Take& take, const std::string& folder)
{
    ui::BattleRoom& room = screen.room();
    const auto run = [&](double seconds) {
        for (; seconds > 0; seconds -= 1 / 60.)
            program.step(1 / 60.);
    };
    const auto wait_for_end = [&] {
        while (room.playback.playing)
            run(.1);
    };
    wait_for_end();
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    setup->initial_hand = take.hand;
    setup->initial_hand_from_deck = true;
    setup->deck_top = take.deck_top;
    setup->player_deck = battle::BattleSetup::deck_from_ids(take.hand);
    for (const std::vector<std::string>& more : {take.deck_top, std::vector<std::string>(20, "c_0001")})
        for (battle::DeckEntry& entry : battle::BattleSetup::deck_from_ids(more))
            setup->player_deck.push_back(std::move(entry));
    if (const battle::MarkId mark = setup->data->marks.find(take.mark); mark != battle::MarkId::NONE)
        for (int i = 0; i < 3; ++i)
            setup->player_deck[size_t(i)].abilities.push_back({mark});
    setup->initial_ap_override = 9;
    ui::BattleScreen::Stage stage = screen.stage();
    stage.setup = setup;
    screen.start_stage(std::move(stage));
    for (const BattleCommand& command : take.commands) {
        wait_for_end();
        room.commands->send(command);
    }
    run(take.pause);
    film(program, folder + "/" + take.name + ".png", take.seconds);
}

} // namespace

int main(int count, char** arguments)
try {
    if (count < 3 || std::strcmp(arguments[1], "--pictures") != 0) {
        std::puts("card_film --pictures FOLDER [TAKE…]");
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
        program.step(1 / 60.);
        program.step(1 / 60.);
        for (const Take& take : TAKES)
            if (wanted.empty() || std::ranges::find(wanted, take.name) != wanted.end())
                play(program, host.battle(), take, arguments[2]);
    }
    Window::close();
    return 0;
} catch (const std::exception& error) {
    base::log_error("card_film: %s", error.what());
    return 1;
}
