/*
 * Turns a forecast for the current turn into a small pulsing badge, or hides it. tell() is the way
 * in: the fate picks a row of LOOKS for text and colours, and motion_ holds the running tween so
 * that the next change can stop it.
 */
#include "ui/battle/header/end_turn_hint.h"

namespace ui {

using namespace kit;

namespace {

struct FateLook {
    const char* text;
    Color fill;
    Color border;
};
// Indexed by Fate, so the rows must keep the order OPEN, WIN, LOSS, UNHURT. tell() returns before
// it would read the OPEN row.
constexpr FateLook LOOKS[] = {
    {"", CLEAR, CLEAR},
    {"とどめの一撃!", {.85f, .55f, .05f, .95f}, {1, .95f, .6f}},
    {"大ピンチ!!!", {.55f, .05f, .6f, .92f}, {1, .75f, 1}},
    {"敵本体は次のターンまで無傷", {.2f, .22f, .3f, .95f}, {.8f, .85f, 1}},
};

} // namespace

EndTurnHint::EndTurnHint() : label_(add<Label>())
{
    label_.style({.size = 14, .weight = 800, .outline = 4, .outline_color = {.15f, 0, .1f}});
    pointer(Pointer::IGNORE).hide();
}

void EndTurnHint::tell(Fate fate)
{
    if (fate == fate_)
        return;
    fate_ = fate;
    if (motion_)
        motion_->stop();
    visible(fate != OPEN);
    if (fate == OPEN)
        return;
    const FateLook& look = LOOKS[fate];
    label_.text(look.text);
    Box box;
    box.fill = look.fill;
    box.border = 2;
    box.border_color = look.border;
    box.radius = 6;
    box.margin = {7, 1, 7, 2};
    box.shadow = {BLACK.with_alpha(.45f), {}, 3};
    this->box(std::move(box)).scale(1.4f);
    // Drops from 1.4 to 1 first; the callback then puts the endless pulse into motion_, so a later
    // tell() stops whichever of the two is running.
    motion_ = tween(*this).scale(1, .18, BACK_OUT).call([this] {
        motion_ = tween(*this);
        motion_->scale(1.08f, .45, SINE_IN_OUT).then().scale(1, .45, SINE_IN_OUT).loop();
    });
}

} // namespace ui
