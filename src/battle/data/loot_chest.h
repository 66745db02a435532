#pragma once

#include "base/json.h"
#include "base/random.h"
#include "battle/data/rarity.h"

#include <vector>

namespace battle {

enum class ChestKind : uint8_t {
    NONE,
    MONEY,
    MAX_HP,
    HEAL,
    ARTS,
    ARTS_FULL,
    NEXT_BARRIER,
    LUCK,
    NEXT_AP,
    INITIAL_AP,
    INITIAL_DRAW,
    CARD_HP,
    CARD_ATK,
    CARD_COST
};

/// Something that a chest may hold.
struct ChestPrize {
    ChestKind kind = ChestKind::NONE;
    double weight = 1;
    int value = 1;
    int min = 0, max = 0; // for amounts that are drawn
    uint8_t targets = 0;  // bits of CardKind, for what makes a card stronger
};

/// The chests that killed enemies leave behind; the run opens them.
struct LootChest {
    bool enabled = false; // only with contents
    double base = 5.0;
    double floor_step = 2.0;
    double rarity_step = 10.0;
    double luck_step = 1.0;
    double min = 0.0;
    double max = 100.0;
    ByRarity<double> rarity_weights{};
    ByRarity<double> luck_bias{};
    ByRarity<std::vector<ChestPrize>> contents;

    /// Percent.
    double drop_chance(int floor, Rarity enemy_rarity, int luck) const;
    Rarity roll_rarity(int luck, Random& random) const;
};

} // namespace battle
