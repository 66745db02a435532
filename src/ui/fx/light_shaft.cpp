/*
 * Paints a fan of swaying light rays and uses it for a chest that trembles before opening. The
 * shaft counts its own time and redraws on every frame, since its shape depends on that time
 * alone. The chest scene adds the shaft, shakes the chest while the light grows, and clears up at
 * the end.
 */
#include "ui/fx/light_shaft.h"

#include "battle/data/rarity.h"
#include "ui/app.h"
#include "ui/look/palette.h"

#include <cmath>

namespace ui {

using namespace kit;

LightShaft::LightShaft(float mouth_width, std::optional<Color> color)
    : width_(mouth_width), color_(color)
{
    blend(Blend::ADDITIVE).every_frame(true);
}

void LightShaft::on_frame(double seconds)
{
    time_ += float(seconds);
    redraw();
}

void LightShaft::draw(Painter& painter)
{
    constexpr int RAYS = 9;
    constexpr float MIDDLE = (RAYS - 1) / 2.f;
    for (int i = 0; i < RAYS; ++i) {
        const float place = (float(i) - MIDDLE) / MIDDLE; // -1 at the left end of the mouth
        const float lean = .55f * place + .07f * std::sin(1.9f * time_ + 2.3f * float(i));
        // The outer rays are shorter: around 340 at the ends against 470 in the middle, each
        // swinging by 50. Adding `i` keeps neighbours out of step.
        const float length = 470 - 130 * std::abs(place) + 50 * std::sin(2.7f * time_ + float(i));
        const Vec2 foot{.4f * width_ * place, 0};
        const Vec2 far = foot + Vec2{std::sin(lean), -std::cos(lean)} * length;
        const float thin = width_ * (i % 2 ? .07f : .11f), wide = thin * 3.4f;
        const Color color = color_ ? *color_ : Color::hsv(float(i) / RAYS + .35f * time_, .8f, 1);
        const Color colors[] = {CLEAR, color.with_alpha(.75f), CLEAR, CLEAR};
        for (const float side : {-1.f, 1.f}) { // bright in the middle, and melting to both sides
            const Vec2 corners[] = {foot + Vec2{side * thin, 0}, foot, far,
                                    far + Vec2{side * wide, 0}};
            painter.polygon(corners, colors);
        }
    }
}

Task<> strain_chest(Control& chest, Vec2 lid, battle::Rarity rarity)
{
    constexpr double SECONDS = .8;
    const Color light = rarity_tint(rarity);
    Control& behind = chest.add<Control>(); // buttons and panels place what is directly in them
    behind.to_back();
    // No colour means a rainbow, which is kept for the rarities that count as game changers.
    LightShaft& shaft = behind.add<LightShaft>(
        160.f, battle::is_game_changer(rarity) ? std::nullopt : std::optional(light));
    shaft.place({lid.x, lid.y, 0, 0});
    tween(shaft).opacity(1, SECONDS, QUAD_IN).from(0);
    tween(shaft).scale(1, SECONDS, QUAD_IN).from(Vec2{.9f, .2f});
    app().sfx.play("pack_tension");
    // The shaking grows with t, from nothing to its full strength. The chest is held by reference
    // across this wait, so it must live until the task ends.
    co_await tween(chest).run(SECONDS, [&chest](float t) {
        chest.rotation(.06f * t * std::sin(55 * t))
            .scale(Vec2{1 + .06f * t, 1 - .05f * t * std::sin(27 * t)});
    });
    // The sines don't end at zero, so the chest is set straight here. Freeing the holder takes the
    // shaft with it.
    chest.rotation(0).scale(1);
    behind.free();
}

} // namespace ui
