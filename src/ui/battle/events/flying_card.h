#pragma once

#include "kit/tree/control.h"
#include "ui/battle/hand/card_view.h"
#include "ui/card/card_face.h"

namespace ui {

/// A card in the air, large enough to read. Its position is that of its middle, about which it also
/// grows and turns.
class FlyingCard : public kit::Fluent<FlyingCard> {
public:
    static constexpr kit::Vec2 SIZE{280, 392};
    /// As wide as a card in the hand.
    static constexpr float HAND_SCALE = CardView::SIZE.x / SIZE.x;

    explicit FlyingCard(const CardInfo& info, bool face_up = true);

    void turn_face_up();

private:
    kit::Texture art_;
    kit::Control& back_;
    kit::Control& front_;
};

} // namespace ui
