/*
 * Drops a burning meteor on a point, and lays a lasting rain over the screen. The meteor is a bare
 * control that carries its picture, glow and tail, so one tween moves them together; on landing it
 * calls back and sets off the explosion. The rain keeps a fixed number of drops, moves them each
 * frame and sends those that leave back to the top.
 */
#include "ui/fx/calamity_fx.h"

#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"

namespace ui {

using namespace kit;

namespace {

constexpr float METEOR = 150;
// Added to the target, so the meteor comes in from the upper right and falls to the left.
constexpr Vec2 FALLS_FROM{520, -620};
const Ramp FIRE{
    {0, {1, .95f, .6f}}, {.35f, {1, .65f, .2f}}, {.7f, {1, .35f, .1f}}, {1, {.6f, .15f, .05f}}};
const Ramp FADING{{0, WHITE}, {.6f, WHITE.with_alpha(.7f)}, {1, WHITE.with_alpha(0)}};

/// What burns behind the meteor, and stays where it was.
Particles& add_tail(const FxLayer& meteor)
{
    ParticleRecipe tail;
    tail.picture = FxLayer::picture("fire_01");
    tail.amount = 64;
    tail.lifetime = .45f;
    // The particles are added straight to the control, so the layer's speed has to be passed on by
    // hand.
    tail.speed_scale = meteor.speed();
    tail.from = {.shape = Emission::DISC, .radius = .3f * METEOR};
    tail.spread = 180;
    tail.speed = {20, 120};
    tail.damping = {150, 300};
    tail.gravity = {0, -120};
    tail.angle = {0, 360};
    tail.spin = {-200, 200};
    tail.size = FxLayer::sizes(tail.picture, {80, 170});
    tail.size_over_life = {1, .8f, .45f, .1f};
    tail.start_colors = FIRE;
    tail.color_over_life = FADING;
    tail.blend = Blend::ADDITIVE;
    // Flames already lit stay where they were as the meteor moves on, which draws the tail.
    tail.stay_behind = true;
    return meteor.control().add<Particles>(std::move(tail));
}

constexpr int DROPS = 110;
constexpr Color DROP{.6f, .8f, 1, .3f};
// Distance per second for a drop of factor 1: 140 to the left and 900 down.
constexpr Vec2 RAIN{-140, 900};

} // namespace

void MeteorFx::play(const FxLayer& layer, Vec2 target, std::function<void()> on_impact)
{
    // It grows dark, and the ground below begins to glow.
    layer.flash({.06f, .01f, .03f, .55f}, .6 * FALL_SEC, .3, 0, .4 * FALL_SEC);
    layer.burst({.picture = "circle_05",
                 .at = target,
                 .color = {1, .3f, .08f, .9f},
                 .from = 60,
                 .to = 460,
                 .seconds = 1.6 * FALL_SEC,
                 .flatness = .4f});
    Control& meteor = layer.control().add<Control>().position(target + FALLS_FROM);
    const FxLayer on_meteor(meteor, layer.speed());
    Particles& trail = add_tail(on_meteor);
    Picture& glow =
        on_meteor.sprite("circle_05", {}, Vec2{2.2f, 2.2f} * METEOR, {1, .55f, .15f, .9f});
    Picture& body = meteor.add<Picture>("assets/fx/meteor.png");
    // Centres the picture on the control's origin, the point that travels to the target.
    body.position(Vec2{-METEOR, -METEOR} / 2).size({METEOR, METEOR});
    layer.tween(body).rotation(-1.2f * PI, MeteorFx::FALL_SEC);
    // Gathers speed on the way down. The callback at the end relies on the four references, which
    // stay valid because nothing is freed before it.
    layer.tween(meteor)
        .position(target, FALL_SEC, QUAD_IN)
        .scale(1.25f, FALL_SEC)
        .then()
        .call([=, &meteor, &trail, &glow, &body] {
            glow.free();
            body.free();
            // New flames stop, but the control stays .8 longer so that those in the air, which
            // live .45, can burn out.
            trail.running(false);
            // The callback is optional and runs before the explosion is set up.
            if (on_impact)
                on_impact();
            explode(layer, target);
            layer.tween(meteor).pause(.8).free();
        });
}

void MeteorFx::explode(const FxLayer& layer, Vec2 at)
{
    struct Ring {
        Color color;
        float radius, width;
        double delay;
    };
    // Wider rings are thinner and start later, .07 apart; the last one ends at .74.
    constexpr Ring RINGS[] = {{{1, .9f, .65f, .9f}, 300, 10, 0},
                              {{1, .6f, .2f, .8f}, 420, 8, .07},
                              {{1, .35f, .15f, .7f}, 540, 6, .14}};
    layer.flash({1, .85f, .6f, .75f}, .05, .3);
    recipes::break_ground(layer, at + Vec2{0, 40}, 300);
    for (const Ring& ring : RINGS) // along the ground
        layer.draw(
            at, .6,
            [ring](Painter& painter, float progress) {
                // Squeezes the height to .42 so the ring lies on the ground: a radius of 300
                // reaches only 126 up and down. Restoring keeps the squeeze from whatever is drawn
                // next.
                painter.save();
                painter.scale({1, .42f});
                draw_fx_ring(painter, progress, ring.radius, ring.color, ring.width);
                painter.restore();
            },
            ring.delay);
    recipes::explode(layer, at, 1.5f);
    // Fourteen small copies of the meteor's picture, thrown upwards in one burst and pulled down
    // again; they free themselves when done.
    ParticleRecipe pieces{.picture = Texture::load("assets/fx/meteor.png"),
                          .amount = 14,
                          .lifetime = 1,
                          .lifetime_spread = .3f,
                          .one_shot = true,
                          .burst = 1,
                          .speed_scale = layer.speed(),
                          .direction = -90,
                          .spread = 80,
                          .speed = {420, 980},
                          .gravity = {0, 1500},
                          .angle = {0, 360},
                          .spin = {-500, 500}};
    pieces.size = FxLayer::sizes(pieces.picture, {18, 54});
    pieces.color_over_life = FADING;
    layer.control().add<Particles>(std::move(pieces)).position(at).free_when_done();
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
    // Reaches 200 past the right edge, since the drops drift left: over a fall of 1080 that is
    // 168, and without the margin the lower right would stay dry.
    return {{random_between(0, size().x + 200), random_between(top, bottom)},
            random_between(18, 34)};
}

void RainOverlay::on_frame(double seconds)
{
    // Before it has a size there is nowhere to spread the drops, so nothing is made until it has
    // one.
    if (size().x <= 0 || size().y <= 0)
        return;
    // Fills up on the first frame with a size, from one height above the screen to its bottom, so
    // rain is already falling everywhere when it appears.
    while (drops_.size() < DROPS)
        drops_.push_back(new_drop(-size().y, size().y));
    for (Drop& drop : drops_) {
        // A length of 18 gives a factor of 1, or 900 a second down; 34 gives about 1.27, or 1140.
        drop.at += RAIN * ((.7f + drop.length / 60) * float(seconds)); // longer ones fall faster
        // The margin of 40 exceeds the longest drop, 34, so its streak is fully out of sight
        // before the drop starts again above the top.
        if (drop.at.y > size().y + 40 || drop.at.x < -60)
            drop = new_drop(-120, -20);
    }
    redraw();
}

void RainOverlay::draw(Painter& painter)
{
    // The streak trails back against the fall, with the drop's position at its lower tip.
    for (const Drop& drop : drops_)
        painter.line(drop.at, drop.at - RAIN.normalized() * drop.length, 2, DROP);
}

} // namespace ui
