#pragma once

#include "run/data/pack_config.h"
#include "run/rules/run_core.h"

namespace run {

/// A travelling cook turns cards into dishes that last for the whole run. Each dish is offered
/// once.
class Cooking {
public:
    using Places = std::vector<int>; // in the deck

    explicit Cooking(RunCore& core) : core_(core), menu_(core.data->packs->cooking) {}

    std::vector<Dish> available_dishes() const;
    /// Whether he comes: never before the first legendary card from a pack.
    bool roll_due(base::Random& random) const;
    std::string pick_dish(base::Random& random) const;

    void pass_dish(const std::string& dish_id);
    /// Those that may be the next ingredient.
    Places cards_of(battle::Rarity rarity, const Places& taken = {}) const;
    /// Changes nothing when a card does not fit. `places`: one for each rarity, in their order.
    bool cook(const std::string& dish_id, const Places& places);

private:
    bool has_ingredients() const;
    bool is_over(const std::string& dish_id) const;

    RunCore& core_;
    const Menu& menu_;
};

} // namespace run
