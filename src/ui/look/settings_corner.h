#pragma once

#include "kit/drawing/geometry.h"

namespace ui {

/// The settings button lies over every screen but battles. So much of the window's upper right
/// corner belongs to it.
constexpr kit::Vec2 SETTINGS_CORNER{132, 54};

} // namespace ui
