/*
 * Lets the player take one of several prizes, as a coroutine that ends in an answer. ask copies
 * the scene, builds the page and waits a frame; then it either turns the plates over in order or
 * has a chest opened, and last it waits for confirm or decline. Plates and chests both put their
 * choice into chosen_, an index into scene_.prizes. ready_ divides watching from choosing: while
 * it is false a press hurries pace_, while it is true a plate can be chosen.
 */
#include "ui/run/lottery_view.h"

#include "base/format.h"
#include "base/text.h"
#include "kit/drawing/text_layout.h"
#include "ui/app.h"
#include "ui/card/card_text.h"
#include "ui/card/prize_text.h"
#include "ui/card/prize_tile.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/color_code.h"
#include "ui/look/palette.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/readable.h"
#include "ui/look/settings_corner.h"
#include "ui/look/text_styles.h"
#include "ui/run/chest_rack.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr float GAP = 28, PLATE_GAP = 20, MIN_WIDTH = 156, MAX_WIDTH = 300, HEIGHT = 358;
// Seven of the narrowest still fit: 7 × 156 plus 6 gaps of 28 makes 1260 of the 1280 across. Eight
// would need 1444.
constexpr size_t MOST_IN_SIGHT = 7; // more than that scroll
constexpr Rect PLATES{508, 146, 748, PrizeTile::TALL_SIZE.y};
constexpr float PLATES_MIDDLE = 880, CHESTS_MIDDLE = 890;
constexpr Vec2 HINT{740, 54}, BUTTON{300, 58};

struct Show {
    double pause; // after it was turned over
    const char* sound;
    const char* banner;
};
// Indexed by the number of the Rarity without a range check, so the rows must keep the order of
// that enum, and a new rarity needs a row here.
constexpr Show SHOWS[] = {{.25, nullptr, nullptr},
                          {.35, "draw_silver", nullptr},
                          {.6, "draw_gold", "GOLD!"},
                          {1.0, "draw_legend", "★ LEGEND ★"},
                          {.3, nullptr, nullptr}};

} // namespace

/// One prize, face down until it is turned over.
class LotteryView::Plate : public Fluent<Plate> {
public:
    Signal<> taken;

    Plate(Vec2 size, PrizeTile::Form form) : tile_(add<PrizeTile>(form))
    {
        min_size(size).pointer(Pointer::TAKE).cursor(Cursor::HAND);
        tile_.fill()
            .pointer(Pointer::IGNORE)
            .box({.fill = CLOTH,
                  .border = 2,
                  .border_color = QUIET_LINE,
                  .radius = 12,
                  .shadow = {SHADOW, {0, 6}, 10}});
        tile_.add<Label>("？", strong_style(72, WHITE.with_alpha(.35f))).align(CENTER);
    }
    PrizeTile& tile() { return tile_; }

protected:
    void on_input(InputEvent& event) override
    {
        // Counts on release and over the plate, so a press can be called off by sliding away.
        if (event.is_release() && contains(event.point))
            taken.emit();
        if (event.kind != InputEvent::WHEEL) // scrolls the row
            event.take();
    }
    void on_hover(bool hovered) override { tween(tile_).scale(hovered ? 1.03f : 1, .1); }

private:
    PrizeTile& tile_;
};

Task<run::Answer> LotteryView::ask(const run::Moment& moment)
{
    // The moment must hold a PrizePick, as the result is dereferenced unchecked.
    scene_ = *moment.as<run::PrizePick>();
    pace_.instant(scene_.seen);
    lay_out();
    co_await next_frame(); // until then nothing has a size
    if (scene_.face_down)
        co_await open_chests();
    else
        co_await turn_all();
    tree().ignore_stray_presses(); // of whoever has hurried the prizes
    run::Answer answer;
    // 0 stands for confirm, the first signal in the list. Decline leaves picks empty, which tells
    // it from a choice. With chests this is the second press of confirm; the first one opened the
    // chest.
    if (co_await first_of(confirm_->pressed, decline_->pressed) == 0)
        answer.picks.push_back({chosen_});
    co_return answer;
}

