#pragma once

#include "kit/widgets/button.h"
#include "ui/card/zoom_press.h"
#include "ui/look/ui_click_sfx.h"

namespace ui {

/// Something in a list that can be seen large: by a right click or a finger that rests on it, and
/// by a click where that does nothing else.
class ZoomButton : public kit::Fluent<ZoomButton, kit::Button> {
public:
    kit::Signal<> zoomed; // not by a click
    kit::Signal<> opened; // by any of them

    explicit ZoomButton(const kit::ButtonLook& look = kit::ButtonLook::bare()) : Fluent("", look)
    {
        pressed.connect(this, [this] { opened.emit(); });
        zoom_.triggered.connect(this, [this] {
            UiClickSfx::click();
            zoomed.emit();
            opened.emit();
        });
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
