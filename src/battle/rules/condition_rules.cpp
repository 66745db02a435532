/*
 * Checks the conditions attached to an effect against the current battle. The conditions are
 * joined by AND, so the first one that fails settles the answer. A condition is first sought in a
 * table that pairs it with a countable value and a lower or upper limit; the counting itself is
 * left to ValueRules. Keys outside the table fall through to a switch that reads the battle state,
 * the player's hero and the effect's context.
 */
#include "battle/rules/condition_rules.h"

#include "battle/rules/value_rules.h"

namespace battle {

namespace {

enum class Limit { AT_LEAST, AT_MOST };

/// Conditions that compare what effects can count.
struct Comparison {
    ConditionKey key;
    ValueKey counted;
    // Table rows that give no limit are lower bounds; only upper bounds have to say so.
    Limit limit = Limit::AT_LEAST;
};

// Both bounds are inclusive: HAND_SIZE_MAX with value 3 holds for three cards and fails for four.
// A key listed here is answered from the table and never reaches the switch in holds().
constexpr Comparison COMPARISONS[] = {
    {ConditionKey::WEAPONS_USED_TURN_MIN, ValueKey::WEAPONS_USED_TURN},
    {ConditionKey::WEAPONS_USED_TURN_MAX, ValueKey::WEAPONS_USED_TURN, Limit::AT_MOST},
    {ConditionKey::GRAVEYARD_WEAPONS_MIN, ValueKey::GRAVEYARD_WEAPONS},
    {ConditionKey::GRAVEYARD_BOMBS_MIN, ValueKey::GRAVEYARD_BOMBS},
    {ConditionKey::HAND_WEAPONS_MIN, ValueKey::HAND_WEAPONS},
    {ConditionKey::HAND_SIZE_MIN, ValueKey::HAND_SIZE},
    {ConditionKey::HAND_SIZE_MAX, ValueKey::HAND_SIZE, Limit::AT_MOST},
    {ConditionKey::CARDS_PLAYED_TURN_MIN, ValueKey::CARDS_PLAYED_TURN},
    {ConditionKey::SELF_ATK_MIN, ValueKey::SELF_ATK},
    {ConditionKey::ENEMY_UNITS_MIN, ValueKey::ENEMY_UNITS},
    {ConditionKey::ALLY_UNITS_MIN, ValueKey::ALLY_UNITS},
    {ConditionKey::EXILED_MIN, ValueKey::EXILED},
    {ConditionKey::EXILE_SIZE_MIN, ValueKey::EXILE_SIZE},
    {ConditionKey::SENT_MIN, ValueKey::SENT},
    {ConditionKey::DRAINED_MIN, ValueKey::DRAINED},
    {ConditionKey::DESTROYED_MIN, ValueKey::DESTROYED},
};

// A tag that is not in the context counts as 0, so a minimum of 1 fails for it.
int exiled_with(TagId tag, const EffectContext& context)
{
    for (const TagCount& exiled : context.exiled_tags)
        if (exiled.tag == tag)
            return exiled.count;
    return 0;
}

} // namespace

// An empty list holds, so an effect without conditions may act.
bool ConditionRules::hold(const std::vector<Condition>& conditions, const EffectContext& context)
{
    for (const Condition& condition : conditions)
        if (!holds(condition, context))
            return false;
    return true;
}

bool ConditionRules::holds(const Condition& condition, const EffectContext& context)
{
    const int limit = condition.value;
    for (const Comparison& comparison : COMPARISONS)
        if (comparison.key == condition.key) {
            const int counted = ValueRules(core_).value_from(comparison.counted, context);
            return comparison.limit == Limit::AT_LEAST ? counted >= limit : counted <= limit;
        }

    const BattleHero& hero = core_.state.player_hero;
    switch (condition.key) {
    case ConditionKey::IS_EXTRA_TURN:
        // The value serves as a flag here: nonzero asks for an extra turn, 0 asks for a normal
        // one. CHOSEN_STANDBY reads its value the same way.
        return core_.state.is_extra_turn == (limit != 0);
    case ConditionKey::CHOSEN_STANDBY:
        return (context.row == ROW_ENEMY_STANDBY) == (limit != 0);
    case ConditionKey::HERO_HP_MAX:
        return hero.hp <= limit;
    case ConditionKey::HERO_HP_PERCENT_MAX:
        // Multiplying both sides avoids the rounding of a division. With 1 of 3 hp and a limit of
        // 33, 100 <= 99 fails, while 100 / 3 = 33 would have passed. The 64-bit type keeps the
        // products from overflowing.
        return int64_t{hero.hp} * 100 <= int64_t{hero.max_hp} * limit;
    case ConditionKey::SELF_EVOLVED_MIN:
        return context.self_evolved >= limit;
    case ConditionKey::EXILED_FROM:
        return context.exiled_from == condition.pile;
    case ConditionKey::EXILED_WEAPONS_MIN:
        return context.exiled_weapons >= limit;
    case ConditionKey::EXILED_TAG_MIN:
        return exiled_with(condition.tag, context) >= limit;
    case ConditionKey::RETURNED_MIN:
        return context.returned >= limit;
    // A key handled neither by the table nor by a case counts as met, so a new key restricts
    // nothing until it is added to one of them.
    default:
        return true;
    }
}

} // namespace battle
