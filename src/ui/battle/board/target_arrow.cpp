/*
 * Draws a glowing curve from a source control to this control's own origin, with beads running
 * along it and a turning star at its head. Each frame on_frame() finds the start again, blends
 * colour and head size towards what the mode asks for, and rebuilds the curve that draw() and the
 * trail of particles share. mode() and flash() swell the head at once, and the blending brings it
 * back. The newest arrow is remembered weakly for current().
 */
#include "ui/battle/board/target_arrow.h"

#include "kit/drawing/painter.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr int SEGMENTS = 40;
constexpr float BEND = .18f; // height of the bow, as a share of its length
constexpr float GLOW_WIDTH = 16, MIDDLE_WIDTH = 7, CORE_WIDTH = 2.5f;
constexpr int BEADS = 7;
constexpr float BEAD_SPEED = 1.1f;
constexpr float HEAD_AIM = 22, HEAD_IDLE = 11;
constexpr float COLOR_BLEND = 14, HEAD_BLEND = 10; // share of the way in a second
constexpr Color FORBIDDEN_COLOR{.55f, .55f, .6f};

Weak<TargetArrow> newest;

// Rises from 0 to 1 between the two bounds, flat at both ends. The bounds must differ, since their
// distance is divided by.
float smooth_step(float from, float to, float x)
{
    const float t = std::clamp((x - from) / (to - from), 0.f, 1.f);
    return t * t * (3 - 2 * t);
}

Texture dot()
{
    return Texture::load("assets/fx/particles/light_03.png");
}

ParticleRecipe trail_recipe()
{
    return {
        .picture = dot(),
        .amount = 70,
        .lifetime = .55f,
        .from = {.shape = Emission::POINTS, .points = {{}}},
        .direction = -90,
        .spread = 180,
        .speed = {6, 26},
        .gravity = {},
        .damping = {10, 20},
        .size = {.02f, .07f},
        .color_over_life = {{0, CLEAR}, {.2f, WHITE}, {1, CLEAR}},
        .blend = Blend::ADDITIVE,
        .stay_behind = true,
    };
}

ParticleRecipe spark_recipe()
{
    return {
        .picture = dot(),
        .amount = 24,
        .lifetime = .45f,
        .burst = .15f,
        .from = {.shape = Emission::DISC, .radius = 6},
        .direction = -90,
        .spread = 180,
        .speed = {40, 110},
        .gravity = {},
        .damping = {80, 140},
        .size = {.03f, .07f},
        .color_over_life = {{0, WHITE}, {1, CLEAR}},
        .blend = Blend::ADDITIVE,
        .stay_behind = true,
    };
}

void draw_star(Painter& painter, Vec2 center, float radius, float turn, const Color& color)
{
    constexpr int POINTS = 4;
    Vec2 corners[POINTS * 2];
    for (int i = 0; i < POINTS * 2; ++i) {
        const float angle = turn + PI * float(i) / POINTS;
        // Odd corners lie at 28% of the radius, which makes four slim points out of eight corners
        // 45 degrees apart.
        corners[i] =
            center + Vec2{std::cos(angle), std::sin(angle)} * (i % 2 == 0 ? radius : radius * .28f);
    }
    painter.polygon(corners, color);
}

} // namespace

TargetArrow::TargetArrow(Control& source, const Colors& colors)
    : source_(source), colors_(colors), color_(colors.idle), head_(HEAD_IDLE),
      trail_(add<Particles>(trail_recipe())), sparks_(add<Particles>(spark_recipe()))
{
    blend(Blend::ADDITIVE);
    sparks_.running(false);
    find_start();
    every_frame(true);
    newest = *this;
}

TargetArrow* TargetArrow::current()
{
    TargetArrow* const arrow = newest.get();
    // An arrow that has left the tree counts as none, even if it still exists.
    return arrow && arrow->in_tree() ? arrow : nullptr;
}

const Color& TargetArrow::mode_color() const
{
    return mode_ == FORBIDDEN ? FORBIDDEN_COLOR : mode_ == AIM ? colors_.aim : colors_.idle;
}

void TargetArrow::mode(Mode mode)
{
    if (mode == mode_)
        return;
    mode_ = mode;
    sparks_.running(mode == AIM);
    if (mode == AIM) {
        sparks_.restart();
        // Starts at 35.2 and shrinks to 22 over the next frames, so the head seems to snap onto
        // its aim.
        head_ = HEAD_AIM * 1.6f;
    }
}

void TargetArrow::flash()
{
    head_ = HEAD_AIM * 1.9f;
    sparks_.running(true).restart();
    // Asks for the mode when the time is up, not now, because it may have changed meanwhile.
    after(.3, [this] { sparks_.running(mode_ == AIM); });
}

