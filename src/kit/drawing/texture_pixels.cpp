/*
 * Turns a picture into premultiplied levels for the graphics card, a little at a time. Made from a
 * path, it takes rows from PngRows and falls back on Image::load when they can't be read; made
 * from an Image, it starts with straight colours. The caller repeats step() until it returns
 * false: first rows or one premultiplying pass, then one halved level a call. levels[0] exists
 * from the constructor on, but is unfinished while rows_ or straight_ is set.
 */
#include "kit/drawing/texture_pixels.h"

#include "base/files.h"
#include "kit/drawing/png_rows.h"

#include <algorithm>
#include <cstring>

namespace kit {

namespace {

constexpr int PIXELS_A_STEP = 32 << 10;

/// Two of the four channels at a time: each has room for a sum of four.
Image::Pixel average(const Image::Pixel* const (&pixels)[4])
{
    // Each channel sits in 16 bits, so four times 255 plus the rounding 2 makes 1022 and does not
    // run into its neighbour.
    constexpr uint32_t EVERY_OTHER = 0x00ff00ff, ROUNDING = 0x00020002;
    uint32_t even = ROUNDING, odd = ROUNDING;
    for (const Image::Pixel* const pixel : pixels) {
        uint32_t bits;
        std::memcpy(&bits, pixel, sizeof bits);
        even += bits & EVERY_OTHER;
        odd += bits >> 8 & EVERY_OTHER;
    }
    // The shift moves the upper channel's low bits into the lower one's half; the mask drops them.
    const uint32_t bits = (even >> 2 & EVERY_OTHER) | (odd >> 2 & EVERY_OTHER) << 8;
    Image::Pixel result;
    std::memcpy(static_cast<void*>(&result), &bits, sizeof bits);
    return result;
}

Image halved(const Image& image)
{
    const int width = image.width;
    Image half(std::max(width / 2, 1), std::max(image.height / 2, 1));
    // With one column or row the neighbour is the pixel itself, so nothing is read past the end.
    // Of five columns the last is left out.
    const int right = width > 1 ? 1 : 0, below = image.height > 1 ? width : 0;
    Image::Pixel* to = half.pixels.data();
    for (int y = 0; y < half.height; y++)
        for (int x = 0; x < half.width; x++) {
            const Image::Pixel* const p = &image.pixels[size_t(2 * y * width + 2 * x)];
            *to++ = average({p, p + right, p + below, p + below + right});
        }
    return half;
}

bool is_opaque(const Image::Pixel* pixels, size_t count)
{
    uint8_t least = 255;
    for (size_t i = 0; i < count; i++)
        least &= pixels[i].a;
    return least == 255;
}

} // namespace

TexturePixels::TexturePixels(Image image) : straight_(true)
{
    levels.push_back(std::move(image));
}

TexturePixels::TexturePixels(const std::string& path) : path_(path)
{
    rows_ = std::make_unique<PngRows>(base::read_file(path).value_or(""));
    if (rows_->readable()) {
        levels.emplace_back(rows_->width, rows_->height);
        return;
    }
    levels.emplace_back();
    read_whole();
}

TexturePixels::~TexturePixels() = default;

bool TexturePixels::step()
{
    Image& picture = levels[0];
    if (rows_)
        read_rows();
    else if (straight_) {
        straight_ = false;
        std::transform(picture.pixels.begin(), picture.pixels.end(), picture.pixels.begin(),
                       premultiplied);
        opaque = is_opaque(picture.pixels.data(), picture.pixels.size());
    } else if (const Image& last = levels.back(); last.width > 1 || last.height > 1)
        levels.push_back(halved(last));
    else
        return false;
    return true;
}

void TexturePixels::read_rows()
{
    Image& picture = levels[0];
    // The extra row keeps a very wide picture moving. At a width of 1000 a step reads 33 rows.
    const int end = std::min(picture.height, next_row_ + 1 + PIXELS_A_STEP / picture.width);
    for (; next_row_ < end; next_row_++) {
        Image::Pixel* const row = &picture.pixels[size_t(next_row_) * size_t(picture.width)];
        // Rows read so far are thrown away; the next step premultiplies the new picture and sets
        // opaque anew.
        if (!rows_->next_row(row))
            return read_whole();
        opaque = opaque && is_opaque(row, size_t(picture.width));
    }
    if (next_row_ == picture.height)
        rows_.reset();
}

void TexturePixels::read_whole()
{
    rows_.reset();
    straight_ = true;
    levels[0] = Image::load(path_);
    if (levels[0].empty())
        levels[0] = Image(1, 1);
}

} // namespace kit
