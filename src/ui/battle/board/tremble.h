#pragma once

#include "kit/tree/control.h"

#include <optional>

namespace ui {

/// Shakes a control for fear of what is coming, and puts it back afterwards.
class Tremble {
public:
    /// Does nothing when it already shakes that much. 0: calm.
    void shake(kit::Control& control, float strength);
    void stop();

private:
    kit::Weak<kit::Control> control_;
    kit::Vec2 home_{};
    float strength_ = 0;
    std::optional<kit::Tween> motion_;
};

} // namespace ui
