/*
 * Small value types for placing and drawing in two dimensions, with the arithmetic between them.
 * The y axis points down, so positive angles turn clockwise throughout. Vec2 carries points and
 * offsets, Sides widens or narrows a Rect, and Transform2D carries both points and rectangles from
 * a child's coordinates into its parent's. There is no shared state; apart from the compound
 * operators of Vec2, operations return new values.
 */
#pragma once

#include <algorithm>
#include <cmath>

namespace kit {

constexpr float PI = 3.14159265358979f;

constexpr float radians(float degrees)
{
    return degrees * PI / 180;
}

struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vec2&) const = default;

    float length() const { return std::hypot(x, y); }
    /// Radians, 0 to the right, growing clockwise (y points down).
    float angle() const { return std::atan2(y, x); }
    Vec2 normalized() const
    {
        const float size = length();
        // The zero vector has no direction and stays zero instead of dividing by 0.
        return size > 0 ? *this / size : Vec2{};
    }
    Vec2 rotated(float angle) const
    {
        const float c = std::cos(angle), s = std::sin(angle);
        // With y down this turns clockwise: {1, 0} by PI / 2 becomes {0, 1}, which points down.
        return {x * c - y * s, x * s + y * c};
    }
    /// A quarter turn clockwise.
    constexpr Vec2 side() const { return {-y, x}; }
    static Vec2 polar(float angle, float length)
    {
        return {std::cos(angle) * length, std::sin(angle) * length};
    }
};

constexpr float dot(Vec2 a, Vec2 b)
{
    return a.x * b.x + a.y * b.y;
}
constexpr float cross(Vec2 a, Vec2 b)
{
    // Positive when b lies clockwise from a, by less than half a turn: {1, 0} and {0, 1} give 1.
    // Parallel vectors give 0.
    return a.x * b.y - a.y * b.x;
}
constexpr float mix(float a, float b, float t)
{
    // t is not clamped; values outside 0 to 1 go on beyond the ends.
    return a + (b - a) * t;
}
constexpr Vec2 mix(Vec2 a, Vec2 b, float t)
{
    return a + (b - a) * t;
}

/// Lengths for the four sides of a box: margins, borders, patch insets.
struct Sides {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    constexpr Sides() = default;
    // Left implicit on purpose of use: a plain number can stand wherever Sides are expected.
    constexpr Sides(float all) : left(all), top(all), right(all), bottom(all) {}
    // The horizontal value comes first: {12, 6} means 12 left and right, 6 above and below.
    constexpr Sides(float horizontal, float vertical)
        : left(horizontal), top(vertical), right(horizontal), bottom(vertical)
    {
    }
    constexpr Sides(float l, float t, float r, float b) : left(l), top(t), right(r), bottom(b) {}

    constexpr bool operator==(const Sides&) const = default;
    constexpr bool even() const { return left == top && top == right && right == bottom; }
    constexpr float largest() const
    {
        return std::max(std::max(left, right), std::max(top, bottom));
    }
    constexpr Vec2 size() const { return {left + right, top + bottom}; }
};

struct Rect {
    float x = 0;
    float y = 0;
    float w = 0;
    float h = 0;

    constexpr bool operator==(const Rect&) const = default;

    constexpr float right() const { return x + w; }
    constexpr float bottom() const { return y + h; }
    constexpr Vec2 position() const { return {x, y}; }
    constexpr Vec2 size() const { return {w, h}; }
    constexpr Vec2 center() const { return {x + w / 2, y + h / 2}; }
    // Negative sizes count as empty too, as they arise when shrunk takes away more than there is.
    constexpr bool empty() const { return w <= 0 || h <= 0; }

    constexpr bool contains(Vec2 p) const
    {
        // The left and top edges belong to the rectangle, the right and bottom ones do not, so a
        // point on the line between two neighbours lies in just one of them.
        return p.x >= x && p.y >= y && p.x < right() && p.y < bottom();
    }
    constexpr bool overlaps(const Rect& o) const
    {
        // Rectangles that merely touch do not overlap.
        return x < o.right() && o.x < right() && y < o.bottom() && o.y < bottom();
    }
    constexpr Rect moved(Vec2 by) const { return {x + by.x, y + by.y, w, h}; }
    constexpr Rect grown(Sides by) const
    {
        return {x - by.left, y - by.top, w + by.left + by.right, h + by.top + by.bottom};
    }
    constexpr Rect shrunk(Sides by) const
    {
        return grown({-by.left, -by.top, -by.right, -by.bottom});
    }
    constexpr Rect united(const Rect& o) const
    {
        // An empty rectangle adds nothing, not even its position. A union can therefore start from
        // Rect{} without being drawn towards 0, 0.
        if (empty())
            return o;
        if (o.empty())
            return *this;
        const float l = std::min(x, o.x), t = std::min(y, o.y);
        return {l, t, std::max(right(), o.right()) - l, std::max(bottom(), o.bottom()) - t};
    }
    constexpr Rect cut(const Rect& o) const
    {
        // Without a common part the size is held at 0 and never negative: 0 to 10 cut with 20 to
        // 30 gives x = 20, w = 0.
        const float l = std::max(x, o.x), t = std::max(y, o.y);
        return {l, t, std::max(0.f, std::min(right(), o.right()) - l),
                std::max(0.f, std::min(bottom(), o.bottom()) - t)};
    }

