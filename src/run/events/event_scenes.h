#pragma once

#include "battle/data/ids.h"
#include "run/rules/prize.h"

#include <string>
#include <vector>

namespace run {

/// PICK a choice by its place in the event. Nothing: leave, where none can be taken.
struct EventOpen {
    struct Choice {
        int index = 0;
        std::string text, detail, error; // with an error it cannot be taken
        bool hidden = false;             // only some runs get to see it
        bool declines = false;
        // Explained under the pointer
        std::vector<Prize> gives;
        bool changes_luck = false;
    };
    std::string event_id;
    std::vector<Choice> choices;
};
/// PICK an offer.
struct EventOffers {
    std::string event_id;
    std::vector<Prize> offers;
    bool seen = false;
};
/// PICK a prize. Face-down ones are opened first; nothing: take the money instead.
struct PrizePick {
    std::string title, hint;
    std::vector<Prize> prizes;
    bool face_down = false;
    bool seen = false;
    std::string decline;
};
/// TAKE the relic or SELL it at once.
struct RewardRelic {
    std::string relic;
    int money = 0;
};
struct DiceRolled {
    enum class Luck : uint8_t { JACKPOT, GOOD, BAD };
    struct Face {
        Luck luck = Luck::GOOD;
        std::string label;
    };
    std::string title, hint;
    std::vector<Face> faces; // six
    int face = 1;
};
struct CardsUpgraded {
    struct Change {
        std::string card_id;
        std::vector<std::string> before, after, lucky; // `lucky` after one more step, or empty
    };
    std::vector<Change> changes;
};
/// Marks pressed onto a card, perhaps drawn by the slot machine first.
struct MarksStamped {
    enum class Reels : uint8_t { NONE, ADD, REPLACE, ALL };
    std::string card_id;
    std::vector<std::string> before, kept, stamped;
    Reels reels = Reels::NONE;
    std::string replaced; // on the first reel of REPLACE
};
/// TAKE what was found, or nothing.
struct LostItem {
    std::vector<std::string> marks; // lying about
    std::string found;
    int cards = 0; // that can take it
    bool seen = false;
};
/// All is done; the player leaves when he likes.
struct EventOver {
    std::string event_id;
};

} // namespace run
