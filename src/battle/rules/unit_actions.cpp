/*
 * Carries out effects on units, heroes, cells, the hand, the deck and AP. run_unit_action looks up
 * the action in a table built at compile time and calls its function with the ActingEffect, which
 * carries the value, the targets, the source and a context. The functions mostly decide who is
 * affected and by how much, then hand over to the rule classes; some, like drain_hp and smite,
 * change the state and report the event themselves. Results such as hp drained or units destroyed
 * are added up in the context. Dice and coins send the steps of the chosen face back through
 * EffectRules, so one action can run others before it returns.
 */
#include "battle/rules/unit_actions.h"

#include "base/number.h"
#include "battle/data/battle_data.h"
#include "battle/rules/attack_rules.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_rules.h"
#include "battle/rules/evolve_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/placement_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"
#include "battle/rules/value_rules.h"

namespace battle {

namespace {

using base::saturate;

// ---- Damage

/// A "damage" effect and the weapon behind it, if there is one.
class Blow {
public:
    // Works out once what is the same for every target: weapon bonus, keywords, tags, relic
    // percentage and whether it explodes. Only a reference to the effect is kept, so a Blow must
    // not outlive it.
    explicit Blow(const ActingEffect& acting) : acting_(acting), core_(acting.core)
    {
        const EffectContext& context = acting.context;
        // Damage paid as a cost is no hit: it gets no weapon keywords, no relic percentage, no
        // blessing and fires no card hit.
        const bool is_hit = acting.effect.cause != DamageCause::COST;
        if (context.weapon && !acting.effect.no_bonus)
            bonus_ = ValueRules(core_).weapon_bonus(context);
        if (context.instance != NO_CARD) {
            const CardCopy& copy = core_.card(context.instance);
            card_ = copy.card;
            // Read from this copy with its own abilities and keywords, not from the card
            // definition alone, so two copies of one card can strike differently.
            if (is_hit && context.weapon)
                weapon_ = core_.data().marks.of_card(*copy.card, copy.abilities, copy.keywords);
        }
        // The unit that acts comes first here, but the tags below prefer the played card. With
        // both present, the unit's card still decides whether the blow counts as a bomb.
        const CardDef* const striking = acting.has_source() ? acting.source().card : card_;
        if (striking)
            tags_ = (card_ ? card_ : striking)->tag_mask;
        if (is_hit && tags_ != 0)
            unit_percent_ =
                TriggerRules(core_).relic_tag_sum(ModifierKind::TAG_UNIT_DAMAGE_PERCENT, tags_);
        // Only damage with the cause EFFECT can explode, either through the effect's own keyword
        // or because the striking card is tagged as a bomb.
        explodes_ = acting.effect.cause == DamageCause::EFFECT &&
                    (acting.effect.keyword == KeywordId::EXPLODE ||
                     (striking && striking->has_tag(TagId::BOMB)));
    }

    // Deals the damage first, then lets the consequences follow: weapon keywords, card hit
    // triggers, hado and last the fire. A hero takes part only in the first three steps, since the
    // rest need a unit.
    void strike(Target target)
    {
        const bool is_hit = acting_.effect.cause != DamageCause::COST;
        const bool by_player = acting_.owner() == Side::PLAYER;
        const int dealt = deal(target);
        // Called even when nothing was dealt; the card hit trigger below does ask for real damage.
        AttackRules(core_).weapon_hit(weapon_, target);
        if (dealt > 0 && is_hit && card_ && by_player)
            TriggerRules(core_).fire_card_hit(*card_, target);
        if (!target.is_unit())
            return;

        // A blow that dealt nothing sets off no hado, and neither does one against the player's
        // own unit.
        if (dealt > 0 && weapon_.has(KeywordId::HADO) &&
            core_.unit(target.unit).owner == Side::ENEMY) {
            // deal() has cleared this pointer by now, so it is set again for the damage hado may
            // cause and cleared right after.
            core_.work.weapon_hit_keywords = &weapon_;
            AttackRules(core_).hado(weapon_.value(KeywordId::HADO), target.unit, NO_UNIT);
            core_.work.weapon_hit_keywords = nullptr;
        }
        // Burning depends on the effect alone, so the cell is lit even if the blow dealt 0.
        if (acting_.effect.burn > 0)
            CellRules(core_).ignite(acting_.queued, {target}, acting_.context, acting_.effect.burn);
    }

private:
    // The order matters: weapon bonus first, then the relic percentage on that sum, then the
    // blessing on the result. A value of 5 with a bonus of 2 and 50 percent gives 7 + 3 = 10
    // before the blessing, as the division drops the fraction.
    int amount_for(Target target)
    {
        // Added in 64 bits, so the sum cannot overflow before saturate brings it back to an int.
        int amount = saturate(int64_t{acting_.value} + bonus_);
        // A bomb may lie on either side. What it does to the player's own is no merit.
        if (unit_percent_ > 0 && target.is_unit() && amount > 0 &&
            (card_ || core_.unit(target.unit).owner == Side::ENEMY)) {
            // Heroes never get this percentage. With a played card it also raises damage to the
            // player's own units; without one, only damage to enemy units.
            amount = saturate(amount + int64_t{amount} * unit_percent_ / 100);
            TriggerRules(core_).report_tag_modifier(ModifierKind::TAG_UNIT_DAMAGE_PERCENT, tags_);
        }
        const bool blessed =
            acting_.owner() == Side::PLAYER && acting_.effect.cause != DamageCause::COST;
        return blessed ? DamageRules(core_).blessed_damage(amount, target) : amount;
    }

