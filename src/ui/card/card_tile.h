#pragma once

#include "ui/card/card_face.h"

namespace kit {
class Label;
class Panel;
} // namespace kit

namespace ui {

/// A small card as lists of cards show it, with a note in its corner: how many there are, that it
/// is new, what it costs.
class CardTile : public kit::Fluent<CardTile> {
public:
    static constexpr kit::Vec2 SIZE{104, 140};

    /// A count of 0 shows no note.
    explicit CardTile(const battle::CardDef& card, int count = 1, kit::Vec2 size = SIZE);

    CardTile& set_badge(std::string text, const kit::Color& color = kit::WHITE);
    /// In its finest print, whatever the player has chosen.
    CardTile& set_premium();

    CardFace& face() { return face_; }
    const battle::CardDef& card() const { return *face_.info().card; }
    int count() const { return count_; }

    /// Beside a list of cards: plain text, with what the card's keywords mean.
    static std::string detail_text(const battle::CardDef& card, const battle::MarkList& marks = {});

private:
    kit::Panel& panel_;
    CardFace& face_;
    kit::Label& badge_;
    int count_;
};

} // namespace ui
