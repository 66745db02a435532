/*
 * Animates a chest that pops up at one point, hovers and flies to another, then reports its
 * arrival. drop_chest() builds it from a picture over a ChestAura, with sparkles beside it on the
 * layer. Rarity sets the color, the number of sparkles and whether the aura has rays. Two tweens,
 * one for the chest and one for its aura, run at the same speed and must stay in step.
 */
#include "ui/battle/events/chest_drop.h"

#include "kit/drawing/painter.h"
#include "kit/widgets/picture.h"
#include "ui/look/chest_picture.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr float TURN = 2 * PI;

} // namespace

bool is_plain_chest(Rarity rarity)
{
    // Relies on the order of the enum, as does the color table below.
    return rarity < Rarity::GOLD;
}

Color chest_color(Rarity rarity)
{
    constexpr Color COLORS[] = {{.95f, .65f, .4f}, {.85f, .9f, 1}, {1, .82f, .3f}, {1, .6f, .95f}};
    // The entries follow the enum up to LEGEND; anything above gets white, as the table has no
    // entry for it.
    return rarity <= Rarity::LEGEND ? COLORS[size_t(rarity)] : WHITE;
}

ParticleRecipe chest_sparkles(int amount, const Color& color)
{
    return {.picture = Texture::load("assets/fx/particles/star_06.png"),
            .amount = amount,
            .lifetime = .6f,
            .one_shot = true,
            .burst = 1,
            .spread = 180,
            .speed = {120, 260},
            .gravity = {},
            .damping = {150, 300},
            .size = {.04f, .09f},
            .color = color,
            .color_over_life = {{0, WHITE}, {.5f, WHITE}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

ChestAura::ChestAura(Rarity rarity)
    : color_(chest_color(rarity)), rainbow_(rarity == Rarity::LEGEND),
      plain_(is_plain_chest(rarity))
{
    tween(*this).rotation(TURN, 10).from(0).loop();
}

void ChestAura::draw(Painter& painter)
{
    const Vec2 center = area().center();
    const float radius = std::min(area().w, area().h) / 2;
    // Twelve rays stand 30 degrees apart. Each reaches .13 radians to both sides, about 15 degrees
    // in all, so the gaps are as wide as the rays. Plain chests skip the loop and keep just the
    // glow.
    for (int ray = 0; ray < 12 && !plain_; ++ray) {
        const float angle = TURN * float(ray) / 12;
        const auto edge = [&](float turn) {
            return center + Vec2{std::cos(angle + turn), std::sin(angle + turn)} * radius;
        };
        const Color color = rainbow_ ? Color::hsv(float(ray) / 12, .6f, 1) : color_;
        const Vec2 corners[] = {center, edge(-.13f), edge(.13f)};
        const Color colors[] = {color.with_alpha(.7f), CLEAR, CLEAR};
        painter.polygon(corners, colors);
    }
    painter.glow(center, radius * .8f, color_.with_alpha(.5f), color_.with_alpha(0));
}

void drop_chest(Control& layer, Rarity rarity, Vec2 from, Vec2 to, float speed,
                std::function<void()> arrived)
{
    constexpr float SIDE = 84;
    Control& chest = layer.add<Control>().size({SIDE, SIDE}).position(from - Vec2{SIDE, SIDE} / 2);
    // Twice the chest's size and shifted by half a side, so both share one center. As a child, the
    // aura moves and shrinks along with the chest.
    ChestAura& aura =
        chest.add<ChestAura>(rarity).size({SIDE * 2, SIDE * 2}).position({-SIDE / 2, -SIDE / 2});
    chest.add<Picture>(chest_picture(rarity, false)).fill();
    // Added to the layer and not to the chest, so the sparkles stay behind when it flies off, and
    // free themselves.
    layer.add<Particles>(chest_sparkles(is_plain_chest(rarity) ? 8 : 14, chest_color(rarity)))
        .position(from - Vec2{0, 40})
        .free_when_done();

    const Vec2 home = chest.position();
    // Each then() begins the next step: .2 s up, .22 s down with a bounce, .3 s of rest and .38 s
    // of flight, 1.1 s in all at speed 1.
    Tween(chest, speed)
        .scale(1.1f, .18, BACK_OUT)
        .from(Vec2{.2f, .2f})
        .y(home.y - 60, .2, QUAD_OUT)
        .then()
        .y(home.y - 10, .22, BOUNCE_OUT)
        .scale(1, .22)
        .then()
        .pause(.3)
        .then()
        .position(to - Vec2{SIDE, SIDE} / 2, .38, QUAD_IN)
        .scale(.28f, .38, QUAD_IN)
        .then()
        .call([&chest, arrived = std::move(arrived)] {
            // The chest is removed before the callback runs. arrived must hold a function, since
            // calling an empty one throws.
            chest.free();
            arrived();
        });
    // .72 is the sum of the first three steps (.2 + .22 + .3), so the aura fades as the flight
    // begins. Change it together with them.
    Tween(aura, speed).pause(.72).then().opacity(0, .2);
}

} // namespace ui
