/*
 * Checks the tables for cards, enemies and characters in this order and names the first that can't
 * serve.
 */
#include "run/rules/data_needs.h"

#include <algorithm>

namespace run {

const char* find_missing_file(const battle::BattleData& data)
{
    const auto& characters = data.cards.characters().all();
    if (data.cards.cards().empty())
        return "data/cards.json";
    if (data.cards.enemies().all().empty())
        return "data/enemies.json";
    // Characters alone aren't enough: one must be selectable and have a starter deck. An empty
    // table fails too.
    if (std::none_of(characters.begin(), characters.end(), [](const battle::Character* character) {
            return character->selectable && !character->starter_decks.empty();
        }))
        return "data/characters.json";
    return nullptr;
}

} // namespace run
