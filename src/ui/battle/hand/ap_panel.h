#pragma once

#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"

namespace ui {

/// The amber panel below the board: the player's AP, what a card would leave of them, the number of
/// cards in hand and the gold won in this battle.
class ApPanel : public kit::Fluent<ApPanel, kit::Panel> {
public:
    struct Numbers {
        int ap = 0;
        int price = 0; // of the card being considered
        int hand = 0;
        bool hand_full = false;
        int gold = 0;
        bool gaining = false; // something has just earned AP

        bool operator==(const Numbers&) const = default;
    };

    ApPanel();

    void show(const Numbers& numbers);
    const Numbers& numbers() const { return numbers_; }
    /// The AP alone, for those who let them pulse or fly there.
    kit::Label& ap_label() { return ap_; }

private:
    class SpendMark;

    void place_parts();

    kit::Control& area_;
    kit::Label& ap_;
    kit::Label& slash_;
    kit::Label& hand_;
    kit::Label& gold_;
    SpendMark& spend_;
    Numbers numbers_;
};

} // namespace ui
