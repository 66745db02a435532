#pragma once

#include <string>
#include <vector>

namespace run {

struct RewardRow { // PICK a pack that is still closed
    bool first = false;
    std::vector<std::string> packs;
};
struct PackOpen { // PICK the cards to keep; the rest is sold
    std::string pack_id, omen;
    std::vector<std::string> cards;
    std::vector<std::vector<std::string>> marks;
};
struct PackTaken {
    std::vector<int> kept;
    int money = 0;
};
struct SlotRolled { // TAKE, REROLL or nothing
    std::string mark;
    bool strong = false;
};
struct CookVisit { // TAKE or nothing
    std::string dish;
};
struct DishCooked {
    std::string dish;
};
struct RelicModes {}; // PICK
struct RelicChoice {  // PICK
    std::vector<std::string> relics;
};
struct MarkChoice { // PICK or nothing
    std::vector<std::string> marks;
};
struct ChestKinds {};
struct ChestsClosed {
    int count = 0;
};
struct ChestsOpened {
    std::vector<std::string> items;
    int chosen = 0;
};

} // namespace run
