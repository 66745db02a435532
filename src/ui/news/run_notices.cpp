/*
 * Stacks short messages in a column, where each plate fades in, rests, fades out and frees itself,
 * independent of the others.
 */
#include "ui/news/run_notices.h"

#include "ui/look/cloth_panel.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {
constexpr float WIDTH = 462, MARGIN = 8;
constexpr double LEAST_SEC = 2.2, LETTER_SEC = .05;
} // namespace

RunNotices::RunNotices() : Fluent(6.f)
{
    pointer(Pointer::IGNORE).depth(6); // above what the shop's counter tells
}

void RunNotices::stand(bool over_counter)
{
    if (over_counter) // of a shop, where no goods are
        place(BOTTOM_RIGHT, {-28 - WIDTH, -140, WIDTH, 0}).keep(BEGIN, END);
    else
        place(TOP_MIDDLE, {-WIDTH / 2, 60, WIDTH, 0}).keep(BEGIN, BEGIN);
}

void RunNotices::say(const std::string& line)
{
    Panel& plate = add<Panel>(cloth_panel(MARGIN)).shrink_x(CENTER);
    Label& text = plate.add<Label>().as_typed(line).style(strong_style(17, BRIGHT_GOLD));
    // Measured before wrapping is turned on, so this is the width of the unbroken line. Short
    // lines keep it; longer ones wrap at 462 - 16 = 446.
    const float width = text.layout().size().x + 1;
    // A line of 20 letters rests for 2.2 + 20 * .05 = 3.2 seconds.
    const double seconds = LEAST_SEC + LETTER_SEC * text.layout().letters();
    text.wrap(Wrap::PHRASES).min_width(std::min(width, WIDTH - 2 * MARGIN));
    tween(plate).opacity(1, .2).from(0).then().pause(seconds).then().opacity(0, .5).free();
}

} // namespace ui
