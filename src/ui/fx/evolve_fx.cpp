/*
 * Composes the lights, rings, particles and lightning around an evolution. The public functions
 * are independent scenes: some draw everything towards a point, others throw it outward, ripple
 * the ground or light the edges of the screen. Each one schedules its parts on the layer and
 * returns at once, with no state kept here. The small helpers share the work: glow for a light
 * with its own peak, stream_in for particles drawn inward, closing_rings and opening_rings for
 * sets of bursts, fly_in for a single star.
 */
#include "ui/fx/evolve_fx.h"

#include "ui/fx/fx_shapes.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float MAGIC_WIDTH = 560;
constexpr int FLYING_STARS = 200;
constexpr Range STAR_FLIGHT{.4f, 1}; // seconds
// gather_stars picks from these with i % 5, so the number there has to follow the length of this
// list.
constexpr const char* STARS[] = {"star_01", "star_04", "star_06", "star_07", "star_08"};
constexpr const char* CORNER_SPARKS[] = {"spark_01", "spark_02", "spark_03"};
constexpr float CORNER_ROOM = 120; // between the bolts of an edge and its corners

/// A light that grows like a burst, but is brightest at a moment of its own.
struct Glow {
    const char* picture;
    Vec2 at;
    Color color;
    float from, to; // widths
    double seconds;
    // With .9 and a time of 1 s the light rises for .9 s and is gone .1 s later.
    double peak_at; // share of the time
    float peak = 1;
    float spin = 0;
    Ease rise = LINEAR;
};

// Two tweens work on the same light. The first scales, turns and brightens it and frees it at the
// end; the second waits for the peak and then takes the opacity back to 0. Both end after the same
// time, so the light is dark when it goes.
void glow(const FxLayer& layer, const Glow& glow)
{
    // The sprite is made at its final width and scaled down to begin with: from 120 to 300 starts
    // at .4 and ends at 1. The final width must therefore not be 0.
    Picture& light = layer.sprite(glow.picture, glow.at, {glow.to, glow.to}, glow.color);
    light.scale(glow.from / glow.to).opacity(0);
    // Only a light that spins gets a random start; a still one keeps its picture upright.
    if (glow.spin != 0)
        light.rotation(random_between(0, 2 * PI));
    layer.tween(light)
        .scale(1, glow.seconds, QUART_OUT)
        .rotation(light.rotation() + glow.spin, glow.seconds)
        .opacity(glow.peak, glow.seconds * glow.peak_at, glow.rise)
        .free();
    layer.tween(light)
        .pause(glow.seconds * glow.peak_at)
        .opacity(0, glow.seconds * (1 - glow.peak_at));
}

/// Particles born all around that are drawn into the middle until the time is nearly up.
void stream_in(const FxLayer& layer, Vec2 at, const char* picture, ParticleRecipe recipe,
               Range widths, double seconds)
{
    // Picture, size, gravity, blend and speed are set here and replace whatever the caller's
    // recipe held. The sizes depend on the picture, so it has to be found first.
    recipe.picture = FxLayer::picture(picture);
    recipe.size = FxLayer::sizes(recipe.picture, widths);
    recipe.gravity = {};
    recipe.blend = Blend::ADDITIVE;
    recipe.speed_scale = layer.speed();
    Particles& stream =
        layer.control().add<Particles>(std::move(recipe)).position(at).free_when_done();
    // The particles free themselves and may be gone when this timer fires, so it holds them weakly
    // and checks.
    layer.after(.85 * seconds, [stream = Weak<Particles>(stream)] {
        if (stream)
            stream->running(false);
    });
}

// The starts are shares of the whole time, and each ring takes .4 of it. A start of .56 ends at
// .96; anything above .6 would run over. Rings close because callers pass a larger width for from
// than for to.
void closing_rings(const FxLayer& layer, Vec2 at, const Color& color, float from, float to,
                   double seconds, std::initializer_list<double> starts)
{
    for (const double start : starts)
        layer.burst({.picture = "circle_02",
                     .at = at,
                     .color = color,
                     .from = from,
                     .to = to,
                     .seconds = .4 * seconds,
                     .delay = start * seconds});
}

