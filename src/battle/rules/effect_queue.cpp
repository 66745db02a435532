/*
 * Feeds queued effects to EffectRules one by one and repeats this with burials until the board is
 * at rest. Effects that run may push more, and the position, depth and budgets of the queue live
 * in core_.work, so every EffectQueue object made on the same core continues the same queue. Two
 * limits stop endless chains: a depth for effects that cause effects, and a budget of effects and
 * death passes for all of them together. Effects marked after_settle are set aside until no unit
 * is dying.
 */
#include "battle/rules/effect_queue.h"

#include "battle/data/balance.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/death_rules.h"
#include "battle/rules/effect_rules.h"
#include "battle/rules/ender_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/status_rules.h"

namespace battle {

void EffectQueue::push(const Entry& entry)
{
    BattleWork& work = core_.work;
    // A negative budget is the mark that give_up leaves, so later pushes vanish without a second
    // report.
    if (core_.state.halted || work.effects_left < 0)
        return;
    if (work.effects_left == 0) {
        give_up(entry.source);
        return;
    }
    // An effect pushed while another runs lies one level deeper. With a limit of 3, an effect
    // running at depth 3 can push nothing more, but other chains go on.
    const int depth = work.depth + 1;
    if (depth > core_.balance().chain_depth_limit) {
        core_.report(event::ChainLimitReached{entry.source});
        return;
    }

    --work.effects_left;
    const ContextId context =
        entry.context == ContextId::NONE ? core_.add_context() : entry.context;
    work.queue.push_back(
        {entry.effect, entry.source, entry.owner, context, entry.keyword_value, depth});
}

void EffectQueue::push_all(const EffectList& effects, UnitId source, Side owner, ContextId context)
{
    for (const Effect& effect : effects) {
        // The new context is kept in the parameter, so the first effect creates it and the rest
        // reuse it. An empty list creates none.
        if (context == ContextId::NONE)
            context = core_.add_context();
        push({&effect, source, owner, context});
    }
}

void EffectQueue::run()
{
    BattleWork& work = core_.work;
    const int outer_depth = work.depth;
    while (work.queue_head < work.queue.size() && !core_.state.halted) {
        // This is a copy because execute may push to the same queue while the entry is still in
        // use.
        const QueuedEffect queued = work.queue[work.queue_head++];
        if (queued.effect->after_settle && !queued.settled) {
            work.after_settle.push_back(queued);
            continue;
        }
        work.depth = queued.depth;
        EffectRules(core_).execute(queued);
    }
    // When the battle halts in the middle, whatever still waits is dropped here, too.
    work.queue.clear();
    work.queue_head = 0;
    work.depth = outer_depth;
}

void EffectQueue::settle()
{
    for (;;) {
        CellRules(core_).fire_entry_check();
        if (!core_.work.is_idle()) {
            run();
            // Entering a cell may queue effects or bring a unit to 0 HP, so the round starts over
            // before anyone is buried.
            if (CellRules(core_).fire_entry_check())
                continue;
        }

        if (const UnitList dying = dying_units(); !dying.empty()) {
            // The last pass drops the queue and blocks new effects, but the dying are still
            // buried. Later passes count below 0 and do not give up again.
            if (--core_.work.death_passes_left == 0)
                give_up(dying.front());
            DeathRules(core_).bury(dying);
        } else if (release_held()) {
            continue;
        } else if (core_.state.damage_summon_pending > 0) {
            BossRules(core_).flush_damage_summon();
        } else {
            break;
        }
    }
    // These look at the settled board, so they wait until nobody is dying and nothing is held back
    // or pending.
    EnderRules(core_).check_wave_cleared();
    StatusRules(core_).refresh_auras();
    SpawnRules(core_).sync_remaining();
}

UnitList EffectQueue::dying_units()
{
    const BattleState& state = core_.state;
    UnitList dying;
    // The order of the rows is the order of burial, and so of the death triggers: the player's
    // units first.
    for (const UnitRow* row : {&state.player_field, &state.enemy_field, &state.enemy_standby})
        for (const UnitId id : *row)
            if (id != NO_UNIT && core_.unit(id).alive && core_.unit(id).current_hp <= 0)
                dying.push_back(id);
    return dying;
}

/// Effects that wait for a settled board run once nobody is dying any more.
bool EffectQueue::release_held()
{
    BattleWork& work = core_.work;
    if (work.after_settle.empty() || core_.state.halted) {
        work.after_settle.clear();
        return false;
    }
    for (QueuedEffect& held : work.after_settle) {
        // Without this mark, run would set the effect aside again and settle would never end.
        held.settled = true;
        work.queue.push_back(held);
    }
    work.after_settle.clear();
    return true;
}

/// The command has used up its budget: what waits is dropped, and nothing more may queue up.
void EffectQueue::give_up(UnitId source)
{
    core_.work.clear_queue();
    core_.work.effects_left = -1;
    core_.report(event::ChainLimitReached{source});
}

} // namespace battle
