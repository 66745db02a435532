#pragma once

#include "kit/widgets/button.h"
#include "ui/look/button_icons.h"
#include "ui/look/palette.h"

namespace ui {

/// The great buttons of a screen, each in a colour of its own, as evolve and the end of the turn.
struct RaisedButtonStyle {
    static constexpr Color EVOLVE = rgb(0xf0bd3a), END_TURN = rgb(0xd03a3c), CHOSEN = rgb(0x4080f2);
    static constexpr Color BACK = rgb(0x3f4c94); // goes back, or sells
    static constexpr Color QUIET = BACK;         // whatever else does not lead on

    static kit::ButtonLook look(const Color& fill, const Color& text = TEXT, float text_size = 20,
                                float radius = 10)
    {
        kit::ButtonLook look = kit::ButtonLook::raised({fill.lightened(.06f), fill.darkened(.08f)},
                                                       text, text_size, radius);
        look.icon_for = ButtonIcons::icon_for;
        for (kit::ButtonLook::State* state : {&look.normal, &look.hover, &look.pressed})
            state->box.edit([&](kit::Box& box) {
                box.border = 2;
                box.border_color = fill.lightened(.4f).with_alpha(.75f);
            });
        return look;
    }
};

} // namespace ui
