#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace battle {

/// What a character brings into a battle, and what relics and events raise.
enum class Stat : uint8_t {
    MAX_HP,
    INITIAL_DRAW,
    INITIAL_AP,
    AP_GAIN_PER_TURN,
    DRAW_PER_TURN,
    COUNT
};

inline constexpr int STAT_COUNT = int(Stat::COUNT);

/// One number for each stat.
struct StatValues {
    std::array<int, STAT_COUNT> values{};

    int& operator[](Stat stat) { return values[size_t(stat)]; }
    int operator[](Stat stat) const { return values[size_t(stat)]; }
    bool operator==(const StatValues&) const = default;
};

struct PlayerStats {
    int max_hp = 20;
    int initial_draw = 5;
    int initial_ap = 3;
    int ap_gain_per_turn = 1;
    int draw_per_turn = 2;
    StatValues base;
    StatValues bonus;

    static PlayerStats create(const StatValues& base, const StatValues& bonus = {});
    static PlayerStats defaults();

    int value(Stat stat) const;
    /// "+10", "-3", or nothing where no bonus counts.
    std::string bonus_text(Stat stat) const;
};

std::string_view stat_key(Stat stat);
std::optional<Stat> find_stat(std::string_view key);
/// What a character has who sets nothing else.
StatValues default_stats();

} // namespace battle
