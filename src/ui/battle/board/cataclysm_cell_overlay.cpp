/*
 * Covers a cell with a violet gloom, lets smoke rise in it and strikes lightning at random
 * intervals. on_entered() starts one endless coroutine, storm(), which drives the lightning: it
 * has place_bolt() choose a spot and a shape, then sends brightness values through light(), which
 * sets bolt, glow and background together. The smoke runs beside this as its own emitter and is
 * only fitted to the cell's size.
 */
#include "ui/battle/board/cataclysm_cell_overlay.h"

#include "ui/fx/fx_layer.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color GLOOM{.2f, .07f, .3f, .62f}, FLASH{.75f, .65f, 1, .8f};
constexpr float SHORTEST_WAIT = .7f, LONGEST_WAIT = 2;

struct Flicker {
    float light;
    float seconds;
};
// Two flashes with a dark beat after each. The table lasts .22 seconds in all, before the final
// flash and fade in storm().
constexpr Flicker FLICKERS[] = {{1, .05f}, {.15f, .06f}, {.75f, .05f}, {.15f, .06f}};

ParticleRecipe smoke()
{
    const Texture picture = FxLayer::picture("smoke_04");
    return {.picture = picture,
            .amount = 9,
            .lifetime = 2.6f,
            .prerun = 2.6f,
            .direction = -90,
            .spread = 25,
            .speed = {12, 28},
            .gravity = {0, -8},
            .angle = {0, 360},
            .spin = {-25, 25},
            .size = FxLayer::sizes(picture, {70, 120}),
            .size_over_life = {.6f, 1.2f},
            .color_over_life = {{0, {.05f, .03f, .07f, 0}},
                                {.25f, {.05f, .03f, .07f, .85f}},
                                {.7f, {.1f, .06f, .14f, .6f}},
                                {1, {.12f, .08f, .16f, 0}}}};
}

} // namespace

CataclysmCellOverlay::CataclysmCellOverlay()
    : Fluent(GLOOM), smoke_(add<Particles>(smoke())),
      glow_(add<Picture>(FxLayer::picture("flare_01"))),
      bolt_(add<Picture>(FxLayer::picture("spark_05")))
{
    fill().clip();
    glow_.tint({.6f, .4f, 1}).blend(Blend::ADDITIVE);
    bolt_.tint({1.4f, 1.25f, 1.8f}).blend(Blend::ADDITIVE);
    light(0);
}

void CataclysmCellOverlay::on_entered()
{
    start(storm());
}

void CataclysmCellOverlay::on_resized()
{
    smoke_.position({size().x / 2, size().y * .75f});
    smoke_.edit([&](ParticleRecipe& recipe) {
        recipe.from = {.shape = Emission::RECT, .extents = {size().x * .45f, size().y * .25f}};
    });
}

Task<> CataclysmCellOverlay::storm()
{
    // The random first wait keeps neighbouring cells that appear together from flashing in step.
    co_await wait(random_between(.1f, LONGEST_WAIT));
    for (;;) {
        place_bolt();
        for (const Flicker& flicker : FLICKERS) {
            light(flicker.light);
            co_await wait(flicker.seconds);
        }
        // The last flicker left the light at .15, so this jumps back to full light and then fades
        // to 0, which leaves the bare gloom for the wait that follows.
        co_await tween(*this).run(.3, [this](float passed) { light(1 - passed); });
        co_await wait(random_between(SHORTEST_WAIT, LONGEST_WAIT));
    }
}

void CataclysmCellOverlay::place_bolt()
{
    // The lower bound of 1 keeps the pictures from getting an empty size while the cell has none.
    // With a shorter side of 100 the bolt measures 110 to 150 and the glow 160, and clip() cuts
    // off what reaches out.
    const float cell = std::max(1.f, std::min(size().x, size().y));
    const Vec2 center{size().x * random_between(.3f, .7f), size().y * random_between(.3f, .7f)};
    const float bolt = cell * random_between(1.1f, 1.5f);
    bolt_.place(Rect::around(center, {bolt, bolt}));
    bolt_.rotation(random_between(0, 6.2832f));
    // Mirrored about half the time, so that together with the rotation one picture gives many
    // different bolts.
    bolt_.scale(Vec2{random_between(-1, 1) < 0 ? -1.f : 1.f, 1});
    glow_.place(Rect::around(center, Vec2{cell, cell} * 1.6f));
}

void CataclysmCellOverlay::light(float amount)
{
    bolt_.opacity(amount);
    glow_.opacity(amount * .55f);
    // Even at full light the background goes only 45% of the way to FLASH: red rises from .2 to
    // about .45.
    color(mix(GLOOM, FLASH, amount * .45f));
}

} // namespace ui
