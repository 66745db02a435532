#pragma once

#include <string>

namespace run {

/// PICK something by its place in the stock, or REROLL the cards.
struct ShopOpen {
    std::string talk; // of the keeper: a key of the data, or a whole sentence
};
struct RelicOrMoney { // TAKE or SELL
    std::string relic;
    int money = 0;
};
struct RelicSale { // PICK relics by their places in the run
    int count = 1, money = 0;
};

} // namespace run
