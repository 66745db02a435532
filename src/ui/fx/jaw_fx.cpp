/*
 * Draws a pair of jaws and moves them by one number, the gap, which places both rows of teeth
 * around the jaw's own origin. Every motion is a tween over that gap, started from where it stands
 * or from a known value. A jaw can idle over its prey and then either retreat or bite, or it can
 * be made for a single crunch. Idle motions must be stopped before another takes over, or both
 * would set the gap. Biting and crunching end in the same snap and throw the same chips when the
 * teeth meet.
 */
#include "ui/fx/jaw_fx.h"

#include "ui/fx/effect_recipes.h"

namespace ui {

using namespace kit;

namespace {

void throw_chips(const FxLayer& layer, Vec2 at, Vec2 size, const Color& chips, const Color& flash)
{
    layer.burst({"flare_01", at, flash, .4f * size.x, 1.8f * size.x, .2});
    layer.burst({"circle_03", at, flash.with_alpha(.7f), .3f * size.x, 1.4f * size.x, .25});
    for (const float side : {-1.f, 1.f}) {
        ParticleRecipe splinters = JawFx::splinters(side, size.x);
        splinters.amount = 12;
        // These particles are added to the control directly, so the speed of the layer has to be
        // handed to them here.
        splinters.speed_scale = layer.speed();
        splinters.size = {7, 17};
        splinters.size_over_life = {1, .9f, .8f, 0};
        splinters.color_over_life = {
            {0, WHITE}, {.15f, chips}, {1, chips.darkened(.4f).with_alpha(0)}};
        layer.control().add<Particles>(std::move(splinters)).position(at).free_when_done();
    }
    layer.spray(at, {.picture = "smoke_04",
                     .amount = 14,
                     .lifetime = .6f,
                     .widths = {20, 48},
                     .from = {.shape = Emission::RECT, .extents = {.45f * size.x, 6}},
                     .speed = {30, 110},
                     .gravity = {},
                     .damping = {80, 140},
                     .sizes = {.5f, 1},
                     .colors = {{0, chips.darkened(.3f).with_alpha(.55f)},
                                {1, chips.darkened(.5f).with_alpha(0)}},
                     .glows = false});
}

} // namespace

/// Half a mouth: fangs on a bowed gum whose corners come towards the other half.
class JawFx::Teeth : public Fluent<Teeth> {
public:
    // The height follows from the width: 130 wide gives teeth 31.2 high.
    Teeth(float width, bool upper) : upper_(upper) { size({width, width * TOOTH}); }

