#pragma once

#include "battle/state/battle_core.h"

namespace battle {

/// Brings the enemy's units onto the board as its schedule says.
class SpawnRules {
public:
    explicit SpawnRules(BattleCore& core) : core_(core) {}

    /// Puts everyone who is due onto the back row, where the player sees them coming.
    void announce_enemies();
    /// An enemy with all that the enemy's record and the alert level give. It stands nowhere yet.
    BattleUnit& create_enemy_unit(const CardDef& card, int column,
                                  const KeywordMap* extra = nullptr);
    void make_copy(BattleUnit& unit);

    ColumnList free_standby_columns() const;
    int random_free_standby_column(); // -1: none

    int enemy_remaining() const;
    void sync_remaining();

private:
    bool announce(const SpawnRecord& spawn, int planned);
    int standby_column(const BattleUnit& unit, int planned);
    int detour_column(int column);
    void grant(KeywordMap& keywords, const KeywordMap& granted, const CardDef& card) const;

    BattleCore& core_;
};

} // namespace battle
