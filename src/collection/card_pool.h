#pragma once

#include "battle/data/card_database.h"
#include "battle/data/rarity.h"

namespace collection {

using battle::ByRarity;
using battle::Rarity;

/// Cards that a player may get, by rarity and in the order of their ids.
using CardPool = ByRarity<std::vector<std::string>>;

/// Those of the class; no tokens, no cards of enemies, no game changers.
CardPool card_pool(const battle::CardDatabase& cards, int class_id, bool with_neutral = false);

/// Whether players may put the card into a deck of the class.
bool fits_deck(const battle::CardDef* card, int class_id);

} // namespace collection
