/*
 * Builds two effects on an FxLayer: arrows that fly from a source to their targets, and paw prints
 * that pop up on a target and walk on. Each recipe loops over the points of its aim and hands
 * every one to a helper, which adds controls to the layer and lets tweens move, fade and free
 * them. Bursts and sprays are set off at once but carry a delay, so that they coincide with the
 * arrow's arrival.
 */
#include "ui/fx/effect_recipes.h"

namespace ui::recipes {

using namespace kit;

namespace {

constexpr Color ARROW{1, .88f, .55f};
constexpr float ARROW_LENGTH = 180;

/// Points up, with its tip at the origin.
class ArrowShape : public Fluent<ArrowShape> {
protected:
    void draw(Painter& painter) override
    {
        constexpr Color DARK{.16f, .08f, .05f}, WOOD{.85f, .58f, .28f}, STEEL{.95f, .97f, 1},
            FEATHER{1, .45f, .32f};
        constexpr float LENGTH = 128;
        // Draws the head pushed outwards by the given amount. Drawn first with 3 in dark and then
        // with 0 in steel, it leaves a dark rim; the grown tip reaches 4.8 above the origin.
        const auto head = [&](float grown, const Color& color) {
            const Vec2 shape[] = {{0, -grown * 1.6f},
                                  {13 + grown, 30 + grown},
                                  {0, 22 + grown},
                                  {-13 - grown, 30 + grown}};
            painter.polygon(shape, color);
        };
        painter.line({0, 18}, {0, LENGTH}, 10, DARK);
        painter.line({0, 18}, {0, LENGTH}, 5, WOOD);
        for (const float side : {-1.f, 1.f})
            for (const float down : {0.f, 11.f, 22.f}) {
                // The three feather roots lie at 92, 103 and 114 along the shaft. Each feather
                // ends 13 further down, so the last stops at 127, just inside the length of 128.
                const Vec2 root{0, LENGTH - 36 + down};
                painter.line(root, root + Vec2{15 * side, 13}, 7, DARK);
                painter.line(root, root + Vec2{15 * side, 13}, 3.5f, FEATHER);
            }
        head(3, DARK);
        head(0, STEEL);
    }
};

/// One of the arrow's pictures: the first is the arrow, the others follow it paler.
void arrow_shaft(const FxLayer& layer, Vec2 from, Vec2 to, float angle, float strength,
                 double delay)
{
    // The exact comparison works because the caller computes 1 - .35 * 0 for the first picture,
    // which is exactly 1. The followers get .65 and .3, and so neither trail, drawn arrow nor
    // quiver.
    const bool sticks = strength == 1;
    // The shape points up while an angle of 0 points right, hence the extra quarter turn. With the
    // tip at the origin, the shaft's position is the place of the tip.
    Control& shaft = layer.control().add<Control>().position(from).rotation(angle + PI / 2);
    // A follower stays hidden until its delay has passed; otherwise it would stand at the start
    // while the first picture is already flying.
    shaft.visible(delay <= 0);
    const auto part = [&](const char* picture, float behind, Vec2 size, const Color& color) {
        shaft.add<Picture>(FxLayer::picture(picture), Stretch::FILL)
            .position(Vec2{0, behind} - size / 2)
            .size(size)
            .tint(color.with_alpha(strength))
            .blend(Blend::ADDITIVE);
    };
    part("trace_06", .45f * ARROW_LENGTH, Vec2{.75f, 1} * ARROW_LENGTH, ARROW);
    part("trace_06", .45f * ARROW_LENGTH, Vec2{.3f, .85f} * ARROW_LENGTH, WHITE);
    Particles* trail = nullptr;
    if (sticks) {
        const Texture spark = FxLayer::picture("flare_01");
        trail = &shaft.add<Particles>(
            ParticleRecipe{.picture = spark,
                           .amount = 28,
                           .lifetime = .22f,
                           .speed_scale = layer.speed(),
                           .size = FxLayer::sizes(spark, {16, 30}),
                           .size_over_life = {1, 0},
                           .color_over_life = {{0, ARROW.with_alpha(.8f)}, {1, {1, .6f, .2f, 0}}},
                           .blend = Blend::ADDITIVE,
                           .stay_behind = true});
        trail->position({0, .3f * ARROW_LENGTH});
        shaft.add<ArrowShape>();
    }
    // The trail stops when the arrow arrives. Quiver and fade then take .06 + .18 = .24 s, a
    // little more than the .22 s a spark lives, so the last sparks can burn out before the shaft
    // is freed.
    Tween flight = layer.tween(shaft);
    flight.pause(delay)
        .call([&shaft] { shaft.show(); })
        .then()
        .position(to, EffectFx::ARROW_FLY_SEC)
        .then()
        .call([trail] {
            if (trail)
                trail->running(false);
        });
    if (sticks) // and quivers
        flight.rotation(angle + PI / 2 - .04f, .06).from(angle + PI / 2 + .06f).then();
    flight.opacity(0, sticks ? .18 : .05).free();
}

void shoot_arrow(const FxLayer& layer, Vec2 source, Vec2 to)
{
    const Vec2 way = to - source;
    // A source on top of its target gives no direction to normalize. The arrow then flies straight
    // up, starting 300 - 40 = 260 below the target; otherwise it starts 40 in front of the source.
    const Vec2 direction = way.length() < 1 ? Vec2{0, -1} : way.normalized();
    const Vec2 from = (way.length() < 1 ? to - direction * 300 : source) + direction * 40;
    layer.burst({"flare_01", from, ARROW, 40, 170, .15});
    layer.burst({"circle_02", from, ARROW.with_alpha(.7f), 20, 120, .2});
    for (int i = 0; i < 3; ++i)
        arrow_shaft(layer, from, to, direction.angle(), 1 - .35f * float(i), .022 * i);
    // The same time as the flight of the first picture, which has no delay, so the impact appears
    // when its tip arrives.
    const double hit = EffectFx::ARROW_FLY_SEC;
    layer.burst({"flare_01", to, {1, .95f, .8f}, 80, 330, .18, 0, hit});
    layer.burst({"circle_02", to, ARROW.with_alpha(.85f), 30, 200, .25, 0, hit});
    layer.spray(
        to, {.picture = "trace_01",
             .amount = 14,
             .lifetime = .3f,
             .widths = {20, 46},
             .delay = hit,
             .direction = direction.angle() * 180 / PI,
             .spread = 55,
             .speed = {300, 700},
             .damping = {1000, 1500},
             .aligned = true,
             .sizes = {1, .25f},
             .colors = {{0, {1, 1, .9f}}, {.4f, ARROW.with_alpha(.9f)}, {1, {1, .6f, .2f, 0}}}});
}

} // namespace

void arrow(const FxLayer& layer, const EffectAim& aim)
{
    double delay = 0;
    for (const Vec2 to : aim.targets_or_board()) {
        // The targets are hit .06 s apart. The lambda runs later and therefore holds copies of the
        // layer, source and target.
        layer.after(delay, [layer, source = aim.source, to] { shoot_arrow(layer, source, to); });
        delay += .06;
    }
}

// ---- Paws

namespace {

void paw_print(const FxLayer& layer, Vec2 at, float size, float tilt, double delay, double hold)
{
    class Print : public Fluent<Print> {
    protected:
        void draw(Painter& painter) override
        {
            constexpr Color PAW{1, .42f, .66f};
            // Places and widths are measured in pad widths. At size 58 the left outer toe sits
            // about 42 left of and 34 above the centre, with a radius of 11.6.
            constexpr struct {
                Vec2 at;
                float size;
            } TOES[] = {{{-.72f, -.58f}, .4f},
                        {{-.26f, -.9f}, .42f},
                        {{.26f, -.9f}, .42f},
                        {{.72f, -.58f}, .4f}};
            const float pad = size().x;
            painter.save();
            painter.scale({1.2f, 1});
            painter.disc({}, pad / 2, PAW);
            painter.restore();
            for (const auto& toe : TOES)
                painter.disc(toe.at * pad, toe.size * pad / 2, PAW);
        }
    };
    Print& print = layer.control().add<Print>();
    // The print is drawn around its own origin, so the pivot goes there too and it pops up and
    // tilts in place. Zero scale and opacity keep it unseen during the pause.
    print.position(at).size({size, size}).pivot({}).rotation(tilt * PI / 180).scale(0.f).opacity(0);
    layer.tween(print)
        .pause(delay)
        .scale(1, .22, BACK_OUT)
        .opacity(1, .05)
        .then()
        .pause(hold)
        .opacity(0, .3)
        .free();
}

} // namespace

void paw(const FxLayer& layer, const EffectAim& aim)
{
    constexpr float SIZE = 58;
    for (const Vec2 at : aim.targets) {
        layer.burst({"circle_03", at, {1, .45f, .7f, .8f}, 60, 240, .4});
        paw_print(layer, at + Vec2{0, 20}, SIZE, 0, 0, .65);
        // And on it goes: two steps low on the left, two high on the right.
        constexpr Vec2 STEPS[] = {{-.98f, .75f}, {-.62f, 1.05f}, {.62f, -1.05f}, {.98f, -.75f}};
        // The small prints are 23.2 wide and follow at .12, .2, .28 and .36 s, tilted by 35 and 20
        // degrees in turn. The offsets are multiples of half the target's size, so the walk fits
        // small and large targets.
        for (int i = 0; i < int(std::size(STEPS)); ++i)
            paw_print(layer, at + STEPS[i] * aim.target_size / 2, .4f * SIZE, i % 2 ? 20 : 35,
                      .12 + .08 * i, .35);
        layer.spray(
            at,
            {.picture = "star_06",
             .amount = 14,
             .lifetime = .7f,
             .widths = {10, 22},
             .speed = {80, 220},
             .gravity = {0, 120},
             .damping = {60, 120},
             .colors = {{0, {1, .9f, .95f}}, {.5f, {1, .5f, .75f, .9f}}, {1, {1, .4f, .7f, 0}}}});
    }
}

} // namespace ui::recipes
