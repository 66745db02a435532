#pragma once

#include "battle/data/ids.h"
#include "run/rules/prize.h"

#include <string>
#include <vector>

namespace ui {

/// What there is to say about something that can be won.
struct PrizeText {
    battle::Rarity rarity = battle::Rarity::BRONZE;
    std::string kind, name, text;
};
PrizeText describe(const run::Prize& prize);
/// Their cards, and those that their relics speak of; each once.
std::vector<std::string> cards_to_see(const std::vector<run::Prize>& prizes);

/// "遺物・ゴールド"; money has no rarity.
std::string prize_rank(const run::Prize& prize);

} // namespace ui
