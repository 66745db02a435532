/*
 * Takes in effects and calls to run them, and leaves the battle unchanged.
 */
#include "battle/effect_queue.h"

namespace battle {

void EffectQueue::push(const Entry&)
{
}

void EffectQueue::push_all(const EffectList&, UnitId, Side, ContextId)
{
}

void EffectQueue::run()
{
}

void EffectQueue::settle()
{
}

} // namespace battle
