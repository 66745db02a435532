#pragma once

#include "kit/control.h"

namespace ui {

/// From the card being carried to the pointer.
class TargetArrow : public kit::Fluent<TargetArrow> {
public:
    explicit TargetArrow(const kit::Control& from);

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    kit::Vec2 start_{}; // on the canvas
    kit::Vec2 drawn_for_{};
};

} // namespace ui
