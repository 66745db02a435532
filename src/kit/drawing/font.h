#pragma once

#include "kit/drawing/color.h"

#include <string>
#include <vector>

namespace kit {

/// The three voices of the game. Each has its own chain of fonts that fill in for missing letters.
enum class Font : uint8_t { BODY, TITLE, NUMBER };

struct TextShadow {
    Color color = CLEAR;
    Vec2 offset{0, 2};
    float width = 0; // wider than the letters by this much, like an outline
    float blur = 0;  // how wide its edge melts

    bool operator==(const TextShadow&) const = default;
};

struct TextStyle {
    float size = 16;
    int weight = 500; // 500 text, 800 strong, 900 numbers; the nearest that the font has
    Font font = Font::BODY;
    Color color = WHITE;
    float outline = 0; // whole width, half of it outside the letter
    Color outline_color = rgb(0x17102e);
    TextShadow shadow{};
    float letter_gap = 0;
    float line_gap = 0; // added between lines, may be negative
    bool slanted = false;

    bool operator==(const TextStyle&) const = default;
};

/// Puts one file before all others, as for the money sign.
void prepend_font(const std::string& file);

struct FontMetrics {
    float ascent = 0;  // above the baseline, positive
    float descent = 0; // below it, positive
    float line_height() const { return ascent + descent; }
};

FontMetrics font_metrics(const TextStyle& style);
/// Width of one line, cached; any size costs the same.
float text_width(std::string_view text, const TextStyle& style);
/// The largest size from `style.size` down to `min_size` at which the line fits.
float fitting_size(std::string_view text, const TextStyle& style, float width, float min_size);

} // namespace kit
