/*
 * Sells charms for shop money, with the odds on one side and the machine on the other. The buttons
 * change count_, and refresh derives price, messages and locks from it and the profile. pull is a
 * coroutine: it draws, saves, shows the result, waits for the player's answer, sells what is
 * unwanted and starts over if asked to. pulling_ keeps a second pull from starting and the page
 * from being left meanwhile.
 */
#include "ui/island/gacha_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "charm/charm_trade.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/charm_picture.h"
#include "ui/card/revealed_charms.h"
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
using battle::Rarity;

namespace {

constexpr float CHARM_SIDE = 52;

/// The machine stands at the right of the shop's picture, here in a light of its own.
class Machine : public Fluent<Machine> {
public:
    // It only draws and has no children to give it a width.
    Machine() { min_width(250); }

protected:
    void draw(Painter& painter) override
    {
        const Texture picture = Texture::load("assets/ui/shop/gacha.png");
        const Rect part{1026, 196, 238, 502}, place = fitted(part.size(), area());
        // Painted first, so that the glow lies behind the machine. It sits above the middle: at a
        // height of 502 its centre is 110 higher and its radius 171.
        painter.glow(place.center() - Vec2{0, place.h * .22f}, place.h * .34f, rgb(0xffb8d0, .5f),
                     CLEAR);
        painter.picture(picture, part, place);
    }
};

TextStyle money_style(float size)
{
    return {.size = size, .font = Font::NUMBER, .color = BRIGHT_GOLD};
}

} // namespace

// rewards_ is taken from data_, as the parameter has already been moved from.
GachaView::GachaView(std::shared_ptr<const profile::ProfileData> data,
                     profile::PlayerProfile& profile)
    : data_(std::move(data)), rewards_(data_->rewards), profile_(profile),
      random_(uint64_t(base::fresh_seed()))
{
}

void GachaView::build()
{
    add<NightGround>(rgb(0xd8517c));
    Column& page = add<Column>(14).fill({50, 24, 50, 24});
    page.add<Label>("ショップ(お守りガチャ)", title_style(32));
    Row& body = page.add<Row>(24).expand_y();
    add_rates(body);
    add_machine(body);
    page.add<Button>("ショップへ", EmberUi::button())
        .min_size({220, 50})
        .shrink_x(BEGIN)
        .pressed.connect(this, [this] { back_pressed.emit(); });
    // Only after both halves exist, since it writes to labels and buttons of each.
    refresh();
    tree().ignore_stray_presses(); // the machine that led here stood where one pays
}

void GachaView::add_rates(Row& body)
{
    Column& column = body.add<Panel>(EmberUi::panel(28)).min_size({440, 0}).add<Column>(12);
    money_ = &column.add<Label>("", money_style(30));
    held_ = &column.add<Label>("", body_style(18));
    column.add<Divider>();
    column.add<Label>("出る確率(お守り1個ごと)", strong_style(18, BRIGHT_GOLD));
    // The weights need not add up to 100; the shares are worked out from their sum.
    double total = 0;
    for (const double weight : rewards_.gacha_weights)
        total += weight;
    for (int i = charm::RARITY_COUNT - 1; i >= 0; i--) {
        const Rarity rarity = Rarity(i);
        const TextStyle style = strong_style(20, rarity_tint(rarity));
        Row& row = column.add<Panel>(EmberUi::inset_panel(6)).add<Row>(14);
        row.add<CharmPicture>(rarity, CHARM_SIDE);
        row.add<Label>(battle::rarity_name(rarity), style).expand_x();
        // A weight of 3 in a total of 4 shows as 75%. The lower bound of the total avoids a
        // division by zero and shows 0% if the weights are all 0.
        row.add<Label>(
               percent_text(100 * rewards_.gacha_weights[size_t(i)] / std::max(total, .0001)) + "%",
               style)
            .text_size(26);
        row.add<Control>().min_width(6);
    }
    column
        .add<Label>(
            format(
                tr("※お守りは売るとショップのお金になります(「所持お守り」から)。持てるのは%d個まで。"),
                data_->charms->max_owned),
            body_style(15, FAINT_TEXT))
        .wrap(Wrap::PHRASES)
        .align(BEGIN, END)
        .min_width(370)
        .expand_y();
}