    // Lends the keywords and the explosion flag to the shared work state for the length of one
    // hit. Both are cleared afterwards, or later damage would pass for a weapon hit or an
    // explosion, and the pointer would dangle once this Blow is gone.
    int deal(Target target)
    {
        const int amount = amount_for(target);
        core_.work.weapon_hit_keywords = weapon_.empty() ? nullptr : &weapon_;
        core_.work.explosion_hit = explodes_;
        // The bonus is already part of the amount; it is passed again on its own so that the hit
        // knows its share.
        const int dealt = DamageRules(core_).hit(
            target, {amount, acting_.queued.source, acting_.effect.cause, bonus_});
        core_.work.weapon_hit_keywords = nullptr;
        core_.work.explosion_hit = false;
        return dealt;
    }

    const ActingEffect& acting_;
    BattleCore& core_;
    const CardDef* card_ = nullptr; // the spell, not the unit
    TagMask tags_ = 0;              // of the spell, else of the unit
    // Empty for cost damage and for blows without a weapon or a card copy. Hits get a null pointer
    // instead of an empty map.
    KeywordMap weapon_;
    int bonus_ = 0;
    int unit_percent_ = 0;
    bool explodes_ = false;
};

void damage(const ActingEffect& acting)
{
    // One Blow serves all targets, so bonus and keywords are not worked out anew after the first
    // target has been struck.
    Blow blow(acting);
    for (const Target& target : acting.targets)
        blow.strike(target);
}

// Takes health directly, without DamageRules, so none of the bonuses of a Blow apply. A unit
// drained to 0 is not removed here.
void drain_hp(const ActingEffect& acting)
{
    const Effect& effect = acting.effect;
    acting.each_unit([&](BattleUnit& unit) {
        // enemy_value, if given, replaces the value for units on the side opposite to the one
        // acting, whichever side that is.
        const bool other_side = effect.enemy_value != NOT_GIVEN && unit.owner != acting.owner();
        // Capped at the health that is left: a drain of 5 on a unit with 3 hp takes 3, and 3 is
        // what goes into the context.
        const int lost = std::min(unit.current_hp, other_side ? effect.enemy_value : acting.value);
        if (lost <= 0)
            return;
        unit.current_hp -= lost;
        acting.context.drained += lost;
        acting.core.report(
            event::Damage{.target = acting.core.record(Target::of_unit(unit.instance_id)),
                          .amount = lost,
                          .remaining = unit.current_hp,
                          .source_id = acting.queued.source,
                          .cause = DamageCause::DRAIN,
                          .random = acting.core.work.random_targeting});
    });
}

// Destroys the targets, or a random few of them, and adds up in the context how many fell and the
// health and attack they had.
void destroy(const ActingEffect& acting)
{
    UnitList doomed;
    acting.each_unit([&](const BattleUnit& unit) {
        // The random pick draws from living units only, so that no draw is wasted on a fallen one.
        // Without a pick the targets go in as they are.
        if (unit.alive || acting.effect.random == NOT_GIVEN)
            doomed.push_back(unit.instance_id);
    });
    if (acting.effect.random != NOT_GIVEN) {
        UnitList rest = std::exchange(doomed, {});
        // Draws without putting back, so no entry is picked twice. For 2 out of 5 the ranges are 0
        // to 4, then 0 to 3; with fewer units than asked for, all of them are doomed.
        while (doomed.size() < acting.effect.random && !rest.empty())
            doomed.push_back(rest.take_at(acting.state().rng.range(0, rest.size() - 1)));
    }

    for (const UnitId id : doomed) {
        const BattleUnit& unit = acting.core.unit(id);
        // These are noted before the call, because destroy may change them and the context wants
        // the strength the unit fell with.
        const bool stood = unit.is_standing();
        const int hp = unit.current_hp;
        const int atk = unit.current_atk;
        LifeRules(acting.core).destroy(id);
        // Only a unit that stood before and has no health now is counted. One that was kept from
        // falling adds nothing.
        if (stood && unit.current_hp <= 0) {
            ++acting.context.destroyed;
            acting.context.destroyed_hp += hp;
            acting.context.destroyed_atk += atk;
        }
    }
}

/// Ends the enemy's hero at once, whatever protects him, and uses up the relic that did it. Only
/// gods, whom no status touches either, do not even notice.
void smite(const ActingEffect& acting)
{
    BattleCore& core = acting.core;
    // Leaves before the relic is marked, so an immune hero does not use it up.
    if (core.state.enemy_hero.status_immune)
        return;
    const RelicDef* const relic = acting.context.relic;
    for (const Target& target : acting.targets) {
        BattleHero& hero = core.state.enemy_hero;
        if (!target.is_hero() || target.side != Side::ENEMY || hero.hp <= 0)
            continue;
        const int hp = std::exchange(hero.hp, 0);
        // The bars go together with the health, so none is left for him to go on with. The amount
        // reported below is only the hp he had.
        hero.bars.clear();
        core.report(event::HeavenStrike{relic, core.record(target)});
        core.report(event::Damage{.target = core.record(target),
                                  .amount = hp,
                                  .remaining = 0,
                                  .source_id = NO_UNIT,
                                  .cause = DamageCause::SMITE});
    }
    if (!relic)
        return;
    const std::vector<const RelicDef*>& relics = core.plan->relics;
    // Relics are marked as used by their place in the plan's list, not by pointer. The check below
    // keeps a place from being entered twice.
    const int place = int(std::find(relics.begin(), relics.end(), relic) - relics.begin());
    if (!core.state.consumed_relics.contains(place))
        core.state.consumed_relics.push_back(place);
}

// ---- Strength and health

void heal(const ActingEffect& acting)
{
    for (const Target& target : acting.targets) {
        int amount = acting.value;
        // A percentage of the target's own maximum replaces the fixed value, so one effect can
        // heal its targets by different amounts.
        if (acting.effect.percent != NOT_GIVEN) {
            const int max_hp = target.is_unit()
                                   ? acting.core.unit(target.unit).max_hp
                                   : BoardRules(acting.core).hero_of(target.side).max_hp;
            // Adding 99 rounds up: 10 percent of 25 is (250 + 99) / 100 = 3, and even 1 percent of
            // a small maximum heals 1.
            amount = saturate((int64_t{max_hp} * acting.effect.percent + 99) / 100);
        }
        LifeRules(acting.core).heal(target, amount, acting.effect.keyword);
    }
}

void buff_atk(const ActingEffect& acting)
{
    acting.each_unit([&](BattleUnit& unit) {
        StatusRules(acting.core).buff_atk(unit, acting.value, acting.effect.duration);
    });
}

void buff_hp(const ActingEffect& acting)
{
    acting.each_unit([&](BattleUnit& unit) {
        EvolveRules(acting.core).gain_stats(unit, 0, acting.value, GainReason::BUFF_HP);
    });
}

// Compares attack and health as they are now, for each unit on its own. A tie goes to attack: 4/4
// gains attack, 3/4 gains health.
void buff_higher_stat(const ActingEffect& acting)
{
    acting.each_unit([&](BattleUnit& unit) {
        if (!unit.alive)
            return;
        if (unit.current_atk >= unit.current_hp)
            StatusRules(acting.core).buff_atk(unit, acting.value, -1);
        else
            EvolveRules(acting.core).gain_stats(unit, 0, acting.value, GainReason::BUFF_HP);
    });
}

void set_atk(const ActingEffect& acting)
{
    acting.each_unit(
        [&](BattleUnit& unit) { PlacementRules(acting.core).set_atk(unit, acting.value); });
}

void evolve(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        EvolveRules(acting.core).evolve_unit(unit.instance_id, acting.effect.evolve_mode);
    });
}

