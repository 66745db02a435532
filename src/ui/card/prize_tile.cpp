/*
 * Shows a prize as a panel with picture, name and explanation, in four forms. show_prize throws
 * the old content away, fills the tile by its form and ends in state, which dresses the panel by
 * rarity and by whether it was chosen. state can then be called alone as the choice changes, since
 * it replaces the look and leaves the children in place. Pictures come from add_prize_picture,
 * which also works for other parents.
 */
#include "ui/card/prize_tile.h"

#include "kit/kit.h"
#include "kit/widgets/row.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_tile.h"
#include "ui/card/prize_text.h"
#include "ui/card/relic_icon.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;
using run::PrizeKind;

namespace {
constexpr Vec2 CARD{98, 132};

/// Dark within its ring, so that it reads on any ground.
class Coin : public Fluent<Coin> {
public:
    explicit Coin(float width) { min_size({width, width}); }

protected:
    void draw(Painter& painter) override
    {
        // The sign is as large as the coin is wide, and is set .36 of that below the middle so
        // that it looks centered: 24 down at a width of 67.
        const TextStyle style = strong_style(std::round(size().x), BRIGHT_GOLD);
        painter.disc(size() / 2, .42f * size().x, INK);
        painter.text("◎", size() / 2 + Vec2{0, .36f * style.size}, style, CENTER);
    }
};

} // namespace

// Besides both kinds of money, a card or relic whose id is unknown falls through to the coin, so
// the place is never left empty. Relic and mark icons ignore the pointer, because a RelicIcon
// would otherwise take the press meant for whatever holds it.
Control& add_prize_picture(Control& place, const run::Prize& prize, float icon, Vec2 card)
{
    const battle::BattleData& data = *app().data;
    if (prize.kind == PrizeKind::CARD) {
        if (const battle::CardDef* def = data.cards.known_card(prize.id))
            return place.add<CardTile>(*def, 0, card);
    } else if (prize.kind == PrizeKind::RELIC) {
        if (const battle::RelicDef* relic = data.cards.relics().find(prize.id))
            return place.add<RelicIcon>(*relic, icon).pointer(Pointer::IGNORE);
    } else if (prize.kind == PrizeKind::MARK)
        return place.add<AbilityIcon>(data.marks.parse(prize.id), icon).pointer(Pointer::IGNORE);
    // The coin is a fifth smaller than an icon would be: 84 gives 67.
    return place.add<Coin>(std::round(.8f * icon));
}

/// Light behind the picture.
class PrizeTile::Halo : public Fluent<Halo> {
public:
    explicit Halo(const Color& color) : color_(color) {}

protected:
    void draw(Painter& painter) override
    {
        // Fades to the same color without alpha, so the hue stays the same out to the edge.
        painter.glow(size() / 2, size().x / 2, color_, color_.with_alpha(0));
    }

private:
    Color color_;
};

// The rarity comes first, since both fill methods and state color by it. state comes last, because
// for a tall tile it reaches into the name and halo that fill_tall has just made.
void PrizeTile::show_prize(const run::Prize& prize, const std::string& caption)
{
    rarity_ = describe(prize).rarity;
    free_children();
    // The label went with the children. Plain money makes no new one, and text_cut relies on null
    // to answer false.
    text_ = nullptr;
    if (form_ == Form::TALL)
        fill_tall(prize);
    else
        fill_usual(prize, caption);
    state(State::OPEN);
}

void PrizeTile::fill_usual(const run::Prize& prize, const std::string& caption)
{
    const PrizeText text = describe(prize);
    const Color color = rarity_tint(rarity_);
    // SLIM counts as narrow too, so it shares the smaller letters; TALL has its own method.
    const bool narrow = form_ != Form::USUAL, slim = form_ == Form::SLIM;
    TextStyle name = strong_style(narrow ? 18.f : 22.f, mix(color, WHITE, .3f));
    if (slim) { // two lines, so that six of the text have room
        constexpr float SIDES = 30, TWO_LINES = 54;
        // Takes the width from the tile itself, so a slim tile must have its size before
        // show_prize is called.
        name.size = fitting_size(text.name, name,
                                 {.width = size().x - SIDES, .wrap = Wrap::PHRASES}, TWO_LINES, 12);
    }
    Column& column = add<Column>(6);
    column.add<Label>(caption.empty() ? prize_rank(prize) : caption, strong_style(15, color))
        .align(CENTER)
        .shrink_to(11);
    Center& picture = column.add<Center>();
    // A relic or mark is kept as high as a card, 132, so names start level in a row of mixed
    // prizes. Slim tiles have no cards among them and need only 104 around an icon of 84.
    picture.min_height(slim ? 104 : CARD.y);
    add_prize_picture(picture, prize, 84, CARD);
    column.add<Label>().as_typed(text.name).style(name).wrap(Wrap::PHRASES).align(CENTER);
    // The text of plain money only repeats its kind, so it gets no label.
    if (prize.kind != PrizeKind::MONEY) {
        text_ = &column.add<Label>().as_typed(text.text);
        text_->style(body_style(narrow ? 14.f : 15.f))
            .wrap(Wrap::PHRASES)
            .ellipsis(prize.kind == PrizeKind::CARD ? 5 : 6);
    }
}

