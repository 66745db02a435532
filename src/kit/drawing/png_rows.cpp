/*
 * Unpacks a palette PNG held in memory one row at a time. The constructor checks the header,
 * collects the palette and opens the zlib stream; `next_row` then feeds in compressed parts as
 * needed and turns indices into colours. `place_` is the one reading position for all of this, so
 * rows come in order, once each.
 */
#include "kit/drawing/png_rows.h"
#include "kit/drawing/texture_pixels.h"

#include <algorithm>

namespace kit {

namespace {

constexpr std::string_view SIGNATURE = "\x89PNG\r\n\x1a\n";
constexpr std::string_view WITH_PALETTE("\x08\x03\0\0\0", 5); // a byte each, rows from the top
constexpr size_t FRAME = 12;                                  // length, kind and sum of a part
constexpr int MOST_SIDE = 16384;

uint32_t number_at(std::string_view bytes, size_t place)
{
    uint32_t number = 0;
    for (size_t i = place; i < place + 4; i++)
        number = number << 8 | uint8_t(bytes[i]);
    return number;
}

} // namespace

PngRows::PngRows(std::string file) : file_(std::move(file))
{
    if (!std::string_view(file_).starts_with(SIGNATURE))
        return;
    const std::string_view head = next_part("IHDR");
    if (head.size() < 13 || head.substr(8, 5) != WITH_PALETTE)
        return;
    const uint32_t wide = number_at(head, 0), high = number_at(head, 4);
    if (wide < 1 || high < 1 || wide > MOST_SIDE || high > MOST_SIDE)
        return;

    // The searches for palette and alphas run to the end of the file if they find nothing, so the
    // position returns here before pixel data is sought.
    const size_t behind_head = place_;
    const std::string_view colors = next_part("PLTE");
    for (size_t i = 0; i < std::min<size_t>(colors.size() / 3, 256); i++)
        palette_[i] = {uint8_t(colors[i * 3]), uint8_t(colors[i * 3 + 1]),
                       uint8_t(colors[i * 3 + 2]), 255};
    const std::string_view alphas = next_part("tRNS");
    for (size_t i = 0; i < std::min<size_t>(alphas.size(), 256); i++)
        palette_[i].a = uint8_t(alphas[i]);
    // Must follow the alphas, which the multiplication needs; colours without one keep 255.
    for (Image::Pixel& color : palette_)
        color = premultiplied(color);
    place_ = behind_head;

    if (inflateInit(&stream_) != Z_OK)
        return;
    // Set last, so `readable` is true only with an open stream.
    width = int(wide);
    height = int(high);
    row_.resize(size_t(width) + 1); // the first byte names a filter
}

PngRows::~PngRows()
{
    inflateEnd(&stream_);
}

std::string_view PngRows::next_part(std::string_view kind)
{
    const std::string_view file = file_;
    while (place_ + FRAME <= file.size()) {
        const size_t length = number_at(file, place_), begin = place_ + 8;
        const bool found = file.substr(place_ + 4, 4) == kind;
        if (length > file.size() - place_ - FRAME)
            break;
        place_ += length + FRAME;
        if (found)
            return file.substr(begin, length);
    }
    // The position at the end tells `unpack` that no part is left, which an empty part alone would
    // not.
    place_ = file.size();
    return {};
}

bool PngRows::unpack(Row& row)
{
    stream_.next_out = row.data();
    stream_.avail_out = uInt(row.size());
    while (stream_.avail_out > 0) {
        // A row may cross parts and a part may hold many rows; unused input waits in the stream
        // for the next call.
        if (stream_.avail_in == 0) {
            const std::string_view part = next_part("IDAT");
            if (part.empty() && place_ >= file_.size())
                return false;
            stream_.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(part.data()));
            stream_.avail_in = uInt(part.size());
            continue;
        }
        const int state = inflate(&stream_, Z_NO_FLUSH);
        if (state != Z_OK && !(state == Z_STREAM_END && stream_.avail_out == 0))
            return false;
    }
    return true;
}

// Needs a readable picture and room for `width` pixels. A first byte other than 0 names a filter,
// which is not undone here, so the row is refused.
bool PngRows::next_row(Image::Pixel* pixels)
{
    if (!unpack(row_) || row_[0] != 0)
        return false;
    std::transform(row_.begin() + 1, row_.end(), pixels,
                   [this](uint8_t color) { return palette_[color]; });
    return true;
}

} // namespace kit
