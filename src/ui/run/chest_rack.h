#pragma once

#include "battle/data/rarity.h"
#include "kit/kit.h"
#include "run/rules/prize.h"

#include <vector>

namespace ui {

/// Closed chests on a wooden rack, at the right of a screen. One of them is chosen blind; once it
/// is open, the others show what they held.
class ChestRack : public kit::Fluent<ChestRack> {
public:
    kit::Signal<> chosen;        // one, or another one
    kit::Signal<int> pointed_at; // an open one; -1: none any more

    explicit ChestRack(int count);

    int choice() const { return choice_; } // -1: none yet
    /// The chosen one trembles, and its colour tells already what is inside.
    kit::Task<> strain(battle::Rarity rarity);
    /// What was in it rises out of it. All but the chosen one stay darker.
    void open(int index, const run::Prize& prize);
    /// The middle of what the chosen one held.
    kit::Vec2 prize_center() const;

protected:
    void build() override;

private:
    class Chest;
    class Light;

    void choose(int index);

    std::vector<Chest*> chests_;
    Light* light_ = nullptr; // around the chosen one
    int choice_ = -1;
    bool final_ = false;
};

} // namespace ui
