/*
 * Sets prizes side by side, lets the player mark one and hands over its index on confirmation.
 * Pressing a tile only calls select(), which remembers the index and repaints the row; chosen goes
 * out when the confirm button is pressed. Hovering, long presses and the boss button are passed on
 * as signals, so showing the explanation, the cards or the boss is left to whoever listens.
 */
#include "ui/run/offer_row.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "ui/app.h"
#include "ui/card/card_text.h"
#include "ui/card/prize_text.h"
#include "ui/card/prize_tile.h"
#include "ui/card/zoom_press.h"
#include "ui/look/raised_button_style.h"

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_SIZE{216, 352};
constexpr float GAP = 16, DROP = 420;
// Each tile starts .14 s after the one before: the third waits .28 s and lands at .73 s.
constexpr double DROP_SEC = .45, DROP_STAGGER = .14;

/// Empty when the tile says it all.
std::string explanation(const run::Prize& offer, bool cut)
{
    const PrizeText text = describe(offer);
    std::string more;
    // Only cards have keywords to add. An unknown id gives null and is passed over like any other
    // kind.
    if (const battle::CardDef* const card =
            offer.kind == run::PrizeKind::CARD ? app().data->cards.get_card(offer.id) : nullptr)
        for (const std::string& line : CardText::keywords(*card))
            if (text.text.find(line) == std::string::npos) // some are told in place of a text
                more += "\n[color=#c9c4ee]" + escape_markup(line) + "[/color]";
    if (offer.kind == run::PrizeKind::MARK)
        more += "\n" + tr("(付けるカードは、このあと選ぶ)");
    if (offer.kind == run::PrizeKind::RELIC && !cards_to_see({offer}).empty())
        more += "\n[color=#9fd8ff]" + tr("右クリック(長押し)で関連カードを見る") + "[/color]";
    // A text cut short on the tile is reason enough to repeat it in full, even with nothing to
    // add.
    if (more.empty() && !cut)
        return {};
    // The result is markup, so name and text are escaped to keep their own brackets from being
    // read as tags.
    return format("[color=#ffd966]%s[/color]\n%s", escape_markup(text.name),
                  escape_markup(text.text)) +
           more;
}

} // namespace

/// Its place stays while the tile falls into it.
class OfferRow::Tile : public Fluent<Tile> {
public:
    Signal<> taken, zoomed;

    explicit Tile(const run::Prize& offer) : tile_(add<PrizeTile>(PrizeTile::Form::NARROW))
    {
        min_size(TILE_SIZE).pointer(Pointer::TAKE).cursor(Cursor::HAND);
        // The picture lets the pointer through, so that presses reach on_input() of the tile
        // around it.
        tile_.fill().pointer(Pointer::IGNORE);
        tile_.show_prize(offer, describe(offer).kind);
        zoom_.triggered.connect(this, [this] { zoomed.emit(); });
    }
    PrizeTile& tile() { return tile_; }

protected:
    void on_input(InputEvent& event) override
    {
        // The zoom has to see the event first, because was_long() is asked on the very release
        // that ends the press. A long press therefore never also selects, and sliding off the tile
        // before letting go selects nothing.
        zoom_.handle(event);
        if (event.is_release() && contains(event.point) && !zoom_.was_long())
            taken.emit();
        event.take();
    }

private:
    PrizeTile& tile_;
    ZoomPress zoom_{*this};
};

OfferRow::OfferRow(const std::vector<run::Prize>& offers, bool seen, bool knows_boss) : Fluent(16.f)
{
    Row& row = add<Row>(GAP).align(END);
    for (int i = 0; i < int(offers.size()); ++i) {
        const run::Prize& offer = offers[size_t(i)];
        Tile& tile = row.add<Tile>(offer);
        tile.name("offer" + std::to_string(i));
        tile.taken.connect(this, [this, i] { select(i); });
        tile.zoomed.connect(this, [this, cards = cards_to_see({offer})] {
            if (!cards.empty())
                cards_wanted.emit(cards);
        });
        // Whether the text was cut is asked at each hover, not now, when the tile has not been
        // laid out yet.
        tile.pointer_entered.connect(this, [this, &tile, offer] {
            explained.emit(explanation(offer, tile.tile().text_cut()));
        });
        tile.pointer_left.connect(this, [this] { explained.emit({}); });
        tiles_.push_back(&tile);
        // The tile is invisible until the delayed call, or it would flash in its place before
        // falling from 420 above.
        if (!seen) {
            tile.tile().opacity(0);
            after(0, [&tile, i] { // it has its place now
                const double delay = DROP_STAGGER * i;
                tween(tile.tile())
                    .y(0, DROP_SEC, BACK_OUT)
                    .from(-DROP)
                    .delay(delay)
                    .opacity(1, DROP_SEC / 2)
                    .delay(delay)
                    .call([] { app().sfx.play("card_flip"); });
            });
        }
    }
    Row& buttons = add<Row>(20).align(END);
    if (knows_boss) {
        Button& boss = buttons.add<Button>(
            "この階層のボス情報", RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 18));
        boss.min_size({260, 52}).name("boss");
        boss.pressed.connect(this, [this] { boss_wanted.emit(); });
    }
    confirm_ = &buttons.add<Button>("これを受け取る",
                                    RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    // selected_ is -1 until select() runs, and that is also what enables this button.
    confirm_->min_size({280, 52}).enabled(false).name("take");
    confirm_->pressed.connect(this, [this] { chosen.emit(selected_); });
}

void OfferRow::select(int index)
{
    selected_ = index;
    confirm_->enabled(true);
    app().sfx.play("select");
    // All tiles are set anew, so the one chosen before turns into a passed-over one.
    for (int i = 0; i < int(tiles_.size()); ++i)
        tiles_[size_t(i)]->tile().state(i == index ? PrizeTile::State::CHOSEN
                                                   : PrizeTile::State::PASSED_OVER);
}

} // namespace ui
