/*
 * Shows a pack as two clipped pieces of the same picture, with a light behind the cut. The owner
 * calls tear to throw the top off and raise the light, then drop to let the rest sink and fade.
 */
#include "ui/reward/torn_pack.h"

#include "ui/fx/light_shaft.h"
#include "ui/reward/pack_picture.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float CUT = .2f; // of the pack's height

} // namespace

// size_ has to stay declared before the pieces, because add_piece reads it while they are being
// initialized.
TornPack::TornPack(const run::PackInfo& pack, Vec2 size, std::optional<Color> light)
    : size_(size), light_(add<LightShaft>(size.x, light)),
      lower_(add_piece(pack, size.y * CUT, size.y * (1 - CUT))),
      upper_(add_piece(pack, 0, size.y * CUT))
{
    this->size(size);
    light_.place({size.x / 2, size.y * CUT + 6, 0, 0}).opacity(0);
}

Control& TornPack::add_piece(const run::PackInfo& pack, float top, float height)
{
    Control& piece = add<Control>();
    piece.clip().place({0, top, size_.x, height});
    // Shifted up by the piece's own offset, so both windows show matching parts of one picture.
    piece.add<PackPicture>(pack).place({0, -top, size_.x, size_.y});
    return piece;
}

Vec2 TornPack::mouth() const
{
    return position() + Vec2{size_.x / 2, size_.y * CUT};
}

void TornPack::tear(const Pace& pace, float brightness, double seconds)
{
    pace.tween(upper_).run(1, [&top = upper_](float t) {
        // The top hops up a little, then falls 320 while it sways. The -.226 cancels .4 * sin(.6),
        // so it starts without a tilt. It stays opaque until t = .55.
        const float sway = 2.5f * PI * t;
        top.position(Vec2{34 * std::sin(sway) + 90 * t, -12 * std::sin(PI * t) + 320 * t * t});
        top.rotation(.4f * std::sin(sway + .6f) - .226f + .5f * t);
        top.opacity(std::min(1.f, (1 - t) / .45f));
    });
    pace.tween(light_).opacity(brightness, .12);
    pace.tween(light_).scale(1.15f, seconds, QUAD_IN).from(Vec2{.8f, .45f});
}

void TornPack::drop(const Pace& pace)
{
    pace.tween(lower_).y(lower_.position().y + 40, .25).opacity(0, .25);
    pace.tween(light_).opacity(0, .25);
}

} // namespace ui
