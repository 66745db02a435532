/*
 * Plays a black hole as a stack of turning layers that open, pull and collapse together. play()
 * adds the layers from back to front, sends an optional card picture into the middle and lets a
 * ring of dust fall inwards. The final flash is queued at the start with HIT_SEC as its delay, so
 * it depends on the layers and the card taking exactly that long. The recipe plays the hole at
 * each target without a card.
 */
#include "ui/fx/black_hole_fx.h"

#include "ui/fx/effect_recipes.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color HOLE{.62f, .3f, 1}, HOLE_DUST{.85f, .7f, 1};

/// Opens, swells while it pulls, and collapses.
void whirl(const FxLayer& layer, Control& part, float turns)
{
    const double pull = BlackHoleFx::PULL_SEC;
    // A random starting angle keeps the layers from lining up in the same way each time.
    part.scale(0.f).rotation(random_between(0, 2 * PI));
    // Two tweens share the part: this one turns it without a break while the other goes through
    // the stages of its size. Those last .2 + .425 + .075 = .7 s, which is HIT_SEC, so turning and
    // collapse end together before the short fade.
    layer.tween(part).rotation(part.rotation() + turns * 2 * PI, BlackHoleFx::HIT_SEC, QUAD_IN);
    layer.tween(part)
        .scale(1, BlackHoleFx::OPEN_SEC, BACK_OUT)
        .then()
        .scale(1.08f, .85 * pull, SINE_IN_OUT)
        .then()
        .scale(.05f, .15 * pull, QUAD_IN)
        .then()
        .opacity(0, .06)
        .free();
}

class HoleCore : public Fluent<HoleCore> {
protected:
    void draw(Painter& painter) override
    {
        const float radius = size().x / 2;
        // Five faint discs, from 1.35 down to 1.07 times the radius, overlap into a halo that
        // darkens inwards. The black disc must come last to cover their middle.
        for (int k = 5; k > 0; --k)
            painter.disc(size() / 2, radius * (1 + .07f * float(k)), {.03f, 0, .08f, .22f});
        painter.disc(size() / 2, radius, BLACK);
    }
};

void pull_in(const FxLayer& layer, Vec2 at, Vec2 size, const Texture& card)
{
    Picture& prey = layer.control().add<Picture>(card, Stretch::FILL);
    prey.position(at - size / 2).size(size);
    // The card is squeezed slightly while the hole opens, then shrinks and makes one and a quarter
    // turns. EXPO_IN holds back tint and fade until late, so the card stays recognisable for much
    // of the way.
    layer.tween(prey)
        .scale(Vec2{1.04f, .96f}, BlackHoleFx::OPEN_SEC, SINE_IN_OUT)
        .then()
        .scale(Vec2{.02f, .06f}, BlackHoleFx::PULL_SEC, CUBIC_IN)
        .rotation(2.5f * PI, BlackHoleFx::PULL_SEC, QUAD_IN)
        .tint({.55f, .3f, .9f}, BlackHoleFx::PULL_SEC, EXPO_IN)
        .opacity(0, BlackHoleFx::PULL_SEC, EXPO_IN)
        .free();
}

} // namespace

void BlackHoleFx::play(const FxLayer& layer, Vec2 at, Vec2 size, const Texture& card)
{
    // The longer side sets the scale of the whole hole: a card of 200 by 300 gives a span of 300,
    // a first swirl 510 wide and a core 126 wide.
    const float span = std::max(size.x, size.y);
    const auto swirl = [&](const char* picture, const Color& color, float width, float turns,
                           bool glows = true) {
        whirl(layer, layer.sprite(picture, at, {width * span, width * span}, color, 0, glows),
              turns);
    };
    // Added before the card and without glow, so this dark swirl lies behind it; the glowing
    // swirls and the core come later and cover the card.
    swirl("twirl_01", {.02f, 0, .06f, .85f}, 1.7f, 1, false);
    if (card)
        pull_in(layer, at, size, card);
    swirl("twirl_02", HOLE, 1.35f, 2.2f);
    swirl("twirl_03", HOLE.lightened(.3f).with_alpha(.8f), 1.1f, -1.6f);
    swirl("circle_03", HOLE.lightened(.2f).with_alpha(.9f), .6f, 1);
    const Vec2 core{.42f * span, .42f * span};
    whirl(layer, layer.control().add<HoleCore>().position(at - core / 2).size(core), 1);
    // The motes start on a thin ring outside the core. Negative radial values draw them inwards
    // while tangential ones bend their way, and both grow with the span. Their size is a factor of
    // the picture, so the wanted 14 to 30 pixels are divided by its width.
    layer.control()
        .add<Particles>(ParticleRecipe{
            .picture = FxLayer::picture("light_01"),
            .amount = 48,
            .lifetime = .42f,
            .one_shot = true,
            .speed_scale = layer.speed(),
            .from = {.shape = Emission::RING, .radius = .85f * span, .inner_radius = .8f * span},
            .spread = 180,
            .speed = {0, 20},
            .gravity = {},
            .radial = {-9 * span, -7 * span},
            .tangential = {3 * span, 5 * span},
            .size = {14 / FxLayer::picture("light_01").size().x,
                     30 / FxLayer::picture("light_01").size().x},
            .size_over_life = {.4f, 1, .5f, 0},
            .color_over_life = {{0, HOLE_DUST.with_alpha(0)},
                                {.25f, HOLE_DUST},
                                {1, HOLE.with_alpha(0)}},
            .blend = Blend::ADDITIVE})
        .position(at)
        .free_when_done();

    layer.burst({"flare_01", at, HOLE.lightened(.4f), .2f * span, 1.6f * span, .22, 0, HIT_SEC});
    layer.burst({"circle_03", at, HOLE.with_alpha(.8f), .15f * span, 1.5f * span, .3, 0, HIT_SEC});
    layer.burst({"star_06", at, {1, .9f, 1}, .1f * span, .7f * span, .25, PI / 2, HIT_SEC});
    layer.spray(at, {.picture = "spark_04",
                     .amount = 16,
                     .lifetime = .4f,
                     .widths = {10, 26},
                     .delay = HIT_SEC,
                     .speed = {160, 380},
                     .damping = {300, 500},
                     .sizes = {1, 0},
                     .colors = {{0, {1, .95f, 1}}, {.3f, HOLE}, {1, HOLE.with_alpha(0)}}});
}

void recipes::black_hole(const FxLayer& layer, const EffectAim& aim)
{
    for (const Vec2 at : aim.targets)
        BlackHoleFx::play(layer, at, aim.target_size);
}

} // namespace ui