void opening_rings(const FxLayer& layer, Vec2 at, const Color& second, const Color& third,
                   const float (&widths)[3], double seconds, double step)
{
    const char* const pictures[] = {"circle_03", "circle_05", "circle_01"};
    const Color colors[] = {WHITE.with_alpha(.95f), second, third};
    for (int i = 0; i < 3; ++i)
        layer.burst({.picture = pictures[i],
                     .at = at,
                     .color = colors[i],
                     .from = 80,
                     .to = widths[i],
                     .seconds = seconds + step * i,
                     .delay = step * .6 * i});
}

void fly_in(const FxLayer& layer, const char* picture, Vec2 at, float distance, const Color& color,
            double seconds)
{
    const float width = random_between(40, 110);
    Picture& star = layer.sprite(picture, at, {width, width}, color, random_between(0, 2 * PI));
    // A sprite's position is its upper left corner. Adding the offset to it puts the star's middle
    // at the given distance from the goal, in a random direction.
    star.position(star.position() + Vec2::polar(random_between(0, 2 * PI), distance)).opacity(0);
    layer.tween(star)
        .position(at - Vec2{width, width} / 2, seconds, QUAD_IN)
        .opacity(1, .3 * seconds)
        .scale(.3f, seconds)
        .rotation(star.rotation() + PI, seconds)
        .free();
}

} // namespace

Color EvolveFx::star_color(bool is_super)
{
    return is_super ? Color{.55f, .45f, 1} : Color{1, .85f, .25f};
}

// Everything here is timed as a share of seconds, so a longer charge stretches as a whole.
void EvolveFx::charge(const FxLayer& layer, Vec2 at, const Color& color, double seconds)
{
    const Color soft = color.lightened(.35f);
    // Brightest at .3 of the time, after which it fades while it keeps turning by three quarters
    // of a circle in all.
    glow(layer, {"magic_02", at, soft, 120, MAGIC_WIDTH, seconds, .3, 1, 1.5f * PI});
    // Turns against the large circle around it.
    layer.burst({.picture = "magic_04",
                 .at = at,
                 .color = WHITE.with_alpha(.55f),
                 .from = 80,
                 .to = .6f * MAGIC_WIDTH,
                 .seconds = seconds,
                 .spin = -2 * PI});
    // Negative radial values pull the stars towards the middle. They are born and die unseen and
    // are white halfway, so none pops in or out.
    stream_in(layer, at, "star_06",
              {.amount = 36,
               .lifetime = .6f * float(seconds),
               .from = {.shape = Emission::DISC, .radius = 260},
               .radial = {-900, -700},
               .angle = {0, 360},
               .color_over_life = {{0, soft.with_alpha(0)}, {.5f, WHITE}, {1, soft.with_alpha(0)}}},
              {14, 34}, seconds);
    closing_rings(layer, at, soft.with_alpha(.75f), 620, 40, seconds, {0, .28, .56});
    // Peaks at .9 of the time with a slow start, so the middle is brightest just before the charge
    // ends.
    glow(layer, {"light_01", at, soft, 120, 300, seconds, .9, .9f, 0, QUAD_IN});
}

// Sets off all its parts in the same moment, apart from the second and third ring. The order in
// time comes from their lengths: the white star is gone after .45 s and the flare after .55, while
// the widest light lasts .9.
void EvolveFx::land(const FxLayer& layer, Vec2 at, const Color& color)
{
    const Color soft = color.lightened(.3f);
    layer.burst({.picture = "flare_01",
                 .at = at,
                 .color = {1, .95f, 1},
                 .from = 200,
                 .to = 900,
                 .seconds = .55});
    layer.burst({.picture = "light_03",
                 .at = at,
                 .color = soft.with_alpha(.95f),
                 .from = 300,
                 .to = 1100,
                 .seconds = .7,
                 .spin = .6f});
    layer.burst({.picture = "star_09",
                 .at = at,
                 .color = WHITE,
                 .from = 260,
                 .to = 760,
                 .seconds = .45,
                 .spin = .4f});
    opening_rings(layer, at, soft.with_alpha(.9f), {1, .35f, .55f, .8f}, {700, 960, 1220}, .55, .1);
    layer.burst({.picture = "light_02",
                 .at = at,
                 .color = soft.with_alpha(.8f),
                 .from = 500,
                 .to = 1300,
                 .seconds = .9,
                 .spin = .8f});
    // Starts at the width to which charge grows its circle, so that one seems to burst open when
    // the two follow each other.
    layer.burst({.picture = "magic_05",
                 .at = at,
                 .color = soft.with_alpha(.9f),
                 .from = MAGIC_WIDTH,
                 .to = 2.2f * MAGIC_WIDTH,
                 .seconds = .6,
                 .spin = PI});
    layer.spray(at, {.picture = "star_06",
                     .amount = 40,
                     .lifetime = .9f,
                     .widths = {18, 46},
                     .speed = {350, 900},
                     .gravity = {0, 200},
                     .damping = {500, 800},
                     .colors = {{0, WHITE}, {.4f, soft}, {1, soft.with_alpha(0)}}});
    // Fast, short streaks that are aligned to their flight, against the slower stars above that
    // sink a little.
    layer.spray(at, {.picture = "spark_05",
                     .amount = 28,
                     .lifetime = .5f,
                     .widths = {30, 70},
                     .speed = {600, 1200},
                     .damping = {900, 1400},
                     .aligned = true,
                     .colors = {{0, WHITE}, {1, {1, .8f, .95f, 0}}}});
}

