/*
 * Stages a banner in one call: glows, flat ripples and dust behind, twinkling stars around, two
 * bars at the sides and the words on top. play() measures the text once and passes half its width
 * on, so the glows, stars and bars fit long and short words alike. The parts share no state and
 * run on their own tweens and delays; HOLD_SEC ties the words and bars together so that they leave
 * at the same moment. The labels, bars and stars free themselves at the end of their tweens.
 */
#include "ui/fx/turn_banner_fx.h"

#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float TEXT_SIZE = 120, SQUASH = .42f; // rings lie flat, as on a floor
constexpr double HOLD_SEC = .55, RIPPLE_GAP_SEC = .13;
constexpr Color VIOLET{.62f, .42f, 1}, CYAN{.55f, .92f, 1};

// Used both to measure and to draw the words; a different style in either place would put the bars
// and stars at the wrong distance.
TextStyle text_style(const Color& color)
{
    TextStyle style = title_style(TEXT_SIZE);
    style.color = color;
    style.outline = 14;
    style.outline_color = WHITE;
    style.shadow = {.color = BLACK.with_alpha(.6f), .offset = {5, 6}, .width = 14};
    return style;
}

void drop_text(const FxLayer& layer, const std::string& text, Vec2 at, const Color& color)
{
    constexpr Vec2 BOX{1000, 170};
    Label& label =
        layer.control().add<Label>().as_typed(text).style(text_style(color)).align(CENTER, CENTER);
    // Starts unseen and at 1.8 times its size, so that it seems to fall towards the board. Depth
    // 25 keeps it above the bars at 24.
    label.size(BOX).position(at - BOX / 2).depth(25).opacity(0).scale(1.8f);
    // Steps before then() run side by side, so the entry takes .18 s. The words stay for .55 s,
    // fade for .3 s and are gone at 1.03 s.
    layer.tween(label)
        .opacity(1, .1)
        .scale(1, .18, BACK_OUT)
        .then()
        .pause(HOLD_SEC)
        .opacity(0, .3)
        .scale(1.15f, .3, QUAD_IN)
        .free();
}

void shoot_bars(const FxLayer& layer, Vec2 at, float gap, const Color& color)
{
    constexpr Vec2 BAR{110, 14};
    for (const float side : {-1.f, 1.f}) {
        ColorRect& bar = layer.control().add<ColorRect>(color);
        // The position is the upper left corner, so the left bar must also step back by its own
        // width. Around x = 640 with a gap of 230, the bars cover 300 to 410 and 870 to 980.
        bar.size(BAR).position({side > 0 ? at.x + gap : at.x - gap - BAR.x, at.y - BAR.y / 2});
        // The pivot is the end nearest the words, which makes each bar shoot outward from no width
        // at all.
        bar.pivot({side > 0 ? 0.f : 1.f, .5f}).scale(Vec2{0, 1}).depth(24);
        layer.tween(bar)
            .pause(.08)
            .scale(1, .2, CUBIC_OUT)
            .then()
            .pause(HOLD_SEC - .1)
            .opacity(0, .3)
            .free();
    }
}

/// Dust thrown outward from a flat ring.
void stardust(const FxLayer& layer, Vec2 at, const char* picture, const Color& color, float radius,
              double delay)
{
    Emission ring{.shape = Emission::POINTS};
    for (int i = 0; i < 40; ++i) {
        // Forty even steps of about .157 each, shifted by up to half a step so the ring does not
        // look regular.
        const float angle = 2 * PI * float(i) / 40 + random_between(-.08f, .08f);
        const Vec2 way{std::cos(angle), std::sin(angle) * SQUASH};
        ring.points.push_back(way * radius);
        // Points and directions go in pairs. Squashing leaves `way` only .42 long at the top and
        // bottom of the ring, hence the normalizing.
        ring.directions.push_back(way.normalized());
    }
    layer.spray(at,
                {.picture = picture,
                 .amount = 40,
                 .lifetime = .9f,
                 .widths = {10, 30},
                 .delay = delay,
                 .from = std::move(ring),
                 .spread = 6,
                 .speed = {260, 560},
                 .gravity = {},
                 .damping = {260, 420},
                 .spin = {-180, 180},
                 .colors = {{0, WHITE}, {.4f, color.with_alpha(.9f)}, {1, color.with_alpha(0)}}});
}

