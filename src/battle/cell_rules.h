#pragma once

#include "battle/battle_core.h"

namespace battle {

/// Fire and cataclysm on the cells of the board.
class CellRules {
public:
    explicit CellRules(BattleCore& core) : core_(core) {}

    int fire_at(Cell cell) const;
    int cataclysm_at(Side side, int column) const;
    /// Whether a unit may be put into that field cell.
    bool cell_open(Side side, int column) const;
    void set_fire(Cell cell, int value);
    void ignite(const QueuedEffect& queued, const TargetList& targets, EffectContext& context, int value);
    base::SmallList<Cell, 15> ignite_cells(const QueuedEffect& queued, const TargetList& targets, EffectContext& context);
    void fire_tick(UnitId unit);
    void fire_burst_all();
    bool fire_entry_check(); // whether anything burst
    void thaw_check();
    void apply_cataclysm(Side side, int column, int value);
    void tick_cataclysm();

private:
    BattleCore& core_;
};

} // namespace battle