/// Letters are as large as they find room.
void PrizeTile::fill_tall(const run::Prize& prize)
{
    constexpr float ICON = 168, TOP = 26, SIDE = 16, GAP = 10, RANK = 22;
    // Leaves 204 by 412 for the column: 236 less two sides of 16, and 452 less 26 above and 14
    // below.
    constexpr Vec2 TALL_CARD{126, 170}, ROOM{TALL_SIZE.x - 2 * SIDE, TALL_SIZE.y - TOP - 14};
    const TextFlow flow{.width = ROOM.x, .wrap = Wrap::PHRASES};
    const PrizeText text = describe(prize);
    const Color color = rarity_tint(rarity_);
    // A plain control lets the halo and the column overlap, each placed by hand. The halo is added
    // first so that it lies behind.
    Control& page = add<Control>();
    halo_ = &page.add<Halo>(mix(color, WHITE, .2f));
    // A square as wide as the tile, around the middle of the picture: its top is 26 + 84 - 118 =
    // -8, so its center lies at 110, halfway down the 168 of the picture.
    halo_->place({0, TOP + ICON / 2 - TALL_SIZE.x / 2, TALL_SIZE.x, TALL_SIZE.x});
    Column& column = page.add<Column>(GAP);
    column.place({SIDE, TOP, ROOM.x, ROOM.y});
    Center& picture = column.add<Center>();
    picture.min_height(ICON);
    add_prize_picture(picture, prize, ICON, TALL_CARD);
    column.add<Label>(prize_rank(prize), strong_style(15, mix(color, WHITE, .3f)))
        .align(CENTER)
        .min_height(RANK);
    TextStyle name = strong_style(26);
    name.size = fitting_size(text.name, name, flow, 60, 18);
    name_ = &column.add<Label>().as_typed(text.name).style(name);
    name_->wrap(Wrap::PHRASES).align(CENTER);
    if (prize.kind == PrizeKind::MONEY)
        return;
    TextStyle body = body_style(std::round(readable(17)));
    // What is left below picture, rank and name, with the three gaps between four rows. A name 60
    // high leaves 412 - 168 - 22 - 60 - 30 = 132. Any row added to the column must be taken off
    // here as well.
    const float room = ROOM.y - ICON - RANK - TextLayout(text.name, name, flow).size().y - 3 * GAP;
    body.size = fitting_size(text.text, body, flow, room, 13);
    // Whole lines that fit at the size just chosen, measured on a single letter: a room of 132
    // with lines of 25 gives 5. What goes beyond them is cut, and text_cut tells of it.
    const int lines = int(room / TextLayout("あ", body).size().y);
    text_ = &column.add<Label>().as_typed(text.text);
    text_->style(body).wrap(Wrap::PHRASES).ellipsis(lines);
}

// Builds the look from scratch each time, so states may follow in any order without traces of the
// last one. A tall tile must have been filled by show_prize before, as its name and halo are used
// here.
void PrizeTile::state(State state)
{
    const Color color = rarity_tint(rarity_);
    Box look{.border = 3,
             .border_color = color,
             .radius = 12,
             .margin = 12,
             .shadow = {SHADOW, {0, 6}, 10}};
    if (form_ == Form::TALL) {
        look.fill = CLOTH;
        look.border = 2;
        look.margin = 0;
        name_->color(state == State::CHOSEN ? BRIGHT_GOLD : TEXT);
        halo_->opacity(state == State::CHOSEN ? .6f : .27f);
    } else {
        // Only GOLD and LEGEND have a ground of their own; the other rarities share the blue one
        // and differ by border.
        const Color cloth = rarity_ == battle::Rarity::GOLD     ? rgb(0x3b2f16)
                            : rarity_ == battle::Rarity::LEGEND ? rgb(0x371f49)
                                                                : rgb(0x24264a);
        look.fill = {cloth.lightened(.1f), cloth.darkened(.2f)};
    }
    if (state == State::CHOSEN) {
        look.border = 4;
        look.border_color = BRIGHT_GOLD;
        look.glow = {GOLD.with_alpha(.6f), {}, 18};
        if (form_ != Form::TALL)
            look = look.lightened(.08f);
    }
    box(std::move(look));
    // White puts back the full colors after a tile was passed over.
    tint(state == State::PASSED_OVER ? Color{.72f, .72f, .78f} : WHITE);
}

} // namespace ui
