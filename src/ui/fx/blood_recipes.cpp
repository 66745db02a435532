/*
 * Builds red attack effects out of sprites, tweens, bursts and painted shapes on an effect layer.
 * Two recipes send lights or crescents between a source and its targets. The other two draw
 * slashes across the whole layer and share one routine for scars, flashes, drops and hits. A
 * recipe sets everything up at once and leaves the timing to delays in seconds, so parts meet
 * because their sums agree: changing one duration means checking the delays that wait for it.
 */
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

namespace ui::recipes {

using namespace kit;

namespace {

constexpr Color DRAIN{1, .18f, .3f};
constexpr float DRAIN_SPEED_UP = 1.2f;

/// A light that leaves its place in a bow and arrives small.
void drain_orb(const FxLayer& layer, Vec2 from, Vec2 to, double delay)
{
    constexpr double FLY_SEC = .45;
    Picture& orb = layer.sprite("star_04", from, {110, 110}, {1, .45f, .5f});
    // The path is a quadratic curve whose control point lies up to 90 to either side of the
    // straight line. Such a curve goes half as far as its control point, so the orb strays at most
    // 45.
    const Vec2 bend = (to - from).normalized().side() * random_between(-90, 90);
    const Vec2 control = mix(from, to, .5f) + bend, half = orb.size() / 2;
    // An orb that has to wait stays hidden until its pause ends; otherwise it would hang at its
    // start.
    orb.visible(delay <= 0);
    const auto on_way = [=](float t) { return mix(mix(from, control, t), mix(control, to, t), t); };
    layer.draw(
        {}, FLY_SEC,
        [on_way](Painter& painter, float time) { // what it draws behind itself
            // Eased by the same curve as the orb's own flight below, which keeps the head of the
            // trail on the orb.
            const float progress = eased(QUAD_OUT, time);
            constexpr int STEPS = 10;
            std::vector<Vec2> points;
            std::vector<float> widths;
            for (int i = 0; i <= STEPS; ++i) {
                // Runs from 1 at the tail's end to 0 at the orb, while the width grows from 2 to
                // 18. The tail reaches back .45 of the path; at progress .3 its end would be at
                // -.15, so it is held at the start.
                const float behind = 1 - float(i) / STEPS;
                points.push_back(on_way(std::max(0.f, progress - .45f * behind)));
                widths.push_back(2 + 16 * (1 - behind));
            }
            painter.polyline(points, {.color = DRAIN.faded(.8f), .widths = widths});
        },
        delay);
    layer.tween(orb)
        .pause(delay)
        .call([&orb] { orb.show(); })
        .then()
        .run(
            FLY_SEC, [=, &orb](float t) { orb.position(on_way(t) - half); }, QUAD_OUT)
        .scale(.45f, FLY_SEC)
        .free();
}

void drain_crescent(const FxLayer& layer, Vec2 from, Vec2 to, float angle, float strength,
                    double delay)
{
    constexpr double FLY_SEC = .28;
    Picture& crescent =
        layer.sprite("slash_02", from, {320, 320}, DRAIN.with_alpha(strength), angle - PI / 2);
    // Starts at 180 of its 320 and reaches full size as it arrives, then fades where it stopped.
    crescent.scale(180.f / 320).visible(delay <= 0);
    layer.tween(crescent)
        .pause(delay)
        .call([&crescent] { crescent.show(); })
        .then()
        .position(to - crescent.size() / 2, FLY_SEC, QUAD_IN)
        .scale(1, FLY_SEC)
        .then()
        .opacity(0, .1)
        .free();
}

} // namespace

void life_drain(const FxLayer& normal, const EffectAim& aim)
{
    const FxLayer layer = normal.faster(DRAIN_SPEED_UP);
    for (const Vec2 at : aim.targets) {
        Picture& glow = layer.sprite("circle_05", at, {220, 220}, DRAIN);
        layer.tween(glow).scale(60.f / 220, .4, QUART_OUT).opacity(0, .4).free();
        // The sixth orb leaves at .2 and flies .45, so it arrives at .65, the delay of the two
        // bursts at the source below. Another count, gap or flight time has to change those bursts
        // too.
        for (int i = 0; i < 6; ++i)
            drain_orb(layer, at + Vec2{random_between(-50, 50), random_between(-40, 40)},
                      aim.source, .04 * i);
    }
    // Placed outside the loop, so one vortex serves however many targets there are. It shows from
    // .25 to .8, around the arrivals between .45 and .65.
    Picture& vortex = layer.sprite("twirl_02", aim.source, {320, 320}, DRAIN);
    vortex.hide();
    layer.tween(vortex)
        .pause(.25)
        .call([&vortex] { vortex.show(); })
        .then()
        .scale(60.f / 320, .55, QUART_OUT)
        .rotation(-2 * PI, .55)
        .opacity(0, .55)
        .free();
    layer.burst({"flare_01", aim.source, {1, .45f, .5f}, 80, 260, .3, 0, .65});
    layer.burst({"light_01", aim.source, DRAIN, 120, 220, .4, 0, .65});
}

void drain_slash(const FxLayer& normal, const EffectAim& aim)
{
    const FxLayer layer = normal.faster(DRAIN_SPEED_UP);
    for (const Vec2 at : aim.targets_or_board()) {
        const Vec2 way = at - aim.source;
        // Source and target may be the same spot, which gives no direction to fly in; the
        // crescents then point straight up.
        const float angle = way.length() < 1 ? -PI / 2 : way.angle();
        // Three copies with strengths 1, .7 and .4, each .03 later than the one before, read as
        // one crescent with afterimages.
        for (int i = 0; i < 3; ++i)
            drain_crescent(layer, aim.source, at, angle, 1 - .3f * float(i), .03 * i);
        layer.burst({"flare_01", at, DRAIN, 120, 420, .25, 0, .28});
        // Both .28 delays equal the flight time in drain_crescent, so the burst and the cut come
        // as the first crescent lands. A target straight above or below counts as lying to the
        // right.
        layer.after(.28, [layer, at, side = way.x >= 0 ? 1.f : -1.f] { cut_at(layer, at, side); });
    }
}

// ---- Slashes that leave blood across the screen

namespace {

// Scars, flashes, splashes and the moment of the hit all reckon with this one run time, which
// keeps them together.
constexpr float RUN_SEC = .09f;
constexpr Color BLOOD_GLOW{1, .18f, .22f};

// Both ends are shares of the layer's size until shed_blood multiplies them into layer positions;
// the drawing functions and splash need them already converted. The delay is in seconds.
struct BloodSlash {
    Vec2 from, to;
    float delay;
};

// Takes time in seconds. Before a slash's delay the clamp holds its tip at the start, and after
// the run the scar stays at full length until the fade takes it.
void draw_scars(Painter& painter, const std::vector<BloodSlash>& slashes, float time, float fade)
{
    for (const BloodSlash& slash : slashes)
        draw_blade(painter, slash.from,
                   mix(slash.from, slash.to, std::clamp((time - slash.delay) / RUN_SEC, 0.f, 1.f)),
                   34, {.42f, 0, .04f, .9f * fade});
}

void draw_flashes(Painter& painter, const std::vector<BloodSlash>& slashes, float time)
{
    for (const BloodSlash& slash : slashes) {
        const float run = std::clamp((time - slash.delay) / RUN_SEC, 0.f, 1.f);
        const Vec2 head = mix(slash.from, slash.to, run);
        // The tail waits until run passes .375, then catches up: at .5 it is at .2, and at 1 it
        // meets the head, so the flash closes up at the far end.
        const Vec2 tail = mix(slash.from, slash.to, std::clamp(1.6f * run - .6f, 0.f, 1.f));
        draw_blade(painter, tail, head, 64, {1, .1f, .15f, .5f});
        draw_blade(painter, tail, head, 30, {1, .45f, .45f, .9f});
        draw_blade(painter, tail, head, 9, {1, .95f, .95f});
    }
}

/// Light and drops along a slash, as the blade passes.
void splash(const FxLayer& layer, const BloodSlash& slash)
{
    // The blade has just passed the middle, where the arc stands.
    const double delay = slash.delay + .6f * RUN_SEC;
    const Vec2 way = slash.to - slash.from;
    // Turned so that its long side, 1.1 of the slash, lies along the cut.
    Picture& arc =
        layer.sprite("slash_03", mix(slash.from, slash.to, .5f),
                     {.35f * way.length(), 1.1f * way.length()}, BLOOD_GLOW, way.angle() - PI / 2);
    arc.hide();
    layer.tween(arc).pause(delay).call([&arc] { arc.show(); }).then().opacity(0, .25).free();
    layer.flash({1, .25f, .25f, .3f}, .04, .3, delay);
    // Thirteen random points on the slash let the drops start along its length instead of from one
    // spot.
    Emission along{.shape = Emission::POINTS};
    for (int i = 0; i < 13; ++i)
        along.points.push_back(mix(slash.from, slash.to, random_between(0, 1)));
    layer.spray(
        {},
        {.picture = "circle_05",
         .amount = 26,
         .lifetime = .6f,
         .widths = {5, 14},
         .delay = delay,
         .from = along,
         .speed = {120, 380},
         .gravity = {0, 1100},
         .colors = {{0, {.9f, .08f, .12f, 1}}, {.5f, {.5f, 0, .04f, .9f}}, {1, {.3f, 0, .02f, 0}}},
         .glows = false});
}

// Works on its own copy of the slashes, which it converts in place and hands on to the drawings.
// The list must not be empty and its latest slash must come last, because the hit is timed from
// the last entry.
void shed_blood(const FxLayer& layer, const EffectAim& aim, std::vector<BloodSlash> slashes)
{
    const Vec2 room = layer.control().size();
    for (BloodSlash& slash : slashes) {
        slash.from = slash.from * room;
        slash.to = slash.to * room;
    }
    // For a single slash with delay .05 the hit comes at .17 and the scars last until .82.
    const float hit = slashes.back().delay + RUN_SEC + .03f, all = hit + .65f;
    layer.flash({.18f, 0, .02f, .5f}, .08, .4, 0, hit + .2);
    // Normal blending lets the dark red darken what lies below; added light could only brighten
    // it. The scars hold full strength until .4 seconds before the end.
    layer.draw(
        {}, all,
        [=](Painter& painter, float progress) {
            draw_scars(painter, slashes, progress * all,
                       std::clamp((all - progress * all) / .4f, 0.f, 1.f));
        },
        0, 1, Blend::NORMAL);
    layer.draw({}, all, [=](Painter& painter, float progress) {
        draw_flashes(painter, slashes, progress * all);
    });
    for (const BloodSlash& slash : slashes)
        splash(layer, slash);

    layer.flash({1, .25f, .25f, .45f}, .04, .3, hit);
    const float width = aim.target_size.x;
    // With no targets the slashes still cross the layer, but nothing is hit.
    for (const Vec2 at : aim.targets) {
        layer.burst({"flare_01", at, BLOOD_GLOW, .4f * width, 2 * width, .22, 0, hit});
        layer.burst({"slash_03", at, {1, .4f, .4f}, .8f * width, 1.6f * width, .25, .6f, hit});
        layer.after(hit, [layer, at] { rend_scar(layer, at); });
        layer.spray(at, {.picture = "circle_05",
                         .amount = 18,
                         .lifetime = .55f,
                         .widths = {6, 16},
                         .delay = hit,
                         .spread = 80,
                         .speed = {180, 420},
                         .gravity = {0, 1200},
                         .colors = {{0, {.85f, .05f, .1f, 1}}, {1, {.4f, 0, .03f, 0}}},
                         .glows = false});
    }
}

// The ends lie 2% outside the layer, so the tips of the blades fall beyond its edges.
constexpr BloodSlash FALLING{{-.02f, .02f}, {1.02f, .98f}, .05f},
    CROSSING{{1.02f, .02f}, {-.02f, .98f}, .5f};

} // namespace

void blood_river(const FxLayer& layer, const EffectAim& aim)
{
    // CROSSING has the later delay and so must stay second: the hit then waits for both slashes
    // and comes at .62.
    shed_blood(layer, aim, {FALLING, CROSSING});
}

void blood_slash(const FxLayer& layer, const EffectAim& aim)
{
    shed_blood(layer, aim, {FALLING});
}

} // namespace ui::recipes
