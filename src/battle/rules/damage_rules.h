#pragma once

#include "battle/state/battle_core.h"

namespace battle {

struct Hit {
    int amount = 0;
    UnitId source = NO_UNIT;
    DamageCause cause = DamageCause::EFFECT;
    int bonus = 0; // the part of the amount that a weapon bonus gave; only reported
};

/// Takes HP off units and heroes. Attacks, spells, poison and costs all come through here, so they
/// meet the same barriers and report the same event.
class DamageRules {
public:
    explicit DamageRules(BattleCore& core) : core_(core) {}

    /// Returns the HP taken. A unit at 0 HP keeps its cell until the board settles.
    int hit(Target target, const Hit& hit);
    /// The god's blessing multiplies what the player's cards deal to the enemy.
    int blessed_damage(int amount, Target target) const;
    /// Ends the battle when a hero has fallen. True when it has ended.
    bool check_end();
    bool settle_and_check_end();

private:
    /// What is left of a hit on its way through everything that changes it.
    struct Flow {
        int amount = 0;
        int prevented = 0;

        void twice() { amount = capped(int64_t{amount} * 2); }
        void prevent(int most)
        {
            const int stopped = most < amount ? most : amount;
            amount -= stopped;
            prevented += stopped;
        }
        void prevent_all() { prevent(amount); }
    };

    int hit_unit(BattleUnit& unit, const Hit& hit);
    Flow flow_to_unit(BattleUnit& unit, const Hit& hit, const BattleUnit* source);
    void fire_unit_hit(BattleUnit& unit, const Hit& hit, const BattleUnit* source);

    int hit_hero(BattleHero& hero, const Hit& hit);
    Flow flow_to_hero(BattleHero& hero, const Hit& hit, const BattleUnit* source, bool& guarded);
    void player_flow(Flow& flow);
    int count_hero_hit(const BattleHero& hero, const Hit& hit, const BattleUnit* source, int amount,
                       int hp_before);
    void fire_hero_hit(const BattleHero& hero, const Hit& hit, const BattleUnit* source, int amount,
                       int hp_lost);

    bool is_peace_capped(const BattleUnit* source);
    bool resists(const KeywordMap& keywords, DamageCause cause) const;
    bool break_hero_barrier(BattleHero& hero);
    bool break_unit_barrier(BattleUnit& unit);
    void break_bar(BattleHero& hero);
    bool try_revive();
    void player_defeated(DamageCause cause);

    BattleCore& core_;
};

} // namespace battle
