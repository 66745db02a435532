/*
 * Wraps a charm list in a popup that sells what is ticked. The list owns the selection and reports
 * changes; this class turns the selection into a total, a caption and the state of the sell
 * button. A first press on that button only asks back, the second sells, and any change of the
 * selection in between starts over.
 */
#include "ui/home/charm_inventory_view.h"

#include "base/format.h"
#include "charm/charm_trade.h"
#include "i18n/i18n.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::Rarity;
using charm::CharmTrade;

namespace {
constexpr float WIDTH = 1232;
}

CharmInventoryView::CharmInventoryView(profile::PlayerProfile& profile,
                                       const profile::RunRewards& rewards)
    : Fluent("", .7f), profile_(profile), rewards_(rewards)
{
    panel().box(EmberUi::panel(24)).min_size({WIDTH, 0});
    list_ = &content().add<CharmListView>(profile, "お守りの整理(売る)");
    money_ = &list_->head().add<PriceTag>("").shrink_y();
    // Giving the list its prices also turns on ticking and the price tags. It has to happen before
    // the first refresh of the list, which builds the rows.
    list_->rewards = &rewards;
    list_->selection_changed.connect(this, &CharmInventoryView::selection_changed);
    // A new favourite can drop out of the selection without selection_changed being sent, so the
    // total is worked out again here too.
    list_->favorite_toggled.connect(this, [this](int) { selection_changed(); });
    add_bulk_buttons();

    buttons().min_width(WIDTH - 48);
    Column& words = buttons().add<Column>(2).align(CENTER).expand_x();
    summary_ = &words.add<Label>("", strong_style(18)).shrink_to(14);
    Row& notes = words.add<Row>(16);
    notes.add<Label>("※お気に入り・装備中は選ばれません", body_style(14, SECOND_TEXT));
    result_ = &notes.add<Label>("", body_style(14, LIFE)).shrink_to(12).expand_x();
    sell_ = &add_button("");
    sell_->min_size({376, 50}).pressed.connect(this, &CharmInventoryView::sell);
    sell_->name("sell");
    add_button("閉じる").pressed.connect(this, &CharmInventoryView::close);
    // The list doesn't fill itself when made, and its refresh sends no signal, so both are called
    // by hand.
    list_->refresh();
    refresh();
}

void CharmInventoryView::add_bulk_buttons()
{
    Row& row = list_->foot();
    row.add<Label>("まとめて選ぶ:", body_style(14, SECOND_TEXT));
    const auto button = [&](std::string caption) -> Button& {
        return row.add<Button>(std::move(caption), EmberUi::button(ButtonSize::SMALL, 14));
    };
    button("このページ").pressed.connect(this, [this] { select_more(list_->page_uids()); });
    struct Bulk {
        const char* name;
        Rarity highest;
    };
    for (const Bulk& bulk : {Bulk{"ブロンズ", Rarity::BRONZE}, Bulk{"シルバー以下", Rarity::SILVER},
                             Bulk{"ゴールド以下", Rarity::GOLD}})
        button(format(tr("%sを全部"), tr(bulk.name)))
            .pressed.connect(this, [this, highest = bulk.highest] {
                // Collected at the press, so it covers charms of all pages and ignores the filters
                // of the list.
                select_more(CharmTrade::sellable_uids(profile_, highest));
            });
    unselect_ = &button("選びなおす(解除)");
    unselect_->pressed.connect(this, [this] { list_->set_selection({}); });
}

void CharmInventoryView::select_more(const std::vector<int>& uids)
{
    std::vector<int> all = list_->selected_uids();
    // Adds to what is ticked already. Doubles and charms that can't be sold may be in here, as
    // set_selection() drops them.
    all.insert(all.end(), uids.begin(), uids.end());
    list_->set_selection(all);
}

void CharmInventoryView::selection_changed()
{
    // The question was about the old selection, so a yes to it must not sell the new one.
    confirming_ = false;
    refresh();
}

void CharmInventoryView::sell()
{
    if (!confirming_) {
        confirming_ = true;
        refresh();
        tree().ignore_stray_presses(DOUBLE_CLICK_SEC); // that is no answer
        return;
    }
    // Works on a copy, because selected_uids() refers to the list's own vector.
    const CharmTrade::Sale sale =
        CharmTrade::sell(profile_, rewards_, std::vector<int>(list_->selected_uids()));
    profile_.save();
    result_->text(format(tr("%d個売って ◎%d もらいました"), sale.sold, sale.money));
    // This also ends the question: the list reports the change, and selection_changed() resets
    // confirming_ and refreshes the texts.
    list_->set_selection({});
    sold.emit(sale.sold, sale.money);
}

void CharmInventoryView::refresh()
{
    const std::vector<int>& selected = list_->selected_uids();
    const int value = CharmTrade::total_value(profile_, rewards_, selected);
    money_->text(format(tr("ショップのお金 ◎%d"), profile_.shop_money));
    unselect_->enabled(!selected.empty());
    summary_->text(selected.empty()
                       ? tr("売るお守りを選んでください(クリックで選ぶ)")
                       : format(tr("選んだお守り %d個 → ◎%d"), selected.size(), value));
    sell_->look(RaisedButtonStyle::look(
        confirming_ ? RaisedButtonStyle::END_TURN : RaisedButtonStyle::EVOLVE, TEXT, 21));
    // An open question takes precedence over both other captions. With nothing selected the button
    // is off, so sell() isn't reached with an empty list.
    sell_->enabled(!selected.empty())
        .text(confirming_        ? tr("本当に売る?(もう一度押す)")
              : selected.empty() ? tr("選んだお守りを売る")
                                 : format(tr("選んだお守りを売る(◎%d)"), value));
}

} // namespace ui
