#pragma once

#include "kit/drawing/texture.h"

#include <array>

#include <zlib.h>

namespace kit {

/// Reads a picture row by row, if it has a palette and no filters, as nearly all of the game's.
class PngRows {
public:
    explicit PngRows(std::string file);
    ~PngRows();
    PngRows(const PngRows&) = delete;
    PngRows& operator=(const PngRows&) = delete;

    /// False for other pictures, and for what is none.
    bool readable() const { return width > 0; }
    /// Premultiplied colours. False when this row is of another kind, or damaged.
    bool next_row(Image::Pixel* pixels);

    int width = 0;
    int height = 0;

private:
    using Row = std::vector<uint8_t>;

    /// The next part of that kind, up to the end of the file.
    std::string_view next_part(std::string_view kind);
    bool unpack(Row& row);

    std::string file_;
    size_t place_ = 8; // behind the signature
    std::array<Image::Pixel, 256> palette_{};
    z_stream stream_{};
    Row row_;
};

} // namespace kit
