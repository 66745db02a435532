#pragma once

#include "kit/tree/control.h"

namespace ui {

/// Notices on a tile that the player wants to see it large: by a right click, or by a finger that
/// rests on it. The tile hands it all its pointer events.
class ZoomPress : public kit::Watched {
public:
    kit::Signal<> triggered;

    explicit ZoomPress(kit::Control& tile) : tile_(tile) {}

    void handle(const kit::InputEvent& event);
    /// The finger has rested, or had wandered before it was lifted: that is no tap.
    bool was_long() const { return was_long_; }

private:
    kit::Control& tile_;
    kit::Vec2 pressed_at_{};
    bool pressing_ = false;
    bool was_long_ = false;
    int press_ = 0; // tells a waiting press from later ones
};

} // namespace ui
