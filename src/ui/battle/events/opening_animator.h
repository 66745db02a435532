#pragma once

#include "ui/battle/events/card_flights.h"

namespace ui {

/// How the first hand of a battle comes to the player: shuffled and dealt from the deck, then the
/// gifts that descend in a column of light. Both take whole runs of events and apply them.
class OpeningAnimator {
public:
    explicit OpeningAnimator(BattleRoom& room) : room_(room), flights_(room) {}

    kit::Task<> deal_hand(int first, int end);
    kit::Task<> give_revelations(int first, int end);

private:
    void show_at_once(int first, int end);
    const battle::CardDef& drawn_card(int number) const;
    kit::Task<> deal_card(const battle::CardDef& card, kit::Vec2 from, int hand_index);

    BattleRoom& room_;
    CardFlights flights_;
};

} // namespace ui
