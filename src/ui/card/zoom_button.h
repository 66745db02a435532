#pragma once

#include "kit/button.h"
#include "ui/card/zoom_press.h"

namespace ui {

/// Something in a list that opens large: by a click, a right click or a finger that rests on it.
class ZoomButton : public kit::Fluent<ZoomButton, kit::Button> {
public:
    kit::Signal<> opened;

    explicit ZoomButton(const kit::ButtonLook& look = kit::ButtonLook::bare()) : Fluent("", look)
    {
        cursor(kit::Cursor::HAND);
        pressed.connect(this, [this] { opened.emit(); });
        zoom_.triggered.connect(this, [this] { opened.emit(); });
    }

protected:
    void on_input(kit::InputEvent& event) override
    {
        zoom_.handle(event);
        if (!event.is_release() || !zoom_.was_long()) {
            Button::on_input(event);
            return;
        }
        kit::InputEvent lifted = event; // comes up, but is not pressed
        lifted.made_up = true;
        Button::on_input(lifted);
    }

private:
    ZoomPress zoom_{*this};
};

} // namespace ui
