#pragma once

#include "run/rewards/reward_scenes.h"
#include "ui/reward/pack_card.h"

namespace ui {

/// The cards of an opened pack side by side, with room for what is said and done below them.
class PackCards : public kit::Fluent<PackCards> {
public:
    /// `one`: the player may only take one.
    PackCards(const battle::BattleData& data, const run::PackOpen& pack, bool one);

    size_t size() const { return cards_.size(); }
    PackCard& operator[](size_t card) const { return *cards_[card]; }
    auto begin() const { return cards_.begin(); }
    auto end() const { return cards_.end(); }

    kit::Vec2 tile() const { return tile_; }
    kit::Vec2 slot(size_t card) const; // its upper left corner
    kit::Vec2 center(size_t card) const { return slot(card) + tile_ / 2; }
    /// The finest card stands out a little.
    float rest_scale(const PackCard& card) const;

    kit::Rect text_room(size_t card) const;
    std::string text_below(size_t card) const;
    float button_row() const { return button_row_; } // its upper edge

private:
    void add_cards(const battle::BattleData& data, const std::vector<run::DeckEntry>& cards);
    bool texts_fit() const;

    std::vector<std::string> warnings_;
    std::vector<PackCard*> cards_;
    kit::Vec2 tile_;
    float gap_;
    float button_row_;
};

} // namespace ui
