/*
 * Draws the moving effects that lie over a card. The shine and the rainbow lines each paint one
 * white rectangle through a shader, which works out the colour of every pixel from its place, the
 * time and the card's size. That size reaches the shader only in on_resized, so it has to follow
 * each change of size. The glow is a stack of frames whose opacity a tween moves up and down,
 * while the flames are particle children that are built anew for each new size.
 */
#include "ui/card/card_overlays.h"

#include "kit/drawing/painter.h"
#include "kit/widgets/particles_view.h"

#include <cmath>

namespace ui {

using namespace kit;

// ---- Shine

namespace {

// The band's centre runs from -0.8 to 1.8, while the sum it is compared with spans 0 to 1.55 on
// the card. With 0.16 of softness on either side it is off the card at both ends, so the jump back
// is not seen. The rim takes up the outer 5% on each side.
constexpr const char* SHINE = R"(
vec4 shade(Pixel pixel)
{
    vec2 at = pixel.place / card_size;
    float t = time + offset;
    vec3 rainbow = 0.5 + 0.5 * cos(6.2832 * (0.8 * at.x + 0.6 * at.y + 0.15 * t) + vec3(0.0, 2.1, 4.2));
    float band = 1.0 - smoothstep(0.0, 0.16, abs(at.x + 0.55 * at.y - (fract(0.28 * t) * 2.6 - 0.8)));
    float rim = smoothstep(0.9, 1.0, 2.0 * max(abs(at.x - 0.5), abs(at.y - 0.5)));
    return vec4(rainbow * (0.06 + 0.16 * rim) + vec3(1.0, 0.97, 0.85) * 0.4 * band, pixel.color.a);
}
)";

// to_outline is negative inside the card and 0 on its edge. The hue runs twice round the card; the
// angle jumps by a whole turn at one place, which fract swallows, so no seam shows. Without the
// test of inner_width, a width of 0 would still leave a faint line, because of the 0.5 added for
// soft edges.
constexpr const char* RAINBOW_LINES = R"(
float to_outline(vec2 p, vec2 half_size, float radius)
{
    vec2 q = abs(p) - half_size + radius;
    return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - radius;
}

vec3 hue(float h) { return clamp(abs(mod(6.0 * h + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0, 0.0, 1.0); }

vec4 shade(Pixel pixel)
{
    vec2 half_size = card_size / 2.0;
    vec2 p = pixel.place - half_size;
    float edge = to_outline(p, half_size, outer.y);
    float line = clamp(edge + outer.x + 0.5, 0.0, 1.0) * clamp(0.5 - edge, 0.0, 1.0);
    float inner_line = 0.0;
    if (inner_width > 0.0)
        inner_line = clamp(inner_width / 2.0 + 0.5 - abs(to_outline(p, half_size - inner.x, inner.y)), 0.0, 1.0);

    // As if the card were square, so that each side takes its time.
    float turn = atan(p.y * card_size.x / card_size.y, p.x) / 6.2832;
    float h = fract(2.0 * turn - time / 4.0);
    vec3 color = line >= inner_line ? mix(hue(h), vec3(1.0), 0.15) : mix(hue(fract(h + 0.5)), vec3(1.0), 0.55);
    return vec4(color, max(line, inner_line) * pixel.color.a);
}
)";

/// Cards beside one another do not shine in step.
float next_offset()
{
    // Shared by all shines: they get 3.7, 7.4, 1.1 and so on, kept below 10 by the fmod.
    static float offset = 0;
    return offset = std::fmod(offset + 3.7f, 10.f);
}

} // namespace

// Each shine has a material of its own, since size and offset differ from card to card. The 100 by
// 140 only serves until the first on_resized.
PremiumShine::PremiumShine()
    : shine_(std::make_shared<Material>(
          SHINE,
          std::vector<Material::Input>{{"card_size", {100, 140}}, {"offset", {next_offset()}}}))
{
    fill();
    blend(Blend::ADDITIVE);
    material(shine_);
}

void PremiumShine::on_resized()
{
    shine_->set("card_size", size());
    redraw();
}

void PremiumShine::draw(Painter& painter)
{
    painter.rect(area(), WHITE, 5);
}

// ---- Rainbow

RainbowFrame::RainbowFrame()
    : colors_(std::make_shared<Material>(RAINBOW_LINES,
                                         std::vector<Material::Input>{{"card_size", {100, 140}},
                                                                      {"outer", {3, 5}},
                                                                      {"inner", {4.5f, 3}},
                                                                      {"inner_width", {0}}}))
{
    fill();
    material(colors_);
}

void RainbowFrame::set_lines(const Lines& lines)
{
    // The shader reads these as pairs, width or inset in x and radius in y. The inset goes to the
    // middle of the inner line: 4.5 with a width of 1 covers 4 to 5 from the edge.
    colors_->set("outer", Vec2{lines.width, lines.radius});
    colors_->set("inner", Vec2{lines.inner_inset, lines.inner_radius});
    colors_->set("inner_width", lines.inner_width);
}

void RainbowFrame::on_resized()
{
    colors_->set("card_size", size());
    redraw();
}

void RainbowFrame::draw(Painter& painter)
{
    painter.rect(area(), WHITE);
}

// ---- Glow

void UnlockGlow::on_entered()
{
    constexpr double PERIOD = 1.8;
    constexpr float FAINTEST = .65f;
    // Each round ends at full opacity, so the next one can start to fade from there without a
    // jump.
    tween(*this)
        .opacity(FAINTEST, PERIOD / 2, SINE_IN_OUT)
        .then()
        .opacity(1, PERIOD / 2, SINE_IN_OUT)
        .loop();
}

void UnlockGlow::draw(Painter& painter)
{
    constexpr Color BLUE{.35f, .7f, 1};
    constexpr int LAYERS = 7;
    if (size().x <= 4 || size().y <= 4)
        return;
    // A short side of 120 gives 1; below 96 and above 300 the unit no longer changes.
    const float unit = std::clamp(std::min(size().x, size().y) / 120, .8f, 2.5f), width = 2 * unit;
    for (int i = 0; i < LAYERS; ++i) {
        const float strength = 1 - float(i) / LAYERS;
        // Each frame is moved in by its own width, so they lie side by side. Squaring makes the
        // light fall off fast: 1, 0.73, 0.51, down to 0.02.
        painter.frame(area().shrunk(float(i) * width), width,
                      mix(BLUE, WHITE, .35f * strength).with_alpha(strength * strength), 5 * unit);
    }
}

// ---- Flames

namespace {

struct FlameLayer {
    const char* picture;
    Color color, tip;
    float size = 1;
    Blend blend = Blend::ADDITIVE;
    float life = 1, spread = 10, speed = 1, share = 1;
};

// The near-black layer needs NORMAL, as adding so dark a colour would hardly change what is
// beneath.
const FlameLayer FLAMES[] = {
    {"trace_04", {.55f, .12f, .75f, .6f}, {.2f, 0, .35f, 0}, 1.3f},
    {"trace_05", {.05f, 0, .08f, .95f}, {0, 0, 0, 0}, 1, Blend::NORMAL},
    {"trace_01",
     {.9f, .2f, .55f, .75f},
     {.35f, 0, .5f, 0},
     .8f,
     Blend::ADDITIVE,
     .6f,
     4,
     2.2f,
     .3f},
};

/// All along the edges, just inside.
std::vector<Vec2> edge_points(Vec2 size)
{
    // Points are 5 apart, and both loops cover the corners. A size of 100 by 140 gives 42 + 58 =
    // 100 points.
    std::vector<Vec2> points;
    for (float x = 0; x <= size.x; x += 5) {
        points.push_back({x, size.y - 2});
        points.push_back({x, 2});
    }
    for (float y = 0; y <= size.y; y += 5) {
        points.push_back({1, y});
        points.push_back({size.x - 1, y});
    }
    return points;
}

} // namespace

void FusedFlameFx::on_resized()
{
    // Building anew restarts the fire, so a call with the size already built for leaves it
    // burning.
    if (size().x <= 1 || size().y <= 1 || size() == built_for_)
        return;
    built_for_ = size();
    redraw();
    // The old emitters must go before the loop adds new ones, or they would pile up with each
    // resize.
    free_children();

    const float unit = std::clamp(std::min(size().x, size().y) / 120, .45f, 2.5f);
    // Seven particles for each 100 of the outline: 100 by 140 gives 33.6, so 34, of which the
    // layer with a share of 0.3 gets 10.
    const float count = std::clamp(std::round(2 * (size().x + size().y) / 100 * 7), 16.f, 90.f);
    const std::vector<Vec2> points = edge_points(size());
    for (const FlameLayer& layer : FLAMES) {
        ParticleRecipe recipe;
        recipe.picture =
            Texture::load(std::string("assets/fx/particles/") + layer.picture + ".png");
        recipe.amount = std::max(4, int(std::lround(count * layer.share)));
        // Run ahead by a whole lifetime, the fire is there in full at once instead of growing from
        // nothing.
        recipe.lifetime = recipe.prerun = layer.life;
        recipe.from = {.shape = Emission::POINTS, .points = points};
        recipe.direction = -90;
        recipe.spread = layer.spread;
        recipe.speed = {12 * unit * layer.speed, 28 * unit * layer.speed};
        recipe.gravity = {0, -60 * unit * layer.speed};
        recipe.angle = {-8, 8};
        recipe.size = {.09f * unit * layer.size, .16f * unit * layer.size};
        recipe.size_over_life = {.5f, 1, .73f, .47f, .2f};
        // Fades in over the first 15% of a life; every tip has alpha 0, so no particle vanishes
        // abruptly.
        recipe.color_over_life = {
            {0, layer.color.with_alpha(0)}, {.15f, layer.color}, {1, layer.tip}};
        recipe.blend = layer.blend;
        add<Particles>(std::move(recipe));
    }
}

void FusedFlameFx::draw(Painter& painter)
{
    // Four frames side by side, with alpha falling from 0.6 to 0.15, form a border 8 wide at any
    // card size.
    for (int i = 0; i < 4; ++i)
        painter.frame(area().shrunk(2 * float(i)), 2,
                      Color{.5f, .15f, .7f, .6f * (1 - float(i) / 4)});
}

} // namespace ui
