#pragma once

#include "kit/tree/control.h"

#include <vector>

namespace ui {

/// What hands do while their owner thinks: the cards lift into a pile, are flicked over one by one,
/// and go back. Changes nothing. It takes copies of the hand's cards, in their places on the
/// canvas.
class ShakaPachiFx : public kit::Fluent<ShakaPachiFx> {
public:
    static constexpr int MAX_CARDS = 10;

    kit::Signal<> snapped; // one card flicked
    kit::Signal<> finished;

    struct Card {
        std::unique_ptr<kit::Control> view;
        kit::Vec2 center{}; // on the canvas
        float rotation = 0;
        float scale = 1;
    };
    /// `center`: between the two piles, on the canvas.
    ShakaPachiFx(std::vector<Card> cards, kit::Vec2 center);

protected:
    void on_entered() override { start(play()); }

private:
    struct Home {
        kit::Vec2 at{};
        float rotation = 0;
        float scale = 1;
    };

    kit::Task<> play();
    kit::Task<> flick_pile();
    kit::Vec2 slot(kit::Vec2 pile, int place) const;
    float tilt(float middle) const;

    std::vector<kit::Control*> pile_; // the last one on top
    std::vector<kit::Control*> cards_;
    std::vector<Home> homes_;
    kit::Vec2 center_;
};

} // namespace ui
