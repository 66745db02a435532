/*
 * Reads the rules of the map from JSON and answers from them what a given floor and row should
 * hold: the type of step, the chance of a rush, the strength of enemies and the boss.
 * MapConfig::read limits many of the values while loading, and the const queries below work on the
 * result without changing it. Rows count from 1 and floors from 0, which is why growth by row uses
 * row - 1 and growth by floor uses the index itself.
 */
#include "run/map/map_config.h"

#include "base/contains.h"
#include "base/hash.h"
#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/record_reading.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

namespace {

/// What the guide may speak of.
const std::initializer_list<std::string_view> ADVICE = {"first", "boss",      "rest",  "low_hp",
                                                        "shop",  "emergency", "elite", "alert",
                                                        "idle",  "reroll",    "poor",  "touch"};

/// A share or a factor: rubbish never reaches a price or an enemy.
double factor(const Json& record, std::string_view key, double fallback)
{
    // The test for finite values is needed because clamp would let NaN through. A value of -2
    // becomes 0 and 5000 becomes 1000, but the fallback is returned as it is.
    const double value = get_real(record, key, fallback);
    return std::isfinite(value) ? std::clamp(value, 0.0, 1000.0) : fallback;
}

std::vector<OfferRow> read_table(const Json& rows)
{
    std::vector<OfferRow> table;
    for (const Json& row : rows) {
        const std::optional<NodeKind> kind = find_node_kind(get_text(row, "kind"));
        if (!kind) {
            base::log_error("MapConfig: an offer without a known kind");
            continue;
        }
        OfferRow offer{.kind = *kind,
                       .chance = factor(row, "chance", 0.0),
                       .always = get_bool(row, "always"),
                       .emergency = get_bool(row, "emergency")};
        const Json* count = find(row, "count");
        // A pair such as [2, 4] gives a range and a single number sets both ends; without a count
        // the defaults of OfferRow stay.
        if (count && count->is_array() && count->size() >= 2) {
            offer.least = as_int((*count)[0]);
            offer.most = as_int((*count)[1]);
        } else if (count)
            offer.least = offer.most = as_int(*count, 1);
        // `most` has to be settled first, as it is the upper bound for `least`. A reversed pair
        // [5, 3] thus ends as 3 to 3, and a count of 0 becomes 1.
        offer.most = std::clamp(offer.most, 1, 20);
        offer.least = std::clamp(offer.least, 1, offer.most);
        table.push_back(offer);
    }
    return table;
}

std::vector<PoolEnemy> read_pool(const Json& rows)
{
    std::vector<PoolEnemy> pool;
    for (const Json& row : rows)
        pool.push_back({.id = get_text(row, "id"),
                        .weight = factor(row, "weight", 1.0),
                        .min_map = get_int(row, "min_map"),
                        .max_map = get_int(row, "max_map", 9999)});
    return pool;
}

EnemyScale read_scale(const Json& record, const std::string& atk, const std::string& hp,
                      double fallback)
{
    return {factor(record, atk, fallback), factor(record, hp, fallback)};
}

} // namespace

// Keeps order and duplicates; an unknown name is logged and left out without losing the others.
std::vector<NodeKind> read_node_kinds(const Json& list)
{
    std::vector<NodeKind> kinds;
    for (const std::string& text : battle::read_texts(list)) {
        if (const std::optional<NodeKind> kind = find_node_kind(text))
            kinds.push_back(*kind);
        else
            base::log_error("MapConfig: unknown node kind '%s'", text);
    }
    return kinds;
}

// Works on a copy, so the shared definition keeps its usual strength. The enemy's own health bars
// grow by scale.hp, whereas hp_mult takes the separate unit_hp_scale.
battle::EnemyDef scaled_enemy(const battle::EnemyDef& usual, EnemyScale scale, double unit_hp_scale)
{
    battle::EnemyDef enemy = usual;
    enemy.atk_mult *= scale.atk;
    enemy.hp_mult *= unit_hp_scale;
    constexpr double MOST = 999'999'999;
    // Rounding could bring a small bar to 0, hence the minimum of 1: a bar of 1 at scale 0.2 stays
    // 1. The upper limit keeps the result within an int. Enemies with hero_hp_fixed keep their
    // bars.
    if (!enemy.hero_hp_fixed)
        for (int& bar : enemy.hp_bars)
            bar = int(std::clamp(std::round(bar * scale.hp), 1.0, MOST));
    return enemy;
}

