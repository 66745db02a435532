/*
 * Plays the opening of a pack as a chain of coroutines and returns the player's picks. For a
 * PackOpen it lays out the table, tears the pack, deals the cards, reveals them one by one, brings
 * them to a common end state and then asks through PackPick. For a PackTaken it shows the outcome
 * on the same table, so the opening must have come before. One pace is shared by the show: clicks
 * speed it up or skip it, and end_show makes up for whatever was left out.
 */
#include "ui/reward/pack_open_view.h"

#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/fx/coin_shower.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/color_code.h"
#include "ui/look/night_rays.h"
#include "ui/look/text_styles.h"
#include "ui/reward/pack_cards.h"
#include "ui/reward/pack_fx.h"
#include "ui/reward/pack_pick.h"
#include "ui/reward/pack_picture.h"
#include "ui/reward/pack_result.h"
#include "ui/reward/torn_pack.h"
#include "ui/reward/way_on.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::Rarity;
using run::PackOmen;

namespace {

// The show already runs at double speed; below FAST_FORWARD a click speeds it up, and from there
// on a click skips.
constexpr float BASE_SPEED = 2, FAST_FORWARD = 4;
constexpr Vec2 PACK{236, 328}, PACK_CENTER{640, 386};
constexpr float RESULT_LIGHT = 170; // behind the sum
constexpr double FLIP_SEC = .13, REVEAL_GAP_SEC = .3;
constexpr double EDGE_HOLD_SEC = .55, PROMOTE_HOLD_SEC = .5;
constexpr float LEGEND_PROMOTE_CHANCE = 30;
constexpr Color IN_SHADE{.42f, .42f, .52f};

// Without an omen the pack keeps its own colour.
Color light_of(PackOmen omen, const Color& usual)
{
    return omen == PackOmen::GOLD      ? Color{1, .78f, .32f}
           : omen == PackOmen::RAINBOW ? Color{1, .6f, .95f}
                                       : usual;
}

/// Sparks that are drawn to a card from all around.
ParticleRecipe gathering_light(Vec2 card, float speed)
{
    const Texture spark = FxLayer::picture("star_06");
    // The sparks start without speed in a ring around the card and are pulled in by the negative
    // radial force. For a tile 336 high the ring lies between about 121 and 222 from the middle.
    return {
        .picture = spark,
        .amount = 80,
        .lifetime = .48f,
        .speed_scale = speed,
        .from = {.shape = Emission::RING, .radius = card.y * .66f, .inner_radius = card.y * .36f},
        .speed = {},
        .gravity = {},
        .radial = {-1500, -1100},
        .spin = {-180, 180},
        .size = FxLayer::sizes(spark, {14, 40}),
        .size_over_life = {.4f, 1, .5f},
        .color_over_life = {{0, CLEAR}, {.4f, WHITE}, {1, WHITE}},
        .blend = Blend::ADDITIVE};
}

/// A card seen from its side, shining in the colour of what it may be.
class EdgeBar : public Fluent<EdgeBar> {
public:
    void color(const Color& color)
    {
        color_ = color;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        painter.box({.fill = color_.lightened(.55f),
                     .radius = 4,
                     .shadow = {color_.with_alpha(.85f), {}, 26}},
                    area());
    }

private:
    Color color_;
};

} // namespace

PackOpenView::PackOpenView(const run::RunCore& run) : run_(run)
{
    fill().pointer(Pointer::TAKE).depth(10);
    hear_early_input(true);
}

Task<run::Answer> PackOpenView::ask(const run::Moment& now)
{
    // The moment has to be one of these two kinds; whatever is not a PackOpen is taken for a
    // PackTaken.
    if (const auto* pack = now.as<run::PackOpen>())
        return open(*pack, now.most);
    return show_result(*now.as<run::PackTaken>());
}

// The pack is taken by value, since the coroutine still needs it after it has been suspended.
Task<run::Answer> PackOpenView::open(run::PackOpen pack, int most)
{
    lay_out(pack);
    // Clicks count for the show from here until it is set back below.
    opening_ = true;
    pace_.speed(BASE_SPEED);
    note_->text(tr("クリックで倍速、もう一度で演出を飛ばす"));
    // In this setting packs in a row start at the faster speed, so the first click already skips.
    if (pack.in_row && game_settings().chosen(GameSettings::PACK_OPEN).id == "auto") {
        pace_.speed(FAST_FORWARD);
        note_->text(tr("倍速中(もう一度クリックで飛ばす)"));
    }
    co_await tear(pack.omen);
    for (size_t i = 0; i < cards_->size(); ++i)
        co_await reveal(i);
    // Runs whether or not anything was skipped, as a skipped reveal leaves its card face down.
    end_show();
    co_await wait(.3); // who wants to hurry the last card may come too late
    // Back to normal before the choice: the skip would otherwise carry over to whatever uses this
    // pace next, such as the next pack.
    pace_.skipping(false);
    pace_.speed(1);
    opening_ = false;
    note_->hide();
    PackPick& pick = add<PackPick>(run_, pack_, *cards_, most);
    std::optional<std::vector<int>> kept = co_await pick.decided;
    run::Answer answer;
    // No decision counts as no picks, and the answer stays empty.
    for (const int card : kept.value_or(std::vector<int>()))
        answer.picks.push_back({card});
    co_return answer;
}

