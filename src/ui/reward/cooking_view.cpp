/*
 * Plays the cook's scene in two stages, each a call of `ask`: an offer that ends with one of two
 * buttons, and the serving, where the cards drop into the pot and the dish comes down. Both stages
 * share one sheet. The offer builds it the first time, and the serving only adds to it and
 * rewrites the speech bubble, so an offer has to come before a serving. When the player agrees,
 * the view hides but keeps its parts, ready for another offer or the serving.
 */
#include "ui/reward/cooking_view.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/data/pack_config.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/fx/fx_layer.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/reward/way_on.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color DARK = rgb(0x14141a), DARK_HINT = rgb(0x4d4d57);
constexpr double SUCK_SEC = 1, FALL_SEC = .25, STAGGER = .08;
constexpr Vec2 CARD{122, 171}, DISH{300, 300}, POT{1060, 530};

TextStyle plain(float size, const Color& color = DARK, int weight = 800)
{
    return {.size = size, .weight = weight, .color = color};
}

} // namespace

// Not a coroutine itself: it returns the task of `offer` or `serve`, which can run on after `now`
// is gone, so both take their data by value. Anything but a visit has to be a `DishCooked`.
Task<run::Answer> CookingView::ask(const run::Moment& now)
{
    if (const auto* visit = now.as<run::CookVisit>())
        return offer(visit->dish);
    return serve(*now.as<run::DishCooked>());
}

void CookingView::build_stand(const std::string& dish_id)
{
    const run::Menu& cook = run_.data->packs->cooking;
    const run::Dish dish = cook.dish(dish_id);
    add<ColorRect>(rgb(0xfff3d6)).fill(-18); // no gap shows while it shakes
    add<Picture>("assets/events/bg/" + cook.background, Stretch::COVER).fill(-18).focus({1, .5f});
    sheet_ = &add<Sheet>();
    TextStyle title = plain(54);
    title.font = Font::TITLE;
    sheet_->add<Label>(cook.title, title).place({80, 84, 600, 70});
    Panel& bubble = sheet_->add<Panel>(Box{.fill = PAPER,
                                           .border = 3,
                                           .border_color = rgb(0x7a4a32),
                                           .radius = 16,
                                           .margin = 20,
                                           .shadow = {SHADOW.with_alpha(.25f), {0, 6}, 10}});
    bubble.place({60, 166, 620, 0});
    speech_ = &bubble.add<Label>(cook.line(dish), plain(26));
    speech_->wrap(Wrap::ANYWHERE);
}

Task<run::Answer> CookingView::offer(const std::string dish_id)
{
    show();
    if (!sheet_)
        build_stand(dish_id);
    const run::Menu& cook = run_.data->packs->cooking;
    const run::Dish dish = cook.dish(dish_id);
    std::string rarities;
    for (const battle::Rarity rarity : cook.rarities)
        rarities += (rarities.empty() ? "" : tr("・")) + battle::rarity_name(rarity);

    offer_ = &sheet_->add<Control>();
    offer_->place({60, 310, 660, 340});
    offer_->add<Picture>("assets/events/dish/" + dish.image).place({0, 0, 130, 130});
    offer_->add<Label>(dish.name, plain(28)).place({146, 18, 500, 40});
    offer_->add<Label>(dish.text, plain(21, rgb(0x9a3b12))).place({146, 62, 500, 40});
    offer_
        ->add<Label>(
            format_named(
                tr("材料: {cards}のカードを1枚ずつ(デッキから消えます)\n作らなかった料理は、このランではもう出ません"),
                {{"cards", rarities}}),
            plain(16, DARK_HINT, 600))
        .wrap(Wrap::ANYWHERE)
        .place({6, 146, 620, 60});
    Button& skip =
        offer_->add<Button>("作らない", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 20));
    skip.name("skip").place({0, 226, 190, 54});
    Button& make = offer_->add<Button>(
        "作ってもらう", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    make.name("make").place({206, 226, 260, 54});
    // The handlers refer to this local, so the buttons are freed below before the coroutine
    // returns.
    Signal<bool> decided;
    skip.pressed.connect(this, [&decided] { decided.emit(false); });
    make.pressed.connect(this, [&decided] { decided.emit(true); });
    tree().ignore_stray_presses(); // a dish that is refused never comes again
    const std::optional<bool> wanted = co_await decided;
    offer_->free();
    // An answer without picks refuses the dish; no decision at all counts the same.
    run::Answer answer;
    if (wanted.value_or(false)) {
        answer.picks.push_back({0, run::Act::TAKE});
        hide(); // the deck comes next
    }
    co_return answer;
}

