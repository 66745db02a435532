#pragma once

#include "base/json.h"
#include "battle/data/effect.h"

namespace battle {

// Small readers that records of all kinds share. `where` names the record in the log.

/// The texts of a list; a text alone counts as a list of one.
std::vector<std::string> read_texts(const Json& value);
std::vector<std::string> read_texts(const Json& record, std::string_view key);

/// Bits of CardKind.
KindMask read_kinds(const std::vector<std::string>& names, std::string_view where);
/// Bits of CardType; unknown names match no card.
uint8_t read_card_types(const std::vector<std::string>& names, std::string_view where);

/// {"bronze": 5, "gold": 1}, in the order of the record.
RarityWeights read_rarity_weights(const Json& table);

/// Red, green and blue, from 0 to 1. Nothing unless the list has all three.
std::optional<std::array<float, 3>> read_rgb(const Json& record, std::string_view key);

/// NOT_GIVEN unless the record holds a number.
int get_given(const Json& record, std::string_view key);

} // namespace battle
