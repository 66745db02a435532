/*
 * Runs a visit to the shop on screen: lays out room, keeper and goods, and turns presses into
 * answers for the run. `ask` waits until `build` has made the parts, then either lets `reveal`
 * show a find or lays out the stock and waits for `answered`, which a purchase, a reroll or
 * leaving emits. The first press on a spot selects it, the next one buys. Spots refer to the stock
 * by index, so `place_spots` has to run before `refresh` fills them. Speech passes through
 * `say_line`, which also starts the wait for idle talk anew.
 */
#include "ui/run/shop_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rules/run_figures.h"
#include "run/shop/shop_scenes.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/speech_bubble.h"
#include "ui/look/text_styles.h"
#include "ui/run/relic_reveal.h"
#include "ui/run/run_hud.h"
#include "ui/run/shop_goods.h"
#include "ui/run/shop_room.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using run::Act;
using run::Pick;
using run::ShopItem;
using run::ShopKind;
using run::ShopTalk;

namespace {

constexpr int COLUMNS = 4, ROWS = 2, CELLS = COLUMNS * ROWS;
constexpr float CELL_MARGIN = 6;
constexpr float DETAIL_MARGIN = 16, ABOVE_BUTTONS = 14;
constexpr Color LETTERS = rgb(0x2c1c3a);

// No name gives an empty texture, for which ShopRoom paints its plain wall.
Texture picture(const std::string& name)
{
    return name.empty() ? Texture() : Texture::load("assets/" + name + ".png");
}

Rect place_of(const run::ShopConfig::Rect& sides)
{
    return {sides[0], sides[1], sides[2], sides[3]};
}

} // namespace

/// Breathes, answers when touched, and is glad of every coin.
class Keeper : public Fluent<Keeper, Picture> {
public:
    Signal<> touched;

    Keeper(Texture art, const Rect& place) : Fluent(std::move(art)), place_(place)
    {
        // With the pivot at the middle of the lower edge, breathing stretches the keeper upwards
        // and the feet stay put.
        this->place(place).pointer(Pointer::TAKE).cursor(Cursor::HAND).pivot({.5f, 1});
        name("keeper");
    }
    // Both heights come from the fixed place, so hops in quick succession do not drift.
    void hop() { tween(*this).y(place_.y - 14, .11, QUAD_OUT).then().y(place_.y, .2, BOUNCE_OUT); }

protected:
    void build() override
    {
        tween(*this).scale({1, 1.012f}, 1.9, SINE_IN_OUT).then().scale(1, 1.9, SINE_IN_OUT).loop();
    }
    void on_input(InputEvent& event) override
    {
        if (!event.is_press())
            return;
        event.take();
        touched.emit();
    }

private:
    Rect place_;
};

// Runs through without a pause, so once `ask` sees `sheet_` the other parts exist too. What is
// added later lies in front: the room first, then the sheet with the goods.
void ShopView::build()
{
    fill().pointer(Pointer::TAKE);
    hear_early_input(true);
    const auto& layout = config().layout;
    add<ShopRoom>(run_.shop.type, picture(type().background));
    sheet_ = &add<Sheet>();
    add_keeper();

    Box board;
    board.fill = {rgb(0x9a6038), rgb(0x5e3420)};
    board.border = 3;
    board.border_color = GOLD;
    board.radius = 10;
    board.margin = {20, 8};
    board.shadow = {SHADOW, {0, 5}, 8};
    Panel& sign = sheet_->add<Panel>(board);
    sign.place(place_of(layout.sign));
    sign.add<Label>(type().name, title_style(42)).align(CENTER).shrink_to(20);

    grid_ = &sheet_->add<Control>();
    grid_->place(place_of(config().layout.grid));
    add_status();
    add_buttons();

    bubble_ = &sheet_->add<SpeechBubble>(SpeechBubble::DOWN, 18);
    bubble_->place(place_of(layout.bubble)).hide();
    bubble_->name("bubble");
    Box paper;
    paper.fill = PAPER;
    paper.border = 3;
    paper.border_color = rgb(0xd9a441);
    paper.radius = 12;
    paper.margin = {DETAIL_MARGIN, 12};
    paper.shadow = {SHADOW, {0, 6}, 12};
    detail_ = &sheet_->add<Panel>(paper);
    // Depth 5 lifts the paper above the goods. It ignores the pointer, so it does not get in the
    // way of the hovering that opened it.
    detail_->name("detail").depth(5).hide().pointer(Pointer::IGNORE);
    detail_text_ = &detail_->add<RichText>().style(
        {.size = 15, .weight = 600, .color = LETTERS, .line_gap = 2},
        {.size = 17, .weight = 900, .color = LETTERS, .line_gap = 2});
    // On the counter, where it hides neither goods nor the keeper's face.
    const Rect left = place_of(layout.reroll), right = place_of(layout.leave);
    // Spans both buttons and the gap between them; the text gets this less the margin on either
    // side.
    const float width = right.right() - left.x;
    detail_text_->wrap(Wrap::PHRASES).min_width(width - 2 * DETAIL_MARGIN);
    // With a height of 0 and END the lower edge stays 14 above the buttons, and longer text grows
    // upwards.
    detail_->place({left.x, left.y - ABOVE_BUTTONS, width, 0}).keep(BEGIN, END);
}

