/*
 * Plays the blow that lands on a target, in one of four drawn styles. A style name is looked up in
 * a small table, whose function combines picture bursts, painted shapes and sparks from the shared
 * `Hit` helpers. Which style and which size a blow gets is decided by the loaded hit data, reached
 * through the app, so that data must be there before those questions are asked. A static flag,
 * shared by all layers, lets successive hits alternate sides.
 */
#include "ui/fx/hit_fx.h"

#include "ui/app.h"
#include "ui/fx/effect_recipes.h"
#include "ui/fx/fx_shapes.h"
#include "ui/show_data.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color MAGIC{.75f, .55f, 1}, MAGIC_CORE{.6f, .95f, 1}, CLAW{1, .7f, .55f};

/// One drawn hit: where it is, how large, and from which side it comes.
struct Hit {
    // Only a reference, so a `Hit` must not outlive the call that plays it. The painters handed to
    // the layer therefore capture values and not the `Hit` itself.
    const FxLayer& layer;
    Vec2 center;
    float scale;
    float side; // -1 or 1

    /// A crescent of steel that swings through.
    void cut(float from_side, double delay = 0) const
    {
        // About 37 degrees, to the side the cut comes from. The pictures and the painted blade use
        // the same lean, so they stay in line.
        const float lean = from_side * .65f;
        const Vec2 out = Vec2{0, 1}.rotated(lean);
        for (const auto& [color, width] :
             {std::pair{Color{.35f, .75f, 1, .8f}, 250.f}, std::pair{WHITE, 205.f}})
            layer.burst({.picture = "slash_02",
                         .at = center - out * (34 * scale),
                         .color = color,
                         .from = .72f * width * scale,
                         .to = width * scale,
                         .seconds = .26,
                         .delay = delay,
                         .angle = lean});
        layer.draw(
            center, .22,
            [along = Vec2{95, 0}.rotated(lean)](Painter& painter, float progress) {
                // The ends lie opposite each other around the origin, which puts the burst of
                // light in the middle of the blade. Lengths here are unscaled, since the scale is
                // given to the layer below.
                draw_fx_cut(painter, progress, -along, along, {.8f, .95f, 1}, true);
            },
            delay, scale);
    }

    /// Wounds, torn side by side in a bow, the middle ones longest.
    void claw(int count, float reach) const
    {
        std::vector<std::vector<Vec2>> wounds;
        for (int i = 0; i < count; ++i) {
            // Places the wounds evenly around 0: three give -1, 0, 1 and four give -1.5, -.5, .5,
            // 1.5. With a reach of 160, three wounds are 144, 160 and 144 long.
            const float place = float(i) - float(count - 1) / 2;
            const float length = reach * (1 - .1f * place * place);
            std::vector<Vec2>& wound = wounds.emplace_back();
            for (int step = 0; step <= 12; ++step) {
                const float t = float(step) / 12 - .5f;
                // The bow is 0 at both ends and 44 in the middle, where t is 0.
                const Vec2 point{place * 40 + 44 * (1 - 4 * t * t), length * t};
                // Moves the bowed wound back towards the centre, tilts it and only then mirrors
                // it, so that the tilt changes with the side too.
                wound.push_back((point - Vec2{26, 0}).rotated(.5f) * Vec2{side, 1});
            }
        }
        layer.draw(
            center, .36,
            [wounds](Painter& painter, float progress) {
                const float fade = std::clamp(2 - 2 * progress, 0.f, 1.f);
                // The hot core starts to cool at a seventh of the time and is gone at half, just
                // when the wound itself begins to fade.
                const float hot = std::clamp(1.4f - 2.8f * progress, 0.f, 1.f);
                const float torn = std::clamp(progress / .2f, .15f, 1.f);
                for (const std::vector<Vec2>& wound : wounds) {
                    // Between 3 and all 13 points. The lower limit of torn keeps `shown - 1` above
                    // zero for the division below, and at its upper limit the span ends exactly
                    // with the wound.
                    const size_t shown = 2 + size_t(torn * float(wound.size() - 2));
                    const auto line = [&](float width, const Color& color) {
                        std::vector<float> widths;
                        // Thin at both ends and full in the middle of the part shown so far, so
                        // the wound keeps a pointed tip while it is still tearing.
                        for (size_t i = 0; i < shown; ++i)
                            widths.push_back(
                                width * std::sin(PI * (.04f + .92f * float(i) / float(shown - 1))));
                        painter.polyline({wound.data(), shown}, {.color = color, .widths = widths});
                    };
                    line(25, Color{.3f, 0, .04f}.faded(fade));
                    line(16, Color{.85f, .08f, .08f}.faded(fade));
                    line(7, CLAW.lightened(.4f).faded(hot));
                }
            },
            0, scale, Blend::NORMAL);
    }
    // No scale is passed on to the layer here, unlike for cuts and claws. A caller that wants the
    // ring to grow with the hit multiplies the radius itself.
    void ring(float radius, const Color& color, double seconds, double delay = 0) const
    {
        layer.draw(
            center, seconds,
            [=](Painter& painter, float progress) {
                draw_fx_ring(painter, progress, radius, color, 6);
            },
            delay);
    }

