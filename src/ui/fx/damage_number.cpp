/*
 * Shows a label that pulses between full and low opacity while it is told a text, and hides it
 * again.
 */
#include "ui/fx/damage_number.h"

namespace ui {

using namespace kit;

namespace {

constexpr int DEPTH = 110; // above neighbouring cells and whatever lies over the board
constexpr float LOWEST_OPACITY = .35f, BLINK_SEC = .55f;

} // namespace

DamageNumber::DamageNumber()
{
    style({.size = 60,
           .weight = 900,
           .color = {1, .18f, .15f},
           .outline = 12,
           .outline_color = {.1f, 0, 0}});
    name("DamageNumber").depth(DEPTH, true).hide();
}

void DamageNumber::tell(std::string text)
{
    as_typed(std::move(text)).show();
    // A new text during a blink keeps the running loop, so quick updates do not restart it.
    if (blink_)
        return;
    opacity(1);
    blink_ = tween(*this);
    blink_->opacity(LOWEST_OPACITY, BLINK_SEC, SINE_IN_OUT)
        .then()
        .opacity(1, BLINK_SEC, SINE_IN_OUT)
        .loop();
}

void DamageNumber::untell()
{
    // Emptying blink_ lets the next tell begin a fresh loop.
    if (blink_)
        blink_->stop();
    blink_.reset();
    hide();
}

} // namespace ui
