#pragma once

#include "run/shop/shop_config.h"

namespace run {

/// PICK something by its place in the stock, or REROLL the cards.
struct ShopOpen {
    ShopTalk talk = ShopTalk::NONE; // the keeper says something about that …
    std::string line;               // … or this
};
struct RelicOrMoney { // TAKE or SELL
    std::string relic;
    int money = 0;
    bool boxed = false; // out of a box; else a thank-you for a card
};
struct RelicSale { // PICK relics by their places in the run
    int count = 1, money = 0;
};

} // namespace run