void GachaView::add_machine(Row& body)
{
    Row& inside = body.add<Panel>(EmberUi::panel(28)).expand_x().add<Row>(10);
    inside.add<Machine>();
    Column& column = inside.add<Column>(16).align(CENTER).expand_x();

    Row& counting = column.add<Row>(16).shrink_x();
    // Returns the button, so that refresh can disable it when the count reaches its limit.
    const auto step = [&](const char* caption, int by) {
        Button& button = counting.add<RunOnButton>(caption, EmberUi::button(ButtonSize::SMALL, 28))
                             .min_size({64, 56});
        button.pressed.connect(this, [this, by] { set_pull_count(count_ + by); });
        return &button;
    };
    less_ = step("−", -1);
    count_label_ = &counting.add<Label>("", strong_style(40)).align(CENTER).min_width(150);
    more_ = step("＋", 1);

    Row& quick = column.add<Row>(10).shrink_x();
    std::vector<int> counts;
    // With a maximum of 5, the second 5 is found in counts and gets no button.
    for (const int count : {1, 5, rewards_.gacha_max_pulls})
        if (!base::contains(counts, count)) {
            counts.push_back(count);
            quick.add<Button>(format(tr("%d連"), count), EmberUi::button(ButtonSize::SMALL, 22))
                .min_size({110, 44})
                .pressed.connect(this, [this, count] { set_pull_count(count); });
        }
    price_ = &column.add<Label>("", money_style(22)).align(CENTER);
    pull_ =
        &column.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 30, 14))
             .min_size({390, 74})
             .shrink_x()
             .name("pull");
    pull_->pressed.connect(this, [this] {
        // A pull goes on while its result is open. Starting another would pay again and replace
        // the one that waits.
        if (!pulling_.running())
            pulling_ = start(pull());
    });
    message_ = &column.add<Label>("", body_style(17, CURSE))
                    .wrap(Wrap::PHRASES)
                    .align(CENTER)
                    .min_size({390, 48})
                    .shrink_x();
}

void GachaView::set_pull_count(int count)
{
    // Callers may pass any number; the result stays between 1 and the maximum.
    count_ = std::clamp(count, 1, rewards_.gacha_max_pulls);
    refresh();
}

void GachaView::refresh()
{
    money_->text(format(tr("ショップのお金 ◎%d"), profile_.shop_money));
    held_->text(format(tr("持っているお守り %d個 / %d個"), profile_.charm_count(),
                       data_->charms->max_owned));
    less_->enabled(count_ > 1);
    more_->enabled(count_ < rewards_.gacha_max_pulls);
    count_label_->text(format(tr("%d連"), count_));
    // Widened before multiplying, so that cost times count does not overflow an int.
    price_->text(format("◎%d × %d = ◎%d", rewards_.gacha_cost, count_,
                        int64_t{rewards_.gacha_cost} * count_));
    // One answer serves twice: an empty reason enables the button and leaves room for a hint, any
    // other is shown and locks it.
    const std::string reason = rewards_.gacha_block_reason(profile_, count_);
    message_
        ->text(reason.empty() ? "お守りは出撃の前に付けます。付けたランのあいだ、ずっと効きます。"
                              : reason)
        .color(reason.empty() ? SECOND_TEXT : CURSE);
    pull_->text(format(tr("%d連ガチャを引く"), count_)).enabled(reason.empty());
}

Task<> GachaView::pull()
{
    for (bool again = true; again;) {
        // Draws with the current count_ in each round. An empty result ends the loop, and the
        // refresh after it brings the message up to date.
        const std::vector<charm::Charm> charms = rewards_.gacha_pull(profile_, count_, random_);
        if (charms.empty())
            break;
        // Saved before anything is shown, so the charms are kept even if the result is never
        // answered.
        profile_.save();
        refresh();
        app().sfx.play("gacha_turn");
        GachaResultView::Options options;
        options.charms = revealed_charms(charms, *data_->charms, rewards_);
        // Lets the result view ask, for the charms marked to be sold and the money they bring,
        // whether another round would be possible.
        options.again_check = [this](int sold, int money) { return can_pull_again(sold, money); };
        GachaResultView& result = add<GachaResultView>(std::move(options));
        const auto answer = co_await result.closed;
        // Without an answer nothing is sold and no further round starts.
        if (!answer)
            co_return;
        // These refer into answer, which lives in the coroutine, so they stay valid after the view
        // is freed.
        const auto& [unwanted, more] = *answer;
        again = more;
        if (!unwanted.empty()) {
            // Sold before the next round, which counts on the money and the places this frees.
            charm::CharmTrade::sell(profile_, rewards_, unwanted);
            profile_.save();
        }
        result.free();
        refresh();
    }
    refresh();
}

/// Once those are sold.
bool GachaView::can_pull_again(int sold, int money) const
{
    // What remains must be within max_owned, but the new charms may go beyond it up to the hard
    // cap. With limits of 100 and 120 and 105 held, selling 5 leaves 100 and allows 10 pulls;
    // selling 4 leaves 101 and allows none.
    const int left = profile_.charm_count() - sold;
    return int64_t{profile_.shop_money} + money >= int64_t{rewards_.gacha_cost} * count_ &&
           left <= data_->charms->max_owned && data_->charms->hard_cap() - left >= count_;
}

void GachaView::leave()
{
    // During a pull the request to leave is ignored, so the open result has to be answered first.
    if (!pulling_.running())
        back_pressed.emit();
}

} // namespace ui
