/*
 * Surrounds a pack with a glow, turning rays and rising sparks, all blended additively, and keeps
 * them pulsing. The constructor sizes the parts from the pack; `on_frame` then drives the tint,
 * scale and rotation of the pictures from one clock, `time_`, while the particles run on their
 * own.
 */
#include "ui/reward/pack_aura.h"

#include "ui/reward/pack_fx.h"

#include <cmath>

namespace ui {

using namespace kit;

PackAura::PackAura(bool rainbow, Vec2 pack) : rainbow_(rainbow), glow_(add<Picture>())
{
    fill();
    const auto light_at = [&](Picture& picture, const char* name, Vec2 size) {
        picture.texture(FxLayer::picture(name)).stretch(Stretch::FILL).blend(Blend::ADDITIVE);
        picture.place(MIDDLE, {-size.x / 2, -size.y / 2, size.x, size.y});
    };
    light_at(glow_, "light_01", {pack.x * 2, pack.y * 1.7f});
    const float reach = pack.y * (rainbow ? 1.9f : 1.6f);
    for (const char* name : {"star_07", "star_08"}) {
        // Only a rainbow has the second ray. For a pack 200 high the rainbow's rays are 380 and
        // 437 wide, the single plain one 320.
        if (!rays_.empty() && !rainbow)
            break;
        const float width = reach * (1 + .15f * float(rays_.size()));
        rays_.push_back(&add<Picture>());
        light_at(*rays_.back(), name, {width, width});
    }
    const Texture star = FxLayer::picture("star_06");
    ParticleRecipe stars{.picture = star,
                         .amount = rainbow ? 26 : 16,
                         .lifetime = 1.4f,
                         .prerun = 1,
                         .from = {.shape = Emission::RECT, .extents = pack * .52f},
                         .direction = -90,
                         .spread = 25,
                         .speed = {30, 80},
                         .gravity = {},
                         .size = FxLayer::sizes(star, {12, 30}),
                         .size_over_life = {0, 1, .6f, 0},
                         .color_over_life = {{0, CLEAR}, {.3f, WHITE}, {1, Color{1, .82f, .3f, 0}}},
                         .blend = Blend::ADDITIVE};
    if (rainbow) {
        // The golden end would tint the rainbow, so these sparks fade from white and keep their
        // start colours.
        stars.color_over_life = {{0, CLEAR}, {.3f, WHITE}, {1, CLEAR}};
        stars.start_colors = PackFx::rainbow();
    }
    add<Particles>(std::move(stars)).place(MIDDLE, {}).depth(1);
    on_frame(0);
    every_frame(true);
}

Color PackAura::light(float shift) const
{
    // The hue goes round once in about 2.2 s, and `shift` sets the second ray half a circle off.
    return rainbow_ ? Color::hsv(.45f * time_ + shift, .55f, 1) : Color{1, .82f, .3f};
}

void PackAura::on_frame(double seconds)
{
    time_ += float(seconds);
    // Swings between 0 and 1, which takes the glow's alpha from .5 to .8 and its scale from .96 to
    // 1.04.
    const float pulse = .5f + .5f * std::sin((rainbow_ ? 4 : 3) * time_);
    glow_.tint(light(0).with_alpha(.5f + .3f * pulse)).scale(.96f + .08f * pulse);
    for (size_t i = 0; i < rays_.size(); ++i)
        rays_[i]
            ->tint(light(.5f * float(i)).with_alpha(.3f + .25f * pulse))
            .rotation(float(i) * .39f + time_ * (i % 2 ? -.35f : .25f));
}

} // namespace ui