void ShopView::add_keeper()
{
    keeper_ = &sheet_->add<Keeper>(picture(type().keeper_art), place_of(config().layout.keeper));
    keeper_->touched.connect(this, [this] {
        select(nullptr);
        say(ShopTalk::TOUCH);
    });
    // Added after the keeper, so that it stands in front.
    sheet_->add<ShopRoom::Counter>(run_.shop.type).fill();
}

void ShopView::add_status()
{
    const Rect place = place_of(config().layout.status);
    Box plate;
    plate.fill = {rgb(0x2c2968), rgb(0x151240)};
    plate.border = 2;
    plate.border_color = GOLD;
    plate.radius = 8;
    plate.margin = {18, 4};
    Row& row = sheet_->add<Panel>(plate).place(place).add<Row>(24);
    hp_ = &row.add<Label>("", strong_style(20, LIFE));
    // Empty until the first `refresh`, where `count_money` writes it.
    money_ = &row.add<Label>("", strong_style(20, BRIGHT_GOLD));
    money_->name("money");
    hud_ = &sheet_->add<RunHud>(run_, *this);
    const float left = place.right() + 12;
    // The relics may reach up to 12 before the reroll button: with the plate ending at 300 and the
    // button at 760 they start at 312 and have 436.
    hud_->place({left, place.y + 4, 0, 0})
        .most_width(place_of(config().layout.reroll).x - 12 - left);
}

void ShopView::add_buttons()
{
    reroll_ =
        &sheet_->add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 16));
    reroll_->name("reroll").place(place_of(config().layout.reroll));
    reroll_->pressed.connect(this, &ShopView::press_reroll);
    Button& leave = sheet_->add<Button>(
        "店を出る", RaisedButtonStyle::look(RaisedButtonStyle::END_TURN, TEXT, 21));
    leave.name("leave").place(place_of(config().layout.leave));
    // Leaving is told by an answer without picks.
    leave.pressed.connect(this, [this] { answered.emit({}); });
}

// ---- The goods

