/*
 * Ends the standby by sending a command through the shared BattleRoom; the keeper itself stores
 * nothing but the reference to that room.
 */
#include "ui/battle/end_turn_keeper.h"

#include "ui/battle/command_desk.h"

namespace ui {

void EndTurnKeeper::refresh()
{
}

void EndTurnKeeper::end_turn()
{
    room_.commands->send(battle::BattleCommand::end_standby());
}

bool EndTurnKeeper::play_selected_at(kit::Vec2)
{
    return {};
}

const battle::TurnOutlook& EndTurnKeeper::outlook() const
{
    static const battle::TurnOutlook none;
    return none;
}

} // namespace ui
