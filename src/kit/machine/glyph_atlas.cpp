/*
 * Draws letters with FreeType into grey texture pages and remembers where each one lies. A request
 * enters at find; when the letter is new, draw loads its outline, turns it into pixels,
 * strengthens or blurs them, and upload copies them to the spot that place picked. Slots name
 * their pages by number, so tidy throws both away together and raises the generation. It also
 * resets the time spent drawing, so without it new letters that can wait would in the end stay
 * out.
 */
#include "kit/machine/glyph_atlas.h"

#include "base/clock.h"
#include "kit/drawing/typeface.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <array>

namespace kit {

namespace {

constexpr int GAP = 1; // between letters, for smooth reading at their edges
constexpr size_t MOST_PAGES = 6;
// Checked before a letter is begun, not while it is drawn, so the letter that crosses it is still
// completed.
constexpr int DRAWING_USEC = 2500; // a frame

/// How many pixels of the screen one of a shadow may cover without anybody seeing it.
int grain_for(float blur)
{
    return blur >= 16 ? 4 : blur >= 6 ? 2 : 1;
}

/// Light letters on dark ground look thinner than they are; their half covered pixels get more.
const std::array<uint8_t, 256>& weight_curve()
{
    static const auto curve = [] {
        std::array<uint8_t, 256> values{};
        for (size_t i = 0; i < values.size(); i++)
            values[i] = uint8_t(std::lround(std::pow(float(i) / 255, 0.78f) * 255));
        return values;
    }();
    return curve;
}

/// Two averages in each direction, which together look like a soft bell.
void blur_pixels(std::vector<uint8_t>& pixels, int width, int height, int reach)
{
    // For a reach of 4, half is 2 and span 5: each pass carries grey 2 pixels out, both together
    // 4, which is the border draw leaves around the letter.
    const int half = std::max(reach / 2, 1), span = 2 * half + 1;
    // Exact for all sums of so few pixels, and much quicker than to divide.
    const uint64_t share = (uint64_t(1) << 32) / uint64_t(span) + 1;
    // The 1 added to share makes up for its rounding down: with a span of 5 a full sum of 1275
    // gives 255, where without it the shift would leave 254.
    const auto average = [share](uint32_t sum) { return uint8_t(sum * share >> 32); };
    std::vector<uint8_t> before(pixels.size());
    std::vector<uint32_t> sums(size_t(width), 0);
    for (int pass = 0; pass < 2; pass++) {
        before = pixels;
        for (int y = 0; y < height; y++) {
            const uint8_t* const from = &before[size_t(y) * size_t(width)];
            uint8_t* const to = &pixels[size_t(y) * size_t(width)];
            // Holds the pixels from x - half to x + half; one enters ahead and one leaves behind,
            // so the cost does not grow with the reach. Beyond the edge counts as 0.
            uint32_t sum = 0;
            for (int x = 0; x < std::min(half, width); x++)
                sum += from[x];
            for (int x = 0; x < width; x++) {
                sum += x + half < width ? from[x + half] : 0;
                to[x] = average(sum);
                sum -= x >= half ? from[x - half] : 0;
            }
        }
        // All columns together, row by row as they lie in memory.
        before = pixels;
        std::fill(sums.begin(), sums.end(), 0);
        const auto row = [&](int y) { return &before[size_t(y) * size_t(width)]; };
        // Starts above the picture to fill the sums first: with half 2, rows 0 and 1 are added at
        // y -2 and -1, row 2 at y 0, and only then is row 0 written.
        for (int y = -half; y < height; y++) {
            if (y + half < height)
                for (int x = 0; x < width; x++)
                    sums[size_t(x)] += row(y + half)[x];
            if (y < 0)
                continue;
            for (int x = 0; x < width; x++)
                pixels[size_t(y) * size_t(width) + size_t(x)] = average(sums[size_t(x)]);
            if (y >= half)
                for (int x = 0; x < width; x++)
                    sums[size_t(x)] -= row(y - half)[x];
        }
    }
}

/// The letter, or the letter swollen by half of `outline` with round corners. `shift` moves it
/// right by 64ths of a pixel.
FT_Glyph load(FT_Face face, uint32_t glyph, float size, float outline, int shift)
{
    FT_Set_Char_Size(face, 0, FT_F26Dot6(std::lround(size * 64)), 72, 72);
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0)
        return nullptr;
    FT_Glyph shape = nullptr;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || FT_Get_Glyph(face->glyph, &shape) != 0)
        return nullptr;
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(face->glyph->library, &stroker);
        // The stroker wants a radius in 64ths, so half the outline times 64: an outline of 3 gives
        // 96, which is 1.5 pixels.
        FT_Stroker_Set(stroker, FT_Fixed(std::lround(outline * 32)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
        FT_Stroker_Done(stroker);
    }
    FT_Outline_Translate(&reinterpret_cast<FT_OutlineGlyph>(shape)->outline, shift, 0);
    return shape;
}

} // namespace

const GlyphAtlas::Slot* GlyphAtlas::find(uint16_t typeface, uint32_t glyph, float size,
                                         float outline, float blur, int quarter, bool can_wait)
{
    // Size and outline count in 16ths, blur in quarters, each in its own bits; values that round
    // alike share one picture, as sizes 20 and 20.03 do. The last two bits are for quarter, which
    // must stay within 0 to 3.
    const Key key{uint64_t(typeface) << 32 | glyph, uint64_t(std::lround(size * 16)) << 32 |
                                                        uint64_t(std::lround(outline * 16)) << 12 |
                                                        uint64_t(std::lround(blur * 4)) << 2 |
                                                        uint64_t(quarter)};
    if (const auto known = slots_.find(key); known != slots_.end())
        return &known->second;
    if (can_wait && drawing_ > DRAWING_USEC)
        return nullptr;
    const int64_t begun = base::uptime_usec();
    // Empty slots are kept too, so a blank is not tried again each time. The map does not move its
    // entries when it grows, which keeps earlier pointers good until tidy.
    const Slot& slot = slots_[key] = draw(typeface, glyph, size, outline, blur, quarter);
    drawing_ += base::uptime_usec() - begun;
    return &slot;
}

