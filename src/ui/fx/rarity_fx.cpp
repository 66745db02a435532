/*
 * Scales one burst of light to a rarity. A table holds a profile for each rarity, with the number
 * of rays, rings, twinkles and sparks, the strength of flash and shake, and the extra time to
 * look. RarityFx::burst turns a profile into calls on the layer, while shake_amount and hold_bonus
 * just read from it, so that the caller can shake and wait to match.
 */
#include "ui/fx/rarity_fx.h"

#include "ui/look/palette.h"

#include <vector>

namespace ui {

using namespace kit;

namespace {

// `from` and `to` are widths at size 1; burst multiplies them.
struct Ray {
    const char* picture;
    float opacity, from, to;
    double seconds;
    float spin;
};
constexpr Ray RAYS[] = {
    {"star_07", 1, 120, 560, .7, .5f},
    {"star_06", .8f, 160, 720, .8, -.4f},
    {"star_08", .7f, 200, 880, .9, .3f},
};
constexpr const char* RINGS[] = {"circle_02", "circle_03", "circle_05"};

// `rings` and `rays` say how many entries of RINGS and RAYS to use, counted from the first. They
// serve as loop bounds there, so neither may exceed 3.
struct Profile {
    int sparks;
    int rings, rays; // of those above
    int twinkles;
    float flash, shake;
    double hold;
    float size;
    std::vector<Color> palette; // of the sparks
};

// The profiles stand in the order of the enum, since the rarity is the index. The empty first one
// is all zeros. The table is made on the first call and stays, so the reference can be kept.
const Profile& profile(battle::Rarity rarity)
{
    static const Profile PROFILES[] = {
        {},
        {14, 0, 0, 0, 0, 0, 0, .8f, {WHITE, {.75f, .88f, 1}}},
        {38, 1, 1, 16, 0, 0, .15, 1, {{1, .95f, .55f}, {1, .78f, .2f}, WHITE}},
        {70, 2, 2, 24, .25f, 3, .3, 1.2f, {{.85f, .6f, 1}, {1, .6f, .9f}, {.6f, .7f, 1}, WHITE}},
        {120,
         3,
         3,
         36,
         .6f,
         7,
         .5,
         1.45f,
         {{1, .25f, .3f}, {1, .6f, .2f}, {1, .95f, .4f}, {.4f, 1, .9f}, {.8f, .4f, 1}, WHITE}},
    };
    // Catches a rarity added without a profile, which would be read past the end; it does not
    // notice a wrong order.
    static_assert(std::size(PROFILES) == size_t(battle::Rarity::COUNT));
    return PROFILES[size_t(rarity)];
}

Ramp spread_evenly(const std::vector<Color>& colors)
{
    Ramp ramp;
    // Four colours get the places 0, 1/3, 2/3 and 1. With a single colour the divisor would be 0,
    // hence the 1; without colours the loop does not run and the ramp is empty.
    for (size_t i = 0; i < colors.size(); ++i)
        ramp.push_back({float(i) / float(std::max<size_t>(1, colors.size() - 1)), colors[i]});
    return ramp;
}

} // namespace

float RarityFx::shake_amount(battle::Rarity rarity)
{
    return profile(rarity).shake;
}

double RarityFx::hold_bonus(battle::Rarity rarity)
{
    return profile(rarity).hold;
}

void RarityFx::burst(const FxLayer& layer, Vec2 center, battle::Rarity rarity, float scale,
                     const Control* behind, bool with_flash)
{
    if (!has_fx(rarity))
        return;
    const Profile& effort = profile(rarity);
    const Color color = rarity_tint(rarity);
    const Color pale = mix(color, WHITE, .55f);
    // The rarity's own size times the caller's scale: at 1.45 and scale 1 the third ray grows from
    // 200 * 1.45 = 290 to 1276.
    const float size = effort.size * scale;

    for (int i = 0; i < effort.rays; ++i) {
        const Ray& ray = RAYS[i];
        layer.burst({ray.picture, center, pale.with_alpha(ray.opacity), ray.from * size,
                     ray.to * size, ray.seconds, ray.spin},
                    behind);
    }
    // Later rings start .08 s apart and are paler, with .25, .45 and .65 of white.
    for (int i = 0; i < effort.rings; ++i)
        layer.burst({.picture = RINGS[i],
                     .at = center,
                     .color = mix(color, WHITE, .25f + .2f * float(i)).with_alpha(.9f),
                     .from = 60 * size,
                     .to = 480 * size,
                     .seconds = .55,
                     .delay = .08 * i},
                    behind);
    if (effort.twinkles > 0)
        layer.spray(center,
                    {.picture = "star_04",
                     .amount = effort.twinkles,
                     .lifetime = .7f,
                     .widths = {18 * size, 46 * size},
                     .speed = {120 * size, 320 * size},
                     .damping = {200, 320},
                     .colors = {{0, pale}, {.5f, pale.with_alpha(.9f)}, {1, pale.with_alpha(0)}}});
    // The sparks are given neither `behind` nor a fixed colour: they start in hues of the palette
    // and fade by the ramp. Gravity and damping do not grow with the size, though the speed does.
    layer.spray(center,
                {.amount = effort.sparks,
                 .lifetime = .9f,
                 .widths = {12 * size, 31 * size},
                 .speed = {140 * size, 480 * size},
                 .gravity = {0, 120},
                 .damping = {120, 220},
                 .colors = {{0, WHITE}, {.6f, WHITE.with_alpha(.8f)}, {1, WHITE.with_alpha(0)}},
                 .start_colors = spread_evenly(effort.palette)});
    if (with_flash && effort.flash > 0)
        layer.flash(mix(color, WHITE, .5f).with_alpha(effort.flash), .06, .3);
}

} // namespace ui
