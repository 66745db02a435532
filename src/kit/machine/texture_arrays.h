#pragma once

#include "kit/drawing/texture_data.h"

#include <algorithm>
#include <deque>
#include <utility>

#include <GLES3/gl3.h>

namespace kit {

/// Pictures on the graphics card. Those of one size lie in common arrays, so cards, particles and
/// icons each draw in one go.
class TextureArrays : public TextureStorage {
public:
    /// Uploads the picture when it is not there yet. False when this frame has unpacked enough
    /// already: the picture then comes with one of the next.
    bool prepare(const std::shared_ptr<TextureData>& data);
    /// Whoever takes a picture of the screen wants all of it at once.
    bool waits_for_files = false;
    /// So do frames in which a new screen comes up.
    int whole_frames = 0;
    bool may_be_late() const { return !waits_for_files && whole_frames == 0; }
    /// Unpacks it in the time that drawing leaves.
    void expect(const std::shared_ptr<TextureData>& data);
    /// Unpacks it however long it takes.
    void complete(const std::shared_ptr<TextureData>& data);
    GLuint id(int array) const { return arrays_[size_t(array)].id; }

    /// An empty one to draw into.
    std::shared_ptr<TextureData> make_target(int width, int height, Vec2 size);

    /// Takes effect at the next `tidy`: what is drawn already may still need the picture.
    void release(int array, int layer) override;
    /// After each frame: lets go of what is no longer needed, and of the files that were not drawn
    /// for longest when there are too many.
    void tidy();
    Image read(const TextureData& data) override;
    int64_t bytes() const;

private:
    struct Array {
        GLuint id = 0;
        int width = 0, height = 0, levels = 0;
        std::vector<bool> used;
        std::vector<TextureData*> files; // by layer; null for what code has drawn

        int64_t bytes() const { return int64_t(width) * height * 4 * int64_t(used.size()); }
        /// The latest frame that drew one of its pictures; -1 when it must stay.
        int last_frame() const;
    };
    void forget_files();
    int make_array(int width, int height, int levels, int layers);
    bool make_pixels(TextureData& data);
    void upload(TextureData& data);
    void take_layer(TextureData& data, int width, int height);

    std::vector<Array> arrays_;
    std::vector<std::pair<int, int>> released_;
    std::deque<std::weak_ptr<TextureData>> expected_;
    int frame_ = 1;
    int64_t unpacking_ = 0; // microseconds of this frame
};

} // namespace kit
