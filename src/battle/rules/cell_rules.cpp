/*
 * Keeps the fire and the cataclysm that lie on board cells, and works out what they do to units
 * standing there. Both are stored per column in the battle state, and the setters clamp, skip
 * unchanged values and report the difference. The two exclude each other: a cataclysm puts out the
 * fire in its column, and no fire can be lit there while it lasts. Fire is spent when it bursts
 * under a unit and also ends freezing. Deaths are settled only by fire_tick and fire_burst_all;
 * after the other methods that is left to the caller.
 */
#include "battle/rules/cell_rules.h"

#include "base/random_picks.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/status_rules.h"

#include <algorithm>

namespace battle {

int16_t* CellRules::fire_cell(Cell cell) const
{
    if (cell.column < 0 || cell.column >= core_.columns())
        return nullptr;
    BattleState& state = core_.state;
    // Any row that is neither of the two fields is treated as the enemy's standby row.
    CellValues& row = cell.row == ROW_PLAYER_FIELD  ? state.player_fire
                      : cell.row == ROW_ENEMY_FIELD ? state.enemy_fire
                                                    : state.enemy_standby_fire;
    return &row[size_t(cell.column)];
}

int16_t* CellRules::cataclysm_cell(Side side, int column) const
{
    // Off the board gives null, which cataclysm_at turns into 0. Neighbouring columns can so be
    // asked for without a check first.
    if (column < 0 || column >= core_.columns())
        return nullptr;
    BattleState& state = core_.state;
    return &(side == Side::PLAYER ? state.player_cataclysm : state.enemy_cataclysm)[size_t(column)];
}

int CellRules::fire_at(Cell cell) const
{
    const int16_t* fire = fire_cell(cell);
    return fire ? *fire : 0;
}

int CellRules::cataclysm_at(Side side, int column) const
{
    const int16_t* turns = cataclysm_cell(side, column);
    return turns ? *turns : 0;
}

bool CellRules::cell_open(Side side, int column) const
{
    // The devoured column is closed on the player's side only, even when no unit stands there.
    if (column < 0 || column >= core_.columns() ||
        (side == Side::PLAYER && column == core_.work.devour_column))
        return false;
    return !BoardRules(core_).unit_at(side, column) && cataclysm_at(side, column) == 0;
}

ColumnList CellRules::open_columns(Side side) const
{
    ColumnList columns;
    for (int column = 0; column < core_.columns(); ++column)
        if (cell_open(side, column))
            columns.push_back(column);
    return columns;
}

// ---- Fire

void CellRules::set_fire(Cell cell, int value)
{
    int16_t* fire = fire_cell(cell);
    value = std::clamp(value, 0, MAX_FIRE);
    // The standby row knows no cataclysm, so it must be left out before its row is turned into a
    // side.
    const bool shut =
        cell.row != ROW_ENEMY_STANDBY && cataclysm_at(side_of_row(cell.row), cell.column) > 0;
    // A shut cell refuses new fire but still accepts 0, so fire can always be put out.
    if (!fire || *fire == value || (value > 0 && shut))
        return;
    const int before = std::exchange(*fire, int16_t(value));
    core_.report(event::FieldStatusChanged{cell, Status::FIRE, value, value - before});
}

void CellRules::ignite(const QueuedEffect& queued, const TargetList& targets,
                       const EffectContext& context, int value)
{
    for (const Cell& cell : ignite_cells(queued, targets, context)) {
        // set_fire would refuse this cell anyway, but the unit on it would still lose its freeze
        // below.
        if (cell.row != ROW_ENEMY_STANDBY && cataclysm_at(side_of_row(cell.row), cell.column) > 0)
            continue;
        // Fire adds up, and by at least 1: a cell at 3 lit with a value of 0 goes to 4.
        set_fire(cell, fire_at(cell) + std::max(1, value));
        const UnitId id = core_.state.row(cell.row)[size_t(cell.column)];
        if (id != NO_UNIT)
            StatusRules(core_).remove_status(core_.unit(id), Status::FREEZE, StatusReason::FIRE);
    }
}

CellList CellRules::ignite_cells(const QueuedEffect& queued, const TargetList& targets,
                                 const EffectContext& context) const
{
    CellList cells;
    const IgniteArea area = queued.effect->area;
    const int own_row = queued.owner == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD;
    const int other_row = queued.owner == Side::PLAYER ? ROW_ENEMY_FIELD : ROW_PLAYER_FIELD;
    // Drops columns off the board and cells already listed, so a cell reached in two ways is lit
    // only once.
    const auto add = [&](int row, int column) {
        const Cell cell{int8_t(row), int8_t(column)};
        if (column >= 0 && column < core_.columns() && !cells.contains(cell))
            cells.push_back(cell);
    };
    const auto add_row = [&](int row) {
        for (int column = 0; column < core_.columns(); ++column)
            add(row, column);
    };
    const auto add_facing = [&](UnitId id, int reach) {
        const BattleUnit& unit = core_.unit(id);
        if (unit.row == ROW_ENEMY_STANDBY)
            return;
        const int facing_row = unit.owner == Side::PLAYER ? ROW_ENEMY_FIELD : ROW_PLAYER_FIELD;
        // A reach of 1 covers three columns. From column 0 these are -1, 0 and 1, and add drops
        // the first.
        for (int column = unit.column - reach; column <= unit.column + reach; ++column)
            add(facing_row, column);
    };
    const auto add_targets = [&](bool standby) {
        for (const Target& target : targets)
            if (target.is_unit() && (core_.unit(target.unit).row == ROW_ENEMY_STANDBY) == standby)
                add(core_.unit(target.unit).row, core_.unit(target.unit).column);
    };
    const bool chosen_unit = context.chosen.is_unit() && core_.unit(context.chosen.unit).alive;

    switch (area) {
    // The areas are seen from the effect's owner: for an effect of the enemy, ENEMY_FIELD is the
    // player's row.
    case IgniteArea::SELF_FRONT:
        if (queued.source != NO_UNIT)
            add_facing(queued.source, 0);
        break;
    case IgniteArea::ENEMY_FIELD:
        add_row(other_row);
        break;
    case IgniteArea::PLAYER_FIELD:
        add_row(own_row);
        break;
    case IgniteArea::CHOSEN_COLUMN:
        add(other_row, context.column);
        break;
    case IgniteArea::CHOSEN_FRONT:
    case IgniteArea::CHOSEN_FRONT_3:
        if (chosen_unit)
            add_facing(context.chosen.unit, area == IgniteArea::CHOSEN_FRONT_3 ? 1 : 0);
        break;
    case IgniteArea::ENEMY_STANDBY:
        // Only the player's effects reach the standby row as a whole; targets on the fields are
        // lit for either owner.
        if (queued.owner == Side::PLAYER)
            add_row(ROW_ENEMY_STANDBY);
        add_targets(false);
        break;
    case IgniteArea::NONE:
        if (queued.owner == Side::PLAYER)
            add_targets(true);
        add_targets(false);
        break;
    case IgniteArea::TARGETS:
        add_targets(false);
        break;
    }
    return cells;
}

bool CellRules::burst(BattleUnit& unit)
{
    const Cell cell = cell_of(unit);
    const int fire = fire_at(cell);
    // A resisting unit leaves the fire burning, so it is still there for the next one.
    if (fire <= 0 || unit.has_keyword(KeywordId::EFFECT_RESIST))
        return false;
    // The fire is put out before the hit, so nothing that the damage sets off can find it and
    // burst it again.
    set_fire(cell, 0);
    DamageRules(core_).hit(Target::of_unit(unit.instance_id),
                           {.amount = fire, .cause = DamageCause::FIRE});
    return true;
}

void CellRules::fire_tick(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    if (!unit.is_standing() || !burst(unit))
        return;
    DamageRules(core_).settle_and_check_end();
}

void CellRules::fire_burst_all()
{
    for (const UnitId id : BoardRules(core_).all_units())
        if (core_.unit(id).is_standing())
            burst(core_.unit(id));
    DamageRules(core_).settle_and_check_end();
}

bool CellRules::fire_entry_check()
{
    if (core_.state.finished)
        return false;
    bool any = false;
    for (const int row : {ROW_PLAYER_FIELD, ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
        for (int column = 0; column < core_.columns(); ++column) {
            const UnitId id = core_.state.row(row)[size_t(column)];
            if (id == NO_UNIT)
                continue;
            BattleUnit& unit = core_.unit(id);
            // Row and column in one number, such as 102 for row 1 and column 2; it stays unique
            // below 100 columns.
            const int cell = row * 100 + column;
            if (unit.fire_cell == cell || !unit.is_standing())
                continue;
            // Remembered even where no fire burns. Fire lit later under a unit that has not moved
            // is therefore no entry.
            unit.fire_cell = cell;
            any |= burst(unit);
        }
    return any;
}

void CellRules::thaw_check()
{
    const int chance = core_.data().keywords.status_def(Status::FREEZE).thaw_chance;
    for (const UnitId id : BoardRules(core_).all_units()) {
        BattleUnit& unit = core_.unit(id);
        if (!unit.alive || unit.statuses[Status::FREEZE] == 0)
            continue;
        // Fire thaws for certain and without a roll. Otherwise a chance of 25 thaws on rolls from
        // 1 to 25.
        if (fire_at(cell_of(unit)) > 0)
            StatusRules(core_).remove_status(unit, Status::FREEZE, StatusReason::FIRE);
        else if (core_.state.rng.range(1, 100) <= chance)
            StatusRules(core_).remove_status(unit, Status::FREEZE, StatusReason::THAW);
    }
}

// ---- Cataclysm

void CellRules::apply_cataclysm(Side side, int column, int value)
{
    if (column < 0 || column >= core_.columns() || value <= 0)
        return;
    const int row = side == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD;
    set_fire({int8_t(row), int8_t(column)}, 0);
    // A weaker cataclysm does not shorten a stronger one: 3 turns left and a value of 2 stay at 3.
    set_cataclysm(side, column, std::max(cataclysm_at(side, column), value));

    BattleUnit* unit = BoardRules(core_).unit_at(side, column);
    if (!unit || !unit->is_standing())
        return;
    // Asked only after the cataclysm is set, so the struck column is no longer among the open
    // ones.
    const ColumnList open = open_columns(side);
    if (open.empty()) {
        // Recorded before the unit's hit points drop to 0, so the report shows it as it was.
        core_.report(event::CataclysmCrushed{core_.record(unit->instance_id)});
        unit->current_hp = 0;
        return;
    }
    BoardRules(core_).move(*unit, row, base::one_of(open, core_.state.rng));
    core_.report(event::CataclysmMoved{core_.record(unit->instance_id), column});
    if (fire_at(cell_of(*unit)) > 0)
        StatusRules(core_).remove_status(*unit, Status::FREEZE, StatusReason::FIRE);
}

void CellRules::set_cataclysm(Side side, int column, int value)
{
    // The pointer is not tested, so the column must be on the board; apply_cataclysm checks that,
    // and tick_cataclysm walks only such columns.
    int16_t& turns = *cataclysm_cell(side, column);
    value = std::clamp(value, 0, MAX_FIRE);
    if (turns == value)
        return;
    const int before = std::exchange(turns, int16_t(value));
    const int row = side == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD;
    core_.report(event::FieldStatusChanged{
        {int8_t(row), int8_t(column)}, Status::CATACLYSM, value, value - before});
}

void CellRules::tick_cataclysm()
{
    for (const Side side : {Side::PLAYER, Side::ENEMY})
        for (int column = 0; column < core_.columns(); ++column)
            if (const int turns = cataclysm_at(side, column); turns > 0)
                set_cataclysm(side, column, turns - 1);
}

} // namespace battle
