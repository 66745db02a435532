#pragma once

#include "kit/drawing/font.h"
#include "ui/look/palette.h"

#include <cmath>

namespace ui {

/// Titles and the names of great enemies, in the brush font.
inline kit::TextStyle title_style(float size)
{
    return {.size = size,
            .font = kit::Font::TITLE,
            .color = TITLE_TEXT,
            .outline = 6,
            .outline_color = INK};
}

/// What players read at length.
inline kit::TextStyle body_style(float size = 14, const Color& color = TEXT)
{
    return {.size = size, .weight = 500, .color = color, .line_gap = std::round(size * .08f)};
}

/// Names, captions and numbers over pictures.
inline kit::TextStyle strong_style(float size = 16, const Color& color = TEXT)
{
    return {.size = size, .weight = 800, .color = color, .outline = 3, .outline_color = INK};
}

} // namespace ui
