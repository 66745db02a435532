#pragma once

#include "kit/button.h"
#include "kit/progress_bar.h"

namespace kit {

/// What widgets look like that have no look of their own. The game sets it once, at start.
struct Theme {
    TextStyle text{};
    TextStyle bold_text{};
    SharedBox panel{};
    ButtonLook button{};
    BarLook bar{};
    SharedBox tooltip{};
    TextStyle tooltip_text{};
    SharedBox field{}, focused_field{};
    SharedBox popup{}, chosen_row{};
    SharedBox scroll_track{}, scroll_thumb{}, held_scroll_thumb{};
    SharedBox slider_track{}, slider_fill{}, slider_knob{};
    Color accent = WHITE; // ticks, switches that are on
    Color separator = WHITE;
    Color link = WHITE;
};

const Theme& theme();
/// Everything on the screen takes the new look.
void set_theme(Theme theme);

} // namespace kit
