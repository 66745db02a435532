#include "ui/fx/hit_fx.h"

#include "i18n/data_loader.h"
#include "ui/app.h"
#include "ui/fx/fx_shapes.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;

namespace {

constexpr Color MAGIC{.75f, .55f, 1}, MAGIC_CORE{.6f, .95f, 1}, CLAW{1, .7f, .55f};

struct HitConfig {
    struct Style {
        std::string id;
        std::vector<std::string> tags;
    };
    struct Threshold {
        int min;
        HitSize size;
    };
    std::vector<Style> styles;
    std::vector<Threshold> sizes; // highest first
    std::string usual = "impact";
};

HitSize read_size(const std::string& name)
{
    return name == "large" ? HitSize::LARGE : name == "medium" ? HitSize::MEDIUM : HitSize::SMALL;
}

HitConfig read_config()
{
    HitConfig config;
    const std::optional<Json> file = i18n::DataLoader::read_json_raw("data/hit_fx.json");
    if (!file)
        return config;
    for (const Json& entry : get_list(*file, "styles")) {
        HitConfig::Style style{get_text(entry, "id"), {}};
        for (const Json& tag : get_list(entry, "tags"))
            style.tags.push_back(as_text(tag));
        config.styles.push_back(std::move(style));
    }
    for (const Json& entry : get_list(*file, "sizes"))
        config.sizes.push_back({get_int(entry, "min"), read_size(get_text(entry, "size"))});
    config.usual = get_text(*file, "default", config.usual);
    return config;
}

const HitConfig& config()
{
    static const HitConfig config = read_config();
    return config;
}

/// One drawn hit: where it is, how large, and from which side it comes.
struct Hit {
    const FxLayer& layer;
    Vec2 center;
    float scale;
    float side; // -1 or 1

    /// A crescent of steel that swings through.
    void cut(float from_side, double delay = 0) const
    {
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
                draw_fx_cut(painter, progress, -along, along, {.8f, .95f, 1}, true);
            },
            delay, scale);
    }

    /// Four wounds, torn from one side.
    void claw(float from_side, double delay = 0) const
    {
        const Vec2 size = Vec2{1, 1} * (210 * scale);
        for (const auto& [color, glows] :
             {std::pair{Color{.55f, .02f, .05f}, false}, std::pair{CLAW, true}}) {
            Picture& wounds = layer.sprite("scratch_01", center, size, color, 0, glows);
            wounds.scale(Vec2{from_side, 1} * .7f).opacity(0);
            layer.tween(wounds)
                .pause(delay)
                .opacity(1, .03)
                .scale(Vec2{from_side, 1}, .09, QUAD_OUT)
                .then()
                .pause(glows ? .03 : .12)
                .opacity(0, glows ? .14 : .25)
                .then()
                .call([&wounds] { wounds.free(); });
        }
    }

    void ring(float radius, const Color& color, double seconds, double delay = 0) const
    {
        layer.draw(
            center, seconds,
            [=](Painter& painter, float progress) {
                draw_fx_ring(painter, progress, radius, color, 6);
            },
            delay);
    }

    void cross() const;

    void sparks(const Color& color, float count, bool aimed) const
    {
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

void Hit::cross() const
{
    layer.draw(
        center, .4,
        [](Painter& painter, float progress) {
            const float length = 110 * std::clamp(progress / .35f, 0.f, 1.f);
            const float fade = std::clamp(1 - (progress - .3f) / .7f, 0.f, 1.f);
            const auto diamond = [&](float along, float across, const Color& color) {
                const Vec2 lying[] = {{-along, 0}, {0, -across}, {along, 0}, {0, across}};
                const Vec2 standing[] = {{0, -along}, {across, 0}, {0, along}, {-across, 0}};
                painter.polygon(lying, color);
                painter.polygon(standing, color);
            };
            diamond(length, 14 * fade, {.75f, .6f, 1, .6f * fade});
            diamond(length * .8f, 5.6f * fade, WHITE.faded(fade));
            painter.disc({}, 16 * fade, WHITE.faded(.8f * fade));
        },
        0, scale);
}

void slash(const Hit& hit, HitSize size)
{
    hit.cut(hit.side);
    if (size == HitSize::LARGE)
        hit.cut(-hit.side, .08);
    hit.sparks({.85f, .97f, 1}, 8 + 10 * hit.scale, true);
}

void claw(const Hit& hit, HitSize size)
{
    hit.claw(hit.side);
    if (size == HitSize::LARGE)
        hit.claw(-hit.side, .1);
    hit.sparks({1, .75f, .6f}, 6 + 8 * hit.scale, true);
}

void magic(const Hit& hit, HitSize size)
{
    for (int i = 0; i <= int(size); ++i)
        hit.ring(70 * hit.scale * (1 + .3f * float(i)), i % 2 == 0 ? MAGIC : MAGIC_CORE, .4,
                 .07 * i);
    if (size == HitSize::LARGE)
        hit.cross();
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
    if (!wish.empty())
        return wish;
    if (!card)
        return config().usual;
    if (!card->hit_fx.empty())
        return card->hit_fx;
    for (const HitConfig::Style& style : config().styles)
        for (const std::string& name : style.tags)
            if (const battle::TagId tag = app().data->tags.find(name);
                tag != battle::TagId::UNKNOWN && card->has_tag(tag))
                return style.id;
    return config().usual;
}

HitSize HitFx::size_for(int damage)
{
    for (const HitConfig::Threshold& threshold : config().sizes)
        if (damage >= threshold.min)
            return threshold.size;
    return HitSize::SMALL;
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
    static bool flipped = false;
    flipped = !flipped;
    constexpr float SCALES[] = {.7f, 1, 1.3f};
    style->draw({layer, center, SCALES[int(size)], flipped ? -1.f : 1.f}, size);
}

} // namespace ui
