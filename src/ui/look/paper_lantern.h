#pragma once

#include "kit/tree/control.h"
#include "kit/tree/tween.h"
#include "ui/look/palette.h"

namespace ui {

/// A lantern on its string, in its own light. Place it twice as high as wide.
class PaperLantern : public kit::Fluent<PaperLantern> {
public:
    /// `reach` of its light, in widths of the lantern.
    explicit PaperLantern(const Color& light = LAMPLIGHT.with_alpha(.5f), float reach = 1);

    /// Back and forth in so many seconds. Those side by side should differ a little.
    PaperLantern& sways(double seconds);
    PaperLantern& put_out();
    /// It flares up and burns: the next steps of a motion that the owner has begun.
    void light_up(kit::Tween motion);

protected:
    void draw(kit::Painter& painter) override;

private:
    Color light_;
    float reach_;
    kit::Control& paper_;
};

} // namespace ui
