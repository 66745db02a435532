/*
 * Moves nothing and answers each question with an empty value: a need of 0 and no cells.
 */
#include "battle/advance_rules.h"

namespace battle {

void AdvanceRules::advance_enemies()
{
}

int AdvanceRules::rear_shift_need() const
{
    return {};
}

base::SmallList<Cell, 9> AdvanceRules::blast_cells(UnitId) const
{
    return {};
}

base::SmallList<Cell, 3> AdvanceRules::chosen_cell_3(const EffectContext&) const
{
    return {};
}

} // namespace battle
