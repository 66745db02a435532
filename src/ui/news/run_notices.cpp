#include "ui/news/run_notices.h"

#include "ui/look/cloth_panel.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {
constexpr float WIDTH = 660;
constexpr double LEAST_SEC = 2.2, LETTER_SEC = .05;
} // namespace

RunNotices::RunNotices() : Fluent(6.f)
{
    place(TOP_MIDDLE, {-WIDTH / 2, 60, WIDTH, 0}).pointer(Pointer::IGNORE);
}

void RunNotices::say(const std::string& line)
{
    Panel& plate = add<Panel>(cloth_panel(8)).shrink_x(CENTER);
    Label& text = plate.add<Label>().as_typed(line).style(strong_style(17, BRIGHT_GOLD));
    const double seconds = LEAST_SEC + LETTER_SEC * text.layout().letters();
    tween(plate).opacity(1, .2).from(0).then().pause(seconds).then().opacity(0, .5).then().call(
        [&plate] { plate.free(); });
}

} // namespace ui
