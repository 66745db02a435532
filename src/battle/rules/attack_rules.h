#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// A strike meets only what stands and can be touched.
inline bool can_be_struck(const BattleUnit* unit)
{
    return unit && unit->is_standing() && !unit->has_keyword(KeywordId::WRAITH);
}

/// One unit's attack, strike by strike, and the keywords that act in it.
class AttackRules {
public:
    explicit AttackRules(BattleCore& core) : core_(core) {}

    void attack(UnitId unit);
    int attack_power(const BattleUnit& unit) const;
    /// What the damage source's keywords do to a unit that was hit, also when nothing came through.
    void hit_keywords(UnitId hit, UnitId source, bool damaged = true);
    void weapon_hit(const KeywordMap& weapon, Target target);
    void hado(int amount, UnitId center, UnitId source);

private:
    bool loses_action(BattleUnit& unit, bool can_act);
    void strike_all(BattleUnit& unit, bool charged);
    void finish_attack(BattleUnit& unit);

    void strike(BattleUnit& attacker, int column, int power);
    void strike_piercing(BattleUnit& attacker, int column, int power);
    void strike_unit(BattleUnit& attacker, BattleUnit& target, int power);
    void strike_hero(BattleUnit& attacker, Side side, int power);
    void strike_guard_or_hero(BattleUnit& attacker, int column, int power);
    /// The unit that steps into an open cell under attack; null when none guards it.
    BattleUnit* guard_into(Side side, int column);

    void conquer(BattleUnit& unit, bool charged);
    BattleUnit* conquest_front(const BattleUnit& unit);
    void conquest_move(BattleUnit& unit);
    void mad_dog_move(BattleUnit& unit);
    void move_to_strongest_monster(BattleUnit& unit, KeywordId keyword);

    void shockwave(int amount, const BattleUnit& center, UnitId source);
    void lifesteal(BattleUnit& attacker, int dealt);
    Target front_target(const BattleUnit& unit);

    BattleCore& core_;
};

} // namespace battle
