/*
 * Lays a panel over a dimmed ground, with one button for each mode of a card and one to cancel.
 * All of them, and the ground too, lead to pick(), which emits one answer and then frees the
 * popup. Whoever opens it therefore listens to picked and must not use the popup after that.
 */
#include "ui/card/choice_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/label.h"
#include "kit/margin.h"
#include "kit/panel.h"
#include "kit/row.h"
#include "ui/look/dim.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

ChoicePopup::ChoicePopup(const battle::CardDef& card)
{
    fill().depth(90).pointer(Pointer::TAKE);
    add<Dim>().pressed.connect(this, [this] { pick(-1); });
    Panel& panel = add<Center>().fill().add<Panel>(EmberUi::panel(28));
    panel.min_width(560);
    Column& column = panel.add<Column>(10);
    column.add<Label>(format(tr("%s — どちらを使う?"), tr(card.card_name)), strong_style(24))
        .align(CENTER);
    for (int mode = 0; mode < int(card.modes.size()); ++mode)
        add_button(column, card.modes[size_t(mode)], mode);
    Button& cancel = column.add<Button>("やめる", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    cancel.min_height(40).pressed.connect(this, [this] { pick(-1); });
}

void ChoicePopup::add_button(Control& column, const battle::CardMode& mode, int number)
{
    // Captions count from 1 but answers from 0: without a label, mode 0 reads 選択肢1 and emits 0.
    std::string caption = mode.label.empty() ? format(tr("選択肢%d"), number + 1) : tr(mode.label);
    if (!mode.text.empty())
        caption += "\n" + tr(mode.text);
    Button& button = column.add<Button>(caption, EmberUi::button(ButtonSize::WIDE, 20));
    button.min_height(mode.text.empty() ? 52 : 74).pressed.connect(this, [this, number] {
        pick(number);
    });
}

void ChoicePopup::pick(int mode)
{
    // exchange() returns the old value, so a second press before the popup is gone emits nothing.
    if (std::exchange(answered_, true))
        return;
    picked.emit(mode);
    free();
}

} // namespace ui
