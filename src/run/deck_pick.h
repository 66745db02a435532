#pragma once

#include <string>

namespace run {

/// PICK cards by their places in the deck.
struct DeckPick {
    std::string title, hint, confirm, cancel;
};

} // namespace run
