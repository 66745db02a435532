#pragma once

#include <string>
#include <utility>
#include <vector>

namespace battle {

/// Points, ranks and rank money of a won battle.
struct EvaluationConfig {
    int turns_max = 40;
    int full_until_turn = 3;
    int penalty_per_turn = 5;
    int overkill_max = 30;
    int points_per_damage = 1;
    int bonus_max = 0; // 0 or less: no cap

    /// One row of the bonus table; each bonus reads the numbers that it needs.
    struct Bonus {
        int points = 0;
        int max = 0;
        int limit = 0; // cards, damage or HP from which it counts
    };
    Bonus legend_played{3, 9, 0};
    Bonus evolve{2, 6, 0};
    Bonus super_evolve{4, 8, 0};
    Bonus combo{1, 5, 3};
    Bonus hp_remain{0, 8, 0};
    Bonus beaten{30, 0, 10};
    Bonus no_damage{15, 0, 0};
    Bonus critical{10, 0, 5};
    Bonus last_gasp{10, 0, 1};
    Bonus wizard{10, 0, 0};
    Bonus brute{8, 0, 0};
    Bonus no_convert{8, 0, 0};
    Bonus weapon_master{6, 0, 3};
    Bonus big_hit{8, 0, 10};
    Bonus all_alive{6, 0, 0};
    Bonus exact_kill{6, 0, 0};
    Bonus game_ender{30, 0, 0};
    Bonus lucky{100, 0, 0};
    double lucky_chance = 0.01;

    std::vector<std::pair<std::string, int>> enemy_tier; // points by reward tier
    std::vector<std::pair<std::string, int>> floor;      // points by floor number

    int rank_s_from = 110;
    int rank_a_from = 80;
    int rank_b_from = 55;
    std::vector<std::pair<std::string, int>> rank_money;         // by rank letter
    std::vector<std::pair<std::string, double>> rank_money_tier; // by kind of battle
};

} // namespace battle
