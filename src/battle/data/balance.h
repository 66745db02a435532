#pragma once

#include "base/json.h"
#include "battle/data/effect.h"
#include "battle/data/keyword_map.h"

#include <array>

namespace battle {

/// Game enders: the enemies that end a battle which drags on.
struct EnderWave {
    enum class Kind : uint8_t { COUNT, FILL, REFILL };
    Kind kind = Kind::COUNT; // that many, every empty cell once, or every empty cell each turn
    int count = 1;
};
struct EnderKeyword {
    KeywordId keyword = KeywordId::NONE;
    int weight = 1;
    int value_low = 1;
    int value_high = 1; // drawn between the two when they differ
    bool draws_value = false;
};
struct GameEnderRules {
    bool enabled = false; // only with a card and at least one wave
    CardId card = CardId::NONE;
    int turn = 12;
    std::array<int, size_t(RewardTier::COUNT)> tier_turn_add{};
    int after_clear = 1;
    int warn_turns = 2;
    std::vector<EnderWave> waves;
    int wave_atk = 0;
    int wave_hp = 0;
    KeywordMap always_keywords;
    std::vector<EnderKeyword> keyword_pool;
    int kill_money = 0;
};

/// The battle's tuning values.
struct Balance {
    int board_columns = 5;
    int ap_gain_per_convert = 1;
    int hand_max = 10;
    int evolve_cost_ap = 2;
    int evolve_atk_bonus = 2;
    int sp_evolve_cost_ap = 2;
    int sp_evolve_atk_bonus = 2;
    int sp_evolve_hp_bonus = 0;
    int turn_limit = 30;
    int chain_depth_limit = 10;
    int max_ap = 9999;
    int restore_turn_damage = 0;
    int rear_shift_fails = 3;

    struct Fatigue {
        bool enabled = false;
        int start = 1;
        int step = 1;
    } fatigue;

    GameEnderRules game_ender;
    std::array<int, size_t(RewardTier::COUNT)> enemy_money{}; // dropped by each enemy

    /// Several kills in one turn. Off without any key.
    struct KillCombo {
        bool enabled = false;
        int from = 2;
        int max_steps = 4;
        int money_percent = 0;
        int chest_percent = 0;
    } kill_combo;

    struct ApTurnBoost {
        std::vector<int> turns;
        int repeat_every = 0;
    } ap_turn_boost;

    struct SpecialGauge {
        int max = 100;
        int kill_points = 5;
        double hold_sec = 0.8; // how long the deck is held down to fire the move
        double tap_sec = 0.25; // a shorter press is a tap
    } special_gauge;

    int ap_turn_boost_for(int turn) const;
    int kill_combo_step(int kills) const;
};

} // namespace battle
