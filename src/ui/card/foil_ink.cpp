/*
 * Supplies the materials that make text shine, with a shader that runs over time. material() looks
 * up an ink by its colour, mode and rounded text size and builds it at the first request, so
 * labels with equal ink share one object. The map that holds them is static and lets none go.
 */
#include "ui/card/foil_ink.h"

#include <cmath>
#include <map>
#include <tuple>

namespace ui {

using namespace kit;

namespace {

// Distances are measured in text sizes, so the pattern grows with the letters. The rainbow returns
// first and thus also colours the outline, while foil leaves the outline in its own colour. The
// band of light moves from -3 to 11 while 0.4 * time grows by 1, so it passes once every 2.5 units
// of time.
constexpr const char* SHINE = R"(
float noise(vec2 cell) { return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453); }

vec4 shade(Pixel pixel)
{
    vec2 p = pixel.place / max(text_size, 1.0);
    if (rainbow > 0.5)
        return vec4(0.6 + 0.4 * cos(6.2832 * (0.18 * p.x - 0.1 * p.y - 0.35 * time) + vec3(0.0, 2.1, 4.2)), pixel.color.a);
    if (pixel.outline > 0.5)
        return pixel.color;

    // Slanted stripes of metal, with a fine grain.
    float metal = pow(0.5 + 0.5 * sin(1.6 * p.x + 6.5 * p.y - 0.8 * time), 2.0);
    vec3 ink = mix(0.75 * base_color.rgb, base_color.rgb, smoothstep(0.0, 0.5, metal));
    ink = mix(ink, mix(base_color.rgb, vec3(1.0), 0.85), smoothstep(0.55, 1.0, metal));
    ink *= 0.9 + 0.2 * noise(floor(pixel.place * 0.8));

    // A band of light runs across, and here and there it twinkles.
    float band = 1.0 - smoothstep(0.0, 0.9, abs(p.x + 0.6 * p.y - (fract(0.4 * time) * 14.0 - 3.0)));
    ink = mix(ink, vec3(1.0), 0.85 * band);
    vec2 cell = floor(pixel.place * 0.35);
    ink += 0.8 * step(0.94, noise(cell)) * pow(max(0.0, sin(3.0 * time + 6.2832 * noise(cell + 7.0))), 8.0);

    // Cut into the card, with light from the upper left.
    vec2 way = abs(vec2(dFdx(pixel.uv.x), dFdy(pixel.uv.y))) * max(1.0, text_size / 14.0);
    float slope = picture(pixel.uv + way).a - picture(pixel.uv - way).a;
    ink = mix(ink * (1.0 - 0.6 * max(slope, 0.0)), vec3(1.0), 0.55 * max(-slope, 0.0));
    return vec4(ink, pixel.color.a);
}
)";

} // namespace

MaterialRef FoilInk::material(const Color& color, Mode mode, float text_size)
{
    static std::map<std::tuple<float, float, float, int, int>, MaterialRef> known;
    // Inserts an empty entry for a new key, which the reference then fills. Sizes 13.2 and 13.4
    // both give the key 13 and share the material made for whichever came first. Alpha is not in
    // the key because the shader takes it from the text, not from base_color.
    MaterialRef& ink = known[{color.r, color.g, color.b, mode, int(std::lround(text_size))}];
    if (!ink)
        ink = std::make_shared<Material>(
            SHINE, std::vector<Material::Input>{{"base_color", {color.r, color.g, color.b, 1}},
                                                {"rainbow", {mode == RAINBOW ? 1.f : 0.f}},
                                                {"text_size", {text_size}}});
    return ink;
}

} // namespace ui
