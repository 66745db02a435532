#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Money and chests that defeated enemies leave.
class LootRules {
public:
    explicit LootRules(BattleCore& core) : core_(core) {}

    int enemy_drop_money() const;
    void drop(const BattleUnit& dead, int combo_step);

private:
    void roll_chest(const BattleUnit& dead, int bonus_percent);

    BattleCore& core_;
};

} // namespace battle