    void sparks(const Color& color, float count, bool aimed) const
    {
        // The sparks fly away from the side of the blow: for side 1 the direction points to
        // negative x. The angle is turned into degrees for the recipe, and the amount is cut to a
        // whole number, so 28.2 gives 28.
        layer.spray(center, {.amount = int(count),
                             .lifetime = .3f,
                             .widths = {4.8f * scale, 12.8f * scale},
                             .direction = Vec2{-side, .6f}.angle() * 180 / PI,
                             .spread = aimed ? 60.f : 180.f,
                             .speed = {180 * scale, 420 * scale},
                             .gravity = {},
                             .damping = {300, 500},
                             .colors = {{0, color}}});
    }
};

void slash(const Hit& hit, HitSize size)
{
    hit.cut(hit.side);
    // The second cut leans the other way and follows a moment later, so the two cross.
    if (size == HitSize::LARGE)
        hit.cut(-hit.side, .08);
    hit.sparks({.85f, .97f, 1}, 8 + 10 * hit.scale, true);
}

void claw(const Hit& hit, HitSize size)
{
    hit.claw(size == HitSize::LARGE ? 4 : 3, size == HitSize::LARGE ? 190 : 160);
    hit.sparks({1, .75f, .6f}, 6 + 8 * hit.scale, true);
}

void magic(const Hit& hit, HitSize size)
{
    const float width = 190 * hit.scale;
    // Without field names, the values after the duration are the spin and then the delay.
    hit.layer.burst({"magic_03", hit.center, MAGIC, .6f * width, width, .34, 1.2f});
    if (size != HitSize::SMALL)
        hit.layer.burst({"magic_01", hit.center, MAGIC_CORE, .4f * width, 1.35f * width, .4, -1.5f,
                         size == HitSize::LARGE ? .05 : 0});
    if (size == HitSize::LARGE)
        hit.ring(150, MAGIC, .4, .1);
    // This star shrinks from .8 to .3 of the width while the rings of magic around it grow.
    hit.layer.burst({"star_04", hit.center, WHITE, .8f * width, .3f * width, .16});
    hit.sparks(MAGIC.lightened(.3f), 10 + 14 * hit.scale, false);
}

void impact(const Hit& hit, HitSize size)
{
    hit.layer.burst(
        {"star_08", hit.center, {1, .85f, .5f}, 70 * hit.scale, 210 * hit.scale, .2, .3f});
    hit.ring(60 * hit.scale, WHITE, .3);
    if (size == HitSize::LARGE)
        hit.ring(95 * hit.scale, {1, .85f, .5f}, .35, .06);
    hit.sparks({1, .95f, .8f}, 8 + 10 * hit.scale, false);
}

struct DrawnStyle {
    std::string_view id;
    void (*draw)(const Hit& hit, HitSize size);
};
constexpr DrawnStyle STYLES[] = {
    {"slash", slash}, {"magic", magic}, {"claw", claw}, {"impact", impact}};

// The result points into the constant table, so it stays valid. It is null for names drawn
// elsewhere, and for "none".
const DrawnStyle* find_style(const std::string& id)
{
    for (const DrawnStyle& style : STYLES)
        if (style.id == id)
            return &style;
    return nullptr;
}

} // namespace

std::string HitFx::style_for(const battle::CardDef* card, const std::string& wish)
{
    return wish.empty() ? app().shows->hits.style_for(card) : wish;
}

HitSize HitFx::size_for(int damage)
{
    return app().shows->hits.size_for(damage);
}

float HitFx::shake(HitSize size)
{
    return size == HitSize::LARGE ? 7 : size == HitSize::MEDIUM ? 3 : 0;
}

bool HitFx::draws(const std::string& style)
{
    return find_style(style) != nullptr;
}

void HitFx::play(const FxLayer& layer, const std::string& id, HitSize size, Vec2 center)
{
    const DrawnStyle* style = find_style(id);
    if (!style)
        return;
    // Flipped only after the style was found, so a name that draws nothing here doesn't use up a
    // turn. The first hit gets side -1.
    static bool flipped = false;
    flipped = !flipped;
    // Indexed by the value of the size, so the order must match that of `HitSize`. The dark mat
    // comes first and grows with it: 266 for a small hit, 494 for a large one.
    constexpr float SCALES[] = {.7f, 1, 1.3f};
    recipes::shade_light_mat(layer, center, 380 * SCALES[int(size)], .45);
    style->draw({layer, center, SCALES[int(size)], flipped ? -1.f : 1.f}, size);
}

} // namespace ui
