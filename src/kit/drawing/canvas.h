#pragma once

#include "kit/drawing/draw_list.h"

#include <functional>

namespace kit {

/// One frame in the making. Whoever owns the tree walks it and hands over what each control has
/// drawn, lowest first; the canvas gathers it into few batches.
class Canvas {
public:
    virtual ~Canvas() = default;

    /// In design pixels: at least 1280 × 720, longer in the direction in which the window is.
    virtual Vec2 size() const = 0;
    /// Screen pixels in one design pixel.
    virtual float scale() const = 0;

    /// `to_canvas` maps the list's own coordinates; `tint` holds opacity and colour of the branch.
    virtual void draw(const DrawList& list, const Transform2D& to_canvas,
                      const Color& tint = WHITE) = 0;

    /// A picture many times, as particles are: centre, half axes, colour.
    struct Sprite {
        Vec2 at;
        Vec2 right; // from the centre to the middle of the right edge
        Vec2 down;
        Color color;
    };
    virtual void sprites(const Texture& picture, std::span<const Sprite> sprites, Blend blend) = 0;

    virtual void push_clip(const Transform2D& to_canvas, const Rect& rect) = 0;
    virtual void pop_clip() = 0;
    /// Nothing drawn in this rectangle of the canvas can show: whole branches may be left out.
    virtual bool hidden(const Rect& on_canvas) const = 0;
};

/// Draws into a new picture at once, as sharp as the window. Empty where there is no display.
Texture draw_to_texture(Vec2 size, const std::function<void(Canvas&)>& draw);
/// The last whole frame; its size is the canvas's. Empty where there is no display.
Texture last_frame();

} // namespace kit
