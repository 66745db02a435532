/*
 * Puts together the bursts, sprays and particles for the steps of opening a pack, from its arrival
 * to the faces of the cards. The functions keep no state: the caller passes the layer, the place
 * and the colour, and calls them in step with its own animation. Sizes grow with the pack, the cut
 * or the rarity. The rainbow ramp is shared by the effects for the finest finds, while sparkle
 * adds lasting particles straight to a parent instead of using a layer.
 */
#include "ui/reward/pack_fx.h"

#include "battle/data/rarity.h"
#include "ui/look/palette.h"

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr Color GOLD_LIGHT{1, .82f, .3f}, COLD_LIGHT{.85f, .95f, 1};

/// White first, then the colour, then nothing.
Ramp fading(const Color& color, float at)
{
    // The colour keeps its hue while it fades, as only the alpha changes in the last part. A
    // larger value of at holds the white longer.
    return {{0, WHITE}, {at, color}, {1, color.with_alpha(0)}};
}

// Starts and ends clear, so that sparks neither pop up nor vanish at a stroke.
const Ramp TWINKLE{{0, CLEAR}, {.3f, WHITE}, {1, CLEAR}};
// White with falling alpha: for sparks that take their hue from start_colors, which this ramp then
// leaves as it is.
const Ramp OPACITY{{0, WHITE}, {.6f, WHITE.with_alpha(.9f)}, {1, CLEAR}};

} // namespace

Ramp PackFx::rainbow()
{
    constexpr Color COLORS[] = {{1, .35f, .4f}, {1, .7f, .3f},  {1, .95f, .45f},
                                {.45f, 1, .7f}, {.45f, .8f, 1}, {.8f, .5f, 1}};
    Ramp ramp;
    // The size before the push gives the place, so the six colours stand at 0, .2, .4, .6, .8 and
    // 1.
    for (const Color& color : COLORS)
        ramp.push_back({float(ramp.size()) / (std::size(COLORS) - 1), color});
    return ramp;
}

void PackFx::appear(const FxLayer& layer, Vec2 center, Vec2 pack, const Color& color)
{
    // Lightened once and used for both the glow and the end of the stars, so that they belong
    // together.
    const Color soft = color.lightened(.45f);
    layer.burst({.picture = "light_01",
                 .at = center,
                 .color = soft.with_alpha(.4f),
                 .from = 1.2f * pack.y,
                 .to = 2.2f * pack.y,
                 .seconds = 1.2});
    // Extents count from the middle outwards, so .55 of the pack's size lets stars rise from an
    // area a tenth larger than the pack.
    layer.spray(center, {.picture = "star_06",
                         .amount = 14,
                         .lifetime = .9f,
                         .widths = {10, 26},
                         .burst = .15f,
                         .from = {.shape = Emission::RECT, .extents = pack * .55f},
                         .spread = 30,
                         .speed = {10, 40},
                         .gravity = {},
                         .colors = {{0, CLEAR}, {.3f, WHITE}, {1, soft.with_alpha(0)}}});
}

void PackFx::slash(const FxLayer& layer, Vec2 cut, float width)
{
    // The cut is given by its middle; the flare sits at its right end, where the blade arrives,
    // while the star stays in the middle.
    layer.burst({.picture = "flare_01",
                 .at = cut + Vec2{width / 2, 0},
                 .color = WHITE,
                 .from = 60,
                 .to = 220,
                 .seconds = .3});
    layer.burst({.picture = "star_08",
                 .at = cut,
                 .color = COLD_LIGHT.with_alpha(.9f),
                 .from = 80,
                 .to = 360,
                 .seconds = .3,
                 .spin = .3f});
    // The sparks start along the whole cut, half the width to either side. They fly up and a
    // little to the right, since y grows downwards, and gravity pulls them back.
    layer.spray(cut, {.picture = "spark_05",
                      .amount = 30,
                      .lifetime = .45f,
                      .widths = {18, 44},
                      .from = {.shape = Emission::RECT, .extents = {width / 2, 2}},
                      .direction = -68,
                      .spread = 70,
                      .speed = {160, 420},
                      .gravity = {0, 600},
                      .damping = {300, 500},
                      .aligned = true,
                      .angle = 0,
                      .colors = {{0, WHITE}, {1, Color{.7f, .88f, 1, 0}}}});
}

