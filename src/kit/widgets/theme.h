#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/progress_bar.h"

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
    SharedBox popup{};
    ButtonLook row{}; // of menus and lists
    ButtonLook tab{};
    ButtonLook check{}; // caption beside a box to tick or a switch
    SharedBox scroll_track{}, scroll_thumb{}, held_scroll_thumb{};
    SharedBox slider_track{}, slider_fill{}, slider_knob{};
    SharedBox tick_box{}, ticked_box{};
    SharedBox switch_off{}, switch_on{};
    Color tick = WHITE;
    Color selection = WHITE; // behind chosen text
    Color placeholder = WHITE;
    Color separator = WHITE;
    Color link = WHITE;
};

const Theme& theme();
/// Everything on the screen takes the new look.
void set_theme(Theme theme);

} // namespace kit
