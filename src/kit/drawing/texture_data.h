#pragma once

#include "kit/drawing/texture_pixels.h"

namespace kit {

/// What stands behind a Texture. A file is unpacked when it is first drawn, and again when it had
/// to leave the graphics card in the meantime.
struct TextureData {
    Vec2 size;
    std::string path; // empty when made by code
    Image image;      // only of what was made by code, until it is uploaded
    int array = -1;   // place on the graphics card
    int layer = 0;
    bool opaque = false;                     // known once uploaded
    int last_frame = 0;                      // that drew it
    std::unique_ptr<TexturePixels> pixels{}; // while they are made

    TextureData() = default;
    TextureData(const TextureData&) = delete;
    TextureData& operator=(const TextureData&) = delete;
    ~TextureData();
};

/// Set while there is a window: gives the layer back, and reads pixels of captures.
struct TextureStorage {
    virtual ~TextureStorage() = default;
    virtual void release(int array, int layer) = 0;
    virtual Image read(const TextureData& data) = 0;
};
inline TextureStorage* texture_storage = nullptr;

} // namespace kit
