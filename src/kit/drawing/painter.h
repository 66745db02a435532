#pragma once

#include "kit/drawing/box.h"
#include "kit/drawing/text_layout.h"

#include <span>

namespace kit {

enum class Blend : uint8_t { NORMAL, ADDITIVE };

/// A shader with named inputs; see material.h.
class Material;
using MaterialRef = std::shared_ptr<Material>;

/// What a control has drawn, in its own coordinates. Kept and shown each frame until the control is
/// redrawn; moving, turning, fading or tinting the control costs no new drawing.
class DrawList;

struct LineStyle {
    float width = 1;
    Color color = WHITE;
    bool closed = false;
    bool round_ends = false;
    float dash = 0; // length of a dash; 0 draws through
    float dash_gap = 0;
    std::span<const Color> colors{}; // one for each point, in place of `color`
    std::span<const float> widths{}; // one for each point, in place of `width`
};

/// Fills a drawing list. Later shapes cover earlier ones; edges are smooth at every scale.
class Painter {
public:
    explicit Painter(DrawList& list) : list_(list) {}

    // The state below holds for what is drawn next; `save` and `restore` nest.
    void save();
    void restore();
    void transform(const Transform2D& inner);
    void move(Vec2 by) { transform(Transform2D::moved(by)); }
    void rotate(float angle) { transform(Transform2D::rotated(angle)); }
    void scale(Vec2 by) { transform(Transform2D::scaled(by)); }
    void tint(const Color& color);
    void opacity(float opacity) { tint({1, 1, 1, opacity}); }
    void blend(Blend blend);
    /// Nothing shows outside; also turned, also inside another clip.
    void clip(const Rect& rect);
    void material(MaterialRef material);

    void rect(const Rect& rect, const Fill& fill, float radius = 0);
    /// A line inside the edge of the rectangle.
    void frame(const Rect& rect, float width, const Color& color, float radius = 0);
    /// One colour at each corner: top left, top right, bottom right, bottom left.
    void gradient(const Rect& rect, const Color (&corners)[4]);
    void disc(Vec2 center, float radius, const Color& color);
    /// From one colour in the centre to another at the edge.
    void glow(Vec2 center, float radius, const Color& inner, const Color& outer);
    void ring(Vec2 center, float radius, float width, const Color& color);
    void arc(Vec2 center, float radius, float from, float to, float width, const Color& color,
             bool round_ends = false);
    void line(Vec2 from, Vec2 to, float width, const Color& color, bool round_ends = false);
    void polyline(std::span<const Vec2> points, const LineStyle& style);
    void polygon(std::span<const Vec2> points, const Color& color);
    /// Melts between the colours of its points.
    void polygon(std::span<const Vec2> points, std::span<const Color> colors);
    /// `uvs` run from 0 to 1 over the picture; colours may be one or one a point.
    void polygon(const Texture& picture, std::span<const Vec2> points, std::span<const Vec2> uvs,
                 std::span<const Color> colors);

    struct MeshCorner {
        Vec2 at;
        Vec2 uv;
        Color color;
    };
    /// Triangles as they are, three indices each, with hard edges.
    void mesh(const Texture& picture, std::span<const MeshCorner> corners,
              std::span<const uint16_t> triangles);

    void picture(const Texture& picture, const Rect& target, const Color& tint = WHITE,
                 float radius = 0);
    /// `source` in pixels of the picture; a negative width or height mirrors it.
    void picture(const Texture& picture, const Rect& source, const Rect& target,
                 const Color& tint = WHITE, float radius = 0);
    void nine_patch(const Texture& picture, const Sides& patch, const Rect& target,
                    const Color& tint = WHITE);

    void shadow(const Rect& rect, float radius, const BoxShadow& shadow);
    void box(const Box& box, const Rect& rect);
    /// Remembers the box: a change to it outdates this drawing.
    void box(const SharedBox& box, const Rect& rect);

    /// One line on a baseline. `align` tells which point of the line `position` is.
    void text(std::string_view text, Vec2 position, const TextStyle& style,
              Align align = Align::BEGIN);
    /// `position` is the upper left corner; `letters` shows only the first ones.
    void text(const TextLayout& layout, Vec2 position, int letters = -1);

private:
    bool is_large(const Rect& rect, float radius) const;

    DrawList& list_;
};

} // namespace kit
