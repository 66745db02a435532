/*
 * Fills its whole area with one colour; the thickness is the least size both ways, so it serves
 * rows and columns alike.
 */
#include "kit/widgets/separator.h"

#include "kit/widgets/theme.h"

namespace kit {

Separator::Separator() : Separator(theme().separator) {}
Separator::Separator(const Color& color, float thickness) : color_(color)
{
    min_size({thickness, thickness});
}
void Separator::draw(Painter& painter)
{
    painter.rect(area(), color_);
}

} // namespace kit
