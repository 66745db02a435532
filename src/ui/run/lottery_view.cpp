#include "ui/run/lottery_view.h"

#include "ui/app.h"
#include "ui/card/prize_tile.h"
#include "ui/fx/light_shaft.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/chest_picture.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr Vec2 TILE_SIZE{300, 358};
constexpr float GAP = 28, MIN_WIDTH = 160;
constexpr int MOST_IN_SIGHT = 7; // more than that scroll

struct Show {
    double pause; // after it was turned over
    const char* sound;
    const char* banner;
};
constexpr Show SHOWS[] = {{.25, nullptr, nullptr},
                          {.35, "draw_silver", nullptr},
                          {.6, "draw_gold", "GOLD!"},
                          {1.0, "draw_legend", "★ LEGEND ★"},
                          {.3, nullptr, nullptr}};

} // namespace

/// One prize, or the chest around it.
class LotteryView::Slot : public Fluent<Slot> {
public:
    Signal<> taken;

    Slot(Vec2 size, bool chest) : tile_(add<PrizeTile>(size.x < 280)), chest_(chest)
    {
        min_size(size).pointer(Pointer::TAKE).cursor(Cursor::HAND);
        tile_.fill().pointer(Pointer::IGNORE);
        close(false);
    }
    PrizeTile& tile() { return tile_; }
    void close(bool chosen)
    {
        tile_.free_children();
        const Color wood = chest_ ? rgb(0x2a1d10) : rgb(0x22244a);
        Box box{.fill = {wood.lightened(.12f), wood},
                .border = 3,
                .border_color = chest_ ? rgb(0x8c6633) : rgb(0x666e88),
                .radius = 12,
                .margin = 14,
                .shadow = {SHADOW, {0, 6}, 10}};
        if (chosen) {
            box.border = 4;
            box.border_color = BRIGHT_GOLD;
            box.glow = {GOLD.with_alpha(.6f), {}, 18};
        }
        tile_.box(box).tint(WHITE);
        if (!chest_)
            tile_.add<Label>("？", strong_style(72, WHITE.with_alpha(.35f))).align(CENTER);
        else if (const Texture picture = chest_picture("legend", false))
            tile_.add<Picture>(picture);
        else
            tile_.add<Label>("宝箱", strong_style(44, BRIGHT_GOLD)).align(CENTER);
    }

protected:
    void on_input(InputEvent& event) override
    {
        if (event.is_release() && contains(event.point))
            taken.emit();
        if (event.kind != InputEvent::WHEEL) // scrolls the row
            event.take();
    }
    void on_hover(bool hovered) override { tween(tile_).scale(hovered ? 1.03f : 1, .1); }

private:
    PrizeTile& tile_;
    bool chest_;
};

Task<run::Answer> LotteryView::ask(const run::Moment& moment)
{
    scene_ = *moment.as<run::PrizePick>();
    pace_.instant(scene_.seen);
    lay_out();
    co_await next_frame(); // until then nothing has a size
    if (!scene_.face_down)
        co_await turn_all();
    ready_ = true;
    skip_->hide();
    confirm_->show();
    const std::optional<int> index = co_await answered_;
    run::Answer answer;
    if (*index >= 0)
        answer.picks.push_back({*index});
    co_return answer;
}

