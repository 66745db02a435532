#pragma once

#include "kit/tree/control.h"

#include <string_view>

namespace ui {

/// What a page of a tip speaks of, as a place on the canvas; empty when the screen does not show
/// it.
kit::Rect tip_place(std::string_view tip, int page, kit::Control& screen);

} // namespace ui
