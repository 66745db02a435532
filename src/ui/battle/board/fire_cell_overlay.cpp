/*
 * Lines a cell's edges with fire from three emitters: two with different flame pictures and one
 * with sparks. All three share one set of emission points, which on_resized() works out from the
 * cell's size. level() changes only how many flames there are, so it can be called independently
 * of the layout.
 */
#include "ui/battle/board/fire_cell_overlay.h"

#include "ui/fx/fx_layer.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float INSET = 6;

ParticleRecipe flames(const char* name)
{
    const Texture picture = FxLayer::picture(name);
    // The color cools from yellow through orange to dark red, and its alpha starts and ends at 0,
    // so flames neither pop up nor vanish at once.
    return {.picture = picture,
            .lifetime = .8f,
            .prerun = .8f,
            .direction = -90,
            .spread = 12,
            .speed = {10, 35},
            .gravity = {0, -60},
            .angle = {-25, 25},
            .size = FxLayer::sizes(picture, {34, 64}),
            .size_over_life = {.4f, .8f, 1, .85f, .7f, .6f, .5f, .4f, .3f},
            .color_over_life = {{0, {1.6f, 1.2f, .5f, 0}},
                                {.15f, {1.6f, .8f, .15f, 1}},
                                {.55f, {1.3f, .25f, .05f, .8f}},
                                {1, {.4f, .05f, .02f, 0}}},
            .blend = Blend::ADDITIVE};
}

ParticleRecipe sparks()
{
    const Texture picture = FxLayer::picture("trace_01");
    // Unlike the flames, which gravity pulls upwards, sparks are thrown up and drawn back down.
    // One rising straight at 130 against a pull of 260 comes to rest after .5 seconds, just as its
    // life ends.
    return {
        .picture = picture,
        .amount = 6,
        .lifetime = .5f,
        .burst = .85f,
        .direction = -90,
        .spread = 55,
        .speed = {70, 170},
        .gravity = {0, 260},
        .along_motion = true,
        .size = FxLayer::sizes(picture, {10, 22}),
        .color_over_life = {{0, {2, 2, 1.4f, 1}}, {.5f, {2, 1, .2f, 1}}, {1, {1.5f, .3f, .05f, 0}}},
        .blend = Blend::ADDITIVE};
}

/// The lower edge burns densest.
std::vector<Vec2> burning_points(Vec2 size)
{
    // The points keep 6 inside the cell on every side.
    const Vec2 far = size - Vec2{INSET, INSET};
    std::vector<Vec2> points;
    const auto spread = [&](int count, Vec2 from, Vec2 to) {
        for (int i = 0; i < count; ++i)
            points.push_back(from + (to - from) * ((float(i) + .5f) / float(count)));
    };
    // The lower edge gets 24 of the 54 points and each other edge 10. As the points sit in the
    // middle of their sections, none falls on a corner.
    spread(24, {INSET, far.y}, far);
    spread(10, {INSET, INSET}, {INSET, far.y});
    spread(10, {far.x, INSET}, far);
    spread(10, {INSET, INSET}, {far.x, INSET});
    return points;
}

} // namespace

FireCellOverlay::FireCellOverlay()
    : tall_flames_(add<Particles>(flames("flame_03"))),
      wide_flames_(add<Particles>(flames("flame_01"))), sparks_(add<Particles>(sparks()))
{
    fill();
}

void FireCellOverlay::level(int level)
{
    // Level 1 and below give 10 flames per emitter, level 3 gives 15, and from level 5 on it stays
    // at 20.
    const float heat = std::clamp(float(level - 1) / 4, 0.f, 1.f);
    const int amount = 10 + int(10 * heat);
    tall_flames_.amount(amount);
    wide_flames_.amount(amount);
}

void FireCellOverlay::on_resized()
{
    const Emission border{.shape = Emission::POINTS, .points = burning_points(size())};
    // Only the source is replaced, so the amounts set by level() survive a resize.
    for (Particles* emitter : {&tall_flames_, &wide_flames_, &sparks_})
        emitter->edit([&](ParticleRecipe& recipe) { recipe.from = border; });
}

} // namespace ui
