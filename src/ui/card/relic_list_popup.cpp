/*
 * Lists relics on a shelf, with one selected whose effect is told below. Presses on the shelf lead
 * to select, which moves the mark, changes the text and offers the button for related cards only
 * if the relic has some. That button opens those cards in a detail popup of its own.
 */
#include "ui/card/relic_list_popup.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

// The title reads the number of relics before the list is moved into the shelf, as the base is
// initialized first.
RelicListPopup::RelicListPopup(std::vector<ShownRelic> relics)
    : Fluent(format(tr("遺物  %d個"), relics.size())),
      shelf_(content().add<RelicShelf>(std::move(relics))),
      related_(add_button("関連カードを見る", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN)))
{
    // Few relics keep the popup as wide as a full row; more of them let the panel fill the screen
    // up to its margins.
    if (shelf_.has_few())
        content().min_width(RelicShelf::WIDTH);
    else
        panel().fill({80, 40});
    // The shelf was already added in the initializer list, so the hint has to be moved ahead of
    // it.
    content()
        .add<Label>("遺物をクリックで効果を表示", body_style(14, SECOND_TEXT))
        .align(CENTER)
        .to_back();
    shelf_.expand();
    related_.min_size({200, 44}).hide();
    related_.pressed.connect(this, &RelicListPopup::open_related_cards);
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 44})
        .pressed.connect(this, &RelicListPopup::close);
    shelf_.pressed.connect(this, &RelicListPopup::select);
    // Without relics selected_ stays -1 and the button stays hidden, so open_related_cards is not
    // reached with that index.
    if (shelf_.count() > 0)
        select(0);
    else
        shelf_.describe("[color=#a0a4b0]" + tr("まだ遺物を持っていません") + "[/color]");
}

void RelicListPopup::select(int index)
{
    // Nothing is marked before the first selection.
    if (selected_ >= 0)
        shelf_.mark(selected_, false);
    selected_ = index;
    shelf_.mark(index, true);
    shelf_.describe(index);
    related_.visible(!shelf_.relic(index).relic->related_cards().empty());
}

void RelicListPopup::open_related_cards()
{
    std::vector<CardEntry> entries;
    for (const battle::CardId id : shelf_.relic(selected_).relic->related_cards())
        entries.push_back({.info = card_info(*app().data->cards.card(id))});
    // Made on first use and kept for later ones.
    if (!cards_)
        cards_ = &add<CardDetailPopup>();
    cards_->open(std::move(entries));
}

} // namespace ui
