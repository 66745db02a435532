#pragma once

#include "run/data/bounty.h"

#include <string>
#include <vector>

namespace run {

enum class ShopKind : uint8_t { CARD, RELIC, MARK, BOX, BOUNTY, SALE };

/// One thing in the shop, whatever its kind.
struct ShopItem {
    ShopKind kind = ShopKind::CARD;
    std::string id;                 // of the card, relic or mark; of the relic that a box hides
    std::vector<std::string> marks; // on a card
    Bounty bounty;
    int price = 0;
    int pays = 0;  // money instead of a box's or bounty's relic, or for sold relics
    int count = 0; // relics to sell
    bool sold = false;

    bool operator==(const ShopItem&) const = default;
};

struct ShopStock {
    std::string type;
    std::vector<ShopItem> items; // cards first, each kind together
    int reroll_price = 0;
    int rerolls = 0; // left; below 0: any number
    base::Random random;

    bool has_cards() const { return !items.empty() && items[0].kind == ShopKind::CARD; }
    bool can_reroll() const { return has_cards() && rerolls != 0; }
};

} // namespace run
