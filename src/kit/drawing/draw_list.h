#pragma once

#include "kit/drawing/painter.h"

namespace kit {

struct SetGlyphs;

/// One corner of something drawn. Shapes are boxes whose distance is measured pixel by pixel, so
/// their edges are smooth at every scale without more corners.
struct DrawVertex {
    Vec2 at;
    Vec2 uv;
    Color color;
    Vec2 inside{};         // place relative to the shape's centre
    Vec2 half{1e6f, 1e6f}; // half the shape's size
    float radius = 0;      // of its corners
    float line = 0;        // 0: filled, else only an inner line this wide
    float soft = 0;        // how wide the edge melts, beyond the one pixel it always has
    float additive = 0;
};

class DrawList {
public:
    void clear();
    bool empty() const { return ops_.empty(); }
    /// Everything drawn lies inside; text counts with its outline and shadow.
    Rect bounds() const;
    /// A shared box in it has changed since: draw anew.
    bool outdated() const;
    /// Two lists with the same serial show the same.
    uint64_t serial() const { return serial_; }

    enum class Kind : uint8_t { SHAPE, PICTURE, TEXT };

    struct Op {
        Kind kind = Kind::SHAPE;
        int clip = -1; // index into clips
        uint32_t first_vertex = 0, vertices = 0;
        uint32_t first_index = 0, indices = 0; // relative to first_vertex
        Rect bounds{};
        Texture texture{};
        MaterialRef material{};
        int text = -1;      // index into texts
        bool plain = false; // large and without soft edges: drawn the quick way
    };
    struct Text {
        TextLayout layout;
        Transform2D transform;
        Color tint;
        int letters = -1;
        bool additive = false;
        mutable std::shared_ptr<SetGlyphs> drawn{}; // the renderer's: letters at their last scale
    };
    using Clip = std::vector<Vec2>; // convex, clockwise

    const std::vector<Op>& ops() const { return ops_; }
    const std::vector<DrawVertex>& vertices() const { return vertices_; }
    const std::vector<uint16_t>& indices() const { return indices_; }
    const std::vector<Text>& texts() const { return texts_; }
    const std::vector<Clip>& clips() const { return clips_; }

private:
    friend class Painter;
    friend class Recorder;

    struct State {
        Transform2D transform{};
        Color tint{};
        int clip = -1;
        Blend blend = Blend::NORMAL;
        MaterialRef material{};
    };
    struct UsedBox {
        std::shared_ptr<SharedBox::State> box;
        uint32_t revision;
    };

    void changed() { serial_ = ++last_serial; }

    static inline uint64_t last_serial = 0;
    uint64_t serial_ = 0;
    std::vector<Op> ops_;
    std::vector<DrawVertex> vertices_;
    std::vector<uint16_t> indices_;
    std::vector<Text> texts_;
    std::vector<Clip> clips_;
    std::vector<UsedBox> boxes_;
    State state_;
    std::vector<State> saved_;
};

/// Cuts `points` (convex, clockwise) down to what lies inside the convex `frame`.
std::vector<Vec2> cut_convex(std::vector<Vec2> points, const std::vector<Vec2>& frame);

} // namespace kit
