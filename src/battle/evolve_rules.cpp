/*
 * Costs, discards and error codes come back value-initialized, evolve_unit answers false, and the
 * calls for evolving and gaining stats leave units unchanged.
 */
#include "battle/evolve_rules.h"

namespace battle {

EvolveCost EvolveRules::cost_for(const BattleUnit&, bool) const
{
    return {};
}

ColumnList EvolveRules::pick_discards(int) const
{
    return {};
}

CommandError EvolveRules::validate(const BattleCommand&)
{
    return {};
}

void EvolveRules::evolve(const BattleCommand&)
{
}

bool EvolveRules::evolve_unit(UnitId, EvolveMode)
{
    return {};
}

void EvolveRules::gain_stats(BattleUnit&, int, int, GainReason)
{
}

} // namespace battle