MapConfig MapConfig::read(const Json& file, const battle::BattleData& data)
{
    MapConfig config;
    config.steps = std::clamp(get_int(file, "steps", 14), 2, 1000);
    config.maps = std::clamp(get_int(file, "maps", 3), 1, 100);
    config.pattern = battle::read_texts(get_list(file, "pattern"));

    const Json& offers = get_object(file, "offers");
    config.first_step = read_node_kinds(get_list(offers, "first_step"));
    config.pre_boss = read_node_kinds(get_list(offers, "pre_boss"));
    config.most_offers = std::max(1, get_int(offers, "max", 5));
    // Accepts only table names that a step can ask for, so the pattern must be read before this.
    // STEP_ENEMY counts without being listed only if the pattern is empty, since step_type() then
    // falls back to it.
    const auto step_type = [&](const std::string& name) {
        const bool known = name == STEP_ENEMY_RUSH || base::contains(config.pattern, name) ||
                           (name == STEP_ENEMY && config.pattern.empty());
        return known ? std::optional(name) : std::nullopt;
    };
    for (const auto& [name, rows] : entries(offers, step_type))
        config.tables[name] = read_table(rows);
    for (const Json& row : get_list(file, "rush"))
        config.rush.push_back({get_int(row, "from_row"), factor(row, "chance", 0.0)});

    const Json& enemies = get_object(file, "enemies");
    config.battle_enemies = read_pool(get_list(enemies, "battle"));
    config.elite_enemies = read_pool(get_list(enemies, "elite"));
    // Each entry stands for one floor and is either a list of candidates or a single id, which is
    // wrapped into a list of one.
    for (const Json& boss : get_list(enemies, "boss"))
        config.bosses.push_back(boss.is_array() ? battle::read_texts(boss)
                                                : std::vector<std::string>{as_text(boss)});

    const Json& difficulty = get_object(file, "difficulty");
    // Growth per floor and row is added, so it defaults to 0; the elite and boss factors are
    // multiplied, so they default to 1. Without this section enemies keep their usual strength.
    config.difficulty = {.per_map = read_scale(difficulty, "atk_per_map", "hp_per_map", 0.0),
                         .per_row = read_scale(difficulty, "atk_per_row", "hp_per_row", 0.0),
                         .elite = read_scale(difficulty, "elite_atk", "elite_hp", 1.0),
                         .boss = read_scale(difficulty, "boss_atk", "boss_hp", 1.0)};

    const Json& reroll = get_object(file, "reroll");
    config.free_rerolls = get_int(reroll, "free", 1);
    config.reroll_price = get_real(reroll, "price", 100.0);
    config.reroll_price_mult = factor(reroll, "price_mult", 2.0);
    config.elite_alert_rate = factor(get_object(file, "elite_alert"), "rate", 1.0);
    config.rest_heal_percent = get_int(get_object(file, "rest"), "heal_percent", 30);
    config.elite_guaranteed_relic =
        get_bool(get_object(file, "reward"), "elite_guaranteed_relic", true);
    config.emergency = EmergencyConfig::read(get_object(file, "emergency"), data);

    const Json& advice = get_object(file, "advice");
    config.advice.low_hp_ratio = get_real(advice, "low_hp_ratio", 0.4);
    config.advice.shop_money = get_int(advice, "shop_money", 100);
    config.advice.elite_hp_ratio = get_real(advice, "elite_hp_ratio", 0.6);
    config.advice.alert_level = get_int(advice, "alert_level", 3);
    config.advice.idle_sec = get_real(advice, "idle_sec", 14.0);
    for (const auto& [key, lines] : entries(get_object(advice, "talk"), ADVICE))
        config.advice.talk[key] = battle::read_texts(lines);
    config.backgrounds = battle::read_texts(get_list(file, "backgrounds"));
    return config;
}

const std::vector<OfferRow>& MapConfig::table(const std::string& name) const
{
    // Static, so that the returned reference stays valid when no table has that name.
    static const std::vector<OfferRow> NONE;
    const auto found = tables.find(name);
    return found == tables.end() ? NONE : found->second;
}

// The order matters on short maps: with 2 steps, row 1 is both the first and the one before the
// boss, and a non-empty pre_boss wins.
std::string MapConfig::step_type(int map_index, int row, int steps) const
{
    if (row >= steps)
        return STEP_BOSS;
    if (row == steps - 1 && !pre_boss.empty())
        return STEP_PRE_BOSS;
    if (row == 1 && map_index == 0 && !first_step.empty())
        return STEP_FIRST;
    // Row 1 takes the first entry and the pattern then repeats: with three entries, row 4 gives 3
    // % 3 = 0, the first again. The max keeps row 0 from becoming a huge index.
    return pattern.empty() ? STEP_ENEMY : pattern[size_t(std::max(0, row - 1)) % pattern.size()];
}

// Uses the entry with the highest from_row that is not beyond `row`, so the list need not be
// sorted. With entries from rows 1 and 8, row 7 still uses the first. Before the earliest entry
// the chance is 0.
double MapConfig::rush_chance(int row) const
{
    const RushRow* last = nullptr;
    for (const RushRow& each : rush)
        if (each.from_row <= row && (!last || each.from_row > last->from_row))
            last = &each;
    return last ? std::clamp(last->chance, 0.0, 1.0) : 0.0;
}

// Growth by floor and row adds up before the factor for the kind multiplies it. With 0.5 hp per
// map, 0.1 per row and a boss factor of 2, floor 1 and row 4 give (1 + 0.5 + 0.3) * 2 = 3.6.
EnemyScale MapConfig::scale(int map_index, int row, NodeKind kind) const
{
    const int rows = std::max(0, row - 1);
    EnemyScale scale{1.0 + difficulty.per_map.atk * map_index + difficulty.per_row.atk * rows,
                     1.0 + difficulty.per_map.hp * map_index + difficulty.per_row.hp * rows};
    const EnemyScale more = kind == NodeKind::ELITE  ? difficulty.elite
                            : kind == NodeKind::BOSS ? difficulty.boss
                                                     : EnemyScale{};
    return {scale.atk * more.atk, scale.hp * more.hp};
}

double MapConfig::unit_hp_scale(int map_index, int row, NodeKind kind, bool growth) const
{
    // At floor 0 and row 1 both growth terms are zero, so without growth only the elite or boss
    // factor remains.
    return growth ? scale(map_index, row, kind).hp : scale(0, 1, kind).hp;
}

std::string MapConfig::boss_id(int map_index, int64_t map_seed) const
{
    if (bosses.empty())
        return {};
    // Floors beyond the end of the list reuse its last entry.
    const auto& choice = bosses[size_t(std::clamp(map_index, 0, int(bosses.size()) - 1))];
    if (choice.size() < 2)
        return choice.empty() ? std::string() : choice[0];
    // Computed from the map seed and the floor instead of drawn from a running generator, so
    // asking again doesn't change the boss.
    return choice[size_t(base::seed_of(map_seed, map_index, "boss")) % choice.size()];
}

} // namespace run
