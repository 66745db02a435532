/*
 * Shows lines of text in a red box centred on the enemy's rows, then shrinks it towards the chips.
 * The constructor builds the box unseen and derives the reading time from the number of lines.
 * play() sizes and places it, fades it in, and counts on on_early_input() to end the reading
 * sooner.
 */
#include "ui/battle/header/buff_notice.h"

#include "kit/widgets/containers.h"
#include "kit/widgets/label.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color FILL{.22f, .03f, .04f, .82f}, BORDER{1, .4f, .34f, .9f}, GLOW{1, .18f, .12f, .55f};
constexpr Color TEXT_COLOR{1, .86f, .8f}, OUTLINE{.15f, 0, 0};
constexpr float WIDEST = 980;
constexpr double FLIGHT_SEC = .45;

float text_size(size_t lines)
{
    return lines <= 3 ? 22 : lines <= 6 ? 18 : lines <= 10 ? 15 : 13;
}

} // namespace

// Two lines give .6 seconds; from eight lines on it stays at 1.5. The fade-in and the pulses come
// on top.
BuffNotice::BuffNotice(std::span<const std::string> lines, const Rect& enemy_rows)
    : reading_sec_(.3 + .15 * double(std::min<size_t>(lines.size(), 8))),
      middle_(enemy_rows.center())
{
    Box box;
    box.fill = FILL;
    box.border = 2;
    box.border_color = BORDER;
    box.radius = 14;
    box.glow = {GLOW, {}, 18};
    box.margin = {22, 8};
    this->box(box).pointer(Pointer::IGNORE).opacity(0);
    hear_early_input(true);

    TextStyle style = strong_style(text_size(lines.size()), TEXT_COLOR);
    style.outline = 6;
    style.outline_color = OUTLINE;
    Column& column = add<Column>(2);
    // The 44 are the box's side margins of 22 each: rows 800 wide give labels of 720 - 44 = 676.
    for (const std::string& line : lines)
        column.add<Label>(line)
            .style(style)
            .align(CENTER)
            .wrap(Wrap::PHRASES)
            .min_width(std::min(enemy_rows.w * .9f, WIDEST) - 44);
}

void BuffNotice::on_early_input(InputEvent& event)
{
    if (event.is_press())
        ++presses_;
}

Task<> BuffNotice::play(const Pace& pace, Vec2 chips)
{
    // The size needed is known only after a layout, and centring needs the size.
    layout_now();
    size(needed_size());
    position(middle_ - size() / 2);
    Tween reading = pace.tween(*this);
    reading.opacity(1, .3);
    for (int i = 0; i < 2; ++i)
        reading.then().opacity(.72f, .45, SINE_IN_OUT).then().opacity(1, .45, SINE_IN_OUT);
    reading.pause(reading_sec_);
    while (reading.running() && presses_ < 2)
        co_await next_frame();
    // After two presses the reading still runs and would pull at the opacity during the flight.
    reading.stop();

    // Not awaited: the caller goes on after .25 while the flight takes .45, and the tween frees
    // the notice at its end.
    pace.tween(*this)
        .position(chips - size() / 2, FLIGHT_SEC, QUAD_IN)
        .scale(.08f, FLIGHT_SEC, QUAD_IN)
        .opacity(0, FLIGHT_SEC, QUAD_IN)
        .free();
    co_await pace.wait(.25);
}

} // namespace ui
