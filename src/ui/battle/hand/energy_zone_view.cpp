/*
 * Shows a caption above a downward arrow and emits the copy of a hand card that is dropped on it.
 * Two flags set from outside, active and armed, feed one repaint that picks border, fill, tint and
 * arrow colour, while the blinking of the arrow starts and stops only when active changes. The
 * caption's pulse is independent of both: it runs on a temporary label in another layer while the
 * real caption is transparent.
 */
#include "ui/battle/hand/energy_zone_view.h"

#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "kit/widgets/row.h"
#include "ui/battle/hand/card_view.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color IDLE = rgb(0xff9e26), ACTIVE = rgb(0xffe666);
constexpr Color ACTIVE_FILL{1, .85f, .3f, .12f}, ARMED_FILL{1, .85f, .3f, .35f};
constexpr Color ARMED_TINT{1.5f, 1.35f, .9f}, BLINK_TINT{1.4f, 1.4f, 1.4f};
constexpr double BLINK_SEC = .3;
constexpr double PULSE_SEC = .7;
constexpr float PULSE_SCALE = 1.6f;
constexpr Color PULSE_TINT{1.3f, 1.3f, 1.1f};

/// A bright band with a sharp lower edge and a long tail runs down the arrow.
constexpr const char* FLOW = R"(
vec4 shade(Pixel pixel)
{
    float t = pixel.place.y / height;
    float front = -0.08 + 1.63 * fract(time / 1.3);
    float glow = t > front ? 1.0 - (t - front) / 0.08 : 1.0 - (front - t) / 0.55;
    glow = clamp(glow, 0.0, 1.0);
    return vec4(mix(pixel.color.rgb, vec3(1.0, 0.97, 0.75) * pixel.tint.rgb, glow * glow * 0.9), pixel.color.a);
})";

} // namespace

// The front of the shader's band runs from -0.08 to 1.55 of the height in 1.3 s. With an edge of
// 0.08 and a tail of 0.55 the glow is 0 along the whole arrow at both ends of the cycle, so the
// loop restarts without a jump.
class EnergyZoneView::Arrow : public Fluent<Arrow> {
public:
    Arrow()
        : flow_(std::make_shared<Material>(FLOW, std::vector<Material::Input>{{"height", {100}}}))
    {
        material(flow_);
    }

    void color(const Color& color)
    {
        color_ = color;
        redraw();
    }

protected:
    void on_resized() override
    {
        // The shader divides by this, so it stays at 1 or more even while the arrow has no height.
        flow_->set("height", std::max(1.f, size().y));
        redraw();
    }
    void draw(Painter& painter) override
    {
        const float height = size().y;
        if (height <= 0)
            return;
        const float x = std::min(26.f, size().x / 2);
        // A height of 100 gives a head of 26 and a shaft of 74; at 40 both are 20. The shaft
        // reaches 1 into the head so that no seam shows.
        const float head = std::min(26.f, height / 2), shaft = height - head;
        const Vec2 shape[] = {{x - 5, 0}, {x + 5, 0}, {x + 5, shaft + 1}, {x - 5, shaft + 1}};
        const Vec2 tip[] = {{x - 20, shaft}, {x + 20, shaft}, {x, height}};
        painter.polygon(shape, color_);
        painter.polygon(tip, color_);
    }

private:
    MaterialRef flow_;
    Color color_ = IDLE;
};

EnergyZoneView::EnergyZoneView()
{
    Column& column = add<Column>();
    caption_ = &column.add<Label>("APに変換");
    caption_->style(
        {.size = 20, .weight = 800, .color = IDLE, .outline = 6, .outline_color = rgb(0x1a0d00)});
    arrow_ = &column.add<Arrow>();
    arrow_->min_height(40).expand_y();
    pointer(Pointer::TAKE).min_width(150);
    repaint();
}

void EnergyZoneView::repaint()
{
    Box box;
    box.radius = 8;
    box.margin = {6, 2, 6, 0};
    if (active_) {
        box.border = 4;
        box.border_color = ACTIVE;
        box.fill = armed_ ? ARMED_FILL : ACTIVE_FILL;
    }
    // Being armed shows only while the zone is active, so the two flags may be set in either
    // order.
    this->box(std::move(box)).tint(active_ && armed_ ? ARMED_TINT : WHITE);
    arrow_->color(active_ ? ACTIVE : IDLE);
}

void EnergyZoneView::drop_active(bool on)
{
    // A repeated call must not start the blink afresh.
    if (on == active_)
        return;
    active_ = on;
    repaint();
    if (blink_)
        blink_->stop();
    // The blink may have been stopped halfway, with the arrow still bright.
    arrow_->tint(WHITE);
    if (on) {
        blink_ = tween(*arrow_);
        blink_->tint(BLINK_TINT, BLINK_SEC).then().tint(WHITE, BLINK_SEC).loop();
    }
}

void EnergyZoneView::armed(bool on)
{
    armed_ = on;
    repaint();
}

void EnergyZoneView::pulse_caption(Control& layer)
{
    // The weak handle is set as long as an earlier copy lives, so pulses never overlap.
    if (pulse_.get() || !in_tree())
        return;
    const Vec2 at = layer.from_canvas(caption_->to_canvas()({}));
    Label& copy = layer.add<Label>(caption_->text(), caption_->style())
                      .place({at.x, at.y, 0, 0})
                      .pivot(LEFT_MIDDLE);
    pulse_ = copy;
    caption_->opacity(0);
    // 0.21 s to swell, 0.28 s to stay and 0.21 s to shrink make up the 0.7 s.
    const double swell = PULSE_SEC * .3;
    Tween motion = tween(copy);
    motion.scale(PULSE_SCALE, swell, BACK_OUT)
        .tint(PULSE_TINT, swell)
        .then()
        .pause(PULSE_SEC * .4)
        .then();
    motion.scale(1, swell, QUAD_IN).tint(WHITE, swell).call([this, &copy] {
        caption_->opacity(1);
        copy.free();
    });
}

bool EnergyZoneView::accepts_drop(const DragData& data) const
{
    return data.is<HandCard>();
}
void EnergyZoneView::on_drop(const DragData& data)
{
    // The data is read as a HandCard without a check here, because accepts_drop admits nothing
    // else.
    card_dropped.emit(data.get<HandCard>().copy);
}

} // namespace ui
