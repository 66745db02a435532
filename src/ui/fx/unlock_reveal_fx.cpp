/*
 * Burns a strip of additive flames over a rectangle until told to stop, then removes itself. The
 * constructor lights five emitters, flash() makes them flare up, and finish() stops them and frees
 * the control once the last flames have died. A timer calls finish() by itself after SAFETY_SEC.
 */
#include "ui/fx/unlock_reveal_fx.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Color FLAME{.35f, .65f, 1, .55f}, FLAME_TIP{.05f, .15f, .7f, 0},
    CORE{.85f, .95f, 1, .35f}, CORE_TIP{.3f, .6f, 1, 0};
constexpr float LIFETIME = .7f, FLAMES_A_PIXEL = .14f;
constexpr double SAFETY_SEC = 5;

} // namespace

// The lower limit matters because finish() divides by the speed.
UnlockRevealFx::UnlockRevealFx(const Rect& rect, float speed) : speed_(std::max(speed, .01f))
{
    // The size must be set before light(), which reads it.
    position(rect.position()).size(rect.size());
    // A width of 200 gives 28 flames per picture, and 14 for each of the smaller cores.
    const int count = std::clamp(int(std::lround(rect.w * FLAMES_A_PIXEL)), 10, 60);
    for (const char* picture : {"flame_01", "flame_03", "flame_05"})
        light(picture, FLAME, FLAME_TIP, count, 1);
    for (const char* picture : {"flame_02", "flame_06"})
        light(picture, CORE, CORE_TIP, std::max(6, count / 2), .55f);
    flash_ = &add<ColorRect>(Color{.7f, .88f, 1});
    flash_->size(rect.size()).blend(Blend::ADDITIVE).opacity(0);
    after(SAFETY_SEC, [this] { finish(); });
}

void UnlockRevealFx::light(const char* picture, const Color& color, const Color& tip, int count,
                           float share)
{
    ParticleRecipe recipe;
    recipe.picture = FxLayer::picture(picture);
    recipe.amount = count;
    recipe.lifetime = LIFETIME;
    recipe.speed_scale = speed_;
    // Extents are half sizes: the full width, and .35 to .95 of the height around the position set
    // below.
    recipe.from = {.shape = Emission::RECT, .extents = size() * Vec2{.5f, .3f}};
    recipe.direction = -90;
    recipe.spread = 12;
    recipe.speed = {20, 55};
    recipe.gravity = {0, -60};
    recipe.angle = {-12, 12};
    const float width = 3.2f * share * size().y;
    recipe.size = FxLayer::sizes(recipe.picture, {.7f * width, 1.2f * width});
    recipe.size_over_life = {.4f, 1, .76f, .15f};
    recipe.color_over_life = {{0, color.with_alpha(0)}, {.15f, color}, {1, tip}};
    recipe.blend = Blend::ADDITIVE;
    recipe.stay_behind = true;
    flames_.push_back(&add<Particles>(std::move(recipe)).position(size() * Vec2{.5f, .65f}));
}

void UnlockRevealFx::flash()
{
    // Only the upper bounds grow, and they grow again with each call: a speed of 55 becomes 88.
    for (Particles* layer : flames_)
        layer->edit([](ParticleRecipe& recipe) {
            recipe.speed.to *= 1.6f;
            recipe.size.to *= 1.3f;
        });
    flash_->opacity(.5f);
    Tween(*flash_, speed_).opacity(0, .35, QUAD_OUT);
}

void UnlockRevealFx::finish()
{
    // The timer and a caller may both get here; the second does nothing.
    if (std::exchange(finishing_, true))
        return;
    for (Particles* layer : flames_)
        layer->running(false);
    after((LIFETIME + .1) / speed_, [this] { free(); });
}

} // namespace ui
