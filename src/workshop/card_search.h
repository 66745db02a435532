#pragma once

#include "battle/data/card_def.h"
#include "kit/drawing/color.h"

#include <string>
#include <vector>

namespace workshop {

/// Cards whose ids begin so, and whose id or name has the words in it; by id.
std::vector<const battle::CardDef*> find_cards(const std::string& beginning,
                                               const std::string& words);
/// That of its rarity, bright enough to read.
kit::Color line_color(const battle::CardDef& card);

} // namespace workshop
