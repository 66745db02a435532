/*
 * Plays the upgrade of one or more cards: they pop up, spin, and come out with their new marks and
 * rarity. The constructor lays them out in a grid that is shrunk to fit; play() then runs flip()
 * and burst() over all of them. Those that are lucky go through super_lucky(), which announces
 * them and runs the same two steps again with the lucky marks. Each Card keeps its first rarity,
 * so that its caption can name where it came from. The banner is shared by both rounds.
 */
#include "ui/run/upgrade_fx.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr Vec2 CARD_SIZE{200, 280}, CENTER_AT{270, 432}, ROOM{480, 430};
constexpr float GAP = 36, LABEL = 44, TOP = 262; // below the banner
constexpr double HOLD_SEC = .5;
constexpr int MOST_NAMED = 4; // with more cards, the rarities below them would touch

struct Rows {
    int columns = 1;
    Vec2 size;
    float scale = 0;
};

/// As many as leave the cards largest.
Rows rows_for(int cards)
{
    // Tries each number of rows and keeps the largest scale. For 4 cards, one row is 908 wide and
    // gives .53, two rows are 648 high and give .66, three give .44, so it becomes 2 by 2. On a
    // tie the fewer rows stay. For 0 cards the scale remains 0.
    Rows best;
    for (int rows = 1; rows <= cards; ++rows) {
        // Division rounded up, so that the last row may have free places.
        const int columns = (cards + rows - 1) / rows;
        const Vec2 size{float(columns) * (CARD_SIZE.x + GAP) - GAP,
                        float(rows) * (CARD_SIZE.y + LABEL)};
        const float scale = std::min({1.f, ROOM.x / size.x, ROOM.y / size.y});
        if (scale > best.scale)
            best = {columns, size, scale};
    }
    return best;
}

} // namespace

// One card with its caption below. show() changes the face and rarity_ together; from_ is set once
// in the constructor and stays, so after a lucky reveal the caption still starts from the first
// rarity.
class UpgradeFx::Card : public Fluent<Card> {
public:
    Card(run::CardsUpgraded::Change change, float text_size)
        : change_(std::move(change)), card_(*app().data->cards.get_card(change_.card_id)),
          text_size_(text_size), face_(add<CardFace>(1.25f)), label_(add<Label>())
    {
        face_.fill();
        constexpr float WIDTH = CARD_SIZE.x + GAP - 8;
        label_.align(CENTER).shrink_to(14).place(BOTTOM_MIDDLE, {-WIDTH / 2, 4, WIDTH, 38});
        from_ = show(change_.before);
        name_rarity(battle::rarity_name(from_), from_, 0);
    }
    bool is_lucky() const { return !change_.lucky.empty(); }
    Rarity rarity() const { return rarity_; }
    void reveal(bool lucky)
    {
        show(lucky ? change_.lucky : change_.after);
        name_rarity(format("%s → %s", battle::rarity_name(from_), battle::rarity_name(rarity_)),
                    rarity_, .25f);
    }

private:
    Rarity show(const std::vector<std::string>& marks)
    {
        const battle::AbilityDefs& defs = app().data->marks;
        const battle::MarkList list = defs.parse_list(marks);
        face_.show_card(card_info(card_, list));
        return rarity_ = defs.rarity_with(card_.rarity, list);
    }
    void name_rarity(const std::string& text, Rarity rarity, float paler)
    {
        label_.visible(text_size_ > 0)
            .as_typed(text)
            .style(strong_style(text_size_, mix(rarity_tint(rarity), WHITE, paler)));
    }

    // Has to be declared before card_, whose initializer already reads the id from it.
    run::CardsUpgraded::Change change_;
    const battle::CardDef& card_;
    float text_size_; // of what stands below it; 0: nothing
    CardFace& face_;
    Label& label_;
    Rarity from_ = Rarity::BRONZE, rarity_ = Rarity::BRONZE;
};

UpgradeFx::UpgradeFx(std::vector<run::CardsUpgraded::Change> changes)
{
    fill().depth(10);
    const int count = int(changes.size());
    const Rows rows = rows_for(count);
    scale_ = rows.scale;
    // Centred at CENTER_AT unless the top would then rise above TOP. One card needs only 424 and
    // stays at 432; four cards move down to about 477.
    const Vec2 middle{CENTER_AT.x, std::max(CENTER_AT.y, TOP + rows.size.y * rows.scale / 2)};
    const Vec2 corner = middle - rows.size / 2;
    Control& all = add<Control>();
    // The box is placed at its full size around the middle and then scaled, so the cards inside
    // can be laid out in unscaled units.
    all.place({corner.x, corner.y, rows.size.x, rows.size.y}).scale(rows.scale);
    for (int i = 0; i < count; ++i) {
        const int row = i / rows.columns, column = i % rows.columns;
        // Centres an unfilled last row. With 5 cards in 3 columns, the second row has 1 free place
        // and moves right by half a step, 118.
        const int free = std::max(0, (row + 1) * rows.columns - count); // in the last one
        // Dividing by the scale cancels the shrinking of the box, so captions appear at the same
        // size for any grid.
        Card& card =
            all.add<Card>(std::move(changes[size_t(i)]), count > MOST_NAMED ? 0 : 21 / rows.scale);
        card.place({(float(column) + float(free) / 2) * (CARD_SIZE.x + GAP),
                    float(row) * (CARD_SIZE.y + LABEL), CARD_SIZE.x, CARD_SIZE.y});
        cards_.push_back(&card);
    }
    banner_ = &add<Label>();
    banner_->align(CENTER).opacity(0).depth(2).place({30, 196, 480, 60});
}

