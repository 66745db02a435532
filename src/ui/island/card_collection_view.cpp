/*
 * Lists the owned cards of one class and sells the copies picked from them. selection_ maps card
 * ids to copies to sell; clicks and the duplicates button change it, then selection_changed()
 * marks the tiles anew and refresh() rewrites the totals. A sale takes two presses of the same
 * button, with confirming_ between them. fill_list() rebuilds cards_, tiles_ and the list together
 * after a sale or a change of class, while selection_ outlives the change of class.
 */
#include "ui/island/card_collection_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/deck_tile.h"
#include "ui/look/ember_ui.h"
#include "ui/look/long_list.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;
using collection::CardCollection;

namespace {

constexpr float TEXT_HEIGHT = 114; // one height for all cards: the list above keeps its own
constexpr size_t FEW = 12;         // are shown larger
constexpr float FEW_SCALE = 1.4f;
constexpr Color SOLD{1, .62f, .58f}, USED{.6f, .85f, 1};

} // namespace

void CardCollectionView::build()
{
    add<NightGround>();
    Column& page = add<Column>(10).fill({36, 22, 36, 22});
    add_head(page);
    page.add<Label>(
            "左クリック: 売る枚数を+1(Shift+クリックで−1) / 右クリック・長押し: 拡大。デッキのカスタムで使っている分は売れません",
            body_style(14, SECOND_TEXT))
        .shrink_to(10);
    Column& shelf = page.add<Panel>(EmberUi::inset_panel()).expand_y().add<Column>(0);
    empty_ = &shelf.add<Label>("カードを持っていません。カードプリンターで印刷できます",
                               body_style(18, FAINT_TEXT));
    list_ = &shelf.add<LongList>(Vec2{10, 10}).expand_y();
    text_scroll_ = &page.add<ScrollArea>().min_height(TEXT_HEIGHT);
    text_ = &text_scroll_->add<Label>("", body_style(14, SECOND_TEXT)).wrap(Wrap::PHRASES);
    add_footer(page);
    // Comes last, because it writes to list_ and empty_, and its refresh() to money_, info_ and
    // sell_, which are null until the steps above have run.
    fill_list();
}

void CardCollectionView::add_head(Column& page)
{
    Row& head = page.add<Row>(8);
    head.add<Label>("持っているカード", title_style(30));
    head.add<Control>().min_width(16);
    // Runs parallel to the buttons of filters_: the index that the group reports picks the class
    // here. With two named classes a and b it holds {-1, a, b, 0}, so a button added without its
    // id would shift those after it.
    std::vector<int> classes;
    const auto add_filter = [&](int id, const std::string& name) {
        classes.push_back(id);
        head.add<Button>("", EmberUi::choice(16)).as_typed(name).min_size({84, 40}).group(filters_);
    };
    add_filter(ALL_CLASSES, tr("すべて"));
    for (const auto& [id, name] : data_->charms->class_names)
        add_filter(id, name);
    add_filter(0, tr("オール"));
    // Chosen before the handler is connected, which would otherwise reach fill_list() while list_
    // is still null.
    filters_.choose(0);
    filters_.chosen.connect(this, [this, classes](int index) {
        class_id_ = classes[size_t(index)];
        fill_list();
    });
    money_ =
        &head.add<Label>("", TextStyle{.size = 22, .font = Font::NUMBER, .color = BRIGHT_GOLD});
    money_->align(END).shrink_to(14).expand_x();
    head.add<Control>().min_width(130); // the settings' button
}

void CardCollectionView::add_footer(Column& page)
{
    Row& row = page.add<Row>(10);
    row.add<Button>("ショップへ", EmberUi::button())
        .min_size({200, 50})
        .pressed.connect(this, [this] { back_pressed.emit(); });
    info_ = &row.add<Label>("", body_style(17)).shrink_to(12).align(END).expand_x();
    row.add<Button>("ダブりを選ぶ(1枚残す)", EmberUi::button(ButtonSize::STANDARD, 16))
        .name("duplicates")
        .pressed.connect(this, &CardCollectionView::select_duplicates);
    row.add<Button>("解除", EmberUi::button(ButtonSize::SMALL, 16)).pressed.connect(this, [this] {
        selection_.clear();
        selection_changed();
    });
    sell_ = &row.add<Button>("", EmberUi::danger(ButtonSize::WIDE, 18)).min_width(260).name("sell");
    sell_->pressed.connect(this, &CardCollectionView::sell);
}

// ---- The cards

void CardCollectionView::fill_list()
{
    list_->clear();
    tiles_.clear();
    cards_.clear();
    // Ids that the card data doesn't know are left out, so cards_ holds no null. A negative
    // class_id_ lets each class through, while 0 is a class of its own.
    for (const std::string& id : profile_.owned_card_ids())
        if (const CardDef* card = data_->cards().known_card(id);
            card && (class_id_ < 0 || card->class_id == class_id_))
            cards_.push_back(card);
    // Higher rarity first; the stable sort keeps cards of equal rarity in the order the profile
    // gave them.
    std::stable_sort(cards_.begin(), cards_.end(),
                     [](const CardDef* a, const CardDef* b) { return a->rarity > b->rarity; });
    // 12 cards are shown at 1.4, 13 at 1. add_tile() uses the same scale to place its label, so it
    // is set before the items are added.
    tile_scale_ = cards_.size() <= FEW ? FEW_SCALE : 1;
    list_->add_items(int(cards_.size()), CardTile::SIZE * tile_scale_,
                     [this](Control& place, int at) { add_tile(place, *cards_[size_t(at)]); });
    empty_->visible(cards_.empty());
    refresh();
}

