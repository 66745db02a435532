/*
 * Runs the card printer from the choice of a character to a tray full of cards. The character
 * decides the pool of cards; pool and count together decide price, rates and whether printing is
 * allowed. start_print has the collection print into the profile, saves it and gives each card an
 * invisible tile. After that the print_out coroutine only reveals: copies fly from the slot to
 * their tiles, and special cards stop the machine for a moment. busy_ is set from start_print to
 * finish and locks the choices, while skipping_ lets the waits and the loop run out early.
 */
#include "ui/island/card_printer_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/deck_tile.h"
#include "ui/fx/rarity_fx.h"
#include "ui/island/percent_text.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/run_on_button.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::Rarity;

namespace {

// The gap between cards is TOTAL_SECONDS / count within these limits: up to 10 cards get .3, 100
// get .03, 250 and more get .012. Stops for special cards come on top. Gaps much shorter than
// STEP_SECONDS are bundled, several cards to a step.
constexpr double TOTAL_SECONDS = 3, MIN_GAP = .012, MAX_GAP = .3, STEP_SECONDS = .034;
// Seconds the machine stands still for a special card; print_out halves them from 30 cards on.
constexpr double GOLD_HOLD = .45, LEGEND_HOLD = 1.1;
// Widths, with the height as a ratio of them: the smallest tile is 96 by 129.
constexpr float MIN_TILE = 96, MAX_TILE = 250, TILE_RATIO = 1.346f;
constexpr float TRAY_SIDES = 30, TRAY_TOP = 14; // costs and ribbons stick out of their cards
constexpr Vec2 TRAY_GAP{8, 28};                 // PREMIUM below a card, NEW above the next
constexpr Color READY = LIFE, PREMIUM{1, .55f, .85f};

/// A word over the edge of a card.
Panel& add_ribbon(Control& card, const char* word, const Color& color, float text_size)
{
    Panel& ribbon = card.add<Panel>(
        Box{.fill = color, .border = 1, .border_color = WHITE, .radius = text_size / 3});
    // Lets the pointer through, so that the card beneath still gets hovers and clicks.
    ribbon.pointer(Pointer::IGNORE).depth(2);
    ribbon.add<Label>(word, TextStyle{.size = text_size, .weight = 800, .color = INK})
        .align(CENTER);
    return ribbon;
}

} // namespace

/// Any premium copy is worth a stop.
Rarity CardPrinterView::Printed::fanfare() const
{
    // Gold and legend cards keep their own rank even as premium copies. A premium card of lower
    // rarity counts as GOLD, and a plain one as BRONZE, for which print_out does not stop.
    if (card->rarity >= Rarity::GOLD)
        return card->rarity;
    return premium ? Rarity::GOLD : Rarity::BRONZE;
}

// collection_ refers into the data that data_ keeps alive. It is read from data_ because the
// parameter has been moved from by then. The random numbers are seeded once and run on from print
// to print.
CardPrinterView::CardPrinterView(std::shared_ptr<const profile::ProfileData> data,
                                 profile::PlayerProfile& profile)
    : data_(std::move(data)), collection_(data_->collection), profile_(profile),
      random_(uint64_t(base::fresh_seed()))
{
}

// ---- The page

void CardPrinterView::build()
{
    add<NightGround>(rgb(0x6a78e8)).pointer(Pointer::PASS); // a press there hurries the machine
    Column& page = add<Column>(10).fill({36, 20, 36, 14});
    Row& head = page.add<Row>(16);
    head.add<Label>("カードプリンター", title_style(30));
    money_ =
        &head.add<Label>("", TextStyle{.size = 24, .font = Font::NUMBER, .color = BRIGHT_GOLD});
    money_->align(END).expand_x();
    head.add<Control>().min_width(130); // the settings' button

    Row& body = page.add<Row>(18).expand_y();
    add_controls(body);
    add_machine(body);

    Row& footer = page.add<Row>(16);
    back_ = &footer.add<Button>("ショップへ", EmberUi::button()).min_size({200, 50});
    back_->pressed.connect(this, [this] { back_pressed.emit(); });
    text_scroll_ = &footer.add<ScrollArea>().min_height(60).expand_x();
    text_ =
        &text_scroll_
             ->add<Label>(
                 "印刷したカードにマウスを乗せると効果が出ます(クリック / 右クリック / 長押しで拡大)",
                 body_style(14, SECOND_TEXT))
             .wrap();
    // Flying copies and bursts live in this layer above the page. Places in the tray or at the
    // slot have to go through from_canvas before they can be used here.
    effects_ = &add<Control>().fill().depth(20);

    lamp("● READY", READY);
    // Comes after the three parts are built, because the selection fills the rates and refreshes
    // labels from different parts. The map is sorted by id, so the first entry need not be the
    // first button of the grid.
    if (!characters_.empty())
        select_character(characters_.begin()->first);
    // Needed for the case without characters, where nothing above has refreshed the page.
    refresh();
}

