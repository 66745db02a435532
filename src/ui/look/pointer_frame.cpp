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
    this->place(
        place.cut(window).grown(DISTANCE).moved(-parent()->as_control()->canvas_rect().position()));
}

void PointerFrame::point_anew()
{
    if (breath_)
        breath_->stop();
    opacity(1);
    breath_ = tween(*this).opacity(.35f, .5).then().opacity(1, .5).loop();
}

void PointerFrame::draw(Painter& painter)
{
    painter.frame(area(), LINE, POINTER, 8);
}

} // namespace ui
