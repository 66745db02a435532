// Plays the battle screen by pointer and takes pictures of it: shots --pictures FOLDER
// [WIDTHxHEIGHT]

#include "hands/arena.h"
#include "hands/camera.h"
#include "i18n/i18n.h"
#include "players/better_player.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/command_desk.h"
#include "ui/look/hp_bar.h"

namespace {

/// What the end-turn button tells beforehand.
void picture_forecast(const ui::BattleRoom& room, Camera& camera, const std::string& name)
{
    // The pointer stays on the button afterwards. play_first_turn relies on that and presses at
    // once; others have to move it away themselves.
    camera.move(room.widgets.actions->end_turn().canvas_center());
    camera.wait(.4);
    camera.picture(name);
}

using namespace kit;

void play_first_turn(ui::BattleRoom& room, Camera& camera)
{
    ui::HandFan& hand = room.widgets.hand->fan();
    // Taken before the pointer touches the card and used again for the drag, so it does not matter
    // whether hovering shifts the card.
    const Vec2 card = hand.resting_center(2);
    camera.move(card);
    camera.wait(.3);
    camera.picture("hovered");
    camera.press();
    camera.move(card - Vec2{0, 40});
    camera.move(room.widgets.board->slots()[12]->canvas_center());
    camera.wait(.3);
    camera.picture("dragged");
    camera.release();
    camera.wait(3);
    camera.picture("played");
    picture_forecast(room, camera, "forecast");
    // No move is needed, since picture_forecast has left the pointer on the end-turn button.
    camera.press();
    camera.release();
    // Twelve pictures a quarter of a second apart cover the first three seconds of the fight.
    for (int i = 0; i < 12; ++i) {
        camera.wait(.25);
        camera.picture("fighting_" + std::to_string(i));
    }
    camera.wait(10);
    camera.picture("second_turn");
}

int filled_cells(const battle::BattleState& state)
{
    // Empty cells hold NO_UNIT, so the length of a row says nothing about how full it is.
    const auto filled = [](const battle::UnitRow& row) {
        return std::ranges::count_if(row,
                                     [](battle::UnitId unit) { return unit != battle::NO_UNIT; });
    };
    return int(filled(state.player_field) + filled(state.enemy_field) +
               filled(state.enemy_standby));
}

/// Every state that a cell can show, at once.
void show_cell_states(ui::BattleRoom& room, Camera& camera)
{
    using battle::Status;
    // The states are painted into room.view alone; the session knows nothing of them. That is why
    // the view is copied first and put back at the end.
    const battle::CardDatabase& cards = room.session->setup().data->cards;
    // Events still playing could change the view while it is being filled by hand.
    while (room.playback_state.playing)
        camera.wait(.1);
    const ui::BattleView before = room.view;
    room.view.units.clear();
    // Invented ids, counted up from 1000 so that the ten units get one each.
    battle::UnitId next = 1000;
    const auto put = [&](int row, int column, const char* card, const auto& change) {
        ui::ViewUnit unit;
        unit.id = next++;
        unit.card = cards.get_card(card);
        unit.owner = row == battle::ROW_PLAYER_FIELD ? battle::Side::PLAYER : battle::Side::ENEMY;
        unit.row = row;
        unit.column = column;
        unit.hp = unit.card->hp;
        unit.atk = unit.card->atk;
        unit.keywords = unit.card->keywords;
        // Runs after the card's own values are filled in and before the unit is stored, so a
        // change can overrule any of them and can already use unit.id.
        change(unit);
        room.view.units[unit.id] = unit;
    };
    using Unit = ui::ViewUnit;
    put(0, 1, "c_0002", [](Unit& unit) { unit.copy = true; });
    put(0, 3, "c_3006", [](Unit& unit) {
        unit.statuses[Status::STUN] = 1;
        unit.statuses[Status::POISON] = 12;
    });
    put(0, 4, "c_0003", [](Unit& unit) { unit.zombie = true; });
    put(1, 0, "c_3008", [](Unit& unit) { unit.statuses[Status::POISON] = 2; });
    put(1, 2, "c_0004", [](Unit& unit) { unit.statuses[Status::FREEZE] = 1; });
    put(1, 3, "c_0006", [](Unit& unit) { unit.game_ender = true; });
    put(2, 0, "c_0001", [](Unit& unit) { unit.keywords.set(battle::KeywordId::BARRIER, 2); });
    put(2, 1, "c_0002", [](Unit& unit) { unit.evolved = 1; });
    put(2, 2, "c_0003", [](Unit& unit) { unit.evolved = 2; });
    // Captures the room, because being selected is not a property of the unit: its id goes into
    // the targeting state.
    put(2, 4, "c_0004", [&](Unit& unit) { room.targeting_state.selected_unit = unit.id; });
    // Row first, then column, as for put(). Three of the four fires share a cell with a unit
    // placed above, and the one at 1,4 burns on an empty cell.
    room.view.fire[0][3] = 3;
    room.view.fire[1][0] = 1;
    room.view.fire[2][1] = 4;
    room.view.fire[1][4] = 2;
    room.view.cataclysm[2][3] = 3;
    room.view.enemy.poison = room.view.player.poison = 4;
    room.view.enemy.barrier = 2;
    room.show_changes();
    camera.wait(1.2);
    camera.picture("cell_states");
    room.view = before;
    // Not saved beforehand like the view, just emptied, so that no id of an invented unit stays
    // selected.
    room.targeting_state = {};
    room.show_changes();
}

/// Holds cards over what they would hit.
void aim_cards(ui::BattleRoom& room, Camera& camera)
{
    // A copy, so that the hand, the AP and the added buff do not reach into the setup of the
    // battle still running.
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    // The order matters: the calls of hold() below name cards by their place in this hand.
    setup->initial_hand = {"c_2003", "c_1001", "c_4021", "c_0001", "c_5001"};
    setup->initial_ap_override = 9;
    battle::EnemyBuff warlord;
    warlord.name = "魔将";
    warlord.kind = battle::EnemyBuffKind::WARLORD;
    warlord.turn = 4;
    warlord.atk = 5;
    warlord.hp = 12;
    warlord.card = setup->data->cards.find_card("c_3016");
    warlord.unit_name = "魔将";
    setup->enemy_buffs.push_back(warlord);
    replace_battle(room.screen, setup);
    camera.wait(8);
    // Sent as a command, not pressed. A turn has to pass before the aiming, as the search for a
    // target below needs a unit on the board.
    room.commands->send(battle::BattleCommand::end_standby());
    camera.wait(12);

    const auto hold = [&](int hand_index, Vec2 over, const std::string& name) {
        const Vec2 card = room.widgets.hand->fan().resting_center(hand_index);
        camera.move(card);
        camera.press();
        camera.move(card - Vec2{0, 40});
        camera.move(over);
        camera.wait(.5);
        camera.picture(name);
        // Takes the card back to where it lay before letting go, so that it is not played. The
        // hand stays as it was, and the places used by the next calls still hold.
        camera.move(card);
        camera.release();
        camera.wait(.5);
    };
    // The loop does not stop at the first find, so the last occupied slot becomes the target.
    const ui::SlotView* target = nullptr;
    for (const ui::SlotView* slot : room.widgets.board->slots())
        if (room.view.unit_at(slot->cell().row, slot->cell().column))
            target = slot;
    hold(0, target->canvas_center(), "aimed_at_unit");
    hold(1, room.widgets.enemy->bar().canvas_center(), "aimed_at_hero");
    hold(2, room.widgets.board->slots()[7]->canvas_center(), "aimed_at_cell");
    hold(3, room.widgets.board->slots()[12]->canvas_center(), "aimed_at_own_cell");
    hold(4, target->canvas_center(), "aimed_by_chance");
    room.commands->send(battle::BattleCommand::play_card(3, 1));
    camera.wait(4);
    camera.move({600, 300});
    camera.wait(.5);
    camera.move(room.widgets.actions->evolve().canvas_center());
    camera.press();
    camera.move(room.widgets.board->slots()[11]->canvas_center() + Vec2{0, 60});
    camera.move(room.widgets.board->slots()[11]->canvas_center());
    camera.wait(.5);
    camera.picture("evolve_aimed");
    // The pointer does not move between these two pictures. The first is taken after half a second
    // over the slot, the second a full second later, and only the time held sets them apart.
    camera.wait(1);
    camera.picture("super_evolve_aimed");
    // Away from the slot before the release, so that the evolve is not dropped on it.
    camera.move({5, 500});
    camera.release();
    show_cell_states(room, camera);
}

/// A button by its caption.
kit::Control* button(const kit::Node& node, const std::string& text)
{
    // Depth first, a child before what lies below it, and the first visible match wins. Without
    // one the result is null; open_side_popups follows it at once, so each caption it names has to
    // be on the screen at that moment.
    for (const auto& child : node.children()) {
        // The caption may be shown as written here or translated. Trying both lets callers use one
        // text whatever the language.
        if (kit::Button* found = dynamic_cast<kit::Button*>(child.get());
            found && (found->text() == text || found->text() == i18n::tr(text)) &&
            found->visible_in_tree())
            return found;
        if (kit::Control* found = button(*child, text))
            return found;
    }
    return nullptr;
}

/// What the buttons at the player's side open.
void open_side_popups(ui::BattleRoom& room, Camera& camera)
{
    camera.move(room.widgets.side->relics().canvas_rect().position() + Vec2{20, 20});
    camera.wait(.3);
    camera.picture("relic");
    camera.click(*button(room.screen, "LOG"));
    camera.picture("log");
    // Closed before the next popup is opened, as a search by caption would take the first of two
    // buttons that both say this.
    camera.click(*button(room.screen, "閉じる"));
    camera.click(*button(room.screen, "設定"));
    for (const char* tab : {"基本", "バトル", "音量"}) {
        camera.click(*button(room.screen, tab));
        // Uses the text as written here, not the translated caption, so the name of the picture is
        // the same in every language.
        camera.picture(std::string("settings_") + tab);
    }
    camera.click(*button(room.screen, "閉じる"));
}

/// As full as a hand gets.
void hold_ten_cards(ui::BattleRoom& room, Camera& camera)
{
    // Starts from the setup of the running battle, so that only the hand and the AP differ.
    const auto setup = std::make_shared<battle::BattleSetup>(room.session->setup());
    setup->initial_hand = {"c_2003", "c_1001", "c_4021", "c_0001", "c_5001",
                           "c_3008", "c_2010", "c_0007", "c_1104", "c_4016"};
    setup->initial_ap_override = 12;
    replace_battle(room.screen, setup);
    camera.wait(8);
    camera.picture("ten_cards");
    camera.move(room.widgets.hand->fan().resting_center(6));
    camera.wait(.3);
    camera.picture("ten_cards_hovered");
}

/// Goes on until the battle is over, with a picture when the board is at its fullest.
void play_to_the_end(ui::BattleRoom& room, Camera& camera, bool to_win)
{
    players::BetterPlayer player;
    int fullest = 0;
    while (!room.session->is_finished()) {
        // The whole turn is thought out on a clone. Its commands are then sent to the real battle
        // one at a time, so that the screen can show the events of each.
        const std::unique_ptr<battle::BattleSession> thought = room.session->clone();
        if (to_win)
            player.play_turn(*thought);
        else
            thought->submit(battle::BattleCommand::end_standby());
        // The clone's list begins with the commands already given, so only what comes after them
        // is new: with 14 done and 18 in the clone, the last four are sent.
        const size_t done = room.session->commands().size();
        const std::vector<battle::BattleCommand> turn(thought->commands().begin() + ptrdiff_t(done),
                                                      thought->commands().end());
        for (const battle::BattleCommand& command : turn) {
            room.commands->send(command);
            // The next command waits until the screen has caught up with this one.
            camera.wait_for_events(room);
        }
        const battle::TurnOutlook& outlook = room.outlook;
        // Each hit is asked for its killed member. A forecast is only worth a picture if something
        // would die and there is still a turn to end.
        const bool kills = std::ranges::any_of(outlook.hits, &battle::EnemyHit::killed);
        if (kills && !room.session->is_finished()) {
            picture_forecast(room, camera, outlook.lose ? "deadly_forecast" : "killing_forecast");
            // Leaves the button, so that its forecast does not hang over the pictures that follow.
            camera.move({5, 500});
        }
        // Only a fuller board than before gets a picture: with 3, 5, 5 and 7 filled cells after
        // four turns, they are taken at 3, 5 and 7. The losing run takes none.
        if (!to_win || filled_cells(room.session->state()) <= fullest)
            continue;
        fullest = filled_cells(room.session->state());
        camera.wait(.5); // the last forecast fades
        camera.picture("full_board");
        picture_forecast(room, camera, "full_board_forecast");
        camera.move({5, 500});
    }
    camera.wait(5);
    camera.picture(to_win ? "won" : "lost");
}

} // namespace

int main(int count, char** arguments)
{
    return run_camera(count, arguments,
                      [](Camera& camera, ui::BattleScreen& screen, const Wanted&) {
                          // Stays in use to the end, through every battle that is put into this
                          // screen.
                          ui::BattleRoom& room = screen.room();
                          camera.wait(8);
                          camera.picture("start");
                          // Remembered before hold_ten_cards and aim_cards put in battles of their
                          // own, so that the real first stage can be started afterwards.
                          const ui::BattleScreen::Stage first = screen.stage();
                          open_side_popups(room, camera);
                          hold_ten_cards(room, camera);
                          aim_cards(room, camera);
                          // Plays on in the battle that aim_cards has left behind, with its hand
                          // and its board.
                          play_first_turn(room, camera);
                          screen.start_stage(first);
                          camera.wait(8);
                          play_to_the_end(room, camera, true);
                          // The button of the won battle leads on to the next one, which is then
                          // lost by ending turn after turn.
                          camera.click(camera.wait_for(screen, "result_button"));
                          camera.wait(6);
                          play_to_the_end(room, camera, false);
                      });
}
