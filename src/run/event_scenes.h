/*
 * Holds the plain data that an event's scenes work with: the choices or prizes to pick from, and
 * results such as a die's face or a card's marks before and after. There is no logic here.
 */
#pragma once

#include "base/json_box.h"

#include <string>
#include <vector>

namespace run {

struct EventOpen { // PICK a choice
    struct Choice {
        std::string text, detail, error;
        bool hidden = false;
    };
    std::string event_id;
    std::vector<Choice> choices;
};
struct EventOffers {
    base::JsonBox offers;
};
struct PrizePick { // lotteries and face-down chests
    std::string title, hint;
    base::JsonBox items;
    bool face_down = false, seen = false;
};
struct DiceRolled {
    int face = 1;
};
struct CardsUpgraded {
    base::JsonBox changes;
};
struct MarksChanged {
    std::string card_id;
    std::vector<std::string> before, after;
};
struct LostItem { // TAKE or nothing
    std::string mark;
    bool seen = false;
};
struct EventOver {};

} // namespace run
