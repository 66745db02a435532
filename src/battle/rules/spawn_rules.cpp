/*
 * Brings due enemies from the pending schedule onto the board, builds enemy units and tracks how
 * many are left to beat. announce_enemies walks a snapshot of the schedule; for each due entry
 * announce creates the unit, finds a cell, places it, fires its trigger and settles the effects.
 * An enemy that finds no cell goes back on the schedule. sync_remaining compares a fresh count
 * with the last one kept in the battle state, and reports the change and the first time the count
 * drops to 0.
 */
#include "battle/rules/spawn_rules.h"

#include "base/random_picks.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/ender_rules.h"
#include "battle/rules/enemy_ai.h"
#include "battle/rules/loot_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>

namespace battle {

// ---- The schedule

void SpawnRules::announce_enemies()
{
    auto& pending = core_.state.pending_spawns;
    const auto due = pending; // what arrives may change the schedule
    for (const PendingSpawn& spawn : due) {
        // The snapshot can hold entries that the effects of an earlier arrival have since removed
        // from the schedule, so each one is looked up again.
        if (spawn.announce_turn > core_.state.turn || !pending.contains(spawn))
            continue;
        // Taken off first: the settle that follows counts who is still to come.
        const int place = pending.index_of(spawn);
        pending.take_at(place);
        // An enemy without a cell returns to its old place, which keeps the schedule's order; the
        // index is limited to the current size so the insert stays in range.
        if (!announce(*spawn.spawn, spawn.column))
            pending.insert(std::min(place, pending.size()), spawn);
        // Settling an arrival can end the battle, and then nobody else may enter.
        if (core_.state.finished)
            return;
    }
}

/// False when no cell is free: the enemy comes at a later turn.
bool SpawnRules::announce(const SpawnRecord& spawn, int planned)
{
    const CardDef* card = core_.data().cards.card(spawn.card);
    // An unknown card counts as handled, so its entry leaves the schedule instead of being tried
    // again every turn.
    if (!card)
        return true;
    // A front spawn needs its planned cell open; otherwise it falls back to the standby row like
    // the rest.
    const bool front = spawn.front && CellRules(core_).cell_open(Side::ENEMY, planned);
    // The unit has to exist before a column is chosen, because the choice in standby_column takes
    // the unit itself.
    BattleUnit& unit = create_enemy_unit(*card, planned, &spawn.keywords);
    const int column = front ? planned : standby_column(unit, planned);
    if (column < 0)
        return false;
    unit.drop_money = LootRules(core_).enemy_drop_money();
    unit.chest_drop = true;
    unit.alert_spawn = spawn.alert;
    BoardRules(core_).place(unit, front ? ROW_ENEMY_FIELD : ROW_ENEMY_STANDBY, column);
    if (front)
        core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::SPAWN});
    else
        core_.report(event::EnemyAnnounced{core_.record(unit.instance_id)});
    // Settled here, before the next enemy is announced, so that one finds the board as these
    // effects left it.
    TriggerRules(core_).fire(unit.instance_id, front ? Trigger::ON_SUMMON : Trigger::ON_STANDBY);
    EffectQueue(core_).settle();
    return true;
}

// Without fixed columns the AI chooses. With them the order is the planned cell, then a detour
// around a rear fighter, then a random free cell; -1 means the row is full.
int SpawnRules::standby_column(const BattleUnit& unit, int planned)
{
    if (!core_.plan->setup->enemy->fixed_columns)
        return EnemyAi(core_).standby_column(unit, planned, core_.plan->smart_ai);
    if (planned >= 0 && planned < core_.columns() && !BoardRules(core_).standby_at(planned))
        return planned;
    const int detour = detour_column(planned);
    return detour >= 0 ? detour : random_free_standby_column();
}

/// The nearest free cell beside one that a rear fighter will never leave.
int SpawnRules::detour_column(int column)
{
    const BattleUnit* standing = BoardRules(core_).standby_at(column);
    if (!standing || !BoardRules(core_).fights_from_rear(*standing))
        return -1;
    // Searches outward, left before right at each distance: from column 2 of 5 the order is 1, 3,
    // 0, 4.
    for (int distance = 1; distance < core_.columns(); ++distance)
        for (const int beside : {column - distance, column + distance})
            if (beside >= 0 && beside < core_.columns() && !BoardRules(core_).standby_at(beside))
                return beside;
    return -1;
}

