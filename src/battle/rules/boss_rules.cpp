/*
 * Plays the boss's own part in the battle: skills that return every few turns, skills that switch
 * on once, answers to damage and broken bars, and the change to a second phase. What it can do
 * comes from the enemy's definition, and the number of the current bar decides which of its two
 * skill lists is in force. Some answers are only counted in the state when they are earned and
 * carried out later, by flush_damage_summon and break_skills_turn_end. Summons and thunder work
 * through the other rule classes, while the second phase mainly fills pending_spawns.
 */
#include "battle/rules/boss_rules.h"

#include "base/random_picks.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/copy_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <utility>

namespace battle {

int BossRules::bar_number() const
{
    const BattleHero& hero = core_.state.enemy_hero;
    // Counts from 1: of three bars, three left means bar 1 and one left means bar 3.
    return hero.bar_count - hero.bars_left() + 1;
}

const std::vector<BossSkill>& BossRules::skills() const
{
    const EnemyDef& enemy = *core_.plan->setup->enemy;
    // The second list takes over as soon as the first bar is gone and stays for all later bars.
    return bar_number() > 1 ? enemy.broken_boss_skills : enemy.boss_skills;
}

// Searches only the list in force, so a skill given for the first bar alone is not found after
// that bar breaks. Null when there is none.
const BossSkill* BossRules::skill_of_kind(BossSkillKind kind) const
{
    for (const BossSkill& skill : skills())
        if (skill.kind == kind)
            return &skill;
    return nullptr;
}

int BossRules::skill_turns_left(const BossSkill& skill) const
{
    const int every = std::max(1, skill.every);
    // With every = 3, turn 1 gives 2, turn 2 gives 1 and turn 3 gives 0. The outer remainder turns
    // the 3 of a due turn into 0. An interval of 0 counts as 1, which also avoids dividing by
    // zero.
    return (every - core_.state.turn % every) % every;
}

// ---- Skills that come every few turns

void BossRules::skills_turn_start()
{
    // The list is chosen once for the loop. If a skill leads to a broken bar, the new list counts
    // only from the next call.
    for (const BossSkill& skill : skills()) {
        // These two are switched on elsewhere, by battle_memory_turn_start and check_part_break.
        if (skill.kind == BossSkillKind::NONE || skill.kind == BossSkillKind::BATTLE_MEMORY ||
            skill.kind == BossSkillKind::PART_BREAK)
            continue;
        const int left = skill_turns_left(skill);
        if (left > 0) {
            // Warned one turn ahead, and only for intervals of 3 or more; shorter ones come
            // without a warning.
            if (left == 1 && skill.every >= 3)
                core_.report(event::BossSkillWarning{&skill, 1});
            continue;
        }
        use(skill);
        // Settled after each skill, so that the next one finds the board in order, and skills
        // after the end of the battle are not played.
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
}

void BossRules::use(const BossSkill& skill)
{
    switch (skill.kind) {
    case BossSkillKind::SUMMON:
        // Reported here because summon also serves other reasons. The other kinds report for
        // themselves, some with the cells or targets they chose.
        core_.report(event::BossSkillTriggered{&skill, Status::NONE, KeywordId::NONE, {}, {}});
        summon(skill.card, skill.count, SummonReason::BOSS_SKILL);
        break;
    case BossSkillKind::REVITALIZE:
        revitalize(skill);
        break;
    case BossSkillKind::CATACLYSM:
        cataclysm(skill);
        break;
    case BossSkillKind::THUNDER:
        thunder(skill);
        break;
    case BossSkillKind::AFFLICT:
        afflict(skill);
        break;
    default:
        break;
    }
}

void BossRules::revitalize(const BossSkill& skill)
{
    BattleHero& hero = core_.state.enemy_hero;
    const Target target = Target::of_hero(Side::ENEMY);
    core_.report(event::BossSkillTriggered{&skill, Status::NONE, KeywordId::NONE, {}, {}});
    LifeRules(core_).heal(target, skill.heal);
    // The exchange clears the poison and returns the old amount, so the change is reported only if
    // there was any.
    if (std::exchange(hero.statuses[Status::POISON], 0) > 0)
        core_.report(
            event::StatusChanged{core_.record(target), Status::POISON, 0, 0, StatusReason::EXPIRE});
    // The keywords go entirely, whatever their value, and each is reported with 0 left.
    for (const KeywordId keyword : {KeywordId::VULNERABLE, KeywordId::WEAK})
        if (hero.keywords.has(keyword)) {
            hero.keywords.remove(keyword);
            core_.report(event::KeywordExpired{core_.record(target), keyword, 0});
        }
}

// Columns that already have a cataclysm are left out, so a new one or a fire is not spent on them.
ColumnList BossRules::player_columns_without_cataclysm()
{
    ColumnList columns;
    for (int column = 0; column < core_.columns(); ++column)
        if (CellRules(core_).cataclysm_at(Side::PLAYER, column) == 0)
            columns.push_back(column);
    return columns;
}

void BossRules::cataclysm(const BossSkill& skill)
{
    ColumnList columns = player_columns_without_cataclysm();
    if (skill.empty_cells) {
        // Goes backwards, so taking out a column does not disturb the ones still to be looked at.
        // In this mode all the empty cells are hit and skill.cells is not used.
        for (int i = columns.size() - 1; i >= 0; --i)
            if (BoardRules(core_).unit_at(Side::PLAYER, columns[i]))
                columns.take_at(i);
    } else {
        keep_random(columns, skill.cells, core_.state.rng);
    }
    CellList cells;
    for (const int column : columns)
        cells.push_back({ROW_PLAYER_FIELD, int8_t(column)});
    // The cells are copied into the log and reported before the cataclysm is applied, so the skill
    // comes before its results.
    core_.report(
        event::BossSkillTriggered{&skill,
                                  Status::NONE,
                                  KeywordId::NONE,
                                  core_.log.add(std::span<const Cell>(cells.begin(), cells.end())),
                                  {}});
    for (const int column : columns)
        CellRules(core_).apply_cataclysm(Side::PLAYER, column, skill.value);
}

void BossRules::thunder(const BossSkill& skill)
{
    const UnitList units = BoardRules(core_).alive_units(Side::PLAYER);
    TargetList targets;
    // Strikes one random living unit of the player's field, or the hero when there is none.
    targets.push_back(units.empty() ? Target::of_hero(Side::PLAYER)
                                    : Target::of_unit(base::one_of(units, core_.state.rng)));
    core_.report(event::BossSkillTriggered{
        &skill, Status::NONE, KeywordId::NONE, {}, core_.record(targets)});
    // Hits the same target that was just reported, without naming a source unit.
    DamageRules(core_).hit(targets[0], {.amount = skill.damage});
}

void BossRules::afflict(const BossSkill& skill)
{
    // Counts the firings from 0, to go through the afflictions in turn. With every = 3, turns 3, 6
    // and 9 give 0, 1 and 2, so of two afflictions turn 9 takes the first again. The list must
    // hold at least one, as its size is the divisor.
    const int firing = core_.state.turn / std::max(1, skill.every) - 1;
    const Affliction& affliction =
        skill.afflictions[size_t(std::max(0, firing)) % skill.afflictions.size()];
    core_.report(event::BossSkillTriggered{&skill, affliction.status, affliction.keyword, {}, {}});
    // Fire lies on cells, not on units, so it can also reach empty columns and needs its own
    // choice.
    if (affliction.status == Status::FIRE) {
        ColumnList columns = player_columns_without_cataclysm();
        keep_random(columns, affliction.count, core_.state.rng);
        set_row_on_fire(columns, std::max(1, affliction.value), true);
        return;
    }
    UnitList units = BoardRules(core_).alive_units(Side::PLAYER);
    keep_random(units, affliction.count, core_.state.rng);
    // An affliction carries either a keyword or a status, and the keyword goes first if it is set.
    // Only a keyword's value is raised to at least 1.
    for (const UnitId id : units)
        if (affliction.keyword != KeywordId::NONE)
            StatusRules(core_).grant_keyword(Target::of_unit(id), affliction.keyword,
                                             std::max(1, affliction.value));
        else
            StatusRules(core_).apply_status(Target::of_unit(id), affliction.status,
                                            affliction.value);
}

void BossRules::set_row_on_fire(const ColumnList& columns, int value, bool add)
{
    CellRules cells(core_);
    for (const int column : columns) {
        const Cell cell{ROW_PLAYER_FIELD, int8_t(column)};
        const int fire = cells.fire_at(cell);
        // On a cell with fire 2, a value of 3 makes 5 when added. Otherwise the stronger of the
        // two stays, here 3.
        cells.set_fire(cell, add ? fire + value : std::max(fire, value));
    }
}

// Shared by boss skills, damage summons and break skills; the reason goes into the report. An
// unknown card summons nobody.
void BossRules::summon(CardId id, int count, SummonReason reason)
{
    const CardDef* card = core_.data().cards.card(id);
    if (!card)
        return;
    SpawnRules spawns(core_);
    // Each column is used at most once, so there are never more units than open cells, whatever
    // the count is.
    ColumnList columns = CellRules(core_).open_columns(Side::ENEMY);
    keep_random(columns, count, core_.state.rng);
    for (const int column : columns) {
        BattleUnit& unit = spawns.create_enemy_unit(*card, column);
        // The unit must have its cell before the report and the trigger, because effects may look
        // at where it stands.
        BoardRules(core_).place(unit, ROW_ENEMY_FIELD, column);
        core_.report(event::UnitSummoned{core_.record(unit.instance_id), reason});
        TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
    }
}

// ---- Skills that switch on once

void BossRules::battle_memory_turn_start()
{
    BattleState& state = core_.state;
    const BossSkill* skill = skill_of_kind(BossSkillKind::BATTLE_MEMORY);
    if (!skill || state.battle_memory_active)
        return;
    // The warning comes exactly one turn before the skill switches on.
    if (state.turn == skill->from_turn - 1)
        core_.report(event::BossSkillWarning{skill, 1});
    if (state.turn < skill->from_turn)
        return;
    // Stays on from here. The units already on the board are not changed here; create_unit doubles
    // the attack of enemy monsters made from now on.
    state.battle_memory_active = true;
    core_.report(event::BossSkillTriggered{skill, Status::NONE, KeywordId::NONE, {}, {}});
}

void BossRules::check_part_break(int amount, UnitId source, DamageCause cause)
{
    // Happens once in a battle, and only for attack damage from a unit; counters and hits without
    // a source do not count.
    if (core_.state.part_broken || amount <= 0 || cause != DamageCause::ATTACK || source == NO_UNIT)
        return;
    const BattleUnit& unit = core_.unit(source);
    const BossSkill* skill = skill_of_kind(BossSkillKind::PART_BREAK);
    // One single hit of a player's monster must reach the threshold. Smaller hits are not added
    // up.
    if (!skill || amount < skill->threshold || unit.owner != Side::PLAYER ||
        unit.card->type != CardType::MONSTER)
        return;
    core_.state.part_broken = true;
    core_.report(event::BossSkillTriggered{skill, Status::NONE, KeywordId::NONE, {}, {}});
}

void BossRules::count_damage_summon()
{
    // Only counts, so that no unit appears in the middle of a hit. flush_damage_summon does the
    // summoning.
    const RepeatedSummon& summon = core_.plan->setup->enemy->damage_summon;
    if (summon.card != CardId::NONE && bar_number() >= summon.from_bar)
        ++core_.state.damage_summon_pending;
}

void BossRules::flush_damage_summon()
{
    // The counter is emptied first, so what is counted during the summons waits for the next call.
    // When the battle is over or the boss is down, the pending ones are dropped.
    const int pending = std::exchange(core_.state.damage_summon_pending, 0);
    if (core_.state.finished || core_.state.enemy_hero.hp <= 0)
        return;
    const RepeatedSummon& record = core_.plan->setup->enemy->damage_summon;
    for (int i = 0; i < pending; ++i)
        summon(record.card, record.count, SummonReason::DAMAGE_SUMMON);
}

// ---- Answers to a broken bar

void BossRules::break_skills_turn_end()
{
    // One answer for each one counted. Emptied before the first answer, so later ones wait for the
    // next turn end, and without a given skill they are dropped.
    const int pending = std::exchange(core_.state.break_skill_pending, 0);
    const BreakSkill& skill = core_.plan->setup->enemy->break_skill;
    for (int i = 0; i < pending && skill.given; ++i) {
        break_skill(skill);
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
}

void BossRules::break_skill(const BreakSkill& skill)
{
    // The victims are gathered before anything is hit, so the report and the hits share one list.
    // Other kinds report an empty one.
    TargetList victims;
    if (skill.kind == BreakSkillKind::THUNDER)
        for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER))
            victims.push_back(Target::of_unit(id));
    core_.report(event::BossBreakSkill{&skill, core_.record(victims)});

    switch (skill.kind) {
    case BreakSkillKind::SUMMON:
        summon(skill.card, skill.count, SummonReason::BREAK_SKILL);
        break;
    case BreakSkillKind::COPY_FIELD:
        copy_field();
        break;
    case BreakSkillKind::FIRE:
        // Does not add up: a cell that already burns more strongly keeps its fire.
        set_row_on_fire(player_columns_without_cataclysm(), skill.value, false);
        break;
    case BreakSkillKind::THUNDER:
        for (const Target& victim : victims)
            DamageRules(core_).hit(victim, {.amount = skill.value});
        break;
    default:
        break;
    }
}

void BossRules::copy_field()
{
    // Copies only monsters. The list is made before the first copy is placed.
    for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER)) {
        const BattleUnit& source = core_.unit(id);
        if (source.card->type != CardType::MONSTER)
            continue;
        const int column = source.column;
        // A copy takes the same column in the enemy's front row, or the cell behind it when the
        // front is closed. If both are taken, this monster is not copied.
        if (CellRules(core_).cell_open(Side::ENEMY, column))
            CopyRules(core_).copy_player_unit(source, ROW_ENEMY_FIELD, column,
                                              SummonReason::BREAK_SKILL);
        else if (!BoardRules(core_).standby_at(column))
            CopyRules(core_).copy_player_unit(source, ROW_ENEMY_STANDBY, column,
                                              SummonReason::BREAK_SKILL);
    }
}

