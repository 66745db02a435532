/*
 * Draws lit boxes, cylinders and flat faces in space through the flat `Painter`. The camera turns
 * points into view coordinates, `lit` shades them, and the results go out as meshes and polygons.
 * `box` is built from `face` calls, and parts turned away from the camera are left out. Nothing is
 * sorted by depth, so later calls cover earlier ones and farther solids must be drawn first.
 */
#include "kit/drawing/solid.h"

namespace kit {

// Applies Rodrigues' formula to the three unit axes, whose images make up the result. A quarter
// turn about y takes z to x.
Turn Turn::about(Vec3 axis, float angle)
{
    const Vec3 a = axis.normalized();
    const float c = std::cos(angle), s = std::sin(angle);
    const auto turned = [&](Vec3 v) { return v * c + cross(a, v) * s + a * (dot(a, v) * (1 - c)); };
    return {turned({1, 0, 0}), turned({0, 1, 0}), turned({0, 0, 1})};
}

Camera::Camera(Vec3 from, Vec3 to, float field_of_view, Vec2 view) : from_(from), view_(view)
{
    ahead_ = (to - from).normalized();
    // Looking straight up or down makes this product zero, so the view must lean at least a
    // little.
    right_ = cross(ahead_, {0, 1, 0}).normalized();
    up_ = cross(right_, ahead_);
    // Pixels for one unit at distance 1: a view 600 high with a field of 90 degrees gives 300 /
    // tan 45 = 300.
    zoom_ = view.y / 2 / std::tan(radians(field_of_view) / 2);
}

Vec2 Camera::project(Vec3 point) const
{
    const Vec3 way = point - from_;
    // The lower bound keeps points beside or behind the camera from dividing by zero or flipping
    // over.
    const float scale = zoom_ / std::max(dot(way, ahead_), 0.01f);
    return {view_.x / 2 + dot(way, right_) * scale, view_.y / 2 - dot(way, up_) * scale};
}

// Undoes `project` by following the ray through the point to the given height. From 4 above the
// level with `sight.y` at -0.5, the way is 8. A nearly level ray has no usable crossing.
std::optional<Vec3> Camera::on_level(Vec2 point, float height) const
{
    const Vec3 way =
        ahead_ * zoom_ + right_ * (point.x - view_.x / 2) - up_ * (point.y - view_.y / 2);
    const Vec3 sight = way.normalized();
    if (std::abs(sight.y) < 1e-4f)
        return std::nullopt;
    return from_ + sight * ((height - from_.y) / sight.y);
}

SolidLight SolidLight::lamp(float ambient, float energy, float pitch, float yaw)
{
    const Turn turn = Turn::about({0, 1, 0}, radians(yaw)) * Turn::about({1, 0, 0}, radians(pitch));
    return {ambient, energy, turn({0, 0, -1})};
}

Color SolidPainter::lit(const Surface& surface, Vec3 point, Vec3 normal) const
{
    if (!surface.lit)
        return surface.color;
    // `direction` is the way the light travels, hence the minus.
    const float bright = light_.ambient + light_.energy *
                                              std::max(0.f, -dot(normal, light_.direction)) *
                                              (1 - 0.4f * surface.gloss);
    // Halfway between the ways to eye and lamp. The power keeps the shine narrow, as 0.9 falls to
    // about 0.08; it is added equally to all channels, outside the cap on brightness.
    const Vec3 half = ((camera_.place() - point).normalized() - light_.direction).normalized();
    const float shine =
        surface.gloss * std::pow(std::max(0.f, dot(half, normal)), 24.f) * light_.energy;
    const Color color = surface.color * std::min(bright, 1.25f);
    return {color.r + shine, color.g + shine, color.b + shine, color.a};
}

void SolidPainter::face(const Pose& pose, Vec2 size, const Surface& surface)
{
    const Vec3 normal = pose.turn.z;
    if (dot(camera_.place() - pose.at, normal) <= 0)
        return;
    // Small fields keep the picture straight in spite of the perspective; a rim around them, half a
    // pixel wide, melts away.
    constexpr int FIELDS = 8, SIDE = FIELDS + 3;
    // 8 fields need 9 points a side, and the rim adds one at each end, which makes 11.
    Painter::MeshCorner corners[SIDE * SIDE];
    std::vector<uint16_t> triangles;
    const Vec2 middle = camera_.project(pose.at);
    for (int row = 0; row < SIDE; row++)
        for (int column = 0; column < SIDE; column++) {
            // The clamp puts points 0 and 1 both at 0, and 9 and 10 both at 1; the outer of each
            // pair is then pushed out and made clear.
            const float u = float(std::clamp(column - 1, 0, FIELDS)) / FIELDS,
                        v = float(std::clamp(row - 1, 0, FIELDS)) / FIELDS;
            const Vec3 place = pose({(u - .5f) * size.x, (.5f - v) * size.y, 0});
            Painter::MeshCorner& corner = corners[row * SIDE + column];
            corner.at = camera_.project(place);
            corner.uv = {surface.part.x + surface.part.w * u, surface.part.y + surface.part.h * v};
            corner.color = lit(surface, place, normal);
            if (row == 0 || column == 0 || row == SIDE - 1 || column == SIDE - 1) {
                corner.at += (corner.at - middle).normalized();
                corner.color.a = 0;
            }
            if (row > 0 && column > 0) {
                const uint16_t here = uint16_t(row * SIDE + column), left = here - 1,
                               up = here - SIDE, corner_up = up - 1;
                triangles.insert(triangles.end(), {corner_up, up, here, corner_up, here, left});
            }
        }
    painter_.mesh(surface.picture, corners, triangles);
}

void SolidPainter::box(const Pose& pose, Vec3 size, const Surface& surface)
{
    // Right, up and outward for each side; `face` takes the third as its normal.
    const Turn sides[] = {
        {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}},  {{-1, 0, 0}, {0, 1, 0}, {0, 0, -1}},
        {{0, 0, -1}, {0, 1, 0}, {1, 0, 0}}, {{0, 0, 1}, {0, 1, 0}, {-1, 0, 0}},
        {{1, 0, 0}, {0, 0, -1}, {0, 1, 0}}, {{1, 0, 0}, {0, 0, 1}, {0, -1, 0}},
    };
    // For size (2, 4, 6) the side facing x moves out by 1 and is 6 wide and 4 high.
    const auto along = [&](Vec3 direction) { return std::abs(dot(direction, size)); };
    for (const Turn& side : sides)
        face(pose * Pose{side, side.z * (along(side.z) / 2)}, {along(side.x), along(side.y)},
             surface);
}

