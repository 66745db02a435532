#pragma once

#include "ui/battle/battle_room.h"

#include <optional>

namespace ui {

class HpBar;

/// Where on the screen that stands of which an event speaks. Events keep units as they were, so a
/// place is found also for one that has just died.
class EventPlaces {
public:
    explicit EventPlaces(BattleRoom& room) : room_(room) {}

    /// Null when the unit is nowhere on the board.
    SlotView* slot(battle::UnitRecord unit) const;
    HpBar& bar(battle::Side hero) const;
    /// A cell or a hero's bar.
    kit::Control* control(const battle::EventTarget& target) const;
    std::optional<kit::Vec2> center(const battle::EventTarget& target) const;

private:
    BattleRoom& room_;
};

} // namespace ui
