#pragma once

#include "kit/drawing/draw_list.h"
#include "kit/drawing/material.h"
#include "kit/machine/change_map.h"
#include "kit/machine/glyph_atlas.h"
#include "kit/machine/texture_arrays.h"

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

} // namespace kit
