/*
 * Turns battle commands into gestures on the battle screen and checks that the game understood
 * them. choose_command() decides what to do and give() does it: it clears the hand, performs the
 * drag, hold or press for that kind of command, and compares what the session recorded with what
 * was wanted. The session's command list is the link between the two. give() expects a board that
 * is ready for input, and a command that is legal at that moment.
 */
#include "hands/battle_hands.h"

#include "base/format.h"
#include "base/random_picks.h"
#include "players/beginner.h"
#include "players/payment.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/battle/header/relic_bar.h"
#include "ui/battle/moves/choice_popup.h"
#include "ui/look/hp_bar.h"
#include "ui/settings/game_settings.h"

#include <nlohmann/json.hpp>

BattleHands::BattleHands(Hands& hands, ui::BattleScreen& battle, base::Random& random)
    : hands_(hands), battle_(battle), random_(random)
{
}

// A point on the part of a card that the next one leaves free, a little above its center. If a
// card 100 wide starts at x 300 and the next at 340, x is 320; for the last card it is 350. A card
// that starts left of the window counts from x 2.
kit::Vec2 BattleHands::card_point(int place)
{
    const ui::HandFan& fan = widgets().hand->fan();
    const kit::Vec2 center = fan.resting_center(place);
    const float left = center.x - ui::CardView::SIZE.x / 2;
    const float next = place + 1 < fan.card_count()
                           ? fan.resting_center(place + 1).x - ui::CardView::SIZE.x / 2
                           : left + ui::CardView::SIZE.x;
    return {(std::max(left, 2.f) + std::min(next, left + ui::CardView::SIZE.x)) / 2, center.y - 20};
}

ui::SlotView& BattleHands::any_slot()
{
    const auto& slots = widgets().board->slots();
    return *base::one_of(slots, random_);
}

battle::BattleCommand BattleHands::choose_command(int wild_percent)
{
    // Any legal command, wise or not, so that rare ones also get their turn.
    if (random_.chance(wild_percent)) {
        const std::vector<battle::BattleCommand> legal = session().legal_commands();
        return base::one_of(legal, random_);
    }
    // Ends the turn at this limit, so that a turn cannot go on forever.
    if (session().state().cards_played_turn >= players::MOST_PLAYS)
        return battle::BattleCommand::end_standby();
    // The beginner plays its whole turn on a copy, and the real session stays as it is. The copy's
    // list starts with the commands already given, so after 7 commands the one at index 7 is the
    // beginner's next move. This needs the beginner to add at least one.
    const std::unique_ptr<battle::BattleSession> thought = session().clone();
    players::Beginner().play_turn(*thought);
    return thought->commands()[size_t(session().command_count())];
}

// Returns an empty string when the wanted command was recorded, otherwise what happened instead.
std::string BattleHands::give(const battle::BattleCommand& command)
{
    using battle::CommandKind;
    // A card that stands up from the hand lies over the buttons.
    if (const int selected = widgets().hand->fan().selected(); selected >= 0)
        hands_.click(card_point(selected));
    while (room().hand->fiddling()) // it was one click too many
        hands_.pause(.1);
    // Each gesture starts from the board, with the pointer away from the hand.
    hands_.move(any_slot().canvas_center());
    // Noted before the gesture; the command it causes is looked for at this index.
    const int done = session().command_count();
    switch (command.kind) {
    case CommandKind::PLAY_CARD:
        hands_.drag(card_point(command.hand_index), goal_of(command));
        // If the card asks for a mode, the choice appears after the drop. Without a popup this
        // does nothing.
        choose_mode(command.mode);
        break;
    case CommandKind::CONVERT_CARD: {
        const kit::Vec2 card = card_point(command.hand_index);
        // It counts from where the drag began, a little below the press.
        hands_.drag(card, card + kit::Vec2{0, 1.5f * ui::game_settings().convert_reach() + 10});
        break;
    }
    case CommandKind::EVOLVE:
        hands_.drag(widgets().actions->evolve().canvas_center(),
                    room().slot_of(command.unit_id)->canvas_center());
        break;
    case CommandKind::USE_SPECIAL:
        hands_.move(widgets().hand->deck().pile_rect().center());
        hands_.press();
        // The special answers to a long press on the deck, so the button stays down for 1.5
        // seconds.
        hands_.pause(1.5);
        hands_.release();
        break;
    default:
        // Ends the turn by key or by button, so that both ways are tried. While the relic bar
        // keeps a text open, the button is used.
        if (random_.chance(50) &&
            !widgets().side->relics().keeps_text()) // who reads, does not fight
            hands_.key(kit::Key::SPACE);
        else
            hands_.click(widgets().actions->end_turn().canvas_center());
    }
    const std::vector<battle::BattleCommand>& commands = session().commands();
    const std::string wanted = base::write_compact(command.to_json());
    // The list has not grown, so the gesture led to no command.
    if (int(commands.size()) <= done)
        return "nothing came of " + wanted;
    const battle::BattleCommand& got = commands[size_t(done)];
    // Row and column are not compared: a card without a named column is dropped on any slot, and a
    // different slot is no failure here.
    if (got.kind == command.kind && got.hand_index == command.hand_index &&
        got.target_unit_id == command.target_unit_id && got.mode == command.mode &&
        got.unit_id == command.unit_id)
        return {};
    return base::format("instead of %s came %s", wanted, base::write_compact(got.to_json()));
}

kit::Vec2 BattleHands::goal_of(const battle::BattleCommand& command)
{
    const battle::BattleState& state = session().state();
    // The hand holds indices into the state's cards, so the card is found in two steps; hand_index
    // must be a place in the present hand.
    const battle::CardDef& card = *state.cards[state.hand[command.hand_index]].card;
    // The named target goes first, then the column. A card that names neither can be dropped on
    // any slot.
    if (command.target_unit_id == battle::ENEMY_HERO)
        return widgets().enemy->bar().canvas_center();
    if (command.target_unit_id != battle::NO_UNIT)
        return room().slot_of(command.target_unit_id)->canvas_center();
    if (command.column < 0)
        return any_slot().canvas_center();
    // Without a row, a spell goes to the enemy's field and other cards to the player's own.
    const int row = command.row >= 0                       ? command.row
                    : card.type == battle::CardType::SPELL ? battle::ROW_ENEMY_FIELD
                                                           : battle::ROW_PLAYER_FIELD;
    return room().slot(row, command.column)->canvas_center();
}

void BattleHands::choose_mode(int mode)
{
    battle_.each<ui::ChoicePopup>([&](ui::ChoicePopup& popup) {
        // Gives the popup a frame before its buttons are looked for.
        hands_.step(.05);
        std::vector<kit::Button*> buttons;
        for (kit::Button* button : hands_.reachable_buttons())
            if (button->is_inside(popup))
                buttons.push_back(button);
        // Modes count the popup's buttons from 0 in tree order, so mode 1 is the second. A mode
        // out of range presses nothing; a negative one becomes a huge number in the cast and fails
        // the same test.
        if (size_t(mode) < buttons.size())
            hands_.click(buttons[size_t(mode)]->canvas_center());
    });
}
