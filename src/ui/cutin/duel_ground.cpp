/*
 * Paints a translucent dusk polygon to the left of a slanted line and a wheel of thin rays around
 * the line's midpoint.
 */
#include "ui/cutin/duel_ground.h"

#include "kit/drawing/painter.h"

#include <cmath>

namespace ui {

using namespace kit;

void DuelGround::draw(Painter& painter)
{
    constexpr int RAYS = 22;
    constexpr Color DUSK = rgb(0x7c4fa8);
    const Vec2 meeting = (from_ + to_) / 2;
    const float reach = 1.7f * (to_ - from_).length(); // beyond every window
    const Vec2 more = (to_ - from_) * .3f, top = from_ - more, bottom = to_ + more;
    const Vec2 side[] = {{-reach, top.y}, top, bottom, {-reach, bottom.y}};
    painter.polygon(side, DUSK.with_alpha(.2f));
    for (int i = 0; i < RAYS; ++i) {
        // Rays whose number divides by three spread .055 radians to either side, the rest .03;
        // with 22 rays, the wide numbers 21 and 0 are neighbours.
        const float angle = 2 * PI * float(i) / RAYS, half = i % 3 ? .03f : .055f;
        const auto at = [&](float turn, float radius) {
            return meeting + Vec2{std::cos(angle + turn), std::sin(angle + turn)} * radius;
        };
        const Vec2 ray[] = {at(0, .14f * reach), at(-half, reach), at(half, reach)};
        painter.polygon(ray, DUSK.with_alpha(.12f));
    }
}

} // namespace ui
