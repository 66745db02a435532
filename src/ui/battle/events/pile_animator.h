#pragma once

#include "ui/battle/events/card_flights.h"

namespace ui {

/// Cards that go back into the deck, shuffles, and cards that fall from the deck into the
/// graveyard.
class PileAnimator {
public:
    explicit PileAnimator(BattleRoom& room) : room_(room), flights_(room) {}

    /// A played card that will return into the deck flies there while it is still being played.
    void return_early(int played);
    /// The event only tells of such a return, which was seen already.
    bool was_early(int number) const;

    kit::Task<> into_deck(const battle::CardDef& card, battle::Pile from);
    kit::Task<> shuffle();
    /// Takes a whole run of events and applies them.
    kit::Task<> mill(int first, int end);
    /// All cards of the hand that the event and those after it destroy.
    kit::Task<> destroy_in_hand();

private:
    int return_after(int played) const; // event number; -1: it does not return
    kit::Task<> spin_back(const battle::CardDef& card);
    kit::Tween wiggle_deck(float angle, double step_sec);

    BattleRoom& room_;
    CardFlights flights_;
};

} // namespace ui