// The source destroys its living allies with the effect's tag and gains 1 health for each that
// really fell.
void devour_allies(const ActingEffect& acting)
{
    if (!acting.has_source())
        return;
    int eaten = 0;
    for (const UnitId id : BoardRules(acting.core).alive_units(acting.owner())) {
        const BattleUnit& ally = acting.core.unit(id);
        // The source may carry the tag itself and must not eat itself.
        if (id == acting.queued.source || !ally.card->has_tag(acting.effect.tag))
            continue;
        LifeRules(acting.core).destroy(id);
        // Asked after destroy: an ally that still has health was not eaten. Of three tagged allies
        // with one surviving, the source gains 2.
        eaten += ally.current_hp <= 0;
    }
    EvolveRules(acting.core).gain_stats(acting.source(), 0, eaten, GainReason::PREDATOR);
}

// ---- Statuses and keywords

void apply_status(const ActingEffect& acting)
{
    for (const Target& target : acting.targets)
        StatusRules(acting.core).apply_status(target, acting.effect.status, acting.value);
}

void nullify(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        LifeRules(acting.core).nullify(unit.instance_id, acting.queued.source);
    });
}

void destroy_marks(const ActingEffect& acting)
{
    acting.each_unit([&](BattleUnit& unit) { StatusRules(acting.core).destroy_marks(unit); });
}

