/*
 * Turns a hand card and the cell it is dropped on into a battle command. Both the question whether
 * a cell accepts a card and the drop itself go through `command_for`, so they follow the same
 * rules. Converting a card goes straight to the command desk, which leaves the check to the
 * session.
 */
#include "ui/battle/drop_rules.h"

#include "ui/battle/command_desk.h"
#include "ui/battle/hand_fan.h"

namespace ui {

using namespace battle;

std::optional<BattleCommand> DropRules::command_for(int hand_index, DropCell cell) const
{
    const BattleState& state = room_.session->get_state();
    if (hand_index < 0 || hand_index >= state.hand.size())
        return {};
    const CardDef& card = *state.cards[state.hand[hand_index]].card;
    const bool on_board =
        cell.row >= 0 && cell.column >= 0 && cell.column < room_.session->plan().columns;
    // The column is checked before it is used as an index; outside the board there is no unit to
    // aim at.
    const UnitId unit = on_board ? state.row(cell.row)[static_cast<size_t>(cell.column)] : NO_UNIT;
    BattleCommand command =
        BattleCommand::play_card(hand_index, cell.column, cell.is_hero() ? ENEMY_HERO : unit);
    if (card.type != CardType::SPELL) {
        if (cell.row != ROW_PLAYER_FIELD)
            return {};
        // Whatever stands in the cell is not a target for a card that is no spell.
        command.target_unit_id = NO_UNIT;
    }
    // Only these two aims carry the row; the column is always in the command.
    if (card.target_mode == AimMode::ENEMY_CELL || card.target_mode == AimMode::ENEMY_SLOT)
        command.row = cell.row;
    if (room_.session->validate(command) != CommandError::NONE)
        return {};
    return command;
}

bool DropRules::accepts(const kit::DragData& data, DropCell cell) const
{
    const HandCard* card = data.get_if<HandCard>();
    return card && command_for(card->index, cell);
}

void DropRules::drop(const kit::DragData& data, DropCell cell)
{
    // Worked out anew, since the battle may have changed since the cell accepted the card.
    if (const std::optional<BattleCommand> command = command_for(data.get<HandCard>().index, cell))
        room_.commands->send(*command);
}

void DropRules::convert(int hand_index)
{
    room_.commands->send(BattleCommand::convert_card(hand_index));
}

void DropRules::restore_turn() {}
void DropRules::open_grave() {}
void DropRules::open_deck() {}

kit::Task<int> DropRules::ask_mode(const CardDef&)
{
    co_return 0;
}

} // namespace ui
