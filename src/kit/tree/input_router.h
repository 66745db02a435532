#pragma once

#include "kit/tree/control.h"

namespace kit {

class Tree;

/// Leads each event through its stages and keeps track of what lies under the pointer.
class InputRouter {
public:
    explicit InputRouter(Tree& tree) : tree_(tree) {}

    void route(InputEvent& event);
    /// Something may have moved under a pointer that stands still.
    void refresh_hover();
    /// The one that is pressed lets go without firing.
    void release_pressed();
    void ignore_stray_presses(double seconds);
    bool is_stray(const InputEvent& press) const;

    Vec2 pointer() const { return pointer_; }
    /// A finger was lifted: what it touched last still counts as hovered, so that what was said
    /// about it stays, but need not look so.
    static bool finger_gone() { return finger_gone_; }
    Control* hovered() const { return hovered_.get(); }
    Control* focused() const { return focused_.get(); }
    void focus(Control* control);
    Cursor cursor() const { return cursor_; }
    /// The control under the pointer, or the nearest around it, that has something to say. To a
    /// finger only what it presses speaks.
    const Control* explained() const;

private:
    /// A finger is wide: where it hits nothing but the ground, it means a button close by.
    void aim(InputEvent& event);
    Vec2 nearest_button(Vec2 point);
    /// Only those of that height and above.
    void tell(std::vector<Node*>& listeners, InputEvent& event, void (Node::*hear)(InputEvent&),
              size_t floor = 0);
    /// What lies below the layer that is pressed hears nothing of the press: that of the layer.
    size_t floor_under(const InputEvent& event);
    void to_pointed(InputEvent& event);
    void to_dragged(InputEvent& event);
    /// To the control, then to those around it for as long as it passes events on.
    void deliver(Control* control, InputEvent& event);
    void hover(Control* control);
    void update_cursor();

    static inline bool finger_gone_ = false; // there is one tree at a time
    Tree& tree_;
    Vec2 pointer_{-1e6f, -1e6f};
    InputEvent last_press_, stray_press_;
    double last_time_ = -1e6, stray_until_ = 0;
    bool unheard_ = false; // the last press, by anybody: the next one may still mean to hurry
    Weak<Control> hovered_;
    std::vector<Weak<Control>> hover_chain_; // all that count as hovered
    Weak<Control> pressed_;                  // gets all that follows until the buttons are up
    Weak<Control> focused_;
    Vec2 pressed_at_{};
    Vec2 finger_off_{}; // from what it means, while it is down
    bool by_finger_ = false;
    int buttons_ = 0;
    bool may_drag_ = false;
    Cursor cursor_ = Cursor::ARROW;
};

} // namespace kit