void grant_keyword(const ActingEffect& acting)
{
    for (const Target& target : acting.targets)
        StatusRules(acting.core)
            .grant_keyword(target, acting.effect.granted_keyword, acting.value,
                           acting.effect.duration);
}

// Rolls separately for each unit, so targets can end up with different keywords. The effect must
// have details, as the rarity weights are read from there.
void grant_random_keyword(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        if (!unit.alive || unit.zombie)
            return;
        // The keywords the unit already has go into the roll. NONE is a possible answer and grants
        // nothing.
        const KeywordId keyword = acting.core.data().keywords.roll(
            unit.owner, unit.card->kind, acting.state().rng, unit.all_keywords(),
            acting.effect.details->rarity_weights);
        if (keyword != KeywordId::NONE)
            StatusRules(acting.core)
                .grant_keyword(Target::of_unit(unit.instance_id), keyword, acting.value);
    });
}

void grant_keyword_hand(const ActingEffect& acting)
{
    StatusRules(acting.core).grant_keyword_hand(acting.effect, acting.value);
}

// ---- Onto the board and off it

void summon(const ActingEffect& acting)
{
    const Effect& effect = acting.effect;
    const CardDef* const card = acting.core.data().cards.card(effect.card);
    PlacementRules placement(acting.core);
    // These slots describe cells without reference to a unit, so they work through summon_adjacent
    // even when the effect has no source.
    const bool names_cells = effect.slot == SummonSlot::ALL_EMPTY ||
                             effect.slot == SummonSlot::RANDOM_EMPTY ||
                             effect.slot == SummonSlot::STANDBY_RANDOM_EMPTY;
    if (acting.has_source() || names_cells) {
        placement.summon_adjacent(acting.queued.source, effect.slot, acting.owner(),
                                  {card, acting.count(), effect.status, effect.nullify});
        return;
    }
    // A count of 0 or less still summons one. The first failure ends the loop, since a further try
    // would find no room either.
    for (int i = 0; i < std::max(1, acting.count()); ++i)
        if (placement.summon_to_empty(acting.owner(), card) == NO_UNIT)
            break;
}

// The copy is made from the unit's card and goes to the unit's owner, not to the side that acts.
// The unit's current strength is not handed over.
void summon_copy(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        if (!unit.zombie)
            PlacementRules(acting.core).summon_to_empty(unit.owner, unit.card, unit.column);
    });
}

void place_object(const ActingEffect& acting)
{
    PlacementRules(acting.core).place_object(acting.effect, acting.context, acting.queued.source);
}

