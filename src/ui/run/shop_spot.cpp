/*
 * Holds one thing on the shelf: a fixed place with replaceable content, a gold outline for
 * hovering and selection, and the turning of input into signals. `clear` hands out a fresh control
 * to fill, while the outline stays.
 */
#include "ui/run/shop_spot.h"

#include "kit/kit.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

struct ShopSpot::Outline : Fluent<Outline> {
    explicit Outline(ShopSpot& spot) : spot(spot) { fill(); }
    void draw(Painter& painter) override
    {
        const Rect around = area().grown(3);
        // Selected, it has four frames, each 3 further out, with alpha 1, .32, .16 and about .11.
        if (spot.selected_)
            for (int i = 0; i < 4; ++i) // a line, and light that fades outwards
                painter.frame(around.grown(3.f * float(i)), 4,
                              BRIGHT_GOLD.with_alpha(i ? .32f / float(i) : 1), 9 + 3.f * float(i));
        else if (spot.hovered())
            painter.frame(around, 2, BRIGHT_GOLD.with_alpha(.6f), 9);
    }
    ShopSpot& spot;
};

ShopSpot::ShopSpot(run::Pick pick, const Rect& rect) : pick_(pick), rect_(rect)
{
    place(rect).pointer(Pointer::TAKE).cursor(Cursor::HAND);
    outline_ = &add<Outline>(*this);
}

void ShopSpot::selected(bool on)
{
    selected_ = on;
    outline_->redraw();
}

Control& ShopSpot::clear()
{
    if (content_)
        content_->free();
    content_ = &add<Control>();
    content_->fill();
    // Keeps the outline behind the content just added.
    outline_->to_back();
    return *content_;
}

void ShopSpot::shake()
{
    // Counts from the fixed place, so repeated shakes do not drift.
    Tween steps = tween(*this);
    for (const float aside : {8.f, -8.f, 5.f, -3.f, 0.f})
        steps.x(rect_.x + aside, .045).then();
}

void ShopSpot::enable_zoom()
{
    zoom_ = std::make_unique<ZoomPress>(*this);
    zoom_->triggered.connect(this, [this] { zoom_pressed.emit(); });
}

void ShopSpot::on_input(InputEvent& event)
{
    // Goes first, so that `was_long` has heard of this event below.
    if (zoom_)
        zoom_->handle(event);
    // A finger that may still rest and ask for more has only pressed when it is gone.
    const bool tap = zoom_ && event.touch;
    if (event.is_press())
        event.take();
    // A finger lifted outside the place presses nothing.
    if (tap ? event.is_release() && !zoom_->was_long() && contains(event.point) : event.is_press())
        pressed.emit();
}

} // namespace ui
