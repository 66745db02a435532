/*
 * Finds units on the board, adds card copies and effect contexts, and records units and targets
 * for the log. Ids are places in the pools, so a new entry's id is the size less one. The record
 * overloads build on each other: a list records each target, and a unit target records its unit.
 */
#include "battle/state/battle_core.h"

namespace battle {

BattleUnit* BattleCore::find_unit(UnitId id)
{
    if (id <= 0 || id >= state.units.size())
        return nullptr;
    // The pool can still hold a unit that has left, so only an id standing in one of these rows
    // counts.
    for (const UnitRow* row : {&state.player_field, &state.enemy_field, &state.enemy_standby})
        for (const UnitId standing : *row)
            if (standing == id)
                return &state.units[id];
    return nullptr;
}

CardCopyId BattleCore::add_card(const CardDef& card)
{
    // Only a pointer to the definition is kept, so the definition must outlive the state.
    state.cards.add().card = &card;
    return state.cards.size() - 1;
}

// The id holds until the next start_command, which clears the pool.
ContextId BattleCore::add_context(const EffectContext& context)
{
    work.contexts.add(context);
    return static_cast<ContextId>(work.contexts.size() - 1);
}

UnitRecord BattleCore::record(UnitId id)
{
    if (state.halted)
        return UnitRecord::NONE;
    const BattleUnit& unit = state.units[id];
    return log.add(UnitInfo{
        .id = id,
        .card = unit.card,
        .owner = unit.owner,
        .row = unit.row,
        .column = unit.column,
        .zombie = unit.zombie,
        .game_ender = unit.game_ender,
        .copy = unit.copy,
        .halved = unit.halved,
        .alert_spawn = unit.alert_spawn,
        .slow_charged = unit.slow_charged,
        .hp = unit.current_hp,
        .max_hp = unit.max_hp,
        .atk = unit.current_atk,
        .statuses = unit.statuses,
        .abilities = unit.abilities(),
        .keywords = unit.all_keywords(),
    });
}

EventTarget BattleCore::record(Target target)
{
    // A unit's side is read from the unit itself, a hero's from the target. Any other target gives
    // an empty record.
    if (target.is_unit())
        return {EventTarget::Kind::UNIT, unit(target.unit).owner, record(target.unit)};
    if (target.is_hero())
        return {EventTarget::Kind::HERO, target.side, UnitRecord::NONE};
    return {};
}

Entries<EventTarget> BattleCore::record(const TargetList& targets)
{
    // Gathered first because the log takes the whole list as one span.
    base::SmallList<EventTarget, 16> recorded;
    for (const Target& target : targets)
        recorded.push_back(record(target));
    return log.add(std::span<const EventTarget>(recorded.begin(), recorded.end()));
}

} // namespace battle
