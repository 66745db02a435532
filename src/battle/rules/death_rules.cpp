/*
 * Carries one batch of units at 0 HP through death in passes, each finishing for the whole batch
 * before the next begins. First come the counts, combo and loot, then the stat gains of others,
 * then the death triggers and the effects they queue, and last the clearing of cells and the fate
 * of the cards. EffectQueue::settle finds the batch and calls bury, and comes back for units that
 * fall meanwhile. The passes share the counters in the battle state and the budget of death passes
 * in core_.work, which decides whether anyone may still rise.
 */
#include "battle/rules/death_rules.h"

#include "battle/data/balance.h"
#include "battle/data/battle_data.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/ender_rules.h"
#include "battle/rules/evolve_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/loot_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/placement_rules.h"
#include "battle/rules/resource_rules.h"
#include "battle/rules/trigger_rules.h"

namespace battle {

namespace {

constexpr int DEVOUR_ATK = 3;
constexpr int DEVOUR_HP = 2;
constexpr int LAST_WILL_ATK = 1;

} // namespace

void DeathRules::bury(const UnitList& dying)
{
    for (const UnitId id : dying)
        record_death(core_.unit(id));
    for (const UnitId id : dying)
        feed_killer(core_.unit(id));
    for (const UnitId id : dying)
        leave_last_will(core_.unit(id));

    // Triggers of the whole batch fire before the queue runs, and nobody has left a cell yet, so
    // effects still see the board as it was when the units fell.
    TriggerRules triggers(core_);
    for (const UnitId id : dying)
        triggers.fire(id, Trigger::ON_DEATH);
    for (const UnitId id : dying)
        if (const BattleUnit& unit = core_.unit(id); unit.owner == Side::ENEMY)
            triggers.fire_relics(Trigger::ON_ENEMY_KILLED,
                                 core_.add_context({.card_type = unit.card->type,
                                                    .card_rarity = int(unit.card->rarity)}));
    // This only drains the queue. Units that these effects bring to 0 HP are not in the batch; the
    // next scan in EffectQueue::settle picks them up.
    EffectQueue(core_).run();

    for (const UnitId id : dying)
        remove(core_.unit(id));
}

void DeathRules::record_death(BattleUnit& unit)
{
    BattleState& state = core_.state;
    // EffectQueue::dying_units skips units that are not alive, so clearing the flag keeps a unit
    // from being buried twice while it still holds its cell.
    unit.alive = false;
    unit.fire_cell = -1;
    if (unit.owner == Side::PLAYER) {
        ++state.ally_deaths;
    } else {
        ++state.enemy_kills;
        // The count goes up before it is compared, and the new count also sets the combo step
        // below. Three enemies in one batch therefore count as kills 1, 2 and 3, each with its own
        // step.
        state.max_kills_turn = std::max(state.max_kills_turn, ++state.kills_turn);
        ResourceRules(core_).charge_special(unit);
    }
    ++state.shatter_count;
    const bool devoured = unit.instance_id == core_.work.devouring_id;
    core_.report(event::UnitDied{core_.record(unit.instance_id), devoured});
    core_.report(event::BattleCountChanged{ValueKey::SHATTER, state.shatter_count});
    if (unit.card->has_tag(TagId::BOMB))
        lower_bomb_costs();

    if (unit.owner == Side::ENEMY) {
        const int step = core_.balance().kill_combo_step(state.kills_turn);
        report_combo(unit, step);
        LootRules(core_).drop(unit, step);
    }
    if (unit.game_ender)
        EnderRules(core_).count_kill(unit);
}

void DeathRules::report_combo(const BattleUnit& unit, int step)
{
    // A step of 0 means no combo to report; the loot drop still gets that step.
    if (step <= 0)
        return;
    const Balance::KillCombo& combo = core_.balance().kill_combo;
    core_.report(event::KillCombo{core_.record(unit.instance_id), core_.state.kills_turn, step,
                                  step * combo.money_percent, step * combo.chest_percent});
}

void DeathRules::lower_bomb_costs()
{
    for (const CardCopyId copy : core_.state.hand) {
        CardCopy& card = core_.card(copy);
        // The drop is passed as a negative change: a cost_down_per_bomb of 2 becomes -2. A
        // negative setting counts as 0, so a bomb's death never makes a card dearer this way.
        PileRules(core_).change_cost(card, -std::max(0, card.card->cost_down_per_bomb));
    }
}

void DeathRules::feed_killer(const BattleUnit& dead)
{
    // The killer is not tracked. Credit goes to the unit facing the dead one in the same column,
    // whatever caused the death, and a unit on standby or one that is no monster feeds nobody.
    if (dead.card->type != CardType::MONSTER || dead.row == ROW_ENEMY_STANDBY)
        return;
    BattleUnit* const facing = BoardRules(core_).unit_at(opponent(dead.owner), dead.column);
    if (facing && facing->is_standing() && facing->has_keyword(KeywordId::KILL_DEVOUR))
        EvolveRules(core_).gain_stats(*facing, DEVOUR_ATK, DEVOUR_HP, GainReason::KILL_DEVOUR);
}

void DeathRules::leave_last_will(const BattleUnit& dead)
{
    if (!dead.has_keyword(KeywordId::LAST_WILL))
        return;
    // Each dying unit with the keyword gives on its own, so two of them in one row offer an heir 1
    // attack twice.
    for (const UnitId id : core_.state.row(dead.row)) {
        if (id == NO_UNIT || id == dead.instance_id)
            continue;
        BattleUnit& heir = core_.unit(id);
        if (heir.is_standing() && heir.card->type == CardType::MONSTER)
            EvolveRules(core_).gain_stats(heir, LAST_WILL_ATK, 0, GainReason::LAST_WILL);
    }
}

void DeathRules::remove(BattleUnit& unit)
{
    // The cell is emptied before anything may come back, so a revived ally or a zombie does not
    // meet its own dead unit there.
    PlacementRules(core_).clear_slot(unit);
    core_.report(event::UnitRemoved{core_.record(unit.instance_id), unit.zombie});
    const bool came_back = unit.owner == Side::PLAYER && give_back_card(unit);
    // A card that went back to the hand does not count as the unit coming back, so a zombie may
    // still rise. A zombie never raises another one.
    if (!came_back && !unit.zombie && unit.has_keyword(KeywordId::NECROMANCE))
        LifeRules(core_).raise_zombie(unit);
}

/// True when a relic brought the unit itself back.
bool DeathRules::give_back_card(const BattleUnit& dead)
{
    // This comes before revival and discard: the card goes to the hand instead of the discard
    // pile, and the answer is false because the unit itself stays dead.
    if (dead.source != NO_CARD && dead.has_keyword(KeywordId::NECRO)) {
        PileRules(core_).add_to_hand(dead.source, DrawReason::NECRO);
        return false;
    }
    // Whoever rises into a fire may die of it at once; when a command has used up its deaths,
    // nobody rises any more.
    const bool may_rise = core_.work.death_passes_left > 0;
    if (may_rise && dead.card->type == CardType::MONSTER && !dead.zombie &&
        LifeRules(core_).try_revive_ally(dead))
        return true;
    // Units without a source card, and zombies, leave nothing in the discard pile.
    if (dead.source != NO_CARD && !dead.zombie) {
        core_.state.discard_pile.push_back(dead.source);
        core_.report(event::CardDiscarded{core_.card(dead.source).card, DiscardReason::DIED});
    }
    return false;
}

} // namespace battle
