/*
 * Paints three bands that meet in the same colour, so no seam shows: clear to dark over the first
 * 436 units, dark to night over the next 330, then plain night. The glow comes last, on top.
 */
#include "ui/look/hero_dusk.h"

#include "kit/drawing/painter.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;

void HeroDusk::draw(Painter& painter)
{
    const float texts = 436, wide = size().x, high = size().y;
    const Color clear = NIGHT_SKY.with_alpha(.14f), dark = NIGHT_SKY.with_alpha(.75f * depth_),
                night = NIGHT_SKY.with_alpha(depth_);
    painter.gradient({0, 0, texts, high}, {clear, dark, dark, clear});
    painter.gradient({texts, 0, 330, high}, {dark, night, night, dark});
    painter.rect({texts + 330, 0, wide - texts - 330, high}, night);
    painter.glow({210, .5f * high}, 430, light_.with_alpha(.4f), light_.with_alpha(0));
}

} // namespace ui
