#pragma once

#include "kit/texture_data.h"

#include <algorithm>

#include <GLES3/gl3.h>

namespace kit {

/// Pictures on the graphics card. Those of one size lie in common arrays, so cards, particles and
/// icons each draw in one go.
class TextureArrays : public TextureStorage {
public:
    /// Uploads the picture when it is not there yet.
    void prepare(TextureData& data);
    GLuint id(int array) const { return arrays_[size_t(array)].id; }

    /// An empty one to draw into.
    std::shared_ptr<TextureData> make_target(int width, int height, Vec2 size);

    /// Takes effect at the next `tidy`: what is drawn already may still need the picture.
    void release(int array, int layer) override { released_.push_back({array, layer}); }
    void tidy();
    Image read(const TextureData& data) override;

private:
    struct Array {
        GLuint id = 0;
        int width = 0, height = 0, levels = 0;
        std::vector<bool> used;
    };
    int make_array(int width, int height, int levels, int layers);
    void take_layer(TextureData& data, int width, int height);

    std::vector<Array> arrays_;
    std::vector<std::pair<int, int>> released_;
};

} // namespace kit
