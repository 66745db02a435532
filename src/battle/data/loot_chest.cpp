/*
 * Reads the loot chest settings from JSON, then uses them to work out the chance of a drop and the
 * rarity of a chest. read_loot_chest fills the settings and the prizes by rarity; drop_chance and
 * roll_rarity only read them.
 */
#include "battle/data/loot_chest.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/rarity.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"

#include <algorithm>

namespace battle {

// Floor 1 and anything below add no floor step, while floor 3 adds two. The lower bound is applied
// last, so `min` wins if it is set above `max`.
double LootChest::drop_chance(int floor, Rarity enemy_rarity, int luck) const
{
    const double chance = base + floor_step * std::max(0, floor - 1) +
                          rarity_step * int(enemy_rarity) + luck_step * luck;
    return std::max(min, std::min(max, chance));
}

Rarity LootChest::roll_rarity(int luck, Random& random) const
{
    ByRarity<double> weights{};
    // Luck scales each weight by its bias: weight 10 with bias 0.5 and luck 2 becomes 20. A
    // negative bias can push the factor below 0, so the result is cut off there. Rarities after
    // LEGEND keep weight 0.
    for (size_t i = 0; i <= size_t(Rarity::LEGEND); ++i)
        weights[i] = std::max(0.0, rarity_weights[i] * (1.0 + luck_bias[i] * luck));
    const int picked = pick_weighted(weights, random);
    return picked < 0 ? Rarity::BRONZE : Rarity(picked);
}

namespace {

/// In the order of ChestKind.
constexpr std::string_view KINDS[] = {
    "",     "money",   "max_hp",     "heal",         "arts",    "arts_full", "next_barrier",
    "luck", "next_ap", "initial_ap", "initial_draw", "card_hp", "card_atk",  "card_cost"};

ChestPrize read_prize(const Json& record)
{
    const std::string name = get_text(record, "kind");
    // The position in KINDS becomes the ChestKind, so both must keep the same order. The empty
    // first entry would match a missing kind, hence the extra check for an empty name.
    const auto* const kind = std::find(std::begin(KINDS), std::end(KINDS), name);
    if (kind == std::end(KINDS) || name.empty()) {
        log_error("loot_chest.json: unknown kind '%s'", name);
        return {};
    }
    std::vector<std::string> targets = read_texts(record, "targets");
    if (targets.empty())
        targets = {"monster", "object"};
    return {.kind = ChestKind(kind - std::begin(KINDS)),
            .weight = std::max(0., get_real(record, "weight", 1)),
            .value = get_int(record, "value", 1),
            .min = get_int(record, "min"),
            .max = get_int(record, "max"),
            .targets = read_kinds(targets, "loot_chest.json")};
}

} // namespace

LootChest read_loot_chest(const Json& record)
{
    LootChest chest;
    // A chest without contents counts as disabled whatever its flag says.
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
    for (const auto& [rarity, prizes] : entries(get_object(record, "contents"), find_rarity))
        for (const Json& prize : prizes)
            chest.contents[size_t(rarity)].push_back(read_prize(prize));
    return chest;
}

} // namespace battle
