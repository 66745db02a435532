#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// Held for a while, it presses itself again and again, ever faster: for steps through much.
class RunOnButton : public kit::Fluent<RunOnButton, kit::Button> {
public:
    RunOnButton(const char* caption, const kit::ButtonLook& look) : Fluent(caption, look) {}

protected:
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> run_on();

    kit::Routine running_;
    bool ran_on_ = false; // since it was pressed
};

} // namespace ui
