#pragma once

#include "base/random.h"
#include "run/run_data.h"
#include "run/run_state.h"

#include <string>
#include <vector>

namespace run {

enum class ShopKind : uint8_t { CARD, RELIC, MARK, BOX, BOUNTY, SALE };

/// One thing in the shop, whatever its kind.
struct ShopItem {
    ShopKind kind = ShopKind::CARD;
    std::string id;                 // of the card, relic or mark; of the relic that a box hides
    std::vector<std::string> marks; // on a card
    std::string text;               // what a bounty asks for
    battle::Rarity rarity = battle::Rarity::BRONZE; // asked for by a bounty
    int price = 0;
    int pays = 0;  // money instead of a box's or bounty's relic, or for sold relics
    int count = 0; // relics to sell
    bool sold = false;
};

struct ShopStock {
    std::string type;
    std::vector<ShopItem> items; // cards first
    int reroll_price = 0;
    int rerolls = 0; // left; below 0: any number
    base::Random random;

    bool has_cards() const { return !items.empty() && items[0].kind == ShopKind::CARD; }
    bool can_reroll() const { return has_cards() && rerolls != 0; }
};

/// What shops have and what it costs. It changes no run.
class ShopLogic {
public:
    ShopLogic(const RunData& data, const RunState& state) : data_(data), state_(state) {}

    ShopStock roll_stock(const std::string& type, int seed) const;
    void reroll_cards(ShopStock& stock) const;
    void refresh_box(ShopStock& stock, ShopItem& box) const;
    /// Places of the cards or relics that the player may choose from when buying it.
    std::vector<int> targets(const ShopItem& item) const;
    bool has_targets(const ShopItem& item) const;
    std::vector<std::string> relics_of(battle::Rarity rarity, const ShopStock& stock) const;

private:
    std::vector<ShopItem> roll_cards(const std::string& type, base::Random& random) const;

    const RunData& data_;
    const RunState& state_;
};

} // namespace run
