#pragma once

#include "kit/drawing/painter.h"
#include "kit/tree/control.h"
#include "ui/look/palette.h"

namespace ui {

/// A line that fades away to the right.
class FadingLine : public kit::Control {
public:
    FadingLine() { min_size({0, 1}); }

protected:
    void draw(kit::Painter& painter) override
    {
        const Color end = GOLD.with_alpha(0);
        painter.gradient(area(), {GOLD, end, end, GOLD});
    }
};

} // namespace ui
