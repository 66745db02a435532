/*
 * Turns a character's base stats and bonuses into the numbers a battle uses. One table holds the
 * key, usual value, limits and target field of each stat, and the functions here work by walking
 * or indexing it. A new stat thus needs a table row, an enum entry and a field.
 */
#include "battle/data/player_stats.h"

#include "base/format.h"
#include "base/log.h"
#include "base/number.h"

#include <algorithm>
#include <limits>

namespace battle {

namespace {

struct StatRow {
    std::string_view key;
    int usual;
    int lowest;
    int PlayerStats::*value;
    int highest = std::numeric_limits<int>::max();
};

constexpr int MOST_DRAWN = 100; // more than any deck holds

// Rows must follow the order of Stat, which serves as the index; the assertion below checks only
// their count.
constexpr StatRow STATS[] = {
    {"max_hp", 20, 1, &PlayerStats::max_hp},
    {"initial_draw", 5, 0, &PlayerStats::initial_draw, MOST_DRAWN},
    {"initial_ap", 3, 0, &PlayerStats::initial_ap},
    {"ap_gain_per_turn", 1, 0, &PlayerStats::ap_gain_per_turn},
    {"draw_per_turn", 2, 0, &PlayerStats::draw_per_turn, MOST_DRAWN},
};
static_assert(std::size(STATS) == STAT_COUNT);

} // namespace

std::string_view stat_key(Stat stat)
{
    return STATS[size_t(stat)].key;
}

std::optional<Stat> find_stat(std::string_view key)
{
    for (int i = 0; i < STAT_COUNT; ++i)
        if (STATS[i].key == key)
            return Stat(i);
    return std::nullopt;
}

StatValues default_stats()
{
    StatValues stats;
    for (int i = 0; i < STAT_COUNT; ++i)
        stats[Stat(i)] = STATS[i].usual;
    return stats;
}

// Adds in 64 bits so that large bonuses can't overflow, then applies the limits. A max_hp of 20
// with a bonus of -30 comes to -10 and ends as 1. The raw base and bonus are kept beside the
// result.
PlayerStats PlayerStats::create(const StatValues& base, const StatValues& bonus)
{
    PlayerStats stats;
    stats.base = base;
    stats.bonus = bonus;
    for (int i = 0; i < STAT_COUNT; ++i)
        stats.*STATS[i].value = std::clamp(saturate(int64_t(base[Stat(i)]) + bonus[Stat(i)]),
                                           STATS[i].lowest, STATS[i].highest);
    return stats;
}

PlayerStats PlayerStats::defaults()
{
    return create(default_stats());
}

int PlayerStats::value(Stat stat) const
{
    return this->*STATS[size_t(stat)].value;
}

// Shows what the bonus really changed after the limits: an initial_draw of 5 with a bonus of -8
// stops at 0 and reads "-5".
std::string PlayerStats::bonus_text(Stat stat) const
{
    const int64_t gained = int64_t(value(stat)) - base[stat];
    return gained == 0 ? std::string() : format("%+d", gained);
}

} // namespace battle