GlyphAtlas::Slot GlyphAtlas::draw(uint16_t typeface, uint32_t glyph, float size, float outline,
                                  float blur, int quarter)
{
    Slot slot;
    slot.grain = grain_for(blur);
    const float grain = float(slot.grain);
    size /= grain;
    outline /= grain;
    blur /= grain;
    // A quarter of a pixel is 16 of 64ths, fewer on coarser pixels: quarter 2 at grain 2 gives 16,
    // a quarter of a double pixel and so half a screen pixel.
    FT_Glyph shape =
        load(kit::typeface(typeface).face, glyph, size, outline, quarter * 16 / slot.grain);
    if (!shape)
        return slot;
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        const auto* picture = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = picture->bitmap;
        if (bitmap.width > 0 && bitmap.rows > 0) {
            // FreeType counts top upwards from the baseline, place counts downwards.
            slot.place = {float(picture->left), -float(picture->top), 0, 0};
            if (outline <= 0 && blur <= 0)
                for (unsigned i = 0; i < bitmap.rows * unsigned(bitmap.pitch); i++)
                    bitmap.buffer[i] = weight_curve()[bitmap.buffer[i]];
            if (const int reach = int(std::lround(blur)); reach > 0) {
                const int width = int(bitmap.width) + 2 * reach,
                          height = int(bitmap.rows) + 2 * reach;
                std::vector<uint8_t> soft(size_t(width) * size_t(height), 0);
                for (unsigned y = 0; y < bitmap.rows; y++)
                    std::copy_n(bitmap.buffer + int(y) * bitmap.pitch, bitmap.width,
                                &soft[(y + size_t(reach)) * size_t(width) + size_t(reach)]);
                blur_pixels(soft, width, height, reach);
                slot.place.x -= float(reach);
                slot.place.y -= float(reach);
                upload(slot, soft.data(), width, width, height);
            } else
                upload(slot, bitmap.buffer, bitmap.pitch, int(bitmap.width), int(bitmap.rows));
            // Back from coarse to screen pixels; the size comes from slot.pixels because place may
            // have cut it.
            slot.place = {slot.place.x * grain, slot.place.y * grain, slot.pixels.w * grain,
                          slot.pixels.h * grain};
        }
    }
    FT_Done_Glyph(shape);
    return slot;
}

void GlyphAtlas::upload(Slot& slot, const uint8_t* pixels, int pitch, int width, int height)
{
    place(slot, width, height);
    glBindTexture(GL_TEXTURE_2D, texture(slot.page));
    // Rows of single bytes may have any length, while GL expects them padded to 4; both settings
    // return to their defaults below for other uploads.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, pitch);
    glTexSubImage2D(GL_TEXTURE_2D, 0, int(slot.pixels.x), int(slot.pixels.y), int(slot.pixels.w),
                    int(slot.pixels.h), GL_RED, GL_UNSIGNED_BYTE, pixels);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
}

void GlyphAtlas::place(Slot& slot, int width, int height)
{
    // Cut to what an empty page can hold, so that the new page at the end of the loop takes any
    // letter.
    width = std::min(width, PAGE - GAP);
    height = std::min(height, PAGE - GAP);
    // Heights 16 to 23 all get a shelf of 24.
    const int room = (height + GAP + 7) / 8 * 8; // few heights, so that shelves fill up
    for (size_t number = 0; number <= pages_.size(); number++) {
        if (number == pages_.size()) {
            Page page;
            glGenTextures(1, &page.texture);
            glBindTexture(GL_TEXTURE_2D, page.texture);
            // Smooth reading also touches the gaps between letters, and a texture made without
            // data has undefined content.
            const std::vector<uint8_t> clear(size_t(PAGE) * PAGE, 0);
            glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, PAGE, PAGE, 0, GL_RED, GL_UNSIGNED_BYTE,
                         clear.data());
            for (const auto& [name, value] : {std::pair{GL_TEXTURE_MIN_FILTER, GL_LINEAR},
                                              {GL_TEXTURE_MAG_FILTER, GL_LINEAR},
                                              {GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE},
                                              {GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE}})
                glTexParameteri(GL_TEXTURE_2D, GLenum(name), value);
            pages_.push_back(std::move(page));
        }
        Page& page = pages_[number];
        Shelf* shelf = nullptr;
        for (Shelf& other : page.shelves)
            if (!shelf && other.height == room && other.x + width + GAP <= PAGE)
                shelf = &other;
        if (!shelf && page.bottom + room <= PAGE) {
            page.shelves.push_back({page.bottom, room, GAP});
            page.bottom += room;
            shelf = &page.shelves.back();
        }
        if (shelf) {
            slot.page = int(number);
            slot.pixels = {float(shelf->x), float(shelf->y), float(width), float(height)};
            shelf->x += width + GAP;
            return;
        }
    }
}

void GlyphAtlas::tidy()
{
    drawing_ = 0;
    if (pages_.size() <= MOST_PAGES)
        return;
    for (const Page& page : pages_)
        glDeleteTextures(1, &page.texture);
    pages_.clear();
    slots_.clear();
    generation_++;
}

} // namespace kit