Task<run::Answer> CookingView::serve(run::DishCooked cooked)
{
    show();
    const run::Menu& cook = run_.data->packs->cooking;
    const run::Dish dish = cook.dish(cooked.dish);
    app().sfx.play("cook_chainsaw");
    shake();
    for (int i = 0; i < int(cooked.cards.size()); ++i)
        start(throw_in(cooked.cards[size_t(i)], i, int(cooked.cards.size()), POT));
    co_await wait(SUCK_SEC + .15);

    app().sfx.play("cook_ding");
    speech_->text(cook.thanks_line);
    const Rect place{220, 296, DISH.x, DISH.y};
    Picture& plate = sheet_->add<Picture>("assets/events/dish/" + dish.image).place(place);
    co_await tween(plate).y(place.y, .6, BOUNCE_OUT).from(-DISH.y);
    FxLayer(*sheet_, 1)
        .spray(place.center(), {.picture = "star_06",
                                .amount = 24,
                                .lifetime = .9f,
                                .widths = {16, 40},
                                .speed = {160, 420},
                                .gravity = {0, 200},
                                .damping = {200, 320},
                                .colors = {{0, rgb(0xffb347)}, {1, CLEAR}}});
    Column& result = sheet_->add<Column>(4);
    result.place({60, 566, 620, 0});
    TextStyle style = plain(28);
    style.outline = 12;
    style.outline_color = WHITE;
    result.add<Label>(dish.name, style).align(CENTER);
    style.size = 22;
    result.add<Label>(dish.result, style).align(CENTER);
    tween(result).opacity(1, .3).from(0);
    served.emit();
    co_await way_on(*sheet_, "先へ進む", {260, 652, 220, 48}, 7);
    hide();
    co_return run::Answer();
}

/// The card falls, hangs over the pot for a moment, and is gone.
Task<> CookingView::throw_in(run::DeckEntry entry, int index, int count, Vec2 pot)
{
    const battle::CardDef* card = run_.data->battle->cards.get_card(entry.card_id);
    if (!card)
        co_return;
    CardFace& face = sheet_->add<CardFace>(card_info(*card, entry.abilities), .75f);
    // Centres the row on the pot, 150 apart. Three cards get x = 849, 999 and 1149, as half a
    // card, 61, is taken off each.
    const float x = pot.x + (float(index) - float(count - 1) / 2) * 150 - CARD.x / 2;
    face.place({x, -190, CARD.x, CARD.y});
    co_await wait(STAGGER * index);
    co_await tween(face).y(84, FALL_SEC, QUAD_OUT);
    // What is left of SUCK_SEC for the pull once the last card has waited and fallen. Three cards:
    // 1 - .25 - .16 = .59, and the last arrives at .16 + .25 + .59 = 1 s. From eight cards on the
    // floor of .2 applies and the last one arrives a little later.
    const double pull = std::max(.2, SUCK_SEC - FALL_SEC - STAGGER * std::max(0, count - 1));
    // Not awaited: it runs beside the move below and lasts as long, so the card has shrunk by the
    // time it is freed.
    tween(face).scale(.05f, pull, QUAD_IN).rotation(index % 2 ? -6.28f : 6.28f, pull, QUAD_IN);
    co_await tween(face).position(pot - CARD / 2, pull, BACK_IN);
    face.free();
}

void CookingView::shake()
{
    constexpr int STEPS = 25;
    // One chain of 26 moves of .04 s, 1.04 s in all, about as long as the cards need. The last
    // returns to the origin, or the view would stay shifted.
    Tween moves = tween(*this);
    for (int i = 0; i < STEPS; ++i) {
        // Falls from 9 to 4.68 in the last step, well inside the 18 by which the backgrounds
        // overhang.
        const float reach = 9 * (1 - .5f * float(i) / STEPS);
        moves.position({random_between(-reach, reach), random_between(-reach, reach)}, .04).then();
    }
    moves.position({}, .04);
}

} // namespace ui
