/*
 * Reads, makes and writes images of four bytes a pixel, and hands out textures that share their
 * data. Texture::load reads only the size from the head of a file and remembers the result by
 * path, misses included; the pixels are read when image() asks for them. A texture's pixels can be
 * in memory, in a file or in texture_storage. The stb macros must stand before their headers,
 * which then put the library's code here as static functions.
 */
#include "kit/drawing/texture_data.h"

#include "base/files.h"
#include "base/log.h"
#include "base/resources.h"

#include <cstring>
#include <fstream>
#include <unordered_map>

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
#pragma GCC diagnostic ignored "-Wunused-function"
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

namespace kit {

namespace {

// Clamps first, since a value beyond a byte would wrap around. 0.5 becomes 127.5 and rounds to
// 128.
uint8_t to_byte(float value)
{
    return uint8_t(std::lround(std::clamp(value, 0.f, 1.f) * 255));
}

Image::Pixel to_pixel(const Color& color)
{
    return {to_byte(color.r), to_byte(color.g), to_byte(color.b), to_byte(color.a)};
}

// The stops are spread evenly over 0 to 1. With three stops, t = 0.75 gives place 1.5, between the
// second and the third; at t = 1 the cap on low + 1 keeps the index inside.
Color color_at(const std::vector<Color>& stops, float t)
{
    if (stops.empty())
        return CLEAR;
    const float place = std::clamp(t, 0.f, 1.f) * float(stops.size() - 1);
    const size_t low = std::min(size_t(place), stops.size() - 1);
    return mix(stops[low], stops[std::min(low + 1, stops.size() - 1)], place - float(low));
}

/// Every PNG begins with it; the rest of the file may still be on its way.
Vec2 size_in_file(const std::string& path)
{
    // The length is given because the text contains zero bytes, at which a plain literal would
    // end.
    constexpr std::string_view BEGINNING("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
    // Filled with zeros, so a missing or short file fails the comparison or yields a size of 0.
    char head[24] = {};
    std::ifstream(path, std::ios::binary).read(head, sizeof head);
    if (std::string_view(head, BEGINNING.size()) != BEGINNING)
        return {};
    const auto number_at = [&](int place) {
        uint32_t number = 0;
        // Most significant byte first: 0, 0, 2, 128 is 640. Without the cast, a signed char from
        // 128 on would turn negative and spoil the upper bits.
        for (int i = place; i < place + 4; i++)
            number = number << 8 | uint8_t(head[i]);
        return float(number);
    };
    return {number_at(16), number_at(20)};
}

std::unordered_map<std::string, Texture> loaded; // empty ones are misses

} // namespace

Image::Image(int w, int h, Color fill)
    : width(w), height(h), pixels(size_t(w) * size_t(h), to_pixel(fill))
{
}

Image Image::load(const std::string& path)
{
    Image image;
    const std::optional<std::string> bytes = base::read_file(path);
    if (!bytes)
        return image;
    int parts = 0;
    // The 4 asks for red, green, blue and alpha whatever the file holds, which the copy of four
    // bytes a pixel below relies on.
    stbi_uc* data =
        stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(bytes->data()), int(bytes->size()),
                              &image.width, &image.height, &parts, 4);
    if (!data) {
        base::log_error("Image: %s is no picture (%s)", path, stbi_failure_reason());
        return {};
    }
    image.pixels.resize(size_t(image.width) * size_t(image.height));
    std::memcpy(image.pixels.data(), data, image.pixels.size() * 4);
    stbi_image_free(data);
    return image;
}

bool Image::save_png(const std::string& path) const
{
    stbi_write_png_compression_level = 5;
    return !empty() &&
           stbi_write_png(path.c_str(), width, height, 4, pixels.data(), width * 4) != 0;
}

// Measures from the center of each pixel, scaled to -1 to 1 on both axes, so an oblong image gets
// an ellipse. Corners lie beyond 1 and take the last stop.
Image Image::radial(int width, int height, const std::vector<Color>& stops)
{
    Image image(width, height);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            const Vec2 place{(float(x) + .5f) / float(width) * 2 - 1,
                             (float(y) + .5f) / float(height) * 2 - 1};
            image.set(x, y, color_at(stops, place.length()));
        }
    return image;
}

Color Image::at(int x, int y) const
{
    if (x < 0 || y < 0 || x >= width || y >= height)
        return CLEAR;
    const Pixel p = pixels[size_t(y) * size_t(width) + size_t(x)];
    return {float(p.r) / 255, float(p.g) / 255, float(p.b) / 255, float(p.a) / 255};
}

void Image::set(int x, int y, const Color& color)
{
    if (x >= 0 && y >= 0 && x < width && y < height)
        pixels[size_t(y) * size_t(width) + size_t(x)] = to_pixel(color);
}

// Runs when the last texture sharing the data goes, and gives its layer back if it ever got one.
TextureData::~TextureData()
{
    if (array >= 0 && texture_storage)
        texture_storage->release(array, layer);
}

Texture::Texture(Image image)
{
    if (image.empty())
        return;
    data_ = std::make_shared<TextureData>();
    data_->size = {float(image.width), float(image.height)};
    data_->image = std::move(image);
}

Texture Texture::load(const std::string& path)
{
    const auto known = loaded.find(path);
    if (known != loaded.end())
        return known->second;
    Texture texture;
    const std::string file = base::resource_path(path);
    if (const Vec2 size = size_in_file(file); size.x > 0) {
        texture.data_ = std::make_shared<TextureData>();
        texture.data_->size = size;
        texture.data_->path = file;
    } else if (base::file_exists(file))
        base::log_error("Texture: %s is no picture", path);
    // A miss is stored as an empty texture, so asking again neither reads the file nor logs a
    // second time.
    return loaded[path] = texture;
}

// Only a miss is recorded, which a later load() then returns at once; a file that is found still
// has to be loaded.
bool Texture::exists(const std::string& path)
{
    if (const auto known = loaded.find(path); known != loaded.end())
        return bool(known->second);
    if (base::resource_exists(path))
        return true;
    loaded[path] = {};
    return false;
}

Vec2 Texture::size() const
{
    return data_ ? data_->size : Vec2{};
}

Image Texture::image() const
{
    if (!data_)
        return {};
    if (!data_->image.empty())
        return data_->image;
    if (!data_->path.empty())
        return Image::load(data_->path);
    return texture_storage ? texture_storage->read(*data_) : Image{};
}

std::optional<Color> parse_color(std::string_view text)
{
    if (text.starts_with('#'))
        text.remove_prefix(1);
    uint32_t value = 0;
    for (const char c : text) {
        // Setting bit 32 turns capital letters into small ones, so both cases are read.
        const int digit = c >= '0' && c <= '9'                 ? c - '0'
                          : (c | 32) >= 'a' && (c | 32) <= 'f' ? (c | 32) - 'a' + 10
                                                               : -1;
        if (digit < 0)
            return std::nullopt;
        // Longer texts push digits out at the top, which does no harm, as the switch refuses their
        // length.
        value = value << 4 | uint32_t(digit);
    }
    switch (text.size()) {
    case 3:
        // Each digit is doubled: f80 becomes ff8800.
        return rgb((value >> 8 & 15) * 0x110000 + (value >> 4 & 15) * 0x1100 + (value & 15) * 0x11);
    case 6:
        return rgb(value);
    case 8:
        // The last two digits are the alpha: ff000080 is red at 128 / 255, about half.
        return rgb(value >> 8, float(value & 255) / 255);
    default:
        return std::nullopt;
    }
}

} // namespace kit
