#pragma once

#include "kit/tree/control.h"

namespace ui {

/// The game's own pointer: it looks pressed while the button is held, and each click leaves a small
/// golden ring.
class GameCursors : public kit::Fluent<GameCursors> {
public:
    static constexpr kit::Cursor SWORD = kit::Cursor::CROSS; // for what attacks, or ends the turn

    /// Once the tree is there; a second call changes nothing.
    static void install();

    // While a card is dragged, some places that refuse a drop by themselves take it all the same,
    // and some are aimed at.
    static void set_drag_forbidden(bool forbidden, bool aim = false);
    static void set_drop_aim(bool aim);

    GameCursors();

protected:
    void on_early_input(kit::InputEvent& event) override;
};

/// The ring and its sparks.
class ClickRipple : public kit::Fluent<ClickRipple> {
public:
    explicit ClickRipple(kit::Vec2 point);

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    float progress_ = 0;
    float first_angle_;
};

} // namespace ui
