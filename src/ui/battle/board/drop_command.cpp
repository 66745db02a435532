/*
 * Translates a card and the cell it is held over into the battle command this would mean.
 * intended_command() builds the command from the card's type and target mode alone, and
 * drop_command() lets it through only if the session validates it. Neither changes the session.
 */
#include "ui/battle/board/drop_command.h"

#include <algorithm>

namespace ui {

using namespace battle;

std::optional<BattleCommand> intended_command(const BattleSession& session, CardCopyId id,
                                              DropCell cell)
{
    const BattleState& state = session.state();
    const auto found = std::find(state.hand.begin(), state.hand.end(), id);
    if (found == state.hand.end() || !cell.valid())
        return {};
    // Commands name the card by its position in the hand, so one built here fits only as long as
    // the hand keeps its order.
    const int index = int(found - state.hand.begin());
    const CardDef& card = *state.cards[id].card;
    const bool on_board = cell.row >= 0 && cell.column >= 0;
    if (card.type != CardType::SPELL) {
        if (cell.row != ROW_PLAYER_FIELD || !on_board)
            return {};
        return BattleCommand::play_card(index, cell.column);
    }
    switch (card.target_mode) {
    case AimMode::NONE:
        return BattleCommand::play_card(index);
    case AimMode::ENEMY_CELL:
        if (cell.row != ROW_ENEMY_FIELD || !on_board)
            return {};
        return BattleCommand::play_card(index, cell.column);
    case AimMode::ENEMY_SLOT:
        if (!on_board || cell.row == ROW_PLAYER_FIELD)
            return {};
        return BattleCommand::play_card_cell(index, cell.row, cell.column);
    default:
        break;
    }
    // The other target modes aim at a unit. The hero's header is a valid cell but not on the
    // board, so it ends up as NO_UNIT here.
    const UnitId unit = on_board ? state.row(cell.row)[size_t(cell.column)] : NO_UNIT;
    if (unit != NO_UNIT)
        return BattleCommand::play_card(index, -1, unit);
    // For this mode a place without a unit means the hero, be it the header or an empty cell of
    // the board.
    if (card.target_mode == AimMode::ENEMY_ANY)
        return BattleCommand::play_card(index, -1, ENEMY_HERO);
    return {};
}

std::optional<BattleCommand> drop_command(const BattleSession& session, CardCopyId card,
                                          DropCell cell)
{
    const std::optional<BattleCommand> command = intended_command(session, card, cell);
    return command && session.validate(*command) == CommandError::NONE ? command : std::nullopt;
}

} // namespace ui
