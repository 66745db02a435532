/*
 * Draws strokes, rings, rays and bolts straight onto a painter, and computes the point lists
 * behind some of them. The drawing functions keep no state: the caller passes the stage on every
 * call, and the shape follows from it alone. Only the bolt is an object, because its random path
 * must be rolled once and then stay the same from frame to frame. The moving cut lays several
 * blades over each other, and each blade is a small mesh.
 */
#include "ui/fx/fx_shapes.h"

#include "base/random.h"
#include "ui/fx/fx_layer.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

void draw_fx_ring(Painter& painter, float progress, float radius, const Color& color, float width)
{
    // The root makes the ring fast at first: at progress .25 it already has half its radius.
    // Radius and width are kept at 1 or more, so the ring has a size even at progress 0.
    painter.ring({}, std::max(1.f, radius * std::sqrt(progress)),
                 std::max(1.f, width * (1 - .8f * progress)), color.faded((1 - progress) * .9f));
}

void draw_fx_rays(Painter& painter, float progress, float radius, const Color& color, int count)
{
    const Color inner = color.faded((1 - progress) * .85f), outer = color.with_alpha(0);
    const float length = radius * (.25f + .75f * std::sqrt(progress));
    // Half the angle of one ray. Each ray fills 35 % of its share of the circle, whatever the
    // count, so neighbours don't touch.
    const float half = PI / float(count) * .35f;
    for (int i = 0; i < count; ++i) {
        const float angle = 2 * PI * float(i) / float(count) + progress * .5f;
        const Vec2 points[] = {
            {}, Vec2::polar(angle - half, length), Vec2::polar(angle + half, length)};
        const Color colors[] = {inner, outer, outer};
        painter.polygon(points, colors);
    }
}

void draw_fx_cut(Painter& painter, float progress, Vec2 from, Vec2 to, const Color& tint, bool hit)
{
    const float fade = std::clamp(1 - (progress - .35f) / .65f, 0.f, 1.f);
    const Vec2 head = mix(from, to, std::clamp(progress / .3f, 0.f, 1.f));
    // The tail sets off later and arrives later than the head: at progress .2 the head is two
    // thirds along and the tail a fifth. From .52 on both stand at `to`, so the length test ends
    // the stroke before the fade does.
    const Vec2 tail = mix(from, to, std::clamp((progress - .12f) / .4f, 0.f, 1.f));
    if ((head - tail).length() > 1) {
        struct Layer {
            float width;
            Color color;
        };
        constexpr Layer LAYERS[] = {
            {30, {.35f, .8f, 1, .35f}}, {15, {.7f, .95f, 1, .8f}}, {6, {1, 1, 1, 1}}};
        for (const Layer& layer : LAYERS)
            draw_blade(painter, tail, head, 1.5f * layer.width, layer.color.faded(fade) * tint);
    }
    const float burst = std::clamp((progress - .25f) / .3f, 0.f, 1.f);
    if (!hit || burst <= 0 || burst >= 1)
        return;
    const float radius = 14 + 30 * burst;
    // The burst sits at the painter's origin, not between `from` and `to`. It is in the middle of
    // the cut only if the caller puts the two ends opposite each other around the origin.
    painter.disc({}, radius, Color{.8f, .95f, 1, .55f * (1 - burst)} * tint);
    painter.disc({}, radius * .45f, Color{1, 1, 1, .9f * (1 - burst)} * tint);
}

// Walks the edges and keeps corners on the inward side, adding a point where an edge crosses the
// line. `inward` needs no unit length, since only signs and a ratio are used. A shape wholly
// outside gives an empty list.
std::vector<Vec2> cut_shape(const std::vector<Vec2>& shape, Vec2 on_line, Vec2 inward)
{
    std::vector<Vec2> rest;
    for (size_t i = 0; i < shape.size(); ++i) {
        const Vec2 from = shape[i], to = shape[(i + 1) % shape.size()];
        const float start = dot(from - on_line, inward), end = dot(to - on_line, inward);
        if (start >= 0)
            rest.push_back(from);
        // Both tests are strict, so a corner exactly on the line is added once, by the test above.
        // With distances 3 and -1 the crossing lies at 3 / 4 of the edge.
        if ((start > 0 && end < 0) || (start < 0 && end > 0))
            rest.push_back(mix(from, to, start / (start - end)));
    }
    return rest;
}