// ---- What is on the screen

float LotteryView::middle() const
{
    return scene_.face_down ? CHESTS_MIDDLE : many() ? 640 : PLATES_MIDDLE;
}

void LotteryView::lay_out()
{
    fill().pointer(Pointer::TAKE).depth(40);
    if (many())
        add<ColorRect>(NIGHT_SKY.with_alpha(.72f)).fill();
    else
        add<ColorRect>(Fill{NIGHT_SKY.with_alpha(.67f), NIGHT_SKY.with_alpha(0)})
            .span({0, 0, 1, .24f});
    page_ = &add<Sheet>();
    if (scene_.face_down)
        add_rack();
    else
        add_plates();
    add_words();
    add_buttons();
}

void LotteryView::add_words()
{
    const float top = scene_.face_down ? 16 : many() ? 46 : 28;
    const float right = 1280 - SETTINGS_CORNER.x; // a long title gives way to that button
    TextStyle title = title_style(many() ? 34 : 44);
    title.outline = 8;
    // Shrinks the title, to 24 at the least, before its width is measured. It is then centred on
    // middle() unless its end would pass right; in that case it moves left to end there.
    title.size = fitting_size(scene_.title, title, many() ? 1000 : right - 510, 24);
    const float width = text_width(scene_.title, title);
    page_->add<Label>()
        .as_typed(scene_.title)
        .style(title)
        .place({std::min(middle() - width / 2, right - width), top, width, 56});
    hint_ = &page_->add<RichText>().align(CENTER).wrap(Wrap::PHRASES);
    hint_->name("hint").place({middle() - HINT.x / 2, top + 69, HINT.x, HINT.y});
    say(escape_markup(scene_.hint));
    banner_ = &page_->add<Label>("", title_style(42));
    banner_->align(CENTER).opacity(0).depth(3).place({middle() - 370, top + 62, 740, 52});
}

/// In place of the hint, in letters as large as there is room for.
void LotteryView::say(const std::string& markup)
{
    TextStyle style = strong_style(std::round(readable(18)));
    // Measured without tags and as if every letter were strong, so that a hint that is bold
    // throughout fits as well. plain is copied afterwards to share the size found.
    style.size = fitting_size(plain_text(markup), style, {.width = HINT.x, .wrap = Wrap::PHRASES},
                              HINT.y, 12);
    TextStyle plain = style;
    plain.weight = 500;
    hint_->style(plain, style).text(markup);
}

void LotteryView::add_plates()
{
    const size_t count = scene_.prizes.size();
    Vec2 size = PrizeTile::TALL_SIZE;
    Row* row = nullptr;
    if (many()) {
        // Shares out 1200 after the gaps: four prizes get (1200 - 84) / 4 = 279 each. Seven would
        // get 147, so the clamp widens them to 156.
        const float room = (1280 - 80 - GAP * float(count - 1)) / float(count);
        size = {std::clamp(room, MIN_WIDTH, MAX_WIDTH), HEIGHT};
        const bool scrolls = count > MOST_IN_SIGHT;
        ScrollArea& area = page_->add<ScrollArea>(
            ScrollAxis::NONE, scrolls ? ScrollAxis::BAR : ScrollAxis::HIDDEN_BAR);
        area.place(scrolls ? Rect{20, 148, 1240, 388} : Rect{0, 148, 1280, 372});
        shelf_ = &area;
        row = scrolls ? &area.add<Margin>(Sides(20, 8)).add<Row>(14)
                      : &area.add<Center>().add<Row>(GAP);
    } else {
        row = &page_->add<Row>(PLATE_GAP).align(CENTER);
        shelf_ = row;
        row->place(PLATES);
    }
    const PrizeTile::Form form = !many()        ? PrizeTile::Form::TALL
                                 : size.x < 280 ? PrizeTile::Form::SLIM
                                                : PrizeTile::Form::USUAL;
    for (size_t i = 0; i < count; ++i) {
        Plate& plate = row->add<Plate>(size, form);
        plate.name("prize" + std::to_string(i));
        plate.taken.connect(this, [this, i] { choose(int(i)); });
        plates_.push_back(&plate);
    }
}

