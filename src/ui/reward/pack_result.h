#pragma once

#include "ui/reward/pack_cards.h"

namespace ui {

/// What became of an opened pack: the sum that was paid, above all else; below it a board on which
/// the kept cards lie between heaps of coins, where the others were.
class PackResult : public kit::Fluent<PackResult> {
public:
    /// Moves the cards where they belong, and hides those that are gone.
    PackResult(PackCards& cards, const run::PackTaken& taken);

    size_t lines() const { return lines_->layout().lines().size(); } // to be read

private:
    class SoldCard;

    void add_sum(int money);
    void add_lines(const std::string& summary, bool paid);
    void turn_to_gold(PackCard& card, const kit::Rect& place, bool paid);
    void add_heap(battle::Rarity rarity, const kit::Rect& place);

    kit::Label* lines_ = nullptr;
};

} // namespace ui
