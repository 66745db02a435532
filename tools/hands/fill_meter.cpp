/*
 * Takes the place of a real canvas and sums the area of the shapes drawn on it, so places painted
 * twice count twice. Shapes are brought to canvas space, turned clockwise and cut by the innermost
 * clip before their area goes into filled_. An opaque picture over the whole canvas sets the sum
 * back to zero. The clip stack begins with the canvas itself and its last entry is in use, so each
 * pop_clip needs a push_clip before it.
 */
#include "hands/fill_meter.h"

#include "kit/drawing/texture_data.h"

#include <algorithm>
#include <cmath>

FillMeter::FillMeter(kit::Vec2 size) : size_(size)
{
    // This entry stays at the bottom; covers_all takes a longer stack as a sign that something is
    // clipped.
    clips_.push_back(corners({0, 0, size.x, size.y}));
}

void FillMeter::draw(const kit::DrawList& list, const kit::Transform2D& to_canvas,
                     const kit::Color& tint)
{
    if (tint.a <= 0)
        return;
    for (const kit::DrawList::Op& op : list.ops()) {
        // op.clip is an index into the list's own clips, below 0 for none. Those lie in the list's
        // space and need to_canvas, while clips_ are on the canvas already.
        Shape frame = clips_.back();
        if (op.clip >= 0)
            frame = kit::cut_convex(on_canvas(list.clips()[size_t(op.clip)], to_canvas), frame);
        // Text counts with its whole box, not with the shapes of its letters.
        if (op.kind == kit::DrawList::Kind::TEXT) {
            add(on_canvas(corners(op.bounds), to_canvas), frame);
            continue;
        }
        if (covers_all(list, op, to_canvas, tint))
            filled_ = 0; // what lies below is never drawn
        // Three indices make a triangle; an incomplete last one is left out.
        for (uint32_t i = 0; i + 2 < op.indices; i += 3) {
            Shape triangle;
            for (uint32_t k = i; k < i + 3; ++k)
                triangle.push_back(
                    list.vertices()[op.first_vertex + list.indices()[op.first_index + k]].at);
            add(on_canvas(std::move(triangle), to_canvas), frame);
        }
    }
}

void FillMeter::sprites(const kit::Texture&, std::span<const Sprite> sprites, kit::Blend)
{
    // right and down reach from the middle to the edges: (10, 0) and (0, 5) make a sprite of 20 by
    // 10, which adds 200. Mirrored ones run the other way until clockwise turns them.
    for (const Sprite& s : sprites)
        if (s.color.a > 0)
            add(clockwise({s.at - s.right - s.down, s.at + s.right - s.down,
                           s.at + s.right + s.down, s.at - s.right + s.down}),
                clips_.back());
}

void FillMeter::push_clip(const kit::Transform2D& to_canvas, const kit::Rect& rect)
{
    // Cut with the clip before it, so the last entry is what all open clips leave together,
    // possibly nothing.
    clips_.push_back(kit::cut_convex(on_canvas(corners(rect), to_canvas), clips_.back()));
}

bool FillMeter::hidden(const kit::Rect& place) const
{
    return kit::cut_convex(corners(place), clips_.back()).empty();
}

bool FillMeter::covers_all(const kit::DrawList& list, const kit::DrawList::Op& op,
                           const kit::Transform2D& to_canvas, const kit::Color& tint) const
{
    const kit::Rect place = to_canvas.bounds(op.bounds);
    if (!op.plain || op.clip >= 0 || clips_.size() > 1 || tint.a < 1 || place.x > 0 ||
        place.y > 0 || place.right() < size_.x || place.bottom() < size_.y ||
        (op.texture && !op.texture.data()->opaque))
        return false;
    // One corner that is see-through or additive is enough to let what lies below show.
    for (uint32_t i = 0; i < op.vertices; ++i)
        if (const kit::DrawVertex& corner = list.vertices()[op.first_vertex + i];
            corner.color.a < 1 || corner.additive > 0)
            return false;
    return true;
}

FillMeter::Shape FillMeter::corners(const kit::Rect& r)
{
    return {{r.x, r.y}, {r.right(), r.y}, {r.right(), r.bottom()}, {r.x, r.bottom()}};
}

double FillMeter::area(const Shape& shape)
{
    // Sums the cross products of neighbouring corners: (0,0), (2,0), (2,2), (0,2) give 0 + 4 + 4 +
    // 0 = 8, so an area of 4. With y pointing down, clockwise is positive.
    double twice = 0;
    for (size_t i = 0; i < shape.size(); ++i) {
        const kit::Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
        twice += double(a.x) * b.y - double(a.y) * b.x;
    }
    return twice / 2;
}

FillMeter::Shape FillMeter::clockwise(Shape shape)
{
    if (area(shape) < 0)
        std::reverse(shape.begin(), shape.end());
    return shape;
}

FillMeter::Shape FillMeter::on_canvas(Shape shape, const kit::Transform2D& to_canvas)
{
    for (kit::Vec2& point : shape)
        point = to_canvas(point);
    // A mirroring transform reverses the direction, so it is put right after the points have
    // moved.
    return clockwise(std::move(shape));
}

void FillMeter::add(Shape shape, const Shape& frame)
{
    if (!frame.empty())
        filled_ += std::abs(area(kit::cut_convex(std::move(shape), frame)));
}