void CardPrinterView::add_controls(Row& body)
{
    Column& column = body.add<Panel>(EmberUi::plain_panel(16)).min_size({410, 0}).add<Column>(7);
    column.add<Label>("1. キャラを選ぶ", strong_style(17, BRIGHT_GOLD));
    Grid& grid = column.add<Grid>(2, Vec2{8, 8});
    for (const battle::Character* character : data_->cards().characters().all())
        if (character->selectable) {
            Button& button = grid.add<Button>("", EmberUi::choice(18));
            button.as_typed(character->name).min_size({184, 40}).group(character_group_);
            button.name(character->id);
            button.pressed.connect(this, [this, id = character->id] { select_character(id); });
            characters_[character->id] = &button;
        }
    // Stays empty until show_rates fills it for a chosen character.
    rates_ = &column.add<Panel>(EmberUi::inset_panel(12)).add<Column>(3);
    column.add<Label>("2. 枚数を選ぶ", strong_style(17, BRIGHT_GOLD));
    add_count_buttons(column);
    price_ =
        &column.add<Label>("", TextStyle{.size = 20, .font = Font::NUMBER, .color = BRIGHT_GOLD})
             .align(CENTER);
    print_ =
        &column.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 26, 12));
    print_->name("print").min_height(54).pressed.connect(this, &CardPrinterView::start_print);
    message_ = &column.add<Label>("", body_style(15, CURSE)).wrap(Wrap::PHRASES).align(CENTER);
    // Keeps room for one line while there is no message, so that the column does not jump.
    message_->min_height(22);
}

void CardPrinterView::add_count_buttons(Column& column)
{
    // Steps may overshoot, since set_count clamps: −10 at a count of 5 gives 1.
    Row& steps = column.add<Row>(6).align(CENTER);
    const auto step = [&](const char* caption, int by) {
        steps.add<RunOnButton>(caption, EmberUi::button(ButtonSize::SMALL, 17))
            .min_size({54, 44})
            .pressed.connect(this, [this, by] { set_count(count_ + by); });
    };
    step("−10", -10);
    step("−", -1);
    count_label_ = &steps.add<Label>("", strong_style(30)).align(CENTER).min_width(112);
    step("＋", 1);
    step("＋10", 10);

    Row& quick = column.add<Row>(6).align(CENTER);
    std::vector<int> counts;
    // The maximum may equal one of the fixed numbers. With a maximum of 50 the second 50 is found
    // in counts and gets no button.
    for (const int count : {1, 10, 50, collection_.max_count})
        if (!base::contains(counts, count)) {
            counts.push_back(count);
            quick.add<Button>(format(tr("%d枚"), count), EmberUi::button(ButtonSize::SMALL, 15))
                .min_size({64, 38})
                .pressed.connect(this, [this, count] { set_count(count); });
        }
    // Worked out at the press and not here, because the money changes with each print.
    quick.add<Button>("買えるだけ", EmberUi::button(ButtonSize::SMALL, 15))
        .pressed.connect(this, [this] { set_count(affordable()); });
}

