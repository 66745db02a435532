/*
 * Scales by the smaller ratio and centres: 1280 × 720 in 1280 × 1440 keeps scale 1.
 */
#include "kit/widgets/stage.h"

#include <algorithm>

namespace kit {

void Stage::settle(Vec2 parent_size)
{
    const Rect room{0, 0, parent_size.x, parent_size.y};
    scale(std::min(room.w / frame_.x, room.h / frame_.y));
    set_rect(*this, Rect::around(room.center(), frame_));
}

} // namespace kit
