#pragma once

#include "battle/state/battle_core.h"

namespace battle {

using CellList = base::SmallList<Cell, 15>;

constexpr Cell cell_of(const BattleUnit& unit)
{
    return {unit.row, unit.column};
}
constexpr Side side_of_row(int row)
{
    return row == ROW_PLAYER_FIELD ? Side::PLAYER : Side::ENEMY;
}

/// Fire and cataclysm on the cells of the board. Fire bursts when someone comes, acts or stays; a
/// cataclysm shuts a cell of the field for some turns.
class CellRules {
public:
    explicit CellRules(BattleCore& core) : core_(core) {}

    int fire_at(Cell cell) const; // 0 off the board
    int cataclysm_at(Side side, int column) const;
    /// Whether a unit may be put into that field cell.
    bool cell_open(Side side, int column) const;
    ColumnList open_columns(Side side) const;

    void set_fire(Cell cell, int value);
    void ignite(const QueuedEffect& queued, const TargetList& targets, const EffectContext& context,
                int value);
    /// The cells that an "ignite" would touch.
    CellList ignite_cells(const QueuedEffect& queued, const TargetList& targets,
                          const EffectContext& context) const;
    void fire_tick(UnitId unit);
    void fire_burst_all();
    bool fire_entry_check(); // whether anything burst
    void thaw_check();

    void apply_cataclysm(Side side, int column, int value);
    void tick_cataclysm();

private:
    static constexpr int MAX_FIRE = 9'999;

    int16_t* fire_cell(Cell cell) const;
    int16_t* cataclysm_cell(Side side, int column) const;
    bool burst(BattleUnit& unit);
    void set_cataclysm(Side side, int column, int value);

    BattleCore& core_;
};

} // namespace battle
