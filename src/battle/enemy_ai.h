#pragma once

#include "battle/battle_core.h"

namespace battle {

/// Where an enemy goes. It looks at the board as it stands and draws no numbers.
class EnemyAi {
public:
    explicit EnemyAi(BattleCore& core) : core_(core) {}

    int standby_column(const BattleUnit& unit, int planned, bool smart);
    int assault_column(const BattleUnit& unit, const ColumnList& candidates, bool smart);
    double column_score(const BattleUnit& unit, int column, bool smart, bool as_field);

private:
    BattleCore& core_;
};

} // namespace battle
