/*
 * Throws particles from points along a control's edge, with one emitter for each picture of a
 * Look. The constructor builds the emitters from the shared recipe, but they know neither edge nor
 * final size until on_resized() hands them both. The two static functions supply ready-made looks
 * to pass to the constructor.
 */
#include "ui/battle/board/edge_aura.h"

#include "ui/fx/fx_layer.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color SUPER_COLOR{1, .71f, .94f};
constexpr Color READY_COLOR{1, .88f, .4f}, SUPER_READY_COLOR{.64f, .56f, 1};

/// Evenly along all four sides.
std::vector<Vec2> edge_points(Vec2 size, int count)
{
    // The step never falls below 8, so a small control gets fewer points than asked for. Rounding
    // down on each side costs some too: 100 by 60 with 24 points has a step of 13.3 and gets 7, 4,
    // 7 and 4, which is 22.
    const float step = std::max(8.f, 2 * (size.x + size.y) / float(count));
    const Vec2 corners[] = {{0, 0}, {size.x, 0}, size, {0, size.y}, {0, 0}};
    std::vector<Vec2> points;
    for (int side = 0; side < 4; ++side) {
        const Vec2 from = corners[side], way = corners[side + 1] - from;
        const int on_side = std::max(1, int(way.length() / step));
        // Each point sits in the middle of its section, so none falls on a corner and no corner is
        // counted by two sides.
        for (int i = 0; i < on_side; ++i)
            points.push_back(from + way * ((float(i) + .5f) / float(on_side)));
    }
    return points;
}

} // namespace

// The size is kept as shares of the side because on_resized() overwrites the emitters' own sizes
// with lengths, and the next resize has to start from the shares again.
EdgeAura::EdgeAura(const Look& look)
    : size_(look.recipe.size), points_(look.points), outward_(look.outward)
{
    fill();
    for (const char* picture : look.pictures) {
        ParticleRecipe recipe = look.recipe;
        recipe.picture = FxLayer::picture(picture);
        emitters_.push_back(&add<Particles>(std::move(recipe)));
    }
}

void EdgeAura::on_resized()
{
    // Without an area there is no edge to spread points on, so the emitters stay as they are until
    // a later resize.
    if (area().empty())
        return;
    Emission edge{.shape = Emission::POINTS, .points = edge_points(size(), points_)};
    // One direction for each point, in the same order, from the middle through the point.
    if (outward_)
        for (const Vec2 point : edge.points)
            edge.directions.push_back((point - size() / 2).normalized());
    const float side = std::min(size().x, size().y);
    for (Particles* emitter : emitters_) {
        emitter->edit([&](ParticleRecipe& recipe) {
            recipe.from = edge;
            // With a shorter side of 100, shares of .35 to .6 become 35 to 60. The recipe's own
            // picture is passed along, as it differs from emitter to emitter.
            recipe.size = FxLayer::sizes(recipe.picture, {size_.from * side, size_.to * side});
        });
        emitter->restart(); // those already there know no edge
    }
}

EdgeAura::Look EdgeAura::super_evolved()
{
    return {
        .pictures = {"spark_01", "spark_02", "spark_03"},
        .recipe = {.amount = 3,
                   .lifetime = .44f,
                   .speed = 0,
                   .gravity = {},
                   .angle = {0, 360},
                   .size = {.35f, .6f},
                   .color = SUPER_COLOR,
                   .color_over_life =
                       {{0, CLEAR}, {.06f, WHITE}, {.35f, WHITE.with_alpha(.6f)}, {.75f, CLEAR}},
                   .blend = Blend::ADDITIVE},
        .points = 32,
    };
}

// Both variants move alike and differ only in color.
EdgeAura::Look EdgeAura::evolve_ready(bool is_super)
{
    return {
        .pictures = {"smoke_04", "circle_05"},
        .recipe = {.amount = 14,
                   .lifetime = .9f,
                   .spread = 25,
                   .speed = {10, 30},
                   .gravity = {0, -40},
                   .angle = {0, 360},
                   .spin = {-60, 60},
                   .size = {.4f, .7f},
                   .size_over_life = {.6f, 1.15f},
                   .color = is_super ? SUPER_READY_COLOR : READY_COLOR,
                   .color_over_life = {{0, CLEAR}, {.3f, WHITE}, {1, CLEAR}},
                   .blend = Blend::ADDITIVE},
        .outward = true,
    };
}

} // namespace ui