void open_sky(const FxLayer& layer, Vec2 at, float half_width, const Color& color)
{
    const Color violet = mix(color, VIOLET, .6f), cyan = mix(color, CYAN, .6f),
                pale = color.lightened(.4f);
    // The two large glows scale with the words, while the star and the ripples keep fixed sizes.
    const float wide = half_width * 2;
    layer.burst({.picture = "circle_05",
                 .at = at,
                 .color = violet.with_alpha(.55f),
                 .from = 1.3f * wide,
                 .to = 1.7f * wide,
                 .seconds = 1.15,
                 .flatness = .5f});
    layer.burst({.picture = "circle_05",
                 .at = at,
                 .color = cyan.with_alpha(.45f),
                 .from = .6f * wide,
                 .to = 1.1f * wide,
                 .seconds = .8,
                 .flatness = .4f});
    // Filled by position, so these values depend on the order of the fields in the burst's type.
    layer.burst({"star_09", at, WHITE.with_alpha(.95f), 160, 620, .5, .5f});

    struct Ripple {
        const char* ring;
        Color color;
        const char* dust;
        Color dust_color;
    };
    const Ripple ripples[] = {{"circle_03", cyan.with_alpha(.95f), "star_06", cyan},
                              {"circle_02", violet.with_alpha(.85f), "star_07", violet},
                              {"circle_02", pale.with_alpha(.7f), "star_06", WHITE}};
    // The ripples spread a little below the words, as on a floor under them.
    const Vec2 floor = at + Vec2{0, 34};
    for (int i = 0; i < 3; ++i) {
        const Ripple& ripple = ripples[i];
        // The ripples start at 0, .13 and .26 s and grow to 1000, 1160 and 1320; each has its dust
        // start with it, from a ring of radius 60, 110 or 160.
        const double delay = RIPPLE_GAP_SEC * i;
        layer.burst({.picture = ripple.ring,
                     .at = floor,
                     .color = ripple.color,
                     .from = 90,
                     .to = 1000 + 160 * float(i),
                     .seconds = .95,
                     .delay = delay,
                     .flatness = SQUASH});
        stardust(layer, floor, ripple.dust, ripple.dust_color, 60 + 50 * float(i), delay);
    }
    // Fine motes that drift without gravity. Their colors begin and end at alpha 0, so none pops
    // in or out.
    layer.spray(at, {.picture = "circle_05",
                     .amount = 46,
                     .lifetime = 1.1f,
                     .widths = {4, 12},
                     .burst = .75f,
                     .from = {.shape = Emission::RECT, .extents = {half_width + 140, 130}},
                     .speed = {6, 30},
                     .gravity = {},
                     .colors = {{0, cyan.with_alpha(0)},
                                {.2f, WHITE},
                                {.6f, cyan.with_alpha(.8f)},
                                {1, cyan.with_alpha(0)}}});
}

/// Stars that pop up around the words, one after the other, and shrink again.
void twinkle(const FxLayer& layer, Vec2 at, float half_width, const Color& color)
{
    const Color colors[] = {WHITE, mix(color, CYAN, .6f), mix(color, VIOLET, .6f)};
    for (int i = 0; i < 7; ++i) {
        const Vec2 offset{random_between(-half_width - 60, half_width + 60),
                          random_between(-95, 95)};
        const float size = random_between(50, 110), angle = random_between(0, 2 * PI);
        // The last star appears at .62 s and lives .84 s, so the twinkling outlasts the words.
        const double delay = .08 + .09 * i;
        Picture& star = layer.sprite(i % 2 ? "star_09" : "star_08", at + offset, {size, size},
                                     colors[i % 3], angle);
        star.scale(0.f);
        // The turn needs its own tween to run alongside the growing and shrinking. It ends .5 s
        // after the delay, well before the other tween frees the star at .84 s.
        layer.tween(star).pause(delay).rotation(angle + .6f * PI, .5);
        layer.tween(star)
            .pause(delay)
            .scale(1, .16, BACK_OUT)
            .then()
            .pause(.34)
            .scale(0, .34, QUAD_IN)
            .free();
    }
}

} // namespace

void TurnBannerFx::play(const FxLayer& layer, const std::string& text, Vec2 at, const Color& color)
{
    const float half_width = text_width(text, text_style(color)) / 2;
    open_sky(layer, at, half_width, color);
    twinkle(layer, at, half_width, color);
    shoot_bars(layer, at, half_width + 30, color);
    drop_text(layer, text, at, color);
}

} // namespace ui
