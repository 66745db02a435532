/*
 * Scales by the smaller ratio so that all of it fits: 1280 × 720 in 1920 × 1200 gives 1.5.
 */
#include "kit/widgets/sheet.h"

#include <algorithm>

namespace kit {

void Sheet::settle(Vec2 parent_size)
{
    const Rect room{0, 0, parent_size.x, parent_size.y};
    scale(std::min(room.w / extent_.x, room.h / extent_.y));
    set_rect(*this, Rect::around(room.center(), extent_));
}

} // namespace kit
