/*
 * Moves the enemy's back row to the front, column by column, and works out the cells that area
 * effects cover. Each unit first suffers its cell's fire and its stun, then looks for an open
 * column; it either moves and fires its summon trigger, or has a failure counted. Enough failures
 * prepare it for the rear, and the next blocked try settles it there. Equally near columns pass
 * through the core's work area from the choice to the report.
 */
#include "battle/rules/advance_rules.h"

#include "base/random_picks.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/enemy_ai.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <cstdlib>

namespace battle {

void AdvanceRules::advance_enemies()
{
    for (int column = 0; column < core_.columns(); ++column) {
        BattleUnit* unit = BoardRules(core_).standby_at(column);
        if (!unit || !unit->alive || unit->has_keyword(KeywordId::REAR))
            continue;
        // The fire can end the battle or fell the unit, so both are checked before it goes on.
        CellRules(core_).fire_tick(unit->instance_id);
        if (core_.state.finished)
            return;
        if (!unit->is_standing())
            continue;
        if (unit->statuses[Status::STUN] > 0) {
            if (unit->has_keyword(KeywordId::SKIRMISH))
                continue; // it also attacks from here, and the stun holds it until then
            core_.report(event::UnitSkipped{core_.record(unit->instance_id), Status::STUN});
            // The stun costs this one advance and is then gone.
            StatusRules(core_).remove_status(*unit, Status::STUN, StatusReason::EXPIRE);
            continue;
        }
        advance(*unit);
        // Effects set off by the advance may decide the battle, so later columns must not move.
        if (DamageRules(core_).check_end())
            return;
    }
}

void AdvanceRules::advance(BattleUnit& unit)
{
    // Ties left by an earlier unit would otherwise show up in this one's report.
    core_.work.advance_ties.clear();
    const int column = destination(unit);
    const bool ready_for_rear = unit.keywords().has(KeywordId::REAR_PREP);
    if (column < 0) {
        // A blocked skirmisher just stays; it gathers no failures.
        if (unit.has_keyword(KeywordId::SKIRMISH))
            return;
        if (ready_for_rear)
            shift_to_rear(unit);
        else
            count_failure(unit);
        return;
    }

    if (ready_for_rear) {
        KeywordMap keywords = unit.keywords();
        keywords.remove(KeywordId::REAR_PREP);
        unit.set_keywords(keywords, core_.data());
        core_.report(event::KeywordExpired{core_.record(Target::of_unit(unit.instance_id)),
                                           KeywordId::REAR_PREP, 0});
    }
    // The move changes the unit's column, so the old one is kept for the report.
    const int from = unit.column;
    BoardRules(core_).move(unit, ROW_ENEMY_FIELD, column);
    const ColumnList& ties = core_.work.advance_ties;
    core_.report(
        event::EnemyAdvanced{core_.record(unit.instance_id), from,
                             core_.log.add(std::span<const int>(ties.begin(), ties.end()))});
    // Arriving on a burning cell thaws the unit.
    if (CellRules(core_).fire_at(cell_of(unit)) > 0)
        StatusRules(core_).remove_status(unit, Status::FREEZE, StatusReason::FIRE);
    // The summon trigger fires on reaching the field, and its effects are settled before the next
    // unit moves.
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
    EffectQueue(core_).settle();
}

// The unit's own column comes first; only ASSAULT lets it look elsewhere. -1 means blocked.
int AdvanceRules::destination(const BattleUnit& unit)
{
    if (CellRules(core_).cell_open(Side::ENEMY, unit.column))
        return unit.column;
    if (!unit.has_keyword(KeywordId::ASSAULT))
        return -1;
    const ColumnList open = CellRules(core_).open_columns(Side::ENEMY);
    if (open.empty())
        return -1;
    const int chosen = EnemyAi(core_).assault_column(unit, open, core_.plan->smart_ai);
    // A negative answer from the AI leaves the choice to distance.
    return chosen >= 0 ? chosen : nearest_column(open, unit.column);
}

// Needs at least one candidate. From column 2, candidates 1 and 4 give 1 without a draw; 1 and 3
// are equally near, so both are noted as ties and one is drawn.
int AdvanceRules::nearest_column(const ColumnList& candidates, int column)
{
    int smallest = core_.columns();
    for (const int candidate : candidates)
        smallest = std::min(smallest, std::abs(candidate - column));
    ColumnList nearest;
    for (const int candidate : candidates)
        if (std::abs(candidate - column) == smallest)
            nearest.push_back(candidate);
    if (nearest.size() == 1)
        return nearest[0];
    core_.work.advance_ties = nearest;
    return base::one_of(nearest, core_.state.rng);
}

int AdvanceRules::rear_shift_need() const
{
    // Haste shortens the wait, but one failure is always needed: 3 fails with haste 1 need 2, with
    // haste 5 still 1.
    return std::max(1, core_.balance().rear_shift_fails - core_.plan->enemy_haste);
}

void AdvanceRules::count_failure(BattleUnit& unit)
{
    // A balance value of 0 or less turns the shift to the rear off.
    if (unit.card->type != CardType::MONSTER || unit.game_ender || unit.zombie ||
        core_.balance().rear_shift_fails <= 0)
        return;
    ++unit.advance_fails;
    const int need = rear_shift_need();
    core_.report(event::AdvanceBlocked{core_.record(unit.instance_id), unit.advance_fails, need});
    // This only prepares the unit; the shift itself waits for its next blocked advance.
    if (unit.advance_fails >= need)
        StatusRules(core_).grant_keyword(Target::of_unit(unit.instance_id), KeywordId::REAR_PREP,
                                         1);
}

void AdvanceRules::shift_to_rear(BattleUnit& unit)
{
    const Keywords& catalogue = core_.data().keywords;
    KeywordMap keywords = unit.keywords();
    keywords.remove(KeywordId::REAR_PREP);
    // From now on advance_enemies passes the unit over.
    catalogue.add_to(keywords, KeywordId::REAR);
    catalogue.add_to(keywords, KeywordId::STRIVING);
    unit.set_keywords(keywords, core_.data());
    // Halves round up, and the maximum goes first because it bounds the current HP: 5 of 7 becomes
    // 3 of 4, and 1 stays 1.
    unit.max_hp = std::max(1, unit.max_hp / 2 + unit.max_hp % 2);
    unit.current_hp = std::clamp(unit.current_hp / 2 + unit.current_hp % 2, 1, unit.max_hp);
    core_.report(event::RearShifted{core_.record(unit.instance_id)});
}

// ---- Areas

CellList AdvanceRules::three_cells(int row, int column) const
{
    // Cells off the board are left out: column 0 gives columns 0 and 1.
    CellList cells;
    for (int beside = column - 1; beside <= column + 1; ++beside)
        if (beside >= 0 && beside < core_.columns())
            cells.push_back({int8_t(row), int8_t(beside)});
    return cells;
}

CellList AdvanceRules::blast_cells(UnitId source) const
{
    const BattleUnit& unit = core_.unit(source);
    // One row towards the opponent; when that is neither side's field, the blast covers nothing.
    const int row = unit.owner == Side::ENEMY ? unit.row + 1 : unit.row - 1;
    return row == ROW_ENEMY_FIELD || row == ROW_PLAYER_FIELD ? three_cells(row, unit.column)
                                                             : CellList();
}

CellList AdvanceRules::chosen_cell_3(const EffectContext& context) const
{
    // Only the enemy's two rows can be chosen; another row or a column off the board gives an
    // empty list.
    const bool enemy_row = context.row == ROW_ENEMY_STANDBY || context.row == ROW_ENEMY_FIELD;
    return enemy_row && context.column >= 0 && context.column < core_.columns()
               ? three_cells(context.row, context.column)
               : CellList();
}

} // namespace battle
