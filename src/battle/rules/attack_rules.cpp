/*
 * Runs one unit's attack: the checks that may cost it the action, its moves and triggers, the
 * strikes, and what each hit brings with it. attack() hands over to one of two loops, strike_all
 * or conquer, and both send their blows through strike, which decides between the unit in front, a
 * guard that steps in and the hero. strike_unit and strike_hero then deal the damage and apply the
 * attacker's keywords. All state lives in the shared BattleCore, and triggers and hits can change
 * it in the middle of an attack, so the code keeps asking whether the attacker still stands. Both
 * loops settle the board after each strike and stop at once when that ends the battle.
 */
#include "battle/rules/attack_rules.h"

#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/life_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"

#include <algorithm>
#include <cstdlib>

namespace battle {

namespace {

// Bounds the loop in conquer, which otherwise goes on as long as the unit stands and finds another
// monster to strike.
constexpr int CONQUEST_MAX_STRIKES = 10;

/// The half, rounded up.
int half(int amount)
{
    // 5 gives 2 + 1 = 3 and 1 stays 1, so a positive amount never halves to 0. Adding the
    // remainder instead of 1 before the division cannot overflow.
    return amount / 2 + amount % 2;
}

bool is_monster(const BattleUnit& unit)
{
    return unit.card->type == CardType::MONSTER;
}

} // namespace

// ---- The course of one attack

void AttackRules::attack(UnitId id)
{
    BattleUnit& unit = core_.unit(id);
    // loses_action also runs for a unit that could not attack anyway. The stun is then spent
    // without a report, since can_act is false.
    if (!unit.alive || loses_action(unit, is_monster(unit) && unit.current_atk > 0))
        return;
    // Settles what the last trigger did and tells whether to stop, either because the battle is
    // over or because the attacker died of it.
    const auto interrupted = [&] {
        return DamageRules(core_).settle_and_check_end() || !unit.alive;
    };

    // This trigger comes before the attack value is checked, so an effect that lifts the attack
    // above 0 here still lets the unit strike in the same action.
    if (is_monster(unit)) {
        TriggerRules(core_).fire(id, Trigger::ON_BEFORE_ATTACK);
        if (interrupted() || unit.current_hp <= 0)
            return;
    }
    // Leaving here does not touch slow_charged, so a charged unit whose attack is 0 for a turn
    // keeps its charge.
    if (!is_monster(unit) || unit.current_atk <= 0 ||
        (unit.card->attack_needs_evolve && unit.evolved == 0))
        return;
    const bool slow = unit.has_keyword(KeywordId::SLOW);
    // A slow unit spends one action on charging and strikes with doubled power in the next. The
    // flag is then cleared, so the two actions alternate.
    if (slow && !unit.slow_charged) {
        unit.slow_charged = true;
        core_.report(event::SlowCharging{core_.record(id)});
        return;
    }
    unit.slow_charged = false;
    // Both moves come before the report and the trigger, because front_target reads the column the
    // unit ends up in.
    mad_dog_move(unit);
    conquest_move(unit);
    core_.report(event::UnitAct{core_.record(id)});
    TriggerRules(core_).fire(id, Trigger::ON_ATTACK, {.attack_target = front_target(unit)});
    if (interrupted())
        return;
    // The local slow was read before the triggers, so a charged attack stays doubled even if
    // ON_ATTACK takes the keyword away.
    if (unit.has_keyword(KeywordId::CONQUEST))
        conquer(unit, slow);
    else
        strike_all(unit, slow);
}

/// Freeze and stun cost the action. A stun ends with the first one it stops, a freeze does not.
bool AttackRules::loses_action(BattleUnit& unit, bool can_act)
{
    // Freeze is looked at first and is the status reported when both are present.
    for (const Status status : {Status::FREEZE, Status::STUN}) {
        if (unit.statuses[status] == 0)
            continue;
        if (can_act)
            core_.report(event::UnitSkipped{core_.record(unit.instance_id), status});
        // The stun is removed even when the freeze stopped the unit, so a unit with both spends
        // its stun on the same lost action.
        StatusRules(core_).remove_status(unit, Status::STUN, StatusReason::EXPIRE);
        return true;
    }
    return false;
}

// One strike, or two with DOUBLE. With KAMAITACHI a strike also covers the columns to the left and
// right.
void AttackRules::strike_all(BattleUnit& unit, bool charged)
{
    const int strikes = unit.has_keyword(KeywordId::DOUBLE) ? 2 : 1;
    for (int strike_index = 0; strike_index < strikes; ++strike_index) {
        if (!unit.is_standing())
            return;
        // Read anew for each strike, so a change of attack during the first one counts for the
        // second.
        int power = attack_power(unit);
        if (charged)
            power = capped(int64_t{power} * 2);
        // The second strike has half the power after doubling: a charged unit with attack 5
        // strikes for 10 and then for 5. With WEAK as well it is 3 * 2 = 6 and then 3.
        if (strike_index > 0) {
            power = half(power);
            core_.report(event::UnitAct{core_.record(unit.instance_id), strike_index});
        }
        const int reach = unit.has_keyword(KeywordId::KAMAITACHI) ? 1 : 0;
        // The middle of the sweep is fixed here, so the columns stay the same even if the unit is
        // moved during it.
        const int own_column = unit.column;
        // A counter that brings the attacker to 0 HP ends the sweep before the next column. At
        // column 0 with a reach of 1, column -1 is skipped and columns 0 and 1 are struck.
        for (int column = own_column - reach; column <= own_column + reach && unit.current_hp > 0;
             ++column)
            if (column >= 0 && column < core_.columns())
                strike(unit, column, power);
        // The board settles only after the whole sweep, so its columns are struck before the
        // fallen are dealt with.
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
    finish_attack(unit);
}

// Both loops end here. The result of settling is not needed, as nothing follows in the attack.
void AttackRules::finish_attack(BattleUnit& unit)
{
    if (!unit.is_standing())
        return;
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_ATTACK_END);
    DamageRules(core_).settle_and_check_end();
}

// A negative attack counts as 0. WEAK halves with rounding up, so 7 becomes 4.
int AttackRules::attack_power(const BattleUnit& unit) const
{
    const int atk = std::max(0, unit.current_atk);
    return unit.has_keyword(KeywordId::WEAK) ? half(atk) : atk;
}

// The target that ON_ATTACK is told about. It moves nobody, so a guard that steps in later is not
// foreseen: for an empty cell the trigger still gets the hero.
Target AttackRules::front_target(const BattleUnit& unit)
{
    const BattleUnit* front = BoardRules(core_).unit_at(opponent(unit.owner), unit.column);
    if (front && front->alive && !front->has_keyword(KeywordId::WRAITH))
        return Target::of_unit(front->instance_id);
    return Target::of_hero(opponent(unit.owner));
}

// ---- One strike into a column

void AttackRules::strike(BattleUnit& attacker, int column, int power)
{
    BattleUnit* front = BoardRules(core_).unit_at(opponent(attacker.owner), column);
    // A unit that cannot be struck is treated like an empty cell, so the blow goes on to a guard
    // or the hero.
    if (!can_be_struck(front))
        front = nullptr;
    // Asked before PIERCE, so it wins when a unit has both. Without a monster in front the blow is
    // lost; it reaches neither guard nor hero.
    if (attacker.has_keyword(KeywordId::MONSTER_ONLY)) {
        if (front && is_monster(*front))
            strike_unit(attacker, *front, power);
    } else if (attacker.has_keyword(KeywordId::PIERCE)) {
        // Gets the column and not the front unit, because piercing picks its targets by its own
        // rules.
        strike_piercing(attacker, column, power);
    } else if (front) {
        strike_unit(attacker, *front, power);
    } else {
        strike_guard_or_hero(attacker, column, power);
    }
}

/// Passes over objects, and what the front unit's HP does not take goes on to whoever is behind it.
void AttackRules::strike_piercing(BattleUnit& attacker, int column, int power)
{
    const Side side = opponent(attacker.owner);
    BattleUnit* front = BoardRules(core_).unit_at(side, column);
    if (!can_be_struck(front) || front->card->type == CardType::OBJECT)
        front = nullptr;
    // Only the enemy has a back row. Against the player, whatever is left of the blow goes
    // straight to the hero.
    BattleUnit* behind = side == Side::ENEMY ? BoardRules(core_).standby_at(column) : nullptr;
    if (behind && !behind->is_standing())
        behind = nullptr;
    // With nobody to pierce this is an ordinary blow, which a guard may still catch.
    if (!front && !behind) {
        strike_guard_or_hero(attacker, column, power);
        return;
    }

    int rest = power;
    if (front) {
        // Must be read before the strike, which can change both the HP and the keywords. Either
        // keyword swallows the whole blow, whatever the HP is.
        const bool stops_all = front->has_keyword(KeywordId::FULL_COUNTER) ||
                               front->keywords().has(KeywordId::BARRIER);
        // Power 10 against 4 HP leaves 6, and against 10 HP or more nothing. With no front unit,
        // or an object there, the full power reaches the unit behind.
        rest = stops_all ? 0 : power - std::max(0, front->current_hp);
        strike_unit(attacker, *front, power);
    }
    if (rest <= 0)
        return;
    core_.report(event::Pierced{core_.record(attacker.instance_id), rest});
    if (behind)
        strike_unit(attacker, *behind, rest);
    else
        strike_hero(attacker, side, rest);
}

// The end of the way for a blow that met nobody. guard_into moves the guard into the column before
// it is struck.
void AttackRules::strike_guard_or_hero(BattleUnit& attacker, int column, int power)
{
    const Side side = opponent(attacker.owner);
    if (BattleUnit* guard = guard_into(side, column))
        strike_unit(attacker, *guard, power);
    else
        strike_hero(attacker, side, power);
}

BattleUnit* AttackRules::guard_into(Side side, int column)
{
    // The guard has to move into this very cell, so a cell that is not open gets none and the blow
    // falls on the hero.
    if (!CellRules(core_).cell_open(side, column))
        return nullptr;
    BattleUnit* guard = nullptr;
    for (const UnitId id : BoardRules(core_).side_units(side)) {
        BattleUnit& unit = core_.unit(id);
        // RUSH_GUARD works from both enemy rows, GUARDIAN only from the front.
        const bool guards =
            unit.has_keyword(KeywordId::RUSH_GUARD) ||
            (unit.has_keyword(KeywordId::GUARDIAN) && unit.row != ROW_ENEMY_STANDBY);
        // The nearest guard wins, and on a tie the first one listed. side_units lists the front
        // row by column and then the back row, so for a blow into column 2 a guard in column 1
        // beats one in column 3.
        if (guards && can_be_struck(&unit) &&
            (!guard || std::abs(unit.column - column) < std::abs(guard->column - column)))
            guard = &unit;
    }
    if (!guard)
        return nullptr;
    // Both values are needed for the report and must be read before the move overwrites row and
    // column.
    const int from = guard->column;
    const bool from_rear = guard->row == ROW_ENEMY_STANDBY;
    BoardRules(core_).move(*guard, side == Side::PLAYER ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD,
                           column);
    // A unit with both keywords is reported as GUARDIAN when it came from the front row, since
    // that keyword alone would have sufficed.
    const bool as_guardian = !from_rear && guard->has_keyword(KeywordId::GUARDIAN);
    core_.report(event::GuardMoved{core_.record(guard->instance_id), from, from_rear,
                                   as_guardian ? KeywordId::GUARDIAN : KeywordId::RUSH_GUARD});
    return guard;
}

void AttackRules::strike_unit(BattleUnit& attacker, BattleUnit& target, int power)
{
    const Target struck = Target::of_unit(target.instance_id);
    const Target striker = Target::of_unit(attacker.instance_id);
    const bool opposing = attacker.owner != target.owner;
    // Kept so that the kill trigger can tell a unit felled by this blow from one that was already
    // at 0.
    const int hp_before = target.current_hp;
    DamageRules damage(core_);

    // The whole power goes back to the attacker and the target takes none of it. Lifesteal, hado,
    // shockwave and venom are skipped too, while the keywords further down still apply.
    if (target.has_keyword(KeywordId::FULL_COUNTER)) {
        core_.report(
            event::Countered{core_.record(target.instance_id), attacker.instance_id, true});
        damage.hit(striker,
                   {.amount = power, .source = target.instance_id, .cause = DamageCause::COUNTER});
    } else {
        const int dealt = damage.hit(
            struck,
            {.amount = power, .source = attacker.instance_id, .cause = DamageCause::ATTACK});
        lifesteal(attacker, dealt);
        // Hado and shockwave need damage that came through. Hado passes on its own keyword value,
        // shockwave the damage dealt.
        if (opposing && dealt > 0) {
            hado(attacker.keyword_value(KeywordId::HADO), target.instance_id, attacker.instance_id);
            if (attacker.has_keyword(KeywordId::SHOCKWAVE))
                shockwave(dealt, target, attacker.instance_id);
        }
        const int venom = attacker.keyword_value(KeywordId::VENOM);
        // Venom asks only whether the target still stands, so it also poisons when the blow dealt
        // nothing.
        if (opposing && venom > 0 && target.is_standing())
            StatusRules(core_).apply_status(struck, Status::POISON, venom);
    }

    // Needs no damage, so it also destroys a unit that blocked the blow or sent it back.
    if (opposing && target.alive && attacker.has_keyword(KeywordId::SLAYER))
        LifeRules(core_).destroy(target.instance_id);
    if (opposing && target.alive && target.current_hp <= 0 && hp_before > 0)
        TriggerRules(core_).fire(attacker.instance_id, Trigger::ON_ATTACK_KILL, {.victim = struck});
    if (opposing && target.is_standing() && attacker.has_keyword(KeywordId::WAR_GOD))
        StatusRules(core_).apply_status(struck, Status::STUN, 1);
    // The target need not stand any more, so a unit felled by this blow still strikes back as long
    // as the attacker is alive.
    const int counter = target.keyword_value(KeywordId::COUNTER);
    if (counter > 0 && attacker.alive) {
        core_.report(event::Countered{core_.record(target.instance_id), attacker.instance_id});
        damage.hit(
            striker,
            {.amount = counter, .source = target.instance_id, .cause = DamageCause::COUNTER});
    }
}

void AttackRules::strike_hero(BattleUnit& attacker, Side side, int power)
{
    const Target hero = Target::of_hero(side);
    const int dealt = DamageRules(core_).hit(
        hero, {.amount = power, .source = attacker.instance_id, .cause = DamageCause::ATTACK});
    // The hit on the hero can end the battle at once, and then neither healing nor poison may
    // follow.
    if (core_.state.finished)
        return;
    lifesteal(attacker, dealt);
    const int venom = attacker.keyword_value(KeywordId::VENOM);
    if (venom > 0 && attacker.owner != side && BoardRules(core_).hero_of(side).hp > 0)
        StatusRules(core_).apply_status(hero, Status::POISON, venom);
}

// ---- Conquest and mad dogs: they go where the enemy is

void AttackRules::conquer(BattleUnit& unit, bool charged)
{
    // One round strikes the monster in front, pays for it with HP and settles the board, so that
    // the next round can look for a new monster.
    for (int strike_index = 0; strike_index < CONQUEST_MAX_STRIKES; ++strike_index) {
        if (!unit.is_standing())
            return;
        // The move for the first strike was already made in attack(), before its trigger.
        if (strike_index > 0)
            conquest_move(unit);
        const BattleUnit* front = conquest_front(unit);
        // Breaks instead of returning, so that an attack that has run out of monsters still fires
        // its end trigger.
        if (!front)
            break;
        // Multiplied in 64 bits and then capped, so the doubling cannot overflow. Unlike in
        // strike_all, the charge doubles each strike and later ones are not halved.
        const int power = capped(int64_t{attack_power(unit)} * (charged ? 2 : 1));
        if (strike_index > 0)
            core_.report(event::UnitAct{core_.record(unit.instance_id), strike_index});
        // Read before the strike, which may change the front monster. Striking a monster with
        // attack 3 costs the attacker 3 HP, if it still stands afterwards.
        const int cost = std::max(0, front->current_atk);
        strike(unit, unit.column, power);
        if (unit.is_standing() && cost > 0)
            DamageRules(core_).hit(
                Target::of_unit(unit.instance_id),
                {.amount = cost, .source = unit.instance_id, .cause = DamageCause::COST});
        if (DamageRules(core_).settle_and_check_end())
            return;
    }
    finish_attack(unit);
}

BattleUnit* AttackRules::conquest_front(const BattleUnit& unit)
{
    // A unit in the back row has no target here, which also ends conquer without a strike.
    if (unit.row == ROW_ENEMY_STANDBY)
        return nullptr;
    BattleUnit* front = BoardRules(core_).unit_at(opponent(unit.owner), unit.column);
    return can_be_struck(front) && is_monster(*front) ? front : nullptr;
}

// A unit that already faces a monster it can strike stays where it is.
void AttackRules::conquest_move(BattleUnit& unit)
{
    if (unit.has_keyword(KeywordId::CONQUEST) && unit.row != ROW_ENEMY_STANDBY &&
        !conquest_front(unit))
        move_to_strongest_monster(unit, KeywordId::CONQUEST);
}

// Unlike conquest, a mad dog is content with whatever it can strike in front of it, objects
// included.
void AttackRules::mad_dog_move(BattleUnit& unit)
{
    if (unit.has_keyword(KeywordId::MAD_DOG) && unit.row != ROW_ENEMY_STANDBY &&
        !can_be_struck(BoardRules(core_).unit_at(opponent(unit.owner), unit.column)))
        move_to_strongest_monster(unit, KeywordId::MAD_DOG);
}

void AttackRules::move_to_strongest_monster(BattleUnit& unit, KeywordId keyword)
{
    const BattleUnit* strongest = nullptr;
    for (const UnitId id : BoardRules(core_).alive_units(opponent(unit.owner))) {
        const BattleUnit& enemy = core_.unit(id);
        // The unit moves within its own row, so the cell in the enemy's column must be open on the
        // unit's own side.
        if (!can_be_struck(&enemy) || !is_monster(enemy) ||
            !CellRules(core_).cell_open(unit.owner, enemy.column))
            continue;
        const auto distance = [&](const BattleUnit& to) {
            return std::abs(to.column - unit.column);
        };
        // The highest attack wins, then the shorter way, then the first by column. From column 2,
        // with attack 5 in both columns 0 and 3, it goes to column 3.
        if (!strongest || enemy.current_atk > strongest->current_atk ||
            (enemy.current_atk == strongest->current_atk && distance(enemy) < distance(*strongest)))
            strongest = &enemy;
    }
    if (!strongest)
        return;
    const int from = unit.column;
    BoardRules(core_).move(unit, unit.row, strongest->column);
    core_.report(event::MadDogMoved{core_.record(unit.instance_id), from, keyword});
}

// ---- What a hit brings with it

void AttackRules::hado(int amount, UnitId center_id, UnitId source)
{
    // Spreads from a monster to the monsters beside it. The amount does not depend on what the
    // first hit dealt.
    const BattleUnit& center = core_.unit(center_id);
    if (amount <= 0 || !is_monster(center))
        return;
    // The neighbours are gathered before the first hit, as a hit may change who stands in the row.
    UnitList neighbours;
    for (const int column : {center.column - 1, center.column + 1}) {
        if (column < 0 || column >= core_.columns())
            continue;
        // Reads the row of the struck unit, so a hit in the back row spreads within the back row.
        const UnitId id = core_.state.row(center.row)[size_t(column)];
        if (id != NO_UNIT && core_.unit(id).is_standing() && is_monster(core_.unit(id)))
            neighbours.push_back(id);
    }
    if (neighbours.empty())
        return;
    core_.report(event::Hado{core_.record(center_id), amount});
    for (const UnitId id : neighbours)
        DamageRules(core_).hit(Target::of_unit(id),
                               {.amount = amount, .source = source, .cause = DamageCause::HADO});
}

void AttackRules::shockwave(int amount, const BattleUnit& center, UnitId source)
{
    // Only the enemy's front row has a unit behind it.
    if (center.owner != Side::ENEMY || center.row != ROW_ENEMY_FIELD)
        return;
    const BattleUnit* behind = BoardRules(core_).standby_at(center.column);
    if (!behind || !behind->is_standing())
        return;
    core_.report(event::Shockwave{core_.record(center.instance_id), amount});
    // Passes on the damage dealt, not the power of the blow: if 5 of 8 came through, the unit
    // behind is hit for 5.
    DamageRules(core_).hit(Target::of_unit(behind->instance_id),
                           {.amount = amount, .source = source, .cause = DamageCause::SHOCKWAVE});
}

void AttackRules::lifesteal(BattleUnit& attacker, int dealt)
{
    // Heals by the damage that came through, and only an attacker that still stands after the hit.
    if (dealt > 0 && attacker.is_standing() && attacker.has_keyword(KeywordId::LIFESTEAL))
        LifeRules(core_).heal(Target::of_unit(attacker.instance_id), dealt, KeywordId::LIFESTEAL);
}

void AttackRules::hit_keywords(UnitId hit, UnitId source, bool damaged)
{
    const BattleUnit& unit = core_.unit(hit);
    if (!unit.is_standing())
        return;
    const KeywordMap* keywords = nullptr;
    // A hit without a source unit takes the weapon's keywords, and only against enemies. A source
    // on the unit's own side brings none.
    if (source == NO_UNIT)
        keywords = unit.owner == Side::ENEMY ? core_.work.weapon_hit_keywords : nullptr;
    else if (core_.unit(source).owner != unit.owner)
        keywords = &core_.unit(source).all_keywords();
    if (!keywords || keywords->empty())
        return;
    // The source's own keywords may change while they act.
    const int smash = keywords->value(KeywordId::SMASH);
    // NULLIFY works even when no damage came through. SMASH needs damage and can be resisted.
    if (keywords->has(KeywordId::NULLIFY) && !unit.nullified)
        LifeRules(core_).nullify(hit, source);
    if (smash > 0 && damaged && !unit.has_keyword(KeywordId::EFFECT_RESIST))
        StatusRules(core_).grant_keyword(Target::of_unit(hit), KeywordId::VULNERABLE, smash);
}

void AttackRules::weapon_hit(const KeywordMap& weapon, Target target)
{
    if (weapon.empty() || !target.is_unit())
        return;
    const BattleUnit& unit = core_.unit(target.unit);
    // Weapon keywords touch only living enemy units.
    if (!unit.alive || unit.owner != Side::ENEMY)
        return;
    if (const int venom = weapon.value(KeywordId::VENOM); venom > 0)
        StatusRules(core_).apply_status(target, Status::POISON, venom);
    if (weapon.has(KeywordId::SLAYER))
        LifeRules(core_).destroy(target.unit);
    // Asked again after SLAYER, so that a unit that no longer stands is not stunned.
    if (weapon.has(KeywordId::WAR_GOD) && unit.is_standing())
        StatusRules(core_).apply_status(target, Status::STUN, 1);
}

} // namespace battle
