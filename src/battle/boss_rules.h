#pragma once

#include "battle/battle_core.h"

namespace battle {

/// Boss skills, the skills of broken bars, and phases.
class BossRules {
public:
    explicit BossRules(BattleCore& core) : core_(core) {}

    void battle_memory_turn_start();
    void phase_shift_turn_start();
    void skills_turn_start();
    void break_skills_turn_end();
    void check_part_break(int amount, UnitId source, DamageCause cause);
    void count_damage_summon();
    void flush_damage_summon();
    int skill_turns_left(const BossSkill& skill) const;

private:
    BattleCore& core_;
};

} // namespace battle
