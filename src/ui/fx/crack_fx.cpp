/*
 * Builds a crack as a set of jagged lines and then uncovers them. The constructor makes the whole
 * shape at once from the seeded random_, so drawing uses no chance at all. spawn runs a short
 * tween that raises progress_ from 0 to 1, and draw shows that share of each line's points.
 * Another random draw put into the constructor's path would shift the values after it and change
 * what a seed gives.
 */
#include "ui/fx/crack_fx.h"

#include "kit/tree/tree.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr double GROW_SEC = .14;
constexpr int SMALL_BRANCHES = 6, BIG_BRANCHES = 14, RINGS = 3;
constexpr Color DARK{.02f, .02f, .05f, .85f}, LIGHT{1, 1, 1, .75f};

} // namespace

CrackFx& CrackFx::spawn(const FxLayer& layer, Vec2 center, bool big, std::optional<uint64_t> seed)
{
    const uint64_t own = seed ? *seed : base::cosmetic_random().next();
    CrackFx& crack = layer.control().add<CrackFx>(tree().size(), center, big, own).fill();
    // No free() ends this tween: the control outlives its growth.
    layer.tween(crack).run(
        GROW_SEC,
        [&crack](float progress) {
            crack.progress_ = progress;
            crack.redraw();
        },
        QUAD_OUT);
    return crack;
}

CrackFx::CrackFx(Vec2 room, Vec2 center, bool big, uint64_t seed)
    : random_(seed), center_(center), big_(big)
{
    const int count = big ? BIG_BRANCHES : SMALL_BRANCHES;
    std::vector<Line> branches;
    for (int i = 0; i < count; ++i) {
        // Six branches stand 1.05 rad apart, so with the jitter two neighbours keep at least .54
        // between them.
        const float angle = 2 * PI * float(i) / float(count) + between(-.25f, .25f);
        const float length = big ? room.length() * between(.45f, .85f) : between(50, 120);
        branches.push_back(jagged(center, angle, length, big ? 22 : 12));
        lines_.push_back(branches.back());
        // add_twig picks an inner point, from 1 to size - 2, so a line needs more than its two
        // ends.
        if (branches.back().size() > 3 && random_.chance(big ? 80 : 50))
            add_twig(branches.back(), angle, length, big ? 12 : 8);
    }
    for (int ring = 0; big && ring < RINGS; ++ring)
        for (int i = 0; i < count; ++i) {
            // Wraps around, so that the last link of a ring closes it. The rings sit at 12, 28 and
            // 44 percent of a branch: points 2, 5 and 8 of a line with 20.
            const auto on_branch = [&](int branch) {
                const Line& line = branches[size_t(branch % count)];
                const float place = float(line.size()) * (.12f + .16f * float(ring));
                return line[std::min(size_t(place), line.size() - 1)];
            };
            const Vec2 from = on_branch(i), to = on_branch(i + 1);
            lines_.push_back({from, mix(from, to, .5f) + Vec2{between(-8, 8), between(-8, 8)}, to});
        }
}

void CrackFx::add_twig(const Line& branch, float angle, float length, float step)
{
    const Vec2 from = branch[size_t(random_.range(1, int(branch.size()) - 2))];
    const float side = random_.chance(50) ? 1.f : -1.f;
    lines_.push_back(
        jagged(from, angle + side * between(.4f, .9f), length * between(.2f, .4f), step));
}

/// Strays, and is pulled back to its way.
CrackFx::Line CrackFx::jagged(Vec2 from, float angle, float length, float step)
{
    Line line{from};
    float heading = angle;
    for (float way = 0; way < length;) {
        const float piece = between(.6f, 1.4f) * step;
        heading += between(-.35f, .35f);
        // remainder gives the shorter way round, between -PI and PI; 35 percent of it is taken
        // back with each piece.
        heading += .35f * std::remainder(angle - heading, 2 * PI);
        line.push_back(line.back() + Vec2::polar(heading, piece));
        way += piece;
    }
    return line;
}

void CrackFx::draw(Painter& painter)
{
    if (progress_ <= 0)
        return;
    if (big_) {
        painter.disc(center_, 26 * progress_, WHITE.with_alpha(.35f));
        painter.disc(center_, 12 * progress_, WHITE.with_alpha(.6f));
    }
    const float width = big_ ? 3 : 2;
    for (const Line& line : lines_) {
        const size_t grown = size_t(std::ceil(float(line.size()) * progress_));
        // A line of 10 points shows 4 at progress .35. Two are the least that make a stroke.
        const size_t shown = std::min(line.size(), std::max<size_t>(2, grown));
        if (shown < 2)
            continue;
        const std::span<const Vec2> points(line.data(), shown);
        // The dark stroke goes first and is wider, which leaves a rim on both sides of the light
        // one.
        painter.polyline(points, {.width = width + 1.5f, .color = DARK});
        painter.polyline(points, {.width = std::max(1.f, width - 1.5f), .color = LIGHT});
    }
}

} // namespace ui
