/*
 * Shows the whole deck, or all relics in a sale, as a grid and lets the player pick from the
 * options of a moment. Tiles, options and picks are tied together by one index, the position in
 * the deck or relic list. Each press goes through toggle() to refresh(), which derives frames,
 * price and the confirm button from picks_ alone. ask() sleeps until the confirm or cancel button
 * emits answered.
 */
#include "ui/run/pickers.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/deck_pick.h"
#include "run/shop_scenes.h"
#include "ui/card/relic_icon.h"
#include "ui/card/card_face.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;

Task<run::Answer> OptionPicker::ask(const run::Moment& moment)
{
    // Kept as a copy, since the button handlers go on reading it while the task waits.
    moment_ = moment;
    show_options();
    std::optional<run::Answer> answer = co_await answered;
    co_return std::move(*answer);
}

void OptionPicker::show_options()
{
    fill().pointer(Pointer::TAKE).depth(20);
    add<ColorRect>(Color{.03f, .03f, .06f}).fill();
    Column& column = add<Column>(10);
    column.fill(24);
    std::string title, hint, confirm = "決定", cancel = "やめる";
    const auto* deck = moment_.as<run::DeckPick>();
    const auto* sale = moment_.as<run::RelicSale>();
    if (deck)
        title = deck->title, hint = deck->hint, confirm = deck->confirm, cancel = deck->cancel;
    if (sale)
        title = format(tr("売る遺物を%dつ選んでください(◎%d)"), sale->count, sale->money);
    column.add<Label>(title, strong_style(30, BRIGHT_GOLD)).align(CENTER);
    column.add<Label>(hint, body_style(18)).align(CENTER);
    Grid& grid = column.add<ScrollArea>().expand().add<Grid>(9, Vec2{12, 12});
    const int count = sale ? int(run_.state.relic_ids.size()) : int(run_.state.deck.size());
    for (int i = 0; i < count; ++i) {
        // Cards and relics that are not on offer are still shown. They get a null option, which
        // makes add_tile() dim and disable them.
        const auto found = std::ranges::find_if(
            moment_.options, [&](const run::Option& o) { return o.pick.index == i; });
        add_tile(grid, i, found == moment_.options.end() ? nullptr : &*found);
    }
    money_ = &column.add<Label>("", strong_style(20));
    Row& buttons = column.add<Row>(20).align(CENTER);
    if (moment_.may_decline) {
        Button& back =
            buttons.add<Button>(cancel, RaisedButtonStyle::look(RaisedButtonStyle::BACK));
        back.min_size({200, 48}).name("cancel");
        // Declining is an answer without picks.
        back.pressed.connect(this, [this] { answered.emit({}); });
    }
    confirm_ = &buttons.add<Button>(confirm, RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN));
    confirm_->min_size({300, 48}).name("confirm");
    confirm_->pressed.connect(this, [this] {
        run::Answer answer;
        // The picks go out in the order they were made, not in that of the grid.
        for (const int pick : picks_)
            answer.picks.push_back({pick});
        answered.emit(answer);
    });
    // Has to come last: it writes to money_ and confirm_ and walks frames_, all of which are set
    // above.
    refresh();
}

void OptionPicker::add_tile(Control& grid, int index, const run::Option* option)
{
    Button& tile = grid.add<Button>("", ButtonLook::bare());
    tile.min_size({122, 170}).name("tile" + std::to_string(index));
    const battle::BattleData& data = *run_.data->battle;
    if (moment_.as<run::RelicSale>())
        tile.add<RelicIcon>(*data.cards.relics().find(run_.state.relic_ids[size_t(index)]), 72.f)
            .pointer(Pointer::IGNORE)
            .place(MIDDLE, {-36, -36, 72, 72});
    else {
        const run::DeckEntry& entry = run_.state.deck[size_t(index)];
        tile.add<CardFace>(card_info(*data.cards.get_card(entry.card_id),
                                     data.marks.parse_list(entry.abilities)),
                           .66f)
            .fill();
    }
    struct Frame : Fluent<Frame> {
        void draw(Painter& painter) override { painter.frame(area(), 4, BRIGHT_GOLD, 6); }
    };
    // Reaches 4 beyond the tile on each side, which the grid's gap of 12 leaves room for even
    // between two framed neighbours.
    Control& frame = tile.add<Frame>().fill(-4).hide();
    frames_.push_back({index, &frame});
    if (!option) {
        tile.enabled(false);
        tile.tint(Color{.45f, .45f, .5f});
    }
    tile.pressed.connect(this, [this, index] { toggle(index); });
}

void OptionPicker::toggle(int index)
{
    // Pressing a picked tile again takes it back.
    if (const auto found = std::ranges::find(picks_, index); found != picks_.end())
        picks_.erase(found);
    else {
        // When the limit is reached the oldest pick makes way: with most = 2 and picks 3 and 5,
        // pressing 8 leaves 5 and 8. With most = 1 a press simply moves the choice.
        if (int(picks_.size()) >= moment_.most)
            picks_.erase(picks_.begin());
        picks_.push_back(index);
    }
    refresh();
}

void OptionPicker::refresh()
{
    // The fee counts once, however many are picked, and the options' prices come on top: a fee of
    // 50 with options of 30 and 20 makes 100. With no picks it is 0.
    int price = picks_.empty() ? 0 : moment_.fee;
    for (const auto& [index, frame] : frames_) {
        const bool on = std::ranges::find(picks_, index) != picks_.end();
        frame->visible(on);
        if (on)
            for (const run::Option& option : moment_.options)
                price += option.pick.index == index ? option.price : 0;
    }
    money_->text(price ? format(tr("所持金 ◎%d → ◎%d(-◎%d)"), run_.state.money,
                                run_.state.money - price, price)
                       : format(tr("所持金 ◎%d"), run_.state.money));
    // At least one pick is needed even if least is 0; taking nothing goes through the cancel
    // button, where there is one.
    confirm_->enabled(!picks_.empty() && int(picks_.size()) >= moment_.least);
}

} // namespace ui
