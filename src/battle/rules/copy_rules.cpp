/*
 * Puts extra enemies on the board: doubles of enemies beside the original, repeated standby
 * summons, copies of units the player has just played, and scripted lesson monsters. The entry
 * points first check the setup's thresholds, such as the boss bar or the turn, and leave quietly
 * when nothing is due. A new unit is created, placed and then reported, in that order; doubles and
 * lesson monsters fire their summon trigger after that. The turn-based entry points settle the
 * effect queue once at the end, while a mirrored copy leaves that to its caller.
 */
#include "battle/rules/copy_rules.h"

#include "base/random_picks.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/placement_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>

namespace battle {

// ---- Doubles

void CopyRules::duplicate_enemies()
{
    // A threshold of 0 or less switches doubling off; otherwise it starts once the boss has
    // reached that bar.
    const int from_bar = core_.plan->setup->enemy->duplicate_from_bar;
    if (from_bar <= 0 || BossRules(core_).bar_number() < from_bar)
        return;
    // Only those who stand there now: a double does not double itself in the same turn.
    for (const UnitId id : BoardRules(core_).alive_units(Side::ENEMY)) {
        // The unit is looked up and tested again for each id, because placing an earlier double
        // may have changed the board.
        const BattleUnit& source = core_.unit(id);
        if (source.alive && source.card->type == CardType::MONSTER && !source.game_ender &&
            !source.zombie)
            duplicate(source);
    }
    // The queue is settled after the loop, so the doubles are all placed before the queued effects
    // run.
    EffectQueue(core_).settle();
}

void CopyRules::duplicate(const BattleUnit& source)
{
    // Only the two neighbouring columns are tried: a source in column 2 looks at 1 and 3. At the
    // left edge this asks about column -1, which cell_open has to refuse.
    ColumnList beside;
    for (const int column : {source.column - 1, source.column + 1})
        if (CellRules(core_).cell_open(Side::ENEMY, column))
            beside.push_back(column);
    if (beside.empty())
        return;
    // The random generator is drawn from only when both sides are open. Drawing for a single
    // choice would shift every later random result of the battle.
    const int column = beside.size() == 1 ? beside[0] : base::one_of(beside, core_.state.rng);
    BattleUnit& unit = SpawnRules(core_).create_enemy_unit(*source.card, column);
    // The new unit may already be marked as a copy, and then make_copy must not be applied again.
    if (!unit.copy)
        SpawnRules(core_).make_copy(unit);
    BoardRules(core_).place(unit, ROW_ENEMY_FIELD, column);
    // The summon is reported before its trigger fires, so listeners learn of the unit before they
    // see what its effects do.
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::DUPLICATE,
                                     source.instance_id});
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
}

void CopyRules::standby_summon_turn_start()
{
    const RepeatedSummon& summon = core_.plan->setup->enemy->standby_summon;
    // An unknown card gives null, which simply means that there is no repeated summon.
    const CardDef* card = core_.data().cards.card(summon.card);
    if (!card || BossRules(core_).bar_number() < summon.from_bar)
        return;
    PlacementRules(core_).summon_to_standby({.card = card, .count = summon.count});
    EffectQueue(core_).settle();
}

// ---- Copies of the player's units

void CopyRules::mirror_player_summon(UnitId played)
{
    BattleState& state = core_.state;
    const int from_bar = core_.plan->setup->enemy->mirror_from_bar;
    if (from_bar <= 0 || state.mirror_summon_used_turn || state.finished ||
        !core_.unit(played).alive || BossRules(core_).bar_number() < from_bar)
        return;
    // The free column is sought before the flag is set, so a full standby row does not use up the
    // one mirror allowed per turn.
    const int column = SpawnRules(core_).random_free_standby_column();
    if (column < 0)
        return;
    state.mirror_summon_used_turn = true;
    copy_player_unit(core_.unit(played), ROW_ENEMY_STANDBY, column, SummonReason::MIRROR);
}

void CopyRules::copy_player_unit(const BattleUnit& source, int row, int column, SummonReason reason)
{
    // The copy starts from the card and is then overwritten with the source's present state: a
    // unit at 3 of 8 hp is copied at 3 of 8. Keywords, lasting and temporary, pass only if the
    // catalogue allows them on the enemy side for this kind of card. No ON_SUMMON is fired here,
    // unlike for doubles and lesson monsters.
    const Keywords& catalogue = core_.data().keywords;
    const auto fits = [&](KeywordId keyword) {
        return catalogue.can_apply(keyword, Side::ENEMY, source.card->kind);
    };
    BattleUnit& unit = BoardRules(core_).create_unit(
        *source.card,
        {.owner = Side::ENEMY, .column = column, .extra_effects = source.extra_effects});
    KeywordMap keywords;
    for (const KeywordMap::Entry& entry : source.keywords())
        if (fits(entry.id))
            keywords.set(entry.id, entry.value);
    unit.set_keywords(keywords, core_.data());
    unit.set_abilities(source.abilities(), core_.data());
    unit.copy = true;
    unit.evolved = source.evolved;
    unit.current_atk = source.own_atk();
    unit.max_hp = source.max_hp;
    unit.current_hp = source.current_hp;
    unit.buffs = source.buffs;
    unit.statuses = source.statuses;
    for (const TempKeyword& keyword : source.temp_keywords)
        if (fits(keyword.keyword))
            unit.temp_keywords.push_back(keyword);
    BoardRules(core_).place(unit, row, column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), reason, source.instance_id});
}

// ---- Lessons

void CopyRules::tutorial_front_spawn()
{
    const TutorialFrontSpawn& lesson = core_.plan->setup->tutorial_front_spawn;
    const int turn = core_.state.turn;
    // With from_turn 3, a "once" lesson acts on turn 3 alone; without it, the lesson acts on turn
    // 3 and every later turn. An empty card id means there is no lesson.
    if (lesson.card_id.empty() || turn < lesson.from_turn ||
        (lesson.once && turn != lesson.from_turn))
        return;
    const CardDef* card = core_.data().cards.known_card(lesson.card_id);
    if (!card)
        return;
    if (lesson.all_columns) {
        for (const int column : CellRules(core_).open_columns(Side::ENEMY))
            spawn_in_front(*card, column);
    } else {
        // The column can be -1 when no monster qualifies, so cell_open has to turn that down
        // before anything is placed.
        const int column = lesson_column();
        if (!CellRules(core_).cell_open(Side::ENEMY, column))
            return;
        spawn_in_front(*card, column);
    }
    EffectQueue(core_).settle();
}

/// Before the leftmost monster that has not evolved; in the middle when the player has none at all.
int CopyRules::lesson_column()
{
    // Tells "no monsters" from "only evolved monsters": the first gives the middle column, the
    // second -1 and so no spawn. Units that are not monsters count for neither, so a player who
    // has only those still gets the middle, column 2 of 5.
    bool any = false;
    for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER)) {
        const BattleUnit& unit = core_.unit(id);
        if (unit.card->type != CardType::MONSTER)
            continue;
        if (unit.evolved == 0)
            return unit.column;
        any = true;
    }
    return any ? -1 : core_.columns() / 2;
}

// Does not settle the queue; the caller does so once, after all columns are filled.
void CopyRules::spawn_in_front(const CardDef& card, int column)
{
    BattleUnit& unit = SpawnRules(core_).create_enemy_unit(card, column);
    BoardRules(core_).place(unit, ROW_ENEMY_FIELD, column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::TUTORIAL});
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_SUMMON);
}

} // namespace battle
