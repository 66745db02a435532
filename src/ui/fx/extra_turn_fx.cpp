/*
 * Plays a fan of light strokes through one point, each a coloured streak with a white core, a
 * flare and a few stars, and closes with one larger burst. Nothing waits for anything else: the
 * whole sequence is laid out at once in the first call, and the delays handed down from stroke to
 * stroke set the order.
 */
#include "ui/fx/extra_turn_fx.h"

namespace ui {

using namespace kit;

namespace {

constexpr int SLASHES = 7;
constexpr double INTERVAL = .07;
constexpr float LENGTH = 1500, SIDEWAYS = 26;
// Taken in turn by `i % 3`, so seven slashes use 0, 1, 2, 0, 1, 2, 0; another number of colours
// needs another divisor.
constexpr Color COLORS[] = {{1, .95f, .7f}, {.75f, .95f, 1}, {1, .8f, .95f}};
constexpr Color WARM{1, .95f, .75f};

void blade(const FxLayer& layer, const char* picture, Vec2 at, float width, const Color& color,
           float angle, double delay)
{
    // The picture's long side is its height, so a quarter turn lays it along `angle`.
    Picture& light = layer.sprite(picture, at, {width, LENGTH}, color, angle + PI / 2);
    // Starts without length and unseen; it shoots out to full length, rests, then thins to nothing
    // and frees itself .44 seconds after its delay.
    light.scale({1, 0}).opacity(0);
    layer.tween(light)
        .pause(delay)
        .call([&light] { light.opacity(1); })
        .then()
        .scale(Vec2{1, 1}, .08, QUART_OUT)
        .then()
        .pause(.06)
        .then()
        .scale(Vec2{0, 1}, .3, QUAD_IN)
        .opacity(0, .3)
        .free();
}

void slash(const FxLayer& layer, Vec2 center, float angle, const Color& color, double delay)
{
    // Shifted across the stroke, not along it, so the blades don't all meet in one point.
    const Vec2 at = center + Vec2::polar(angle + PI / 2, random_between(-SIDEWAYS, SIDEWAYS));
    blade(layer, "trace_01", at, 110, color, angle, delay);
    blade(layer, "trace_06", at, 44, WHITE, angle, delay);
    layer.burst({.picture = "spark_01",
                 .at = at,
                 .color = color,
                 .from = 30,
                 .to = 150,
                 .seconds = .25,
                 .spin = .8f,
                 .delay = delay + .03});
    // Stars leave at right angles to the blade; the spray wants degrees, hence the conversion.
    layer.spray(at, {.picture = "star_04",
                     .amount = 10,
                     .lifetime = .4f,
                     .widths = {11, 18},
                     .delay = delay + .03,
                     .direction = (angle + PI / 2) * 180 / PI,
                     .spread = 50,
                     .speed = {200, 520},
                     .gravity = {},
                     .colors = {{0, color}, {.6f, color}, {1, color.with_alpha(0)}}});
}

} // namespace

void ExtraTurnFx::play(const FxLayer& layer, Vec2 at)
{
    // A stroke looks the same after half a turn, so PI covers all directions. Seven strokes lie
    // about .45 radians apart; two neighbours can close in by .3 at most and so never swap places.
    const float first = random_between(0, PI);
    for (int i = 0; i < SLASHES; ++i)
        slash(layer, at, first + PI * float(i) / SLASHES + random_between(-.15f, .15f),
              COLORS[i % 3], INTERVAL * i);

    // .07 * 6 + .04 = .46: the last blade, begun at .42, is still growing when the finish sets in.
    const double finish = INTERVAL * (SLASHES - 1) + .04;
    layer.burst({.picture = "star_08",
                 .at = at,
                 .color = {1, 1, .9f},
                 .from = 60,
                 .to = 320,
                 .seconds = .45,
                 .spin = .5f,
                 .delay = finish});
    layer.burst({.picture = "circle_03",
                 .at = at,
                 .color = WARM,
                 .from = 40,
                 .to = 360,
                 .seconds = .5,
                 .delay = finish});
    layer.spray(at, {.picture = "star_04",
                     .amount = 28,
                     .lifetime = .55f,
                     .widths = {16, 26},
                     .delay = finish,
                     .speed = {260, 620},
                     .gravity = {},
                     .damping = {300, 500},
                     .colors = {{0, WARM}, {.6f, WARM}, {1, WARM.with_alpha(0)}}});
}

} // namespace ui
