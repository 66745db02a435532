// Films how cards and AP move in a battle, one sheet of small pictures each: card_film --pictures
// FOLDER [TAKE…]

#include "base/format.h"
#include "hands/camera.h"
#include "i18n/data_loader.h"
#include "ui/battle/moves/command_desk.h"

#include <nlohmann/json.hpp>

namespace {

using base::format;
using battle::BattleCommand;

/// Spells that do what no card of the game does yet.
constexpr const char* FILM_CARDS = R"([
    {"id": "film_mill", "name": "山くずし", "type": 2, "effects": [
        {"trigger": "on_cast", "action": "mill", "params": {"value": 6}}]},
    {"id": "film_exile_hand", "name": "手放し", "type": 2, "effects": [
        {"trigger": "on_cast", "action": "exile_hand", "params": {"value": 2}}]},
    {"id": "film_eat_hand", "name": "つまみ食い", "type": 2, "effects": [
        {"trigger": "on_cast", "action": "exile_hand_random", "params": {"count": 2}}]},
    {"id": "film_exile_unit", "name": "神隠し", "type": 2, "effects": [
        {"trigger": "on_cast", "target": "all_enemies", "action": "exile_unit"}]},
    {"id": "film_evolve", "name": "夜の祝い", "type": 2, "effects": [
        {"trigger": "on_cast", "target": "all_enemies", "action": "evolve", "params": {"mode": "direct"}}]},
    {"id": "film_return", "name": "帰り道", "type": 2, "effects": [
        {"trigger": "on_cast", "target": "self_hero", "action": "heal", "params": {"value": 1}},
        {"trigger": "on_cast", "action": "return_to_deck"}]}])";

// The film's spells join the card table before BattleData::from_json reads it, so they go through
// the same parsing as the game's cards and the takes can name them by id.
std::shared_ptr<const battle::BattleData> film_data()
{
    Json files;
    for (const char* name :
         {"cards", "enemies", "characters", "relics", "keywords", "tags", "abilities", "balance"})
        files[name] = i18n::DataLoader::read_json(format("data/%s.json", name)).value();
    for (const Json& card : Json::parse(FILM_CARDS))
        files["cards"].push_back(card);
    return battle::BattleData::from_json(files);
}

// One film: the cards to start with, the commands that lead up to the moment and how long to
// record. Takes are written as aggregates in field order, so a new field belongs at the end with a
// default, or the values in the rows below shift.
struct Take {
    const char* name;
    std::vector<std::string> hand; // empty: as dealt
    std::vector<std::string> deck_top;
    // Hand positions are those at the moment of sending: devour plays position 0 twice, first
    // c_0001, then c_3009, which has moved up.
    std::vector<BattleCommand> commands; // the last one is filmed
    double seconds;
    double pause = 0;      // before the first picture
    const char* mark = ""; // on the first cards of the deck
    // 1 sends the evolve command with its last argument false, 2 or more with true. It needs a
    // unit in slot 2, so such takes play their card with play_card(0, 2).
    int evolve_steps = 0;  // that the unit in the middle takes at last
};

