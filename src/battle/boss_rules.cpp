/*
 * The turn hooks, the part break check and the damage summons leave the battle as it is, and a
 * skill's countdown reads 0.
 */
#include "battle/boss_rules.h"

namespace battle {

void BossRules::battle_memory_turn_start()
{
}

void BossRules::phase_shift_turn_start()
{
}

void BossRules::skills_turn_start()
{
}

void BossRules::break_skills_turn_end()
{
}

void BossRules::check_part_break(int, UnitId, DamageCause)
{
}

void BossRules::count_damage_summon()
{
}

void BossRules::flush_damage_summon()
{
}

int BossRules::skill_turns_left(const BossSkill&) const
{
    return {};
}

} // namespace battle
