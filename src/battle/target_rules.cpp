/*
 * Resolves every effect to an empty target list, whatever the arguments.
 */
#include "battle/target_rules.h"

namespace battle {

TargetList TargetRules::resolve(const Effect&, UnitId, Side, EffectContext&)
{
    return {};
}

} // namespace battle
