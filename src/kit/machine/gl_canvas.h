#pragma once

#include "kit/drawing/canvas.h"
#include "kit/machine/renderer.h"

namespace kit {

/// The letters of one text, placed for the scale at which it was last drawn.
struct SetGlyphs {
    struct Letter {
        Rect place; // design pixels from the text's corner
        Vec2 uv, uv_end;
        Color color;
        int page;
        int letter;
        float outline;
        float slant; // design pixels the upper edge leans over
        bool rainbow;
    };
    std::vector<Letter> letters;
    Rect bounds; // of all of them
    float scale = 0;
    float asked = 0;
    bool sharp = false;
    bool rainbow = false; // some of them
    uint32_t generation = 0;

    /// Its picture begins at `corner`, in screen pixels.
    void add(const ShapedText::Run& run, const ShapedText::Glyph& glyph,
             const GlyphAtlas::Slot& slot, Vec2 corner, const Color& color, bool filled);
};

/// The canvas of a window or of a picture in the making.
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
    void add_letter(Batch& batch, const SetGlyphs::Letter& letter, const DrawList::Text& text,
                    const Transform2D& to_canvas, const Color& tint);
    struct LetterScale {
        float scale; // screen pixels in a design pixel
        bool sharp;  // each letter stands exactly on them
    };
    LetterScale letter_scale(const Transform2D& place, float asked, float asked_before) const;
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
    /// The first `used_` are of this frame, the rest is kept for its memory.
    std::vector<Batch> batches_;
    size_t used_ = 0;
    size_t barrier_ = 0; // batches before it are closed
    ChangeMap changes_;
};

} // namespace kit
