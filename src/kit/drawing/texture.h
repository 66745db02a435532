#pragma once

#include "kit/drawing/color.h"

#include <memory>
#include <string>
#include <vector>

namespace kit {

/// Pixels in memory: read from a file, drawn by code, or about to become a texture.
class Image {
public:
    struct Pixel {
        uint8_t r = 0, g = 0, b = 0, a = 0;
    };

    Image() = default;
    Image(int width, int height, Color fill = CLEAR);
    /// Empty when the file is missing or no picture.
    static Image load(const std::string& path);
    bool save_png(const std::string& path) const;

    /// Through evenly spaced colours, from the centre to the edge of an ellipse that touches the
    /// borders.
    static Image radial(int width, int height, const std::vector<Color>& stops);

    bool empty() const { return pixels.empty(); }
    Color at(int x, int y) const;
    void set(int x, int y, const Color& color);

    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels; // straight alpha, rows from the top
};

struct TextureData;

/// A picture that can be drawn. Copies share it; an empty one draws nothing.
class Texture {
public:
    Texture() = default;
    /// Read once, kept while the program runs, as "assets/cards/fox.png". A missing file gives an
    /// empty texture, and is remembered.
    static Texture load(const std::string& path);
    static bool exists(const std::string& path);
    explicit Texture(Image image);

    explicit operator bool() const { return data_ != nullptr; }
    bool operator==(const Texture&) const = default;
    /// In pixels of the file; what was captured from the screen tells design pixels.
    Vec2 size() const;
    /// Reads the pixels back; for captures that is slow.
    Image image() const;

    const std::shared_ptr<TextureData>& data() const { return data_; }
    explicit Texture(std::shared_ptr<TextureData> data) : data_(std::move(data)) {}

private:
    std::shared_ptr<TextureData> data_;
};

} // namespace kit
