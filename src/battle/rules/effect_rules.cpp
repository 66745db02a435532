/*
 * Carries out one queued effect, from the checks to the action. execute drops effects whose source
 * has died, tests the conditions and repeats damage; apply then finds the targets, works out the
 * value, reports both and hands over to a card action or a unit action. The effects of one list
 * share an EffectContext, which carries the attack values, the repeat counters and the replay mark
 * between these steps. It is refreshed shortly before use because earlier effects may have changed
 * the units.
 */
#include "battle/rules/effect_rules.h"

#include "battle/data/battle_data.h"
#include "battle/rules/advance_rules.h"
#include "battle/rules/card_actions.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/condition_rules.h"
#include "battle/rules/target_rules.h"
#include "battle/rules/unit_actions.h"
#include "battle/rules/value_rules.h"

namespace battle {

namespace {

bool picks_at_random(TargetMode mode)
{
    // This relies on the order of the enum: each mode declared between these two counts as random,
    // so a new mode must be placed with care.
    return mode >= TargetMode::RANDOM_ENEMY && mode <= TargetMode::RANDOM_ENEMY_OR_HERO;
}

/// Whether the hero takes what finds nobody standing before him.
bool reaches_hero(const Effect& effect)
{
    return (effect.action == Action::DAMAGE || effect.action == Action::FX) && !effect.no_hero &&
           (effect.target == TargetMode::FRONT_ENEMY ||
            effect.target == TargetMode::ATTACK_TARGET ||
            effect.target == TargetMode::CHOSEN_FRONT);
}

} // namespace

void EffectRules::execute(const QueuedEffect& queued)
{
    const Effect& effect = *queued.effect;
    EffectContext& context = core_.context(queued.context);
    const BattleUnit* const source =
        queued.source == NO_UNIT ? nullptr : &core_.unit(queued.source);
    // A source may die between queueing and running. Its effects are then dropped without a
    // report, except those for its death, which run after record_death has cleared alive.
    if (source && !source->alive && effect.trigger != Trigger::ON_DEATH)
        return;

    if (context.replay && !context.replay_announced)
        announce_replay(queued);
    // This comes before the conditions so that they can be tested against the source as it is now,
    // not as it was when the effect was queued.
    if (source) {
        context.self_atk = source->current_atk;
        context.self_evolved = source->evolved;
    }

    // This concerns only the unit's own summon effects; those that come from a keyword still run.
    // A FIRST_STRIKE unit gets them only when its context is marked as the first card.
    const bool came_too_late = source && effect.trigger == Trigger::ON_SUMMON &&
                               effect.keyword == KeywordId::NONE && !context.first_card &&
                               source->has_keyword(KeywordId::FIRST_STRIKE);
    if (came_too_late || !ConditionRules(core_).hold(effect.conditions, context)) {
        core_.report(
            event::EffectSkipped{card_behind(queued), queued.source, effect.trigger,
                                 came_too_late ? SkipReason::FIRST_STRIKE : SkipReason::CONDITION});
        return;
    }
    if (context.relic)
        core_.report(event::RelicTriggered{context.relic, &effect, ModifierKind::NONE});

    // The number is fixed before the first hit, so what the hits change on the board does not
    // alter how many follow.
    const int repeats = count_repeats(effect, context);
    const bool outer_random = core_.work.random_targeting;
    for (int i = 0; i < repeats; ++i) {
        if (repeats > 1) {
            context.repeat_index = i;
            context.repeat_total = repeats;
        }
        // The flag holds only while apply runs. The outer value is put back each time because one
        // effect may run inside another.
        core_.work.random_targeting = picks_at_random(effect.target);
        apply(queued, effect.trigger);
        core_.work.random_targeting = outer_random;
    }
    // The context outlives this effect, so the counters go back to a single run; otherwise the
    // next effect sharing it would report these repeats.
    context.repeat_index = 0;
    context.repeat_total = 1;
}

const CardDef* EffectRules::card_behind(const QueuedEffect& queued)
{
    // Without a source unit, as with a spell or a relic, the card comes from the context.
    return queued.source == NO_UNIT ? core_.context(queued.context).card
                                    : core_.unit(queued.source).card;
}

void EffectRules::announce_replay(const QueuedEffect& queued)
{
    EffectContext& context = core_.context(queued.context);
    // The mark sits in the shared context, so a replay is announced once and not for each of its
    // effects.
    context.replay_announced = true;
    core_.report(event::ReplayTriggered{context.card, queued.source});
}

int EffectRules::count_repeats(const Effect& effect, const EffectContext& context)
{
    if (effect.action != Action::DAMAGE)
        return 1;
    // The sum is taken in 64 bits so that it cannot overflow before the clamp. With times 1 and 2
    // more from the board there are 3 hits; a sum of 0 or less gives none, and the effect does
    // nothing.
    const int64_t times =
        int64_t{effect.times} + ValueRules(core_).value_from(effect.times_from, context);
    return int(std::clamp<int64_t>(times, 0, MOST_REPEATS));
}

void EffectRules::apply(const QueuedEffect& queued, Trigger trigger)
{
    const Effect& effect = *queued.effect;
    EffectContext& context = core_.context(queued.context);
    const TargetList targets = find_targets(queued, context);
    // Most effects go on without targets, since actions such as those on cards may need none.
    // These two end here, without an event.
    if (targets.empty() &&
        (effect.action == Action::DRAIN_HP || effect.target == TargetMode::CHOSEN_BEHIND))
        return;

    // Read again for each repeat, because the hit before may have changed the attack that the
    // value is built on.
    if (queued.source != NO_UNIT)
        context.self_atk = core_.unit(queued.source).current_atk;
    if (context.chosen.is_unit())
        context.chosen_atk = core_.unit(context.chosen.unit).current_atk;
    const int value = ValueRules(core_).effect_value(effect, context, queued.keyword_value);

    // The event goes out before the action, so it stands in the log ahead of whatever the action
    // reports.
    core_.report(event::EffectTriggered{
        .effect = &effect,
        .source_card = card_behind(queued),
        .source_id = queued.source,
        .trigger = trigger,
        .special = context.special,
        .evolve_ability = context.evolve_ability,
        .repeat_index = int16_t(context.repeat_index),
        .repeat_total = int16_t(context.repeat_total),
        .value = effect.action == Action::DAMAGE ? value : 0,
        .targets = core_.record(targets),
        .cells = cells_of(queued, targets, context),
    });

    const ActingEffect acting{core_, queued, effect, context, targets, trigger, value};
    if (is_card_action(effect.action))
        run_card_action(acting);
    else
        run_unit_action(acting);
}

TargetList EffectRules::find_targets(const QueuedEffect& queued, EffectContext& context)
{
    const Effect& effect = *queued.effect;
    const auto fits = [&](const BattleUnit& unit) {
        // The HP limit is inclusive: with hp_max 5, a unit at 5 HP fits and one at 6 does not.
        return unit.current_hp <= effect.hp_max &&
               (effect.tag == TagId::NONE || unit.card->has_tag(effect.tag)) &&
               (effect.action != Action::DRAIN_HP || unit.is_standing());
    };
    TargetList targets;
    // Heroes skip the limits on HP and tag and are refused only by DRAIN_HP.
    for (const Target& target :
         TargetRules(core_).resolve(effect, queued.source, queued.owner, context))
        if (target.is_unit() ? fits(core_.unit(target.unit)) : effect.action != Action::DRAIN_HP)
            targets.push_back(target);
    // The list is judged after filtering, so the hero also steps in when units were found but none
    // fitted.
    if (targets.empty() && reaches_hero(effect))
        targets.push_back(Target::of_hero(opponent(queued.owner)));
    return targets;
}

/// The cells that the screen lights up, where they are more than those of the targets.
Entries<Cell> EffectRules::cells_of(const QueuedEffect& queued, const TargetList& targets,
                                    EffectContext& context)
{
    const auto add = [&](const auto& cells) {
        return core_.log.add(std::span<const Cell>(cells.begin(), cells.end()));
    };
    const Effect& effect = *queued.effect;
    // The first match decides, so a blast that ignites lights up the cells of the blast. Without a
    // match the list stays empty and the targets' own cells are enough.
    if (effect.target == TargetMode::BLAST && queued.source != NO_UNIT)
        return add(AdvanceRules(core_).blast_cells(queued.source));
    if (effect.action == Action::IGNITE)
        return add(CellRules(core_).ignite_cells(queued, targets, context));
    if (effect.target == TargetMode::CHOSEN_CELL_3)
        return add(AdvanceRules(core_).chosen_cell_3(context));
    return {};
}

} // namespace battle
