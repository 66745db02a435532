#pragma once

#include "kit/tree/control.h"

#include <string_view>

namespace ui {

/// What a page of a tip speaks of, as a place on the canvas; empty when the screen does not show
/// it.
kit::Rect tip_place(std::string_view tip, int page, kit::Control& screen);
/// Below one that speaks of a battle: the buttons there, of which one ends the turn. Else empty.
kit::Rect tip_buttons(std::string_view tip, kit::Control& screen);

} // namespace ui