void place_from_graveyard(const ActingEffect& acting)
{
    PlacementRules(acting.core).place_from_graveyard(acting.effect.card_tag);
}

void reveal_deck_top_summon(const ActingEffect& acting)
{
    PlacementRules(acting.core).reveal_deck_top_summon();
}

void exile_unit(const ActingEffect& acting)
{
    acting.each_unit(
        [&](const BattleUnit& unit) { PlacementRules(acting.core).exile_unit(unit.instance_id); });
}

void return_unit_to_deck(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        if (!unit.alive || unit.owner != Side::PLAYER)
            return;
        // Noted while the unit is still on the board, so the context knows which column it left.
        acting.context.column = unit.column;
        PlacementRules(acting.core).return_unit_to_deck(unit.instance_id);
    });
}

void steal_to_hand(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        if (unit.owner == Side::ENEMY)
            PlacementRules(acting.core).steal_to_hand(unit.instance_id);
    });
}

// Only puts the ids on a list; the units are untouched until that list is worked off.
void destroy_at_turn_end(const ActingEffect& acting)
{
    acting.each_unit([&](const BattleUnit& unit) {
        if (unit.alive)
            acting.state().pending_destroys.push_back(unit.instance_id);
    });
}

// Stores card, owner and cell instead of the unit's id, so the entry does not depend on the unit
// itself. A zombie does not come back this way.
void revive_at_turn_end(const ActingEffect& acting)
{
    if (!acting.has_source() || acting.source().zombie)
        return;
    const BattleUnit& unit = acting.source();
    // With 2 turns given in turn 4 the entry is due in turn 6; without a positive number it
    // carries -1 and names no turn.
    const int turn = acting.effect.turns > 0 ? acting.state().turn + acting.effect.turns : -1;
    acting.state().pending_revives.push_back({unit.card, unit.owner, unit.row, unit.column, turn});
}

void ignite(const ActingEffect& acting)
{
    CellRules(acting.core).ignite(acting.queued, acting.targets, acting.context, acting.value);
}

void cataclysm(const ActingEffect& acting)
{
    // The column of each unit is struck on its owner's side, so two targets in one column lead to
    // two calls. Units in the enemy's standby row are left out.
    acting.each_unit([&](const BattleUnit& unit) {
        if (unit.row != ROW_ENEMY_STANDBY)
            CellRules(acting.core).apply_cataclysm(unit.owner, unit.column, acting.value);
    });
}

// ---- The player's hand, AP and special move; the course of the turn

void draw(const ActingEffect& acting)
{
    // MOST_REPEATS caps the draw, so a huge value cannot keep the loop of draws running.
    PileRules(acting.core)
        .draw_cards(std::min(acting.value, MOST_REPEATS), DrawReason::EFFECT,
                    acting.effect.weapon_cost);
}

void gain_ap(const ActingEffect& acting)
{
    PileRules(acting.core)
        .change_ap(acting.value, acting.context.relic ? ApReason::RELIC : ApReason::EFFECT);
}

void spend_all_ap(const ActingEffect& acting)
{
    // Must come before the change: with 3 AP this keeps 3, while afterwards it would record what
    // is left.
    acting.state().last_ap_spent = acting.state().ap;
    PileRules(acting.core).change_ap(-acting.state().ap, ApReason::EFFECT);
}

void destroy_hand(const ActingEffect& acting)
{
    StatusRules(acting.core).destroy_hand();
}

void exile_hand(const ActingEffect& acting)
{
    // The hand is emptied in one go and the loop runs over the list taken out, so nothing done
    // while exiling can disturb the iteration.
    for (const CardCopyId copy : std::exchange(acting.state().hand, {}))
        PileRules(acting.core).exile_card(copy, Pile::HAND);
}

/// A copy of the unit's card, while another of its name fights beside it.
void chain_copy(const ActingEffect& acting)
{
    if (!acting.has_source())
        return;
    const CardDef& card = *acting.source().card;
    for (const UnitId id : BoardRules(acting.core).alive_units(Side::PLAYER))
        if (id != acting.queued.source && acting.core.unit(id).card->index == card.index) {
            // The first match is enough: with three others of the same card beside it, the player
            // still gets one copy.
            PileRules(acting.core).add_to_hand(acting.core.add_card(card), DrawReason::CHAIN);
            return;
        }
}

