#pragma once

#include "kit/drawing/text_layout.h"

#include <string>

namespace ui {

/// A card's name in two lines of about the same length, so that no letter stands alone. It shrinks
/// where it has to.
kit::TextLayout set_in_two_lines(const std::string& name, kit::TextStyle style, float width);

} // namespace ui
