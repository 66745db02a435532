#pragma once

#include "kit/tree/control.h"

namespace kit {

class Tree;

/// The one drag that may be going on.
class DragAndDrop {
public:
    /// The pointer has to leave its place by this much before a press becomes a drag.
    static constexpr float TOLERANCE = 10;

    explicit DragAndDrop(Tree& tree) : tree_(tree) {}

    bool active() const { return active_; }
    const DragData& data() const { return data_; }
    /// The control under the pointer, or one around it, would take it.
    bool welcome() const { return bool(target_); }

    /// Asks `pressed`, then those around it that it passes events to.
    bool begin(Control& pressed, Vec2 pressed_at, Vec2 point);
    void move(Vec2 point, Control* under);
    void drop(Vec2 point, Control* under);
    void cancel();

private:
    void end(DragEnd how);

    Tree& tree_;
    DragData data_;
    Weak<Control> target_;
    Weak<Control> preview_;
    bool active_ = false;
};

} // namespace kit
