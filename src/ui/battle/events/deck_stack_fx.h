#pragma once

#include "base/random.h"
#include "kit/tree/control.h"
#include "kit/tree/pace.h"

#include <vector>

namespace ui {

/// A deck on the table, seen at an angle. It is riffled, cut and dealt from. Its position is the
/// middle of its lowest card.
class DeckStackFx : public kit::Fluent<DeckStackFx> {
public:
    static constexpr kit::Vec2 CARD_SIZE{150, 210};
    static constexpr float SQUASH = .6f; // height of a card that lies there

    DeckStackFx(const kit::Pace& pace, int card_count);

    kit::Task<> riffle();
    /// Some cards are pulled out and put on top, the more often, the larger the deck.
    kit::Task<> cut();
    /// Lifts the top card and takes it away. Returns where it was, on the canvas. The last one
    /// stays.
    kit::Task<kit::Vec2> take_top();

    static int cut_times(int card_count);
    struct CutSize {
        int least, most; // cards
    };
    static CutSize cut_size(int card_count);

private:
    class Layer;

    void settle_order(std::vector<Layer*> order);
    void raise(const std::vector<Layer*>& cards);
    kit::Task<> cut_once(double seconds);
    kit::Task<> bounce();

    const kit::Pace& pace_;
    std::vector<Layer*> layers_; // the lowest first
    int card_count_;
};

} // namespace ui
