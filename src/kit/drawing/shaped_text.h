#pragma once

#include "kit/drawing/text_layout.h"

#include <cstdint>

namespace kit {

/// A text after shaping: letters with places, in design pixels from the upper left corner.
struct ShapedText {
    struct Glyph {
        uint16_t typeface = 0; // see typeface.h
        uint32_t id = 0;
        Vec2 at;        // on the baseline
        int letter = 0; // the code point it shows
    };
    struct Run {
        TextStyle style;
        uint32_t first = 0;
        uint32_t count = 0;
        bool rainbow = false;
    };
    struct Rule { // underlines and dividers
        Rect rect;
        Color color;
        int letter = 0;
    };

    std::vector<Glyph> glyphs;
    std::vector<Run> runs;
    std::vector<Rule> rules;
    std::vector<TextLine> lines;
    std::vector<TextLink> links;
    std::vector<Vec2> letter_places; // upper left corner of each letter, and one after the last
    Vec2 size;
    Rect ink; // with outlines and shadows
    int letters = 0;
    bool cut = false;
};

} // namespace kit
