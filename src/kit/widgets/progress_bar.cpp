/*
 * Draws a ground box and over it a fill box whose width is the value's share of the maximum.
 * Setters redraw when something changes, and a look set on the bar takes the place of the theme's.
 */
#include "kit/widgets/progress_bar.h"

#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

ProgressBar::ProgressBar(float max, float value) : max_(max), value_(value) {}

const BarLook& ProgressBar::look() const
{
    return own_look_ ? *own_look_ : theme().bar;
}

ProgressBar& ProgressBar::value(float value)
{
    if (value_ != value) {
        value_ = value;
        redraw();
    }
    return *this;
}

ProgressBar& ProgressBar::max(float max)
{
    if (max_ != max) {
        max_ = max;
        redraw();
    }
    return *this;
}

ProgressBar& ProgressBar::look(const BarLook& look)
{
    own_look_ = look;
    redraw();
    content_changed();
    return *this;
}

ProgressBar& ProgressBar::color(Fill fill)
{
    // Works on a copy of the current look and stores it whole, ground included, so later calls of
    // look() no longer read the theme.
    Box box = look().fill.get();
    box.fill = fill;
    return look({look().ground, SharedBox(box)});
}

Vec2 ProgressBar::content_size() const
{
    return look().ground.get().margin.size() + look().fill.get().margin.size();
}

void ProgressBar::draw(Painter& painter)
{
    painter.box(look().ground, area());
    // 3 of 4 fills .75 of the width and 5 of 4 fills all of it; a maximum of 0 or less leaves the
    // bar empty.
    const float share = max_ > 0 ? std::clamp(value_ / max_, 0.f, 1.f) : 0;
    Rect fill = area().shrunk(look().ground.get().margin);
    fill.w *= share;
    if (fill.w > 0)
        painter.box(look().fill, fill);
}

} // namespace kit
