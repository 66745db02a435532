/*
 * Paints a night landscape back to front: a gradient sky, stars, a moon, three ridges and a
 * lantern in the colour it was given. The map index picks one of four colour sets with its shape
 * and also seeds the generator, so every redraw gives the same picture. Stars and ridges draw from
 * that one generator in turn, so one more number used for the stars would change all the hills.
 */
#include "ui/run/event_scenery.h"

#include "base/random.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

struct Land {
    Color sky, haze, far, middle, near;
    enum Shape { FIRS, CHIMNEYS, SCALES } shape;
};

// The wood of lights, the works that never stop, the dragon's back, and above.
constexpr Land LANDS[] = {
    {rgb(0x10123a), rgb(0x41588f), rgb(0x2b3f70), rgb(0x1b2a55), rgb(0x0e1634), Land::FIRS},
    {rgb(0x14162f), rgb(0x3f6a74), rgb(0x2c4a58), rgb(0x1d3242), rgb(0x0f1a28), Land::CHIMNEYS},
    {rgb(0x1b1036), rgb(0x74427f), rgb(0x4c2c63), rgb(0x311c49), rgb(0x190e2c), Land::SCALES},
    {rgb(0x201540), rgb(0xa3714a), rgb(0x5d4468), rgb(0x3b2b50), rgb(0x1d1530), Land::SCALES},
};

/// A ridge with what stands on it, from edge to edge.
void ridge(Painter& painter, Vec2 all, float height, float step, const Color& color,
           Land::Shape shape, base::Random& random)
{
    const float ground = all.y - height;
    painter.rect({0, ground, all.x, height}, color);
    // Starts a step outside the left edge and runs past the right one, so that the edges are not
    // left bare. With a step of 56 the next shape stands 33.6 to 61.6 further on.
    for (float x = -step; x < all.x + step; x += step * (.6f + float(random.real()) * .5f)) {
        const float tall = step * (1.1f + float(random.real()) * 1.5f);
        const float wide = step * (shape == Land::CHIMNEYS ? .16f : .42f);
        // A little below the top of the ridge, so that the shapes are rooted in it.
        const Vec2 foot{x, ground + 6};
        if (shape == Land::CHIMNEYS) {
            painter.rect({foot.x - wide, foot.y - tall, wide * 2, tall}, color);
            painter.rect({foot.x - wide * 1.4f, foot.y - tall, wide * 2.8f, step * .12f}, color);
            painter.rect({foot.x + wide, foot.y - tall * .45f, wide * 3, tall * .45f}, color);
        } else {
            // The tip moves by more than half the base, so a scale hangs over its own right foot.
            const float lean = shape == Land::SCALES ? wide * 1.1f : 0;
            const Vec2 corners[] = {
                {foot.x - wide, foot.y}, {foot.x + lean, foot.y - tall}, {foot.x + wide, foot.y}};
            painter.polygon(corners, color);
        }
    }
}

} // namespace

void EventScenery::draw(Painter& painter)
{
    const Vec2 all = size();
    // An index of 7 takes the last land but seeds with 12, not with the 8 of index 3.
    const Land& land = LANDS[std::clamp(map_index_, 0, 3)];
    painter.clip(area());
    painter.rect(area(), {land.sky, land.haze});
    base::Random random(uint64_t(map_index_) + 5); // always the same hill
    for (int i = 0; i < 70; ++i) {
        const Vec2 at{float(random.real()) * all.x, float(random.real()) * all.y * .55f};
        painter.disc(at, .6f + float(random.real()) * 1.1f,
                     WHITE.with_alpha(.2f + float(random.real()) * .5f));
    }
    const Vec2 moon{all.x * .2f, all.y * .3f};
    painter.glow(moon, 330, rgb(0xdfe8ff, .3f), rgb(0xdfe8ff, 0));
    painter.disc(moon, 84, rgb(0xf4f6ff));
    painter.disc(moon + Vec2{-24, -14}, 13, rgb(0xdde3f5));
    painter.disc(moon + Vec2{26, 22}, 20, rgb(0xe3e8f8));

    // Far to near: each ridge is lower, has wider steps and covers part of the one before.
    ridge(painter, all, all.y * .34f, 56, land.far, land.shape, random);
    ridge(painter, all, all.y * .22f, 92, land.middle, land.shape, random);
    ridge(painter, all, all.y * .09f, 150, land.near, land.shape, random);

    const Vec2 lantern{all.x * .27f, all.y * .73f};
    painter.glow(lantern, 300, light_.with_alpha(.55f), light_.with_alpha(0));
    painter.line(lantern, {lantern.x, all.y * .95f}, 7, INK);
    painter.box(
        {.fill = {light_.lightened(.4f), light_}, .border = 4, .border_color = INK, .radius = 12},
        {lantern.x - 22, lantern.y - 30, 44, 58});
    painter.line(lantern + Vec2{0, -30}, lantern + Vec2{0, -42}, 4, INK);
}

} // namespace ui
