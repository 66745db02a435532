#pragma once

#include "battle/data/evaluation_config.h"

#include <string>
#include <vector>

namespace battle {

/// What a won battle is scored by.
struct BattleStatistics {
    int turns = 0;
    int overkill = 0;
    int legend_played = 0;
    int evolves = 0;
    int super_evolves = 0;
    int max_cards_turn = 0;
    double hp_ratio = 0.0;
    int final_hp = 0;
    int damage_taken = 0;
    int monsters_played = 0;
    int spells_played = 0;
    int weapons_played = 0;
    int converts = 0;
    int max_hero_hit = 0;
    int ally_deaths = 0;
    double lucky_roll = 1.0;
    std::string enemy_tier = "normal"; // as the enemy's record says
    int floor = 1;
    int shown_floor = 1; // named beside the points
    int game_enders_killed = 0;
};

/// Where a score item counts.
enum class ScoreGroup : uint8_t { TURNS, OVERKILL, BONUS };

struct ScoreItem {
    std::string id;
    ScoreGroup group = ScoreGroup::BONUS;
    std::string label; // both in the player's language
    std::string detail;
    int points = 0;
};

struct Evaluation {
    int score = 0;
    char rank = 'C';
    int bonus_raw = 0;
    int bonus_capped = 0;
    int overkill_raw = 0;
    std::vector<ScoreItem> items;
};

Evaluation evaluate(const BattleStatistics& statistics, const EvaluationConfig& config);
char rank_for(int score, const EvaluationConfig& config);
/// `kind` is the map node's: "battle", "elite", "boss" or "final".
int rank_money(char rank, const std::string& kind, int floor, const EvaluationConfig& config);

} // namespace battle
