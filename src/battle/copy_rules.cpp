/*
 * Spawning, doubling, standby summons and mirroring add no unit to the battle.
 */
#include "battle/copy_rules.h"

namespace battle {

void CopyRules::tutorial_front_spawn()
{
}

void CopyRules::duplicate_enemies()
{
}

void CopyRules::standby_summon_turn_start()
{
}

void CopyRules::mirror_player_summon(UnitId)
{
}

} // namespace battle
