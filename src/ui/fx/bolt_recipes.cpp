/*
 * Draws lightning that falls from above the layer. One strike at a point joins a streak, a jagged
 * bolt, a flash, bursts and sparks; the larger recipes call it again and again at set times. The
 * delayed calls hold copies of the layer and the points, since they run after the recipe has
 * returned.
 */
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

#include "base/random.h"

namespace ui::recipes {

using namespace kit;

namespace {

constexpr double FIRST_STRIKE_SEC = .2, STRIKE_GAP_SEC = .11;
// Offsets from the board's centre, struck in this order when there are no targets.
constexpr Vec2 EMPTY_BOARD[] = {{-420, -20}, {210, 30}, {-210, 40}, {420, -30}, {0, 0}};

/// Grows for a moment, stands, and fades; `reveal` and `fade` are shares of its whole time.
void bolt(const FxLayer& layer, Vec2 from, Vec2 to, float width, double reveal, double hold,
          double fade)
{
    const double seconds = reveal + hold + fade;
    // The three times come in as seconds and become shares here. With .07, .06 and .32 the whole
    // is .45: the bolt is full at about .16 of it and fades from about .29. Reveal and fade must
    // be above zero, as both end up in divisors.
    const float grown = float(reveal / seconds), fading = float((reveal + hold) / seconds);
    // The lightning is built once, when the drawing is set up, and kept by it for its whole life.
    layer.draw({}, seconds, [=, lightning = Lightning(from, to)](Painter& painter, float progress) {
        lightning.draw(painter, std::min(1.f, progress / grown),
                       1 - std::clamp((progress - fading) / (1 - fading), 0.f, 1.f), width);
    });
}

} // namespace

void strike(const FxLayer& layer, Vec2 at)
{
    // Starts 30 above the layer's top edge and up to 70 to either side, so strikes on one point
    // differ in slant.
    const Vec2 from{at.x + random_between(-70, 70), -30};
    const Vec2 way = at - from;
    base::Random& random = base::cosmetic_random();
    const char* streak = random.chance(50) ? "spark_05" : "spark_06";
    // The height is stretched to the length of the way, while the width depends on the picture
    // alone and does not grow with distance.
    const float width = .75f * FxLayer::picture(streak).size().x;
    Picture& light = layer.sprite(streak, mix(from, at, .5f), {width, way.length()}, {.65f, .8f, 1},
                                  way.angle() - PI / 2);
    // Half of the streaks are mirrored, for more variety from two pictures.
    light.opacity(0).scale(Vec2{random.chance(50) ? -1.f : 1.f, 1});
    // Flares, dips to .45, flares again and dies away, .43 seconds in all, nearly as long as the
    // bolt beside it.
    layer.tween(light)
        .opacity(1, .05)
        .then()
        .opacity(.45f, .04)
        .then()
        .opacity(1, .04)
        .then()
        .opacity(0, .3)
        .free();
    bolt(layer, from, at, 1, .07, .06, .32);
    layer.flash({.85f, .92f, 1, .35f}, 0, .12);

    // The bursts and sparks wait .05, when the streak reaches full brightness.
    layer.burst({"flare_01", at, {.35f, .5f, 1, .7f}, 280, 340, .6, 0, .05});
    layer.burst({"circle_02", at, {.6f, .8f, 1, .6f}, 60, 380, .22, 0, .05});
    layer.burst({"spark_02", at, {.7f, .85f, 1}, 200, 320, .35, .4f, .05});
    layer.burst({"star_08", at, {.62f, .55f, 1}, 120, 330, .3, 0, .05});
    layer.burst({"flare_01", at, WHITE, 60, 190, .12, 0, .05});
    layer.spray(at, {.picture = "trace_01",
                     .amount = 22,
                     .widths = {34, 80},
                     .delay = .05,
                     .speed = {300, 700},
                     .gravity = {0, 700},
                     .damping = {500, 900},
                     .aligned = true,
                     .sizes = {1, .2f},
                     .colors = {{0, WHITE}, {.4f, {.6f, .8f, 1, .9f}}, {1, {.3f, .4f, 1, 0}}}});
}

void thunder(const FxLayer& layer, const EffectAim& aim)
{
    std::vector<Vec2> points = aim.targets;
    if (points.empty())
        for (const Vec2 offset : EMPTY_BOARD)
            points.push_back(aim.board_center + offset);
    // The last argument grows with the number of strikes: five points give 1.05, while the fifth
    // strike starts at .64.
    layer.flash({.02f, .03f, .1f, .5f}, .16, .4, 0, .5 + STRIKE_GAP_SEC * double(points.size()));
    for (size_t i = 0; i < points.size(); ++i)
        layer.after(FIRST_STRIKE_SEC + STRIKE_GAP_SEC * double(i),
                    [layer, at = points[i]] { strike(layer, at); });
}

void heaven_strike(const FxLayer& layer, const EffectAim& aim)
{
    constexpr double CHARGE_SEC = .35;
    // One place takes the blow, even when there are several targets.
    const Vec2 at = aim.targets_or_board().front();
    layer.flash({0, 0, .05f, .8f}, CHARGE_SEC, .5, 0, 1);
    layer.burst({"spark_04", {at.x, 0}, {.6f, .75f, 1}, 200, 620, CHARGE_SEC + .1, .4f});
    for (const double flicker : {.05, .16, .26}) // light that looks for its way down
        layer.after(flicker, [layer, at] {
            // The start is chosen when the flicker begins, so each one comes down from somewhere
            // else.
            bolt(layer, {at.x + random_between(-90, 90), -40}, at, .7f, .05, .02, .09);
        });
    layer.after(CHARGE_SEC, [layer, at] {
        bolt(layer, {at.x, -60}, at, 4, .08, .35, .5);
        layer.flash({.7f, .82f, 1, .6f}, 0, .2, 0, .03);
        strike(layer, at);
    });
    // Aftershocks at .47, .6, .73 and .86, scattered around the main blow while its bolt, .93
    // long, still stands.
    for (int i = 0; i < 4; ++i)
        layer.after(CHARGE_SEC + .12 + .13 * i, [layer, at] {
            strike(layer, at + Vec2{random_between(-360, 360), random_between(-40, 160)});
        });
}

} // namespace ui::recipes