void PackFx::omen(const FxLayer& layer, Vec2 at, bool is_rainbow)
{
    // The caller waits for the same omen_seconds while the pack strains, so the large lights last
    // as long as the shaking.
    const double seconds = omen_seconds(is_rainbow);
    const Color light = is_rainbow ? WHITE : GOLD_LIGHT;
    layer.burst({.picture = "magic_02",
                 .at = at,
                 .color = is_rainbow ? Color{1, .7f, .95f, .85f} : GOLD_LIGHT.with_alpha(.8f),
                 .from = 120,
                 .to = is_rainbow ? 560.f : 420.f,
                 .seconds = seconds,
                 .spin = 1.2f * PI});
    layer.burst({.picture = "light_02",
                 .at = at,
                 .color = light.with_alpha(.35f),
                 .from = 300,
                 .to = 900,
                 .seconds = seconds,
                 .spin = .9f});
    layer.burst({.picture = "flare_01",
                 .at = at,
                 .color = light.with_alpha(.5f),
                 .from = 120,
                 .to = 520,
                 .seconds = .35});
    // The sparks' lifetime follows the length of the omen: .9 seconds give .93, and 1.4 give 1.28.
    FxLayer::Spray fountain{.picture = "star_06",
                            .amount = is_rainbow ? 60 : 36,
                            .lifetime = float(seconds) * .7f + .3f,
                            .widths = {14, 40},
                            .burst = .15f,
                            .from = {.shape = Emission::RECT, .extents = {100, 4}},
                            .spread = 35,
                            .speed = {260, 620},
                            .gravity = {0, 180},
                            .damping = {250, 450},
                            .colors = fading(GOLD_LIGHT, .4f)};
    // For the rainbow the sparks draw their hue from the ramp, and the colour over life must only
    // fade them; the golden fading would tint them all alike. A further twirl is added beneath the
    // fountain's sparks in time with the rest.
    if (is_rainbow) {
        fountain.colors = OPACITY;
        fountain.start_colors = rainbow();
        layer.burst({.picture = "twirl_02",
                     .at = at,
                     .color = {.8f, .6f, 1, .8f},
                     .from = 160,
                     .to = 760,
                     .seconds = seconds,
                     .spin = 1.5f * PI});
    }
    layer.spray(at, fountain);
}

void PackFx::open(const FxLayer& layer, Vec2 center, const Color& color)
{
    const Color soft = color.lightened(.4f);
    layer.burst({.picture = "flare_01",
                 .at = center,
                 .color = WHITE.with_alpha(.8f),
                 .from = 160,
                 .to = 760,
                 .seconds = .4});
    layer.burst({.picture = "light_02",
                 .at = center,
                 .color = soft.with_alpha(.6f),
                 .from = 300,
                 .to = 1000,
                 .seconds = .8,
                 .spin = .7f});
    layer.burst({.picture = "circle_03",
                 .at = center,
                 .color = soft.with_alpha(.85f),
                 .from = 80,
                 .to = 640,
                 .seconds = .55});
    // The second ring starts .07 seconds after the first and grows to 900 instead of 640, so it
    // runs on outside it as a fainter echo.
    layer.burst({.picture = "circle_05",
                 .at = center,
                 .color = soft.with_alpha(.5f),
                 .from = 80,
                 .to = 900,
                 .seconds = .65,
                 .delay = .07});
    // Strong damping stops the stars soon after their fast start, and the light gravity then lets
    // them sink.
    layer.spray(center, {.picture = "star_04",
                         .amount = 36,
                         .lifetime = 1,
                         .widths = {14, 38},
                         .speed = {300, 820},
                         .gravity = {0, 260},
                         .damping = {450, 750},
                         .colors = fading(soft, .45f)});
    // Narrower in time than the stars: these streaks live less than half as long, start faster and
    // point along their flight.
    layer.spray(center, {.picture = "spark_05",
                         .amount = 22,
                         .lifetime = .45f,
                         .widths = {26, 60},
                         .speed = {500, 1000},
                         .damping = {900, 1300},
                         .aligned = true,
                         .angle = 0,
                         .colors = {{0, WHITE}, {1, soft.with_alpha(0)}}});
}

