#include "ui/look/run_on_button.h"

#include <algorithm>

namespace ui {

using namespace kit;

void RunOnButton::on_input(InputEvent& event)
{
    if (event.is_press() && enabled()) {
        ran_on_ = false;
        unmark("no_click_sound");
        running_.stop();
        running_ = start(run_on());
    }
    // Who lets go of it wants to stop, not one step more.
    InputEvent heard = event;
    heard.made_up |= event.is_release() && ran_on_;
    Button::on_input(heard);
}

Task<> RunOnButton::run_on()
{
    constexpr double PATIENCE = .4, SLOWEST = .12, FASTEST = .03;
    co_await wait(PATIENCE);
    for (double pause = SLOWEST; held(); pause = std::max(FASTEST, pause * .95)) {
        if (hovered()) {
            ran_on_ = true;
            press();
            mark("no_click_sound"); // one click for the whole run
        }
        co_await wait(pause);
    }
}

} // namespace ui
