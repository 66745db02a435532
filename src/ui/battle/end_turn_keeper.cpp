#include "ui/battle/end_turn_keeper.h"

namespace ui {

void EndTurnKeeper::refresh()
{
}

void EndTurnKeeper::end_turn()
{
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
