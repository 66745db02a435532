#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Where an enemy goes. It looks at the board as it stands and draws no numbers.
class EnemyAi {
public:
    explicit EnemyAi(BattleCore& core) : core_(core) {}

    /// The back-row cell for a unit that arrives; -1 when none is free.
    int standby_column(const BattleUnit& unit, int planned, bool smart);
    /// The front cell for a unit that may choose; -1 leaves it to the nearest.
    int assault_column(const BattleUnit& unit, const ColumnList& candidates, bool smart);

private:
    double column_score(const BattleUnit& unit, int column, bool smart, bool as_field);
    double normal_score(const BattleUnit& unit, int column, bool from_rear);
    double attack_score(const BattleUnit& unit, int column, bool from_rear);
    double hero_score(const BattleUnit& unit) const;
    double unit_score(const BattleUnit& unit, const BattleUnit& target, bool from_rear) const;
    const BattleUnit* guardian_of_player();
    int strike_total(const BattleUnit& unit) const;
    int damage_to(const BattleUnit& target, int amount) const;
    double worth(const BattleUnit& unit) const;

    BattleCore& core_;
};

} // namespace battle
