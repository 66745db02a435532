/*
 * Plays a scene of .8 seconds in which a dark picture turns into the lit one. light_up() loads the
 * dark layers and sets the clock to zero, on_frame() advances it and plays the sounds, and draw()
 * works out the picture from time_. finish() jumps to the end, where the lit picture is drawn by
 * itself. A scene that has not been started stands there from the beginning.
 */
#include "ui/run/gate_scene.h"

#include "ui/app.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

// All of it in pixels of the picture.
constexpr Vec2 MOON{648, 190};
constexpr float MOON_SIZE = 430, MOON_RISES = 330, MIDDLE = 648;
// The pairs begin at .3, .43 and .56 seconds, so the last one is fully bright at .7, while the lit
// picture already melts in from .65. Longer steps need a larger SECONDS, or finish() cuts them
// off.
constexpr double RISE_SEC = .5, FIRST_LANTERN = .3, NEXT_LANTERN = .13, LANTERN_SEC = .14,
                 MELT_SEC = .15;

struct Pair {
    float aside, height, radius;
};
constexpr Pair LANTERNS[] = {{322, 603, 130}, {256, 478, 92}, {93, 385, 58}}; // from the foot up

/// How much of a step that begins at `begin` has happened.
float share_of(double time, double begin, double seconds)
{
    return float(std::clamp((time - begin) / seconds, 0., 1.));
}

} // namespace

void GateScene::light_up()
{
    sky_ = Texture::load("assets/map/god_sky.png");
    moon_ = Texture::load("assets/map/god_moon.png");
    stairs_ = Texture::load("assets/map/god_stairs.png");
    time_ = 0;
    lit_pairs_ = 0;
    every_frame(true);
    redraw();
}

void GateScene::finish()
{
    time_ = SECONDS;
    every_frame(false);
    redraw();
}

void GateScene::on_frame(double seconds)
{
    time_ += seconds;
    if (lit_pairs_ < int(std::size(LANTERNS)) &&
        time_ >= FIRST_LANTERN + NEXT_LANTERN * lit_pairs_) {
        ++lit_pairs_;
        app().sfx.play("burn");
    }
    if (time_ >= SECONDS)
        finish();
    redraw();
}

void GateScene::draw(Painter& painter)
{
    const Vec2 own = lit_.size();
    if (own.x <= 0)
        return;
    // The larger ratio makes the picture cover the whole area; what sticks out is shared between
    // both sides and clipped.
    const float scale = std::max(size().x / own.x, size().y / own.y);
    painter.clip(area());
    painter.move((size() - own * scale) / 2);
    painter.scale({scale, scale});
    const Rect all{0, 0, own.x, own.y};
    if (time_ >= SECONDS) {
        painter.picture(lit_, all);
        return;
    }
    // The cube slows the moon toward the end: after .25 seconds left is .5, risen is .875 and the
    // moon stands about 41 pixels below its goal.
    const float left = 1 - share_of(time_, 0, RISE_SEC), risen = 1 - left * left * left;
    const Vec2 moon = MOON + Vec2{0, MOON_RISES * (1 - risen)};
    painter.picture(sky_, all);
    painter.glow(moon, 430, rgb(0xf0a8c8, .4f * risen), rgb(0xf0a8c8, 0));
    painter.picture(moon_, {moon.x - MOON_SIZE / 2, moon.y - MOON_SIZE / 2, MOON_SIZE, MOON_SIZE});
    painter.picture(stairs_, all);
    for (size_t i = 0; i < std::size(LANTERNS); ++i) {
        const Pair& pair = LANTERNS[i];
        const float share = share_of(time_, FIRST_LANTERN + NEXT_LANTERN * double(i), LANTERN_SEC);
        for (const float side : {-1.f, 1.f})
            draw_lantern_light(painter, {MIDDLE + side * pair.aside, pair.height}, pair.radius,
                               share);
    }
    painter.picture(lit_, all, WHITE.with_alpha(share_of(time_, SECONDS - MELT_SEC, MELT_SEC)));
}

/// The lit picture around one lantern, melting into the dark one.
void GateScene::draw_lantern_light(Painter& painter, Vec2 lantern, float radius, float share)
{
    if (share <= 0)
        return;
    constexpr int CORNERS = 24;
    std::array<Painter::MeshCorner, 2 * CORNERS + 1> corners;
    std::array<uint16_t, 9 * CORNERS> triangles;
    // The texture coordinates come from the place in the picture itself, so the lit patch lies
    // exactly over the same spot of the dark one.
    const auto corner = [&](Vec2 at, float alpha) {
        return Painter::MeshCorner{
            at, {at.x / lit_.size().x, at.y / lit_.size().y}, WHITE.with_alpha(alpha)};
    };
    corners[2 * CORNERS] = corner(lantern, share);
    size_t next = 0;
    for (int i = 0; i < CORNERS; ++i) {
        const float angle = float(i) * 2 * float(M_PI) / CORNERS;
        const Vec2 ray = Vec2{std::cos(angle), std::sin(angle)} * radius;
        corners[size_t(i)] = corner(lantern + ray * .45f, share);
        corners[size_t(CORNERS + i)] = corner(lantern + ray, 0);
        const int after = (i + 1) % CORNERS;
        // One triangle of the bright middle and two of the ring that fades out. For i = 23 after
        // is 0, which closes the circle: (48, 23, 0), (23, 47, 24), (23, 24, 0).
        for (const int index :
             {2 * CORNERS, i, after, i, CORNERS + i, CORNERS + after, i, CORNERS + after, after})
            triangles[next++] = uint16_t(index);
    }
    painter.mesh(lit_, corners, triangles);
}

} // namespace ui
