#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// What danger contracts and the alert level's buffs do in a battle.
class EnemyBuffRules {
public:
    explicit EnemyBuffRules(BattleCore& core) : core_(core) {}

    void apply_contracts(BattleUnit& enemy); // at the creation of an enemy monster
    void battle_start();
    void contracts_battle_start();
    void enemy_turn();
    void calamity_turn_start();
    void warlord_turn_start();
    int atk_bonus() const { return core_.plan->enemy_atk; }
    int hp_bonus() const { return core_.plan->enemy_hp; }

private:
    /// Brings units with attack and HP of the buff's own into open front cells.
    void bring_units(CardId card, int atk, int hp, const ColumnList& columns);
    ColumnList random_front_columns(int count);
    void strike_calamity(const EnemyBuff& buff);

    BattleCore& core_;
};

} // namespace battle
