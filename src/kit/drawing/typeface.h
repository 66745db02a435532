#pragma once

#include "kit/drawing/font.h"

#include <cstdint>

typedef struct FT_FaceRec_* FT_Face;

namespace kit {

/// One opened font file. Typefaces stay open while the program runs and are named by number.
struct Typeface {
    FT_Face face = nullptr;
    float units = 1000;  // of the em square
    float ascent = 0.9f; // in ems
    float descent = 0.2f;
};

const Typeface& typeface(uint16_t number);

/// A line of letters in ems: to set it at any size, multiply.
struct ShapedLine {
    struct Glyph {
        uint16_t typeface;
        uint32_t id;
        float advance;
        Vec2 offset; // y up
        int letter;
        int letters; // code points that share it
    };
    std::vector<Glyph> glyphs;
    float width = 0;
};

/// The result stays valid until the next call.
const ShapedLine& shape_line(std::string_view text, Font font, int weight);

/// Grows when a chain of fonts changes: texts set before are out of date.
uint32_t font_revision();

} // namespace kit
