#pragma once

#include "base/platform.h"
#include "kit/machine/platform.h"

#include <algorithm>

namespace ui {

/// The size of a small text or button. On a phone the whole canvas is about half as large, and what
/// stays as it is cannot be read there.
inline float readable(float size)
{
    constexpr float SMALLEST = .75f, MOST = 1.35f;
    const float on_page = kit::Window::to_window({1, 1}).y; // of a pixel of the design
    return base::is_touch_device() ? size * std::clamp(SMALLEST / on_page, 1.f, MOST) : size;
}

} // namespace ui
