// Films how cards and AP move in a battle, one sheet of small pictures each: card_film --pictures
// FOLDER [TAKE…]

#include "camera.h"
#include "ui/battle/command_desk.h"
#include "ui/battle/hand_keeper.h"

namespace {

using namespace kit;
using battle::BattleCommand;

struct Take {
    const char* name;
    std::vector<std::string> hand; // empty: as dealt
    std::vector<std::string> deck_top;
    std::vector<BattleCommand> commands; // the last one is filmed
    double seconds;
    double pause = 0;      // before the first picture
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

void play(Camera& camera, ui::BattleScreen& screen, const Take& take)
{
    ui::BattleRoom& room = screen.room();
    camera.wait_for_events(room);
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    setup->initial_hand = take.hand;
    setup->initial_hand_from_deck = true;
    setup->deck_top = take.deck_top;
    setup->player_deck = battle::BattleSetup::deck_from_ids(take.hand);
    for (const std::vector<std::string>& more :
         {take.deck_top, std::vector<std::string>(20, "c_0001")})
        for (battle::DeckEntry& entry : battle::BattleSetup::deck_from_ids(more))
            setup->player_deck.push_back(std::move(entry));
    if (const battle::MarkId mark = setup->data->marks.find(take.mark);
        mark != battle::MarkId::NONE)
        for (int i = 0; i < 3; ++i)
            setup->player_deck[size_t(i)].abilities.push_back({mark});
    setup->initial_ap_override = 9;
    ui::BattleScreen::Stage stage = screen.stage();
    stage.setup = setup;
    screen.start_stage(std::move(stage));
    for (const BattleCommand& command : take.commands) {
        camera.wait_for_events(room);
        room.commands->send(command);
    }
    camera.wait(take.pause);
    camera.film(take.name, take.seconds);
}

} // namespace

int main(int count, char** arguments)
{
    return run_camera(count, arguments,
                      [](Camera& camera, ui::BattleScreen& screen, const Wanted& wanted) {
                          for (const Take& take : TAKES)
                              if (wanted.has(take.name))
                                  play(camera, screen, take);
                      });
}
