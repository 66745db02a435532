#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Boss skills, the skills of broken bars, and phases.
class BossRules {
public:
    explicit BossRules(BattleCore& core) : core_(core) {}

    void battle_memory_turn_start();
    void phase_shift_turn_start();
    /// A cleared board makes the second phase begin.
    bool will_refill() const;
    void skills_turn_start();
    void break_skills_turn_end();
    void check_part_break(int amount, UnitId source, DamageCause cause);
    void count_damage_summon();
    void flush_damage_summon();
    int skill_turns_left(const BossSkill& skill) const;
    /// The skills as they are now: a broken bar changes them.
    const std::vector<BossSkill>& skills() const;
    /// The bar that the enemy's hero fights on, from 1.
    int bar_number() const;

private:
    const BossSkill* skill_of_kind(BossSkillKind kind) const;
    void use(const BossSkill& skill);
    void revitalize(const BossSkill& skill);
    void cataclysm(const BossSkill& skill);
    void thunder(const BossSkill& skill);
    void afflict(const BossSkill& skill);
    void summon(CardId card, int count, SummonReason reason);
    void break_skill(const BreakSkill& skill);
    void copy_field();
    void add_random_wave(const PhaseShift& shift);
    void set_row_on_fire(const ColumnList& columns, int value, bool add);
    ColumnList player_columns_without_cataclysm();

    BattleCore& core_;
};

} // namespace battle
