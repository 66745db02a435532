/*
 * Builds one button for each mode of a card plus one for backing out, and reports the press
 * through `picked` as the mode's index or -1. The buttons and leave() all end in close_with().
 */
#include "ui/battle/moves/choice_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

ChoicePopup::ChoicePopup(const battle::CardDef& card)
    : Fluent(format(tr("%s — どちらを使う?"), tr(card.card_name)))
{
    content().min_width(500);
    for (int mode = 0; mode < int(card.modes.size()); ++mode)
        add_mode(card.modes[size_t(mode)], mode);
    add_button("やめる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({180, 40})
        .pressed.connect(this, [this] { close_with(-1); });
}

void ChoicePopup::add_mode(const battle::CardMode& mode, int number)
{
    std::string caption = mode.label.empty() ? format(tr("選択肢%d"), number + 1) : tr(mode.label);
    if (!mode.text.empty())
        caption += "\n" + tr(mode.text);
    content()
        .add<Button>(caption, EmberUi::button(ButtonSize::WIDE, 20))
        .pressed.connect(this, [this, number] { close_with(number); });
}

void ChoicePopup::close_with(int mode)
{
    // Once closed, a further press or leave() ends here, so one opening gives one answer.
    if (!is_open())
        return;
    close();
    picked.emit(mode);
}

} // namespace ui
