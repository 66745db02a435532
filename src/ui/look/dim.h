#pragma once

#include "kit/color_rect.h"

namespace ui {

/// Darkens all that lies behind a popup and keeps the pointer from it. A left or right press on it
/// closes the popup, as players expect.
class Dim : public kit::Fluent<Dim, kit::ColorRect> {
public:
    kit::Signal<> pressed;

    explicit Dim(float alpha = .6f) : Fluent(kit::BLACK.with_alpha(alpha))
    {
        fill().pointer(kit::Pointer::TAKE);
    }

protected:
    void on_input(kit::InputEvent& event) override
    {
        if (event.is_press() || event.is_press(kit::PointerButton::RIGHT)) {
            event.take();
            pressed.emit();
        }
    }
};

} // namespace ui
