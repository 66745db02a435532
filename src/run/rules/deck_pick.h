#pragma once

#include <string>

namespace run {

/// PICK cards by their places in the deck.
struct DeckPick {
    std::string title, hint, confirm, cancel;
    std::string confirm_card; // instead of `confirm`: a text with %s for the chosen card's name
    bool gives_away = false;  // the cards leave the deck
};

} // namespace run
