#pragma once

#include "ui/battle/events/card_flights.h"
#include "ui/battle/events/event_places.h"

#include <map>

namespace ui {

/// How cards and units leave the game for good: they fade, holes swallow them, or jaws crunch them.
class ExileAnimator {
public:
    explicit ExileAnimator(BattleRoom& room) : room_(room), flights_(room), places_(room) {}

    /// Before the board forgets the unit that an event takes off it.
    void keep_picture(const battle::Event& event);

    kit::Task<> exile_card(battle::event::CardExiled event);
    kit::Task<> exile_unit(battle::UnitRecord unit);
    kit::Task<> devour(battle::UnitRecord unit);
    kit::Task<> fail_to_devour(int column);

private:
    bool was_shown(const battle::event::CardExiled& event) const;
    kit::Task<> fade_at_pile(const battle::CardDef& card, battle::Pile from);
    kit::Task<> crunch(const battle::CardDef& card);
    kit::Task<> swallow_from_hand();

    BattleRoom& room_;
    CardFlights flights_;
    EventPlaces places_;
    std::map<battle::UnitRecord, kit::Texture> pictures_;
};

} // namespace ui
