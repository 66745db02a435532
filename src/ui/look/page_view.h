#pragma once

#include "kit/tree/control.h"

namespace ui {

/// A screen from which a button and Escape lead back to the one before.
class PageView : public kit::Control {
public:
    kit::Signal<> back_pressed;

    PageView();

protected:
    /// What Escape does.
    virtual void leave() { back_pressed.emit(); }

    void on_late_input(kit::InputEvent& event) override;
};

} // namespace ui
