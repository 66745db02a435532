/*
 * Shows the whole deck as a grid of tiles and lets the player take some of the cards that a moment
 * offers. ask() keeps the moment, builds the page and waits for answered_, which the confirm and
 * back buttons and Escape emit. Presses change picks_ in toggle(), and refresh() derives the
 * frames, count, price, note and state of the confirm button from it. The place in the deck is the
 * common key of tiles_, picks_ and the options, so the deck must stay as it is while the picker is
 * open.
 */
#include "ui/card/deck_picker.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "run/rules/deck_pick.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/card_text.h"
#include "ui/card/card_tile.h"
#include "ui/card/zoom_button.h"
#include "ui/look/night_ground.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <climits>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_SIZE{122, 170};
constexpr float TEXT_SCALE = .66f;
constexpr int COLUMNS = 9;

} // namespace

/// A card with the names of its marks below.
class DeckPicker::Tile : public Fluent<Tile, ZoomButton> {
public:
    explicit Tile(const CardInfo& info)
    {
        float names_height = 32;
        card_.place({0, 0, TILE_SIZE.x, TILE_SIZE.y}).pointer(Pointer::IGNORE);
        // Without card data the tile stays blank but keeps its size, so the grid has no gap, and
        // explained_ stays null, which on_hover() checks.
        if (info.card) {
            card_.add<CardFace>(info, TEXT_SCALE).fill();
            const TextStyle style = body_style(12, BRIGHT_GOLD);
            const std::string names = app().data->marks.names_text(info.marks, info.card);
            // Measured with the same style, width and wrapping as the label below, so that the
            // tile can reserve the height before any layout. Names of one line still get the 32
            // from above, which keeps short tiles equally high.
            const TextLayout lines(parse_markup(escape_markup(names), style, style),
                                   {.width = TILE_SIZE.x, .wrap = Wrap::PHRASES});
            names_height = std::max(names_height, lines.size().y);
            body_.add<Label>("", style)
                .as_typed(names)
                .wrap(Wrap::PHRASES)
                .align(CENTER, BEGIN)
                .place({0, TILE_SIZE.y + 2, TILE_SIZE.x, names_height});
            explained_ = info.card;
            marks_ = info.marks;
        }
        min_size({TILE_SIZE.x, TILE_SIZE.y + 2 + names_height});
        frame_.fill(-4).hide();
    }
    void chosen(bool on)
    {
        // refresh() calls this for all tiles after each press; without the return, those that did
        // not change would start their tween again.
        if (frame_.visible() == on)
            return;
        frame_.visible(on);
        // A chosen card grows by 5% and would otherwise lie partly under its neighbours.
        depth(on ? 1 : 0);
        tween(card_).scale(on ? 1.05f : 1, .12, BACK_OUT);
    }
    void closed()
    {
        enabled(false);
        tint({.45f, .45f, .5f});
    }

protected:
    void on_hover(bool hovered) override
    {
        // The text is built at the first hover and kept as the tooltip, so a large deck does not
        // pay for it while it is laid out.
        if (hovered && tooltip().empty() && explained_)
            tooltip(CardTile::detail_text(*explained_, marks_));
        Button::on_hover(hovered);
    }

private:
    struct Frame : Fluent<Frame> {
        void draw(Painter& painter) override
        {
            Box box{.border = 4, .border_color = BRIGHT_GOLD, .radius = 8};
            box.glow = {GOLD.with_alpha(.6f), {}, 16};
            painter.box(box, area());
        }
    };

    Control& body_ = add<Control>(); // a button places what is directly in it
    Control& card_ = body_.add<Control>();
    Frame& frame_ = card_.add<Frame>();
    const battle::CardDef* explained_ = nullptr;
    battle::MarkList marks_;
};

Task<run::Answer> DeckPicker::ask(const run::Moment& moment)
{
    // The moment has to be kept first: lay_out() reads it, and option() hands out pointers into
    // it.
    moment_ = moment;
    lay_out();
    opacity(0);
    tween(*this).opacity(1, .15);
    std::optional<run::Answer> answer = co_await answered_;
    tree().ignore_stray_presses(); // a die that comes next has its button there
    co_return std::move(*answer);
}

