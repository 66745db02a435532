/*
 * Builds an EvaluationConfig from a JSON record of scoring rules. It starts from the struct's
 * built-in numbers and passes them to the readers as fallbacks, so a record needs to name just
 * what differs. The uniform bonuses go through the BONUSES table, which ties a JSON key to a
 * member of the config. Numbers that don't fit that pattern, such as the lucky chance and the
 * lists by tier, floor and rank, are read one by one.
 */
#include "battle/data/evaluation_config.h"

#include "base/key_watch.h"
#include "battle/data/readers.h"

#include <nlohmann/json.hpp>

namespace battle {

namespace {

/// Which bonus a record fills, and by which name it calls its points and its limit.
struct BonusRow {
    // Also the name of the object under "bonus" that holds this row's numbers.
    const char* key;
    EvaluationConfig::Bonus EvaluationConfig::*bonus;
    // These names apply to rows that stop after the member pointer. Initialisers are positional,
    // so a row that renames just the limit must still spell out "points".
    const char* points = "points";
    const char* limit = "min";
};

// Shared by the points per enemy tier and the money factors, so a new name here is accepted in
// both.
const std::initializer_list<std::string_view> TIERS{"normal", "battle", "elite", "boss", "final"};

constexpr BonusRow BONUSES[] = {
    {"legend_played", &EvaluationConfig::legend_played},
    {"evolve", &EvaluationConfig::evolve},
    {"super_evolve", &EvaluationConfig::super_evolve},
    {"combo", &EvaluationConfig::combo, "points_per_card", "min_cards"},
    {"hp_remain", &EvaluationConfig::hp_remain},
    {"beaten", &EvaluationConfig::beaten, "points", "damage_at_least"},
    {"no_damage", &EvaluationConfig::no_damage},
    {"critical", &EvaluationConfig::critical, "points", "hp_at_most"},
    {"last_gasp", &EvaluationConfig::last_gasp, "points", "hp"},
    {"wizard", &EvaluationConfig::wizard},
    {"brute", &EvaluationConfig::brute},
    {"no_convert", &EvaluationConfig::no_convert},
    {"weapon_master", &EvaluationConfig::weapon_master},
    {"big_hit", &EvaluationConfig::big_hit},
    {"all_alive", &EvaluationConfig::all_alive},
    {"exact_kill", &EvaluationConfig::exact_kill},
    {"game_ender", &EvaluationConfig::game_ender},
    {"lucky", &EvaluationConfig::lucky},
};

} // namespace

EvaluationConfig read_evaluation(const Json& record)
{
    EvaluationConfig config;
    const Json& turns = get_object(record, "turns");
    config.turns_max = get_int(turns, "max", config.turns_max);
    config.full_until_turn = get_int(turns, "full_until_turn", config.full_until_turn);
    config.penalty_per_turn = get_int(turns, "penalty_per_turn", config.penalty_per_turn);
    const Json& overkill = get_object(record, "overkill");
    config.overkill_max = get_int(overkill, "max", config.overkill_max);
    config.points_per_damage = get_int(overkill, "points_per_damage", config.points_per_damage);

    const Json& bonuses = get_object(record, "bonus");
    config.bonus_max = get_int(bonuses, "max");
    for (const BonusRow& row : BONUSES) {
        const Json& values = get_object(bonuses, row.key);
        // A reference into config, so the three reads below change the result itself. For "combo"
        // without "min_cards", limit falls back to its present 3, while "points_per_card": 2
        // replaces the 1.
        EvaluationConfig::Bonus& bonus = config.*row.bonus;
        bonus.points = get_int(values, row.points, bonus.points);
        bonus.max = get_int(values, "max", bonus.max);
        bonus.limit = get_int(values, row.limit, bonus.limit);
    }
    // The table has already read the integers of "lucky"; its chance is a fraction, which a Bonus
    // can't hold.
    config.lucky_chance = get_real(get_object(bonuses, "lucky"), "chance", config.lucky_chance);
    // These lists have no built-in rows: what entries() yields is all they get, appended in that
    // order.
    for (const auto& [tier, points] : entries(get_object(bonuses, "enemy_tier"), TIERS))
        config.enemy_tier.emplace_back(tier, as_int(points));
    for (const auto& [floor, points] : entries(get_object(bonuses, "floor"), {"1", "2", "3"}))
        config.floor.emplace_back(floor, as_int(points));

    config.rank_s_from = get_int(record, "rank_s_from", config.rank_s_from);
    config.rank_a_from = get_int(record, "rank_a_from", config.rank_a_from);
    config.rank_b_from = get_int(record, "rank_b_from", config.rank_b_from);
    // C has money but no threshold of its own, unlike S, A and B above.
    for (const auto& [rank, money] :
         entries(get_object(record, "rank_money"), {"S", "A", "B", "C"}))
        config.rank_money.emplace_back(rank, as_int(money));
    for (const auto& [kind, factor] : entries(get_object(record, "rank_money_tier"), TIERS))
        config.rank_money_tier.emplace_back(kind, as_real(factor));
    return config;
}

} // namespace battle
