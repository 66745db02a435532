#include "ui/battle/command_desk.h"

namespace ui {

kit::Task<> CommandDesk::submit(battle::BattleCommand)
{
    co_return;
}

void CommandDesk::send(const battle::BattleCommand&)
{
}

void CommandDesk::pop_queue_card()
{
}

void CommandDesk::clear_queue_cards()
{
}

} // namespace ui
