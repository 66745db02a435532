#pragma once

#include "kit/widgets/button.h"

namespace ui {

/// Doubles the speed of what a battle shows, or sets it back. It follows the settings when they
/// change elsewhere.
class SpeedButton : public kit::Fluent<SpeedButton, kit::Button> {
public:
    SpeedButton();

protected:
    void on_frame(double seconds) override;

private:
    double shown_ = 0;
};

} // namespace ui
