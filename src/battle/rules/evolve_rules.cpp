/*
 * Raises monsters through two evolve steps, kept in BattleUnit::evolved as 0, 1 or 2. For a
 * player's command, validate checks without changing anything, then evolve pays and calls
 * evolve_unit; evolve does not check again, so it needs a command that validate accepted. Both
 * take the price from cost_for, which keeps the checked and the paid cost equal. evolve_unit costs
 * nothing by itself and ignores the limit per turn. It raises the stats first, then queues the
 * abilities, then the chain evolves of allies, and leaves the settling to its caller.
 */
#include "battle/rules/evolve_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/pile_rules.h"

#include <algorithm>
#include <functional>

namespace battle {

EvolveCost EvolveRules::cost_for(const BattleUnit& unit, bool to_super) const
{
    const Balance& balance = core_.balance();
    EvolveCost cost;
    const auto add = [&cost](int ap, const ExtraCost& extra) {
        cost.ap += ap + extra.ap;
        cost.discard += extra.discard;
        cost.hp += extra.hp;
    };
    // A direct super evolve pays for both steps. With base costs of 2 and 3 AP and no extras, a
    // unit at level 0 pays 2, or 5 with to_super; a unit at level 1 pays 3 whatever to_super says.
    if (unit.evolved == 0)
        add(balance.evolve_cost_ap, unit.card->evolve_extra_cost);
    if (unit.evolved == 1 || (unit.evolved == 0 && to_super))
        add(balance.sp_evolve_cost_ap, unit.card->sp_evolve_extra_cost);
    cost.kind = unit.evolved == 1 || to_super ? EvolveKind::SUPER_EVOLVE : EvolveKind::EVOLVE;
    return cost;
}

/// The cheapest cards; among equals the later ones.
ColumnList EvolveRules::pick_discards(int count) const
{
    const CardList& hand = core_.state.hand;
    // Listed from the last card to the first, and the stable sort keeps that order among equal
    // costs. A hand costing 2, 1, 1 gives the indices 2, 1, 0, so a count of 1 takes the last
    // card.
    ColumnList indices;
    for (int i = hand.size() - 1; i >= 0; --i)
        indices.push_back(i);
    std::stable_sort(indices.begin(), indices.end(), [&](int a, int b) {
        return core_.card(hand[a]).card->cost < core_.card(hand[b]).card->cost;
    });
    // A negative count picks nothing, and a count above the hand size picks the whole hand.
    indices.resize(std::min(indices.size(), std::max(0, count)));
    return indices;
}

CommandError EvolveRules::validate(const BattleCommand& command)
{
    const BattleState& state = core_.state;
    const BattleUnit* unit = core_.find_unit(command.unit_id);
    if (!unit || !unit->alive || unit->owner != Side::PLAYER || unit->zombie ||
        unit->card->type != CardType::MONSTER)
        return CommandError::INVALID_UNIT;
    if (unit->evolved >= 2)
        return CommandError::ALREADY_SUPER_EVOLVED;
    // Set by evolve alone, so units that evolve through evolve_unit do not use up the turn's
    // command.
    if (state.evolved_this_turn)
        return CommandError::EVOLVE_LIMIT_THIS_TURN;
    const EvolveCost cost = cost_for(*unit, command.to_super);
    if (state.ap < cost.ap)
        return CommandError::NOT_ENOUGH_AP;
    // An empty choice is allowed, as evolve then picks the cards itself; the hand just has to be
    // large enough. A given choice must have the exact size, lie within the hand and name no card
    // twice: 1, 1 fails for a cost of 2. Without a discard cost the indices are ignored.
    if (cost.discard > 0) {
        const ColumnList& chosen = command.hand_indices;
        if (chosen.empty() && state.hand.size() < cost.discard)
            return CommandError::NOT_ENOUGH_CARDS;
        if (!chosen.empty() && chosen.size() != cost.discard)
            return CommandError::INVALID_HAND_INDEX;
        for (const int index : chosen)
            if (index < 0 || index >= state.hand.size() ||
                std::count(chosen.begin(), chosen.end(), index) > 1)
                return CommandError::INVALID_HAND_INDEX;
    }
    // The hero must survive the payment: 3 HP cannot pay 3, 4 HP can.
    if (cost.hp > 0 && state.player_hero.hp <= cost.hp)
        return CommandError::NOT_ENOUGH_HP;
    return CommandError::NONE;
}

void EvolveRules::evolve(const BattleCommand& command)
{
    const BattleUnit& unit = core_.unit(command.unit_id);
    // Cost and mode are fixed before anything is paid or raised, because both depend on
    // unit.evolved, which evolve_unit changes.
    const EvolveCost cost = cost_for(unit, command.to_super);
    const bool super = cost.kind == EvolveKind::SUPER_EVOLVE;
    const EvolveMode mode = !super              ? EvolveMode::EVOLVE
                            : unit.evolved == 0 ? EvolveMode::DIRECT
                                                : EvolveMode::SUPER;
    PileRules(core_).change_ap(-cost.ap, super ? ApReason::SUPER_EVOLVE : ApReason::EVOLVE);
    if (cost.discard > 0)
        discard(command.hand_indices.empty() ? pick_discards(cost.discard) : command.hand_indices);
    // Paid as a hit on the player's hero, with COST as its cause to tell it from other damage.
    if (cost.hp > 0)
        DamageRules(core_).hit(
            Target::of_hero(Side::PLAYER),
            {.amount = cost.hp, .source = command.unit_id, .cause = DamageCause::COST});
    core_.state.evolved_this_turn = true;
    evolve_unit(command.unit_id, mode);
    // evolve_unit has only queued its effects, so they are worked off here, together with the
    // check for the end.
    DamageRules(core_).settle_and_check_end();
}

void EvolveRules::discard(ColumnList indices)
{
    // Highest index first, so that taking a card does not move those still to be taken. For 0 and
    // 2, taking 0 first would put the other card at 1.
    std::sort(indices.begin(), indices.end(), std::greater<>());
    for (const int index : indices) {
        const CardCopyId id = core_.state.hand.take_at(index);
        core_.state.discard_pile.push_back(id);
        core_.report(event::CardDiscarded{core_.card(id).card, DiscardReason::EVOLVE_COST});
    }
}

EvolveGain EvolveGain::of(const CardDef& card, bool is_super, const Balance& balance)
{
    // A negative number on the card means the usual bonus. Zero is a value of its own: such a card
    // gains nothing.
    const auto own_or = [](int own, int usual) { return own >= 0 ? own : usual; };
    if (!is_super)
        return {own_or(card.evolve_atk_bonus, balance.evolve_atk_bonus), 0};
    return {own_or(card.sp_evolve_atk_bonus, balance.sp_evolve_atk_bonus),
            own_or(card.sp_evolve_hp_bonus, balance.sp_evolve_hp_bonus)};
}

bool EvolveRules::evolve_unit(UnitId id, EvolveMode mode)
{
    BattleUnit& unit = core_.unit(id);
    // EVOLVE and DIRECT need level 0 and SUPER needs level 1, while STEP takes whichever step is
    // next.
    const bool wanted_level =
        mode == EvolveMode::STEP || unit.evolved == (mode == EvolveMode::SUPER ? 1 : 0);
    if (!unit.is_standing() || unit.zombie || unit.card->type != CardType::MONSTER ||
        unit.evolved >= 2 || !wanted_level)
        return false;

    // Kept because take_step raises unit.evolved, and the ability loop below still has to know
    // where the unit began. DIRECT goes through steps 0 and 1, so it fires the evolve ability and
    // then the super one.
    const int first_step = unit.evolved;
    const int steps = mode == EvolveMode::DIRECT ? 2 : 1;
    for (int i = 0; i < steps; ++i)
        take_step(unit, steps == 2);
    // The abilities of all steps fire after the last one.
    for (int step = first_step; step < first_step + steps; ++step)
        fire_ability(unit, step == 1);
    // Once for each step, so a direct super evolve queues every chain ally's effect twice.
    for (int i = 0; i < steps; ++i)
        fire_chain_evolve(unit);
    return true;
}

void EvolveRules::take_step(BattleUnit& unit, bool direct)
{
    // Read before the level goes up: level 1 means that this step is the super one.
    const bool super = unit.evolved == 1;
    const EvolveGain gain = EvolveGain::of(*unit.card, super, core_.balance());
    unit.current_atk = capped(int64_t{unit.current_atk} + gain.atk);
    unit.max_hp = capped(int64_t{unit.max_hp} + gain.hp);
    // Current HP rises by as much as the maximum, so damage already taken remains: 4 of 6 with a
    // gain of 2 becomes 6 of 8.
    unit.current_hp = capped(int64_t{unit.current_hp} + gain.hp);
    ++unit.evolved;
    // A direct super evolve adds one to each of the two counters, as it passes here twice.
    if (unit.owner == Side::PLAYER)
        ++(super ? core_.state.super_evolve_count : core_.state.evolve_count);
    core_.report(event::Evolved{core_.record(unit.instance_id),
                                super ? EvolveKind::SUPER_EVOLVE : EvolveKind::EVOLVE, direct});
}

void EvolveRules::fire_ability(const BattleUnit& unit, bool super)
{
    const CardDef& card = *unit.card;
    if (!card.has_evolve_ability(super))
        return;
    core_.report(event::EvolveAbility{core_.record(unit.instance_id), &card,
                                      super ? EvolveKind::SUPER_EVOLVE : EvolveKind::EVOLVE});
    EffectQueue(core_).push_all(super ? card.sp_evolve_effects : card.evolve_effects,
                                unit.instance_id, unit.owner,
                                core_.add_context({.evolve_ability = true}));
}

void EvolveRules::fire_chain_evolve(const BattleUnit& evolved)
{
    for (const UnitId id : BoardRules(core_).alive_units(evolved.owner)) {
        const BattleUnit& unit = core_.unit(id);
        // The unit that evolved does not chain to itself, and allies at level 2 have no step left.
        // Effects are queued, not run, so no ally changes during this loop.
        if (id != evolved.instance_id && unit.evolved < 2 &&
            unit.has_keyword(KeywordId::CHAIN_EVOLVE))
            EffectQueue(core_).push(
                {.effect = core_.data().keywords.effect_of(KeywordId::CHAIN_EVOLVE),
                 .source = id,
                 .owner = unit.owner,
                 .context = core_.add_context()});
    }
}

void EvolveRules::gain_stats(BattleUnit& unit, int atk, int hp, GainReason reason)
{
    if (!unit.alive || (atk <= 0 && hp <= 0))
        return;
    // A negative part counts as zero: -2 attack with 3 HP gives just the HP. Stats are never
    // lowered on request here.
    atk = std::max(0, atk);
    hp = std::max(0, hp);
    unit.current_atk = capped(int64_t{unit.current_atk} + atk);
    unit.max_hp = capped(int64_t{unit.max_hp} + hp);
    unit.current_hp = capped(int64_t{unit.current_hp} + hp);
    core_.report(
        event::StatsGained{core_.record(Target::of_unit(unit.instance_id)), atk, hp, reason});
}

} // namespace battle
