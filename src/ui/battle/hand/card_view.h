#pragma once

#include "kit/kit.h"
#include "kit/widgets/label.h"
#include "ui/card/card_face.h"
#include "ui/card/zoom_press.h"

namespace ui {

/// A hand card on its way: what every place that cards can be dropped on understands. Its place in
/// the hand may change meanwhile.
struct HandCard {
    int copy = -1;
};

/// One card in the hand. The fan places it; it reports clicks, and may be dragged away.
class CardView : public kit::Fluent<CardView, kit::Panel> {
public:
    static constexpr kit::Vec2 SIZE{136, 190};
    static constexpr float TEXT_SCALE = 1.25f;

    kit::Signal<int> clicked;
    kit::Signal<int> zoom_requested;
    kit::Signal<int> drag_started;
    kit::Signal<int> rejected; // dragged upward, but it cannot be played

    struct State {
        int index = -1;       // in the player's hand; -1 for a card that is only still shown
        int copy = 0;         // tells apart cards of the same kind while the hand changes
        bool playable = true; // else it is veiled, and can only be dragged down
        bool spirit = false;  // from the graveyard, half transparent
        bool selected = false;
    };
    CardView(CardInfo info, State state);

    const State& state() const { return state_; }
    int index() const { return state_.index; }
    CardFace& face() { return face_; }
    bool pickable() const { return state_.index >= 0 && opacity() > .01f; }

    void selected(bool on);
    void lifted(bool on);
    /// The card being dragged would exile this one.
    void exile_mark(bool on);
    void reject_shake();

protected:
    void on_input(kit::InputEvent& event) override;
    kit::DragData start_drag(kit::Vec2 pressed_at) override;
    void on_drag_ended(kit::DragEnd end) override;

private:
    void repaint();

    State state_;
    CardFace& face_;
    ZoomPress zoom_;
    kit::Label* exile_caption_ = nullptr;
    bool lifted_ = false;
    bool dragged_ = false;
    std::optional<kit::Vec2> pressed_at_; // on the canvas
    std::optional<kit::Tween> exile_pulse_, shake_;
};

} // namespace ui
