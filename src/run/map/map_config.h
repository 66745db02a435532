#pragma once

#include "run/map/emergency_quest.h"
#include "run/map/run_map.h"

#include <map>
#include <utility>

namespace run {

/// One line of an offer table.
struct OfferRow {
    NodeKind kind = NodeKind::BATTLE;
    double chance = 0.0;
    bool always = false; // never rolled, never dropped
    int least = 1, most = 1;
    bool emergency = false;
};
struct RushRow {
    int from_row = 0;
    double chance = 0.0;
};
/// An enemy that may be met on some of the floors.
struct PoolEnemy {
    std::string id;
    double weight = 1.0;
    int min_map = 0, max_map = 9999;

    bool on_map(int map_index) const { return min_map <= map_index && map_index <= max_map; }
};
struct EnemyScale {
    double atk = 1.0, hp = 1.0;
};

/// An enemy as it stands at a node.
battle::EnemyDef scaled_enemy(const battle::EnemyDef& usual, EnemyScale scale,
                              double unit_hp_scale);

/// Unknown ones are logged and left out.
std::vector<NodeKind> read_node_kinds(const Json& list);

/// data/map.json: how floors are made.
struct MapConfig {
    static constexpr const char* STEP_ENEMY = "enemy";
    static constexpr const char* STEP_EVENT = "event";
    static constexpr const char* STEP_FIRST = "first";
    static constexpr const char* STEP_PRE_BOSS = "pre_boss";
    static constexpr const char* STEP_BOSS = "boss";
    static constexpr const char* STEP_ENEMY_RUSH = "enemy_rush"; // only a table

    int steps = 14;
    int maps = 3; // regular floors; the god's floor follows
    std::vector<std::string> pattern;
    std::vector<NodeKind> first_step, pre_boss;
    int most_offers = 5;
    std::map<std::string, std::vector<OfferRow>> tables; // by step type
    std::vector<RushRow> rush;

    std::vector<PoolEnemy> battle_enemies, elite_enemies;
    std::vector<std::vector<std::string>> bosses; // by floor; one of each list

    struct Difficulty {
        EnemyScale per_map{0, 0}, per_row{0, 0};
        EnemyScale elite, boss;
    } difficulty;

    int free_rerolls = 1;
    double reroll_price = 100.0, reroll_price_mult = 2.0;
    double elite_alert_rate = 1.0;
    int rest_heal_percent = 30;
    bool elite_guaranteed_relic = true;
    EmergencyConfig emergency;

    struct Advice {
        double low_hp_ratio = 0.4;
        int shop_money = 100;
        double elite_hp_ratio = 0.6;
        int alert_level = 3;
        double idle_sec = 14.0;
        std::map<std::string, std::vector<std::string>> talk;
    } advice;
    std::vector<std::string> backgrounds; // pictures by floor

    static MapConfig read(const Json& file, const battle::BattleData& data);

    bool is_god_floor(int map_index) const { return map_index >= maps; }
    /// Empty for a table that the file lacks.
    const std::vector<OfferRow>& table(const std::string& name) const;
    std::string step_type(int map_index, int row, int steps) const;
    double rush_chance(int row) const;
    EnemyScale scale(int map_index, int row, NodeKind kind) const;
    /// Units keep the HP of the first floor unless a contract lets them grow.
    double unit_hp_scale(int map_index, int row, NodeKind kind, bool growth) const;
    /// The same for a map from its first step on, so that it can be named early.
    std::string boss_id(int map_index, int64_t map_seed) const;
};

} // namespace run
