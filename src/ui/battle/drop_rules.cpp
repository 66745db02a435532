#include "ui/battle/drop_rules.h"

namespace ui {

std::optional<battle::BattleCommand> DropRules::command_for(int, DropCell) const
{
    return {};
}

bool DropRules::accepts(const kit::DragData&, DropCell) const
{
    return {};
}

void DropRules::drop(const kit::DragData&, DropCell)
{
}

void DropRules::convert(int)
{
}

void DropRules::restore_turn()
{
}

kit::Task<int> DropRules::ask_mode(const battle::CardDef&)
{
    co_return -1;
}

} // namespace ui
