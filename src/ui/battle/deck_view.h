#pragma once

#include "kit/label.h"
#include "kit/panel.h"
#include "ui/card/card_face.h"

namespace ui {

/// The pile that the player draws from, as thick as it has cards. A click opens the list of them.
class DeckView : public kit::Fluent<DeckView> {
public:
    static constexpr kit::Vec2 CARD_SIZE{112, 150};

    kit::Signal<> clicked;

    DeckView();

    /// `next_fatigue` is what drawing from an empty pile will cost; 0: nothing.
    void show(int count, int next_fatigue = 0);
    int count() const { return count_; }
    /// All that is seen of the pile, on the canvas.
    kit::Rect pile_rect() const;

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override { place_parts(); }
    void on_input(kit::InputEvent& event) override;

private:
    float thickness() const;
    kit::Rect bottom_card() const;
    kit::Rect top_card() const;
    void place_parts();
    void draw_empty(kit::Painter& painter) const;
    void draw_sides(kit::Painter& painter) const;

    CardBack& back_;
    kit::Panel& badge_;
    kit::Label& badge_text_;
    int count_ = 0;
    int next_fatigue_ = 0;
};

} // namespace ui