void CardPrinterView::add_machine(Row& body)
{
    // PASS as for the ground: a press on a bare part of the panel goes on to on_input and can
    // hurry the print.
    Panel& panel = body.add<Panel>(EmberUi::panel(24)).expand_x().pointer(Pointer::PASS);
    Column& column = panel.add<Column>(8);
    // Lamp and skip button have the same minimum width and two equal spacers share the rest, which
    // keeps the slot in the middle.
    Row& machine = column.add<Row>(10);
    lamp_ = &machine.add<Label>("", strong_style(20)).min_width(190);
    Box slot;
    slot.fill = rgb(0x07051a);
    slot.border = 2;
    slot.border_color = SECOND_TEXT.with_alpha(.5f);
    slot.radius = 4;
    machine.add<Control>().expand_x();
    slot_ = &machine.add<Panel>(slot).min_size({170, 14}).shrink_y(END);
    machine.add<Control>().expand_x();
    skip_ = &machine.add<Button>("スキップ", EmberUi::button(ButtonSize::SMALL, 16)).min_width(190);
    skip_->pressed.connect(this, &CardPrinterView::skip);
    // Made invisible rather than hidden, so that it keeps its place in the row. refresh does the
    // same.
    skip_->opacity(0).enabled(false);
    summary_ = &column
                    .add<Label>("キャラと枚数を選んで「印刷」\n"
                                "印刷したカードは、出撃の準備でデッキに足せます",
                                body_style(17))
                    .align(CENTER);
    // Until something lies in the tray, the machine itself: it stands in the shop's picture.
    idle_ = &column.add<Picture>("assets/ui/shop/printer.png")
                 .region({805, 345, 215, 350})
                 .expand_y()
                 .opacity(.8f);
    // Takes the place of idle_ at the first print. Both expand in the same column, so the size of
    // one can stand in for the other.
    scroll_ = &column.add<ScrollArea>().expand_y().hide();
    Column& tray = scroll_->add<Column>(0);
    // An empty spacer; lay_out_tray sets its height to centre a tray that is shorter than the
    // room.
    above_tray_ = &tray.add<Control>();
    tray_ = &tray.add<Flow>(TRAY_GAP).align(CENTER);
}

void CardPrinterView::select_character(const std::string& character_id)
{
    const battle::Character* character = data_->cards().characters().find(character_id);
    // The character buttons stay enabled during a print. A press then changes neither pool nor
    // rates, and the loop below puts the old choice down again. An unknown id is treated the same
    // way.
    if (character && !busy_) {
        character_id_ = character_id;
        pool_ = collection_.printer_pool(data_->cards(), character->class_id);
        show_rates();
        refresh();
    }
    for (const auto& [id, button] : characters_) // the one that was pressed is down
        button->down(id == character_id_);
}

void CardPrinterView::show_rates()
{
    // The lines are rebuilt for each choice, because the rates depend on which rarities the pool
    // has cards for.
    rates_->free_children();
    size_t kinds = 0;
    for (const profile::Texts& ids : pool_)
        kinds += ids.size();
    rates_->add<Label>(format(tr("出る確率(1枚ごと。%d種類)"), kinds), body_style(14, FAINT_TEXT));
    const auto rates = collection_.printer_rates(pool_);
    // From the highest rarity down; rates and premium_rates are both indexed by the rarity's
    // number.
    for (int i = int(Rarity::LEGEND); i >= 0; i--) {
        // A share within this rarity, not of all cards: 2 here means 2% of the cards of this
        // rarity. The note is left out where the rarity itself cannot come.
        const double premium = collection_.premium_rates[size_t(i)];
        std::string line =
            format("%s  %s%%", battle::rarity_name(Rarity(i)), percent_text(rates[size_t(i)]));
        if (premium > 0 && rates[size_t(i)] > 0)
            line += format(tr("   (うち%s%%はプレミアム)"), percent_text(premium));
        rates_->add<Label>(std::move(line), body_style(15, rarity_tint(Rarity(i))));
    }
}

int CardPrinterView::affordable() const
{
    // Whole cards the money pays for, but at least 1. At a price of 100, money of 950 gives 9 and
    // money of 50 still gives 1. The price must not be 0, since it divides.
    return std::clamp(profile_.shop_money / collection_.price, 1, collection_.max_count);
}

void CardPrinterView::set_count(int count)
{
    // The count buttons stay enabled during a print, so the count is held here.
    if (busy_)
        return;
    count_ = std::clamp(count, 1, collection_.max_count);
    refresh();
}

// Brings labels and buttons in line with the profile, the choices and busy_. Whoever changes one
// of these has to call it afterwards.
void CardPrinterView::refresh()
{
    // The character is asked for first, because pool_ holds nothing before one is chosen. An empty
    // reason means that printing is possible.
    const std::string reason = character_id_.empty()
                                   ? tr("キャラを選んでください")
                                   : collection_.print_block_reason(profile_, pool_, count_);
    money_->text(format(tr("ショップのお金 ◎%d"), profile_.shop_money));
    count_label_->text(format(tr("%d枚"), count_));
    // Widened before the multiplication, so that a high price times the count does not overflow an
    // int.
    price_->text(format(tr("◎%d × %d枚 = ◎%d"), collection_.price, count_,
                        int64_t{collection_.price} * count_));
    print_->text(format(tr("%d枚 印刷する"), count_)).enabled(!busy_ && reason.empty());
    // While cards are coming, a reason would be about the next print, with the money for this one
    // already gone.
    message_->text(busy_ ? "" : reason);
    back_->enabled(!busy_);
    skip_->opacity(busy_ ? 1 : 0).enabled(busy_);
    slot_->opacity(busy_ ? 1 : 0);
}

