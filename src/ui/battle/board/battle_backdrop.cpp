/*
 * Paints the ground behind the board in one of three states: a plain dusk colour with drifting
 * motes, a floor picture, or a tinted, slowly breathing picture with lights rushing upwards. A
 * single material shades whatever the control itself draws and needs its size in pixels. Each
 * change of picture first goes back to the plain state, then adds what the new one needs, so
 * nothing is left over from the one before.
 */
#include "ui/battle/board/battle_backdrop.h"

#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "ui/fx/fx_layer.h"

namespace ui {

using namespace kit;

namespace {

// Colours and times of the three states; ZOOM_SEC is one full swell and return.
constexpr Color DUSK{.08f, .09f, .12f};
constexpr Color MOTE_COLOR{.75f, .85f, 1, .35f};
constexpr Color GOD_TINT{.42f, .37f, .32f}, RUSH_COLOR{1, .8f, .35f};
constexpr float ZOOM = 1.06f, ZOOM_SEC = 14;

/// Bluish and lighter towards the top, and dark at the edges.
constexpr const char* SHADING = R"(
vec4 shade(Pixel pixel)
{
    vec2 at = pixel.place / extent;
    float top = 1.0 - at.y;
    vec3 color = pixel.color.rgb * (0.8 + 0.55 * top) + vec3(0.01, 0.015, 0.035) * top;
    float far = length((at - vec2(0.42)) * vec2(1.0, 1.3));
    return vec4(color * (0.45 + 0.7 * smoothstep(0.95, 0.25, far)), 1.0);
}
)";

ParticleRecipe motes()
{
    // The prerun equals the lifetime, so the motes are already spread out when first seen. They
    // fade in and out, so none pops up or vanishes at once.
    return {.picture = FxLayer::soft_dot(),
            .amount = 36,
            .lifetime = 9,
            .prerun = 9,
            .direction = -73,
            .spread = 25,
            .speed = {6, 16},
            .gravity = {},
            .size = FxLayer::sizes(FxLayer::soft_dot(), {5, 14}),
            .color = MOTE_COLOR,
            .color_over_life = {{0, CLEAR}, {.3f, WHITE}, {.7f, WHITE}, {1, CLEAR}},
            .blend = Blend::ADDITIVE};
}

/// Rises from below the screen, very fast or spinning.
ParticleRecipe rising(const char* name, Range widths, float peak)
{
    // Sets only what both rushes share; the caller adds amount, lifetime and speed. The peak is
    // the highest opacity, and 0.6 of it is left at 70% of a particle's life.
    const Texture picture = FxLayer::picture(name);
    return {.picture = picture,
            .direction = -90,
            .spread = 3,
            .gravity = {},
            .size = FxLayer::sizes(picture, widths),
            .color_over_life = {{0, RUSH_COLOR.with_alpha(0)},
                                {.15f, RUSH_COLOR.with_alpha(peak)},
                                {.7f, RUSH_COLOR.with_alpha(peak * .6f)},
                                {1, RUSH_COLOR.with_alpha(0)}},
            .blend = Blend::ADDITIVE};
}

} // namespace

BattleBackdrop::BattleBackdrop()
    : shading_(std::make_shared<Material>(SHADING,
                                          std::vector<Material::Input>{{"extent", {1280, 720}}})),
      motes_(add<Particles>(motes()))
{
    fill().material(shading_);
}

void BattleBackdrop::draw(Painter& painter)
{
    painter.rect(area(), DUSK);
}

void BattleBackdrop::on_resized()
{
    // The shader divides the place by this extent, so an old size would shift its light and dark
    // parts.
    shading_->set("extent", size());
    redraw();
    motes_.position(size() / 2).edit([&](ParticleRecipe& recipe) {
        recipe.from = {.shape = Emission::RECT, .extents = size() / 2};
    });
    // The extents reach to both sides of the position: 40 below the edge with 30 each way puts the
    // band 10 to 70 below the screen, so particles start out of sight.
    for (Particles* emitter : rush_)
        emitter->position({size().x / 2, size().y + 40}).edit([&](ParticleRecipe& recipe) {
            recipe.from = {.shape = Emission::RECT, .extents = {size().x / 2, 30}};
        });
}

void BattleBackdrop::clear_picture()
{
    if (picture_)
        picture_->free();
    // set_god_picture tests this pointer to learn whether a picture was set, so it must not keep
    // the freed one.
    picture_ = nullptr;
    for (Particles* emitter : rush_)
        emitter->free();
    rush_.clear();
    motes_.show();
}

void BattleBackdrop::set_floor_picture(Texture picture)
{
    clear_picture();
    // An empty picture ends here, with the motes that clear_picture has just shown again.
    if (!picture)
        return;
    motes_.hide();
    picture_ = &add<Picture>(std::move(picture), Stretch::COVER).fill();
    // The motes are an older child, so the new picture has to be moved behind them.
    picture_->to_back();
}

void BattleBackdrop::set_god_picture(Texture picture)
{
    set_floor_picture(std::move(picture));
    if (!picture_)
        return;
    Picture& god = picture_->tint(GOD_TINT);
    // Grows to 1.06 in 7 seconds, shrinks back in 7 more, and repeats.
    tween(god)
        .scale(ZOOM, ZOOM_SEC / 2, SINE_IN_OUT)
        .then()
        .scale(1, ZOOM_SEC / 2, SINE_IN_OUT)
        .loop();

    ParticleRecipe streaks = rising("trace_01", {60, 150}, .55f);
    streaks.amount = 34;
    streaks.lifetime = .9f;
    streaks.speed = {900, 1700};
    streaks.along_motion = true;
    add_rush(std::move(streaks));
    ParticleRecipe glints = rising("star_06", {10, 26}, .8f);
    glints.amount = 24;
    glints.lifetime = 2.4f;
    glints.speed = {220, 480};
    glints.angle = {0, 360};
    glints.spin = {-200, 200};
    add_rush(std::move(glints));
    // Called by hand because the new emitters have no position or emission area yet, and a resize
    // may not come.
    on_resized();
}

void BattleBackdrop::add_rush(ParticleRecipe recipe)
{
    // Running ahead by one lifetime fills the rush from its first frame.
    recipe.prerun = recipe.lifetime;
    rush_.push_back(&add<Particles>(std::move(recipe)));
}

} // namespace ui