// ---- The second phase

bool BossRules::will_refill() const
{
    const PhaseShift& shift = core_.plan->setup->enemy->phase_shift;
    // True as long as a shift that waits for a clear is still to come. It turns false once
    // boss_phase is raised.
    return shift.given && shift.on_clear && core_.state.boss_phase == 0;
}

void BossRules::phase_shift_turn_start()
{
    BattleState& state = core_.state;
    const PhaseShift& shift = core_.plan->setup->enemy->phase_shift;
    if (!shift.given)
        return;
    // After the shift, each call brings one more random wave and nothing else.
    if (state.boss_phase > 0) {
        add_random_wave(shift);
        return;
    }
    // enemy_cleared_turn is below 0 until the enemy has been cleared.
    const bool cleared = shift.on_clear && state.enemy_cleared_turn >= 0;
    // With after_turns = 5 the shift comes on turn 6. When both conditions hold, it is reported as
    // a clear.
    const bool timed = shift.after_turns > 0 && state.turn > shift.after_turns;
    if (!cleared && !timed)
        return;
    state.boss_phase = 1;
    // What the first phase had still planned is dropped and replaced by the spawns of the second.
    state.pending_spawns.clear();
    for (const SpawnRecord& spawn : shift.spawns)
        state.pending_spawns.push_back(
            {&spawn, state.turn - 1 + std::max(1, spawn.announce_turn), spawn.column});
    // Reset, so that the clear that led to this shift does not count again in the second phase.
    state.enemy_cleared_turn = -1;
    core_.report(event::BossPhaseShift{&shift, state.boss_phase,
                                       cleared ? ShiftReason::CLEAR : ShiftReason::TURN});
    add_random_wave(shift);
    // Needed although add_random_wave does the same, because that returns early when there are no
    // random waves.
    SpawnRules(core_).sync_remaining();
}

void BossRules::add_random_wave(const PhaseShift& shift)
{
    if (shift.random_waves.empty())
        return;
    BattleState& state = core_.state;
    const int drawn = state.rng.range(0, int(shift.random_waves.size()) - 1);
    ColumnList columns;
    for (int column = 0; column < core_.columns(); ++column)
        columns.push_back(column);
    // A shuffled list of all columns gives spawns without a column of their own a random place.
    shuffle(columns, state.rng);
    int place = 0;
    for (const SpawnRecord& spawn : shift.random_waves[size_t(drawn)]) {
        // place also advances for spawns with a fixed column. After the last column it starts
        // over, so with 4 columns the fifth spawn takes the same entry as the first.
        const int column = spawn.column >= 0 ? spawn.column : columns[place % columns.size()];
        // Due on the current turn, unlike the spawns of the shift itself, which can be set for
        // later turns.
        state.pending_spawns.push_back({&spawn, state.turn, column});
        ++place;
    }
    SpawnRules(core_).sync_remaining();
}

} // namespace battle
