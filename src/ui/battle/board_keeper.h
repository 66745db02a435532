#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Fills the cells from the view, with the frames and arrows that guide the player.
class BoardKeeper {
public:
    explicit BoardKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    void refresh_slot(SlotView& slot);
    void refresh_arrows();
    void update_hints();
    kit::Rect rows_rect(int first_row, int last_row) const; // on the canvas
    /// The cell under a canvas point, the enemy's hero included.
    DropCell cell_at(kit::Vec2 point) const;

private:
    BattleRoom& room_;
};

} // namespace ui