// Each further ring is paler, 60 wider in radius and .09 s later: the third has radius 270 and
// starts after .18 s.
void EvolveFx::ground_ripple(const FxLayer& layer, Vec2 foot, const Color& color, int count)
{
    for (int i = 0; i < count; ++i)
        layer.draw(
            foot, .5,
            [color = color.lightened(.35f + .2f * float(i)),
             radius = 150 + 60 * float(i)](Painter& painter, float progress) {
                // Flattens the circle so that it seems to lie on the ground: radius 150 becomes 48
                // in height.
                painter.scale({1, .32f});
                draw_fx_ring(painter, progress, radius, color);
            },
            .09 * i);
}

// Takes its sizes from radius, so it fits around things large and small: at 100 the rings close
// from 500 to 50 and the stars are born within 260.
void EvolveFx::gather(const FxLayer& layer, Vec2 at, float radius, const Color& color,
                      double seconds)
{
    const Color soft = color.lightened(.35f), unseen = soft.with_alpha(0);
    stream_in(layer, at, "star_06",
              {.amount = 56,
               .lifetime = .45f * float(seconds),
               .from = {.shape = Emission::DISC, .radius = 2.6f * radius},
               .radial = {-1600, -1100},
               .angle = {0, 360},
               .color_over_life = {{0, unseen}, {.5f, WHITE}, {1, unseen}}},
              {14, 36}, seconds);
    // Streaks come from further out, move faster and live shorter than the stars, and point along
    // their way.
    stream_in(layer, at, "spark_05",
              {.amount = 26,
               .lifetime = .35f * float(seconds),
               .from = {.shape = Emission::DISC, .radius = 3.2f * radius},
               .radial = {-2600, -1900},
               .along_motion = true,
               .color_over_life = {{0, CLEAR}, {.4f, WHITE}, {1, unseen}}},
              {40, 90}, seconds);
    closing_rings(layer, at, soft.with_alpha(.8f), 5 * radius, .5f * radius, seconds,
                  {0, .26, .52});
    glow(layer, {"light_01", at, soft, 1.4f * radius, 3.4f * radius, seconds, .9, 1, 0, QUAD_IN});
    // Begins at .8 of the time but has a fixed length. With 1 s it ends at 1.15, so it bridges the
    // moment after the gathering.
    layer.burst({.picture = "star_09",
                 .at = at,
                 .color = WHITE,
                 .from = .6f * radius,
                 .to = 3 * radius,
                 .seconds = .35,
                 .spin = .5f,
                 .delay = .8 * seconds});
}

