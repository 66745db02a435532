#include "battle/state/state.h"

namespace battle {

BattleState::BattleState()
{
    for (UnitRow* row : {&player_field, &enemy_field, &enemy_standby})
        row->fill(NO_UNIT);
    units.add(); // 0 names nobody
}

BattleState& BattleState::operator=(const BattleState& other)
{
    BattleValues::operator=(other);
    units.match_size(other.units);
    for (const UnitRow* row : {&player_field, &enemy_field, &enemy_standby})
        for (const UnitId id : *row)
            if (id != NO_UNIT)
                units[id] = other.units[id];
    cards.copy_from(other.cards);
    return *this;
}

} // namespace battle
