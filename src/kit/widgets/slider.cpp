/*
 * Keeps a value between two bounds and lets the pointer move it along a track. Callers and pointer
 * both set it through `value`, which snaps it to a step and into the range. Only `move_to` emits
 * `changed`, and the release of a held knob emits `let_go`.
 */
#include "kit/widgets/slider.h"

#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr float KNOB = 20;
constexpr float TRACK = 10;

} // namespace

Slider::Slider(float min, float max, float step) : min_(min), max_(max), step_(step), value_(min)
{
    pointer(Pointer::TAKE);
    cursor(Cursor::HAND);
}

float Slider::rounded(float value) const
{
    // Steps count from `min_`: with min 1 and step 2, 3.8 becomes 3. The clamp comes after, since
    // rounding can overshoot: from 0 to 10 in steps of 4, 10 becomes 12 and then 10 again.
    if (step_ > 0)
        value = min_ + std::round((value - min_) / step_) * step_;
    return std::clamp(value, min_, max_);
}

Slider& Slider::value(float value)
{
    value = rounded(value);
    if (value_ != value) {
        value_ = value;
        redraw();
    }
    return *this;
}

Vec2 Slider::content_size() const
{
    return {KNOB * 4, KNOB + 4};
}

void Slider::draw(Painter& painter)
{
    const float share = max_ > min_ ? (value_ - min_) / (max_ - min_) : 0;
    // The knob's middle stays half a knob away from both ends; `move_to` turns this same sum
    // around.
    const float x = KNOB / 2 + share * (size().x - KNOB), y = size().y / 2;
    painter.box(theme().slider_track,
                {KNOB / 2 - TRACK / 2, y - TRACK / 2, size().x - KNOB + TRACK, TRACK});
    painter.box(theme().slider_fill,
                {KNOB / 2 - TRACK / 2, y - TRACK / 2, x - KNOB / 2 + TRACK, TRACK});
    const float knob = held_ || hovered() ? KNOB + 3 : KNOB;
    painter.box(theme().slider_knob, Rect::around({x, y}, {knob, knob}));
}

void Slider::move_to(float x)
{
    const float before = value_;
    // The divisor is at least 1, for a slider no wider than its knob.
    value(min_ + (max_ - min_) * (x - KNOB / 2) / std::max(size().x - KNOB, 1.f));
    // Compared after snapping, so a move within one step emits nothing.
    if (value_ != before)
        changed.emit(value_);
}

void Slider::on_input(InputEvent& event)
{
    if (event.is_press()) {
        held_ = true;
        move_to(event.local.x);
    } else if (event.is_motion() && held_) {
        move_to(event.local.x);
    } else if (event.is_release() && held_) {
        held_ = false;
        let_go.emit();
    }
    redraw();
}

} // namespace kit
