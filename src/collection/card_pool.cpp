/*
 * Sorts cards of a class into lists by rarity, or judges a single card for a deck; game changers
 * are turned away in both cases.
 */
#include "collection/card_pool.h"

#include "battle/data/rarity.h"

namespace collection {

CardPool card_pool(const battle::CardDatabase& cards, int class_id, bool with_neutral)
{
    CardPool pool;
    for (const battle::CardDef* card : cards.cards())
        if (card->is_obtainable() && !battle::is_game_changer(card->rarity) &&
            (card->class_id == class_id || (with_neutral && card->class_id == 0)))
            pool[size_t(card->rarity)].push_back(card->id);
    // Sorting by id frees the result from the order in which the database holds its cards.
    for (std::vector<std::string>& ids : pool)
        std::sort(ids.begin(), ids.end());
    return pool;
}

bool fits_deck(const battle::CardDef* card, int class_id)
{
    return card && !card->token && !battle::is_game_changer(card->rarity) &&
           (card->class_id == class_id || card->class_id == 0);
}

} // namespace collection
