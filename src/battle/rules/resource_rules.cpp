/*
 * Handles the special gauge, hand cards turned into AP or gold, and the damage paid for taking a
 * turn back. charge_special fills the gauge from dead units and use_special empties it. The
 * validate methods only read state and return an error code, while use_special and convert_card
 * test nothing themselves, so validation has to pass first. Spending the special, converting a
 * card and paying a restore price above 0 each finish by settling and checking for the end of the
 * battle.
 */
#include "battle/rules/resource_rules.h"

#include "base/number.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <cmath>

namespace battle {

// ---- The special move

bool ResourceRules::special_ready() const
{
    // A special_max of 0 means there is no special; without the first test a gauge of 0 out of 0
    // would count as ready.
    return core_.state.special_max > 0 && core_.state.special_gauge >= core_.state.special_max;
}

CommandError ResourceRules::validate_special() const
{
    if (core_.state.special_max <= 0)
        return CommandError::NO_SPECIAL;
    return special_ready() ? CommandError::NONE : CommandError::SPECIAL_NOT_READY;
}

void ResourceRules::use_special()
{
    BattleState& state = core_.state;
    // Emptied before the effects settle, so points charged while they resolve go toward the next
    // use instead of being wiped.
    state.special_gauge = 0;
    core_.report(event::SpecialUsed{state.special});
    core_.report(event::SpecialGaugeChanged{0, state.special_max, 0});
    for (const Effect& effect : state.special->effects)
        EffectQueue(core_).push(
            {.effect = &effect, .context = core_.add_context({.special = true})});
    DamageRules(core_).settle_and_check_end();
}

int ResourceRules::special_points_of(const CardDef& card) const
{
    // A negative value on the card means it sets none of its own and the balance value applies; 0
    // is a real value and gives no points.
    return card.special_points >= 0 ? card.special_points
                                    : std::max(0, core_.balance().special_gauge.kill_points);
}

void ResourceRules::charge_special(const BattleUnit& dead)
{
    BattleState& state = core_.state;
    if (state.special_max <= 0 || state.special_gauge >= state.special_max)
        return;
    int points = special_points_of(*dead.card);
    if (points <= 0)
        return;
    if (const int percent =
            TriggerRules(core_).relic_modifier_sum(ModifierKind::KILL_SPECIAL_PERCENT);
        percent != 0) {
        // Relic percentages come first, then the contract rate, which leaves at least 1 point.
        // With 10 points, +50 percent gives 15, and a rate of 0.75 makes 11.25, floored to 11.
        points = std::max(0, round_to_int(points * (100.0 + percent) / 100.0));
        TriggerRules(core_).report_modifier(ModifierKind::KILL_SPECIAL_PERCENT);
    }
    if (const double rate = core_.plan->contract_special_rate; rate != 1.0)
        points = std::max(1, truncate_to_int(std::floor(points * rate)));
    // The sum is made in 64 bits so it cannot overflow before the cut at the maximum. A gauge of 8
    // out of 10 that earns 5 stops at 10, and the event still carries 5.
    state.special_gauge =
        int(std::min<int64_t>(state.special_max, int64_t{state.special_gauge} + points));
    core_.report(event::SpecialGaugeChanged{state.special_gauge, state.special_max, points});
}

// ---- Cards into AP

CommandError ResourceRules::validate_convert(const BattleCommand& command) const
{
    const CardList& hand = core_.state.hand;
    if (command.hand_index < 0 || command.hand_index >= hand.size())
        return CommandError::INVALID_HAND_INDEX;
    const CardCopy& copy = core_.card(hand[command.hand_index]);
    // Full AP does not stop a card with CASH, because convert_card pays it in gold and leaves AP
    // alone.
    if (core_.state.ap >= core_.balance().max_ap &&
        !core_.data().marks.of_card(*copy.card, copy.abilities, copy.keywords).has(KeywordId::CASH))
        return CommandError::AP_FULL;
    return copy.ghost ? CommandError::GHOST_CARD : CommandError::NONE;
}

void ResourceRules::convert_card(const BattleCommand& command)
{
    BattleState& state = core_.state;
    const CardCopyId id = state.hand.take_at(command.hand_index);
    const CardCopy& copy = core_.card(id);
    const CardDef& card = *copy.card;
    state.discard_pile.push_back(id);
    ++state.converts_total;
    core_.report(event::CardDiscarded{&card, DiscardReason::ENERGY});

    const KeywordMap keywords = core_.data().marks.of_card(card, copy.abilities, copy.keywords);
    const bool cinder_lord = keywords.has(KeywordId::CINDER_LORD);
    // CASH replaces the AP gain entirely. Otherwise CINDER_LORD and FIREWOOD add 1 each, so a base
    // gain of 1 with both becomes 3.
    if (const int cash = keywords.value(KeywordId::CASH); cash > 0) {
        state.gold = capped(int64_t{state.gold} + cash);
        core_.report(event::CardConverted{&card, command.hand_index, 0, cash});
        core_.report(event::GoldChanged{state.gold, cash, GoldReason::CASH, &card});
    } else {
        const int gain = core_.balance().ap_gain_per_convert + (cinder_lord ? 1 : 0) +
                         (keywords.has(KeywordId::FIREWOOD) ? 1 : 0);
        core_.report(event::CardConverted{&card, command.hand_index, gain, 0});
        PileRules(core_).change_ap(gain, ApReason::ENERGY);
    }
    // This draw also happens for a card that paid in gold, and it is settled before the card's own
    // ON_CONVERT effects are started.
    if (cinder_lord) {
        PileRules(core_).draw_cards(1, DrawReason::CINDER_LORD);
        EffectQueue(core_).settle();
    }
    PileRules(core_).fire_card(id, Trigger::ON_CONVERT);
    for (const Effect* effect : copy.extra_effects)
        if (effect->trigger == Trigger::ON_CONVERT)
            EffectQueue(core_).push(
                {.effect = effect, .context = core_.add_context({.card = &card, .instance = id})});
    DamageRules(core_).settle_and_check_end();
}

// ---- Taking the turn back

int ResourceRules::restore_turn_damage() const
{
    // The contract part can pull the sum below 0; it is held at 0, which pay_restore treats as
    // free.
    return std::max(0, core_.balance().restore_turn_damage + core_.plan->contract_restore_damage);
}

void ResourceRules::pay_restore()
{
    const int price = restore_turn_damage();
    if (price <= 0)
        return;
    DamageRules(core_).hit(Target::of_hero(Side::PLAYER),
                           {.amount = price, .cause = DamageCause::RESTORE_TURN});
    DamageRules(core_).settle_and_check_end();
}

} // namespace battle
