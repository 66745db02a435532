#pragma once

#include "ui/battle/battle_room.h"

#include <optional>

namespace ui {

class HpBar;

/// From the middle of something in the row of actions to words about it, which would cover it.
constexpr kit::Vec2 ABOVE_ACTION{-40, -44};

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
    /// Where words about the hand begin. Before its cards they would be lost.
    kit::Vec2 above_hand() const;

private:
    BattleRoom& room_;
};

} // namespace ui