void EvolveFx::big_bang(const FxLayer& layer, Vec2 at, const Color& color)
{
    const Color soft = color.lightened(.3f);
    // The diagonal of the layer, by which the rings are measured.
    const float screen = layer.control().size().length();
    // The first three bursts are the flash. They are over within .5 s and leave the scene to the
    // slower rings, clouds and twirls.
    layer.burst(
        {.picture = "flare_01", .at = at, .color = WHITE, .from = 120, .to = 1100, .seconds = .45});
    layer.burst({.picture = "light_03",
                 .at = at,
                 .color = {1, .95f, 1, .8f},
                 .from = 200,
                 .to = 1500,
                 .seconds = .5,
                 .spin = .5f});
    layer.burst({.picture = "star_09",
                 .at = at,
                 .color = WHITE,
                 .from = 300,
                 .to = 1100,
                 .seconds = .45,
                 .spin = -.4f});
    // Even the smallest ring ends 1.1 diagonals wide. Half of that is more than the way from the
    // middle of the screen to a corner, so rings from there leave the screen on every side.
    opening_rings(layer, at, {.45f, .7f, 1, .85f}, soft.with_alpha(.85f),
                  {1.1f * screen, 1.45f * screen, 1.8f * screen}, .75, .12);
    // The cloud that stays where the light has gone.
    for (const Color& cloud :
         {Color{.55f, .25f, 1}, Color{.25f, .5f, 1}, soft, Color{.3f, .95f, 1}})
        layer.spray(at, {.picture = "smoke_04",
                         .amount = 5,
                         .lifetime = 1.9f,
                         .widths = {260, 520},
                         .speed = {140, 420},
                         .gravity = {},
                         .damping = {120, 220},
                         .spin = {-40, 40},
                         .colors = {{0, cloud.with_alpha(0)},
                                    {.15f, cloud.with_alpha(.32f)},
                                    {1, cloud.with_alpha(0)}}});
    // The two twirls turn in opposite directions and differ in size and length, so they do not
    // move as one.
    layer.burst({.picture = "twirl_02",
                 .at = at,
                 .color = soft.with_alpha(.9f),
                 .from = 200,
                 .to = 1300,
                 .seconds = 1.1,
                 .spin = 1.4f * PI});
    layer.burst({.picture = "twirl_03",
                 .at = at,
                 .color = {.5f, .7f, 1, .75f},
                 .from = 160,
                 .to = 1000,
                 .seconds = 1,
                 .spin = -1.2f * PI});
    // One spray per colour, 90 stars in all.
    for (const Color& star : {WHITE, soft, Color{.55f, .8f, 1}})
        layer.spray(at, {.picture = "star_04",
                         .amount = 30,
                         .lifetime = 1.6f,
                         .widths = {10, 40},
                         .speed = {400, 1600},
                         .gravity = {},
                         .damping = {600, 1100},
                         .colors = {{0, star},
                                    {.45f, star.with_alpha(.3f)}, // they twinkle
                                    {.7f, star.with_alpha(.9f)},
                                    {1, star.with_alpha(0)}}});
    layer.spray(at, {.picture = "spark_05",
                     .amount = 36,
                     .lifetime = .55f,
                     .widths = {40, 100},
                     .speed = {900, 1800},
                     .damping = {1200, 1800},
                     .aligned = true,
                     .colors = {{0, WHITE}, {1, soft.with_alpha(0)}}});
    // An afterglow that outlasts the flash. Red and green are cut to .8 and .5 while blue stays,
    // which shifts the colour towards violet: (1, .85, .25) becomes (.8, .425, .25).
    layer.burst({.picture = "light_01",
                 .at = at,
                 .color = {.8f * color.r, .5f * color.g, color.b, .4f},
                 .from = 420,
                 .to = 640,
                 .seconds = 1.1});
}

