/*
 * Decides whether a list of conditions is met, reading the battle state and the context of the
 * effect that asks. All conditions must hold, the first that fails ends the check, and an empty
 * list holds. Counts that need working out are left to ValueRules, while plain counters are read
 * directly.
 */
#include "battle/condition_rules.h"

#include "battle/value_rules.h"

namespace battle {

bool ConditionRules::hold(const std::vector<Condition>& conditions, const EffectContext& context)
{
    for (const Condition& condition : conditions)
        if (!holds(condition, context))
            return false;
    return true;
}

bool ConditionRules::holds(const Condition& condition, const EffectContext& context)
{
    const BattleState& state = core_.state;
    const BattleHero& hero = state.player_hero;
    const int limit = condition.value;
    const auto count = [&](ValueKey key) { return ValueRules(core_).value_from(key, context); };
    switch (condition.key) {
    // The value acts as a flag here: 0 asks for a turn that is not an extra one, anything else for
    // one that is. CHOSEN_STANDBY reads it the same way.
    case ConditionKey::IS_EXTRA_TURN: return state.is_extra_turn == (limit != 0);
    case ConditionKey::CHOSEN_STANDBY: return (context.row == ROW_ENEMY_STANDBY) == (limit != 0);
    case ConditionKey::WEAPONS_USED_TURN_MIN: return state.weapons_used_turn >= limit;
    case ConditionKey::WEAPONS_USED_TURN_MAX: return state.weapons_used_turn <= limit;
    case ConditionKey::GRAVEYARD_WEAPONS_MIN: return count(ValueKey::GRAVEYARD_WEAPONS) >= limit;
    case ConditionKey::GRAVEYARD_BOMBS_MIN: return count(ValueKey::GRAVEYARD_BOMBS) >= limit;
    case ConditionKey::HAND_WEAPONS_MIN: return count(ValueKey::HAND_WEAPONS) >= limit;
    case ConditionKey::HAND_SIZE_MIN: return state.hand.size() >= limit;
    case ConditionKey::HAND_SIZE_MAX: return state.hand.size() <= limit;
    case ConditionKey::CARDS_PLAYED_TURN_MIN: return state.cards_played_turn >= limit;
    case ConditionKey::HERO_HP_MAX: return hero.hp <= limit;
    // Cross-multiplied in 64 bits, so nothing is rounded and large HP cannot overflow. With 45 max
    // HP and a limit of 50, 22 HP passes (2200 <= 2250) and 23 does not.
    case ConditionKey::HERO_HP_PERCENT_MAX: return int64_t{hero.hp} * 100 <= int64_t{hero.max_hp} * limit;
    case ConditionKey::SELF_ATK_MIN: return context.self_atk >= limit;
    case ConditionKey::SELF_EVOLVED_MIN: return context.self_evolved >= limit;
    case ConditionKey::ENEMY_UNITS_MIN: return count(ValueKey::ENEMY_UNITS) >= limit;
    case ConditionKey::ALLY_UNITS_MIN: return count(ValueKey::ALLY_UNITS) >= limit;
    case ConditionKey::EXILED_FROM: return context.exiled_from == condition.pile;
    case ConditionKey::EXILED_MIN: return context.exiled >= limit;
    case ConditionKey::EXILE_SIZE_MIN: return state.exile_pile.size() >= limit;
    case ConditionKey::EXILED_WEAPONS_MIN: return context.exiled_weapons >= limit;
    case ConditionKey::EXILED_TAG_MIN: return exiled_with(condition.tag, context) >= limit;
    case ConditionKey::SENT_MIN: return context.sent >= limit;
    case ConditionKey::RETURNED_MIN: return context.returned >= limit;
    case ConditionKey::DRAINED_MIN: return context.drained >= limit;
    case ConditionKey::DESTROYED_MIN: return context.destroyed >= limit;
    // A key without a case holds, so it never blocks the rest of its list.
    default: return true;
    }
}

// A tag that is not listed counts as 0, so a minimum of 0 holds without it.
int ConditionRules::exiled_with(TagId tag, const EffectContext& context)
{
    for (const TagCount& exiled : context.exiled_tags)
        if (exiled.tag == tag)
            return exiled.count;
    return 0;
}

} // namespace battle