    static constexpr Rect around(Vec2 center, Vec2 size)
    {
        return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
    }
};

/// The largest rectangle with the proportions of `content` inside `frame`, centred.
inline Rect fitted(Vec2 content, const Rect& frame)
{
    if (content.x <= 0 || content.y <= 0)
        return frame;
    // The smaller ratio decides, so both sides fit: 200 × 100 in a frame of 100 × 100 is halved to
    // 100 × 50 and lies at y = 25.
    return Rect::around(frame.center(),
                        content * std::min(frame.w / content.x, frame.h / content.y));
}

/// The part of a picture of size `content` that fills `frame` without distortion.
inline Rect covering(Vec2 content, Vec2 frame)
{
    const Rect whole{0, 0, content.x, content.y};
    // The roles are swapped: the frame's proportions are fitted into the picture. For a picture of
    // 200 × 100 and a square frame this is the middle 100 × 100, from x = 50, in the picture's
    // coordinates.
    return frame.x > 0 && frame.y > 0 ? fitted(frame, whole) : whole;
}

/// Maps points by `x_axis * p.x + y_axis * p.y + origin`.
struct Transform2D {
    Vec2 x_axis{1, 0};
    Vec2 y_axis{0, 1};
    Vec2 origin{};

    constexpr bool operator==(const Transform2D&) const = default;

    constexpr Vec2 operator()(Vec2 p) const { return x_axis * p.x + y_axis * p.y + origin; }
    // Leaves out the origin: for offsets and sizes, which turn and scale but have no place.
    constexpr Vec2 direction(Vec2 d) const { return x_axis * d.x + y_axis * d.y; }

    /// First `inner`, then this one: a child's transform is `parent * child`.
    constexpr Transform2D operator*(const Transform2D& inner) const
    {
        // The inner axes are directions and the inner origin is a point, so only the latter takes
        // on this origin. The order matters: swapping the factors moves before scaling instead of
        // after.
        return {direction(inner.x_axis), direction(inner.y_axis), (*this)(inner.origin)};
    }
    // The factor by which areas grow, negative when the transform mirrors.
    constexpr float determinant() const { return cross(x_axis, y_axis); }
    /// How much lengths grow on average.
    float scale() const { return std::sqrt(std::abs(determinant())); }
    // Compared exactly: a half turn made with rotated(PI) leaves a tiny sine and does not count.
    // Mirrored axes do.
    constexpr bool upright() const { return x_axis.y == 0 && y_axis.x == 0; }

    /// A flattened transform (scale 0) has no inverse and gives back one that maps all to its
    /// origin.
    constexpr Transform2D inverse() const
    {
        const float d = determinant();
        if (d == 0)
            return {{0, 0}, {0, 0}, {0, 0}};
        Transform2D back{{y_axis.y / d, -x_axis.y / d}, {-y_axis.x / d, x_axis.x / d}, {}};
        // Undoes the shift after the axes are inverted, so it has to pass through them: scale 2
        // with origin {10, 0} gives scale .5 with origin {-5, 0}, and 20 goes back to 5.
        back.origin = -back.direction(origin);
        return back;
    }
    /// The upright rectangle around the moved `r`.
    constexpr Rect bounds(const Rect& r) const
    {
        // Starts from one moved corner and the two moved edges; only edge parts that point left or
        // up shift the corner. A 10 × 4 rectangle at 0, 0 after a quarter turn has u = {0, 10} and
        // v = {-4, 0}, so it spans x from -4 to 0 and y from 0 to 10. Sizes must not be negative.
        const Vec2 a = (*this)({r.x, r.y}), u = x_axis * r.w, v = y_axis * r.h;
        const float l = a.x + std::min(0.f, u.x) + std::min(0.f, v.x),
                    t = a.y + std::min(0.f, u.y) + std::min(0.f, v.y);
        return {l, t, std::abs(u.x) + std::abs(v.x), std::abs(u.y) + std::abs(v.y)};
    }

    static constexpr Transform2D moved(Vec2 by) { return {{1, 0}, {0, 1}, by}; }
    static constexpr Transform2D scaled(Vec2 by) { return {{by.x, 0}, {0, by.y}, {}}; }
    static Transform2D rotated(float angle)
    {
        const float c = std::cos(angle), s = std::sin(angle);
        return {{c, s}, {-s, c}, {}};
    }
    /// Turned and scaled about `pivot`, which then lies at `position + pivot`.
    static Transform2D placed(Vec2 position, Vec2 pivot, Vec2 scale, float angle)
    {
        const float c = std::cos(angle), s = std::sin(angle);
        // Each axis is scaled by its own factor before the turn, so uneven scales stretch along
        // the turned axes and do not skew.
        Transform2D t{Vec2{c, s} * scale.x, Vec2{-s, c} * scale.y, {}};
        // Takes back what turning and scaling did to the pivot. With position {100, 0}, pivot {10,
        // 10}, scale 2 and no turn the origin is {90, -10}, and the pivot lands at {110, 10}.
        t.origin = position + pivot - t.direction(pivot);
        return t;
    }
};

} // namespace kit
