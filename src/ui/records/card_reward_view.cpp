/*
 * Walks through a list of offers, one screen each, and reports the card chosen from each. The
 * widgets are built once; show_offer then refills them for the offer at index_, select marks a
 * tile, and confirm emits the choice and moves on. refresh derives the tiles' look, the detail
 * text and the button from selected_ and index_, so it has to run after either changes.
 */
#include "ui/records/card_reward_view.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_tile.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {
constexpr Vec2 TILE_SIZE{214, 288};
constexpr Color LEFT_OUT{.55f, .55f, .6f};
} // namespace

void CardRewardView::build()
{
    fill().pointer(Pointer::TAKE);
    rays_ = &add<Sheet>().add<NightRays>(Vec2{640, 330});
    rays_->pointer(Pointer::IGNORE);
    Column& column = add<Column>(16).fill({50, 30});
    title_ = &column.add<Label>("", title_style(30)).align(CENTER);
    note_ =
        &column.add<Label>("", body_style(18, WHITE.faded(.85f))).align(CENTER).wrap(Wrap::PHRASES);
    row_ = &column.add<Row>(26).align(CENTER).expand_y();
    detail_ = &column.add<RichText>().style(body_style(17)).align(CENTER).min_height(110);
    confirm_ = &column.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE));
    confirm_->min_size({360, 50}).shrink_x().name("confirm");
    confirm_->pressed.connect(this, &CardRewardView::confirm);
    show_offer();
}

void CardRewardView::show_offer()
{
    // Needs at least one offer, since build comes here with index_ 0 and nothing checks for an
    // empty list.
    const Offer& offer = offers_[index_];
    // A selection left from the previous offer would match none of the new tiles, dim them all and
    // keep the button enabled.
    selected_ = nullptr;
    rays_->light(rarity_tint(offer.rarity), .35f, .6);
    title_->text(format(tr("第%d階層 突破報酬"), offer.floor))
        .color(rarity_tint(offer.rarity).lightened(.2f));
    note_->text(
        (offer.upgraded ? tr("★ 格上げ! ") : "") +
        format(
            tr("%sのプレミアムカード%d枚から、1枚選んでください\n(持ち物のカードになります。スターターデッキのカスタム・カードカスタムで使えます)"),
            battle::rarity_name(offer.rarity), offer.choices.size()));
    if (offer.upgraded)
        app().sfx.play("draw_legend");
    // tiles_ holds plain pointers to tiles inside this row, so both are emptied together before
    // refresh walks the list.
    row_->free_children();
    tiles_.clear();
    for (const battle::CardDef* card : offer.choices) {
        Button& button = row_->add<Button>("", ButtonLook::bare());
        button.min_size(TILE_SIZE).shrink_y().name(card->id);
        button.mark("no_click_sound");
        button.pressed.connect(this, [this, card] { select(*card); });
        tiles_.push_back(&button.add<CardTile>(*card, 0, TILE_SIZE).set_premium());
    }
    refresh();
}

void CardRewardView::select(const battle::CardDef& card)
{
    selected_ = &card;
    app().sfx.play("card_flip");
    refresh();
}

void CardRewardView::refresh()
{
    for (CardTile* tile : tiles_) {
        // Cards are compared by address, so select needs the very definition that the offer points
        // to, not a copy.
        const bool chosen = &tile->card() == selected_;
        tile->tint(!selected_ || chosen ? WHITE : LEFT_OUT).scale(chosen ? 1.08f : 1);
    }
    detail_->text(selected_
                      ? escape_markup(CardTile::detail_text(*selected_)) + "\n[color=#9aa0b0]" +
                            format(tr("いま持っている: %s"), holdings_(*selected_)) + "[/color]"
                      : tr("カードをクリックで選ぶ"));
    confirm_->enabled(selected_).text(!selected_ ? "カードを選んでください"
                                      : index_ + 1 < offers_.size() ? "受け取って次へ"
                                                                    : "受け取ってホームへ");
}

void CardRewardView::confirm()
{
    if (!selected_)
        return;
    // Emitted while selected_ still points at the card; both ways on from here clear it.
    taken.emit(selected_->id);
    app().sfx.play("draw_gold");
    if (++index_ < offers_.size())
        show_offer();
    else {
        // With three offers the last confirm raises index_ to 3, and this brings it back to 2, a
        // valid place. Clearing selected_ then disables the button and makes a further confirm
        // return early, so no card is reported twice.
        --index_; // it stays until its owner frees it
        selected_ = nullptr;
        refresh();
        closed.emit();
    }
}

} // namespace ui
