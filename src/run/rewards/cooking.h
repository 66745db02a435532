#pragma once

#include "run/rules/run_core.h"

namespace run {

struct Dish {
    std::string id, name;
    std::string label;  ///< its name in the cook's words
    std::string text;   ///< what it does
    std::string result; ///< the same once eaten
    std::string stat;   ///< "max_hp", or one of the player's others
    int value = 0;
    std::string image;
};

/// What the cook has and says.
class Menu {
public:
    explicit Menu(const RunData& data);

    std::string title() const;
    std::string line(const Dish& dish) const;
    std::string thanks_line() const;
    std::string background() const;

    /// One card of each goes into the pot.
    std::vector<battle::Rarity> rarities() const;
    Dish dish(const std::string& id) const; ///< without an id: unknown

protected:
    const Json& config_;
};

/// A travelling cook turns cards into dishes that last for the whole run. Each dish is offered
/// once.
class Cooking : public Menu {
public:
    using Places = std::vector<int>; ///< in the deck

    explicit Cooking(RunCore& core) : Menu(*core.data), core_(core) {}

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
};

} // namespace run