void LotteryView::lay_out()
{
    fill().pointer(Pointer::TAKE).depth(40);
    add<NightGround>().pointer(Pointer::IGNORE);
    page_ = &add<Sheet>();
    page_->add<Label>()
        .as_typed(scene_.title)
        .style(title_style(34))
        .align(CENTER)
        .place({0, 56, 1280, 46});
    hint_ = &page_->add<Label>().as_typed(scene_.hint);
    hint_->style(body_style(18, SECOND_TEXT)).align(CENTER).place({0, 108, 1280, 28});

    const int count = int(scene_.prizes.size());
    float width = TILE_SIZE.x;
    if (count > 3)
        width = std::clamp((1280 - 80 - GAP * float(count - 1)) / float(count), MIN_WIDTH, width);
    const bool many = count > MOST_IN_SIGHT;
    ScrollArea& area =
        page_->add<ScrollArea>(ScrollAxis::NONE, many ? ScrollAxis::BAR : ScrollAxis::HIDDEN_BAR);
    area.place(many ? Rect{20, 148, 1240, 388} : Rect{0, 148, 1280, 372});
    Control& middle =
        many ? static_cast<Control&>(area.add<Margin>(Sides(20, 8))) : area.add<Center>();
    Row& row = middle.add<Row>(many ? 14 : GAP);
    for (int i = 0; i < count; ++i) {
        Slot& slot = row.add<Slot>(Vec2{width, TILE_SIZE.y}, scene_.face_down);
        slot.name("prize" + std::to_string(i));
        slot.taken.connect(this, [this, i] { choose(i); });
        slots_.push_back(&slot);
    }
    banner_ = &page_->add<Label>("", title_style(42));
    banner_->align(CENTER).opacity(0).depth(3).place({240, 98, 800, 52});

    confirm_ = &page_->add<Button>(scene_.face_down ? "この宝箱を開ける" : "これにする",
                                   RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    confirm_->enabled(false).hide().name("confirm").place({490, 548, 300, 56});
    confirm_->pressed.connect(this, [this] {
        if (scene_.face_down && !opened_)
            start(open_chests());
        else
            answered_.emit(chosen_);
    });
    decline_ = &page_->add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 22));
    decline_->as_typed(scene_.decline).hide().name("decline").place({330, 548, 300, 56});
    decline_->pressed.connect(this, [this] { answered_.emit(-1); });
    skip_ = &page_->add<Button>("スキップ",
                                RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 18));
    skip_->visible(!scene_.face_down && !scene_.seen).place({1080, 640, 160, 44});
    skip_->pressed.connect(this, [this] { pace_.skipping(true); });
}

Task<> LotteryView::turn_all()
{
    for (int i = 0; i < int(slots_.size()); ++i) {
        co_await pace_.wait_or_skip(.25);
        reveal(i, !pace_.hurried());
        co_await pace_.wait_or_skip(SHOWS[size_t(describe(scene_.prizes[size_t(i)]).rarity)].pause);
    }
}

void LotteryView::reveal(int index, bool with_effects)
{
    Slot& slot = *slots_[size_t(index)];
    const run::Prize& prize = scene_.prizes[size_t(index)];
    const PrizeText text = describe(prize);
    slot.tile().show_prize(prize);
    slot.pointer_entered.connect(this, [&slot, text] {
        slot.tooltip(slot.tile().text_cut() ? text.name + "\n" + text.text : std::string());
    });
    if (!with_effects)
        return;
    const Rarity rarity = text.rarity;
    const Show& show = SHOWS[size_t(rarity)];
    app().sfx.play("card_flip");
    if (show.sound)
        app().sfx.play(show.sound);
    slot.tile().scale(.6f);
    tween(slot.tile()).scale(1, .2, BACK_OUT);
    if (RarityFx::has_fx(rarity))
        RarityFx::burst(FxLayer(*page_, 1.6f), page_->from_canvas(slot.canvas_center()), rarity, 1,
                        nullptr, rarity == Rarity::LEGEND);
    if (show.banner) {
        banner_->text(show.banner).color(mix(rarity_tint(rarity), WHITE, .35f)).opacity(1);
        tween(*banner_).pause(.3).then().opacity(0, .6);
        hint_->opacity(0);
        tween(*hint_).pause(.9).then().opacity(1, .3);
    }
}

void LotteryView::choose(int index)
{
    if (!ready_ || (opened_ && index != chosen_))
        return;
    chosen_ = index;
    app().sfx.play("select");
    confirm_->enabled(true);
    const bool closed = scene_.face_down && !opened_;
    for (int i = 0; i < int(slots_.size()); ++i)
        if (closed)
            slots_[size_t(i)]->close(i == index);
        else
            slots_[size_t(i)]->tile().state(i == index ? PrizeTile::State::CHOSEN
                                                       : PrizeTile::State::PASSED_OVER);
}

Task<> LotteryView::open_chests()
{
    opened_ = true;
    ready_ = false;
    confirm_->enabled(false);
    Control& chest = slots_[size_t(chosen_)]->tile();
    co_await strain_chest(chest, chest.size() * Vec2{.45f, .4f},
                          describe(scene_.prizes[size_t(chosen_)]).rarity);
    ready_ = true;
    app().sfx.play("chest_open");
    for (int i = 0; i < int(slots_.size()); ++i)
        reveal(i, i == chosen_);
    choose(chosen_);
    confirm_->text("受け取る");
    if (!scene_.decline.empty() && scene_.prizes[size_t(chosen_)].kind != run::PrizeKind::MONEY) {
        confirm_->place({650, 548, 300, 56});
        decline_->show();
    }
}

/// A press beside the prizes hurries them.
void LotteryView::on_input(InputEvent& event)
{
    if (event.is_press() && !ready_)
        pace_.skipping(true);
    event.take();
}

} // namespace ui
