#pragma once

#include "kit/drawing/canvas.h"

#include <vector>

/// Draws nothing, but adds up how much the graphics card would have to fill, in whole screens.
class FillMeter : public kit::Canvas {
public:
    explicit FillMeter(kit::Vec2 size);

    double screens() const { return filled_ / (size_.x * size_.y); }

    kit::Vec2 size() const override { return size_; }
    float scale() const override { return 1; }

    void draw(const kit::DrawList& list, const kit::Transform2D& to_canvas,
              const kit::Color& tint) override;
    void sprites(const kit::Texture&, std::span<const Sprite> sprites, kit::Blend) override;

    void push_clip(const kit::Transform2D& to_canvas, const kit::Rect& rect) override;
    void pop_clip() override { clips_.pop_back(); }
    bool hidden(const kit::Rect& place) const override;

private:
    using Shape = std::vector<kit::Vec2>; // convex, clockwise

    bool covers_all(const kit::DrawList& list, const kit::DrawList::Op& op,
                    const kit::Transform2D& to_canvas, const kit::Color& tint) const;
    static Shape corners(const kit::Rect& r);
    static double area(const Shape& shape); // below 0 when it runs the other way round
    static Shape clockwise(Shape shape);
    static Shape on_canvas(Shape shape, const kit::Transform2D& to_canvas);
    void add(Shape shape, const Shape& frame);

    kit::Vec2 size_;
    std::vector<Shape> clips_;
    double filled_ = 0;
};
