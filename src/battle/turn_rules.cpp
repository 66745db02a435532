/*
 * Begins turns, ends standby and finishes battles with empty bodies.
 */
#include "battle/turn_rules.h"

namespace battle {

void TurnRules::begin_turn()
{
}

void TurnRules::end_standby()
{
}

void TurnRules::finish(Side, EndReason)
{
}

} // namespace battle
