/*
 * The battle and turn hooks leave units and state as they are, and both bonuses are 0, so adding
 * them changes nothing.
 */
#include "battle/enemy_buff_rules.h"

namespace battle {

void EnemyBuffRules::apply_contracts(BattleUnit&)
{
}

void EnemyBuffRules::contracts_battle_start()
{
}

void EnemyBuffRules::battle_start()
{
}

void EnemyBuffRules::enemy_turn()
{
}

void EnemyBuffRules::calamity_turn_start()
{
}

void EnemyBuffRules::warlord_turn_start()
{
}

int EnemyBuffRules::atk_bonus() const
{
    return {};
}

int EnemyBuffRules::hp_bonus() const
{
    return {};
}

} // namespace battle
