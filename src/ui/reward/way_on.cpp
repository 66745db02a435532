/*
 * Adds a captioned button and a bare one across the whole sheet, then waits until either is
 * pressed or, if `seconds` is given, until that time is over.
 */
#include "ui/reward/way_on.h"

#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

Task<> way_on(Control& sheet, std::string caption, Rect place, std::optional<double> seconds)
{
    Button& anywhere = sheet.add<Button>("", ButtonLook::bare()).fill();
    Button& button = sheet.add<Button>(
        std::move(caption), RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 20));
    button.name("next").place(place);
    if (seconds)
        co_await first_of(wait(*seconds), button.pressed, anywhere.pressed);
    else
        co_await first_of(button.pressed, anywhere.pressed);
}

} // namespace ui