/// Cards and bounties have whole places. Where relics and marks meet and there are too many for the
/// others, some of them share one.
void ShopView::place_spots()
{
    // Both pointers are cleared before the spots behind them are freed. `pointed_` goes first
    // because `select` ends in `show_detail`, which would otherwise describe the old spot.
    pointed_ = nullptr;
    select(nullptr);
    grid_->free_children();
    spots_.clear();
    const std::vector<ShopItem>& items = run_.shop.items;
    const auto count = [&](ShopKind kind) {
        return int(std::count_if(items.begin(), items.end(),
                                 [&](const ShopItem& item) { return item.kind == kind; }));
    };
    // Cards keep as many places as the shop's type lists rarities even if fewer are in stock, so a
    // missing card does not move the goods after them.
    const int reserved = std::max(count(ShopKind::CARD), int(type().cards.rarities.size()));
    const int first = reserved + count(ShopKind::BOUNTY);
    const int marks = count(ShopKind::MARK), above = count(ShopKind::RELIC) + count(ShopKind::BOX);
    const bool meet = count(ShopKind::RELIC) > 0 && marks > 0;
    // As many places are shared as the grid lacks, as far as there are partners for it. With 4
    // places for cards, 3 relics and 3 marks, 4 + 3 + 3 - 8 makes 2 pairs.
    const int pairs = std::clamp(first + above + marks - CELLS, 0, std::min(above, marks));
    const Vec2 cell{place_of(config().layout.grid).w / COLUMNS,
                    place_of(config().layout.grid).h / ROWS};

    // Marks start `pairs` places before relics and boxes end. In the example relics take places 4,
    // 5 and 6 and marks 5, 6 and 7, so 5 and 6 are shared.
    int cards = 0, bounties = reserved, next = first, next_mark = first + above - pairs;
    const auto add_spot = [&](int index, int place, int half) {
        // What lies beyond the 8 places gets no spot, so an index in `spots_` need not be the
        // index of the item.
        if (place >= CELLS)
            return;
        Rect room{cell.x * float(place % COLUMNS), cell.y * float(place / COLUMNS), cell.x, cell.y};
        // -1 stands for a whole place, 0 for the upper half, 1 for the lower.
        if (half >= 0) {
            room.h /= 2;
            room.y += room.h * float(half);
        }
        // The pick carries the index in the stock, and a purchase hands it back in the answer.
        ShopSpot& spot = grid_->add<ShopSpot>(Pick{index}, room.shrunk(CELL_MARGIN));
        spot.name(format("item%d", index));
        spot.pressed.connect(this, [this, &spot] { press(spot); });
        spot.pointer_entered.connect(this, [this, &spot] { point_at(&spot); });
        spot.pointer_left.connect(this, [this] { point_at(nullptr); });
        if (items[size_t(index)].kind == ShopKind::CARD) {
            spot.enable_zoom();
            spot.zoom_pressed.connect(this, [this, &spot] { zoom(spot); });
        }
        spots_.push_back(&spot);
    };
    // Without halves, boxes come last.
    for (const bool boxes : {false, true})
        for (int i = 0; i < int(items.size()); ++i) {
            const ShopKind kind = items[size_t(i)].kind;
            // The first pass leaves the boxes out and the second takes nothing else. Where places
            // are shared, boxes therefore stand at the end of the relics' row and are the first to
            // be halved.
            if ((kind == ShopKind::BOX) != boxes)
                continue;
            if (kind == ShopKind::CARD)
                add_spot(i, cards++, -1);
            else if (kind == ShopKind::BOUNTY)
                add_spot(i, bounties++, -1);
            else if (!meet)
                add_spot(i, next++, -1);
            else if (kind == ShopKind::MARK) {
                // Past the places of relics and boxes a mark has the place to itself.
                add_spot(i, next_mark, next_mark < first + above ? 1 : -1);
                ++next_mark;
            } else if (kind != ShopKind::SALE) {
                // A sale gets no spot where relics and marks meet.
                add_spot(i, next, next < first + above - pairs ? -1 : 0);
                ++next;
            }
        }
}

void ShopView::refresh()
{
    const run::RunFigures figures(run_);
    hp_->text(format("HP %d / %d", figures.current_hp(), figures.max_hp()));
    count_money();
    hud_->refresh();
    for (ShopSpot* spot : spots_)
        ShopGoods(run_).show(*spot, item(*spot), run_.state.money);

    const run::ShopStock& shop = run_.shop;
    reroll_->visible(shop.has_cards());
    reroll_->enabled(shop.can_reroll());
    // 0 means none left, less than 0 no limit, and more than 0 how many remain.
    reroll_->text(
        shop.rerolls == 0 ? tr("並べ直し済み")
        : shop.rerolls < 0
            ? format_named(tr("カードを並べ直す\n◎{price}"), {{"price", shop.reroll_price}})
            : format_named(tr("カードを並べ直す\n◎{price}(あと{left}回)"),
                           {{"price", shop.reroll_price}, {"left", shop.rerolls}}));
    const Color caption = shop.reroll_price > run_.state.money ? ShopGoods::TOO_DEAR : TEXT;
    // The three states change together, so that hovering does not bring the other colour back.
    reroll_->relook([&](ButtonLook& look) {
        for (ButtonLook::State* state : {&look.normal, &look.hover, &look.pressed})
            state->text = caption;
    });
    // The purse may have changed, and with it what the paper says is lacking.
    show_detail();
}

