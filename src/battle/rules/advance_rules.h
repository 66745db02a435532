#pragma once

#include "battle/rules/cell_rules.h"
#include "battle/state/battle_core.h"

namespace battle {

/// How the enemy's back row moves to the front, and what becomes of those that find no room.
class AdvanceRules {
public:
    explicit AdvanceRules(BattleCore& core) : core_(core) {}

    void advance_enemies();
    /// Failed advances after which a unit gets ready to fight from the back row.
    int rear_shift_need() const;

    /// The three cells before a unit that explodes, and around a cell that a card was aimed at.
    CellList blast_cells(UnitId source) const;
    CellList chosen_cell_3(const EffectContext& context) const;

private:
    void advance(BattleUnit& unit);
    int destination(const BattleUnit& unit);
    int nearest_column(const ColumnList& candidates, int column);
    void count_failure(BattleUnit& unit);
    void shift_to_rear(BattleUnit& unit);
    CellList three_cells(int row, int column) const;

    BattleCore& core_;
};

} // namespace battle
