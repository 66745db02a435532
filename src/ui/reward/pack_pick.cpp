/*
 * Lets the player choose cards from an opened pack and reports the kept indices once through
 * `decided`. The constructor sets up one of three layouts: cards to tap when `pick` is 1, direct
 * buttons for a single card otherwise, or a toggle for each card with a confirm button. In the
 * toggle layout `selected_` holds the choice, and show_selection() derives cards, captions and
 * hint from it. Each way of choosing ends in decide(), which removes the controls but leaves the
 * cards and the popups for looking.
 */
#include "ui/reward/pack_pick.h"

#include "base/format.h"
#include "battle/data/card_refs.h"
#include "i18n/i18n.h"
#include "run/rules/run_figures.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/keyword_popup.h"
#include "ui/card/zoom_button.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color STAYS{.55f, 1, .65f}, SOLD{1, .9f, .45f}, PASSED{.7f, .72f, .8f};
constexpr Color DIMMED{.62f, .62f, .68f}, FAINT{.82f, .82f, .86f};

ButtonLook quiet_look(float size)
{
    return RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, size);
}

} // namespace

// hint_ is built inside sheet_, so the class has to declare sheet_ before it. run_ and cards_ are
// references and must outlive this view.
PackPick::PackPick(const run::RunCore& run, run::PackInfo pack, const PackCards& cards, int most)
    : run_(run), pack_(std::move(pack)), cards_(cards), most_(most), selected_(cards.size()),
      sheet_(add<Sheet>()), hint_(sheet_.add<Label>("", strong_style(15, SECOND_TEXT))),
      toggles_(cards.size()), states_(cards.size())
{
    fill();
    hint_.wrap(Wrap::ANYWHERE).align(CENTER).place({140, 90, 1000, 40});
    // A single card is `lone` with pick 0, but not with pick 1: then it is tapped like the cards
    // of a larger pack.
    const bool one = pack_.pick == 1, lone = !one && cards_.size() == 1;
    for (size_t i = 0; i < cards_.size(); ++i) {
        ScrollArea& scroll = sheet_.add<ScrollArea>();
        scroll.place(cards_.text_room(i));
        RichText& lines = scroll.add<RichText>(cards_.text_below(i));
        lines.style(body_style(14)).wrap(Wrap::PHRASES).align(CENTER).expand_x();
        lines.link_clicked.connect(this, &PackPick::explain);
        if (one)
            offer_one(i);
        else if (!lone)
            offer_some(i);
    }
    if (lone)
        add_lone_buttons();
    else if (!one)
        add_confirm();
    else if (pack_.sell_rest) {
        // selected_ stays all false in this layout, so value_of_rest() covers the whole pack.
        Button& sell = sheet_.add<Button>(format(tr("全部売る (◎+%d)"), value_of_rest()),
                                          EmberUi::button(ButtonSize::WIDE, 18));
        sell.name("none").place({480, cards_.button_row(), 320, 50});
        sell.pressed.connect(this, [this] { decide({}); });
    }
    // Has to follow the buttons, as it writes their captions; it skips the controls this layout
    // has not created.
    show_selection();
    tree().ignore_stray_presses(); // of whoever has hurried the pack
}

// ---- What the player can do

void PackPick::offer_one(size_t index)
{
    PackCard& card = cards_[index];
    // A child of the card, not of sheet_, so it survives decide(): tap() then returns at once,
    // while zoom() still works.
    ZoomButton& area = card.add<ZoomButton>().fill().name("pick" + std::to_string(index));
    area.pressed.connect(this, [this, index] { tap(index); });
    area.zoomed.connect(this, [this, index] { zoom(index); });
    // Enlarges the card pointed at by 4% of its rest scale and dims the others; null puts them all
    // back. It keeps still once a card is pending or the choice is made, since tap() and decide()
    // set tints of their own.
    const auto highlight = [this](const PackCard* pointed) {
        if (!over_ && pending_ < 0 && cards_.size() > 1)
            for (PackCard* each : cards_)
                tween(*each)
                    .tint(!pointed || each == pointed ? WHITE : FAINT, .08)
                    .scale(cards_.rest_scale(*each) * (each == pointed ? 1.04f : 1), .12, BACK_OUT);
    };
    // `card` is itself a reference, so the capture means the PackCard and not a local that ends
    // with offer_one().
    area.pointer_entered.connect(this, [highlight, &card] {
        highlight(&card);
        card.gleam();
    });
    area.pointer_left.connect(this, [highlight] { highlight(nullptr); });
}

