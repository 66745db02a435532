/*
 * Collects the effects that answer a moment of the battle and pushes them on the effect queue,
 * each with a context that tells what happened. Effects come from units, relics, battle and turn
 * effects and cards in the discard pile. The queue gets pointers to effects, so their definitions
 * must outlive it. Use limits are counted when an effect is queued, before it has run. The last
 * part adds up relic modifiers, which are asked for directly and never queued.
 */
#include "battle/rules/trigger_rules.h"

#include "battle/data/battle_data.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/effect_queue.h"

namespace battle {

namespace {

/// Marks a once-per-turn effect as used. False when it already was in this turn.
bool use_this_turn(BattleUnit& unit, const Effect& effect, int turn)
{
    // An effect is known by where it comes from, not by its address.
    OnceFired fired{effect.trigger, effect.origin, effect.origin_index, effect.keyword, turn};
    for (OnceFired& last : unit.once_fired) {
        // Taking over the old turn makes the comparison ignore it, and keeps it for the answer.
        // Last used in turn 3 and now in turn 5: the entry becomes 5 and the answer is true; asked
        // again in turn 5, it is false.
        fired.turn = last.turn;
        if (last == fired) {
            last.turn = turn;
            return fired.turn != turn;
        }
    }
    // The loop may have left another entry's turn in here.
    fired.turn = turn;
    unit.once_fired.push_back(fired);
    return true;
}

} // namespace

void TriggerRules::fire(UnitId id, Trigger trigger, ContextId context)
{
    BattleUnit& unit = core_.unit(id);
    // The unit's trigger mask spares the search below when nothing can answer.
    if (!(unit.triggers() & bit(trigger)))
        return;

    // The order of checks matters: a use is marked only for a matching trigger, and a context is
    // made only for the first effect that is really queued. Later effects of this firing then
    // share it.
    const auto queue = [&](const Effect& effect, int keyword_value) {
        if (effect.trigger != trigger)
            return;
        if (effect.once_per_turn && !use_this_turn(unit, effect, core_.state.turn))
            return;
        if (context == ContextId::NONE)
            context = core_.add_context();
        EffectQueue(core_).push({&effect, id, unit.owner, context, keyword_value});
    };
    // Effects that come with a keyword carry the keyword's value. They and the extra effects below
    // do not look at nullified, which silences just the card's own.
    for (const Effect& effect : core_.data().keywords.implied_effects())
        if (effect.trigger == trigger && unit.has_keyword(effect.keyword))
            queue(effect, unit.keyword_value(effect.keyword));
    if (!unit.nullified)
        for (const Effect& effect : unit.card->effects)
            queue(effect, 0);
    for (const Effect* effect : unit.extra_effects)
        queue(*effect, 0);
}

void TriggerRules::fire_all(Trigger trigger)
{
    const BattleState& state = core_.state;
    for (const UnitRow* row : {&state.player_field, &state.enemy_field, &state.enemy_standby})
        for (const UnitId id : *row) {
            if (id == NO_UNIT)
                continue;
            const BattleUnit& unit = core_.unit(id);
            // Units in standby stay silent unless they fight from the rear.
            const bool waits =
                row == &state.enemy_standby && !BoardRules(core_).fights_from_rear(unit);
            if (unit.alive && !waits)
                fire(id, trigger);
        }
}

void TriggerRules::fire_opponent_summon(UnitId played)
{
    // A unit that died on arrival is not answered.
    if (core_.state.finished || played == NO_UNIT || !core_.unit(played).alive)
        return;

    BoardRules board(core_);
    // Only enemy units watch, first the field, then the rear. The trigger is checked here as well,
    // so that no context is made for those who would not answer.
    for (const UnitList& watchers : {board.alive_units(Side::ENEMY), board.rear_units()})
        for (const UnitId watcher : watchers)
            if (core_.unit(watcher).alive &&
                (core_.unit(watcher).triggers() & bit(Trigger::ON_OPPONENT_SUMMON)))
                fire(watcher, Trigger::ON_OPPONENT_SUMMON,
                     core_.add_context({.played_unit = played}));
}

void TriggerRules::fire_relics(Trigger trigger, ContextId context)
{
    if (!(core_.plan->relic_triggers & bit(trigger)))
        return;
    // A copy, because each effect below gets a context of its own with its relic written into it.
    const EffectContext fired =
        context == ContextId::NONE ? EffectContext() : core_.context(context);
    for (const RelicDef* relic : core_.plan->relics) {
        if (!(relic->triggers & bit(trigger)))
            continue;
        for (const Effect& effect : relic->effects) {
            // use_relic_effect comes last since its yes already counts as a use. Effects that
            // recycle the discard pile are not queued from here.
            if (effect.trigger != trigger || effect.action == Action::RECYCLE_DISCARD ||
                !use_relic_effect(effect, fired))
                continue;
            const ContextId own = core_.add_context(fired);
            core_.context(own).relic = relic;
            EffectQueue(core_).push({.effect = &effect, .context = own});
        }
    }
}

bool TriggerRules::use_relic_effect(const Effect& effect, const EffectContext& context)
{
    // The filter goes first: an effect it turns away keeps its uses.
    if (effect.has_filter && !passes(effect.details->filter, context))
        return false;
    if (effect.limit_count == NOT_GIVEN)
        return true;

    const std::vector<const Effect*>& limited = core_.plan->limited_effects;
    // The place in limited_effects is the number of the counter. It is found by address, so the
    // effect must be the plan's own object and not a copy.
    const int number = int(std::find(limited.begin(), limited.end(), &effect) - limited.begin());
    auto& uses =
        effect.limit_per_turn ? core_.state.relic_uses_turn : core_.state.relic_uses_battle;
    // Counters are added on demand, starting at zero: number 2 on an empty list makes three.
    if (uses.size() <= number)
        uses.resize(number + 1, 0);
    // With a limit of 2, the first two calls say yes and the third no. begin_turn sets the
    // per-turn counters back.
    if (uses[number] >= effect.limit_count)
        return false;
    ++uses[number];
    return true;
}

bool TriggerRules::passes(const EffectFilter& filter, const EffectContext& context) const
{
    if (filter.has_card_type && !(filter.card_types & bit(context.card_type)))
        return false;
    // One shared tag is enough.
    if (filter.has_tag && !(filter.tags & context.card_tags))
        return false;
    if (context.card_rarity < filter.min_rarity)
        return false;

    const BattleState& state = core_.state;
    // With every_turns at 3 this passes in turns 3, 6, 9 and so on.
    if (filter.every_turns != NOT_GIVEN && state.turn % filter.every_turns != 0)
        return false;
    if (filter.min_turn != NOT_GIVEN && state.turn < filter.min_turn)
        return false;
    if (filter.max_turn != NOT_GIVEN && state.turn > filter.max_turn)
        return false;

    const BattleHero& hero = state.player_hero;
    // Compared by multiplying, so nothing is lost to rounding, and in 64 bits against overflow. At
    // 30 percent of 50 health, 15 passes (1500 against 1500) and 16 does not.
    if (filter.hp_percent_at_most != NOT_GIVEN &&
        int64_t{hero.hp} * 100 > int64_t{hero.max_hp} * filter.hp_percent_at_most)
        return false;
    if (filter.hp_at_most != NOT_GIVEN && hero.hp > filter.hp_at_most)
        return false;
    return !filter.has_tier || (filter.enemy_tiers & bit(core_.plan->setup->enemy->reward_tier));
}

void TriggerRules::fire_battle_effects(Trigger trigger)
{
    for (int i = 0; i < core_.state.battle_effects.size(); ++i)
        if (core_.state.battle_effects[i]->trigger == trigger)
            push_battle_effect(i, {});
}

// Once-per-turn use is remembered by index, so the order of battle_effects must not change within
// a turn.
void TriggerRules::push_battle_effect(int index, const EffectContext& context)
{
    const Effect& effect = *core_.state.battle_effects[index];
    base::SmallList<int, 4>& used = core_.state.battle_effects_used_turn;
    if (effect.once_per_turn) {
        if (used.contains(index))
            return;
        used.push_back(index);
    }
    EffectQueue(core_).push({.effect = &effect, .context = core_.add_context(context)});
}

void TriggerRules::fire_turn_effects(Trigger trigger, const CardDef& card, UnitId played)
{
    for (const Effect* effect : core_.state.turn_effects) {
        if (effect->trigger != trigger)
            continue;
        // The filter is read without asking has_filter, so a turn effect needs its details set.
        const EffectFilter& filter = effect->details->filter;
        if (filter.has_tag && !(filter.tags & card.tag_mask))
            continue;
        if (filter.has_card_type && !(filter.card_types & bit(card.type)))
            continue;
        const ContextId own = core_.add_context({.card = &card, .played_unit = played});
        EffectQueue(core_).push({.effect = effect, .context = own});
    }
}

void TriggerRules::fire_card_hit(const CardDef& card, Target victim)
{
    // A unit's side is looked up from its owner; a hero target carries its own.
    const Side hit_side = victim.is_unit() ? core_.unit(victim.unit).owner : victim.side;
    if (hit_side != Side::ENEMY)
        return;

    const auto answers = [&](const Effect& effect) {
        const EffectFilter& filter = effect.details->filter;
        return effect.trigger == Trigger::ON_CARD_HIT &&
               (!filter.has_tag || (filter.tags & card.tag_mask));
    };
    for (const Effect* effect : core_.state.turn_effects)
        if (answers(*effect)) {
            const ContextId own = core_.add_context({.card = &card, .victim = victim});
            EffectQueue(core_).push({.effect = effect, .context = own});
        }
    // Goes through push_battle_effect, which keeps the once-per-turn rule. The turn effects above
    // have no such check.
    for (int i = 0; i < core_.state.battle_effects.size(); ++i)
        if (answers(*core_.state.battle_effects[i]))
            push_battle_effect(i, {.card = &card, .victim = victim});
}

void TriggerRules::fire_graveyard_turn_start()
{
    for (const CardCopyId copy : core_.state.discard_pile) {
        const CardDef& card = *core_.card(copy).card;
        if (!(card.triggers & bit(Trigger::ON_TURN_START_GRAVEYARD)))
            continue;
        // Each effect gets its own context with the copy's id, so two copies of one card in the
        // pile can be told apart.
        for (const Effect& effect : card.effects)
            if (effect.trigger == Trigger::ON_TURN_START_GRAVEYARD)
                EffectQueue(core_).push(
                    {.effect = &effect,
                     .context = core_.add_context({.card = &card, .instance = copy})});
    }
}

int TriggerRules::relic_modifier_sum(ModifierKind kind) const
{
    int sum = 0;
    for (const RelicDef* relic : core_.plan->relics)
        sum += relic->modifier_total(kind);
    return sum;
}

int TriggerRules::relic_tag_sum(ModifierKind kind, TagMask tags) const
{
    int sum = 0;
    for (const RelicDef* relic : core_.plan->relics)
        sum += relic->modifier_total_for_tags(kind, tags);
    return sum;
}

int TriggerRules::relic_type_sum(ModifierKind kind, CardType type) const
{
    int sum = 0;
    for (const RelicDef* relic : core_.plan->relics)
        sum += relic->modifier_total_for_type(kind, type);
    return sum;
}

// The first relic with a face wins, in the plan's order. Adding them up would turn 2 and 3 into 5.
// Zero means that no face is fixed.
int TriggerRules::dice_fixed_face() const
{
    for (const RelicDef* relic : core_.plan->relics)
        if (const int face = relic->modifier_total(ModifierKind::DICE_FIXED_FACE); face > 0)
            return face;
    return 0;
}

// Only relics with a positive total are reported; one that lowers the value stays unreported.
void TriggerRules::report_modifier(ModifierKind kind)
{
    for (const RelicDef* relic : core_.plan->relics)
        if (relic->modifier_total(kind) > 0)
            core_.report(event::RelicTriggered{relic, nullptr, kind});
}

void TriggerRules::report_tag_modifier(ModifierKind kind, TagMask tags)
{
    for (const RelicDef* relic : core_.plan->relics)
        if (relic->modifier_total_for_tags(kind, tags) > 0)
            core_.report(event::RelicTriggered{relic, nullptr, kind});
}

} // namespace battle
