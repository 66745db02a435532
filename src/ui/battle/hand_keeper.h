#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Fills the fan from the engine's hand, and keeps the selection.
class HandKeeper {
public:
    explicit HandKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    void refresh_buttons();
    void select(battle::CardCopyId card);
    /// How many of the engine's cards already lie in the hand, for flights that land there.
    int landed_cards() const;
    kit::Vec2 card_center(int index) const; // on the canvas

private:
    BattleRoom& room_;
};

} // namespace ui
