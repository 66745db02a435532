/*
 * Answers each question about columns with zero, whatever unit, candidates or flags it is given.
 */
#include "battle/enemy_ai.h"

namespace battle {

int EnemyAi::standby_column(const BattleUnit&, int, bool)
{
    return {};
}

int EnemyAi::assault_column(const BattleUnit&, const ColumnList&, bool)
{
    return {};
}

double EnemyAi::column_score(const BattleUnit&, int, bool, bool)
{
    return {};
}

} // namespace battle
