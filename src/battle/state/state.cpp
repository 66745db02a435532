/*
 * Sets up, copies and hashes the state of a battle. Copying is split: plain values go over as a
 * whole, units only where a board cell names them, cards through their pool.
 */
#include "battle/state/state.h"

#include "base/hash.h"
#include "battle/data/card_def.h"

namespace battle {

BattleState::BattleState()
{
    // The rows start out zeroed, and 0 is a valid index in the pool, so each cell has to be marked
    // empty.
    for (UnitRow* row : {&player_field, &enemy_field, &enemy_standby})
        row->fill(NO_UNIT);
    units.add(); // 0 names nobody
}

BattleState& BattleState::operator=(const BattleState& other)
{
    BattleValues::operator=(other);
    // The pool needs its size before units are written by id. The rows read below are this state's
    // own, already equal to the other's after the assignment above.
    units.match_size(other.units);
    for (const UnitRow* row : {&player_field, &enemy_field, &enemy_standby})
        for (const UnitId id : *row)
            if (id != NO_UNIT)
                units[id] = other.units[id];
    cards.copy_from(other.cards);
    return *this;
}

uint64_t digest(const BattleState& state)
{
    uint64_t sum =
        hash_of(state.rng.state(), state.loot_rng.state(), state.turn, state.ap, state.gold,
                state.special_gauge, state.player_hero.hp, state.enemy_hero.hp,
                state.enemy_hero.bars.size(), state.pending_spawns.size());
    // Each call hashes the previous sum along with the new parts, so the order of cards and units
    // counts as well.
    const auto add = [&sum](const auto&... parts) { sum = hash_of(int64_t(sum), parts...); };
    for (const CardList* pile : {&state.deck, &state.hand, &state.discard_pile, &state.exile_pile})
        for (const CardCopyId id : *pile) {
            const CardCopy& copy = state.cards[id];
            add(id, copy.card->id, copy.bonus_cost, copy.bonus_damage, copy.bonus_atk,
                copy.x_value);
        }
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (const UnitId id : state.row(row))
            if (id != NO_UNIT) {
                const BattleUnit& unit = state.units[id];
                // Empty cells are skipped, so the column is hashed to tell apart units standing in
                // different places.
                add(id, unit.card->id, unit.current_hp, unit.max_hp, unit.current_atk, unit.evolved,
                    unit.column);
            }
    return sum;
}

} // namespace battle
