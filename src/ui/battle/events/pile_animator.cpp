/*
 * Shows cards moving between deck, graveyard and hand as flying ghosts, with flashes and sounds
 * around them. Most of these methods only draw, and Playback applies their event beforehand; a
 * mill applies its own events one by one as each card leaves the deck. A played card that is going
 * to return flies back while the play is still being shown, so its later return event has to be
 * recognised as already seen. Both sides of that use the same search through the current batch,
 * which Playback must have stored in the shared playback state first.
 */
#include "ui/battle/events/pile_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/event_places.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/fx/rarity_fx.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr float PILE_SCALE = .7f * FlyingCard::HAND_SCALE;
constexpr Color SHUFFLE_COLOR{.8f, .9f, 1};

constexpr double SPIN_DELAY = .18, SPIN_SEC = .6;
constexpr float SPIN_TURNS = 2, SPIN_SCALE = 1.3f * FlyingCard::HAND_SCALE;
constexpr Vec2 SPIN_BEND{-60, -170};

constexpr double APPEAR_SEC = .14, CLOSE_UP_SEC = .3;
constexpr double FROM_GRAVEYARD_SEC = .28, FROM_CLOSE_UP_SEC = .26;

constexpr int MILL_ROOM = 4; // cards side by side; more of them overlap
constexpr float MILL_SCALE = .55f, MILL_WIDTH = FlyingCard::SIZE.x * MILL_SCALE, MILL_GAP = 16;
constexpr double MILL_STEP_SEC = .07, MILL_LAY_SEC = .14, MILL_HOLD_SEC = .22;
constexpr double MILL_FALL_SEC = .22, MILL_FALL_GAP_SEC = .03;

} // namespace

// ---- Back into the deck

int PileAnimator::return_after(int played) const
{
    // The number must belong to a CardPlayed event, as the result of the cast is used unchecked.
    const CardDef* card = room_.event(played).as<event::CardPlayed>()->card;
    // The search ends at the next play or turn change, so a return is credited only to the play
    // that caused it.
    for (int number = played + 1; number < room_.playback_state.batch.end; ++number) {
        const Event& event = room_.event(number);
        if (event.is<event::CardPlayed>() || event.is<event::TurnEnd>() ||
            event.is<event::TurnStart>())
            break;
        const event::CardReturned* returned = event.as<event::CardReturned>();
        if (returned && returned->from == Pile::GRAVEYARD && returned->card == card)
            return number;
    }
    return -1;
}

void PileAnimator::return_early(int played)
{
    // Started without waiting, so the play goes on beneath the flight.
    if (return_after(played) >= 0)
        room_.screen.start(spin_back(*room_.event(played).as<event::CardPlayed>()->card));
}

/// So is the shuffle that a return brings about.
bool PileAnimator::was_early(int number) const
{
    const int first = room_.playback_state.batch.first;
    // With a play at 4, its return at 6 and a shuffle at 7, asking about 7 looks at 6, walks back
    // to 4 and finds that return_after(4) is 6: seen already.
    const int returned = room_.event(number).is<event::DeckShuffled>() ? number - 1 : number;
    if (returned < first || !room_.event(returned).is<event::CardReturned>())
        return false;
    // Only the nearest play before the return counts. Since return_after gives the first match, a
    // second return of the same card after one play still gets its own flight.
    for (int played = returned - 1; played >= first; --played)
        if (room_.event(played).is<event::CardPlayed>())
            return return_after(played) == returned;
    return false;
}

Task<> PileAnimator::spin_back(const CardDef& card)
{
    // Playback waits at its end until this counter is zero, so it has to go down again once the
    // deck has settled.
    ++room_.playback_state.async_anims;
    const Vec2 from = room_.effects->board_center() + Vec2{0, 30}, to = flights_.deck();
    // Control point of a quadratic curve. Halfway the weights are .25, .5 and .25, so the card
    // passes the middle of the straight line shifted by half of SPIN_BEND: 30 left and 85 up.
    const Vec2 bend = (from + to) / 2 + SPIN_BEND;
    FlyingCard& ghost = flights_.launch(card, from, SPIN_SCALE).opacity(0);
    co_await room_.pace.wait(SPIN_DELAY);
    ghost.opacity(1);
    co_await room_.pace.tween(ghost)
        .run(
            SPIN_SEC,
            [&ghost, from, bend, to](float way) {
                ghost.position(from * ((1 - way) * (1 - way)) + bend * (2 * way * (1 - way)) +
                               to * (way * way));
            },
            SINE_IN_OUT)
        .rotation(SPIN_TURNS * 2 * PI, SPIN_SEC, QUAD_OUT)
        .scale(PILE_SCALE, SPIN_SEC);
    ghost.free();
    room_.effects->flash(room_.widgets.hand->deck(), DECK_FLASH);
    co_await wiggle_deck(.06f, .04);
    --room_.playback_state.async_anims;
}

