#pragma once

#include "run/shop/shop_config.h"
#include "run/state/shop_stock.h"

namespace run {

class RunCore;
struct RunData;
struct RunState;

/// What shops have and what it costs. It changes no run.
class ShopLogic {
public:
    explicit ShopLogic(const RunCore& core) : core_(core) {}

    ShopStock roll_stock(const std::string& type, int seed) const;
    /// Cards, relics, marks and boxes get cheaper, or dearer below 0; what they cost after a reroll
    /// does not change.
    static void apply_discount(ShopStock& stock, int percent);
    void reroll_cards(ShopStock& stock) const;
    /// A box never hands out what the player came to own since it was filled.
    void refresh_box(ShopStock& stock, ShopItem& box) const;
    /// Relics still on display, those in boxes among them.
    static std::vector<std::string> unsold_relics(const ShopStock& stock);

    /// Places of the cards or relics among which the player chooses when buying it.
    std::vector<int> targets(const ShopItem& item) const;
    bool has_targets(const ShopItem& item) const;

private:
    using Items = std::vector<ShopItem>;
    Items roll_cards(const ShopType& rules, base::Random& random) const;
    void roll_marks_on(Items& cards, ShopType::CardMarks how, base::Random& random) const;
    Items roll_relics(const ShopType& rules, base::Random& random) const;
    Items roll_marks(const ShopType& rules, base::Random& random) const;
    Items roll_boxes(const ShopType& rules, std::vector<std::string> taken,
                     base::Random& random) const;
    std::string roll_box(const ShopType& rules, const std::vector<std::string>& taken,
                         base::Random& random) const;

    const RunCore& core_;
};

} // namespace run
