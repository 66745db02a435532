#include "ui/battle/hand_keeper.h"

namespace ui {

void HandKeeper::refresh()
{
}

void HandKeeper::refresh_buttons()
{
}

void HandKeeper::select(battle::CardCopyId)
{
}

int HandKeeper::landed_cards() const
{
    return {};
}

kit::Vec2 HandKeeper::card_center(int) const
{
    return {};
}

} // namespace ui