// The card and the button below it both call toggle(). toggles_ and states_ are filled together,
// and show_selection() relies on it: it checks the toggle before it writes to the state.
void PackPick::offer_some(size_t index)
{
    PackCard& card = cards_[index];
    const std::string number = std::to_string(index);
    const Vec2 tile = cards_.tile();
    ZoomButton& area = card.add<ZoomButton>().fill().name("pick" + number);
    area.pressed.connect(this, [this, index] { toggle(index); });
    area.zoomed.connect(this, [this, index] { zoom(index); });
    TextStyle style = strong_style(24);
    style.outline = 8;
    // Hangs on the card and therefore outlives the children of sheet_; decide() has to hide it.
    states_[index] = &card.add<Label>("", style);
    states_[index]->align(CENTER).place({0, tile.y * .64f, tile.x, 40});
    toggles_[index] =
        &sheet_.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 16));
    toggles_[index]->shrink_to(11).name("toggle" + number);
    toggles_[index]->place({cards_.slot(index).x, cards_.button_row() - 2, tile.x, 42});
    toggles_[index]->pressed.connect(this, [this, index] { toggle(index); });
}

// Both buttons decide at once, without selected_: {0} keeps the card, an empty list gives it up.
void PackPick::add_lone_buttons()
{
    const float row = cards_.button_row();
    Button& keep = sheet_.add<Button>("デッキに入れる",
                                      RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 18));
    keep.name("keep0").place({500, row, 280, 46}).pressed.connect(this, [this] { decide({0}); });
    if (!pack_.sell_rest)
        return;
    Button& sell = sheet_.add<Button>(format(tr("売る (◎+%d)"), value(0)), quiet_look(16));
    sell.name("none").place({490, row + 54, 300, 38});
    sell.pressed.connect(this, [this] { decide({}); });
}

void PackPick::add_confirm()
{
    confirm_ = &sheet_.add<Button>("");
    confirm_->name("confirm").place({430, 650, 420, 48}).pressed.connect(this, [this] {
        // Indices come in ascending order: with the first and third card selected, `kept` is {0,
        // 2}.
        std::vector<int> kept;
        for (int i = 0; i < int(selected_.size()); ++i)
            if (selected_[size_t(i)])
                kept.push_back(i);
        decide(std::move(kept));
    });
    const auto select = [&](const char* caption, float x, bool on) -> Button& {
        Button& all = sheet_.add<Button>(caption, quiet_look(16));
        // `on` is copied, because the press comes after add_confirm() has returned.
        all.place({x, 654, 210, 40}).pressed.connect(this, [this, on] {
            selected_.assign(cards_.size(), on);
            show_selection();
        });
        return all;
    };
    // Fills selected_ without the check against most_ that toggle() makes, so it is offered just
    // for pick 0, which hint() words as any number.
    if (pack_.pick == 0)
        select("全部デッキに入れる", 204, true);
    drop_all_ = &select(pack_.sell_rest ? "全部売る" : "どれも入れない", 866, false);
}

// With confirmation on, the first tap marks a card as pending and a second one on the same card
// decides; a tap on another card moves the mark. Tapping 0, 2, 2 thus keeps card 2. With
// confirmation off, the first tap decides.
void PackPick::tap(size_t index)
{
    // Reads detail_ directly, since detail() would create the popup just to ask whether it is
    // open.
    if (over_ || (detail_ && detail_->is_open()))
        return;
    if (!game_settings().confirm_picks() || pending_ == int(index)) {
        for (PackCard* card : cards_)
            card->tint(WHITE);
        tween(cards_[index]).scale(1.1f, .1, QUAD_OUT);
        decide({int(index)});
        return;
    }
    pending_ = int(index);
    app().sfx.play("card_flip");
    for (size_t i = 0; i < cards_.size(); ++i) {
        const bool chosen = i == index;
        PackCard& card = cards_[i];
        card.chosen(chosen);
        card.depth(chosen ? 1 : 0);
        // Going back to the rest scale also undoes the enlargement of a card that was pending
        // before.
        tween(card)
            .tint(chosen ? WHITE : DIMMED, .1)
            .scale(chosen ? 1.08f : cards_.rest_scale(card), .1, QUAD_OUT);
    }
    hint_.text(format(
        tr("「%s」をもう一度タップすると、デッキに加わります(ほかのカードを押すと選び直せます)"),
        cards_[index].card().card_name));
}

void PackPick::toggle(size_t index)
{
    if (over_ || (detail_ && detail_->is_open()))
        return;
    // At the limit a further card is refused, but one can still be taken back: with most_ 2 and
    // cards 0 and 1 selected, pressing 2 does nothing until 0 or 1 is released.
    const int taken = int(std::count(selected_.begin(), selected_.end(), true));
    if (!selected_[index] && taken >= most_)
        return;
    selected_[index] = !selected_[index];
    app().sfx.play("card_flip");
    show_selection();
}

