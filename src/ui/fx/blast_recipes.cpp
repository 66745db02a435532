/*
 * Builds the fire and blast effects of the UI by stacking timed pieces on an FxLayer: picture
 * bursts, particle sprays, screen flashes, tweened sprites and shapes drawn by callback. Each
 * recipe reads what it needs from an EffectAim, such as the source, the targets or the board
 * centre, and issues its pieces in one go, with delays setting their timing. explode is the shared
 * core that the explosion variants and column_blast call at different sizes, while the breath and
 * burn effects build their own flames. The colour ramps and size curves at the top are shared, so
 * a change to one shows in several effects. Screen y grows downwards, so negative gravity makes
 * things rise.
 */
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

#include <algorithm>
#include <cmath>

namespace ui::recipes {

using namespace kit;

// Stops run from birth at 0 to death at 1, each with a colour whose last part is alpha. It ends at
// alpha 0 so that flames fade out instead of vanishing at once.
const Ramp FIRE_RAMP = {{0, {1, .97f, .65f, 1}},
                        {.3f, {1, .62f, .12f, .95f}},
                        {.65f, {.85f, .18f, .05f, .6f}},
                        {1, {.15f, .06f, .05f, 0}}};
// Passed as start_colors next to a fire or blast ramp, to vary the flames of one spray. Its stops
// give no alpha, since fading is left to the ramp.
const Ramp FIRE_HUES = {{0, {.6f, .25f, .15f}}, {.5f, {.95f, .55f, .3f}}, {1, {1, .95f, .8f}}};

namespace {

const Ramp BLAST_RAMP = {{0, {1, .98f, .85f, 1}},
                         {.2f, {1, .7f, .2f, 1}},
                         {.55f, {.85f, .33f, .07f, .5f}},
                         {1, {.3f, .08f, .02f, 0}}};
const Ramp STREAK_RAMP = {{0, {1, 1, .85f, 1}}, {.4f, {1, .7f, .2f, 1}}, {1, {1, .35f, .05f, 0}}};
// Keeps growing to the end, for blast flames that billow until their ramp has faded them. FLAME
// instead peaks early and shrinks to a tenth, like a tongue of fire burning out.
const Curve SWELLING = {.35f, 1, 1.06f, 1.13f, 1.19f, 1.25f};
const Curve FLAME = {.6f, 1, .7f, .4f, .1f};
// The sprays without a picture give their widths as multiples of this: 1.4f * DOT is 44.8.
constexpr float DOT = 32; // width of the soft dot that size factors of plain fire speak of

/// Flames, smoke, sparks: the larger each is, the fewer fill the same ground.
int patches(int amount, float size)
{
    // The count peaks at size 1 and drops on both sides: below 1 it shrinks with the size, above 1
    // with its inverse square root. For an amount of 26, size .8 gives 20, size 1 gives 26 and
    // size 2 gives 18, as fractions are cut off. A tiny size can therefore yield 0.
    return int(float(amount) * std::min(size, 1 / std::sqrt(size)));
}

void ring(const FxLayer& layer, Vec2 at, double seconds, float radius, const Color& color,
          float width, double delay = 0)
{
    // The callback is given the progress of the animation, so it may run after this function has
    // returned. Capturing by value copies the colour behind the reference; capturing by reference
    // could leave it dangling.
    layer.draw(
        at, seconds,
        [=](Painter& painter, float progress) {
            draw_fx_ring(painter, progress, radius, color, width);
        },
        delay);
}

void rays(const FxLayer& layer, Vec2 at, double seconds, float radius, const Color& color,
          int count)
{
    layer.draw(at, seconds, [=](Painter& painter, float progress) {
        draw_fx_rays(painter, progress, radius, color, count);
    });
}

/// Flames that rise from a point, as when a jet of fire reaches it.
void fire_column(const FxLayer& layer, Vec2 at, double delay)
{
    // Starts 40 below the point and rises through it, from a flat strip rather than a single spot.
    // The caller picks the delay so that the column lights when the jet gets there.
    layer.spray(at + Vec2{0, 40}, {.amount = 46,
                                   .lifetime = .75f,
                                   .widths = {1.4f * DOT, 3 * DOT},
                                   .delay = delay,
                                   .burst = .25f,
                                   .from = {.shape = Emission::RECT, .extents = {62, 16}},
                                   .spread = 14,
                                   .speed = {120, 320},
                                   .gravity = {0, -260},
                                   .sizes = FLAME,
                                   .colors = FIRE_RAMP,
                                   .start_colors = FIRE_HUES});
}

} // namespace

// A short ring, glow and star spray around the source, all tinted from aim.color, so one recipe
// serves any colour. Targets are ignored.
void pulse(const FxLayer& layer, const EffectAim& aim)
{
    ring(layer, aim.source, .4, 90, aim.color.lightened(.3f), 6);
    layer.burst({"circle_04", aim.source, aim.color.faded(.8f), 60, 190, .4});
    layer.spray(aim.source, {.picture = "star_06",
                             .amount = 14,
                             .widths = {.6f * DOT, 1.2f * DOT},
                             .speed = {90, 240},
                             .gravity = {0, 300},
                             .sizes = {1, .2f},
                             .colors = {{0, aim.color.lightened(.4f)}}});
}

// Lays smoke, flames, shock rings, streaks, embers and a bright core over one point. Size scales
// widths and launch speeds, while gravity, damping and lifetimes stay fixed, and patches thins the
// particles so that large blasts don't cost more of them.
void explode(const FxLayer& layer, Vec2 at, float size)
{
    // Only the glow bursts use the capped value; particles keep the full size. At size 2 the first
    // flare ends at 420 * 1.6 = 672 instead of 840.
    const float light = std::min(size, 1.6f); // that of the largest would fill the screen
    layer.burst({"flare_01", at, {1, .45f, .1f, .8f}, 320 * light, 420 * light, .75});
    // Smoke begins at alpha 0 and is densest a fifth into its life, so the puffs emerge from the
    // fire rather than popping up with it.
    layer.spray(at, {.picture = "smoke_04",
                     .amount = patches(8, size),
                     .lifetime = 1,
                     .widths = {110 * size, 190 * size},
                     .burst = .85f,
                     .speed = {40 * size, 110 * size},
                     .gravity = {0, -90},
                     .damping = {40, 80},
                     .spin = {-40, 40},
                     .sizes = {.5f, 1.3f},
                     .colors = {{0, {.2f, .15f, .12f, 0}},
                                {.2f, {.18f, .14f, .12f, .75f}},
                                {1, {.1f, .09f, .09f, 0}}},
                     .glows = false});
    // Two pictures share one recipe to keep the fire from looking uniform. Strong damping stops
    // the flames soon after launch, so they hang as a ball while SWELLING widens them.
    for (const char* flame : {"fire_01", "flame_02"})
        layer.spray(at, {.picture = flame,
                         .amount = patches(9, size),
                         .lifetime = .6f,
                         .widths = {90 * size, 170 * size},
                         .speed = {60 * size, 220 * size},
                         .gravity = {0, -150},
                         .damping = {300, 450},
                         .spin = {-220, 220},
                         .sizes = SWELLING,
                         .colors = BLAST_RAMP,
                         .start_colors = FIRE_HUES});
    layer.burst({"circle_02", at, {1, .6f, .2f, .85f}, 60 * light, 450 * light, .3});
    layer.burst({"circle_01", at, {1, .8f, .45f, .5f}, 40 * light, 300 * light, .3});
    layer.spray(at, {.picture = "trace_01",
                     .amount = patches(26, size),
                     .widths = {40 * size, 90 * size},
                     .speed = {450 * size, 900 * size},
                     .gravity = {0, 600},
                     .damping = {700, 1100},
                     .aligned = true,
                     .sizes = {1, .2f},
                     .colors = STREAK_RAMP});
    layer.spray(
        at,
        {.picture = "flare_01",
         .amount = patches(22, size),
         .lifetime = .9f,
         .widths = {24 * size, 50 * size},
         .speed = {250 * size, 600 * size},
         .gravity = {0, 380},
         .damping = {250, 400},
         .colors = {{0, {1, .9f, .5f, 1}}, {.5f, {1, .5f, .1f, .9f}}, {1, {.8f, .2f, .05f, 0}}}});
    layer.burst({"star_06", at, {1, .75f, .35f}, 80 * light, 320 * light, .3, .5f});
    layer.burst({"flare_01", at, {1, .95f, .8f}, 90 * light, 280 * light, .12});
}

void explosion(const FxLayer& layer, const EffectAim& aim)
{
    // One blast per target, or a single one at the source when there are none. The conditional
    // yields a temporary vector, which the range-for keeps alive for the whole loop.
    for (const Vec2 at : aim.targets.empty() ? std::vector{aim.source} : aim.targets)
        explode(layer, at);
}

void explosion_small(const FxLayer& layer, const EffectAim& aim)
{
    explode(layer, aim.source, .8f);
}

void explosion_medium(const FxLayer& layer, const EffectAim& aim)
{
    explode(layer, aim.source, 1.25f);
}

void explosion_large(const FxLayer& layer, const EffectAim& aim)
{
    // The later flash is given .25, the sum of the two times of the first, .05 + .2; keep these in
    // step when retiming.
    layer.flash({1, .8f, .5f, .5f}, .05, .2);
    layer.flash({1, .45f, .1f, .25f}, .1, .5, .25);
    explode(layer, aim.source, 2);
}

void column_blast(const FxLayer& layer, const EffectAim& aim)
{
    // The beam points 260 upwards unless a target lies farther off than that, and then it reaches
    // for the farthest one. A target 200 to the right leaves it pointing up, one 400 to the right
    // turns it. Its length is thus at least 260, so way can be normalized below.
    Vec2 end = aim.source - Vec2{0, 260};
    for (const Vec2 target : aim.targets)
        if ((target - aim.source).length() > (end - aim.source).length())
            end = target;
    // The sprite's long side is its height, hence the extra quarter turn: for a beam straight up
    // way.angle() is -PI / 2 and the sprite stays unrotated. Sprays take their direction in
    // degrees and without that turn, here -90.
    const Vec2 way = end - aim.source, middle = mix(aim.source, end, .5f);
    const float length = way.length(), angle = way.angle() + PI / 2,
                degrees = way.angle() * 180 / PI;
    explode(layer, aim.source, .7f);

    Picture& beam =
        layer.sprite("flare_01", middle, {200, length + 220}, {1, .85f, .5f, .95f}, angle);
    // Starts narrow and with no height, so the beam shoots open in .12 seconds before it fades.
    // The chain ends in free() so that the sprite doesn't linger on the layer.
    beam.scale(Vec2{.3f, 0});
    layer.tween(beam).scale(1, .12, QUART_OUT).then().opacity(0, .4).free();

    // Fire all along the beam.
    Emission along{.shape = Emission::POINTS};
    // Points are relative to the middle of the beam, where the sprays below are placed. Going .6
    // of the way to either side overshoots each end by a tenth: a beam of 260 gets fire up to 156
    // from its middle, though its half is 130. Across the beam they scatter by up to 40.
    for (int i = 0; i < 36; ++i)
        along.points.push_back(way * random_between(-.6f, .6f) +
                               way.normalized().side() * random_between(-40, 40));
    for (const char* flame : {"fire_01", "flame_02"})
        layer.spray(middle, {.picture = flame,
                             .amount = 18,
                             .lifetime = .6f,
                             .widths = {90, 160},
                             .burst = .9f,
                             .from = along,
                             .direction = degrees,
                             .spread = 25,
                             .speed = {80, 260},
                             .damping = {300, 450},
                             .spin = {-220, 220},
                             .sizes = SWELLING,
                             .colors = BLAST_RAMP,
                             .start_colors = FIRE_HUES});
    // Fast streaks leave the source in a narrow cone along the beam and tie the blast at its foot
    // to the burst at its far end.
    layer.spray(aim.source, {.picture = "trace_01",
                             .amount = 24,
                             .lifetime = .45f,
                             .widths = {40, 90},
                             .direction = degrees,
                             .spread = 12,
                             .speed = {900, 1500},
                             .damping = {600, 900},
                             .aligned = true,
                             .colors = STREAK_RAMP});
    layer.burst({"circle_02", end, {1, .6f, .2f, .85f}, 40, 300, .3});
}

void big_explosion(const FxLayer& layer, const EffectAim& aim)
{
    // Centred on the board whatever the source and targets are.
    const Vec2 at = aim.board_center;
    layer.flash({1, .8f, .5f, .95f}, .04, .25, 0, .05);
    layer.flash({1, .45f, .1f, .45f}, .1, .9, .39);
    layer.burst({"circle_05", at, {1, .85f, .55f}, 400, 850, .35});
    layer.burst({"star_09", at, {1, .8f, .45f}, 400, 850, .3, .3f});
    rays(layer, at, .7, 900, {1, .7f, .25f}, 16);
    // Three rings, each later, smaller, thinner and redder than the one before, read as a shock
    // wave that cools.
    ring(layer, at, .8, 1100, {1, .85f, .45f}, 40);
    ring(layer, at, .8, 900, {1, .55f, .15f}, 28, .08);
    ring(layer, at, .8, 700, {1, .3f, .08f}, 20, .18);
    layer.spray(at, {.amount = 80,
                     .lifetime = 1.1f,
                     .widths = {4 * DOT, 8 * DOT},
                     .from = {.shape = Emission::DISC, .radius = 60},
                     .speed = {300, 1100},
                     .damping = {500, 900},
                     .sizes = FLAME,
                     .colors = FIRE_RAMP,
                     .start_colors = FIRE_HUES});
    layer.spray(at, {.amount = 50,
                     .lifetime = 1,
                     .widths = {3 * DOT, 6 * DOT},
                     .burst = .6f,
                     .spread = 25,
                     .speed = {300, 700},
                     .damping = {250, 400},
                     .sizes = FLAME,
                     .colors = FIRE_RAMP,
                     .start_colors = FIRE_HUES});
    // Small embers without damping of their own: they fly far and the strong downward gravity
    // bends them into falling arcs.
    layer.spray(at, {.amount = 140,
                     .lifetime = 1.3f,
                     .widths = {.4f * DOT, .9f * DOT},
                     .speed = {600, 1500},
                     .gravity = {0, 900},
                     .sizes = FLAME,
                     .colors = FIRE_RAMP});
    // Smoke comes .35 late and from a wide disc, so that it is left hanging where the fire was
    // instead of hiding the first flash.
    layer.spray(at, {.amount = 24,
                     .lifetime = 1.4f,
                     .widths = {3.5f * DOT, 6 * DOT},
                     .delay = .35,
                     .burst = .6f,
                     .from = {.shape = Emission::DISC, .radius = 260},
                     .speed = {60, 200},
                     .gravity = {0, -120},
                     .colors = {{0, {.3f, .25f, .22f, 0}},
                                {.3f, {.22f, .19f, .17f, .35f}},
                                {1, {.12f, .1f, .1f, 0}}},
                     .glows = false});
}

namespace {

/// Tongues of fire that shoot out of a mouth and flicker: narrow there, broad at their ends.
void breathe(const FxLayer& layer, Vec2 mouth, Vec2 way)
{
    // Keep this odd. The lean below subtracts TONGUES / 2 in whole numbers, so 7 gives -3 to 3 and
    // a fan of -.225 to .225 radians around the aim, whereas 6 would give -3 to 2 and tilt it.
    constexpr int TONGUES = 7;
    constexpr float SEC = .75f, SHOOT_SEC = .11f;
    struct Tongue {
        float lean, length, phase;
    };
    // Random values are drawn once, here, and copied into the callback. Drawing them per frame
    // would make the tongues jump about instead of flickering smoothly.
    std::vector<Tongue> tongues;
    for (int i = 0; i < TONGUES; ++i)
        tongues.push_back({(float(i) - TONGUES / 2) * .075f, random_between(.85f, 1.15f),
                           random_between(0, 2 * PI)});
    layer.draw(mouth, SEC, [=](Painter& painter, float progress) {
        // Progress is turned back into seconds so that shooting out takes .11 seconds whatever SEC
        // is. Both values are clamped: out stays 1 once the tongues are full length, and fade
        // stays 1 until the last quarter second, being .5 at .625 seconds.
        const float time = progress * SEC, out = std::clamp(time / SHOOT_SEC, 0.f, 1.f);
        const float fade = std::clamp((SEC - time) / .25f, 0.f, 1.f);
        for (const Tongue& tongue : tongues) {
            // Sway and stretch run at different rates and with opposite phase signs, so a tongue
            // doesn't lean and lengthen in step.
            const float sway = .03f * std::sin(34 * time + tongue.phase);
            // The length of way sets the reach. With the random length and the stretch, a tip may
            // get to about 1.15 * 1.07 = 1.23 times that distance.
            const Vec2 tip =
                way.rotated(tongue.lean + sway) *
                (tongue.length * out * (1 + .07f * std::sin(27 * time - tongue.phase)));
            // A wide red blade lies under a shorter, thinner yellow one, which makes the hot core.
            // Both begin slightly behind the mouth.
            draw_blade(painter, tip * -.12f, tip, 74, {1, .3f, .04f, .75f * fade});
            draw_blade(painter, tip * -.06f, tip * .8f, 34, {1, .7f, .2f, .8f * fade});
        }
    });
}

} // namespace

void flame_breath(const FxLayer& layer, const EffectAim& aim)
{
    rays(layer, aim.source, .45, 150, {1, .6f, .15f}, 10);
    layer.flash({1, .45f, .1f, .22f}, .12, .5, 0, .35);
    // The aim is the average of the targets, or the board centre without any. The sum has to start
    // from zero when there are targets: (100, 0) and (300, 0) add up as (50, 0) + (150, 0) = (200,
    // 0).
    Vec2 goal = aim.targets.empty() ? aim.board_center : Vec2{};
    for (const Vec2 target : aim.targets)
        goal += target / float(aim.targets.size());
    const Vec2 way = goal - aim.source;
    // A way shorter than 8 gives no usable direction or reach, so the breath goes straight up. The
    // spray below repeats the test with -90 degrees; change both together or flames and tongues
    // will part.
    breathe(layer, aim.source, way.length() < 8 ? Vec2{0, -260} : way);
    layer.spray(aim.source, {.amount = 110,
                             .lifetime = .55f,
                             .widths = {1.6f * DOT, 3.4f * DOT},
                             .burst = 0,
                             .direction = way.length() < 8 ? -90 : way.angle() * 180 / PI,
                             .spread = 16,
                             .speed = {700, 1100},
                             .gravity = {0, -120},
                             .damping = {300, 500},
                             .sizes = FLAME,
                             .colors = FIRE_RAMP});
    // Each target catches fire after a delay that grows with its distance, as if the jet travelled
    // 1500 per second: 600 away gives .4 seconds. The limits keep near ones from lighting before
    // the breath shows and far ones from lagging beyond .6.
    for (const Vec2 target : aim.targets)
        fire_column(layer, target, std::clamp((target - aim.source).length() / 1500, .05f, .6f));
}

// Sets each target alight over its own area, scaled by target_size. Without targets nothing is
// shown; there is no fallback to the source.
void burn(const FxLayer& layer, const EffectAim& aim)
{
    // Sets only how long the scorch mark stays. The sprays have their own delays and lifetimes, to
    // be adjusted separately.
    constexpr double BURN_SEC = .55;
    struct Flames {
        const char* picture;
        int amount;
        Range widths;
    };
    // From broad flames to narrow ones, each layer starting .03 seconds after the last, so the
    // fire builds up instead of appearing whole.
    constexpr Flames LAYERS[] = {
        {"flame_05", 14, {170, 260}}, {"flame_03", 18, {130, 210}}, {"flame_01", 16, {100, 180}}};
    const Vec2 size = aim.target_size;
    for (const Vec2 at : aim.targets) {
        layer.burst({"flare_01", at, {1, .6f, .2f}, 80, 300, .22});
        layer.burst({"fire_02", at, {1, .45f, .1f, .9f}, 60, 220, .35});
        // A square of .9 times the longer side, so a target of 100 by 150 gets a mark of 135. The
        // random turn keeps neighbouring marks from looking alike.
        Picture& scorch =
            layer.sprite("scorch_02", at, Vec2{1, 1} * (.9f * std::max(size.x, size.y)),
                         {.15f, .05f, 0}, random_between(0, 2 * PI), false);
        // Hidden first, because the tween fades it in. It then lives for .15 + .55 + .3 = 1 second
        // before it is freed.
        scorch.opacity(0);
        layer.tween(scorch).opacity(.6f, .15).then().pause(BURN_SEC).opacity(0, .3).free();
        double delay = 0;
        for (const Flames& flames : LAYERS) {
            // Rooted a quarter of the height below the centre, so that the rising flames cover the
            // target rather than start above it.
            layer.spray(at + Vec2{0, .25f * size.y},
                        {.picture = flames.picture,
                         .amount = flames.amount,
                         .lifetime = .6f,
                         .widths = flames.widths,
                         .delay = delay,
                         .burst = 0,
                         .from = {.shape = Emission::RECT, .extents = size * Vec2{.4f, .15f}},
                         .spread = 12,
                         .speed = {100, 240},
                         .gravity = {0, -320},
                         .angle = {-15, 15},
                         .sizes = {.5f, 1, .73f, .47f, .2f},
                         .colors = FIRE_RAMP,
                         .start_colors = FIRE_HUES});
            delay += .03;
        }
        layer.spray(
            at,
            {.picture = "spark_01",
             .amount = 22,
             .lifetime = .8f,
             .widths = {10, 24},
             .delay = .08,
             .burst = .2f,
             .from = {.shape = Emission::RECT, .extents = size * Vec2{.45f, .3f}},
             .spread = 35,
             .speed = {80, 240},
             .gravity = {0, -120},
             .colors = {{0, {1, .95f, .6f, 1}}, {.5f, {1, .5f, .1f, .9f}}, {1, {.8f, .1f, 0, 0}}}});
        // Smoke starts above the centre and late, once the flames are well alight, and is
        // transparent at birth and death.
        layer.spray(at - Vec2{0, .1f * size.y},
                    {.picture = "smoke_04",
                     .amount = 6,
                     .lifetime = .6f,
                     .widths = {60, 120},
                     .delay = .385,
                     .burst = .5f,
                     .from = {.shape = Emission::RECT, .extents = {.3f * size.x, 10}},
                     .spread = 20,
                     .speed = {40, 90},
                     .gravity = {0, -60},
                     .sizes = {.5f, 1.2f},
                     .colors = {{0, {.25f, .22f, .2f, 0}},
                                {.3f, {.25f, .22f, .2f, .55f}},
                                {1, {.2f, .2f, .2f, 0}}},
                     .glows = false});
    }
}

} // namespace ui::recipes
