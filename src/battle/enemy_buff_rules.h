#pragma once

#include "battle/battle_core.h"

namespace battle {

/// What danger contracts and the alert level's buffs do in a battle.
class EnemyBuffRules {
public:
    explicit EnemyBuffRules(BattleCore& core) : core_(core) {}

    void apply_contracts(BattleUnit& enemy); // at the creation of an enemy monster
    void contracts_battle_start();
    void battle_start();
    void enemy_turn();
    void calamity_turn_start();
    void warlord_turn_start();
    int atk_bonus() const;
    int hp_bonus() const;

private:
    BattleCore& core_;
};

} // namespace battle