void CardPrinterView::lamp(const char* text, const Color& color)
{
    lamp_->text(text).color(color);
}

// ---- Printing

void CardPrinterView::start_print()
{
    // Callable from outside, so it does not rely on the button being disabled.
    if (busy_ || character_id_.empty())
        return;
    // Has to be copied before print_cards changes the profile: what was owned until now decides
    // which cards are NEW.
    const profile::Counts before = profile_.cards;
    const auto cards = collection_.print_cards(profile_, pool_, count_, random_);
    // Nothing was printed; refresh shows the reason, if there is one.
    if (cards.empty()) {
        refresh();
        return;
    }
    // Saved before the show begins, so that leaving or closing during it costs no card.
    profile_.save();
    // The old entries point to tiles that free_children deletes below, so they go first.
    printed_.clear();
    // Before the first print scroll_ is hidden and has no useful size; the picture in its place
    // has. It must be read before the two are swapped.
    const Vec2 room = idle_->visible() ? idle_->size() : scroll_->size();
    idle_->hide();
    scroll_->show();
    tray_->free_children();
    profile::Counts seen = before;
    // seen counts along with the print, so a new card that comes twice is NEW only the first time:
    // its count goes 0 to 1, then 1 to 2. Premium copies are neither marked nor counted.
    for (const auto& [id, premium] : cards)
        printed_.push_back({.card = data_->cards().get_card(id),
                            .premium = premium,
                            .is_new = !premium && seen[id]++ == 0});
    // Needs the complete list, and sets the tile pointers that print_out uses.
    lay_out_tray(room);
    // Stays set after a skipped print and would end this one at once.
    skipping_ = false;
    // Set before refresh, which locks the print and back buttons and shows skip and slot by it.
    busy_ = true;
    refresh();
    printing_ = start(print_out());
}

/// Card after card, all within a few seconds; every special one stops the machine.
Task<> CardPrinterView::print_out()
{
    lamp("● PRINTING…", BRIGHT_GOLD);
    // Never 0, as start_print returns early without cards; the gap divides by it.
    const size_t count = printed_.size();
    // 10 cards: gap .3, one card a step, flights of .4 seconds. 300 cards: gap .012, round(.034 /
    // .012) = 3 cards a step, flights of .12 seconds.
    const double gap = std::clamp(TOTAL_SECONDS / double(count), MIN_GAP, MAX_GAP);
    const size_t at_once = size_t(std::max(1.0, std::round(STEP_SECONDS / gap)));
    const double flight = std::clamp(3 * gap, .12, .4);
    for (size_t next = 0; next < count;) {
        const size_t first = next;
        bool special = false;
        // A step ends early at a special card, which makes that card the last of its step:
        // printed_[next - 1].
        while (next < count && next < first + at_once && !special)
            special = printed_[next++].fanfare() >= Rarity::GOLD;
        summary_->text(summary(next));
        // Once skipping, the loop runs to its end without waiting, and finish shows the cards.
        if (skipping_)
            continue;
        co_await next_frame();
        // The skip may have come during that frame.
        if (skipping_)
            continue;
        scroll_->to_child(*printed_[next - 1].tile);
        // Not awaited: a flight lasts longer than a gap, so several can be in the air together.
        for (size_t i = first; i < next; i++)
            start(fly(printed_[i].tile, printed_[i].premium, flight));
        if (special) {
            co_await celebrate(printed_[next - 1], flight, count < 30 ? 1 : .5);
        } else {
            app().sfx.play("card_flip");
            // The frame already spent in next_frame is taken off. Three cards at .012 wait .036 -
            // .017, about .019 seconds; a negative rest means no wait.
            co_await wait_or_skip(gap * double(next - first) - 1 / 60.0);
        }
    }
    finish();
}

Task<> CardPrinterView::wait_or_skip(double seconds)
{
    // Waits a frame at a time, so that a skip takes hold within about one frame. Zero or less does
    // not wait at all.
    for (double left = seconds; left > 0 && !skipping_; left -= 1 / 60.0)
        co_await wait(std::min(left, 1 / 60.0));
}