void PackOpenView::on_early_input(InputEvent& event)
{
    if (!opening_ || !event.is_press())
        return;
    // The first press raises the speed to 4, the next one skips. In the automatic mode the speed
    // is 4 from the start.
    if (pace_.speed() < FAST_FORWARD) {
        pace_.speed(FAST_FORWARD);
        note_->text(tr("倍速中(もう一度クリックで飛ばす)"));
    } else
        pace_.skipping(true);
}

void PackOpenView::play(const char* sound) const
{
    if (!pace_.hurried())
        app().sfx.play(sound);
}

// ---- The table

void PackOpenView::lay_out(const run::PackOpen& pack)
{
    // The table of an earlier pack goes first; the pointers set below replace those that led into
    // it.
    free_children();
    show();
    // Needed before the cards, as its number of picks decides how they are laid out.
    pack_ = run_.data->packs->pack_info(pack.pack_id, run_.state.class_id);
    sheet_ = &add<Sheet>();
    ground_ = &sheet_->add<NightRays>(PACK_CENTER);
    cards_ = &sheet_->add<PackCards>(*run_.data->battle, pack, pack_.pick == 1);
    const std::string name =
        tr(pack_.name) + (pack_.variant_label.empty() ? "" : " " + tr(pack_.variant_label));
    title_ = &sheet_->add<Label>(name, title_style(34));
    title_->align(CENTER).place({0, 46, 1280, 44});
    note_ = &sheet_->add<Label>("", strong_style(15, SECOND_TEXT));
    note_->wrap(Wrap::ANYWHERE).align(CENTER).place({140, 90, 1000, 40});
}

// ---- How it opens

/// The pack comes down, trembles, and loses its top. What shines out tells of what is inside.
Task<> PackOpenView::tear(PackOmen omen)
{
    const Color color = color_of(pack_.color), light = light_of(omen, color);
    const bool rainbow = omen == PackOmen::RAINBOW;
    const Vec2 corner = PACK_CENTER - PACK / 2;
    // Added to the cards' control but not to their list, so size() and the loops over the cards do
    // not see it.
    TornPack& body = cards_->add<TornPack>(
        pack_, PACK, rainbow ? std::nullopt : std::optional(light.lightened(.2f)));
    body.position(corner);
    const Vec2 cut = body.mouth();
    // Makes a new layer at each use, so that effects started after a click run at the new speed.
    const auto fx = [&] { return FxLayer(*cards_, pace_.speed()); };
    if (!pace_.hurried())
        PackFx::appear(fx(), PACK_CENTER, PACK, color);
    ground_->light(color, .2f, .3);
    body.opacity(0);
    pace_.tween(body).opacity(1, .2);
    pace_.tween(body).y(corner.y, .25, QUAD_IN).from(corner.y - 70);
    co_await pace_.tween(body).scale(1, .25, BACK_OUT).from(Vec2{.6f, .6f});

    play("pack_shake");
    ground_->light(light, .45f, .3);
    pace_.tween(body).scale({1.07f, .92f}, .06, QUAD_OUT).then().scale(1, .18, BACK_OUT);
    Tween tremble = pace_.tween(body);
    // The pack rocks to alternating sides and further each time, from .03 up to .078, and then
    // comes to rest at 0.
    for (int i = 0; i < 5; ++i)
        tremble.rotation((i % 2 ? -1 : 1) * (.03f + .012f * float(i)), .05).then();
    co_await tremble.rotation(0, .04);

    play("pack_cut");
    if (!pace_.hurried())
        PackFx::slash(fx(), cut, PACK.x + 90);
    ColorRect& blade = cards_->add<ColorRect>(WHITE.with_alpha(.95f));
    blade.place({cut.x - 160, cut.y - 2, 320, 4}).pivot(LEFT_MIDDLE);
    // The blade is 320 wide around the cut and pivots at its left end, so growing from zero width
    // draws it from left to right.
    co_await pace_.tween(blade).scale(1, .1).from(Vec2{0, 1});
    pace_.tween(blade).opacity(0, .25).free();

    // The time for the tear, the shaking and the wait below: .4 without an omen, .9 for gold and
    // 1.4 for the rainbow.
    const double strain = omen == PackOmen::NONE ? .4 : PackFx::omen_seconds(rainbow);
    body.tear(pace_, omen == PackOmen::NONE ? .5f : 1, strain);
    if (omen != PackOmen::NONE) {
        play(rainbow ? "pack_omen_rainbow" : "pack_omen_gold");
        ground_->light(light, 1, .2);
        if (!pace_.hurried())
            PackFx::omen(fx(), cut, rainbow);
        // What is inside wants to come out.
        pace_.tween(body).run(strain, [&body](float t) {
            body.rotation(.045f * t * std::sin(70 * t)).scale(1 + .12f * t * t);
        });
    }
    co_await pace_.wait_or_skip(strain);

    play("pack_open");
    if (!pace_.hurried()) {
        PackFx::open(fx(), PACK_CENTER, light);
        if (omen != PackOmen::NONE)
            RarityFx::burst(fx(), PACK_CENTER, rainbow ? Rarity::BALANCE_BREAKER : Rarity::GOLD,
                            .9f, &body, false);
    }
    // Not awaited: the torn pack falls while the cards fly out, and is freed once the deal is
    // over.
    body.drop(pace_);
    co_await deal(PACK_CENTER);
    body.free();
}

