#pragma once

#include "base/json.h"
#include "base/random.h"
#include "battle/data/ids.h"

#include <array>
#include <memory>

namespace battle {

/// Chances and rarities of the chests that killed enemies leave behind.
struct LootChest {
    using ByRarity = std::array<double, size_t(Rarity::COUNT)>;

    bool enabled = false; ///< only with contents
    double base = 5.0;
    double floor_step = 2.0;
    double rarity_step = 10.0;
    double luck_step = 1.0;
    double min = 0.0;
    double max = 100.0;
    ByRarity rarity_weights{};
    ByRarity luck_bias{};
    std::shared_ptr<const Json> record; ///< the contents, opened by the run

    /// Percent.
    double drop_chance(int floor, Rarity enemy_rarity, int luck) const;
    Rarity roll_rarity(int luck, Random& random) const;
};

} // namespace battle
