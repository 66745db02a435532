#include "ui/look/overlay.h"

#include "kit/drawing/painter.h"
#include "kit/tree/tree.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {
constexpr Color NIGHT = rgb(0x05031a);
constexpr int DEPTH = 50; // above all that moves on a screen
constexpr int STEP = 10;  // and on what lies over it
} // namespace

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
    come_to_front();
    show();
}

void Overlay::on_entered()
{
    if (visible())
        come_to_front();
}

/// Also in front of what stands up under the pointer in another one.
void Overlay::come_to_front()
{
    int front = DEPTH;
    tree().each_node([this, &front](Node& node) {
        const Overlay* const other = dynamic_cast<Overlay*>(&node);
        if (other && other != this && other->visible_in_tree())
            front = std::max(front, other->depth() + STEP);
    });
    depth(front, true);
    tree().ignore_stray_presses(DOUBLE_CLICK_SEC); // that opened it
}

void Overlay::close()
{
    if (!visible() || !is_alive())
        return;
    hide();
    tree().ignore_stray_presses(DOUBLE_CLICK_SEC); // the screen below has buttons of its own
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
        if (!tree().is_stray(event)) // a double click opens it
            leave();
    }
}

void Overlay::on_late_input(InputEvent& event)
{
    const bool is_press =
        event.kind == InputEvent::KEY_PRESS || event.kind == InputEvent::PAD_PRESS;
    if (!is_press || !visible_in_tree())
        return;
    event.take();
    if (event.is_key(Key::ESCAPE))
        leave();
}

} // namespace ui