void PackFx::reveal(const FxLayer& layer, const Control& card, Vec2 center, Rarity rarity,
                    float effect_scale)
{
    // Bronze gets nothing at all here, so the levels below start with silver.
    if (rarity == Rarity::BRONZE)
        return;
    // Silver is level 0 and gold is one or more above it, by the order of the enum. The level
    // chooses the lights and also enlarges them: at level 2 a scale of 1.15 becomes 1.15 * 1.4 =
    // 1.61.
    const int level = int(rarity) - int(Rarity::SILVER);
    const Color soft = rarity_tint(rarity).lightened(.35f);
    const float s = effect_scale * (1 + .2f * float(level));
    // The number in front is the lowest level that gets the light. Level 0 shows the first one,
    // level 1 three, level 2 five, and from level 3 on all six are lit.
    const struct {
        int level;
        FxLayer::Burst burst;
    } lights[] = {
        {0, {"star_09", center, soft.with_alpha(.6f), 120 * s, 460 * s, .45, .4f}},
        {1, {"flare_01", center, soft.with_alpha(.45f), 160 * s, 700 * s, .4}},
        {1, {"circle_05", center, soft.with_alpha(.6f), 80, 620 * s, .6}},
        {2, {"magic_05", center, soft.with_alpha(.85f), 240 * s, 720 * s, .8, PI}},
        {2, {"twirl_02", center, soft.with_alpha(.7f), 200 * s, 800 * s, .8, 1.2f * PI}},
        {3, {"light_03", center, WHITE.with_alpha(.7f), 300 * s, 1300 * s, .8, .6f}},
    };
    // The card is passed along so that these lights stay behind it; the stars below are sprayed
    // without it and may fly in front.
    for (const auto& light : lights)
        if (level >= light.level)
            layer.burst(light.burst, &card);
    // Number and top speed both rise with the level: silver sprays 16 stars, level 2 sprays 44.
    FxLayer::Spray stars{.picture = "star_06",
                         .amount = 16 + 14 * level,
                         .lifetime = 1.1f,
                         .widths = {12 * s, 32 * s},
                         .from = {.shape = Emission::DISC, .radius = 60 * s},
                         .speed = {120 * s, (380 + 120 * float(level)) * s},
                         .gravity = {0, 160},
                         .damping = {200, 350},
                         .colors = fading(soft, .4f)};
    // As with the rainbow omen, the hue comes from the start colours and the ramp over life merely
    // fades.
    if (battle::is_game_changer(rarity)) {
        stars.colors = OPACITY;
        stars.start_colors = rainbow();
    }
    layer.spray(center, stars);
}

void PackFx::sparkle(Control& parent, const Rect& area, const Color& color)
{
    // Many small sparks and a few large, slower ones; the different lifetimes keep the two kinds
    // from blinking in step.
    const struct {
        const char* picture;
        int amount;
        float lifetime;
        Range widths;
    } kinds[] = {{"star_06", 14, 1.3f, {18, 36}}, {"star_08", 6, 1.7f, {30, 56}}};
    for (const auto& kind : kinds) {
        const Texture picture = FxLayer::picture(kind.picture);
        // Extents are half sizes around the emitter, so it has to sit in the middle of the area.
        // Without gravity the sparks drift slowly upwards, and their size starts and ends at zero.
        // They belong to the parent and go on until it goes.
        parent
            .add<Particles>({.picture = picture,
                             .amount = kind.amount,
                             .lifetime = kind.lifetime,
                             .from = {.shape = Emission::RECT, .extents = area.size() / 2},
                             .direction = -90,
                             .spread = 40,
                             .speed = {4, 18},
                             .gravity = {},
                             .spin = {-90, 90},
                             .size = FxLayer::sizes(picture, kind.widths),
                             .size_over_life = {0, .9f, 1, .4f, 0},
                             .color = color,
                             .color_over_life = TWINKLE,
                             .blend = Blend::ADDITIVE})
            .position(area.center());
    }
}

} // namespace ui
