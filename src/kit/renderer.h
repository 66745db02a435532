#pragma once

#include "kit/canvas.h"
#include "kit/glyph_atlas.h"
#include "kit/material.h"
#include "kit/texture_arrays.h"

#include <array>
#include <map>
#include <span>

namespace kit {

/// How a corner goes to the graphics card.
struct Corner {
    Vec2 at; // design pixels on the canvas
    Vec2 uv;
    uint16_t color[4]; // eighths: tints may be brighter than white
    Vec2 inside;
    Vec2 half;
    float radius, line, soft, additive;
    Vec2 place;
    float layer;
};

/// Where one canvas draws to.
struct Target {
    GLuint frame = 0;
    int width = 0, height = 0; // pixels
    float ground = 0;          // opacity of what lies under all drawing
};

/// The canvas has 32 × 32 fields; a drawing covers some of them.
struct Fields {
    static constexpr int COUNT = 32;
    int left = 0, top = 0, right = COUNT - 1, bottom = COUNT - 1; // all included
};

/// Remembers for each field what was drawn on it, to find the part of the screen that a frame
/// changes.
class ChangeMap {
public:
    void add(const Fields& fields, uint64_t drawing);
    /// What was drawn so far is hidden.
    void cover() { now_.fill(0); }
    /// Ends the frame. Few rectangles that hold all changes, none when it looks like the last one.
    std::vector<Fields> changes();
    /// The next frame counts as new everywhere.
    void forget() { known_ = false; }

private:
    std::array<uint64_t, Fields::COUNT * Fields::COUNT> now_{}, last_{};
    bool known_ = false;
};

/// Everything that lives as long as the window: shaders, pictures, letters.
class Renderer {
public:
    using Kind = DrawList::Kind;

    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    TextureArrays textures;
    GlyphAtlas glyphs;
    double clock = 0;   // seconds, for materials and rainbow letters
    uint32_t frame = 0; // grows with each

    /// How a batch reads its pictures and edges.
    enum class Detail : uint8_t {
        FULL,     // smooth edges, pictures also made smaller
        PLAIN,    // hard edges, pictures made smaller
        ENLARGED, // hard edges, pictures at their size or larger
        EXACT,    // hard edges, pixel for pixel
    };

    struct Batch {
        Kind kind = Kind::SHAPE;
        Detail detail = Detail::FULL;
        GLuint texture = 0;
        MaterialRef material;
        std::vector<uint32_t> indices;
        uint32_t covered[Fields::COUNT] = {}; // one bit a field
    };
    /// Replaces what was there in these parts of the target.
    void draw(const Target& target, std::span<const Fields> parts, Vec2 size,
              const std::vector<Corner>& corners, std::span<const Batch> batches);

    struct Counts {
        int batches = 0;
        int corners = 0;
    };
    Counts counts; // of the last frame

private:
    struct Program {
        GLuint id = 0;
        GLint canvas = -1, time = -1, screen_scale = -1;
    };
    const Program& program(Kind kind, bool hard_edges, const Material* material);
    void copy_screen(const Target& target);
    void draw_batch(const Target& target, Vec2 size, const Batch& batch, size_t first_index);

    using Programs = std::map<std::string, Program, std::less<>>; // by the material's source
    Programs programs_[3][2];                                     // by kind and hard edges
    GLuint corners_ = 0, indices_ = 0, array_ = 0;
    GLuint enlarging_ = 0, exact_ = 0; // samplers
    GLuint program_in_use_ = 0;
    GLuint screen_ = 0;
    int screen_width_ = 0, screen_height_ = 0;
};

/// The renderer of the open window, or null.
Renderer* renderer();

class GlCanvas : public Canvas {
public:
    GlCanvas(Renderer& renderer, Target target, Vec2 size, float scale);

    Vec2 size() const override { return size_; }
    float scale() const override { return scale_; }
    void draw(const DrawList& list, const Transform2D& to_canvas, const Color& tint) override;
    void sprites(const Texture& picture, std::span<const Sprite> sprites, Blend blend) override;
    void push_clip(const Transform2D& to_canvas, const Rect& rect) override;
    void pop_clip() override;
    bool hidden(const Rect& on_canvas) const override;

    /// Sends everything to the graphics card, on clear ground.
    void finish();
    /// The same, but only where it differs from the last time. False when it does not differ at
    /// all.
    bool finish_changes();
    /// The next time everything differs.
    void forget_last() { changes_.forget(); }

private:
    struct Clip {
        std::vector<Vec2> frame;
        Rect bounds;
        bool upright = true;
    };
    using Batch = Renderer::Batch;
    using Detail = Renderer::Detail;

    Batch& batch(DrawList::Kind kind, GLuint texture, const MaterialRef& material,
                 const Rect& bounds, Detail detail = Detail::FULL);
    Detail detail_for(const DrawList& list, const DrawList::Op& op,
                      const Transform2D& to_canvas) const;
    bool covers_all(const DrawList& list, const DrawList::Op& op, const Rect& bounds,
                    const Color& tint) const;
    /// `look` stands for all that decides how the list shows.
    void add_list(const DrawList& list, const Transform2D& to_canvas, const Color& tint,
                  uint64_t look);
    void add_corners(Batch& batch, const DrawList& list, const DrawList::Op& op,
                     const Transform2D& to_canvas, const Color& tint);
    void add_text(const DrawList::Text& text, const DrawList::Op& op, const Transform2D& to_canvas,
                  const Color& tint, uint64_t look);
    /// False when not all of them are there yet.
    bool set_letters(const DrawList::Text& text, float scale, bool sharp) const;
    /// Keeps only what lies inside the clip of the triangles added to `batch` since `first`.
    void cut(Batch& batch, size_t first, const Clip& clip);
    const Clip* clip_for(const Rect& bounds, bool& outside) const;
    Fields fields_of(const Rect& bounds) const;
    /// Tells `finish_changes` where something was drawn, and a number that stands for how it looks.
    void note(const Batch& batch, const Rect& bounds, uint64_t look, const Clip* clip);
    void draw_parts(std::span<const Fields> parts);

    Renderer& renderer_;
    Target target_;
    Vec2 size_;
    float scale_;
    std::vector<Clip> clips_;
    std::vector<Corner> corners_;
    std::vector<Batch>
        batches_; // the first `used_` are of this frame, the rest is kept for its memory
    size_t used_ = 0;
    size_t barrier_ = 0; // batches before it are closed
    ChangeMap changes_;
};

} // namespace kit
