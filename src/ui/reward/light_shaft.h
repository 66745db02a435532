#pragma once

#include "kit/kit.h"

namespace ui {

/// Light that stands over the mouth of a torn pack, swaying, in the colour of what is inside. Its
/// corner is the middle of the mouth.
class LightShaft : public kit::Fluent<LightShaft> {
public:
    /// `color` is left out for a rainbow.
    LightShaft(float mouth_width, std::optional<kit::Color> color);

protected:
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    float width_;
    std::optional<kit::Color> color_;
    float time_ = 0;
};

} // namespace ui