Task<> PackOpenView::deal(Vec2 center)
{
    for (size_t i = 0; i < cards_->size(); ++i) {
        PackCard& card = (*cards_)[i];
        // Card i is done after .05 * i + .35 seconds, so five cards settle in just the .55 waited
        // below. With more, the last ones still move when the first reveal begins.
        const double delay = .05 * double(i);
        card.show().position(center - cards_->tile() / 2).scale(.5f).opacity(0);
        pace_.tween(card).opacity(1, .15).delay(delay);
        pace_.tween(card).scale(1, .3, BACK_OUT).delay(delay);
        pace_.tween(card).position(cards_->slot(i), .3, QUAD_OUT).delay(delay);
        pace_.tween(card).rotation(0, .35, QUAD_OUT).from(i % 2 ? .25f : -.25f).delay(delay);
    }
    co_await pace_.wait_or_skip(.55);
}

Task<> PackOpenView::reveal(size_t index)
{
    PackCard& card = (*cards_)[index];
    co_await pace_.wait_or_skip(REVEAL_GAP_SEC);
    // Leaves the card as it is; end_show turns it up and puts it in its place.
    if (pace_.skipping())
        co_return;
    const Rarity rarity = card.rarity();
    const bool special = battle::is_special(rarity);
    // A special card stops at a thin sliver, because stand_on_edge goes on from there. The others
    // close fully, which hides the change from back to face.
    co_await pace_.tween(card).scale({special ? .05f : 0, 1}, FLIP_SEC, QUAD_IN);
    if (special)
        co_await stand_on_edge(index);
    else {
        play("card_flip");
        if (rarity == Rarity::SILVER)
            play("draw_silver");
    }
    card.turn_up();
    if (!pace_.hurried()) {
        const Vec2 center = cards_->center(index);
        const FxLayer fx(*cards_, pace_.speed());
        const float size = special ? 1.15f : .9f;
        RarityFx::burst(fx, center, rarity, size, &card);
        PackFx::reveal(fx, card, center, rarity, size);
        shake(*cards_, RarityFx::shake_amount(rarity) * size);
        if (special) {
            play(("draw_" + std::string(battle::name_of(rarity))).c_str());
            // Gold lights the ground at .6, and each step above it adds .15.
            ground_->light(card.light(), .6f + .15f * float(int(rarity) - int(Rarity::GOLD)), .25);
        }
    }
    co_await pace_.tween(card).scale(1, FLIP_SEC * 1.3, BACK_OUT);
    if (special) {
        if (!pace_.hurried())
            card.gleam();
        co_await pace_.wait_or_skip(.35 + RarityFx::hold_bonus(rarity));
        // Lifts the shade that stand_on_edge laid over the cards.
        for (PackCard* other : *cards_)
            pace_.tween(*other).tint(WHITE, .2);
    }
}

std::vector<Rarity> PackOpenView::promotion_chain(Rarity rarity, bool promote)
{
    std::vector<Rarity> chain;
    // The steps from gold up to just below the rarity, then the rarity itself. Gold gives a chain
    // of one. LEGEND shows its lower steps only with promote; for other rarities promote makes no
    // difference.
    if (rarity != Rarity::LEGEND || promote)
        for (int step = int(Rarity::GOLD); step < int(rarity); ++step)
            chain.push_back(Rarity(step));
    chain.push_back(rarity);
    return chain;
}

