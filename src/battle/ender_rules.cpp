/*
 * Tells callers that no game enders come; its other calls leave the battle unchanged.
 */
#include "battle/ender_rules.h"

namespace battle {

int EnderRules::turns_left() const
{
    return -1;
}

void EnderRules::turn_start()
{
}

void EnderRules::check_wave_cleared()
{
}

void EnderRules::warn_after_clear()
{
}

void EnderRules::count_kill(const BattleUnit&)
{
}

} // namespace battle
