/*
 * Holds colours as four floats and works on them part by part without clamping, so that multiplied
 * tints may pass 1. Operations return new values, and apart from hsv and parsing they can run at
 * compile time, which lets constants be built from hex numbers. A Fill pairs two such colours.
 */
#pragma once

#include "kit/drawing/geometry.h"

#include <cstdint>
#include <optional>
#include <string_view>

namespace kit {

/// Light parts are floats and may exceed 1: tints brighten, and only the finished pixel is clamped.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr bool operator==(const Color&) const = default;

    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    /// Brighter or darker; the opacity stays.
    constexpr Color operator*(float light) const { return {r * light, g * light, b * light, a}; }
    constexpr Color with_alpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color faded(float opacity) const { return {r, g, b, a * opacity}; }
    constexpr Color lightened(float share) const
    {
        // Goes the given share of the way to 1: .2 with a share of .5 becomes .6. A part above 1
        // comes down instead, 1.4 to 1.2.
        return {mix(r, 1, share), mix(g, 1, share), mix(b, 1, share), a};
    }
    constexpr Color darkened(float share) const { return *this * (1 - share); }
    static Color hsv(float hue, float saturation, float value, float alpha = 1);

private:
    static constexpr float mix(float from, float to, float t) { return from + (to - from) * t; }
};

constexpr Color mix(const Color& from, const Color& to, float t)
{
    return {mix(from.r, to.r, t), mix(from.g, to.g, t), mix(from.b, to.b, t), mix(from.a, to.a, t)};
}

/// rgb(0xe9b949), rgb(0x05031a, .55f)
constexpr Color rgb(uint32_t hex, float alpha = 1)
{
    // Each byte is masked out, so bits above the lowest 24 are ignored and opacity comes from
    // `alpha` alone. 0xe9 gives 233 / 255, about .91.
    return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255,
            alpha};
}

/// 0xe9b949_rgb
constexpr Color operator""_rgb(unsigned long long hex)
{
    return rgb(uint32_t(hex));
}

constexpr Color WHITE{1, 1, 1, 1};
constexpr Color BLACK{0, 0, 0, 1};
constexpr Color CLEAR{1, 1, 1, 0};

/// Reads "#rrggbb", "#rrggbbaa", "#rgb", each also without the mark.
std::optional<Color> parse_color(std::string_view text);

inline Color Color::hsv(float hue, float saturation, float value, float alpha)
{
    const auto part = [&](float shift) {
        // Adding 6 keeps k positive for negative hues too. Hue 0 gives k = 5, 3 and 1: red keeps
        // the full value, green and blue lose the whole saturation.
        const float k = std::fmod(std::fmod(hue, 1.f) * 6 + 6 + shift, 6.f);
        return value - value * saturation * std::clamp(std::min(k, 4 - k), 0.f, 1.f);
    };
    return {part(5), part(3), part(1), alpha};
}

/// One colour, or two that melt from top to bottom.
struct Fill {
    Color top = CLEAR;
    Color bottom = CLEAR;

    constexpr Fill() = default;
    constexpr Fill(const Color& both) : top(both), bottom(both) {}
    constexpr Fill(const Color& upper, const Color& lower) : top(upper), bottom(lower) {}

    constexpr bool operator==(const Fill&) const = default;
    constexpr bool visible() const { return top.a > 0 || bottom.a > 0; }
};

} // namespace kit
