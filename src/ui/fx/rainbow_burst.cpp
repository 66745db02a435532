/*
 * Sets off a burst of light in all hues at one point: two white flashes, five coloured rings that
 * spread one after another, and a spray of small bits. The function hands everything to the layer
 * at once and keeps nothing itself. Lengths and speeds are multiples of `size`, so the burst looks
 * alike at any scale, while its times stay the same.
 */
#include "ui/fx/rainbow_burst.h"

namespace ui {

using namespace kit;

namespace {

constexpr float STRENGTH = .7f; // saturation and opacity
constexpr int HUES = 7;

// Translucent, for the rings, which lie over each other.
Color rainbow(float hue)
{
    return Color::hsv(hue, STRENGTH, 1, STRENGTH);
}

} // namespace

void rainbow_burst(const FxLayer& layer, Vec2 at, float size)
{
    const Color white = WHITE.with_alpha(STRENGTH);
    layer.burst({.picture = "flare_01",
                 .at = at,
                 .color = white,
                 .from = .2f * size,
                 .to = .9f * size,
                 .seconds = .5});
    layer.burst({.picture = "star_09",
                 .at = at,
                 .color = white,
                 .from = .3f * size,
                 .to = size,
                 .seconds = .6,
                 .spin = .6f});
    const char* const rings[] = {"circle_03", "circle_05", "circle_01", "circle_02", "circle_04"};
    // Each ring starts .05 s later, lasts longer and grows wider than the one before: the first
    // reaches `size` at .6 s, the fifth twice that at .2 + .92 = 1.12 s. Hues go in steps of .2 up
    // to .8, as 1 would be red again.
    for (int ring = 0; ring < 5; ++ring)
        layer.burst({.picture = rings[ring],
                     .at = at,
                     .color = rainbow(.2f * float(ring)),
                     .from = .1f * size,
                     .to = (1 + .25f * float(ring)) * size,
                     .seconds = .6 + .08 * ring,
                     .delay = .05 * ring});
    // Seven hues in three shapes with 4 bits each make 84 bits.
    for (int hue = 0; hue < HUES; ++hue)
        for (const char* bit : {"star_06", "star_08", "circle_05"}) {
            // Opaque, unlike the rings; the ramp below takes care of the fading.
            const Color color = Color::hsv(float(hue) / HUES, STRENGTH, 1);
            layer.spray(
                at,
                {.picture = bit,
                 .amount = 4,
                 .lifetime = 1,
                 .widths = {.03f * size, .08f * size},
                 .speed = {.4f * size, 1.1f * size},
                 .damping = {.6f * size, .9f * size},
                 .colors = {{0, color}, {.6f, color.with_alpha(.8f)}, {1, color.with_alpha(0)}}});
        }
}

} // namespace ui
