/*
 * Lays out two pages of a binder as pocket buttons and fills them from a flat list of card
 * pointers. The constructor makes the pockets and the foot buttons once; later changes swap only
 * what lies inside the pockets. Both turn() and show_cards() change their state first and then
 * call refresh(), which reads the current spread to find the cards, the page numbers and the
 * buttons to enable. Presses go out as signals, so this view edits no list itself.
 */
#include "ui/home/binder_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/card/card_face.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 CARD_SIZE{160, 224};
constexpr float TEXT_SCALE = 1.33f, CARD_DOWN = 4; // below the edge of its pocket

ButtonLook pocket_look()
{
    const Box box{.fill = {rgb(0xd9cfe6, .67f), rgb(0xc4b8d8, .67f)},
                  .border = 2,
                  .border_color = rgb(0xa596bc),
                  .radius = 8};
    // Starts as a copy, so that the two looks differ only in border and glow.
    Box hover = box;
    hover.border = 4;
    hover.border_color = GOLD;
    hover.glow = {rgb(0xffd36b, .6f), {}, 12};
    return EmberUi::tile(box, hover);
}

} // namespace

BinderView::BinderView(Cards cards, int spread)
    : Fluent(.6f), cards_(std::move(cards)), spread_(spread)
{
    Sheet& sheet = add<Sheet>();
    sheet.add<BinderArt>().fill();
    for (int i = 0; i < DeskArt::POCKETS; ++i) {
        Button& pocket = sheet.add<Button>("", pocket_look());
        pocket.place(BinderArt::pocket_place(i)).cursor(Cursor::HAND);
        // The sum is made at the press, not here, because spread_ changes while the pockets stay.
        // Pocket 3 on spread 2 emits 2 * POCKETS + 3.
        pocket.pressed.connect(this,
                               [this, i] { pocket_pressed.emit(spread_ * DeskArt::POCKETS + i); });
        // In the order of the pocket numbers, which refresh() relies on.
        pockets_.push_back(&pocket);
    }
    // On the foot of the cover.
    const auto add_button = [&](const char* caption, const Rect& place, const ButtonLook& look) {
        Button& button = sheet.add<Button>(caption, look);
        return &button.place(place).shrink_to(12);
    };
    previous_ = add_button("◀ 前", {222, 650, 126, 46}, EmberUi::button(ButtonSize::SMALL, 18));
    next_ = add_button("次 ▶", {358, 650, 126, 46}, EmberUi::button(ButtonSize::SMALL, 18));
    previous_->pressed.connect(this, [this] { turn(-1); });
    next_->pressed.connect(this, [this] { turn(1); });
    pages_ = &sheet.add<Label>("", strong_style(22))
                  .align(CENTER)
                  .shrink_to(14)
                  .place({682, 650, 214, 46});
    add_button("閉じる", {906, 650, 152, 46},
               RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 18))
        ->pressed.connect(this, &BinderView::close);
    // Has to come last: it writes to the pockets, the page label and both turn buttons.
    refresh();
}

void BinderView::show_cards(Cards cards)
{
    cards_ = std::move(cards);
    refresh();
}

void BinderView::turn(int step)
{
    // Past either end the clamp gives back the same spread, so nothing is redrawn or emitted: with
    // four spreads, turn(1) on spread 3 stays at 3.
    const int to = std::clamp(spread_ + step, 0, SPREADS - 1);
    if (to == spread_)
        return;
    spread_ = to;
    refresh();
    turned.emit(spread_);
}

void BinderView::refresh()
{
    for (int i = 0; i < DeskArt::POCKETS; ++i) {
        Button& pocket = *pockets_[size_t(i)];
        pocket.free_children();
        // The list may be shorter than the binder. An index past its end counts as an empty
        // pocket, just like a null entry.
        const size_t at = size_t(spread_ * DeskArt::POCKETS + i);
        const battle::CardDef* const card = at < cards_.size() ? cards_[at] : nullptr;
        pocket.tooltip(card ? "押すとカードを入れかえる" : "押すとカードを入れる");
        if (card)
            pocket.add<Control>()
                .add<CardFace>(card_info(*card), TEXT_SCALE)
                .place(MIDDLE,
                       {-CARD_SIZE.x / 2, -CARD_SIZE.y / 2 + CARD_DOWN, CARD_SIZE.x, CARD_SIZE.y});
        // Every pocket gets a film, full or empty, and it is added after the card.
        pocket.add<PocketFilm>(!card).fill();
    }
    // Spread 0 shows pages 1 and 2 of 8, spread 3 shows 7 and 8.
    const int page = spread_ * 2 + 1;
    pages_->text(base::format_named(tr("{left}・{right} / {total}ページ"),
                                    {{"left", page}, {"right", page + 1}, {"total", SPREADS * 2}}));
    previous_->enabled(spread_ > 0);
    next_->enabled(spread_ < SPREADS - 1);
}

} // namespace ui