void draw_blade(Painter& painter, Vec2 from, Vec2 to, float width, const Color& color)
{
    struct Rib {
        float at, width, light;
    };
    constexpr Rib RIBS[] = {{0, 0, 0}, {.14f, .4f, .6f}, {.5f, 1, 1}, {.8f, .85f, 1}, {1, 0, .2f}};
    constexpr uint16_t COUNT = std::size(RIBS);
    // A stroke this short has no usable direction to take its side from.
    if ((to - from).length() < 1)
        return;
    // Every corner uses the same texture point, the centre of the dot, so the softness comes from
    // the corner colours alone.
    const Vec2 side = (to - from).normalized().side() * (.8f * width), white{.5f, .5f};
    std::vector<Painter::MeshCorner> corners;
    std::vector<uint16_t> triangles;
    for (uint16_t i = 0; i < COUNT; ++i) {
        const Vec2 middle = mix(from, to, RIBS[i].at), reach = side * RIBS[i].width;
        corners.push_back({middle - reach, white, color.with_alpha(0)});
        corners.push_back({middle, white, color.faded(RIBS[i].light)});
        corners.push_back({middle + reach, white, color.with_alpha(0)});
        if (i + 1 == COUNT)
            break;
        for (const int half : {0, 1}) {
            // Each rib owns three corners in a row, so 3 * i is its first and adding 3 gives the
            // same corner of the next rib. For i = 1 and half = 0 the triangles are 3, 4, 6 and 4,
            // 7, 6.
            const uint16_t near = uint16_t(3 * i + half), far = uint16_t(near + 3);
            for (const int corner : {int(near), near + 1, int(far), near + 1, far + 1, int(far)})
                triangles.push_back(uint16_t(corner));
        }
    }
    painter.mesh(FxLayer::soft_dot(), corners, triangles);
}

// Returns steps + 1 points. `steps` must be at least 1, because the position along the line is
// divided by it.
std::vector<Vec2> jagged_line(Vec2 from, Vec2 to, int steps, float spread)
{
    const Vec2 side = (to - from).normalized().side();
    std::vector<Vec2> points;
    for (int i = 0; i <= steps; ++i) {
        // The ends get no offset, so a branch starts exactly on the bolt it grows from.
        const float offset = i == 0 || i == steps ? 0 : random_between(-spread, spread);
        points.push_back(mix(from, to, float(i) / float(steps)) + side * offset);
    }
    return points;
}

Lightning::Lightning(Vec2 from, Vec2 to) : path_(jagged_line(from, to, 9, 30))
{
    for (std::vector<Vec2>& branch : branches_) {
        // The path has ten points, so these indices are inner ones, away from both ends.
        const Vec2 start = path_[size_t(base::cosmetic_random().range(2, 7))];
        branch = jagged_line(
            start, start + Vec2{random_between(-130, 130), random_between(50, 130)}, 4, 16);
    }
}

void Lightning::draw(Painter& painter, float reveal, float opacity, float width) const
{
    const auto draw_path = [&](const std::vector<Vec2>& path, float share, float scale) {
        // Rounds up to whole points: half of a ten-point path shows five. A share above 1 is
        // capped by the path's size, but it must not be negative, as it is cast to an unsigned
        // number.
        const size_t shown = std::min(path.size(), size_t(std::ceil(share * float(path.size()))));
        if (shown < 2)
            return;
        const std::span<const Vec2> points(path.data(), shown);
        painter.polyline(points, {.width = 22 * scale, .color = {.35f, .5f, 1, .25f * opacity}});
        painter.polyline(points, {.width = 10 * scale, .color = {.6f, .78f, 1, .55f * opacity}});
        painter.polyline(points, {.width = 3.5f * scale, .color = WHITE.faded(opacity)});
    };
    draw_path(path_, reveal, width);
    // Branches wait until the bolt is past .55, then grow over the rest, so all are complete
    // together at 1.
    if (reveal > .55f)
        for (const std::vector<Vec2>& branch : branches_)
            draw_path(branch, (reveal - .55f) / .45f, width * .55f);
}

} // namespace ui
