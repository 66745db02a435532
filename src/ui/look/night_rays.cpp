/*
 * Stacks a dark ground, turning rays, a round glow and drifting stars. Rays and glow are painted
 * in white and fade to clear; their colour comes from the tint, so light() changes it by tweens
 * without new shapes. The layers add their light to what is below them.
 */
#include "ui/look/night_rays.h"

#include "ui/look/palette.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float REACH = 1100;

class Glow : public Control {
protected:
    void draw(Painter& painter) override
    {
        painter.glow(area().center(), size().x / 2, WHITE.with_alpha(.5f), CLEAR);
    }
};

} // namespace

class NightRays::Rays : public Control {
protected:
    void draw(Painter& painter) override
    {
        constexpr int COUNT = 16;
        constexpr float TURN = 2 * PI / COUNT;
        const Vec2 center = area().center();
        const auto at = [&](float angle, float radius) {
            return center + Vec2{std::cos(angle), std::sin(angle)} * radius;
        };
        for (int i = 0; i < COUNT; ++i) {
            // A ray has 22.5 degrees to itself. Every third from the first spreads 6.75 degrees to
            // either side, the others 4.5, so dark gaps remain between them.
            const float angle = TURN * float(i), half = TURN * (i % 3 ? .2f : .3f);
            // The tip lies 40 from the centre and is the only corner with colour, so a ray fades
            // towards its far end.
            const Vec2 corners[] = {at(angle, 40), at(angle - half, REACH),
                                    at(angle + half, REACH)};
            const Color colors[] = {WHITE.with_alpha(.34f), CLEAR, CLEAR};
            painter.polygon(corners, colors);
        }
    }
};

NightRays::NightRays(Vec2 center) : rays_(add<Rays>()), glow_(add<Glow>())
{
    fill();
    // A square around the given point, since the rays are drawn from the centre of their own area.
    rays_.place({center.x - REACH, center.y - REACH, 2 * REACH, 2 * REACH});
    glow_.place({center.x - 620, center.y - 620, 1240, 1240});
    rays_.blend(Blend::ADDITIVE).tint(SECOND_TEXT.with_alpha(.3f));
    glow_.blend(Blend::ADDITIVE).tint(rgb(0x6a5cd0, .35f));
    const Texture star = Texture::load("assets/fx/particles/star_06.png");
    // The prerun is as long as a star's life, so the sky is filled from the first frame. Sizes
    // begin and end at 0, so that stars neither pop up nor vanish at once.
    stars_ = &add<Particles>({.picture = star,
                              .amount = 16,
                              .lifetime = 4,
                              .prerun = 4,
                              .from = {.shape = Emission::RECT, .extents = {640, 340}},
                              .speed = {2, 8},
                              .gravity = {},
                              .spin = {-12, 12},
                              .size = {.03f, .1f},
                              .size_over_life = {0, 1, .7f, 1, 0},
                              .color = SECOND_TEXT,
                              .blend = Blend::ADDITIVE});
    stars_->position({640, 360});
    every_frame(true);
}

void NightRays::light(const Color& color, float strength, double seconds)
{
    // Strength 0 leaves the rays at an alpha of .25, and 1 brings them to .7. The glow goes from
    // .3 to .7, while the stars take only the colour.
    tween(rays_).tint(color.with_alpha(.25f + .45f * strength), seconds, SINE_OUT);
    tween(*stars_).tint(color.lightened(.4f), seconds);
    tween(glow_).tint(color.with_alpha(.3f + .4f * strength), seconds, SINE_OUT);
}

void NightRays::draw(Painter& painter)
{
    // Wider than the sheet, for windows of other proportions.
    painter.rect(area().grown(800), {rgb(0x17143c), rgb(0x0c0a22)});
}

void NightRays::on_frame(double seconds)
{
    // Scaled by the time passed, so the turn is equally fast at any frame rate.
    rays_.rotation(rays_.rotation() + .05f * float(seconds));
}

} // namespace ui
