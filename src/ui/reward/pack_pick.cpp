#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rules/run_figures.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/zoom_button.h"
#include "ui/fx/coin_shower.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/reward/pack_card.h"
#include "ui/reward/pack_open_view.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <numeric>

/// The second half of an opened pack: the choice, and what comes of it.
namespace ui {

using namespace kit;

namespace {

constexpr float SCROLL_BAR = 14; // keeps its room beside the texts
constexpr float TEXT_HEIGHT = 108, ONE_BUTTON_Y = 654;
constexpr Color STAYS{.55f, 1, .65f}, SOLD{1, .9f, .45f}, PASSED{.7f, .72f, .8f};
constexpr Color DIMMED{.62f, .62f, .68f}, FAINT{.82f, .82f, .86f};

ButtonLook quiet_look(float size)
{
    return RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, size);
}

} // namespace

// ---- What stands below the cards

float PackOpenView::below_texts() const
{
    return pack_.pick == 1 ? ONE_BUTTON_Y : slot(0).y + tile_.y + TEXT_HEIGHT + 24;
}

Rect PackOpenView::text_room(size_t card) const
{
    const float below = slot(card).y + tile_.y;
    return {slot(card).x - gap_ / 2, below + 16, tile_.x + gap_, button_row_ - below - 24};
}

std::string PackOpenView::text_below(size_t card) const
{
    const std::string& warning = warnings_[card];
    return (warning.empty() ? "" : format("[color=#ffb359]⚠ %s[/color]\n", warning)) +
           cards_[card]->text();
}

bool PackOpenView::texts_fit() const
{
    const TextStyle style = body_style(14);
    for (size_t i = 0; i < cards_.size(); ++i) {
        const Rect room = text_room(i);
        const TextLayout text(parse_markup(text_below(i), style, style),
                              {.width = room.w - SCROLL_BAR, .wrap = Wrap::PHRASES});
        if (text.size().y > room.h - 8) // its lines stand on whole pixels
            return false;
    }
    return true;
}

// ---- What the player can do

void PackOpenView::offer(const run::PackInfo& pack, int most)
{
    phase_ = PICKING;
    pace_.skipping(false);
    pace_.speed(1);
    most_ = most;
    selected_.assign(cards_.size(), false);
    toggles_.assign(cards_.size(), nullptr);
    states_.assign(cards_.size(), nullptr);
    confirm_ = drop_all_ = nullptr;
    const bool one = pack.pick == 1, lone = !one && cards_.size() == 1;
    const float row = button_row_;
    for (size_t i = 0; i < cards_.size(); ++i) {
        ScrollArea& scroll = controls_->add<ScrollArea>();
        scroll.place(text_room(i));
        RichText& lines = scroll.add<RichText>(text_below(i));
        lines.style(body_style(14)).wrap(Wrap::PHRASES).align(CENTER).expand_x();
        if (one)
            offer_one(i);
        else if (!lone)
            offer_some(i);
    }

    if (one) {
        if (pack.sell_rest) {
            Button& sell = controls_->add<Button>(format(tr("全部売る (◎+%d)"), value_of_rest()),
                                                  EmberUi::button(ButtonSize::WIDE, 18));
            sell.name("none").place({480, row, 320, 50});
            sell.pressed.connect(this, [this] { decide({}); });
        }
    } else if (lone) {
        Button& keep = controls_->add<Button>(
            "デッキに入れる", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 18));
        keep.name("keep0").place({500, row, 280, 46}).pressed.connect(this, [this] {
            decide({0});
        });
        if (pack.sell_rest) {
            Button& sell =
                controls_->add<Button>(format(tr("売る (◎+%d)"), value(0)), quiet_look(16));
            sell.name("none").place({490, row + 54, 300, 38});
            sell.pressed.connect(this, [this] { decide({}); });
        }
    } else {
        confirm_ = &controls_->add<Button>("");
        confirm_->name("confirm").place({430, 650, 420, 48}).pressed.connect(this, [this] {
            std::vector<int> kept;
            for (int i = 0; i < int(selected_.size()); ++i)
                if (selected_[size_t(i)])
                    kept.push_back(i);
            decide(std::move(kept));
        });
        const auto select = [&](const char* caption, float x, bool on) -> Button& {
            Button& all = controls_->add<Button>(caption, quiet_look(16));
            all.place({x, 654, 210, 40}).pressed.connect(this, [this, on] {
                selected_.assign(cards_.size(), on);
                show_selection();
            });
            return all;
        };
        if (pack.pick == 0)
            select("全部デッキに入れる", 204, true);
        drop_all_ = &select(pack.sell_rest ? "全部売る" : "どれも入れない", 866, false);
    }
    show_selection();
}

