#pragma once

#include "kit/kit.h"
#include "run/state/run_state.h"
#include "ui/card/card_face.h"

namespace ui {

/// A card as it comes out of a pack: face down at first. Cards that are more than their print says
/// glitter and say so.
class PackCard : public kit::Fluent<PackCard> {
public:
    PackCard(const battle::BattleData& data, const run::DeckEntry& entry, kit::Vec2 size);

    void turn_up();
    /// A band of light runs over it.
    void gleam();
    const battle::CardDef& card() const { return *face_.info().card; }
    const CardInfo& info() const { return face_.info(); }
    /// Raised by its marks.
    battle::Rarity rarity() const { return rarity_; }
    kit::Color light() const; // of its rarity
    /// A gold line around it: it goes into the deck.
    void chosen(bool on);
    /// All there is to know, as markup.
    std::string text() const;

private:
    void shine(const kit::Color& color, bool on);
    std::string marks_text() const;
    void add_badge(const std::string& text, float y, const kit::Color& color);

    const battle::BattleData& data_;
    battle::Rarity rarity_;
    int steps_up_ = 0;
    kit::Panel& halo_; // of chosen cards and the best ones
    kit::Control& back_;
    kit::Control& front_;
    CardFace& face_;
    kit::Panel& frame_;
    bool sparkles_ = false;
};

} // namespace ui