void LotteryView::add_rack()
{
    rack_ = &page_->add<ChestRack>(int(scene_.prizes.size()));
    shelf_ = rack_;
    // confirm_ is still null at this point. The handler reads it when the signal comes, after
    // add_buttons has made it.
    rack_->chosen.connect(this, [this] {
        chosen_ = rack_->choice();
        confirm_->enabled(true);
    });
}

Rect LotteryView::button_place(float aside) const
{
    // Buttons are 300 wide, so asides of -160 and 160 leave 20 between them: around 890 they span
    // 580 to 880 and 900 to 1200.
    return {middle() + aside - BUTTON.x / 2, many() ? 548.f : 634.f, BUTTON.x, BUTTON.y};
}

void LotteryView::add_buttons()
{
    confirm_ = &page_->add<Button>(scene_.face_down ? "この宝箱を開ける" : "これにする",
                                   RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    confirm_->enabled(false).visible(scene_.face_down).name("confirm");
    confirm_->place(button_place(0));
    decline_ = &page_->add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 22));
    decline_->as_typed(scene_.decline).hide().name("decline");
    decline_->place(button_place(-160));
    skip_ = &page_->add<Button>("スキップ",
                                RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 18));
    skip_->visible(!scene_.face_down && !scene_.seen).name("skip").place({1080, 640, 160, 44});
    skip_->pressed.connect(this, [this] { pace_.skipping(true); });
}

void LotteryView::offer_way_out()
{
    if (scene_.decline.empty())
        return;
    confirm_->place(button_place(160));
    decline_->show();
}

// ---- Turning them over

Task<> LotteryView::turn_all()
{
    for (int i = 0; i < int(plates_.size()); ++i) {
        co_await pace_.wait_or_skip(.25);
        // Asked anew for each prize, so that a press midway can silence those still to come.
        // Unhurried, a prize with a pause of 1.0 takes 1.25 seconds in all.
        reveal(i, !pace_.hurried());
        co_await pace_.wait_or_skip(SHOWS[size_t(describe(scene_.prizes[size_t(i)]).rarity)].pause);
    }
    ready_ = true;
    skip_->hide();
    confirm_->show();
}

void LotteryView::reveal(int index, bool with_effects)
{
    Plate& plate = *plates_[size_t(index)];
    const run::Prize& prize = scene_.prizes[size_t(index)];
    const PrizeText text = describe(prize);
    plate.tile().show_prize(prize);
    // text is copied into the handler, which outlives this call. Whether the tile had to cut its
    // text is asked on entering, and the full wording is offered only then.
    plate.pointer_entered.connect(this, [&plate, text] {
        plate.tooltip(plate.tile().text_cut() ? text.name + "\n" + text.text : std::string());
    });
    if (!with_effects)
        return;
    app().sfx.play("card_flip");
    plate.tile().scale(.6f);
    tween(plate.tile()).scale(1, .2, BACK_OUT);
    celebrate(plate.canvas_center(), text.rarity);
}

void LotteryView::celebrate(Vec2 canvas_point, Rarity rarity)
{
    const Show& show = SHOWS[size_t(rarity)];
    if (show.sound)
        app().sfx.play(show.sound);
    if (RarityFx::has_fx(rarity))
        RarityFx::burst(FxLayer(*page_, 1.6f), page_->from_canvas(canvas_point), rarity, 1, shelf_,
                        rarity == Rarity::LEGEND);
    // The banner stands for .3 and fades for .6; the hint starts to return after the same .9, so
    // the two are not read on top of each other. Change these times together.
    if (show.banner) {
        banner_->text(show.banner).color(mix(rarity_tint(rarity), WHITE, .35f)).opacity(1);
        tween(*banner_).pause(.3).then().opacity(0, .6);
        hint_->opacity(0);
        tween(*hint_).pause(.9).then().opacity(1, .3);
    }
}