Task<> CardPrinterView::celebrate(Printed special, double flight, double hold_scale)
{
    const Rarity rarity = special.fanfare();
    const bool legend = rarity >= Rarity::LEGEND;
    // Gives the flying copy time to land. The tile is then shown here as well, whether or not fly
    // has got that far.
    co_await wait_or_skip(flight);
    special.tile->opacity(1);
    const Vec2 center = effects_->from_canvas(special.tile->canvas_center());
    RarityFx::burst(FxLayer(*effects_, 1), center, rarity, legend ? .85f : .6f, nullptr, legend);
    app().sfx.play(legend ? "draw_legend" : "draw_gold");
    // The premium lamp wins over the legend one, but burst, sound and hold still follow the rank.
    // A premium legend says PREMIUM and is held as long as a legend.
    if (special.premium)
        lamp("✦ PREMIUM ✦", PREMIUM);
    else
        lamp(legend ? "★ LEGEND ★" : "● GOLD!", rarity_tint(rarity));
    // A legend among 30 or more cards holds for 1.1 * .5 = .55 seconds.
    co_await wait_or_skip((legend ? LEGEND_HOLD : GOLD_HOLD) * hold_scale);
    lamp("● PRINTING…", BRIGHT_GOLD);
}

/// A place for every card, so that none moves when the next one comes. Few are as large as fits,
/// many as small as can be read.
void CardPrinterView::lay_out_tray(Vec2 room)
{
    room -= Vec2{TRAY_SIDES, TRAY_TOP};
    const int count = int(printed_.size());
    // Rounded up: 10 cards in 4 columns take 3 rows.
    const auto rows = [&](int columns) { return float((count + columns - 1) / columns); };
    // The width of a tile when so many share a row. There is one gap fewer than tiles, hence the
    // gap added to the room.
    const auto across = [&](int columns) {
        return (room.x + TRAY_GAP.x) / float(columns) - TRAY_GAP.x;
    };
    float width = 0;
    // Tries each number of columns and keeps the widest tile that fits both ways. For 10 cards in
    // 800 by 500, 5 columns allow 153.6 across and 175 by height, so 153.6; 4 columns need a third
    // row and allow only 110.
    for (int columns = 1; columns <= count; ++columns)
        width = std::max(
            width, std::min(across(columns),
                            ((room.y + TRAY_GAP.y) / rows(columns) - TRAY_GAP.y) / TILE_RATIO));
    // Too many to read at once: the height is given up and the tray scrolls. 800 across holds 7
    // columns of at least 96, which are then widened to 107.4 to fill the row.
    if (width < MIN_TILE)
        width = across(std::max(1, int((room.x + TRAY_GAP.x) / (MIN_TILE + TRAY_GAP.x))));
    // Rounded down, so that the last tile of a row is not pushed into the next one.
    width = std::floor(std::clamp(width, MIN_TILE, MAX_TILE));
    tile_size_ = {width, std::round(width * TILE_RATIO)};

    // Counted again, because the limits may have changed the width since the search. In the
    // example 808 / 161 gives 5 columns.
    const int columns = std::max(1, int((room.x + TRAY_GAP.x) / (width + TRAY_GAP.x)));
    const float height = rows(columns) * (tile_size_.y + TRAY_GAP.y) - TRAY_GAP.y;
    // Half of the spare height goes above the tray. Two rows of 206 with a gap of 28 are 440 high,
    // so 500 leaves 30 plus TRAY_TOP. A tray that scrolls gets just TRAY_TOP.
    above_tray_->min_height(TRAY_TOP + std::max(0.f, (room.y - height) / 2));
    for (int i = 0; i < count; ++i)
        add_tile(printed_[size_t(i)], i);
}

