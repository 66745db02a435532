#pragma once

#include "kit/widgets/panel.h"

namespace ui {

/// A panel that is pressed as a whole; buttons in it come first.
class ClickPanel : public kit::Fluent<ClickPanel, kit::Panel> {
public:
    kit::Signal<> clicked;

    explicit ClickPanel(kit::Box box = {}) : Fluent(std::move(box)) { cursor(kit::Cursor::HAND); }

protected:
    void on_input(kit::InputEvent& event) override
    {
        if (event.is_press())
            clicked.emit();
    }
};

} // namespace ui