void CardCollectionView::add_tile(Control& place, const CardDef& card)
{
    DeckTile& tile = place.add<DeckTile>(card, profile_.card_count(card.id), place.size()).fill();
    // Held weakly, since the list may drop a tile; selection_changed() skips those that are gone.
    tiles_[card.id] = tile;
    if (const int used = profile_.custom_used(card.id)) {
        TextStyle style = strong_style(13, USED);
        style.outline = 4;
        tile.add<Label>(format(tr("使用中%d"), used), style)
            .place({6, 90 * tile_scale_, 0, 0})
            .depth(2);
    }
    tile.clicked.connect(this, [this, id = card.id](bool shift) { click(id, shift); });
    tile.zoomed.connect(this, [this, id = card.id] { show_detail(id); });
    tile.pointer_entered.connect(this, [this, &card] {
        text_->as_typed(CardTile::detail_text(card) + "\n" + owned_text(card));
        text_scroll_->to_top();
    });
    // A tile may be made after its card was picked, so it takes its mark from selection_ right
    // away.
    mark_tile(card.id, tile);
}

std::string CardCollectionView::owned_text(const CardDef& card) const
{
    return format(tr("持っている %d枚 / 使用中 %d枚 / 売値 ◎%d"), profile_.card_count(card.id),
                  profile_.custom_used(card.id), data_->collection.sell_value(card.rarity));
}

void CardCollectionView::mark_tile(const std::string& card_id, DeckTile& tile)
{
    const auto chosen = selection_.find(card_id);
    const int owned = profile_.card_count(card_id);
    const bool sold = chosen != selection_.end();
    // With 2 of 5 copies picked the badge reads 売2/5, otherwise ×5.
    tile.set_badge(sold ? format(tr("売%d/%d"), chosen->second, owned) : format("×%d", owned),
                   sold ? SOLD : WHITE);
    tile.tint(sold ? Color{1, .74f, .72f} : WHITE);
}

void CardCollectionView::show_detail(const std::string& card_id)
{
    std::vector<CardEntry> entries;
    int at = 0;
    // Entries follow the order of the list, so the popup can page through it; at is the index of
    // the card asked for.
    for (const CardDef* card : cards_) {
        if (card->id == card_id)
            at = int(entries.size());
        entries.push_back({.info = card_info(*card),
                           .detail = detail_text(*card, {.explains = true}) + "\n[color=#9aa0b0]" +
                                     owned_text(*card) + "[/color]"});
    }
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    detail_->open(std::move(entries), at);
}

// ---- Selling

void CardCollectionView::click(const std::string& card_id, bool shift)
{
    const auto chosen = selection_.find(card_id);
    const int count = chosen == selection_.end() ? 0 : chosen->second;
    // Once every sellable copy is picked, the next click drops them all. With 3 sellable the count
    // goes 0, 1, 2, 3, 0; with none it stays 0.
    const bool all = count >= CardCollection::sellable(profile_, card_id);
    change_selection(card_id, shift ? -1 : all ? -count : 1);
}

void CardCollectionView::change_selection(const std::string& card_id, int by)
{
    // The lookup adds a missing card with 0, and an entry that ends at 0 is erased, so selection_
    // holds positive counts only and mark_tile() can take presence as picked. The reference must
    // not be used after the erase.
    int& count = selection_[card_id];
    count = std::clamp(count + by, 0, CardCollection::sellable(profile_, card_id));
    if (count == 0)
        selection_.erase(card_id);
    selection_changed();
}

void CardCollectionView::select_duplicates()
{
    // Covers the cards of the present class only, and replaces what was picked by hand for them.
    // Picks in other classes stay.
    for (const CardDef* card : cards_) {
        const int used = profile_.custom_used(card->id);
        // Keeps the copies in use, or one if none is. 5 owned with 2 used leave 3 to sell, 4 owned
        // with none used also 3.
        const int spare = profile_.card_count(card->id) - std::max(1, used);
        if (spare > 0)
            selection_[card->id] = spare;
        else
            selection_.erase(card->id);
    }
    selection_changed();
}

void CardCollectionView::selection_changed()
{
    // The question was asked about the former selection, so a changed one has to be confirmed
    // again.
    confirming_ = false;
    for (const auto& [id, tile] : tiles_)
        if (tile)
            mark_tile(id, *tile);
    refresh();
}

void CardCollectionView::sell()
{
    if (!confirming_) {
        confirming_ = true;
        refresh();
        tree().ignore_stray_presses(DOUBLE_CLICK_SEC); // that is no answer
        return;
    }
    const CardCollection::Sale sale = data_->collection.sell(profile_, data_->cards(), selection_);
    profile_.save();
    // Cleared after the sale has read it and before fill_list(), whose tiles and totals would
    // otherwise still show the sold copies as picked.
    selection_.clear();
    confirming_ = false;
    fill_list();
    text_->text(format(tr("%d枚 売りました(+◎%d)"), sale.count, sale.money));
}

void CardCollectionView::refresh()
{
    int count = 0, value = 0;
    // Counts picks of other classes too, even while their cards are not listed.
    for (const auto& [id, amount] : selection_) {
        count += amount;
        value += amount * data_->collection.sell_value(data_->cards().get_card(id)->rarity);
    }
    money_->text(format(tr("ショップのお金 ◎%d"), profile_.shop_money));
    info_->text(format(tr("持っているカード %d枚    売る %d枚 → ◎%d"), profile_.total_cards(),
                       count, value));
    sell_->text(confirming_ ? "本当に売る?(もう一度押す)" : "選んだカードを売る")
        .enabled(count > 0);
}

} // namespace ui
