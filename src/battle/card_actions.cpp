/*
 * Running an effect or spending AP changes nothing here, and no card matches a filter.
 */
#include "battle/card_actions.h"

namespace battle {

void CardActions::run(const QueuedEffect&, EffectContext&)
{
}

void CardActions::spend_all_ap()
{
}

bool CardActions::matches_filter(CardCopyId, CardFilter, TagId) const
{
    return {};
}

} // namespace battle
