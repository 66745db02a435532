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

constexpr Vec2 CARD_SIZE{144, 202};
constexpr float TEXT_SCALE = 1.2f;

ButtonLook pocket_look()
{
    Box box;
    box.fill = Color{.95f, .95f, .97f};
    box.border = 2;
    box.border_color = Color{.25f, .25f, .35f};
    box.radius = 4;
    Box hover = box;
    hover.fill = WHITE;
    hover.border = 4;
    hover.border_color = Color{1, .85f, .3f};
    ButtonLook look = EmberUi::tile(box, hover);
    look.text = {.size = 40, .weight = 800};
    look.normal.text = look.pressed.text = Color{.7f, .7f, .78f};
    look.hover.text = Color{.55f, .55f, .65f};
    return look;
}

} // namespace

BinderView::BinderView(Cards cards, int spread)
    : Fluent(.55f), cards_(std::move(cards)), spread_(spread)
{
    Stage& stage = add<Stage>();
    stage.add<BinderArt>().fill();
    for (int i = 0; i < DeskArt::POCKETS; ++i) {
        Button& pocket = stage.add<Button>("", pocket_look());
        pocket.place(BinderArt::pocket_place(i)).cursor(Cursor::HAND);
        pocket.pressed.connect(this,
                               [this, i] { pocket_pressed.emit(spread_ * DeskArt::POCKETS + i); });
        pockets_.push_back(&pocket);
    }
    const float y = BinderArt::COVER.bottom() + 6;
    const auto add_button = [&](const char* caption, const Rect& place, const ButtonLook& look) {
        Button& button = stage.add<Button>(caption, look);
        return &button.place(place).shrink_to(12);
    };
    previous_ = add_button("◀ 前", {234, y, 120, 44}, EmberUi::button(ButtonSize::SMALL, 18));
    next_ = add_button("次 ▶", {364, y, 120, 44}, EmberUi::button(ButtonSize::SMALL, 18));
    previous_->pressed.connect(this, [this] { turn(-1); });
    next_->pressed.connect(this, [this] { turn(1); });
    pages_ = &stage.add<Label>("", strong_style(22)).align(CENTER).place({494, y, 414, 44});
    add_button("閉じる", {928, y, 160, 44},
               RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 18))
        ->pressed.connect(this, &BinderView::close);
    refresh();
}

void BinderView::show_cards(Cards cards)
{
    cards_ = std::move(cards);
    refresh();
}

void BinderView::turn(int step)
{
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
        const size_t at = size_t(spread_ * DeskArt::POCKETS + i);
        const battle::CardDef* const card = at < cards_.size() ? cards_[at] : nullptr;
        pocket.text(card ? "" : "+");
        pocket.tooltip(card ? "押すとカードを入れかえる" : "押すとカードを入れる");
        if (card)
            pocket.add<Control>()
                .add<CardFace>(card_info(*card), TEXT_SCALE)
                .place(MIDDLE, {-CARD_SIZE.x / 2, -CARD_SIZE.y / 2, CARD_SIZE.x, CARD_SIZE.y});
        pocket.add<PocketFilm>().fill();
    }
    const int page = spread_ * 2 + 1;
    pages_->text(base::format_named(tr("{left}・{right} / {total}ページ"),
                                    {{"left", page}, {"right", page + 1}, {"total", SPREADS * 2}}));
    previous_->enabled(spread_ > 0);
    next_->enabled(spread_ < SPREADS - 1);
}

} // namespace ui
