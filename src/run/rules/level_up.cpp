/*
 * Finds out what has grown when a run reaches a floor: cards of the deck with a new level, and the
 * special move if its level rose since the floor before.
 */
#include "run/rules/level_up.h"

#include "run/rules/run_rules.h"

#include <algorithm>

namespace run {

std::vector<std::string> LevelUp::sync_cards(int floor_no)
{
    const std::vector<DeckEntry>& deck = core_.state.deck;
    std::vector<std::string> risen;
    // The order of the conditions matters: `see_unlock` comes before the look into the deck, so
    // that levels of cards outside the deck are booked as well. Level 1 is never booked.
    for (const battle::CardDef* card : core_.data->battle->cards.cards())
        if (const int level = card->level_at_floor(floor_no);
            level >= 2 && RunRules(core_).see_unlock(card->id, level) &&
            std::any_of(deck.begin(), deck.end(),
                        [&](const DeckEntry& entry) { return entry.card_id == card->id; }))
            risen.push_back(card->id);
    return risen;
}

FloorCleared LevelUp::collect(int floor_no)
{
    FloorCleared cleared{.risen_cards = sync_cards(floor_no)};
    if (const battle::Character* hero = core_.hero()) {
        const battle::SpecialMove* before = hero->special(core_.state.special_id, floor_no - 1);
        const battle::SpecialMove* after = hero->special(core_.state.special_id, floor_no);
        // Without a move on either floor nothing is reported.
        if (after && before && after->level > before->level)
            cleared.special_level = after->level;
    }
    return cleared;
}

} // namespace run
