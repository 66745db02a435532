/*
 * Plays the events that bring a single card to the hand or turn up the top of the deck. A ghost
 * card is launched from CardFlights, flown by tweens, and either freed at its goal or handed over
 * to be swallowed. Draws from a pile pass through present and then land, cards from nowhere go by
 * a close-up to land, and a revealed card shares present but never enters the hand. The hand
 * counts the card only at the end of land, so the ghost stands for it until then.
 */
#include "ui/battle/events/draw_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/event_places.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/fx/black_hole_fx.h"
#include "ui/fx/rarity_fx.h"

#include <algorithm>

namespace ui {

using namespace battle;
using kit::Task;
using kit::Vec2;

namespace {

constexpr double FLY_SEC = .1, RISE_SEC = .22, HOLD_SEC = .45, TO_HAND_SEC = .16;
constexpr float HASTE_OF_TWO = .55f, HASTE_OF_MANY = .4f, LEAST_HASTE_TO_HAND = .7f;
constexpr double ADD_RISE_SEC = .14, ADD_HOLD_SEC = .16;
constexpr Vec2 BOTTOM_MARGIN{0, 70}, RAISED_BY{0, 10};

/// The opening hand is dealt at its own pace, and cards out of nothing have theirs.
bool is_quick(const Event& event)
{
    // as gives null for other kinds of events, so these end a run of draws too.
    const event::CardDrawn* drawn = event.as<event::CardDrawn>();
    return drawn && drawn->reason != DrawReason::INITIAL && drawn->from != Pile::NONE;
}

} // namespace

float DrawAnimator::haste_of(int number) const
{
    const EventLog& log = room_.session->log();
    const EventBatch batch = room_.playback_state.batch;
    if (!is_quick(log[number]))
        return 1;
    // The run is counted in both directions, so that its draws share one speed wherever they stand
    // in it. If events 12, 13 and 14 are quick draws, then 13 finds first = 12 and end = 15, and
    // all three get .4.
    int first = number, end = number + 1;
    while (first > batch.first && is_quick(log[first - 1]))
        --first;
    while (end < batch.end && is_quick(log[end]))
        ++end;
    const int draws = end - first;
    return draws == 1 ? 1 : draws == 2 ? HASTE_OF_TWO : HASTE_OF_MANY;
}

Task<> DrawAnimator::draw(event::CardDrawn event)
{
    // This is no coroutine, and its event is gone once it returns. The tasks therefore get the
    // card behind the pointer and plain values, not the event itself.
    if (event.reason == DrawReason::SELF_RETURN)
        return tell_return(*event.card);
    return event.from == Pile::NONE
               ? add_to_hand(*event.card)
               : draw_from_pile(*event.card, event.from, haste_of(room_.playback_state.index));
}

/// It never left the hand that the player sees.
Task<> DrawAnimator::tell_return(const CardDef& card)
{
    room_.effects->float_text(format(tr("%s 手札へ"), tr(card.card_name)), BUFF_COLOR,
                              EventPlaces(room_).above_hand());
    co_await room_.pace.wait(.1);
}

Task<> DrawAnimator::draw_from_pile(const CardDef& card, Pile from, float haste)
{
    FlyingCard& ghost = flights_.launch(flights_.info_in_hand(card, room_.hand->landed_cards()),
                                        flights_.pile(from), FlyingCard::HAND_SCALE, false);
    co_await present(ghost, card, haste);
    // The way into the hand is not shortened as much as the rest: at a haste of .4 it still takes
    // .112 instead of .064.
    co_await land(ghost, TO_HAND_SEC * std::max(haste, LEAST_HASTE_TO_HAND));
}

Task<> DrawAnimator::present(FlyingCard& ghost, const CardDef& card, float haste)
{
    const Vec2 middle = flights_.middle();
    const Vec2 bottom = Vec2{middle.x, middle.y * 2} - BOTTOM_MARGIN, raised = middle - RAISED_BY;
    co_await room_.pace.tween(ghost).position(bottom, FLY_SEC * haste, kit::QUAD_OUT);
    // The card turns over on the way up. In the first half its width shrinks to 0, the face is
    // changed while nothing of it can be seen, and in the second half it widens again at full
    // size.
    const double half = RISE_SEC * haste / 2;
    co_await room_.pace.tween(ghost)
        .position((bottom + raised) / 2, half)
        .scale({0, (FlyingCard::HAND_SCALE + 1) / 2}, half);
    ghost.turn_face_up();
    flights_.play_draw_sound(card);
    co_await room_.pace.tween(ghost).position(raised, half).scale(1, half);
    flights_.burst(ghost, card.rarity);
    co_await room_.pace.wait((HOLD_SEC + RarityFx::hold_bonus(card.rarity)) * haste);
}

Task<> DrawAnimator::add_to_hand(const CardDef& card)
{
    FlyingCard& ghost = flights_.launch(flights_.info_in_hand(card, room_.hand->landed_cards()),
                                        room_.effects->board_center(), FlyingCard::HAND_SCALE);
    co_await room_.pace.tween(ghost)
        .position(flights_.close_up(), ADD_RISE_SEC, kit::BACK_OUT)
        .scale(CardFlights::CLOSE_UP_SCALE, ADD_RISE_SEC);
    flights_.play_draw_sound(card);
    flights_.burst(ghost, card.rarity, .8f);
    co_await room_.pace.wait(ADD_HOLD_SEC + RarityFx::hold_bonus(card.rarity) / 2);
    co_await land(ghost, TO_HAND_SEC);
}

/// The fan makes room only now, just before the card drops in.
Task<> DrawAnimator::land(FlyingCard& ghost, double seconds)
{
    room_.hand->open_slots(1);
    // Read before land(1) raises the count, so that it is the place of the new card. Center and
    // lean are asked for after open_slots, when the fan has been told of it.
    const int index = room_.hand->landed_cards();
    co_await room_.pace.tween(ghost)
        .position(room_.hand->card_center(index), seconds)
        .scale(FlyingCard::HAND_SCALE, seconds)
        .rotation(room_.hand->card_lean(index), seconds);
    room_.hand->land(1);
    ghost.free();
}

// ---- The top of the deck

Task<> DrawAnimator::reveal_top(event::DeckTopRevealed event)
{
    // The hand is not touched here, so in a hurry the whole scene can be left out.
    if (room_.pace.hurried())
        co_return;
    FlyingCard& ghost =
        flights_.launch(card_info(*event.card), flights_.deck(), FlyingCard::HAND_SCALE, false);
    co_await present(ghost, *event.card, 1);
    if (event.result == RevealResult::EXILE) {
        co_await exile(ghost);
        co_return;
    }
    Vec2 goal = flights_.deck();
    float scale = FlyingCard::HAND_SCALE;
    if (event.result == RevealResult::SUMMON) {
        // A negative column is shown as column 0. If there is no slot, the card flies to the
        // middle of the board at the size it has in the hand.
        const SlotView* slot = room_.slot(ROW_PLAYER_FIELD, std::max(0, event.column));
        goal = slot ? slot->canvas_center() : room_.effects->board_center();
        scale = slot ? slot->size().y / FlyingCard::SIZE.y : scale;
    }
    co_await room_.pace.tween(ghost).position(goal, TO_HAND_SEC).scale(scale, TO_HAND_SEC);
    ghost.free();
}

Task<> DrawAnimator::exile(FlyingCard& ghost)
{
    // Taken before swallow gets the ghost, which is not touched here afterwards.
    const Vec2 above = ghost.position() - Vec2{0, FlyingCard::SIZE.y / 2};
    flights_.swallow(ghost);
    co_await flights_.swallowed(above);
    co_await room_.pace.wait(BlackHoleFx::CLOSE_SEC / 2);
}

} // namespace ui
