/*
 * Draws a curve from the top middle of a control to its own origin, and redraws only after it has
 * moved.
 */
#include "ui/battle/target_arrow.h"

#include "kit/painter.h"
#include "ui/look/palette.h"

#include <vector>

namespace ui {

using namespace kit;

TargetArrow::TargetArrow(const Control& from) : start_(from.to_canvas()({from.size().x / 2, 0}))
{
    every_frame(true);
}

void TargetArrow::on_frame(double)
{
    if (position() == drawn_for_)
        return;
    drawn_for_ = position();
    redraw();
}

void TargetArrow::draw(Painter& painter)
{
    // The start is fixed on the canvas, so its local place changes with each move.
    const Vec2 from = from_canvas(start_);
    const Vec2 bend{from.x, from.y / 2 - 60};
    std::vector<Vec2> line;
    for (int i = 0; i <= 24; ++i) {
        const float t = float(i) / 24;
        // A quadratic Bézier curve whose end is the origin, so its third term is zero.
        line.push_back(from * ((1 - t) * (1 - t)) + bend * (2 * t * (1 - t)));
    }
    painter.polyline(line, {.width = 14, .color = INK.with_alpha(.6f), .round_ends = true});
    painter.polyline(line, {.width = 8, .color = BRIGHT_GOLD, .round_ends = true});
}

} // namespace ui
