#pragma once

#include "kit/drawing/painter.h"

namespace gallery {

/// What a page's pictures lie on.
void ground(kit::Painter& painter);
void caption(kit::Painter& painter, std::string_view text, kit::Vec2 place);

} // namespace gallery