    static constexpr float TOOTH = .24f; // of the width

protected:
    void draw(Painter& painter) override
    {
        constexpr Color GUM{.42f, .04f, .09f}, FLESH{.78f, .2f, .24f}, IVORY{1, .97f, .88f},
            SHADE{.72f, .66f, .74f}, EDGE{.12f, .03f, .1f};
        constexpr float LENGTHS[] = {.42f, .62f, 1, .66f, .54f, .54f, .66f, 1, .62f, .42f};
        constexpr int COUNT = std::size(LENGTHS);
        const float half = size().x / 2, high = size().y;
        const auto gum = [&](float at) { // from -1 to 1
            // The gum lies at .12 of the height in the middle and at .62 at the outer ends, which
            // bends its corners towards the other half.
            return Vec2{half * (1 + at), high * (.12f + .5f * at * at)};
        };
        // Both halves are drawn as an upper one. For the lower one, y is turned over inside the
        // same box, so that 0 becomes the full height.
        if (!upper_) {
            painter.move({0, high});
            painter.scale({1, -1});
        }
        std::vector<Vec2> line;
        for (int i = 0; i <= 16; ++i)
            line.push_back(gum(-.94f + 1.88f * float(i) / 16));
        // Dark edge first, gum over it, then the teeth. The strip of flesh comes last and covers
        // their roots.
        painter.polyline(line, {.width = .34f * high, .color = EDGE, .round_ends = true});
        painter.polyline(line, {.width = .27f * high, .color = GUM, .round_ends = true});
        for (int i = 0; i < COUNT; ++i) {
            const float at = -.84f + 1.68f * float(i) / (COUNT - 1);
            const Vec2 root = gum(at) + Vec2{0, .02f * high};
            const float wide = half * (.1f + .03f * LENGTHS[i]), down = .88f * high * LENGTHS[i];
            // The tip leans a little towards the middle of the mouth, as its shift has the
            // opposite sign of `at`.
            const Vec2 tip = root + Vec2{-at * .25f * wide, down};
            // `grown` pushes the outline outwards for the edge, and `right` narrows only the right
            // half. The ivory drawn with .35 thus leaves a strip of shade on the right of each
            // tooth.
            const auto fang = [&](float grown, float right, const Color& color) {
                const Vec2 shape[] = {
                    root + Vec2{-wide - grown, 0}, root + Vec2{wide * right + grown, 0},
                    root + Vec2{wide * .62f * right + grown, .5f * down},
                    tip + Vec2{0, 1.8f * grown}, root + Vec2{-wide * .62f - grown, .5f * down}};
                painter.polygon(shape, color);
            };
            fang(.025f * high, 1, EDGE);
            fang(0, 1, SHADE);
            fang(0, .35f, IVORY);
        }
        painter.polyline(line, {.width = .1f * high, .color = FLESH, .round_ends = true});
    }

private:
    bool upper_;
};

// The height of a tooth row is read from the upper half, so that half must be declared, and so
// created, before `tooth_`.
JawFx::JawFx(Vec2 prey)
    : prey_(prey), upper_(add<Teeth>(1.3f * prey.x, true)),
      lower_(add<Teeth>(1.3f * prey.x, false)), tooth_(upper_.size().y)
{
    gap(.45f * prey.y);
}

// The rows move apart evenly from the centre. A negative gap pushes each past the middle, so that
// the teeth interlock.
void JawFx::gap(float gap)
{
    gap_ = gap;
    upper_.position({-upper_.size().x / 2, -gap - upper_.size().y});
    lower_.position({-lower_.size().x / 2, gap});
}

// `from` is fixed when the motion is queued, not when it starts. Later steps must therefore name
// the value at which the step before them ends.
void JawFx::move_gap(Tween& motion, float from, float to, double seconds, Ease ease)
{
    motion.run(
        seconds, [this, from, to](float progress) { gap(mix(from, to, progress)); }, ease);
}

void JawFx::threaten()
{
    const float near = .47f * prey_.y, far = .58f * prey_.y;
    opacity(0);
    kit::tween(*this).opacity(1, .12);
    // Two tweens, because only the breathing loops. Its pause equals the time of the opening, so
    // it takes over at `far`. For prey 200 high the mouth opens from 90 to 116, then breathes
    // between 116 and 94.
    Tween opening = kit::tween(*this), breath = kit::tween(*this);
    move_gap(opening, .45f * prey_.y, far, .12, BACK_OUT);
    breath.pause(.12);
    move_gap(breath, far, near, .25, SINE_IN_OUT);
    breath.then();
    move_gap(breath, near, far, .25, SINE_IN_OUT);
    breath.loop();
    // Kept so that `be_still` can stop both.
    idle_ = {opening, breath};
}

void JawFx::be_still()
{
    for (Tween& motion : idle_)
        motion.stop();
}

void JawFx::retreat()
{
    be_still();
    Tween motion = kit::tween(*this);
    motion.opacity(0, .1);
    move_gap(motion, gap_, .8f * prey_.y, .1);
    motion.free();
}

// Adds the closing to a motion that has already opened the mouth to `from`. The teeth close past
// each other, hold for a moment, then part while they fade, and the jaw frees itself at the end.
void JawFx::snap(Tween& motion, float from, double seconds)
{
    const float shut = -.25f * tooth_;
    motion.then();
    move_gap(motion, from, shut, seconds, QUAD_IN);
    motion.then().pause(.08);
    move_gap(motion, shut, .4f * tooth_, .22);
    motion.opacity(0, .22).free();
}

void JawFx::bite(const FxLayer& layer, const Color& chips)
{
    be_still();
    // The jaw may still be fading in from `threaten`, or may never have been shown.
    opacity(1);
    Tween motion = layer.tween(*this);
    move_gap(motion, gap_, .74f * prey_.y, .08, QUAD_OUT);
    // Opening for .08 and closing for .07 add up to `BITE_HIT_SEC`. The hold and the fade in
    // `snap` add up to `BITE_FADE_SEC`. Change these times together.
    snap(motion, .74f * prey_.y, .07);
    // Position and size are copied, so the chips don't depend on the jaw itself.
    layer.after(BITE_HIT_SEC, [layer, at = position(), size = prey_, chips] {
        throw_chips(layer, at, size, chips, WHITE);
    });
}

// Opens to 1.3 times the present gap and then closes. Nothing here fades or frees the jaw, so that
// is left to the scene.
void JawFx::clap(const FxLayer& layer, double open_sec, double bite_sec)
{
    const float wide = gap_ * 1.3f;
    opacity(0);
    layer.tween(*this).opacity(1, open_sec / 2);
    Tween motion = layer.tween(*this);
    move_gap(motion, gap_, wide, open_sec, QUAD_OUT);
    motion.then();
    move_gap(motion, wide, -.22f * tooth_, bite_sec, QUAD_IN);
}

ParticleRecipe JawFx::splinters(float side, float width)
{
    return {.lifetime = .7f,
            .one_shot = true,
            .burst = 1,
            .from = {.shape = Emission::RECT, .extents = {.35f * width, 4}},
            .direction = Vec2{side, -.45f}.angle() * 180 / PI,
            .spread = 35,
            .speed = {220, 520},
            .gravity = {0, 1400},
            .angle = {0, 360},
            .spin = {-720, 720}};
}

void JawFx::crunch(const FxLayer& layer, Vec2 at, Vec2 size, const Color& chips)
{
    JawFx& jaw = layer.control().add<JawFx>(size).position(at).opacity(0);
    Tween motion = layer.tween(jaw);
    motion.opacity(1, .084);
    jaw.move_gap(motion, jaw.gap_, .62f * size.y, .14, QUAD_OUT);
    // .14 of opening and .06 of closing make `CRUNCH_HIT_SEC`, when the chips fly. `snap` also
    // frees the jaw, so the caller keeps no hold of it.
    jaw.snap(motion, .62f * size.y, .06);
    layer.after(CRUNCH_HIT_SEC, [=] { throw_chips(layer, at, size, chips, {.95f, .6f, 1}); });
}

namespace recipes {

void crunch(const FxLayer& layer, const EffectAim& aim)
{
    // One jaw for each target, all at the same time and with the usual chip colour.
    for (const Vec2 at : aim.targets)
        JawFx::crunch(layer, at, aim.target_size);
}

} // namespace recipes

} // namespace ui
