/*
 * Paints a night gradient and two glows centred just outside it, one above at the left in the
 * given light, one violet below at the right. The clip keeps both inside.
 */
#include "ui/look/night_ground.h"

namespace ui {

using namespace kit;

void NightGround::draw(Painter& painter)
{
    const Vec2 all = size();
    painter.gradient(area(), {rgb(0x211d4c), rgb(0x16143a), rgb(0x0b0a20), rgb(0x120f2c)});
    painter.clip(area());
    const Color none = light_.with_alpha(0);
    painter.glow({all.x * .16f, -all.y * .1f}, all.y * .95f, light_.with_alpha(.2f), none);
    painter.glow({all.x * .86f, all.y * 1.08f}, all.y * .7f, rgb(0x6a4bd0, .16f), rgb(0x6a4bd0, 0));
}

} // namespace ui
