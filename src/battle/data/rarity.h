#pragma once

#include "battle/data/ids.h"

#include <array>
#include <optional>
#include <string>

namespace battle {

/// From this rarity on, a card is played with special effects and sounds.
inline constexpr Rarity SPECIAL_FROM = Rarity::GOLD;

/// Red, green and blue, two hexadecimal digits each.
using ColorCode = uint32_t;

template <class Value> using ByRarity = std::array<Value, size_t(Rarity::COUNT)>;

std::optional<Rarity> find_rarity(std::string_view text);
/// Reads the letters of older data, too; anything else is bronze.
Rarity normalized_rarity(std::string_view text);

std::string rarity_name(Rarity rarity);
ColorCode rarity_color(Rarity rarity);
/// "#ffd966"; the fallback for any other text.
ColorCode parse_color(std::string_view text, ColorCode fallback);

/// Where a draw that wanted one rarity looks for something to give: there, then ever lower, then
/// ever higher.
ByRarity<Rarity> search_order(Rarity wanted);

constexpr bool is_game_changer(Rarity rarity)
{
    return rarity == Rarity::BALANCE_BREAKER;
}
constexpr bool is_special(Rarity rarity)
{
    return rarity >= SPECIAL_FROM;
}

} // namespace battle
