#pragma once

#include "kit/drawing/texture.h"

#include <memory>

namespace kit {

class PngRows;

/// Makes of a picture what the graphics card wants, in small steps, so that no frame has to wait
/// for a large one.
class TexturePixels {
public:
    explicit TexturePixels(Image image);
    explicit TexturePixels(const std::string& path);
    ~TexturePixels();

    /// Some ten thousand pixels more. False when all is there.
    bool step();

    /// The picture with premultiplied colours, then copies of half the size each, down to one
    /// pixel.
    std::vector<Image> levels;
    bool opaque = true;

private:
    void read_rows();
    void read_whole();

    std::string path_;
    std::unique_ptr<PngRows> rows_; // until all were read
    int next_row_ = 0;
    bool straight_ = false; // the colours still are
};

inline Image::Pixel premultiplied(Image::Pixel p)
{
    const auto part = [&](uint8_t value) { return uint8_t((value * p.a + 127) / 255); };
    return {part(p.r), part(p.g), part(p.b), p.a};
}

} // namespace kit