const run::Option* DeckPicker::option(int place) const
{
    // An option names its card by the place in the deck, not by its own place in the list. Null
    // means that the card cannot be taken. The pointer holds as long as moment_ is not assigned
    // again.
    const auto found =
        std::find_if(moment_.options.begin(), moment_.options.end(),
                     [&](const run::Option& each) { return each.pick.index == place; });
    return found == moment_.options.end() ? nullptr : &*found;
}

int DeckPicker::most() const
{
    // The limit may be higher than what is on offer: 5 allowed with 3 options gives 3.
    return std::min(moment_.most, int(moment_.options.size()));
}

std::string DeckPicker::card_name(int place) const
{
    const battle::CardDef* card =
        run_.data->battle->cards.get_card(run_.state.deck[size_t(place)].card_id);
    return card ? card->card_name : "?";
}

void DeckPicker::lay_out()
{
    const run::DeckPick& scene = *moment_.as<run::DeckPick>();
    fill().pointer(Pointer::TAKE).depth(40);
    hear_late_input(true);
    add<NightGround>();
    Column& column = add<Column>(8);
    column.fill(24);
    column.add<Label>().as_typed(scene.title).style(title_style(30)).align(CENTER).shrink_to(20);
    if (!scene.hint.empty())
        column.add<Label>()
            .as_typed(scene.hint)
            .style(body_style(16, SECOND_TEXT))
            .wrap(Wrap::PHRASES)
            .align(CENTER);
    ScrollArea& cards = column.add<ScrollArea>().expand();
    Grid& grid = cards.add<Center>().add<Margin>(Sides(6)).add<Grid>(COLUMNS, Vec2{10, 6});
    const battle::BattleData& data = *run_.data->battle;
    for (int place = 0; place < int(run_.state.deck.size()); ++place) {
        const run::DeckEntry& entry = run_.state.deck[size_t(place)];
        const battle::CardDef* card = data.cards.known_card(entry.card_id);
        Tile& tile = grid.add<Tile>(card ? card_info(*card, entry.abilities) : CardInfo());
        tile.name("tile" + std::to_string(place));
        tile.pressed.connect(this, [this, place] { toggle(place); });
        tile.zoomed.connect(this, [this, place] { zoom(place); });
        // A tile without an option is disabled, so toggle() puts only places with an option into
        // picks_. refresh() relies on this when it dereferences option().
        if (!option(place))
            tile.closed();
        tiles_[place] = &tile;
    }
    note_ = &column.add<Label>("", strong_style(18, BRIGHT_GOLD));
    note_->wrap(Wrap::PHRASES).ellipsis(2).align(CENTER).min_height(48);
    Row& sums = column.add<Row>(40).align(CENTER);
    count_ = &sums.add<Label>("", strong_style(20));
    count_->visible(most() > 1);
    money_ = &sums.add<Label>("", strong_style(20));
    // INT_MAX as the purse means that money sets no limit, and then the line about it is hidden.
    money_->visible(moment_.purse != INT_MAX);

    Row& buttons = column.add<Row>(20).align(CENTER);
    // Confirming needs at least one pick, so with no options at all this button is there even if
    // the moment may not be declined.
    if (moment_.may_decline || moment_.options.empty()) {
        Button& back = buttons.add<Button>(scene.cancel.empty() ? tr("戻る") : scene.cancel,
                                           RaisedButtonStyle::look(RaisedButtonStyle::BACK));
        back.min_size({200, 48}).shrink_to(14).name("cancel");
        // An answer without picks stands for declining.
        back.pressed.connect(this, [this] { answered_.emit({}); });
    }
    confirm_ = &buttons.add<Button>(scene.confirm,
                                    RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    const float width = scene.confirm_card.empty() ? 300 : 400; // with room for a card's name
    confirm_->min_size({width, 48}).shrink_to(14).name("confirm");
    confirm_->pressed.connect(this, [this] {
        run::Answer answer;
        // The picks go out in the order in which they were pressed.
        for (const int place : picks_)
            answer.picks.push_back({place});
        answered_.emit(answer);
    });
    detail_ = &add<CardDetailPopup>();
    // No card has the place -1, so the first refresh leaves the note empty.
    refresh(-1);
    // In a large deck, the first that can be taken may lie far below.
    const auto first = std::find_if(tiles_.begin(), tiles_.end(),
                                    [this](const auto& each) { return option(each.first); });
    if (first != tiles_.end())
        start(scroll_to(cards, *first->second));
}

Task<> DeckPicker::scroll_to(ScrollArea& cards, const Tile& tile)
{
    co_await next_frame(); // until then it has no place
    cards.to_child(tile);
}

void DeckPicker::toggle(int place)
{
    // While a card is shown large, presses must not change the choice behind it.
    if (detail_->is_open())
        return;
    // With a limit of one, a press replaces the pick. Otherwise it adds or removes: with a limit
    // of 2 and the picks 4 and 7, a press on 4 leaves 7, and a press on 9 changes nothing.
    if (moment_.most == 1) // a second press on it changes nothing
        picks_ = {place};
    else if (const auto found = std::find(picks_.begin(), picks_.end(), place);
             found != picks_.end())
        picks_.erase(found);
    else if (int(picks_.size()) < moment_.most)
        picks_.push_back(place);
    app().sfx.play("select");
    refresh(place);
}

void DeckPicker::refresh(int pressed)
{
    const run::DeckPick& scene = *moment_.as<run::DeckPick>();
    for (const auto& [place, tile] : tiles_)
        tile->chosen(base::contains(picks_, place));

    const int picked_count = int(picks_.size());
    count_->as_typed(format(tr("選んだカード %d / %d枚"), picked_count, most()));
    count_->color(picked_count < moment_.least ? AP_LEFT : TEXT);

    // The fee is due once, however many cards are taken: a fee of 10 with cards at 20 and 30 makes
    // 60. Without picks nothing is due, not even the fee.
    int64_t price = picks_.empty() ? 0 : moment_.fee;
    for (const int place : picks_)
        price += option(place)->price;
    const int money = run_.state.money;
    const bool too_dear = price > moment_.purse;
    money_->as_typed(price <= 0
                         ? format(tr("所持金 ◎%d"), money)
                         : format(tr("所持金 ◎%d → ◎%d(-◎%d)"), money, money - price, price));
    money_->color(price > 0 ? AP_LEFT : TEXT);

    // The note speaks of the card just pressed, and only if that press left it picked; taking a
    // pick back empties the note. A lack of money goes before both.
    const bool picked = base::contains(picks_, pressed);
    note_->as_typed(too_dear ? format(tr("お金が足りない(◎%d)"), price)
                    : picked ? explanation(*option(pressed))
                             : "");
    // At least one pick is needed even where the moment's least is 0.
    confirm_->enabled(!picks_.empty() && int(picks_.size()) >= moment_.least && !too_dear);
    // The card's name fits into the caption only if there is exactly one; with more picks or none
    // the plain caption returns.
    if (!scene.confirm_card.empty() && picks_.size() == 1)
        confirm_->as_typed(format(scene.confirm_card, card_name(picks_[0])));
    else
        confirm_->text(scene.confirm);
}

/// What will become of the card, or what it can do.
std::string DeckPicker::explanation(const run::Option& option) const
{
    const std::string& id = run_.state.deck[size_t(option.pick.index)].card_id;
    const battle::CardDef* card = run_.data->battle->cards.get_card(id);
    // A note on the option wins over the card's own text. If the card is unknown as well, an empty
    // note comes back as it is.
    if (!option.note.empty() || !card)
        return option.note;
    const std::string text = CardText::in_line(*card);
    return card->card_name + (text.empty() ? "" : ": " + text);
}

void DeckPicker::on_late_input(InputEvent& event)
{
    if (event.is_key(Key::ESCAPE) && moment_.may_decline) {
        event.take();
        answered_.emit({});
    }
}

/// Also those that cannot be taken may be leafed through.
void DeckPicker::zoom(int place)
{
    std::vector<CardEntry> entries;
    int at = 0;
    const battle::BattleData& data = *run_.data->battle;
    for (int i = 0; i < int(run_.state.deck.size()); ++i) {
        const run::DeckEntry& entry = run_.state.deck[size_t(i)];
        const battle::CardDef* card = data.cards.known_card(entry.card_id);
        if (!card)
            continue;
        // Unknown cards are left out, so places in the deck and in entries drift apart: if the
        // card at place 1 is unknown, place 2 opens at entry 1. If the wanted card itself is
        // unknown, the first entry opens.
        if (i == place)
            at = int(entries.size());
        entries.push_back({.info = card_info(*card, entry.abilities)});
    }
    if (!entries.empty())
        detail_->open(std::move(entries), at);
}

} // namespace ui
