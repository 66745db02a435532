#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/board/slot_view.h"

namespace ui {

/// Fills the cells from the view, with the frames and arrows that guide the player.
class BoardKeeper {
public:
    explicit BoardKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    /// What the board shows of a unit.
    CardInfo card_info_of(const ViewUnit& unit) const;

private:
    void refresh_arrows();
    void refresh_slot(SlotView& slot);
    void show_unit(SlotView& slot, const ViewUnit& unit);
    void show_empty(SlotView& slot);
    void show_warlord(SlotView& slot, const battle::EnemyBuff& warlord);
    /// The next warlord to come; null when there is none.
    const battle::EnemyBuff* next_warlord() const;

    CellMarks cell_marks(DropCell cell) const;
    void add_unit_marks(CellMarks& marks, const ViewUnit& unit) const;
    SlotView::Look look_of(const ViewUnit& unit) const;
    /// The card in the air may be used on this cell, or on the unit that it shows.
    bool is_hinted(DropCell cell, battle::UnitId shown) const;
    bool can_evolve(const ViewUnit& unit) const;
    bool advances(const ViewUnit& unit) const;

    BattleRoom& room_;
};

} // namespace ui
