#pragma once

#include "kit/texture.h"

namespace kit {

/// What stands behind a Texture. The pixels move to the graphics card when it is first drawn.
struct TextureData {
    Vec2 size;
    std::string path; // empty when made by code
    Image image;      // empty once uploaded, when it can be read again from `path`
    int array = -1;   // place on the graphics card
    int layer = 0;
    bool opaque = false; // known once uploaded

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
