#include "ui/run/shop_spot.h"

#include "kit/kit.h"

namespace ui {

using namespace kit;

void ShopSpot::on_input(InputEvent& event)
{
    if (event.kind == InputEvent::PRESS && event.button == PointerButton::LEFT) {
        event.take();
        pressed.emit();
    }
}

void ShopSpot::Outline::draw(Painter& painter)
{
    if (spot.selected_)
        for (int i = 0; i < 3; ++i)
            painter.frame(area().grown(4.f + 4.f * float(i)), 4.f - float(i),
                          Color(1, .62f, .05f, .9f - .3f * float(i)), 6);
    else if (spot.hovered())
        painter.frame(area().grown(4), 3, Color(1, .72f, .15f, .55f), 6);
}

} // namespace ui