void SolidPainter::cylinder(const Pose& pose, float radius, float height, const Surface& surface)
{
    constexpr int SEGMENTS = 48;
    const Vec3 up = pose.turn.y * (height / 2);
    std::vector<Painter::MeshCorner> corners;
    std::vector<uint16_t> triangles;
    for (int i = 0; i < SEGMENTS; i++) {
        const auto spoke = [&](int step) {
            return pose.turn({std::sin(float(step) * 2 * PI / SEGMENTS), 0,
                              std::cos(float(step) * 2 * PI / SEGMENTS)});
        };
        const Vec3 a = spoke(i), b = spoke(i + 1), middle = pose.at + a * radius;
        // Dropped only when both edges turn away, so strips on the outline stay.
        if (dot(camera_.place() - middle, a) <= 0 && dot(camera_.place() - middle, b) <= 0)
            continue;
        const uint16_t first = uint16_t(corners.size());
        // Normals follow the spokes, so neighbouring strips shade alike at their common edge.
        for (const auto& [side, end] : {std::pair{a, up}, {b, up}, {b, -up}, {a, -up}}) {
            const Vec3 place = pose.at + side * radius + end;
            corners.push_back({camera_.project(place), {}, lit(surface, place, side)});
        }
        for (const int k : {0, 1, 2, 0, 2, 3})
            triangles.push_back(uint16_t(first + k));
    }
    painter_.mesh({}, corners, triangles);
    for (const float side : {1.f, -1.f}) {
        const Vec3 normal = pose.turn.y * side, middle = pose.at + up * side;
        if (dot(camera_.place() - middle, normal) <= 0)
            continue;
        std::vector<Vec2> rim;
        for (int i = 0; i < SEGMENTS; i++) {
            const float angle = float(i) * 2 * PI / SEGMENTS;
            rim.push_back(camera_.project(
                middle + pose.turn({std::sin(angle), 0, std::cos(angle)}) * radius));
        }
        // The end is flat and takes one shade, from its middle.
        painter_.polygon(rim, lit(surface, middle, normal));
    }
}

} // namespace kit
