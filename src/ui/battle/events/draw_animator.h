#pragma once

#include "ui/battle/events/card_flights.h"

namespace ui {

/// How single cards come into the hand: out of a pile, turned over before the player's eyes, or out
/// of nothing.
class DrawAnimator {
public:
    explicit DrawAnimator(BattleRoom& room) : room_(room), flights_(room) {}

    kit::Task<> draw(battle::event::CardDrawn event);
    /// The uppermost card of the deck is looked at, and goes where the event says.
    kit::Task<> reveal_top(battle::event::DeckTopRevealed event);

private:
    kit::Task<> tell_return(const battle::CardDef& card);
    kit::Task<> draw_from_pile(const battle::CardDef& card, battle::Pile from, float haste);
    kit::Task<> add_to_hand(const battle::CardDef& card);
    /// From its pile to the middle of the screen, where it is seen for a moment.
    kit::Task<> present(FlyingCard& ghost, const battle::CardDef& card, float haste);
    kit::Task<> land(FlyingCard& ghost, double seconds);
    kit::Task<> exile(FlyingCard& ghost);
    /// Several draws in a row are shown faster: the share of the usual time.
    float haste_of(int number) const;

    BattleRoom& room_;
    CardFlights flights_;
};

} // namespace ui
