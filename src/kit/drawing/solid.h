#pragma once

#include "kit/drawing/painter.h"

#include <optional>

// Small things with a depth: a die, a coin. They are few and convex, so each is drawn face by face
// with the painter, and needs no display to be tested. x points right, y up, z to the viewer.

namespace kit {

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr bool operator==(const Vec3&) const = default;
    float length() const { return std::sqrt(x * x + y * y + z * z); }
    Vec3 normalized() const { return *this * (1 / std::max(length(), 1e-12f)); }
};

constexpr float dot(Vec3 a, Vec3 b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vec3 cross(Vec3 a, Vec3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

/// How something is turned: where its own directions point.
struct Turn {
    Vec3 x{1, 0, 0};
    Vec3 y{0, 1, 0};
    Vec3 z{0, 0, 1};

    constexpr Vec3 operator()(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
    /// First `inner`, then this one.
    constexpr Turn operator*(const Turn& inner) const
    {
        return {(*this)(inner.x), (*this)(inner.y), (*this)(inner.z)};
    }
    static Turn about(Vec3 axis, float angle);
};

struct Pose {
    Turn turn{};
    Vec3 at{};

    constexpr Vec3 operator()(Vec3 v) const { return turn(v) + at; }
    constexpr Pose operator*(const Pose& inner) const
    {
        return {turn * inner.turn, (*this)(inner.at)};
    }
};

class Camera {
public:
    /// `view` is the size of the control; the field of view is its height in degrees.
    Camera(Vec3 from, Vec3 to, float field_of_view, Vec2 view);

    Vec2 project(Vec3 point) const;
    /// Where the sight line through a point of the view meets the level `height`; nothing when it
    /// runs level.
    std::optional<Vec3> on_level(Vec2 point, float height = 0) const;
    Vec3 place() const { return from_; }

private:
    Vec3 from_, right_, up_, ahead_;
    Vec2 view_;
    float zoom_; // pixels for a slope of 1
};

struct SolidLight {
    float ambient = 0.6f;
    float energy = 1;
    Vec3 direction{0, -1, 0}; // in which it shines

    /// Pitched and turned like a lamp that first points away from the viewer.
    static SolidLight lamp(float ambient, float energy, float pitch, float yaw);
};

struct Surface {
    Color color = WHITE;
    Texture picture{};
    Rect part{0, 0, 1, 1}; // of the picture, as fractions
    float gloss = 0;       // 0 chalk, 1 polished metal
    bool lit = true;
};

class SolidPainter {
public:
    SolidPainter(Painter& painter, const Camera& camera, const SolidLight& light)
        : painter_(painter), camera_(camera), light_(light)
    {
    }

    /// A rectangle in the pose's own x and y; only its front, to which z points, can be seen.
    void face(const Pose& pose, Vec2 size, const Surface& surface);
    void box(const Pose& pose, Vec3 size, const Surface& surface);
    /// Stands upright around the pose's y.
    void cylinder(const Pose& pose, float radius, float height, const Surface& surface);

private:
    Color lit(const Surface& surface, Vec3 point, Vec3 normal) const;

    Painter& painter_;
    const Camera& camera_;
    const SolidLight& light_;
};

} // namespace kit