// Created at first use and then kept. It belongs to this view and not to sheet_, so decide() does
// not free it.
CardDetailPopup& PackPick::detail()
{
    if (!detail_)
        detail_ = &add<CardDetailPopup>();
    return *detail_;
}

void PackPick::zoom(size_t index)
{
    // Keeps the order of the pack, so that `index` means the same card in the popup.
    std::vector<CardEntry> entries;
    for (const PackCard* card : cards_)
        entries.push_back({.info = card->info()});
    detail().open(std::move(entries), int(index));
}

// Links to cards are tried first. If the id is not a known card, nothing opens; the keyword popup
// is for links that name no card.
void PackPick::explain(const std::string& link)
{
    if (const std::string_view card = battle::CardRefs::meta_card_id(link); !card.empty()) {
        if (const battle::CardDef* def = app().data->cards.known_card(card))
            detail().open_card(*def);
        return;
    }
    if (!keywords_)
        keywords_ = &add<KeywordPopup>();
    keywords_->open_meta(link, tree().pointer());
}

void PackPick::decide(std::vector<int> kept)
{
    // Sets the flag and tells whether it was set before, so `decided` is emitted once at most.
    if (std::exchange(over_, true))
        return;
    // Frees the hint, the buttons and the card texts. hint_, confirm_, drop_all_ and toggles_ must
    // not be used from here on; over_ keeps tap() and toggle() away from them.
    sheet_.free_children();
    for (size_t i = 0; i < cards_.size(); ++i) {
        cards_[i].tint(WHITE);
        if (states_[i])
            states_[i]->hide();
    }
    // Comes last, so that listeners find the controls gone and the state labels hidden.
    decided.emit(kept);
}

// ---- What it comes to

int PackPick::value(size_t card) const
{
    return run::RunFigures(run_).money_gained(price(card));
}

int PackPick::price(size_t card) const
{
    return pack_.sell_rest ? run_.data->packs->sell_value(cards_[card].rarity()) : 0;
}

// Adds the plain prices first and passes the sum through money_gained() once. Adding up value()
// card by card could differ by rounding, so the total need not equal the amounts shown on the
// cards.
int PackPick::value_of_rest() const
{
    int sum = 0;
    for (size_t i = 0; i < cards_.size(); ++i)
        sum += selected_[i] ? 0 : price(i);
    return run::RunFigures(run_).money_gained(sum);
}

// Has to run after each change to selected_, as nothing else brings the captions up to date.
void PackPick::show_selection()
{
    const bool sells = pack_.sell_rest;
    const int all = int(cards_.size());
    const int taken = int(std::count(selected_.begin(), selected_.end(), true));
    for (size_t i = 0; i < cards_.size(); ++i) {
        if (!toggles_[i])
            continue;
        const bool on = selected_[i];
        cards_[i].chosen(on);
        tween(cards_[i]).tint(on ? WHITE : FAINT, .2); // the show may still be lighting it
        states_[i]->text(on      ? tr("デッキへ ✓")
                         : sells ? format(tr("売る ◎%d"), value(i))
                                 : tr("見送り"));
        states_[i]->own_tint(on ? STAYS : sells ? SOLD : PASSED);
        toggles_[i]->text(on ? tr("✓ 入れる(取り消す)") : tr("デッキに入れる"));
    }
    if (drop_all_)
        drop_all_->visible(taken > 0); // until then the other button says the same
    // None taken is tested before all taken. With one of three cards taken from a pack that sells,
    // the caption names 1 to keep, 2 to sell and the money for those two.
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
    hint_.text(hint());
}

// `pick` sets the wording: exactly one, up to a number above 1, or any number. For one card,
// confirm_picks() chooses between one tap and two, just as in tap().
std::string PackPick::hint() const
{
    const bool sells = pack_.sell_rest;
    const std::string rest = sells ? tr("選ばなかったカードは売られて、お金になります")
                                   : tr("選ばなかったカードは売れずに消えます");
    const bool confirms = game_settings().confirm_picks();
    if (pack_.pick == 1 && cards_.size() == 1)
        return (confirms ? tr("カードをタップして選び、もう一度タップすると")
                         : tr("カードをタップすると")) +
               tr("、デッキに加わります") + (sells ? tr("(いらなければ売ってお金にできます)") : "");
    if (pack_.pick == 1)
        return format(
            confirms ? tr("カードを1枚タップして選び、もう一度タップするとデッキに加わります(%s)")
                     : tr("カードを1枚タップすると、デッキに加わります(%s)"),
            rest);
    if (pack_.pick > 1)
        return format(tr("デッキに入れるカードを、%d枚まで選んでください(%s)"), pack_.pick, rest);
    return format(tr("デッキに入れるカードを、好きな枚数だけ選んでください(%s)"), rest);
}

} // namespace ui
