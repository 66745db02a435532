/*
 * Draws a bar with two layered fills, one for the share before and one for the share now, and
 * moves a heart to the end of the latter; show() runs again on a resize because the heart's place
 * depends on the width.
 */
#include "ui/run/healing_bar.h"

#include "kit/drawing/painter.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float RADIUS = 12, INSET = 5, HEART = 72;
constexpr Color EMPTY = rgb(0x1c1638);

struct Gloss {
    Color top, middle, bottom;
};
constexpr Gloss BEFORE{rgb(0x5fd987), rgb(0x37b866), rgb(0x14703f)};
constexpr Gloss GAINED{rgb(0xe2ffd8), LIFE, rgb(0x3fc46c)};

} // namespace

HealingBar::HealingBar()
    : heart_(add<Picture>("assets/abilities/regen.png")), caption_(add<Label>())
{
    TextStyle style = strong_style(32);
    style.weight = 900;
    style.outline = 5;
    caption_.style(style).fill({22, 0, 0, 0});
}

void HealingBar::show(float before, float now)
{
    before_ = before;
    now_ = now;
    // At a width of 400 and a share of .5 the end lies at 5 + 390 * .5 = 200, and the heart is
    // centred there.
    const float end = INSET + (size().x - 2 * INSET) * now;
    heart_.place({end - HEART / 2, (size().y - HEART) / 2, HEART, HEART});
    redraw();
}

void HealingBar::draw(Painter& painter)
{
    const Rect inside = area().shrunk(INSET);
    const float round = RADIUS - INSET + 1;
    const auto fill = [&](float share, const Gloss& gloss) {
        painter.save();
        // The clip cuts a shape of full width, so the left corners stay round and the end is a
        // straight edge.
        painter.clip({inside.x, inside.y, inside.w * share, inside.h});
        painter.rect(inside, {gloss.middle, gloss.bottom}, round);
        painter.rect({inside.x, inside.y, inside.w, .6f * inside.h},
                     {gloss.top, gloss.top.with_alpha(0)}, round);
        painter.restore();
    };
    painter.box({.fill = INK,
                 .border = 2,
                 .border_color = GOLD,
                 .radius = RADIUS,
                 .shadow = {SHADOW, {0, 6}, 14}},
                area());
    painter.rect(inside, EMPTY, round);
    // The order matters: with .4 before and .7 now, the second fill covers the first up to .4 and
    // the shine stays visible from .4 to .7.
    fill(now_, GAINED);
    fill(before_, BEFORE);
    painter.glow(heart_.rect().center(), .8f * HEART, LIFE.with_alpha(.7f), LIFE.with_alpha(0));
}

} // namespace ui
