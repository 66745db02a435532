/*
 * Puts a small window with a title, a text and a button over a dimmed screen, and words the reason
 * of a defeat. The constructor does all the work; the button and the dimmed area beside the window
 * both lead to the same signal.
 */
#include "ui/battle/ends/result_panel.h"

#include "i18n/i18n.h"
#include "ui/look/dim.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

// Reasons other than TIME_UP and FATIGUE all get the last text.
std::string defeat_text(battle::EndReason reason)
{
    return reason == battle::EndReason::TIME_UP   ? tr("時間切れ")
           : reason == battle::EndReason::FATIGUE ? tr("疲労で体力が0")
                                                  : tr("体力が0");
}

ResultPanel::ResultPanel(const std::string& title, const std::string& text,
                         const std::string& button)
{
    fill().depth(100).pointer(Pointer::TAKE);
    add<Dim>(.74f).pressed.connect(this, [this] { continued.emit(); });
    // The offsets are half of 420 and 220, which centres the window.
    Column& column = add<Panel>(EmberUi::panel())
                         .place(MIDDLE, {-210, -110, 420, 220})
                         .keep(CENTER, CENTER)
                         .add<Column>(16);
    column.add<Label>(title, title_style(44)).align(CENTER);
    column.add<Divider>();
    column.add<Label>(text, strong_style(20, SECOND_TEXT)).align(CENTER);
    Button& next = column.add<Button>(button, EmberUi::button(ButtonSize::WIDE, 22));
    next.name("result_button").shrink_x().pressed.connect(this, [this] { continued.emit(); });
}

} // namespace ui
