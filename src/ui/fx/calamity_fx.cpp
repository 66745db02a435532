#include "ui/fx/calamity_fx.h"

#include "ui/fx/fx_shapes.h"

namespace ui {

using namespace kit;

namespace {

constexpr float METEOR = 150;
constexpr Vec2 FALLS_FROM{520, -620};
const Ramp FIRE{
    {0, {1, .95f, .6f}}, {.35f, {1, .65f, .2f}}, {.7f, {1, .35f, .1f}}, {1, {.6f, .15f, .05f}}};
const Ramp FADING{{0, WHITE}, {.6f, WHITE.with_alpha(.7f)}, {1, WHITE.with_alpha(0)}};

constexpr int DROPS = 110;
constexpr Color DROP{.6f, .8f, 1, .3f};
constexpr Vec2 RAIN{-140, 900};

} // namespace

void MeteorFx::play(const FxLayer& layer, Vec2 target, std::function<void()> on_impact)
{
    Control& meteor = layer.control().add<Control>().position(target + FALLS_FROM);
    ParticleRecipe tail;
    tail.picture = FxLayer::soft_dot();
    tail.amount = 70;
    tail.lifetime = .45f;
    tail.speed_scale = layer.speed();
    tail.from = {.shape = Emission::DISC, .radius = .3f * METEOR};
    tail.spread = 180;
    tail.speed = {20, 120};
    tail.damping = {150, 300};
    tail.gravity = {0, 260};
    tail.size = FxLayer::sizes(tail.picture, {14, 36});
    tail.start_colors = FIRE;
    tail.color_over_life = FADING;
    tail.blend = Blend::ADDITIVE;
    tail.stay_behind = true;
    Particles& trail = meteor.add<Particles>(std::move(tail));
    const FxLayer on_meteor(meteor, layer.speed());
    Picture& glow =
        on_meteor.sprite("circle_05", {}, Vec2{2.2f, 2.2f} * METEOR, {1, .55f, .15f, .9f});
    Picture& body = meteor.add<Picture>("assets/fx/meteor.png");
    body.position(Vec2{-METEOR, -METEOR} / 2).size({METEOR, METEOR});
    layer.tween(body).rotation(-1.2f * PI, MeteorFx::FALL_SEC);
    layer.tween(meteor)
        .position(target, FALL_SEC, QUAD_IN)
        .scale(1.25f, FALL_SEC)
        .then()
        .call([=, &meteor, &trail, &glow, &body] {
            glow.free();
            body.free();
            trail.running(false);
            if (on_impact)
                on_impact();
            explode(layer, target);
            layer.tween(meteor).pause(.8).call([&meteor] { meteor.free(); });
        });
}

void MeteorFx::explode(const FxLayer& layer, Vec2 at)
{
    struct Ball {
        Color color;
        float size;
        double delay;
    };
    constexpr Ball BALLS[] = {{{1, .75f, .3f}, 520, 0}, {{1, .35f, .1f, .9f}, 720, .1}};
    struct Ring {
        Color color;
        float radius, width;
        double delay;
    };
    constexpr Ring RINGS[] = {{{1, .95f, .75f}, 300, 16, 0},
                              {{1, .6f, .2f}, 420, 12, .07},
                              {{1, .35f, .15f}, 540, 8, .14}};
    layer.flash({1, .85f, .6f, .75f}, .05, .45);
    for (const Ball& ball : BALLS)
        layer.burst({"circle_05", at, ball.color, 60, ball.size, .55, 0, ball.delay});
    for (const Ring& ring : RINGS)
        layer.draw(
            at, .6,
            [ring](Painter& painter, float progress) {
                draw_fx_ring(painter, progress, ring.radius, ring.color, ring.width);
            },
            ring.delay);
    layer.spray(at, {.amount = 26,
                     .lifetime = 1.3f,
                     .widths = {60, 110},
                     .speed = {60, 200},
                     .gravity = {0, -40},
                     .damping = {80, 140},
                     .colors = {{0, {.35f, .25f, .2f, 0}},
                                {.3f, {.3f, .25f, .22f, .55f}},
                                {1, {.2f, .2f, .2f, 0}}},
                     .glows = false});
    layer.spray(at, {.amount = 140,
                     .lifetime = 1,
                     .widths = {16, 46},
                     .speed = {200, 720},
                     .gravity = {0, 260},
                     .damping = {150, 300},
                     .colors = FADING,
                     .start_colors = FIRE});
}

// ---- Rain

RainOverlay::RainOverlay()
{
    fill();
    every_frame(true);
}

void RainOverlay::on_entered()
{
    kit::tween(*this).opacity(1, .6).from(0);
}

RainOverlay::Drop RainOverlay::new_drop(float top, float bottom) const
{
    return {{random_between(0, size().x + 200), random_between(top, bottom)},
            random_between(18, 34)};
}

void RainOverlay::on_frame(double seconds)
{
    if (size().x <= 0 || size().y <= 0)
        return;
    while (drops_.size() < DROPS)
        drops_.push_back(new_drop(-size().y, size().y));
    for (Drop& drop : drops_) {
        drop.at += RAIN * ((.7f + drop.length / 60) * float(seconds)); // longer ones fall faster
        if (drop.at.y > size().y + 40 || drop.at.x < -60)
            drop = new_drop(-120, -20);
    }
    redraw();
}

void RainOverlay::draw(Painter& painter)
{
    for (const Drop& drop : drops_)
        painter.line(drop.at, drop.at - RAIN.normalized() * drop.length, 2, DROP);
}

} // namespace ui
