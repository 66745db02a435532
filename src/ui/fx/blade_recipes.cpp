/*
 * Draws the blade, fire, claw, hammer and chain effects. The recipes take an aim, work out timing
 * and geometry, and hand single targets or strokes to helpers. Lines that grow are painted by
 * lambdas given to layer.draw(), which turn a progress from 0 to 1 into stages of the stroke;
 * pictures are moved by tweens and sparks come from sprays. Delays tie flashes, bursts and sprays
 * to the moment the weapon arrives. Lambdas that run later hold copies of what they need, because
 * they outlive the call that made them.
 */
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

namespace ui::recipes {

using namespace kit;

namespace {

/// The line through all targets of a slash that runs across them.
struct Sweep {
    float left, right, height;

    Sweep(const EffectAim& aim, float margin)
    {
        // There has to be at least one point, since front() is read before the loop.
        const std::vector<Vec2> points = aim.targets_or_board();
        left = right = points.front().x;
        height = 0;
        for (const Vec2 point : points) {
            left = std::min(left, point.x);
            right = std::max(right, point.x);
            // Adds up to the mean height: points at 100 and 200 give 150, so the line passes
            // between targets that stand unevenly.
            height += point.y / float(points.size());
        }
        // The margin counts in target widths. Targets at 300 and 500 with a width of 100 and a
        // margin of .9 give a line from 210 to 590. It also gives a single target a line of some
        // length.
        left -= margin * aim.target_size.x;
        right += margin * aim.target_size.x;
    }
    float span() const { return right - left; }
    Vec2 middle() const { return {(left + right) / 2, height}; }
};

} // namespace

// Ignores the aim and cuts across the whole layer with three streaks, placed in fractions of the
// layer's size.
void slash(const FxLayer& layer, const EffectAim&)
{
    struct Streak {
        Vec2 from, to;
        float delay;
    };
    const Vec2 room = layer.control().size();
    const std::vector<Streak> streaks = {
        {room * Vec2{.04f, .1f}, room * Vec2{.96f, .88f}, 0},
        {room * Vec2{.97f, .14f}, room * Vec2{.06f, .92f}, .14f},
        {{-20, .52f * room.y}, {room.x + 20, .42f * room.y}, .28f}};
    layer.draw({}, .8, [streaks](Painter& painter, float progress) {
        for (const Streak& streak : streaks) {
            // Each streak has its own clock, on which it runs out by .3 and has closed by .8. The
            // last one, delayed by .28, closes at progress 1.08 / 1.4 = .77, well before the
            // drawing ends.
            const float time = progress * 1.4f - streak.delay;
            const float run = std::clamp(time / .3f, 0.f, 1.f);
            const Vec2 head = mix(streak.from, streak.to, run);
            // The tail waits until run is about .41 and then catches up, meeting the head at 1. At
            // run .5 it has covered .15 of the way.
            const Vec2 tail = mix(streak.from, streak.to, std::clamp(1.7f * run - .7f, 0.f, 1.f));
            const float open = std::clamp(1 - (time - .3f) / .5f, 0.f, 1.f); // the cut it leaves
            draw_blade(painter, streak.from, head, 44 * open, {.3f, .7f, 1, .55f * open});
            draw_blade(painter, streak.from, head, 12 * open, WHITE.faded(open));
            // Head and tail coincide before the streak starts and after it has run out; then there
            // is no bright blade to draw, just the cut behind it.
            if ((head - tail).length() < 1)
                continue;
            draw_blade(painter, tail, head, 60, {.35f, .8f, 1, .5f});
            draw_blade(painter, tail, head, 26, {.7f, .95f, 1, .9f});
            draw_blade(painter, tail, head, 9, WHITE);
        }
    });
    layer.flash({.6f, .85f, 1, .35f}, .05, .3, .3);
}

// Draws one diagonal cut through the point. A side of 1 runs from upper left to lower right, -1
// from upper right to lower left.
void cut_at(const FxLayer& layer, Vec2 at, float side)
{
    const Vec2 reach{95 * side, 70};
    // Multiplying the angle by the side mirrors it, about 36 degrees or -36. The angle of the
    // mirrored reach itself would be about 144 and would turn the arc's picture upside down.
    const float angle = Vec2{95, 70}.angle() * side;
    // The arc lies on the upper side of the blade.
    layer.burst({.picture = "slash_02",
                 .at = at - Vec2{0, 60}.rotated(angle),
                 .color = {.7f, .92f, 1},
                 .from = 360,
                 .to = 480,
                 .seconds = .26,
                 .angle = angle});
    // The stroke is drawn relative to the target, from -reach to reach, so its middle lies on the
    // point.
    layer.draw(at, .35, [reach](Painter& painter, float progress) {
        draw_fx_cut(painter, progress, -reach, reach);
    });
    layer.spray(at, {.picture = "trace_01",
                     .amount = 14,
                     .lifetime = .3f,
                     .widths = {28, 60},
                     .direction = Vec2{side, .6f}.angle() * 180 / PI,
                     .spread = 50,
                     .speed = {350, 750},
                     .damping = {900, 1400},
                     .aligned = true,
                     .sizes = {1, .3f},
                     .colors = {{0, WHITE}, {.4f, {.7f, .92f, 1, .9f}}, {1, {.35f, .7f, 1, 0}}}});
    layer.burst({"flare_01", at, {.9f, .97f, 1}, 100, 340, .16, 0, .08});
    layer.burst({"star_04", at, {.8f, .95f, 1}, 140, 380, .22, 0, .08, angle});
}

void cut(const FxLayer& layer, const EffectAim& aim)
{
    // Kept between calls, so that one cut slants the other way from the one before. The targets of
    // one call share a slant, because the side is copied into each lambda when it is scheduled.
    static bool flipped = false;
    flipped = !flipped;
    double delay = 0;
    for (const Vec2 at : aim.targets_or_board()) {
        layer.after(delay, [layer, at, side = flipped ? -1.f : 1.f] { cut_at(layer, at, side); });
        delay += .05;
    }
}

namespace {

/// A huge blade comes down; behind it gapes a dark cut between two burning edges.
void split_open(const FxLayer& layer, Vec2 at)
{
    constexpr Vec2 TOP{52, -190}, END{-52, 190};
    // The unit vector across the blade's path; the two edges of the cut are pushed apart along it.
    const Vec2 side = (END - TOP).normalized().side();
    layer.draw(
        at, .7,
        [=](Painter& painter, float progress) {
            const float run = std::clamp(progress / .15f, 0.f, 1.f);
            // The cut opens between progress .06 and .18, stays open until .35 and is closed by
            // .85. The blade itself is down at .15, about .1 s into the drawing.
            const float gape = std::clamp((progress - .06f) / .12f, 0.f, 1.f) *
                               std::clamp(1 - (progress - .35f) / .5f, 0.f, 1.f);
            const Vec2 head = mix(TOP, END, run);
            const auto cut = [&](float wide, const Color& color) {
                constexpr int STEPS = 14; // there and back again
                if (wide < .5f || run <= 0)
                    return;
                std::vector<Vec2> shape;
                for (int i = 0; i < 2 * STEPS; ++i) {
                    // The first 14 points follow one edge from the top towards the head, the
                    // others return along the opposite edge, which gives one closed outline. Point
                    // 7 and point 21 both lie halfway, on opposite sides.
                    const float way = float(i < STEPS ? i : 2 * STEPS - i) / STEPS;
                    // The sine can round to just below zero at the far end, and a negative base
                    // with the power 1.6 would give no number, hence the max. The power also makes
                    // both ends more pointed.
                    const float bulge = std::pow(std::max(0.f, std::sin(PI * way)), 1.6f) * wide;
                    shape.push_back(mix(TOP, head, way) + side * (i < STEPS ? bulge : -bulge));
                }
                painter.polygon(shape, color);
            };
            // Widest first, because each pass covers the middle of the one before. With the cut
            // fully open the half widths are 31, 22 and 14, which leaves a blue and a white edge
            // around the dark.
            cut(26 * gape + 5, {.35f, .8f, 1, .8f * gape});
            cut(20 * gape + 2, WHITE.faded(gape));
            cut(14 * gape, {.03f, .02f, .1f, gape});
        },
        0, 1, Blend::NORMAL);
    // A blue blade and a smaller white one on top fall together as glow and core. They arrive
    // after .1 s, in step with the painted cut.
    for (const auto& [color, width] :
         {std::pair{Color{.3f, .7f, 1, .9f}, 330.f}, std::pair{WHITE, 270.f}}) {
        const float angle = (END - TOP).angle() + PI / 2;
        Picture& blade = layer.sprite("slash_02", at + TOP, {width, width}, color, angle + PI);
        blade.scale(.7f);
        // A position is the upper left corner, so half the size is taken off to bring the
        // picture's middle to the goal.
        layer.tween(blade)
            .position(at + END * .6f - blade.size() / 2, .1, QUAD_IN)
            .scale(1, .1)
            .then()
            .opacity(0, .12)
            .free();
    }
}

} // namespace

void cleave(const FxLayer& layer, const EffectAim& aim)
{
    layer.flash({.6f, .85f, 1, .3f}, .03, .2, .8 * EffectFx::CLEAVE_HIT_SEC);
    for (const Vec2 at : aim.targets_or_board()) {
        split_open(layer, at);
        // Sparks leave the cut on both sides and slightly upwards. The narrow, tall rectangle they
        // start from follows the height of the gap.
        for (const float side : {-1.f, 1.f})
            layer.spray(at, {.amount = 22,
                             .lifetime = .45f,
                             .widths = {4.8f, 14.4f},
                             .from = {.shape = Emission::RECT, .extents = {4, 60}},
                             .direction = Vec2{side, -.2f}.angle() * 180 / PI,
                             .spread = 35,
                             .speed = {260, 620},
                             .damping = {400, 700},
                             .colors = {{0, {.75f, .92f, 1}}}});
    }
}

void row_slash(const FxLayer& layer, const EffectAim& aim)
{
    // The blade waits .05 s and runs for .13 s, so what belongs to the hit is delayed by .18 s.
    constexpr double WAIT_SEC = .05, RUN_SEC = .13, HIT_SEC = WAIT_SEC + RUN_SEC;
    constexpr Color BLADE{.7f, .92f, 1};
    const Sweep sweep(aim, .9f);
    // The line climbs by 4% of its length from left to right: a span of 1000 starts 20 below the
    // mean height and ends 20 above it.
    const float rise = .04f * sweep.span();
    const Vec2 from{sweep.left, sweep.height + rise / 2}, to{sweep.right, sweep.height - rise / 2},
        way = to - from;
    const float angle = way.angle(), degrees = angle * 180 / PI;
    layer.flash({0, .02f, .06f, .4f}, .05, .03, 0, .13);
    layer.flash({.85f, .95f, 1, .4f}, .03, .3, HIT_SEC);

    // Three bands unroll behind the blade's head, then thin out.
    layer.draw(
        {}, RUN_SEC + .06 + .4,
        [=](Painter& painter, float progress) {
            // Turns progress back into seconds. The factor must equal the duration given above,
            // .13 + .06 + .4 = .59 s, or the bands drift away from the moving picture.
            const float time = progress * float(RUN_SEC + .46);
            // Same easing, run time and wait as the tween of the head picture below, so the tip of
            // the bands stays on it.
            const float run = eased(SINE_IN, std::min(1.f, time / float(RUN_SEC)));
            // The bands hold their width for .06 s after the run and then take .4 s to thin from
            // 150 to 22.5 while they fade.
            const float thin = std::clamp((time - float(RUN_SEC) - .06f) / .4f, 0.f, 1.f);
            const float width = 150 * (1 - .85f * thin * thin), fade = 1 - thin;
            const Vec2 head = mix(from, to, run);
            draw_blade(painter, from, head, width * .55f, {.35f, .75f, 1, .45f * fade});
            draw_blade(painter, from, head, width * .28f, {.75f, .95f, 1, .9f * fade});
            draw_blade(painter, from, head, width * .1f, WHITE.faded(fade));
        },
        WAIT_SEC);
    Picture& head = layer.sprite("slash_04", from, {420, 260}, BLADE, angle);
    const auto leave_behind = [&](const char* picture, int amount, float lifetime, Range widths,
                                  Range speeds, float spread, bool along) {
        // The sparks hang on the moving head and share its rotation, so a direction of 180 degrees
        // points back along the path. stay_behind leaves them where they were born instead of
        // dragging them along.
        Particles& sparks = head.add<Particles>(ParticleRecipe{
            .picture = FxLayer::picture(picture),
            .amount = amount,
            .lifetime = lifetime,
            .speed_scale = layer.speed(),
            .from = {.shape = Emission::RECT, .extents = {6, .06f * aim.target_size.y}},
            .direction = 180,
            .spread = spread,
            .speed = speeds,
            .gravity = {},
            .damping = {80, 160},
            .along_motion = along,
            .size = FxLayer::sizes(FxLayer::picture(picture), widths),
            .size_over_life = {1, 0},
            .color_over_life = {{0, WHITE}, {.4f, BLADE.with_alpha(.8f)}, {1, {.3f, .6f, 1, 0}}},
            .blend = Blend::ADDITIVE,
            .stay_behind = true});
        sparks.position(head.size() / 2);
    };
    leave_behind("spark_04", 70, .4f, {10, 26}, {10, 70}, 180, false);
    leave_behind("trace_01", 24, .22f, {40, 90}, {300, 600}, 8, true);
    layer.tween(head)
        .pause(WAIT_SEC)
        .position(to - head.size() / 2, RUN_SEC, SINE_IN)
        .then()
        .opacity(0, .08)
        .free();

    for (const Vec2 target : aim.targets_or_board()) {
        // Finds the point of the slanted line above or below the target. With a line from 100 to
        // 900, a target at 300 lies .25 of the way along. The division relies on the margin of the
        // sweep, which keeps way.x above zero even for a single target.
        const Vec2 at = mix(from, to, (target.x - from.x) / way.x);
        layer.burst({"flare_01", at, {.9f, .97f, 1}, 90, 300, .2, 0, HIT_SEC});
        layer.burst({"star_04", at, BLADE, 160, 420, .28, 0, HIT_SEC, angle});
        layer.spray(at,
                    {.picture = "trace_01",
                     .lifetime = .35f,
                     .widths = {26, 60},
                     .delay = HIT_SEC,
                     .direction = degrees,
                     .spread = 35,
                     .speed = {350, 800},
                     .damping = {900, 1500},
                     .aligned = true,
                     .sizes = {1, .3f},
                     .colors = {{0, WHITE}, {.4f, BLADE.with_alpha(.9f)}, {1, {.35f, .7f, 1, 0}}}});
    }
    // One spray serves the whole row: it starts from the middle and its rectangle reaches 45% of
    // the line's length to either side.
    layer.spray(mix(from, to, .5f),
                {.picture = "star_06",
                 .amount = 40,
                 .lifetime = .6f,
                 .widths = {8, 20},
                 .delay = HIT_SEC,
                 .burst = .8f,
                 .from = {.shape = Emission::RECT, .extents = {.45f * way.length(), 6}},
                 .speed = {15, 60},
                 .gravity = {0, -30},
                 .sizes = {.4f, 1, .6f, 0},
                 .colors = {{0, WHITE}, {.5f, BLADE.with_alpha(.7f)}, {1, {.4f, .7f, 1, 0}}}});
}

// ---- A slash of fire

namespace {

/// A lying crescent that sweeps round once.
void flame_swing(const FxLayer& layer, Vec2 at, float width, float tilt, const Color& color,
                 double delay)
{
    // Two controls are needed: the outer one flattens and tilts, the inner one turns. The crescent
    // thus travels round a flat ellipse; turning and squashing a single control would merely spin
    // a flattened picture.
    Control& lying =
        layer.control().add<Control>().position(at).rotation(tilt).scale(Vec2{1, .17f});
    Picture& crescent = lying.add<Picture>(FxLayer::picture("twirl_03"), Stretch::FILL);
    crescent.position(Vec2{-width, -width} / 2)
        .size({width, width})
        .tint(color)
        .blend(Blend::ADDITIVE);
    crescent.rotation(-.9f * PI).opacity(0);
    // The crescent turns from -.9 to -2 PI, which is 198 degrees, and slows towards the end. The
    // last step frees the outer control, which takes the crescent with it; freeing the crescent
    // alone would leave an empty control on the layer.
    layer.tween(crescent)
        .pause(delay)
        .opacity(1, .04)
        .rotation(-2 * PI, .32, CUBIC_OUT)
        .then()
        .opacity(0, .45)
        .then()
        .call([&lying] { lying.free(); });
}

/// A flame drawn along a bowed, trembling line: it runs out, cools and fades.
void flame_stroke(const FxLayer& layer, Vec2 from, Vec2 to, double delay)
{
    constexpr int STEPS = 18;
    // Chosen once, before the drawing starts. Random values inside the lambda would give the flame
    // another shape at each repaint.
    const float bulge = random_between(14, 24), phase = random_between(0, 2 * PI),
                width = random_between(18, 26);
    std::vector<Vec2> points;
    std::vector<float> thickness;
    for (int i = 0; i <= STEPS; ++i) {
        const float t = float(i) / STEPS;
        // A wide arch that is zero at both ends, plus a small wave of 3.5 pixels that makes the
        // line tremble.
        const float bow = std::sin(PI * t) * bulge + 3.5f * std::sin(9 * t + phase);
        points.push_back(mix(from, to, t) - (to - from).normalized().side() * bow);
        // The ends keep 12% of the width: a stroke 20 wide in the middle still measures 2.4 there.
        thickness.push_back(width * std::max(.12f, std::sin(PI * t)));
    }
    layer.draw(
        {}, .6,
        [points, thickness](Painter& painter, float progress) {
            const float run = std::clamp(progress / .25f, 0.f, 1.f);
            const float fade = std::clamp(1 - (progress - .35f) / .65f, 0.f, 1.f);
            const float cool = std::clamp((progress - .25f) / .5f, 0.f, 1.f);
            // Uncovers the line point by point: run .5 shows 10 of the 19 points, run 1 shows 19
            // and never more than exist. A line needs two, so the start of the run draws nothing.
            const size_t shown = 1 + size_t(run * STEPS);
            if (shown < 2 || fade <= 0)
                return;
            const auto pass = [&](float scale, const Color& color) {
                // The widths must match the points in number, so the list is cut to the same
                // length before it is scaled.
                std::vector<float> widths(thickness.begin(), thickness.begin() + long(shown));
                for (float& value : widths)
                    value *= scale;
                painter.polyline({points.data(), shown},
                                 {.color = color, .round_ends = true, .widths = widths});
            };
            // A wide faint red, the red body and a narrow core lie on top of each other. The core
            // alone cools, from pale yellow to orange between progress .25 and .75.
            pass(1.5f, {1, .2f, .02f, .35f * fade});
            pass(1, {1, .22f, .02f, .95f * fade});
            pass(.45f, mix({1, .95f, .6f}, {1, .45f, .1f}, cool).faded(fade));
        },
        delay, 1, Blend::NORMAL);
}

} // namespace

void flame_slash(const FxLayer& layer, const EffectAim& aim)
{
    struct Swing {
        float width;
        Color color;
        double delay;
    };
    // From the first to the last, the swings become narrower, paler and later, so a bright heart
    // follows inside a red rim.
    constexpr Swing SWINGS[] = {{1.2f, {2.2f, .45f, .06f}, 0},
                                {1.15f, {2.2f, .45f, .06f}, .01},
                                {1.05f, {2, .85f, .1f}, .03},
                                {.95f, {2, 1.8f, 1}, .05}};
    const Sweep sweep(aim, .6f);
    const Vec2 middle = sweep.middle(), size = aim.target_size;
    const float span = sweep.span(), tilt = random_between(-.08f, .08f);
    layer.flash({1, .3f, .05f, .28f}, .06, .45, .08);
    for (const Swing& swing : SWINGS)
        flame_swing(layer, middle - Vec2{0, .3f * size.y}, span * swing.width, tilt, swing.color,
                    swing.delay);
    // Two strokes, 15% of the target height above and below the middle, the lower one .04 s later.
    for (const float i : {0.f, 1.f}) {
        const float height = middle.y + (i - .5f) * .3f * size.y;
        // Half the tilt goes to each end, while the 14 pixels raise the right end against the
        // left. With a span of 600 and a tilt of .05 the ends lie 1 above and 1 below the height,
        // so the stroke is almost level.
        flame_stroke(layer, {sweep.left, height - span * tilt / 2 + 14},
                     {sweep.right, height + span * tilt / 2 - 14}, .04 + .04 * double(i));
    }
    layer.spray(
        middle,
        {.picture = "trace_01",
         .amount = 36,
         .lifetime = .45f,
         .widths = {30, 70},
         .delay = .1,
         .from = {.shape = Emission::RECT, .extents = {.4f * span, .2f * size.y}},
         .direction = Vec2{1, -.25f}.angle() * 180 / PI,
         .spread = 30,
         .speed = {400, 900},
         .damping = {900, 1500},
         .aligned = true,
         .colors = {{0, {1, 1, .8f, 1}}, {.45f, {1, .55f, .1f, .9f}}, {1, {1, .1f, .05f, 0}}}});
    double delay = .1;
    for (const Vec2 at : aim.targets_or_board()) {
        // Two kinds of flame rise from the lower half of each target; negative gravity carries
        // them upwards. Targets catch fire .05 s apart, beginning shortly after the swings.
        for (const char* flame : {"flame_03", "flame_01"})
            layer.spray(at + Vec2{0, .15f * size.y},
                        {.picture = flame,
                         .amount = 14,
                         .lifetime = .7f,
                         .widths = {50, 110},
                         .delay = delay,
                         .burst = .6f,
                         .from = {.shape = Emission::RECT, .extents = size * Vec2{.42f, .25f}},
                         .spread = 20,
                         .speed = {60, 200},
                         .gravity = {0, -220},
                         .angle = {-20, 20},
                         .sizes = {.5f, 1, .6f, .2f},
                         .colors = FIRE_RAMP,
                         .start_colors = FIRE_HUES});
        delay += .05;
    }
}

// ---- Claws and blunt blows

void rend_scar(const FxLayer& layer, Vec2 at)
{
    // Drawn without glow, because a dark red that is added to the picture below would hardly show.
    // The scar stays for .2 s before it fades.
    Picture& scar = layer.sprite("scratch_01", at, {320, 320}, {.6f, 0, .05f}, 0, false);
    layer.tween(scar).pause(.2).opacity(0, .25).free();
}

void rend(const FxLayer& layer, const EffectAim& aim)
{
    constexpr double SWIPE_SEC = .09;
    for (const Vec2 at : aim.targets) {
        // The claws start up and to the right of the target and swipe down to the left. The sparks
        // below fly at 135 degrees, which is the same way, as y grows downwards.
        Picture& swipe = layer.sprite("scratch_01", at + Vec2{55, -55}, {320, 320}, {1, .55f, .5f});
        swipe.scale(.55f);
        layer.tween(swipe)
            .position(at - swipe.size() / 2, SWIPE_SEC, QUAD_IN)
            .scale(1, SWIPE_SEC)
            .then()
            .opacity(0, .2)
            .free();
        layer.burst({"flare_01", at, {1, .4f, .35f}, 90, 320, .18, 0, SWIPE_SEC});
        // The scar is created when the swipe arrives, so it does not show beforehand and its own
        // pause counts from the hit.
        layer.after(SWIPE_SEC, [layer, at] { rend_scar(layer, at); });
        layer.spray(at, {.picture = "trace_01",
                         .amount = 16,
                         .lifetime = .35f,
                         .widths = {24, 56},
                         .delay = SWIPE_SEC,
                         .direction = 135,
                         .spread = 40,
                         .speed = {300, 700},
                         .damping = {900, 1400},
                         .aligned = true,
                         .sizes = {1, .3f},
                         .colors = {{0, {1, .9f, .85f, 1}},
                                    {.4f, {1, .25f, .2f, .9f}},
                                    {1, {.5f, 0, .05f, 0}}}});
    }
}

void break_ground(const FxLayer& layer, Vec2 at, float span)
{
    constexpr int COUNT = 11;
    // Static, so the drawing lambda can use it after this call has returned without capturing it.
    static constexpr Vec2 FLAT{1, .36f};
    std::vector<std::vector<Vec2>> cracks;
    for (int i = 0; i < COUNT; ++i) {
        // Each crack strays at most a quarter of its share of the circle. Shares are about 32.7
        // degrees, so the starting directions of two neighbours stay at least 16 degrees apart.
        // Made before the drawing, the cracks keep their shape while they fade.
        const float angle = 2 * PI * (float(i) + random_between(-.25f, .25f)) / COUNT;
        std::vector<Vec2>& crack = cracks.emplace_back(
            jagged_line(Vec2::polar(angle, span * .42f),
                        Vec2::polar(angle, span * random_between(.85f, 1.15f)), 5, 13));
        // The points are flattened here rather than by the painter, so the cracks lie on the
        // ground but their line widths are not squashed as well.
        for (Vec2& point : crack)
            point = point * FLAT;
    }
    layer.draw(
        at, .6,
        [cracks, span](Painter& painter, float progress) {
            // Full strength for the first half, then an even fade to nothing.
            const float fade = std::clamp(2 - 2 * progress, 0.f, 1.f);
            painter.save();
            painter.scale(FLAT);
            painter.disc({}, span * .62f, {.2f, .13f, .12f, .55f * fade});
            painter.ring({}, span * .6f, 7, {.78f, .62f, .46f, .8f * fade});
            painter.restore();
            for (const std::vector<Vec2>& crack : cracks) {
                const auto line = [&](float width, Vec2 by, const Color& color) {
                    std::vector<Vec2> points = crack;
                    std::vector<float> widths;
                    for (size_t i = 0; i < points.size(); ++i) {
                        points[i] += by;
                        // Tapers from 1.08 times the width at the inner end to .08 at the tip,
                        // 8.64 to .64 for a width of 8. A crack needs at least two points for the
                        // division.
                        widths.push_back(width * (1.08f - float(i) / float(points.size() - 1)));
                    }
                    painter.polyline(points, {.color = color, .widths = widths});
                };
                // Drawn first and 2.5 lower, so that a pale rim peeps out below the dark crack.
                line(8, {0, 2.5f}, Color{.85f, .68f, .5f}.faded(.8f * fade)); // the lit edge
                line(7, {}, Color{.16f, .09f, .1f}.faded(fade));
            }
        },
        0, 1, Blend::NORMAL);
}

namespace {

void smash_impact(const FxLayer& layer, Vec2 at, Vec2 size)
{
    constexpr Color CHIP{.75f, .68f, .58f}, DUST{.72f, .62f, .52f};
    const float span = std::max(size.x, size.y);
    // The ground breaks below the target's middle, near its lower edge, while the flash sits on
    // the middle.
    break_ground(layer, at + Vec2{0, .42f * size.y}, span);
    layer.burst({"flare_01", at, WHITE, 80, 1.6f * span, .12});
    layer.burst({"circle_04", at, {1, .9f, .7f, .9f}, .3f * span, 1.5f * span, .26});
    // The flattened ring runs over the ground as a shock wave, from .4 to 2.8 times the span, and
    // so leaves the upright ring above far behind.
    layer.burst({.picture = "circle_02",
                 .at = at + Vec2{0, .3f * size.y},
                 .color = {1, .9f, .7f, .8f},
                 .from = .4f * span,
                 .to = 2.8f * span,
                 .seconds = .4,
                 .flatness = .3f});
    layer.spray(
        at,
        {.picture = "trace_01",
         .amount = 18,
         .lifetime = .32f,
         .widths = {22, 50},
         .speed = {380, 820},
         .damping = {1100, 1700},
         .aligned = true,
         .sizes = {1, .2f},
         .colors = {{0, {1, 1, .95f, 1}}, {.4f, {1, .8f, .45f, .9f}}, {1, {.9f, .5f, .2f, 0}}}});
    // Chips fall quickly under strong gravity, whereas the dust below has none and is merely
    // slowed down. Both are drawn without glow so that their dull colours cover what lies behind.
    layer.spray(at, {.picture = "circle_05",
                     .amount = 14,
                     .lifetime = .55f,
                     .widths = {8, 18},
                     .spread = 75,
                     .speed = {260, 560},
                     .gravity = {0, 1500},
                     .colors = {{0, CHIP}, {.7f, CHIP.with_alpha(.9f)}, {1, CHIP.with_alpha(0)}},
                     .glows = false});
    layer.spray(
        at + Vec2{0, .25f * size.y},
        {.picture = "smoke_04",
         .amount = 16,
         .lifetime = .7f,
         .widths = {60, 120},
         .from = {.shape = Emission::RECT, .extents = {.55f * size.x, 8}},
         .spread = 85,
         .speed = {90, 220},
         .gravity = {0, 0},
         .damping = {200, 300},
         .sizes = {.6f, 1.3f},
         .colors = {{0, DUST.with_alpha(0)}, {.12f, DUST.with_alpha(.6f)}, {1, DUST.with_alpha(0)}},
         .glows = false});
}

} // namespace

void smash(const FxLayer& layer, const EffectAim& aim)
{
    constexpr double HIT_SEC = .04;
    const float span = std::max(aim.target_size.x, aim.target_size.y);
    for (const Vec2 at : aim.targets) {
        // A shadow draws together before the blow: from 1.4 times the span to .36 of that, about
        // half the span. It is gone .03 s after the hit and does not glow, since adding black
        // would change nothing.
        Picture& shadow = layer.sprite("circle_04", at, Vec2{1, 1} * (1.4f * span),
                                       BLACK.with_alpha(.35f), 0, false);
        layer.tween(shadow).scale(.36f, HIT_SEC + .03, QUART_OUT).opacity(0, HIT_SEC + .03).free();
        layer.after(HIT_SEC,
                    [layer, at, size = aim.target_size] { smash_impact(layer, at, size); });
    }
}

// ---- Chains

namespace {

/// Links lie flat and on edge in turn.
void draw_chain(Painter& painter, Vec2 from, Vec2 to, float fade)
{
    const Vec2 way = to - from;
    // Too short a way has no useful direction and no room for a link; this also covers a chain
    // that has just begun to grow.
    if (way.length() < 6)
        return;
    // One link for each full 15 pixels, but at least one. A way of 100 gets 6 links about 16.7
    // apart, and a growing chain gains links instead of stretching them.
    const int links = std::max(1, int(way.length() / 15));
    for (int i = 0; i < links; ++i) {
        painter.save();
        painter.move(from + way * ((float(i) + .5f) / float(links)));
        painter.rotate(way.angle() + (i % 2 == 0 ? 0 : PI / 2));
        // Squashes the rings into ovals after the rotation, so every second one stands across the
        // chain. The thicker dark ring beneath gives each link its outline.
        painter.scale({1, .55f});
        painter.ring({}, 9.5f, 8, {.08f, 0, .16f, fade});
        painter.ring({}, 9.5f, 4.2f, {.9f, .8f, 1, fade});
        painter.restore();
    }
}

void draw_bonds(Painter& painter, float progress, Vec2 half)
{
    // The chains shoot out quickly and then slow down: the root brings them halfway at a quarter
    // of their time, progress .11.
    const float grow = std::sqrt(std::clamp(progress / .45f, 0.f, 1.f));
    const float tighten = std::clamp((progress - .45f) / .3f, 0.f, 1.f);
    const float fade = std::clamp(1 - (progress - .82f) / .18f, 0.f, 1.f);
    // The frame shrinks from 1.55 times the target to its exact size, mostly at the beginning:
    // halfway through tightening it is already at about 1.08.
    const Vec2 frame = half * (1.55f - .55f * (1 - std::pow(1 - tighten, 1 / .35f)));
    const Vec2 corners[] = {{-frame.x, -frame.y}, {frame.x, -frame.y}, frame, {-frame.x, frame.y}};
    // Pairs of corner numbers, clockwise from the upper left: first the four edges, then the two
    // diagonals.
    constexpr int CHAINS[][2] = {{0, 1}, {1, 2}, {2, 3}, {3, 0}, {0, 2}, {1, 3}};
    for (const auto& [from, to] : CHAINS)
        draw_chain(painter, corners[from], mix(corners[from], corners[to], grow), fade);
    // The lock appears twice as fast as the chains tighten, so it is complete at progress .6, and
    // it fades together with them.
    const float lock = std::min(1.f, 2 * tighten) * fade;
    painter.disc({}, 15, {.15f, .02f, .1f, .9f * lock});
    painter.ring({}, 15, 3, {1, .3f, .4f, lock});
}

} // namespace

void bind(const FxLayer& layer, const EffectAim& aim)
{
    for (const Vec2 at : aim.targets) {
        layer.draw(
            at, .9,
            [half = aim.target_size / 2](Painter& painter, float progress) {
                draw_bonds(painter, progress, half);
            },
            0, 1, Blend::NORMAL);
        // The sparks wait .62 s, which is progress .69 of the .9 s drawing, when the chains have
        // nearly closed around the target.
        layer.spray(at, {.amount = 22,
                         .widths = {16, 35},
                         .delay = .62,
                         .speed = {90, 260},
                         .gravity = {0, 220},
                         .colors = {{0, {.85f, .6f, 1, 1}},
                                    {.5f, {.9f, .2f, .35f, .8f}},
                                    {1, {.2f, .05f, .2f, 0}}}});
    }
}

} // namespace ui::recipes
