#include "ui/battle/header_keeper.h"

namespace ui {

void HeaderKeeper::refresh()
{
}

void HeaderKeeper::refresh_piles()
{
}

void HeaderKeeper::refresh_ap(int)
{
}

void HeaderKeeper::refresh_end_turn_danger()
{
}

kit::Vec2 HeaderKeeper::hero_text_point(battle::Side) const
{
    return {};
}

} // namespace ui