// The front of the deck is its top. The card there is replaced by a new copy, so the changes made
// to the old copy are not carried over; with no such card or an empty deck nothing happens.
void transform_deck_top(const ActingEffect& acting)
{
    const CardDef* const card = PileRules(acting.core).player_card(acting.effect.card);
    CardList& deck = acting.state().deck;
    if (!card || deck.empty())
        return;
    // Read before the front is overwritten, since the event names both cards.
    const CardDef* const old = acting.core.card(deck.front()).card;
    deck.front() = acting.core.add_card(*card);
    acting.core.report(event::DeckTopTransformed{old, card});
}

void fill_special(const ActingEffect& acting)
{
    BattleState& state = acting.state();
    // A maximum of 0 means there is nothing to fill, and a full gauge reports no event. A gauge of
    // 7 out of 10 reports 10, 10 and a gain of 3.
    if (const int missing = state.special_max - state.special_gauge;
        state.special_max > 0 && missing > 0) {
        state.special_gauge = state.special_max;
        acting.core.report(
            event::SpecialGaugeChanged{state.special_gauge, state.special_max, missing});
    }
}

void reduce_damage_taken(const ActingEffect& acting)
{
    int& reduction = acting.state().card_damage_reduction;
    // Reductions add up instead of replacing each other; the sum is made in 64 bits so it cannot
    // overflow.
    reduction = saturate(int64_t{reduction} + acting.value);
}

void skip_enemy_turn(const ActingEffect& acting)
{
    acting.state().skip_enemy_phase = true;
}

void fx(const ActingEffect&) {} // only shown

// ---- Chance

const CardDef* rolled_for(const ActingEffect& acting)
{
    if (acting.context.card)
        return acting.context.card;
    return acting.has_source() ? acting.source().card : nullptr;
}

/// The steps of a face act at once, inside the effect that rolled.
void take_chance(const ActingEffect& acting, const Chance& chance)
{
    for (const Effect& step : chance.effects) {
        // A copy with only the effect exchanged, so the step keeps the source and the rest of what
        // was queued, and the original stays as it was for the next step.
        QueuedEffect queued = acting.queued;
        queued.effect = &step;
        EffectRules(acting.core).apply(queued, acting.trigger);
    }
}

// Rolls one face per effect, not per target, and runs its steps. Without faces or targets nothing
// is rolled.
void dice_roll(const ActingEffect& acting)
{
    const std::vector<Chance>& faces = acting.effect.details->chances;
    if (faces.empty() || acting.targets.empty())
        return;
    const int count = int(faces.size());
    // Rolled even if a relic fixes the face, so the random sequence moves on by the same draw
    // either way.
    int face = acting.state().rng.range(1, count);
    if (const int fixed = TriggerRules(acting.core).dice_fixed_face();
        fixed > 0 && fixed <= count) {
        face = fixed;
        TriggerRules(acting.core).report_modifier(ModifierKind::DICE_FIXED_FACE);
    }
    // Set before the steps run, so the context already holds the face by then.
    acting.context.dice = face;
    acting.core.report(event::DiceRolled{rolled_for(acting), &acting.effect, face,
                                         acting.core.record(acting.targets)});
    // Faces count from 1 and the list from 0, so a 3 takes the entry at index 2.
    take_chance(acting, faces[size_t(face) - 1]);
}

// Heads runs the first entry of the chances and tails the second, so the effect must have details
// with at least two entries.
void coin_toss(const ActingEffect& acting)
{
    const bool heads = acting.state().rng.range(0, 1) == 0;
    const UnitRecord source =
        acting.has_source() ? acting.core.record(acting.queued.source) : UnitRecord::NONE;
    acting.core.report(event::CoinTossed{rolled_for(acting), &acting.effect, source, heads});
    take_chance(acting, acting.effect.details->chances[heads ? 0 : 1]);
}

constexpr int PLAYER_ONLY = ActionRow::PLAYER_ONLY, ON_TARGETS = ActionRow::ON_TARGETS;