Task<run::Answer> ShopView::ask(const run::Moment& now)
{
    while (!sheet_)
        co_await next_frame(); // until then it has no parts
    // A find is shown over the shelf as it stands: the spots are not laid out again.
    if (now.as<run::RelicOrMoney>())
        co_return co_await reveal(now);
    place_spots();
    refresh();
    // A moment that is no find has to be a ShopOpen. A line it brings along goes before one picked
    // by its talk.
    const run::ShopOpen& open = *now.as<run::ShopOpen>();
    if (!open.line.empty())
        say_line(open.line);
    else
        say(open.talk);
    tree().ignore_stray_presses(); // they would pay for what lies there now
    std::optional<run::Answer> answer = co_await answered;
    co_return std::move(*answer);
}

Task<run::Answer> ShopView::reveal(const run::Moment& now)
{
    const run::RelicOrMoney found = *now.as<run::RelicOrMoney>();
    select(nullptr);
    refresh();
    if (!found.boxed)
        say(ShopTalk::BOUNTY);
    const ShopGoods goods(run_);
    RelicReveal::Options options{.relic = *run::RunFigures(run_).find_relic(found.relic),
                                 .money = found.money};
    // A box hands over its closed and its open picture; for a bounty's reward both stay unset.
    if (found.boxed) {
        options.closed = goods.box_picture(false);
        options.opened = goods.box_picture(true);
    }
    RelicReveal& popup = add<RelicReveal>(std::move(options));
    const std::optional<Act> act = co_await popup.answered;
    popup.free();
    run::Answer answer;
    // The choice made in the popup travels as the act of a pick with index 0.
    answer.picks.push_back({0, *act});
    co_return answer;
}

// ---- What the player does

void ShopView::press(ShopSpot& spot)
{
    if (selected_ != &spot) {
        app().sfx.play("card_flip");
        select(&spot);
        return;
    }
    // A blocked thing stays selected, so the paper goes on telling the reason.
    const ShopGoods::Block block = ShopGoods(run_).block(item(spot), run_.state.money);
    if (block != ShopGoods::Block::NONE) {
        app().sfx.play("card_flip");
        if (block == ShopGoods::Block::POOR)
            say(ShopTalk::POOR);
        spot.shake();
        return;
    }
    run::Answer answer;
    answer.picks.push_back(spot.item());
    select(nullptr);
    // Comes before the answer is sent, while the spot still shows the thing whose picture is to
    // fly.
    if (const ShopKind kind = item(spot).kind; kind == ShopKind::CARD || kind == ShopKind::RELIC)
        fly_home(spot);
    answered.emit(answer);
}

void ShopView::fly_home(ShopSpot& spot)
{
    const Control* home = hud_->find(item(spot).kind == ShopKind::CARD ? "deck" : "relics");
    // The spot is placed within the grid and the flying picture within the sheet, so the grid's
    // position is added.
    const Rect from = spot.rect().moved(grid_->position());
    // Half the size is taken off to bring centre upon centre: a home at 600, 40 and a picture of
    // 200 × 260 give 500, -90.
    const Vec2 to = sheet_->from_canvas(home->canvas_center()) - from.size() / 2;
    Picture& flying = sheet_->add<Picture>(spot.picture(), Stretch::FILL);
    flying.place(from).depth(6);
    tween(flying).position(to, .45, QUAD_IN).scale(.15f, .45, QUAD_IN).free();
}

