/*
 * Defines the SpawnRules methods with bodies that change nothing: create_enemy_unit hands back the
 * unit at index 0, and the two int methods return 0.
 */
#include "battle/spawn_rules.h"

namespace battle {

void SpawnRules::announce_enemies()
{
}

BattleUnit& SpawnRules::create_enemy_unit(const CardDef&, int, const KeywordMap*)
{
    return core_.state.units[0];
}

void SpawnRules::make_copy(BattleUnit&)
{
}

void SpawnRules::fire_standby_placed(UnitId)
{
}

int SpawnRules::random_free_standby_column()
{
    return {};
}

int SpawnRules::enemy_remaining() const
{
    return {};
}

void SpawnRules::sync_remaining()
{
}

void SpawnRules::shuffle_columns(ColumnList&)
{
}

} // namespace battle
