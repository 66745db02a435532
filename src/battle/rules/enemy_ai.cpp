/*
 * Chooses columns for enemy units by giving each candidate a score and taking the best.
 * standby_column places a unit on standby, assault_column picks among field columns, and both go
 * through column_score. A plain enemy looks only at the monster facing it, while a smart one
 * weighs kills, counters, the hero and neighbouring columns. The scores are estimates from attack
 * power and a few keywords; nothing on the board changes here.
 */
#include "battle/rules/enemy_ai.h"

#include "battle/rules/attack_rules.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/cell_rules.h"
#include "battle/rules/spawn_rules.h"

#include <algorithm>
#include <cstdlib>

namespace battle {

namespace {

constexpr double STUCK = -100.0;
constexpr double DISTANCE_PENALTY = 0.3; // only decides between columns that are about as good

/// The column with the highest score; the first of equals.
template <class Score> int best_column(const ColumnList& columns, Score score)
{
    // With best still at -1 the first column is taken whatever its score, so even a list of bad
    // columns gives an answer. Only an empty list returns -1.
    int best = -1;
    double best_score = 0.0;
    for (const int column : columns)
        if (const double value = score(column); best < 0 || value > best_score) {
            best = column;
            best_score = value;
        }
    return best;
}

} // namespace

int EnemyAi::standby_column(const BattleUnit& unit, int planned, bool smart)
{
    return best_column(SpawnRules(core_).free_standby_columns(), [&](int column) {
        // The planned column wins among equals: 10 points two columns away count as 9.4, less than
        // 10 on the spot.
        return column_score(unit, column, smart, false) -
               DISTANCE_PENALTY * std::abs(column - planned);
    });
}

int EnemyAi::assault_column(const BattleUnit& unit, const ColumnList& candidates, bool smart)
{
    // Without the smart flag no column is chosen; -1 is also the answer when there are no
    // candidates.
    if (!smart)
        return -1;
    return best_column(candidates, [&](int column) {
        return column_score(unit, column, true, true) -
               DISTANCE_PENALTY * std::abs(column - unit.column);
    });
}

double EnemyAi::column_score(const BattleUnit& unit, int column, bool smart, bool as_field)
{
    const bool skirmish = unit.has_keyword(KeywordId::SKIRMISH);
    const bool blocked = !as_field && !CellRules(core_).cell_open(Side::ENEMY, column);
    // A SKIRMISH unit fights from the rear only when its field cell is blocked, a REAR unit always
    // does. When a field column is scored, as_field rules out both blocking and the rear.
    const bool from_rear =
        !as_field && (unit.has_keyword(KeywordId::REAR) || (skirmish && blocked));
    // A unit that cannot step forward here is as good as lost, so such a column wins only if the
    // others are no better. ASSAULT units get a neutral 0 instead.
    if (blocked && !from_rear)
        return unit.has_keyword(KeywordId::ASSAULT) ? 0.0 : STUCK;

    double score = skirmish && from_rear ? 12.0 : 0.0;
    if (!smart)
        return score + normal_score(unit, column, from_rear);
    // With a reach of 1, column 2 adds up the scores of columns 1, 2 and 3; columns beyond the
    // edge are left out.
    const int reach = unit.has_keyword(KeywordId::KAMAITACHI) ? 1 : 0;
    for (int struck = column - reach; struck <= column + reach; ++struck)
        if (struck >= 0 && struck < core_.columns())
            score += attack_score(unit, struck, from_rear);
    // Each player unit standing in the three columns adds 6, so a place opposite a group attracts
    // the unit, unless it stays in the rear.
    if (!from_rear && unit.has_keyword(KeywordId::EXPLODE))
        for (int near = column - 1; near <= column + 1; ++near)
            if (const BattleUnit* hit = BoardRules(core_).unit_at(Side::PLAYER, near);
                hit && hit->is_standing())
                score += 6.0;
    return score;
}

double EnemyAi::normal_score(const BattleUnit& unit, int column, bool from_rear)
{
    const BattleUnit* target = BoardRules(core_).unit_at(Side::PLAYER, column);
    if (!can_be_struck(target) || target->card->type != CardType::MONSTER)
        return 0.0;
    // A target with STURDY or FULL_COUNTER never counts as a kill here, however hard the blow.
    const bool kills = !target->has_keyword(KeywordId::STURDY) &&
                       !target->has_keyword(KeywordId::FULL_COUNTER) &&
                       damage_to(*target, strike_total(unit)) >= target->current_hp;
    if (kills)
        return 30.0;
    // Asked only when the target survives, since a kill already returned. From the rear no blow
    // back is expected.
    const bool dies = !from_rear && !unit.has_keyword(KeywordId::STURDY) &&
                      damage_to(unit, strike_total(*target)) >= unit.current_hp;
    return dies ? -5.0 : 10.0;
}

double EnemyAi::attack_score(const BattleUnit& unit, int column, bool from_rear)
{
    const BattleUnit* target = BoardRules(core_).unit_at(Side::PLAYER, column);
    if (!can_be_struck(target))
        target = nullptr;
    // Such a unit gains nothing from a guardian or the hero, so an empty column is worth 0 to it.
    if (unit.has_keyword(KeywordId::MONSTER_ONLY))
        return target && target->card->type == CardType::MONSTER
                   ? unit_score(unit, *target, from_rear)
                   : 0.0;
    // With nobody to strike in the column, a guardian elsewhere takes the blow for the hero, so it
    // is scored in his place.
    if (!target)
        target = guardian_of_player();
    return target ? unit_score(unit, *target, from_rear) : hero_score(unit);
}

const BattleUnit* EnemyAi::guardian_of_player()
{
    for (const UnitId id : BoardRules(core_).alive_units(Side::PLAYER))
        if (const BattleUnit& unit = core_.unit(id);
            can_be_struck(&unit) && unit.has_keyword(KeywordId::GUARDIAN))
            return &unit;
    return nullptr;
}

double EnemyAi::hero_score(const BattleUnit& unit) const
{
    const BattleHero& hero = core_.state.player_hero;
    const int power = strike_total(unit);
    // A blow that fells the hero is set far above the 30 points on which other kills are built.
    if (power >= hero.hp)
        return 1000.0;
    // A hero at half HP or less is more tempting. Power 5 against 15 of 30 HP gives 5 * 2.0 + 5 =
    // 15; against 16 HP it gives 5 * 1.2 + 5 = 11.
    return power * (int64_t{hero.hp} * 2 <= hero.max_hp ? 2.0 : 1.2) + 5.0;
}

double EnemyAi::unit_score(const BattleUnit& unit, const BattleUnit& target, bool from_rear) const
{
    const bool sturdy = unit.has_keyword(KeywordId::STURDY);
    const bool reflected = target.has_keyword(KeywordId::FULL_COUNTER);
    const int dealt = reflected ? 0 : damage_to(target, strike_total(unit));
    // SLAYER counts as a kill without enough damage, but neither STURDY nor a reflected blow lets
    // it through.
    const bool kills =
        !target.has_keyword(KeywordId::STURDY) &&
        (dealt >= target.current_hp || (unit.has_keyword(KeywordId::SLAYER) && !reflected));
    const double value = worth(target);
    // A blow that does not kill earns its share of the target's HP: 3 damage against 6 HP gives 5.
    // The max keeps the divisor above 0.
    double score = kills ? 30.0 + value : 10.0 * dealt / std::max(1, target.current_hp);

    // A reflected blow comes back at full strength on top of any COUNTER value, and dying to it
    // costs twice as much.
    const int counter =
        target.keyword_value(KeywordId::COUNTER) + (reflected ? strike_total(unit) : 0);
    if (counter > 0 && !sturdy && damage_to(unit, counter) >= unit.current_hp)
        score -= reflected ? 30.0 : 15.0;
    if (target.card->type != CardType::MONSTER)
        return score;

    const int power_back = strike_total(target);
    // A killed target is not expected to strike back, and a unit in the rear is out of its reach.
    if (!kills && !from_rear) {
        // With FULL_COUNTER the unit takes nothing from the blow back and gains 3 points for each
        // point of it.
        const bool turns_back = unit.has_keyword(KeywordId::FULL_COUNTER);
        const int hit_back = turns_back ? 0 : damage_to(unit, power_back);
        if (hit_back >= unit.current_hp && !sturdy)
            score -= 25.0;
        if (turns_back)
            score += power_back * 3.0;
        if (power_back > 0)
            score += std::max(0, unit.keyword_value(KeywordId::COUNTER)) * 2.0;
    }
    // These two keywords make a surviving target worth half its value on top of the damage share.
    if (!kills && !reflected &&
        (unit.has_keyword(KeywordId::VENOM) || unit.has_keyword(KeywordId::WAR_GOD)))
        score += value * 0.5;
    return score;
}

int EnemyAi::strike_total(const BattleUnit& unit) const
{
    const int power = AttackRules(core_).attack_power(unit);
    // DOUBLE adds half the power, rounded up: 5 becomes 5 + 2 + 1 = 8.
    return unit.has_keyword(KeywordId::DOUBLE) ? capped(int64_t{power} + power / 2 + power % 2)
                                               : power;
}

int EnemyAi::damage_to(const BattleUnit& target, int amount) const
{
    if (amount <= 0 || target.has_keyword(KeywordId::BARRIER))
        return 0;
    // BLOCKER comes off before VULNERABLE doubles: 7 against a blocker of 2 leaves 5, then 10. A
    // blocker larger than the blow leaves 0 rather than healing.
    const int64_t through = std::max(0, amount - target.keyword_value(KeywordId::BLOCKER));
    return capped(target.has_keyword(KeywordId::VULNERABLE) ? through * 2 : through);
}

double EnemyAi::worth(const BattleUnit& unit) const
{
    if (unit.card->type != CardType::MONSTER)
        return unit.current_hp * 0.5;
    // Attack weighs four times as much as HP. Attack power 4, 6 HP and one buff give 8 + 3 + 2 =
    // 13, and an evolved unit counts for more.
    return AttackRules(core_).attack_power(unit) * 2.0 + unit.current_hp * 0.5 +
           unit.evolved * 3.0 + unit.buffs.size() * 2.0;
}

} // namespace battle