/// The best cards turn in two halves, and between them the colour may still rise.
Task<> PackOpenView::stand_on_edge(size_t index)
{
    PackCard& card = (*cards_)[index];
    const Vec2 center = cards_->center(index);
    // The roll changes how the card is shown, not what it is: the chain ends with its true rarity
    // either way.
    const std::vector<Rarity> chain =
        promotion_chain(card.rarity(), base::cosmetic_random().chance(LEGEND_PROMOTE_CHANCE));
    // The bar takes the place of the card, which must be visible again at the end.
    card.opacity(0);
    for (PackCard* other : *cards_)
        pace_.tween(*other).tint(IN_SHADE, .2);
    Particles& sparks = cards_->add<Particles>(gathering_light(cards_->tile(), pace_.speed()));
    sparks.position(center);
    EdgeBar& bar = cards_->add<EdgeBar>();
    bar.place({center.x - 5, center.y - cards_->tile().y / 2, 10, cards_->tile().y});
    // A skip ends the loop early, but the clean-up after it still runs.
    for (size_t i = 0; i < chain.size() && !pace_.skipping(); ++i) {
        const Rarity rarity = chain[i];
        const Color color = rarity_tint(rarity);
        const bool last = i + 1 == chain.size();
        if (i == 0) {
            play("pack_tension");
            play("pack_glint");
        } else {
            play("pack_glint_up");
            // The bar flares up before it takes its new colour, so that the change happens within
            // the flash.
            co_await pace_.tween(bar).tint(WHITE * 2.4f, .09);
            pace_.tween(bar).tint(WHITE, .13);
        }
        bar.color(color);
        sparks.tint(color.lightened(.3f));
        ground_->light(color, .3f + .15f * float(i), .2);
        shake(bar, float(3 + 2 * (int(rarity) - int(Rarity::GOLD))));
        // The last colour is held for .55 seconds plus the rarity's bonus, those before it for .5.
        // The bar also swells further on the last one.
        const double hold =
            last ? EDGE_HOLD_SEC + RarityFx::hold_bonus(card.rarity()) : PROMOTE_HOLD_SEC;
        pace_.tween(bar).scale({last ? 1.8f : 1.4f, 1}, hold, QUAD_IN).from(Vec2{1, 1});
        co_await pace_.wait_or_skip(hold);
    }
    bar.free();
    sparks.free();
    // Sets this card's tint at once, since it is about to be shown; the others stay in the shade
    // until reveal lifts it.
    card.opacity(1).tint(WHITE);
}

void PackOpenView::shake(Control& what, float amount)
{
    if (amount <= 0 || pace_.hurried())
        return;
    jolt(pace_.tween(what), what.position(), {amount, amount}, 8, .045);
}

/// However it came here, all cards lie face up in their places.
void PackOpenView::end_show()
{
    // There must be at least one card. Of several with the highest rarity the first is taken.
    const PackCard* best = &(*cards_)[0];
    for (size_t i = 0; i < cards_->size(); ++i) {
        PackCard& card = (*cards_)[i];
        // Does no harm to cards already revealed, which keep the effects they have.
        card.turn_up();
        card.show().opacity(1).rotation(0).position(cards_->slot(i));
        if (card.rarity() > best->rarity())
            best = &card;
    }
    const bool special = battle::is_special(best->rarity());
    // Uses the plain tween rather than the pace, so this last movement is seen at normal speed
    // even after a skip.
    for (PackCard* card : *cards_) // the shade may still be falling on them
        tween(*card).scale(cards_->rest_scale(*card), .2, BACK_OUT).tint(WHITE, .2);
    ground_->light(special ? best->light() : SECOND_TEXT, special ? .6f : .1f, .4);
}

// ---- What became of them

Task<run::Answer> PackOpenView::show_result(run::PackTaken taken)
{
    // Title, ground and cards are those of the opening just played; nothing is laid out anew here.
    title_->text("結果").style(title_style(38)).place({0, 52, 1280, 44}); // below the bar
    // Moves the ground by 170 - 386 = -216, so that the light's centre comes to stand behind the
    // sum.
    tween(*ground_).y(RESULT_LIGHT - PACK_CENTER.y, .3, QUAD_OUT);
    ground_->every_frame(false); // all comes to rest
    ground_->light(taken.money > 0 ? rgb(0xff9a00) : SECOND_TEXT, taken.money > 0 ? .8f : .1f, .3);
    if (taken.money > 0) {
        app().sfx.play("coin");
        // One coin for two of money, within limits: 10 still gives 8 coins, 50 gives 25, and 300
        // stops at 60.
        CoinShower::play(FxLayer(*cards_, 1), std::clamp(taken.money / 2, 8, 60));
    }
    PackResult& result = sheet_->add<PackResult>(*cards_, taken);
    result.to_before(*cards_);
    // More lines give more time: three make 1.1 + 1.5 = 2.6 seconds.
    const double seconds = 1.1 + .5 * double(result.lines());
    co_await way_on(*sheet_, taken.way_on, {500, 642, 280, 58}, seconds);
    hide();
    co_return run::Answer();
}

} // namespace ui
