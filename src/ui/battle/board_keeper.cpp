#include "ui/battle/board_keeper.h"

namespace ui {

void BoardKeeper::refresh()
{
}

void BoardKeeper::refresh_slot(SlotView&)
{
}

void BoardKeeper::refresh_arrows()
{
}

void BoardKeeper::update_hints()
{
}

kit::Rect BoardKeeper::rows_rect(int, int) const
{
    return {};
}

DropCell BoardKeeper::cell_at(kit::Vec2) const
{
    return {};
}

} // namespace ui
