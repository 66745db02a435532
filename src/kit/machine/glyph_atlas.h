#pragma once

#include "kit/drawing/shaped_text.h"

#include <GLES3/gl3.h>

#include <unordered_map>

namespace kit {

/// Letters as grey pictures at the size at which they show, each drawn once.
class GlyphAtlas {
public:
    static constexpr int PAGE = 2048;

    struct Slot {
        int page = -1; // -1: nothing to see, as a blank
        Rect pixels;   // on the page
        Rect place;    // from the pen, in screen pixels
        int grain = 1; // of them a pixel of the page covers: soft shadows are drawn smaller
    };

    /// `size`, `outline` and `blur` in screen pixels. `quarter` moves the letter right by quarters
    /// of a pixel, so that letters keep their distances while their edges stay sharp. Null when
    /// the letter is new and `can_wait`, but this frame has drawn enough already.
    const Slot* find(uint16_t typeface, uint32_t glyph, float size, float outline, float blur,
                     int quarter, bool can_wait);

    GLuint texture(int page) const { return pages_[size_t(page)].texture; }
    /// Grows when letters were thrown away: what was found before is void.
    uint32_t generation() const { return generation_; }
    /// Between frames: begins anew when too many pages are full.
    void tidy();

private:
    struct Key {
        uint64_t what, how;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const
        {
            return size_t((key.what * 0x9e3779b97f4a7c15 ^ key.how) * 0xbf58476d1ce4e5b9 >> 16);
        }
    };
    struct Shelf {
        int y, height, x;
    };
    struct Page {
        GLuint texture = 0;
        std::vector<Shelf> shelves;
        int bottom = 0;
    };

    Slot draw(uint16_t typeface, uint32_t glyph, float size, float outline, float blur,
              int quarter);
    void upload(Slot& slot, const uint8_t* pixels, int pitch, int width, int height);
    void place(Slot& slot, int width, int height);

    std::unordered_map<Key, Slot, KeyHash> slots_;
    std::vector<Page> pages_;
    uint32_t generation_ = 1;
    int64_t drawing_ = 0; // microseconds of this frame
};

} // namespace kit
