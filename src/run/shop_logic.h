#pragma once

#include "base/json_box.h"
#include "base/random.h"

#include <string>
#include <vector>

namespace run {

class RunCore;
struct RunData;
struct RunState;

enum class ShopKind : uint8_t { CARD, RELIC, MARK, BOX, BOUNTY, SALE };

/// One thing in the shop, whatever its kind.
struct ShopItem {
    ShopKind kind = ShopKind::CARD;
    std::string id;                 // of the card, relic or mark; of the relic that a box hides
    std::vector<std::string> marks; // on a card
    base::JsonBox bounty;           // what is asked for and given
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

/// What shops have and what it costs. It changes no run.
class ShopLogic {
public:
    explicit ShopLogic(const RunCore& core) : core_(core) {}

    ShopStock roll_stock(const std::string& type, int seed) const;
    /// Cards, relics, marks and boxes get cheaper; what they cost after a reroll does not.
    static void apply_discount(ShopStock& stock, int percent);
    void reroll_cards(ShopStock& stock) const;
    /// A box never hands out what the player came to own since it was filled.
    void refresh_box(ShopStock& stock, ShopItem& box) const;
    /// Relics still on display, those in boxes among them.
    static std::vector<std::string> unsold_relics(const ShopStock& stock);
    /// The rarity that colours a poster.
    static std::string bounty_rarity(const Json& bounty);

    /// Places of the cards or relics among which the player chooses when buying it.
    std::vector<int> targets(const ShopItem& item) const;
    bool has_targets(const ShopItem& item) const;

private:
    using Items = std::vector<ShopItem>;
    Items roll_cards(const Json& rule, base::Random& random) const;
    void roll_marks_on(Items& cards, const std::string& how, base::Random& random) const;
    Items roll_relics(const Json& rule, base::Random& random) const;
    Items shop_marks(const Json& rule, base::Random& random) const;
    Items roll_boxes(const Json& rule, std::vector<std::string> taken, base::Random& random) const;
    std::string roll_box(const Json& rule, const std::vector<std::string>& taken,
                         base::Random& random) const;

    const RunCore& core_;
};

} // namespace run
