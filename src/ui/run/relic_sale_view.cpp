/*
 * Asks the player which relics to sell and returns the picks as an answer. ask() builds the popup
 * from the moment, then waits on answered_, which the confirm button emits, or leave() for the
 * cancel button. Meanwhile each press on the shelf runs toggle(), which edits picks_, and then
 * refresh(), which brings the marks and the button in line with it.
 */
#include "ui/run/relic_sale_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/label.h"
#include "run/rules/run_figures.h"
#include "run/shop/shop_scenes.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

Task<run::Answer> RelicSaleView::ask(const run::Moment& moment)
{
    // Kept as a member, since toggle() and refresh() read it while ask() waits.
    moment_ = moment;
    const run::RelicSale& sale = *moment_.as<run::RelicSale>();
    const run::RunFigures figures(run_);
    std::vector<ShownRelic> relics;
    // One entry per option, in the same order, so a place on the shelf is also an index into
    // moment_.options.
    for (const run::Option& option : moment_.options) {
        const std::string& id = run_.state.relic_ids[size_t(option.pick.index)];
        relics.push_back({figures.find_relic(id), figures.relic_uses_left(id)});
    }
    title(format_named(tr("売る遺物を{count}つ選んでください(◎{money})"),
                       {{"count", sale.count}, {"money", sale.money}}));
    content()
        .add<Label>("売った遺物はなくなります。キャラの最初の遺物とお守りは売れません",
                    body_style(15, SECOND_TEXT))
        .align(CENTER);
    shelf_ = &content().add<RelicShelf>(std::move(relics));
    shelf_->expand();
    if (shelf_->has_few())
        content().min_width(RelicShelf::WIDTH);
    else
        panel().fill({80, 40});
    shelf_->pressed.connect(this, &RelicSaleView::toggle);
    add_button("やめる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 48})
        .name("cancel");
    buttons().find<Button>("cancel")->pressed.connect(this, &RelicSaleView::leave);
    sell_ = &add_button("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN));
    sell_->min_size({260, 48}).name("confirm");
    sell_->pressed.connect(this, [this] {
        run::Answer answer;
        for (const int place : picks_)
            answer.picks.push_back(moment_.options[size_t(place)].pick);
        answered_.emit(answer);
    });
    refresh();
    // leave() emits an answer without picks, so a cancelled sale ends here too.
    std::optional<run::Answer> answer = co_await answered_;
    co_return std::move(*answer);
}

void RelicSaleView::toggle(int place)
{
    if (const auto held = std::find(picks_.begin(), picks_.end(), place); held != picks_.end())
        picks_.erase(held);
    else {
        // With most = 2 and picks 0, 2, a press on 3 drops 0 and leaves 2, 3.
        if (int(picks_.size()) == moment_.most)
            picks_.erase(picks_.begin());
        picks_.push_back(place);
    }
    shelf_->describe(place);
    refresh();
}

void RelicSaleView::refresh()
{
    for (int i = 0; i < shelf_->count(); ++i)
        shelf_->mark(i, base::contains(picks_, i));
    // Until exactly least places are picked, the button stays disabled and shows the count, such
    // as 1/2.
    const bool complete = int(picks_.size()) == moment_.least;
    sell_->enabled(complete);
    sell_->text(complete ? format_named(tr("売る(◎{money})"),
                                        {{"money", moment_.as<run::RelicSale>()->money}})
                         : format_named(tr("{n}/{count}つ選択中"),
                                        {{"n", picks_.size()}, {"count", moment_.least}}));
}

} // namespace ui