void CardPrinterView::add_tile(Printed& printed, int index)
{
    DeckTile& tile = tray_->add<DeckTile>(*printed.card, 0, tile_size_);
    printed.tile = &tile;
    // Invisible but already in the layout, so the place is taken before the card arrives.
    tile.opacity(0);
    // 12 up to a tile width of 108, growing with the tile to 19; a tile of 153 gets 17.
    const float text = std::round(12 * std::clamp(tile_size_.x / 108, 1.f, 1.6f));
    if (printed.is_new)
        add_ribbon(tile, "NEW", BRIGHT_GOLD, text)
            .place(TOP_RIGHT, {-text * 3.6f, -text, text * 3.6f, text * 1.45f});
    if (printed.premium) {
        tile.set_premium();
        add_ribbon(tile, "PREMIUM", PREMIUM, text)
            .place(BOTTOM_MIDDLE, {-text * 3.3f, -text * .35f, text * 6.6f, text * 1.45f});
    }
    // The index is the place in printed_, which show_detail also uses for its entries.
    tile.clicked.connect(this, [this, index](bool) {
        if (busy_)
            skip();
        else
            show_detail(index);
    });
    tile.zoomed.connect(this, [this, index] { show_detail(index); });
    tile.pointer_entered.connect(this, [this, &tile] {
        if (tile.opacity() <= 0) // still inside the machine
            return;
        text_->as_typed(CardTile::detail_text(tile.card()));
        text_scroll_->to_top();
    });
}

/// Out of the slot, then to its place in the tray.
Task<> CardPrinterView::fly(Weak<DeckTile> target, bool premium, double seconds)
{
    // Starts above the slot and transparent, then fades in while sliding down until its top edge
    // is at the slot.
    CardTile& copy = effects_->add<CardTile>(target->card(), 0, tile_size_);
    if (premium)
        copy.set_premium();
    const Vec2 slot = effects_->from_canvas(slot_->canvas_center());
    const Vec2 out = slot + Vec2{-tile_size_.x / 2, 0};
    copy.place({out.x, out.y - .6f * tile_size_.y, tile_size_.x, tile_size_.y}).opacity(0);
    const Weak<CardTile> flying(&copy);
    tween(copy).opacity(1, .2 * seconds);
    // .35 of the time to come out and .65 to fly: the two add up to the whole flight.
    co_await tween(copy).position(out, .35 * seconds);
    // finish may have freed the copy during the wait, so both are looked at again after each one.
    if (!flying || !target)
        co_return;
    // Read only now, since the tray may have scrolled while the card came out.
    const Vec2 end = effects_->from_canvas(target->to_canvas()({}));
    co_await tween(*flying).position(end, .65 * seconds, QUAD_IN_OUT);
    // Shown before the copy goes, so that the card does not blink.
    if (target)
        target->opacity(1);
    if (flying)
        flying->free();
}

void CardPrinterView::finish()
{
    // The last flights can outlast the loop, and after a skip most tiles may still be invisible.
    // Showing them here does not depend on any flight; fly notices through its weak pointers that
    // its copy is gone.
    for (const Printed& printed : printed_)
        printed.tile->opacity(1);
    effects_->each<CardTile>([](CardTile& flying) { flying.free(); });
    lamp("● DONE", READY);
    summary_->text(summary(printed_.size()));
    busy_ = false;
    refresh();
    tree().ignore_stray_presses(); // of whoever has hurried the machine: they would pay again
}

std::string CardPrinterView::summary(size_t shown) const
{
    battle::ByRarity<int> counts{};
    int premium = 0;
    for (size_t i = 0; i < shown; i++) {
        counts[size_t(printed_[i].card->rarity)]++;
        // A premium card is counted under its rarity too, so the parts can add up to more than the
        // cards shown.
        premium += printed_[i].premium;
    }
    profile::Texts parts;
    for (int i = int(Rarity::LEGEND); i >= 0; i--)
        if (counts[size_t(i)] > 0)
            parts.push_back(format("%s %d", battle::rarity_name(Rarity(i)), counts[size_t(i)]));
    if (premium > 0)
        parts.push_back(format(tr("✦プレミアム %d"), premium));
    return format(tr("%d / %d枚   %s"), shown, printed_.size(), base::join(parts, " / "));
}

// ---- Afterwards

void CardPrinterView::show_detail(int index)
{
    // Zooming a tile also leads here during a print, where the popup would give away cards still
    // to come.
    if (busy_)
        return;
    std::vector<CardEntry> entries;
    for (const Printed& printed : printed_)
        entries.push_back({.info = printed.tile->face().info()});
    // Made at the first use and kept; the entries are handed over anew at each opening.
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    detail_->open(std::move(entries), index);
}

void CardPrinterView::on_input(InputEvent& event)
{
    if (event.is_press() && busy_)
        skip();
}

void CardPrinterView::leave()
{
    // Going back during a print only hurries it. Once it has finished, going back leaves the page.
    if (busy_)
        skip();
    else
        back_pressed.emit();
}

} // namespace ui
