#pragma once

#include "kit/drawing/painter.h"

namespace ui {

/// What lies beyond a painted place where the window has another shape: its outermost pixels go on.
inline void draw_beyond(kit::Painter& painter, const kit::Texture& picture, const kit::Rect& place)
{
    using kit::Rect;
    constexpr float FAR = 1280;
    const kit::Vec2 size = picture.size();
    const float right = place.x + place.w, bottom = place.y + place.h;
    painter.picture(picture, Rect{0, 0, size.x, 1}, Rect{place.x, place.y - FAR, place.w, FAR});
    painter.picture(picture, Rect{0, size.y - 1, size.x, 1}, Rect{place.x, bottom, place.w, FAR});
    painter.picture(picture, Rect{0, 0, 1, size.y}, Rect{place.x - FAR, place.y, FAR, place.h});
    painter.picture(picture, Rect{size.x - 1, 0, 1, size.y}, Rect{right, place.y, FAR, place.h});
}

} // namespace ui
