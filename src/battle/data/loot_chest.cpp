#include "battle/data/loot_chest.h"

#include "battle/data/rarity.h"
#include "battle/data/readers.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

double LootChest::drop_chance(int floor, Rarity enemy_rarity, int luck) const
{
    const double chance = base + floor_step * std::max(0, floor - 1) +
                          rarity_step * int(enemy_rarity) + luck_step * luck;
    return std::max(min, std::min(max, chance));
}

Rarity LootChest::roll_rarity(int luck, Random& random) const
{
    ByRarity weights{};
    for (size_t i = 0; i <= size_t(Rarity::LEGEND); ++i)
        weights[i] = std::max(0.0, rarity_weights[i] * (1.0 + luck_bias[i] * luck));
    const int picked = pick_weighted(weights, random);
    return picked < 0 ? Rarity::BRONZE : Rarity(picked);
}

LootChest read_loot_chest(const Json& record)
{
    LootChest chest;
    chest.enabled = get_bool(record, "enabled") && !get_object(record, "contents").empty();
    const Json& drop = get_object(record, "drop");
    chest.base = get_real(drop, "base", chest.base);
    chest.floor_step = get_real(drop, "floor_step", chest.floor_step);
    chest.rarity_step = get_real(drop, "rarity_step", chest.rarity_step);
    chest.luck_step = get_real(drop, "luck_step", chest.luck_step);
    chest.min = get_real(drop, "min", chest.min);
    chest.max = get_real(drop, "max", chest.max);
    for (size_t i = 0; i < size_t(Rarity::COUNT); ++i) {
        chest.rarity_weights[i] = get_real(get_object(record, "rarity_weights"), Rarity_names[i]);
        chest.luck_bias[i] = get_real(get_object(record, "luck_bias"), Rarity_names[i]);
    }
    chest.record = std::make_shared<const Json>(record);
    return chest;
}

} // namespace battle
