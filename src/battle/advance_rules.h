#pragma once

#include "battle/battle_core.h"

namespace battle {

/// How the enemy's back row moves to the front.
class AdvanceRules {
public:
    explicit AdvanceRules(BattleCore& core) : core_(core) {}

    void advance_enemies();
    int rear_shift_need() const;
    base::SmallList<Cell, 9> blast_cells(UnitId source) const;
    base::SmallList<Cell, 3> chosen_cell_3(const EffectContext& context) const;

private:
    BattleCore& core_;
};

} // namespace battle
