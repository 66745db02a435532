/*
 * Frames a place on the canvas and darkens what lies around it. An empty place hides the frame,
 * and the veil then has no hole. A looping tween on the opacity makes it breathe.
 */
#include "ui/look/pointer_frame.h"

#include "kit/tree/tree.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color POINTER{1, .85f, .2f};
constexpr float DISTANCE = 6;

} // namespace

void PointerFrame::around(const Rect& place)
{
    visible(!place.empty());
    if (place.empty())
        return;
    const Rect window = Rect{0, 0, tree().size().x, tree().size().y}.shrunk(DISTANCE);
    // Cut 6 inside the window, then grown by 6, the frame stays within it: an edge at 0 becomes 6,
    // then 0 again. Subtracting the parent's position makes it local.
    this->place(
        place.cut(window).grown(DISTANCE).moved(-parent()->as_control()->canvas_rect().position()));
}

void PointerFrame::point_anew()
{
    // Two loops would otherwise work on the same opacity.
    if (breath_)
        breath_->stop();
    opacity(1);
    breath_ = tween(*this).opacity(.35f, .5).then().opacity(1, .5).loop();
}

void PointerFrame::draw_veil(Painter& painter, const Rect& all, const Color& veil) const
{
    if (!visible())
        return painter.rect(all, veil);
    // The veil reaches under the line to its middle, so no gap shows.
    const Rect hole = rect().shrunk(LINE / 2);
    painter.rect({all.x, all.y, all.w, hole.y - all.y}, veil);
    painter.rect({all.x, hole.y, hole.x - all.x, hole.h}, veil);
    painter.rect({hole.right(), hole.y, all.right() - hole.right(), hole.h}, veil);
    painter.rect({all.x, hole.bottom(), all.w, all.bottom() - hole.bottom()}, veil);
}

void PointerFrame::draw(Painter& painter)
{
    painter.frame(area(), LINE, POINTER, 8);
}

} // namespace ui