// Builds all its emitters at once but keeps them stopped until the delay is over. They are
// children of one frame, so a single fade and a single free end the whole effect.
void EvolveFx::edge_lightning(const FxLayer& layer, const Color& color, double delay,
                              double seconds)
{
    const Vec2 size = layer.control().size();
    const Color soft = color.lightened(.35f);
    Control& frame = layer.control().add<Control>().fill();
    std::vector<Particles*> emitters;
    // Makes one stopped emitter in the frame and notes it for the common start. As these do not go
    // through layer.spray, the layer's speed is handed on here.
    const auto add = [&](const char* picture, Vec2 at, Range widths, ParticleRecipe recipe) {
        recipe.picture = FxLayer::picture(picture);
        recipe.size = FxLayer::sizes(recipe.picture, widths);
        recipe.gravity = {};
        recipe.blend = Blend::ADDITIVE;
        recipe.speed_scale = layer.speed();
        emitters.push_back(&frame.add<Particles>(std::move(recipe)).position(at).running(false));
    };
    const Ramp bolt{
        {0, CLEAR}, {.08f, WHITE}, {.5f, soft.with_alpha(.7f)}, {1, soft.with_alpha(0)}};

    // Half the length of the stretch along which bolts are born. A layer 1280 wide gives 520, so
    // 1040 in all; on a tiny layer the 10 keeps it from reaching 0 or less.
    const Vec2 half{std::max(10.f, size.x / 2 - CORNER_ROOM),
                    std::max(10.f, size.y / 2 - CORNER_ROOM)};
    for (const Vec2 side : {Vec2{.5f, 0}, Vec2{.5f, 1}, Vec2{0, .5f}, Vec2{1, .5f}}) {
        const bool level = side.x == .5f;
        // Level edges are the upper and lower ones; the picture is turned by 90 degrees for them.
        const float length = 2 * (level ? half.x : half.y), turned = level ? 90.f : 0.f;
        const Emission edge{.shape = Emission::RECT,
                            .extents = level ? Vec2{half.x, 6} : Vec2{6, half.y}};
        // Two emitters half a turn apart, so that bolts point both ways along the edge. A length
        // of 1040 gives 8 bolts in each; 480 would give 3 and is raised to 4.
        for (const float angle : {turned, turned + 180})
            add("spark_05", side * size, {200, 300},
                {.amount = std::clamp(int(length / 130), 4, 10),
                 .lifetime = .24f,
                 .lifetime_spread = .5f,
                 .from = edge,
                 .angle = {angle - 4, angle + 4},
                 .color_over_life = bolt});
        add("light_01", side * size, {200, 320},
            {.amount = std::clamp(int(length / 200), 3, 8),
             .lifetime = .5f,
             .from = edge,
             .color_over_life = {
                 {0, soft.with_alpha(0)}, {.4f, soft.with_alpha(.25f)}, {1, soft.with_alpha(0)}}});
    }
    // Fills the room that the edges leave free. Each corner has one particle of each picture,
    // spread over a small disc and turned at random.
    for (const Vec2 corner : {TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT})
        for (const char* spark : CORNER_SPARKS)
            add(spark, corner * size, {220, 320},
                {.amount = 1,
                 .lifetime = .36f,
                 .lifetime_spread = .6f,
                 .from = {.shape = Emission::DISC, .radius = 40},
                 .angle = {0, 360},
                 .color_over_life = bolt});

    // After the delay the emitters start together, play at full strength for .3 of the time and
    // fade over the rest: with 2 s that is .6 and 1.4. The plain pointers are good for this call
    // because the frame, which holds the emitters, is freed at the end of the same tween.
    layer.tween(frame)
        .pause(delay)
        .call([emitters = std::move(emitters)] {
            for (Particles* emitter : emitters)
                emitter->running(true);
        })
        .then()
        .pause(.3 * seconds)
        .opacity(0, .7 * seconds, SINE_IN_OUT)
        .free();
}

// Lets many stars arrive one by one while rings close and a light swells in the middle. Does
// nothing without a positive time.
void EvolveFx::gather_stars(const FxLayer& layer, Vec2 at, float distance, const Color& color,
                            double seconds)
{
    if (seconds <= 0)
        return;
    const Color soft = color.lightened(.4f);
    for (int i = 0; i < FLYING_STARS; ++i) {
        // A flight may not be longer than the whole gathering. With .5 s a roll of .8 is cut to
        // .5, and the star starts at once.
        const float flight =
            std::min(float(seconds), random_between(STAR_FLIGHT.from, STAR_FLIGHT.to));
        // The latest start leaves room for the full flight, so each star is in by the end. The
        // callback runs after this function has returned and therefore copies all that it uses.
        layer.after(random_between(0, float(seconds) - flight), [=] {
            fly_in(layer, STARS[i % 5], at, distance * random_between(.8f, 1.1f),
                   i % 3 == 0 ? color : soft, flight);
        });
    }
    // About one ring per .3 s and at least one. The .01 saves a ring when the division falls just
    // short of a whole number. With 1.2 s there are 4, which start .3 s apart.
    const int rings = std::max(1, int(seconds / .3 + .01));
    for (int ring = 0; ring < rings; ++ring)
        layer.burst({.picture = "circle_02",
                     .at = at,
                     .color = color.with_alpha(.6f),
                     .from = .6f * distance,
                     .to = 40,
                     .seconds = .35,
                     .delay = seconds * ring / rings});
    // Runs .15 s longer than the gathering, and the share places its peak exactly at the end of
    // it: with 1.35 s the light lasts 1.5 and peaks at .9 of that.
    glow(layer, {"light_01", at, soft, .15f * distance, .45f * distance, seconds + .15,
                 seconds / (seconds + .15), .85f, 0, QUAD_IN});
}

} // namespace ui