void ShopView::count_money()
{
    // The order matters: `to` reads the sum that the exchange has just stored. A negative `from`
    // means that no sum has been shown yet, and the new one appears without counting.
    const int from = std::exchange(shown_money_, run_.state.money), to = shown_money_;
    money_->text(ShopGoods::price_text(from < 0 ? to : from));
    if (from >= 0 && from != to)
        tween(*money_).run(
            .4,
            [this, from, to](float done) {
                // On the way from 100 to 60 a `done` of .5 shows 80.
                money_->text(
                    ShopGoods::price_text(int(std::lround(mix(float(from), float(to), done)))));
            },
            QUAD_OUT);
}

void ShopView::press_reroll()
{
    // Without the money no answer is sent, and `ask` goes on waiting.
    if (run_.shop.reroll_price > run_.state.money) {
        app().sfx.play("card_flip");
        say(ShopTalk::POOR);
        return;
    }
    run::Answer answer;
    answer.picks.push_back({0, Act::REROLL});
    select(nullptr);
    answered.emit(answer);
}

void ShopView::select(ShopSpot* spot)
{
    if (selected_)
        selected_->selected(false);
    selected_ = spot;
    if (selected_)
        selected_->selected(true);
    show_detail();
}

void ShopView::point_at(const ShopSpot* spot)
{
    pointed_ = spot;
    show_detail();
}

void ShopView::show_detail()
{
    // Hovering goes before selection. While another spot is pointed at, the paper tells of that
    // one and counts it as not chosen.
    const ShopSpot* const spot = pointed_ ? pointed_ : selected_;
    detail_->visible(spot != nullptr);
    if (spot)
        detail_text_->text(
            ShopGoods(run_).detail(item(*spot), run_.state.money, spot == selected_));
}

void ShopView::zoom(const ShopSpot& spot)
{
    const battle::BattleData& data = *run_.data->battle;
    std::vector<CardEntry> entries;
    int at = 0;
    for (const ShopItem& item : run_.shop.items)
        if (item.kind == ShopKind::CARD) {
            // Compared by address, so two equal cards are told apart. `at` counts cards and not
            // items: in card, relic, card the last one is 1.
            if (&item == &this->item(spot))
                at = int(entries.size());
            entries.push_back({.info = card_info(*data.cards.get_card(item.id), item.marks)});
        }
    // Made at the first zoom and used again; it is brought to the front because other popups may
    // have been added since.
    if (!cards_)
        cards_ = &add<CardDetailPopup>();
    cards_->to_front();
    cards_->open(std::move(entries), at);
}

void ShopView::on_input(InputEvent& event)
{
    // Spots and keeper take their own presses; one that arrives here clears the selection.
    if (event.is_press())
        select(nullptr);
}

// ---- The keeper

void ShopView::on_early_input(InputEvent& event)
{
    // A press or a key starts a running wait over, but does not begin one where none runs.
    if (!idle_.running() || !(event.is_press() || event.kind == InputEvent::KEY_PRESS))
        return;
    idle_.stop();
    idle_ = start(idle());
}

void ShopView::say(ShopTalk talk)
{
    if (talk != ShopTalk::NONE && talk != ShopTalk::IDLE && talk != ShopTalk::ENTER &&
        talk != ShopTalk::POOR)
        keeper_->hop();
    say_line(type().pick_line(talk, base::cosmetic_random(), last_line_));
}

void ShopView::say_line(const std::string& line)
{
    // Without a line the bubble stays as it is and no new wait begins.
    if (line.empty())
        return;
    last_line_ = line;
    bubble_->show();
    bubble_->say(line);
    tween(*bubble_).scale(1, .12, BACK_OUT).from(Vec2{.9f, .9f});
    idle_.stop();
    idle_ = start(idle());
}

// One wait and one remark. If a line is found, `say_line` starts the next round, so the keeper
// goes on talking to a player who does nothing.
Task<> ShopView::idle()
{
    co_await wait(config().idle_sec);
    say(ShopTalk::IDLE);
}

} // namespace ui
