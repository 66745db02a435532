/*
 * Fills its area with one fill and redraws only when a different fill is set.
 */
#include "kit/widgets/color_rect.h"

namespace kit {

ColorRect& ColorRect::color(Fill fill)
{
    if (fill_ != fill) {
        fill_ = fill;
        redraw();
    }
    return *this;
}

void ColorRect::draw(Painter& painter)
{
    painter.rect(area(), fill_, radius_);
}

} // namespace kit
