#pragma once

#include "kit/drawing/painter.h"

#include <vector>

/// Shapes that many effects draw, each at a stage of its life from 0 to 1.
namespace ui {

/// Spreads quickly, thins out and fades.
void draw_fx_ring(kit::Painter& painter, float progress, float radius, const kit::Color& color,
                  float width = 8);
/// Thin rays that grow out of a point and turn a little.
void draw_fx_rays(kit::Painter& painter, float progress, float radius, const kit::Color& color,
                  int count);
/// A blade that runs from one point to the other, thin behind. With `hit`, light bursts in its
/// middle.
void draw_fx_cut(kit::Painter& painter, float progress, kit::Vec2 from, kit::Vec2 to,
                 const kit::Color& tint = kit::WHITE, bool hit = false);

/// A jagged path; its inner points lie up to `spread` beside the straight line.
std::vector<kit::Vec2> jagged_line(kit::Vec2 from, kit::Vec2 to, int steps, float spread);

/// A bolt with two side branches. It keeps its shape while it grows and fades.
class Lightning {
public:
    Lightning(kit::Vec2 from, kit::Vec2 to);

    void draw(kit::Painter& painter, float reveal, float opacity, float width = 1) const;

private:
    std::vector<kit::Vec2> path_;
    std::vector<kit::Vec2> branches_[2];
};

/// What lies of a convex shape on that side of a line, through a point, to which `inward` points.
std::vector<kit::Vec2> cut_shape(const std::vector<kit::Vec2>& shape, kit::Vec2 on_line,
                                 kit::Vec2 inward);

/// A stroke of light, widest before its middle, that melts away to its sides and ends.
void draw_blade(kit::Painter& painter, kit::Vec2 from, kit::Vec2 to, float width,
                const kit::Color& color);

} // namespace ui