void TargetArrow::on_frame(double seconds)
{
    const float passed = float(seconds);
    time_ += passed;
    find_start();
    // At 60 frames a second this goes 14/60, about 23%, of the remaining way. The clamp keeps a
    // long frame from shooting past the target.
    color_ = mix(color_, mode_color(), std::clamp(passed * COLOR_BLEND, 0.f, 1.f));
    head_ =
        mix(head_, mode_ == AIM ? HEAD_AIM : HEAD_IDLE, std::clamp(passed * HEAD_BLEND, 0.f, 1.f));
    bend();
    trail_.edit([this](ParticleRecipe& recipe) {
        recipe.from.points = curve_;
        recipe.color = color_;
    });
    sparks_.edit([this](ParticleRecipe& recipe) { recipe.color = color_; });
    redraw();
}

void TargetArrow::find_start()
{
    // When the source is gone, the last start stays and the arrow goes on from there. It is kept
    // on the canvas because this control's own coordinates move with it.
    if (const Control* source = source_.get(); source && source->in_tree())
        start_ = source->to_canvas()(source->size() * Vec2{.5f, .12f});
}

/// Always bows upward, whichever way it leads.
void TargetArrow::bend()
{
    // In own coordinates the head is the origin, so the start alone gives length and direction.
    const Vec2 start = from_canvas(start_);
    const float length = start.length();
    // With almost no length there is no direction to divide out, so the bow points straight up.
    Vec2 normal = length > .001f ? Vec2{start.y, -start.x} / length : Vec2{0, -1};
    if (normal.y > 0)
        normal = -normal;
    // The control point of a quadratic curve, which itself rises half as far: at a length of 400
    // the point lies 72 off the line and the bow reaches 36.
    const Vec2 middle = start / 2 + normal * (length * BEND);
    curve_.clear();
    // Gives 41 points from start to head. The curve's third term is left out because the end is
    // zero.
    for (int i = 0; i <= SEGMENTS; ++i) {
        const float t = float(i) / SEGMENTS;
        curve_.push_back(start * ((1 - t) * (1 - t)) + middle * (2 * t * (1 - t)));
    }
}

void TargetArrow::draw(Painter& painter)
{
    // Until the first frame there is no curve, and draw_beads() and draw_head() rely on having
    // points.
    if (curve_.empty())
        return;
    draw_curve(painter);
    draw_beads(painter);
    draw_head(painter);
}

void TargetArrow::draw_curve(Painter& painter) const
{
    const auto stroke = [&](float width, const Color& color) {
        std::vector<Color> colors;
        // One colour for each point: the line fades in over its first quarter.
        for (size_t i = 0; i < curve_.size(); ++i)
            colors.push_back(color.faded(smooth_step(0, .25f, float(i) / SEGMENTS)));
        painter.polyline(curve_, {.width = width, .colors = colors});
    };
    stroke(GLOW_WIDTH, color_.with_alpha(.16f));
    stroke(MIDDLE_WIDTH, color_.with_alpha(.45f));
    stroke(CORE_WIDTH, mix(WHITE, color_, .25f).with_alpha(.95f));
}

/// They run from the source to the head and begin again.
void TargetArrow::draw_beads(Painter& painter) const
{
    for (int bead = 0; bead < BEADS; ++bead) {
        const float t = std::fmod(time_ * BEAD_SPEED + float(bead) / BEADS, 1.f);
        const float along = t * SEGMENTS;
        // Keeps the next point inside the curve: of 41 points the last pair begins at 39.
        const size_t before = std::min(size_t(along), curve_.size() - 2);
        const Vec2 at = mix(curve_[before], curve_[before + 1], along - float(before));
        const float radius = 2 + 3 * t;
        const float alpha = smooth_step(0, .2f, t) * (1 - smooth_step(.85f, 1, t));
        painter.disc(at, radius * 2.2f, color_.with_alpha(.25f * alpha));
        painter.disc(at, radius, WHITE.with_alpha(.9f * alpha));
    }
}

void TargetArrow::draw_head(Painter& painter) const
{
    const Vec2 at = curve_.back();
    const float pulse = 1 + .12f * std::sin(time_ * 9);
    painter.disc(at, head_ * 1.5f * pulse, color_.with_alpha(.18f));
    painter.ring(at, head_ * 1.1f * pulse, 2, color_.with_alpha(.85f));
    draw_star(painter, at, head_, time_ * 2.4f, color_.with_alpha(.9f));
    // Turns against the larger star.
    draw_star(painter, at, head_ * .55f, PI / 4 - time_ * 3.2f, WHITE.with_alpha(.95f));
    painter.disc(at, head_ * .18f, WHITE);
}

} // namespace ui