void LotteryView::choose(int index)
{
    if (!ready_)
        return;
    chosen_ = index;
    app().sfx.play("select");
    confirm_->enabled(true);
    const PrizeTile::State other = many() ? PrizeTile::State::PASSED_OVER : PrizeTile::State::OPEN;
    // Every tile is set anew, so a changed choice also resets the one chosen before.
    for (int i = 0; i < int(plates_.size()); ++i)
        plates_[size_t(i)]->tile().state(i == index ? PrizeTile::State::CHOSEN : other);
}

// ---- Opening a chest

Task<> LotteryView::open_chests()
{
    // True while a chest is being picked, so that presses hurry nothing yet. It goes false for the
    // straining, which a press may cut short, and true again once the lid is open.
    ready_ = true;
    co_await confirm_->pressed;
    // chosen_ starts at -1, but confirm is enabled by the rack's signal, which sets it first. So
    // it is an index by now.
    const run::Prize& prize = scene_.prizes[size_t(chosen_)];
    const Rarity rarity = describe(prize).rarity;
    ready_ = false;
    confirm_->enabled(false);
    co_await first_of(rack_->strain(rarity), pace_.skipping_began);
    app().sfx.play("chest_open");
    rack_->open(chosen_, prize);
    celebrate(rack_->prize_center(), rarity);
    explain(chosen_);
    // Not awaited: the other chests open by themselves while the button is already live for the
    // press that ask waits for.
    start(open_others());
    ready_ = true;
    confirm_->text("受け取る").enabled(true);
    if (prize.kind != run::PrizeKind::MONEY)
        offer_way_out();
}

Task<> LotteryView::open_others()
{
    co_await pace_.wait_or_skip(.3);
    for (int i = 0; i < int(scene_.prizes.size()); ++i)
        if (i != chosen_)
            rack_->open(i, scene_.prizes[size_t(i)]);
    // Connected last, because explain names the prize, and pointing at a chest that is still shut
    // would give it away. A negative index means none is pointed at and brings back the player's
    // own prize.
    rack_->pointed_at.connect(this, [this](int index) { explain(index < 0 ? chosen_ : index); });
}

void LotteryView::explain(int index)
{
    const run::Prize& prize = scene_.prizes[size_t(index)];
    const PrizeText text = describe(prize);
    const Color color = rarity_tint(text.rarity);
    std::string markup =
        format("[b][color=%s]%s[/color]　[color=%s]%s[/color]", color_code(mix(color, WHITE, .3f)),
               prize_rank(prize), color_code(mix(color, WHITE, .7f)), escape_markup(text.name));
    if (prize.kind != run::PrizeKind::MONEY) {
        // A card that is not found, or has no effects to tell, falls back to the prize's own text,
        // put on one line.
        const battle::CardDef* const card =
            prize.kind == run::PrizeKind::CARD ? app().data->cards.known_card(prize.id) : nullptr;
        // There is little room.
        const std::string effect = card && !CardText::effects(*card).empty()
                                       ? CardText::in_line(*card)
                                       : base::replace_all(text.text, "\n", " ");
        // An effect of up to 740 at size 18 gets a line of its own. A longer one runs on behind
        // the name, to use up the rest of that line before it wraps.
        const bool is_short = text_width(effect, strong_style(18)) <= HINT.x;
        markup += (is_short ? "\n" : "　") + escape_markup(effect);
    }
    say(markup + "[/b]");
}

/// A press beside the prizes hurries them.
void LotteryView::on_input(InputEvent& event)
{
    if (event.is_press() && !ready_)
        pace_.skipping(true);
    event.take();
}

} // namespace ui