void PackOpenView::offer_one(size_t index)
{
    PackCard& card = *cards_[index];
    ZoomButton& area = card.add<ZoomButton>().fill().name("pick" + std::to_string(index));
    area.pressed.connect(this, [this, index] { tap(index); });
    area.zoomed.connect(this, [this, index] { zoom(index); });
    const auto highlight = [this](const PackCard* pointed) {
        if (phase_ == PICKING && pending_ < 0 && cards_.size() > 1)
            for (PackCard* each : cards_)
                tween(*each)
                    .tint(!pointed || each == pointed ? WHITE : FAINT, .08)
                    .scale(rest_scale(*each) * (each == pointed ? 1.04f : 1), .12, BACK_OUT);
    };
    area.pointer_entered.connect(this, [highlight, &card] {
        highlight(&card);
        card.gleam();
    });
    area.pointer_left.connect(this, [highlight] { highlight(nullptr); });
}

void PackOpenView::offer_some(size_t index)
{
    const std::string number = std::to_string(index);
    ZoomButton& area = cards_[index]->add<ZoomButton>().fill().name("pick" + number);
    area.pressed.connect(this, [this, index] { toggle(index); });
    area.zoomed.connect(this, [this, index] { zoom(index); });
    TextStyle style = strong_style(24);
    style.outline = 8;
    states_[index] = &cards_[index]->add<Label>("", style);
    states_[index]->align(CENTER).place({0, tile_.y * .76f, tile_.x, 40});
    toggles_[index] =
        &controls_->add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 16));
    toggles_[index]->shrink_to(11).name("toggle" + number);
    toggles_[index]->place({slot(index).x, button_row_ - 2, tile_.x, 42});
    toggles_[index]->pressed.connect(this, [this, index] { toggle(index); });
}

void PackOpenView::tap(size_t index)
{
    if (phase_ != PICKING || (detail_ && detail_->is_open()))
        return;
    if (!game_settings().confirm_picks() || pending_ == int(index)) {
        for (PackCard* card : cards_)
            card->tint(WHITE);
        tween(*cards_[index]).scale(1.1f, .1, QUAD_OUT);
        decide({int(index)});
        return;
    }
    pending_ = int(index);
    app().sfx.play("card_flip");
    for (size_t i = 0; i < cards_.size(); ++i) {
        const bool chosen = i == index;
        cards_[i]->chosen(chosen);
        cards_[i]->depth(chosen ? 1 : 0);
        tween(*cards_[i])
            .tint(chosen ? WHITE : DIMMED, .1)
            .scale(chosen ? 1.08f : rest_scale(*cards_[i]), .1, QUAD_OUT);
    }
    note(format(
        tr("「%s」をもう一度タップすると、デッキに加わります(ほかのカードを押すと選び直せます)"),
        cards_[index]->card().card_name));
}

void PackOpenView::toggle(size_t index)
{
    if (phase_ != PICKING || (detail_ && detail_->is_open()))
        return;
    const int taken = int(std::count(selected_.begin(), selected_.end(), true));
    if (!selected_[index] && taken >= most_)
        return;
    selected_[index] = !selected_[index];
    app().sfx.play("card_flip");
    show_selection();
}

void PackOpenView::zoom(size_t index)
{
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    std::vector<CardEntry> entries;
    for (const PackCard* card : cards_)
        entries.push_back({.info = card->info()});
    detail_->open(std::move(entries), int(index));
}

// ---- What it comes to

int PackOpenView::value(size_t card) const
{
    return run::RunFigures(run_).money_gained(price(card));
}

int PackOpenView::price(size_t card) const
{
    return pack_.sell_rest ? run_.data->packs->sell_value(cards_[card]->rarity()) : 0;
}

int PackOpenView::value_of_rest() const
{
    int sum = 0;
    for (size_t i = 0; i < cards_.size(); ++i)
        sum += selected_[i] ? 0 : price(i);
    return run::RunFigures(run_).money_gained(sum);
}