const Take TAKES[] = {
    {"opening", {}, {}, {}, 4},
    {"revelation", {}, {}, {}, 1.6, 3.2, "revelation"},
    {"draw_bronze", {"c_1003"}, {"c_0001"}, {BattleCommand::play_card(0)}, 1.3},
    {"draw_gold_legend", {"c_1002"}, {"c_0010", "c_0012"}, {BattleCommand::play_card(0)}, 1.5},
    {"draw_game_changer", {"c_1003"}, {"c_1007"}, {BattleCommand::play_card(0)}, 1.6},
    {"add", {"c_5015"}, {}, {BattleCommand::play_card(0)}, 1.6},
    {"turn", {"c_0001"}, {"c_0001"}, {BattleCommand::end_standby()}, 2, 1},
    {"evolve", {"c_0001"}, {}, {BattleCommand::play_card(0, 2)}, 1.4, 0, "", 1},
    {"super_evolve", {"c_3009"}, {}, {BattleCommand::play_card(0, 2)}, 2.8, 0, "", 2},
    {"super_evolve_ability", {"c_0012"}, {}, {BattleCommand::play_card(0, 2)}, 3, 0, "", 2},
    {"enemies_evolve", {"film_evolve"}, {}, {BattleCommand::play_card(0)}, 4.5},
    {"special", {"c_0001"}, {}, {BattleCommand::use_special()}, 1.8},
    {"convert", {"c_0001", "c_0002"}, {}, {BattleCommand::convert_card(0)}, .7},
    {"return", {"film_return", "c_1003"}, {}, {BattleCommand::play_card(0)}, 1.4},
    {"mill",
     {"film_mill"},
     {"c_0001", "c_0002", "c_0010", "c_0004", "c_1003", "c_0006"},
     {BattleCommand::play_card(0)},
     1.6},
    {"exile_hand",
     {"film_exile_hand", "c_1101", "c_1102", "c_0001"},
     {},
     {BattleCommand::play_card(0)},
     1.6},
    {"eat_hand",
     {"film_eat_hand", "c_1101", "c_1102", "c_0001"},
     {},
     {BattleCommand::play_card(0)},
     1.6},
    {"exile_unit",
     {"film_exile_unit"},
     {},
     {BattleCommand::end_standby(), BattleCommand::play_card(0)},
     2},
    {"devour",
     {"c_0001", "c_3009"},
     {},
     {BattleCommand::play_card(0, 1), BattleCommand::play_card(0, 1)},
     1},
    {"boost", {"c_0001"}, {}, {BattleCommand::end_standby(), BattleCommand::end_standby()}, 3, 2},
};

void play(Camera& camera, ui::BattleScreen& screen, const Take& take)
{
    ui::BattleRoom& room = screen.room();
    camera.wait_for_events(room);
    // A copy, so that the edits below leave the running session's setup alone.
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    setup->initial_hand.clear();
    // The hand is not set but drawn: its cards lie on top of the deck and initial_draw is their
    // number. For draw_bronze the top is c_1003, c_0001 with one draw, so c_1003 comes to hand and
    // c_0001 is next.
    setup->deck_top = take.hand;
    setup->deck_top.insert(setup->deck_top.end(), take.deck_top.begin(), take.deck_top.end());
    if (!take.hand.empty())
        setup->stats.initial_draw = int(take.hand.size());
    setup->player_deck = battle::BattleSetup::deck_from_ids(setup->deck_top);
    // Fillers keep the deck from running out at once, and make sure that the first three cards
    // exist for the marks below even when a take names no cards.
    for (int i = 0; i < 20; ++i)
        setup->player_deck.push_back({.card_id = "c_0001"});
    if (const battle::MarkId mark = setup->data->marks.find(take.mark);
        mark != battle::MarkId::NONE)
        for (int i = 0; i < 3; ++i)
            setup->player_deck[size_t(i)].abilities.push_back({mark});
    // The takes play cards and use the special right away, without turns to save up for them.
    setup->initial_ap_override = 9;
    setup->special_gauge = setup->data->balance.special_gauge.max;
    ui::BattleScreen::Stage stage = screen.stage();
    stage.setup = setup;
    stage.run = nullptr; // no introduction
    screen.start_stage(std::move(stage));
    // Without commands the start of the battle is itself the subject, so opening is filmed from
    // the first moment.
    if (!take.commands.empty())
        camera.wait(5); // the two sides face each other
    for (const BattleCommand& command : take.commands) {
        // Waiting comes before each send and not after the last, so the camera starts while the
        // last command is still being played out.
        camera.wait_for_events(room);
        room.commands->send(command);
    }
    if (take.evolve_steps > 0) {
        // The unit must have landed before it is looked up, since its id is read at once.
        camera.wait_for_events(room);
        room.commands->send(BattleCommand::evolve(
            room.view.unit_at(battle::ROW_PLAYER_FIELD, 2)->id, {}, take.evolve_steps > 1));
    }
    camera.wait(take.pause);
    camera.film(take.name, take.seconds);
}

} // namespace

int main(int count, char** arguments)
{
    return run_camera(
        count, arguments,
        [](Camera& camera, ui::BattleScreen& screen, const Wanted& wanted) {
            // play copies the session's setup, so the first battle has to be running before a take
            // can begin.
            while (!screen.room().playback_state.playing) // the run's first battle is introduced
                camera.wait(.1);
            for (const Take& take : TAKES)
                if (wanted.has(take.name))
                    play(camera, screen, take);
        },
        film_data());
}
