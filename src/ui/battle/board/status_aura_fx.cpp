/*
 * Shows poison and a barrier over a control. tell() takes the two counts and makes or frees what
 * they need: a pane of glass with its own shader, or bubbles and a pulse of this control's tint.
 * When the poison has changed, it ends in on_resized(), which fits the bubbles to both the size
 * and the count. draw() paints the green rims and the haze from the stored poison; the glass draws
 * itself as a child.
 */
#include "ui/battle/board/status_aura_fx.h"

#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "ui/fx/fx_layer.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color POISON_RIM{.45f, 1, .35f}, BUBBLE_COLOR{.3f, .95f, .2f};
constexpr Color HAZE{.2f, .9f, .2f, .24f};
constexpr float PULSE_SEC = .98f;
constexpr float SMALL_BELOW = 40; // high: a bar, no cell

/// A bright rim, a still reflection, and every few seconds a streak of light from the upper left
/// corner to the lower right one.
constexpr const char* GLASS = R"(
vec4 shade(Pixel pixel)
{
    vec2 from_edge = min(pixel.place, pane - pixel.place);
    float edge = min(from_edge.x, from_edge.y);
    float rim = 1.0 - smoothstep(0.0, 2.5, edge);
    float place = (pixel.place.x + 0.8 * pixel.place.y) / (pane.x + 0.8 * pane.y);
    float streak = 1.8 * fract(0.32 * time + phase) - 0.4;
    float light = 0.4 * exp(-pow((place - streak) / 0.05, 2.0))
                + 0.35 * exp(-pow((place - streak + 0.09) / 0.014, 2.0))
                + 0.16 * exp(-pow((place - 0.18) / 0.01, 2.0));
    float sheen = 0.1 * smoothstep(0.6, 0.0, pixel.place.y / pane.y);
    vec3 color = mix(vec3(0.55, 0.85, 1.0), vec3(0.92, 0.98, 1.0), clamp(light + 0.7 * rim, 0.0, 1.0));
    float alpha = 0.12 + sheen + 0.28 * exp(-edge / 7.0) + 0.75 * rim + light;
    return vec4(color, clamp(alpha, 0.0, 0.9) * pixel.color.a);
}
)";

} // namespace

class StatusAuraFx::Glass : public Fluent<Glass> {
public:
    // The random phase keeps several panes from flashing in step. The size given here holds only
    // until on_resized() hands over the real one. In the shader the streak runs from -0.4 to 1.4
    // of the way across, so it enters and leaves beyond the edges.
    Glass()
        : pane_(std::make_shared<Material>(
              GLASS, std::vector<Material::Input>{{"pane", {150, 110}},
                                                  {"phase", {random_between(0, 1)}}}))
    {
        fill().material(pane_);
    }

protected:
    void on_resized() override
    {
        // The shader measures the rim and the streak against this size, so it has to follow each
        // change.
        pane_->set("pane", size());
        redraw();
    }
    // Of this white the shader uses only the alpha; the colours are its own.
    void draw(Painter& painter) override { painter.rect(area(), WHITE); }

private:
    MaterialRef pane_;
};

void StatusAuraFx::tell(int poison, int barrier)
{
    // True only when the barrier comes or goes: from 1 to 3 the pane stays as it is.
    if ((barrier > 0) != (glass_ != nullptr)) {
        if (glass_)
            glass_->free();
        glass_ = glass_ ? nullptr : &add<Glass>();
    }
    // The barrier is settled above, so an unchanged poison can end here and leave the pulse
    // undisturbed.
    if (poison == poison_)
        return;
    poison_ = poison;
    redraw();
    if ((poison > 0) != (bubbles_ != nullptr)) {
        if (bubbles_) {
            bubbles_->free();
            // The pulse runs on this control, not on the bubbles, so it is stopped on its own.
            pulse_->stop();
            bubbles_ = nullptr;
        } else {
            bubbles_ = &add<Particles>({
                .picture = FxLayer::picture("circle_03"),
                .lifetime = 1.6f,
                .direction = -90,
                .spread = 12,
                .gravity = {0, -12},
                .size_over_life = {.35f, .7f, 1, 1.25f},
                .color = BUBBLE_COLOR,
                .color_over_life = {{0, CLEAR},
                                    {.2f, WHITE.with_alpha(.95f)},
                                    {.75f, WHITE.with_alpha(.7f)},
                                    {1, CLEAR}},
            });
            pulse_ = tween(*this);
            pulse_->own_tint(WHITE.with_alpha(.55f), PULSE_SEC, SINE_IN_OUT)
                .then()
                .own_tint(WHITE, PULSE_SEC, SINE_IN_OUT)
                .loop();
        }
    }
    // The size is the same, but the amount of bubbles depends on the count.
    on_resized();
}

void StatusAuraFx::on_resized()
{
    redraw();
    if (!bubbles_)
        return;
    const bool small = size().y < SMALL_BELOW;
    bubbles_->position({size().x / 2, size().y * .85f});
    // On a cell, poison 3 gives 8 + 6 = 14 bubbles, and from poison 8 on it stays at 24.
    bubbles_->amount(std::clamp((small ? 6 : 8) + 2 * poison_, 6, 24));
    bubbles_->edit([&](ParticleRecipe& recipe) {
        recipe.from = {.shape = Emission::RECT,
                       .extents = {size().x * .46f, std::max(2.f, size().y * .15f)}};
        recipe.speed = small ? Range{12, 26} : Range{18, 40};
        recipe.size = FxLayer::sizes(recipe.picture, {5 * bubble_scale_, 12 * bubble_scale_});
    });
}

void StatusAuraFx::draw(Painter& painter)
{
    if (poison_ <= 0)
        return;
    // Four frames, each 2 further out and fainter: alpha .38, .30, .22, .14. They lie on and
    // outside the edge like a glow.
    for (int i = 0; i < 4; ++i)
        painter.frame(area().grown(2 * float(i)), 2, POISON_RIM.with_alpha(.38f - .08f * float(i)),
                      4);
    const Rect haze{0, size().y * .35f, size().x, size().y * .65f};
    painter.rect(haze, {HAZE.with_alpha(0), HAZE});
}

} // namespace ui