ColumnList SpawnRules::free_standby_columns() const
{
    ColumnList columns;
    for (int column = 0; column < core_.columns(); ++column)
        if (core_.state.enemy_standby[size_t(column)] == NO_UNIT)
            columns.push_back(column);
    return columns;
}

int SpawnRules::random_free_standby_column()
{
    const ColumnList columns = free_standby_columns();
    // Draws from the battle's own random generator, and only when there is something to choose
    // from.
    return columns.empty() ? -1 : base::one_of(columns, core_.state.rng);
}

// ---- The factory

BattleUnit& SpawnRules::create_enemy_unit(const CardDef& card, int column, const KeywordMap* extra)
{
    const EnemyDef& enemy = *core_.plan->setup->enemy;
    BattleUnit& unit = BoardRules(core_).create_unit(card, {.owner = Side::ENEMY,
                                                            .column = column,
                                                            .atk_mult = enemy.atk_mult,
                                                            .hp_mult = enemy.hp_mult});
    // Keywords are collected in a local map, first the unit's own, then the enemy record's, then
    // the spawn's, and set on the unit in one go.
    KeywordMap keywords = unit.keywords();
    grant(keywords, enemy.unit_keywords, card);
    if (extra)
        grant(keywords, *extra, card);
    unit.set_keywords(keywords, core_.data());
    // Comes last because make_copy passes the unit's keywords to its roll, so the granted ones
    // must already be in place.
    if (enemy.spawn_copies)
        make_copy(unit);
    return unit;
}

void SpawnRules::grant(KeywordMap& keywords, const KeywordMap& granted, const CardDef& card) const
{
    const Keywords& catalogue = core_.data().keywords;
    // Keywords that the catalogue does not allow for this side and card kind are skipped silently.
    for (const KeywordMap::Entry& entry : granted)
        if (catalogue.can_apply(entry.id, Side::ENEMY, card.kind))
            catalogue.add_to(keywords, entry.id, entry.value);
}

void SpawnRules::make_copy(BattleUnit& unit)
{
    const Keywords& catalogue = core_.data().keywords;
    unit.copy = unit.halved = true;
    // Halves with rounding up: 7 becomes 3 + 1 = 4, and 1 stays 1. Current HP is then set to the
    // new maximum, so a wounded unit would come out at full health.
    unit.max_hp = std::max(1, unit.max_hp / 2 + unit.max_hp % 2);
    unit.current_hp = unit.max_hp;
    const KeywordId drawn =
        catalogue.roll(Side::ENEMY, unit.card->kind, core_.state.rng, unit.all_keywords(),
                       core_.plan->setup->enemy->copy_mark_weights);
    if (drawn == KeywordId::NONE)
        return;
    KeywordMap keywords = unit.keywords();
    catalogue.add_to(keywords, drawn);
    unit.set_keywords(keywords, core_.data());
}

// ---- How many are still to beat

int SpawnRules::enemy_remaining() const
{
    // Everyone still on the schedule counts, without the filter used below for units on the board.
    int remaining = core_.state.pending_spawns.size();
    for (const UnitRow* row : {&core_.state.enemy_standby, &core_.state.enemy_field})
        for (const UnitId id : *row) {
            if (id == NO_UNIT)
                continue;
            const BattleUnit& unit = core_.unit(id);
            // The condition adds 1 or 0. Game enders, zombies, units of another class and units
            // the enemy does not own do not have to be beaten.
            remaining += unit.alive && unit.owner == Side::ENEMY && !unit.game_ender &&
                         !unit.zombie && unit.card->class_id == ENEMY_CLASS;
        }
    return remaining;
}

void SpawnRules::sync_remaining()
{
    BattleState& state = core_.state;
    const int remaining = enemy_remaining();
    const int before = state.enemy_remaining_last;
    if (remaining == before)
        return;
    state.enemy_remaining_last = remaining;
    // A negative earlier count means none was taken yet, so the first report shows a change of 0;
    // later a drop from 5 to 3 shows -2.
    core_.report(event::EnemyRemainingChanged{remaining, before < 0 ? 0 : remaining - before});
    // Clearing is announced once per battle: the count must fall from above 0, and
    // enemy_cleared_turn must still be unset. Beating later reinforcements does not repeat it.
    if (remaining != 0 || before <= 0 || state.enemy_cleared_turn >= 0)
        return;
    state.enemy_cleared_turn = state.turn;
    core_.report(event::EnemyCleared{state.turn});
    EnderRules(core_).warn_after_clear();
}

} // namespace battle