Task<> UpgradeFx::play()
{
    for (Card* card : cards_)
        tween(*card).opacity(1, .2).from(0).scale(1, .2, BACK_OUT).from(Vec2{.6f, .6f});
    co_await wait(.2);
    const std::vector<double> turns = {.16, .13, .11, .1, .2};
    co_await flip(cards_, turns, false);
    burst(cards_);
    co_await wait(HOLD_SEC);
    Cards lucky;
    std::copy_if(cards_.begin(), cards_.end(), std::back_inserter(lucky),
                 [](const Card* card) { return card->is_lucky(); });
    if (!lucky.empty())
        co_await super_lucky(lucky);
    // Not awaited: play() ends while the banner still fades.
    tween(*banner_).opacity(0, .3);
}

// Each turn narrows the cards to nothing and widens them again. The vectors are taken by value, so
// the coroutine keeps its own across its waits.
Task<> UpgradeFx::flip(Cards cards, std::vector<double> turns, bool lucky)
{
    for (size_t i = 0; i < turns.size(); ++i) {
        app().sfx.play("card_flip");
        for (Card* card : cards)
            tween(*card).scale({0, 1}, turns[i] / 2, SINE_IN);
        co_await wait(turns[i] / 2);
        // The new face is put on while the cards have no width, so the change itself is not seen.
        if (i + 1 == turns.size())
            for (Card* card : cards)
                card->reveal(lucky);
        for (Card* card : cards)
            tween(*card).scale({1, 1}, turns[i] / 2, SINE_OUT);
        co_await wait(turns[i] / 2);
    }
}

// Needs at least one card: the first one leads to the box that holds them all. The best rarity
// among them picks the sound and the banner's colour.
void UpgradeFx::burst(const Cards& cards)
{
    const Control* const all = cards_[0]->parent()->as_control(); // the light shines from behind
    Rarity best = Rarity::BRONZE;
    for (Card* card : cards) {
        best = std::max(best, card->rarity());
        // The card's centre is converted from the canvas because the cards sit in a scaled box,
        // while the light is drawn on this view.
        if (RarityFx::has_fx(card->rarity()))
            RarityFx::burst(FxLayer(*this, 1), from_canvas(card->canvas_center()), card->rarity(),
                            scale_, all, card == cards_[0]);
        tween(*card).tint(WHITE, .6).from(WHITE * 1.8f);
        tween(*card).scale(1.12f, .12, BACK_OUT).then().scale(1, .25);
    }
    // Indexed by the rarity's number, so the order must match that enum and a further rarity needs
    // an entry.
    constexpr const char* SOUNDS[] = {"card_flip", "draw_silver", "draw_gold", "draw_legend",
                                      "card_flip"};
    app().sfx.play(SOUNDS[size_t(best)]);
    show_banner(cards.size() == 1
                    ? format_named(tr("{rarity} に強化!"), {{"rarity", battle::rarity_name(best)}})
                    : tr("強化成功!"),
                mix(rarity_tint(best), WHITE, .3f));
}

void UpgradeFx::show_banner(const std::string& text, const Color& color)
{
    TextStyle style = title_style(44);
    style.color = color;
    style.outline = 10;
    banner_->as_typed(text).style(style).shrink_to(24).opacity(1);
    tween(*banner_).scale(1, .25, BACK_OUT).from(Vec2{.7f, .7f});
}

Task<> UpgradeFx::super_lucky(Cards cards)
{
    app().sfx.play("pack_omen_rainbow");
    show_banner("SUPER LUCKY!!", {1, .95f, .55f});
    constexpr Color RAINBOW[] = {
        {1, .55f, .55f}, {1, .95f, .5f}, {.55f, 1, .7f}, {.6f, .8f, 1}, {.9f, .6f, 1}};
    Tween colors = tween(*banner_);
    // Twice through the five colours, then back to white: 11 steps of .08, or .88 s.
    for (int i = 0; i < 10; ++i)
        colors.tint(RAINBOW[i % 5], .08).then();
    colors.tint(WHITE, .08);
    for (Card* card : cards) {
        Tween rock = tween(*card);
        for (const float tilt : {.06f, -.06f, .06f, -.06f, 0.f})
            rock.rotation(tilt, .06).then();
    }
    // Outlasts the colours (.88 s) and the rocking (.3 s), so the cards stand straight before they
    // spin.
    co_await wait(.9);
    const std::vector<double> turns = {.14, .11, .1, .24};
    co_await flip(cards, turns, true);
    burst(cards);
    co_await wait(HOLD_SEC + .3);
}

} // namespace ui