Task<> PileAnimator::into_deck(const CardDef& card, Pile from)
{
    // A card from the graveyard flies straight off. From elsewhere it first appears in close-up,
    // since the player has not seen where it came from.
    const bool buried = from == Pile::GRAVEYARD;
    const double fly_sec = buried ? FROM_GRAVEYARD_SEC : FROM_CLOSE_UP_SEC;
    FlyingCard& ghost = flights_.launch(card, buried ? flights_.graveyard() : flights_.close_up(),
                                        FlyingCard::HAND_SCALE);
    if (!buried) {
        ghost.scale(.4f * CardFlights::CLOSE_UP_SCALE).opacity(0);
        co_await room_.pace.tween(ghost)
            .scale(CardFlights::CLOSE_UP_SCALE, APPEAR_SEC, BACK_OUT)
            .opacity(1, .6 * APPEAR_SEC);
        flights_.burst(ghost, card.rarity, .8f);
        co_await room_.pace.wait(CLOSE_UP_SEC + RarityFx::hold_bonus(card.rarity) / 2);
    }
    co_await room_.pace.tween(ghost)
        .position(flights_.deck(), fly_sec, QUAD_IN)
        .scale(PILE_SCALE, fly_sec);
    ghost.free();
    room_.effects->flash(room_.widgets.hand->deck(), DECK_FLASH);
}

// ---- Shuffling

Tween PileAnimator::wiggle_deck(float angle, double step_sec)
{
    Tween wiggle = room_.pace.tween(room_.widgets.hand->deck());
    // Each then() makes the next swing wait for the last. The closing 0 brings the deck upright
    // again; five steps of .05 s take .25 s.
    for (const float side : {1.f, -1.f, 1.f, -1.f, 0.f})
        wiggle.rotation(side * angle, step_sec).then();
    return wiggle;
}

Task<> PileAnimator::shuffle()
{
    room_.effects->play_sound("shuffle");
    room_.effects->float_text(tr("シャッフル"), SHUFFLE_COLOR, flights_.deck() - Vec2{0, 40});
    co_await wiggle_deck(.08f, .05);
}

// ---- From the deck into the graveyard

Task<> PileAnimator::mill(int first, int end)
{
    if (room_.pace.hurried()) {
        // The caller skips the whole run afterwards, so the events must be applied even when
        // nothing is drawn.
        for (int number = first; number < end; ++number)
            room_.playback->apply(number);
        co_return;
    }
    const int count = end - first;
    constexpr float WIDEST = MILL_ROOM * (MILL_WIDTH + MILL_GAP) - MILL_GAP;
    // Up to four cards lie side by side with their gaps. More share the same total width: seven
    // cards get half the step of four, and so overlap. The max avoids dividing by zero for a
    // single card.
    const float step =
        std::min(MILL_WIDTH + MILL_GAP, (WIDEST - MILL_WIDTH) / float(std::max(1, count - 1)));
    const Vec2 leftmost = flights_.close_up() - Vec2{step * float(count - 1) / 2, 0};

    room_.effects->play_sound("deal");
    std::vector<FlyingCard*> ghosts;
    for (int i = 0; i < count; ++i) {
        // The wait comes before apply, so the view changes in the moment each card sets off.
        if (i > 0)
            co_await room_.pace.wait(MILL_STEP_SEC);
        room_.playback->apply(first + i);
        const CardDef& card = *room_.event(first + i).as<event::CardMilled>()->card;
        FlyingCard& ghost = flights_.launch(card, flights_.deck(), PILE_SCALE);
        room_.pace.tween(ghost)
            .position(leftmost + Vec2{step * float(i), 0}, MILL_LAY_SEC, CUBIC_OUT)
            .scale(MILL_SCALE, MILL_LAY_SEC, BACK_OUT);
        ghosts.push_back(&ghost);
    }
    co_await room_.pace.wait(MILL_LAY_SEC + MILL_HOLD_SEC);

    const Vec2 graveyard = flights_.graveyard();
    // Needs at least one ghost, so the run must not be empty.
    Tween fall = room_.pace.tween(*ghosts.front());
    for (int i = 0; i < count; ++i) {
        const double start = MILL_FALL_GAP_SEC * i;
        // One tween carries all ghosts, each with its own delays. The third starts after .06 s,
        // begins to fade at .192 s and is gone at .28 s, just as it lands.
        fall.on(*ghosts[size_t(i)])
            .position(graveyard, MILL_FALL_SEC, QUAD_IN)
            .delay(start)
            .scale(PILE_SCALE, MILL_FALL_SEC)
            .delay(start)
            .opacity(0, .4 * MILL_FALL_SEC)
            .delay(start + .6 * MILL_FALL_SEC);
    }
    co_await fall;
    for (FlyingCard* ghost : ghosts)
        ghost->free();
    room_.effects->flash(room_.widgets.actions->grave(), BUFF_COLOR);
    room_.effects->float_text(format_named(tr("{count}枚 墓場へ"), {{"count", count}}), BUFF_COLOR,
                              graveyard + ABOVE_ACTION);
}

// ---- From the hand into the graveyard

Task<> PileAnimator::destroy_in_hand()
{
    const auto destroys = [this](int number) {
        const event::CardDiscarded* discarded = room_.event(number).as<event::CardDiscarded>();
        return discarded && discarded->reason == DiscardReason::DESTROYED;
    };
    const int first = room_.playback_state.index;
    // Of destroy events at 10, 11 and 12, the call for 10 shows all three; those for 11 and 12
    // find a destroy right before them and leave.
    if (first > room_.playback_state.batch.first && destroys(first - 1))
        co_return; // went with the one before
    int end = first;
    while (end < room_.playback_state.batch.end && destroys(end))
        ++end;
    HandFan& fan = room_.widgets.hand->fan();
    // There may be more events than cards in the fan, so the flashes stop at its last card, while
    // forget_destroyed below still gets the full count.
    for (int place = 0; place < std::min(end - first, fan.card_count()); ++place)
        room_.effects->flash(fan.card(place), DAMAGE_COLOR);
    co_await room_.pace.wait(.1);
    room_.hand->forget_destroyed(end - first);
}

} // namespace ui