void PackOpenView::show_selection()
{
    const bool sells = pack_.sell_rest;
    const int all = int(cards_.size());
    const int taken = int(std::count(selected_.begin(), selected_.end(), true));
    for (size_t i = 0; i < cards_.size(); ++i) {
        if (!toggles_[i])
            continue;
        const bool on = selected_[i];
        cards_[i]->chosen(on);
        cards_[i]->tint(on ? WHITE : FAINT);
        states_[i]->text(on      ? tr("デッキへ ✓")
                         : sells ? format(tr("売る ◎%d"), value(i))
                                 : tr("見送り"));
        states_[i]->own_tint(on ? STAYS : sells ? SOLD : PASSED);
        toggles_[i]->text(on ? tr("✓ デッキに入れる(取り消す)") : tr("デッキに入れる"));
    }
    if (drop_all_)
        drop_all_->visible(taken > 0); // until then the other button says the same
    if (confirm_)
        confirm_
            ->look(RaisedButtonStyle::look(
                taken > 0 ? RaisedButtonStyle::EVOLVE : RaisedButtonStyle::BACK, TEXT, 18))
            .text(taken == 0     ? (sells ? format(tr("全部売る (◎+%d)"), value_of_rest())
                                          : tr("どれも入れずに終える(カードは消えます)"))
                  : taken == all ? format(tr("決定: %d枚ともデッキに入れる"), taken)
                  : sells ? format(tr("決定: %d枚を入れて、%d枚を売る (◎+%d)"), taken, all - taken,
                                   value_of_rest())
                          : format(tr("決定: %d枚を入れる(残りは消えます)"), taken));

    const std::string rest = sells ? tr("選ばなかったカードは売られて、お金になります")
                                   : tr("選ばなかったカードは売れずに消えます");
    const bool confirms = game_settings().confirm_picks();
    if (pack_.pick == 1 && all == 1)
        note((confirms ? tr("カードをタップして選び、もう一度タップすると")
                       : tr("カードをタップすると")) +
             tr("、デッキに加わります") + (sells ? tr("(いらなければ売ってお金にできます)") : ""));
    else if (pack_.pick == 1)
        note(format(
            confirms ? tr("カードを1枚タップして選び、もう一度タップするとデッキに加わります(%s)")
                     : tr("カードを1枚タップすると、デッキに加わります(%s)"),
            rest));
    else if (pack_.pick > 1)
        note(format(tr("デッキに入れるカードを、%d枚まで選んでください(%s)"), pack_.pick, rest));
    else
        note(format(tr("デッキに入れるカードを、好きな枚数だけ選んでください(%s)"), rest));
}

void PackOpenView::decide(std::vector<int> kept)
{
    if (phase_ != PICKING)
        return;
    phase_ = OVER;
    controls_->free_children();
    for (size_t i = 0; i < cards_.size(); ++i) {
        cards_[i]->tint(WHITE);
        if (states_[i])
            states_[i]->hide();
    }
    decided_.emit(kept);
}

// ---- What became of them

Task<run::Answer> PackOpenView::show_result(run::PackTaken taken)
{
    const bool one_of_many = taken.kept.size() == 1 && cards_.size() > 1;
    note("");
    title_->text("結果");
    for (size_t i = 0; i < cards_.size(); ++i) {
        PackCard& card = *cards_[i];
        const Vec2 home = slot(i);
        card.chosen(false);
        if (std::find(taken.kept.begin(), taken.kept.end(), int(i)) == taken.kept.end()) {
            tween(card).opacity(0, .45).y(home.y - 70, .45, QUAD_OUT).scale(.8f, .45);
            tween(card).tint(pack_.sell_rest ? Color{1, .9f, .4f} : Color{.5f, .5f, .58f}, .45);
        } else {
            tween(card).scale(1.05f, .4);
            if (one_of_many)
                tween(card).x((1280 - tile_.x) / 2, .4, QUAD_OUT);
        }
    }
    if (taken.money > 0) {
        app().sfx.play("coin");
        CoinShower::play(FxLayer(*table_, 1), std::clamp(taken.money / 2, 8, 60));
    }
    const float below = slot(0).y + tile_.y + 28;
    Column& column = controls_->add<Column>(18);
    column.place({200, below, 880, 0});
    column.add<Label>(taken.summary, strong_style(19))
        .wrap(Wrap::ANYWHERE)
        .align(CENTER)
        .min_height(70);
    Button& next = column.add<Button>(taken.way_on,
                                      RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    next.name("next").min_size({280, 54}).shrink_x();
    co_await next.pressed;
    hide();
    co_return run::Answer();
}

} // namespace ui
