#include "ui/look/overlay.h"

#include "kit/painter.h"

namespace ui {

using namespace kit;

namespace {
constexpr Color NIGHT = rgb(0x05031a);
}

Overlay::Overlay(float dim) : dim_(dim)
{
    fill().depth(DEPTH, true).pointer(Pointer::TAKE);
    hear_late_input(true);
}

void Overlay::stays()
{
    stays_ = true;
    hide();
}

void Overlay::open()
{
    to_front();
    show();
}

void Overlay::close()
{
    if (!visible() || !is_alive())
        return;
    hide();
    closed.emit();
    if (!stays_)
        free();
}

void Overlay::draw(Painter& painter)
{
    if (dim_ > 0)
        painter.rect(area(), NIGHT.with_alpha(dim_));
}

void Overlay::on_input(InputEvent& event)
{
    if (event.is_press() || event.is_press(PointerButton::RIGHT)) {
        event.take();
        leave();
    }
}

void Overlay::on_late_input(InputEvent& event)
{
    if (visible_in_tree() && event.is_key(Key::ESCAPE)) {
        event.take();
        leave();
    }
}

} // namespace ui