// PLAYER_ONLY actions are skipped for the enemy, as they work on things only the player has, such
// as hand and AP. ON_TARGETS is not checked when an action runs; it only answers acts_on_targets.
// A new action needs its row here.
constexpr ActionRow ACTIONS[] = {
    {Action::DAMAGE, damage, ON_TARGETS},
    {Action::FX, fx},
    {Action::HEAL, heal, ON_TARGETS},
    {Action::BUFF_ATK, buff_atk, ON_TARGETS},
    {Action::BUFF_HP, buff_hp, ON_TARGETS},
    {Action::BUFF_HIGHER_STAT, buff_higher_stat, ON_TARGETS},
    {Action::SET_ATK, set_atk, ON_TARGETS},
    {Action::DRAW, draw, PLAYER_ONLY},
    {Action::GAIN_AP, gain_ap, PLAYER_ONLY},
    {Action::SPEND_ALL_AP, spend_all_ap, PLAYER_ONLY},
    {Action::SUMMON, summon},
    {Action::SUMMON_COPY, summon_copy, ON_TARGETS},
    {Action::PLACE_OBJECT, place_object},
    {Action::PLACE_FROM_GRAVEYARD, place_from_graveyard, PLAYER_ONLY},
    {Action::REVEAL_DECK_TOP_SUMMON, reveal_deck_top_summon, PLAYER_ONLY},
    {Action::DESTROY, destroy, ON_TARGETS},
    {Action::DRAIN_HP, drain_hp, ON_TARGETS},
    {Action::DESTROY_HAND, destroy_hand, PLAYER_ONLY},
    {Action::EXILE_HAND, exile_hand, PLAYER_ONLY},
    {Action::SKIP_ENEMY_TURN, skip_enemy_turn, PLAYER_ONLY},
    {Action::TRANSFORM_DECK_TOP, transform_deck_top},
    {Action::CATACLYSM, cataclysm, ON_TARGETS},
    {Action::DESTROY_AT_TURN_END, destroy_at_turn_end, ON_TARGETS},
    {Action::REVIVE_AT_TURN_END, revive_at_turn_end},
    {Action::APPLY_STATUS, apply_status, ON_TARGETS},
    {Action::NULLIFY, nullify, ON_TARGETS},
    {Action::FILL_SPECIAL, fill_special},
    {Action::DESTROY_MARKS, destroy_marks, ON_TARGETS},
    {Action::IGNITE, ignite},
    {Action::GRANT_KEYWORD, grant_keyword, ON_TARGETS},
    {Action::GRANT_RANDOM_KEYWORD, grant_random_keyword, ON_TARGETS},
    {Action::GRANT_KEYWORD_HAND, grant_keyword_hand, PLAYER_ONLY},
    {Action::EVOLVE, evolve, ON_TARGETS},
    {Action::CHAIN_COPY, chain_copy, PLAYER_ONLY},
    {Action::DEVOUR_ALLIES, devour_allies},
    {Action::EXILE_UNIT, exile_unit, ON_TARGETS},
    {Action::RETURN_UNIT_TO_DECK, return_unit_to_deck, PLAYER_ONLY | ON_TARGETS},
    {Action::STEAL_TO_HAND, steal_to_hand, PLAYER_ONLY | ON_TARGETS},
    {Action::REDUCE_DAMAGE_TAKEN, reduce_damage_taken, PLAYER_ONLY},
    {Action::SMITE, smite, ON_TARGETS},
    {Action::DICE_ROLL, dice_roll, ON_TARGETS},
    {Action::COIN_TOSS, coin_toss},
};
// Indexed by the number of the action, so the order of the rows above is free. The assertion makes
// a mismatch in the table a build error instead of an effect that silently does nothing.
constexpr auto BY_ACTION = index_actions(ACTIONS);
static_assert(acts(BY_ACTION, Action::DAMAGE, Action::WEAPON_BONUS_TURN));

} // namespace

// An action with no function in the table, or a player's action used by the enemy, passes without
// effect and without an error.
void run_unit_action(const ActingEffect& acting)
{
    const ActionRow& row = BY_ACTION[size_t(acting.effect.action)];
    if (row.act && !((row.flags & PLAYER_ONLY) && acting.owner() != Side::PLAYER))
        row.act(acting);
}

// Applies the same two conditions as run_unit_action, so it tells in advance whether an enemy's
// effect would do anything. The two must stay in step.
bool serves_enemies(Action action)
{
    const ActionRow& row = BY_ACTION[size_t(action)];
    return row.act && !(row.flags & PLAYER_ONLY);
}

bool acts_on_targets(Action action)
{
    return BY_ACTION[size_t(action)].flags & ON_TARGETS;
}

} // namespace battle
