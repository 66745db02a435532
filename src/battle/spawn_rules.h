#pragma once

#include "battle/battle_core.h"

namespace battle {

/// Brings the enemy's units onto the board as its schedule says.
class SpawnRules {
public:
    explicit SpawnRules(BattleCore& core) : core_(core) {}

    void announce_enemies();
    BattleUnit& create_enemy_unit(const CardDef& card, int column, const KeywordMap* extra = nullptr);
    void make_copy(BattleUnit& unit);
    void fire_standby_placed(UnitId unit);
    int random_free_standby_column();
    int enemy_remaining() const;
    void sync_remaining();
    void shuffle_columns(ColumnList& columns);

private:
    BattleCore& core_;
};

} // namespace battle
