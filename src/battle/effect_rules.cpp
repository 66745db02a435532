/*
 * Executing or applying an effect here leaves the battle unchanged.
 */
#include "battle/effect_rules.h"

namespace battle {

void EffectRules::execute(const QueuedEffect&)
{
}

void EffectRules::apply(const QueuedEffect&, Trigger)
{
}

} // namespace battle
