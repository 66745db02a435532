/*
 * Treats every field cell as open to a unit. Fire and cataclysm read 0 on each cell, and setting,
 * igniting or ticking them changes nothing; no cells are picked for igniting and the entry check
 * reports no burst.
 */
#include "battle/cell_rules.h"

namespace battle {

int CellRules::fire_at(Cell) const
{
    return {};
}

int CellRules::cataclysm_at(Side, int) const
{
    return {};
}

bool CellRules::cell_open(Side, int) const
{
    return true;
}

void CellRules::set_fire(Cell, int)
{
}

void CellRules::ignite(const QueuedEffect&, const TargetList&, EffectContext&, int)
{
}

base::SmallList<Cell, 15> CellRules::ignite_cells(const QueuedEffect&, const TargetList&, EffectContext&)
{
    return {};
}

void CellRules::fire_tick(UnitId)
{
}

void CellRules::fire_burst_all()
{
}

bool CellRules::fire_entry_check()
{
    return {};
}

void CellRules::thaw_check()
{
}

void CellRules::apply_cataclysm(Side, int, int)
{
}

void CellRules::tick_cataclysm()
{
}

} // namespace battle
