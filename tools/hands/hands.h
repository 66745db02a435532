#pragma once

#include "base/random.h"
#include "kit/tree/tree.h"
#include "kit/widgets/button.h"

#include <string>
#include <vector>

/// A player's pointer and keys, for programs that play the game by hand. Every gesture takes a few
/// frames, as it would.
class Hands {
public:
    explicit Hands(kit::Tree& tree) : played_(tree) {}

    int events() const { return events_; }
    /// From now on a finger: it comes from nowhere, so nothing learns of it before the press.
    void use_finger(bool on = true) { finger_ = on; }

    void step(double seconds) { played_.step(seconds); }
    void pause(double seconds);
    void move(kit::Vec2 to);
    void press(kit::PointerButton button = kit::PointerButton::LEFT);
    void release(kit::PointerButton button = kit::PointerButton::LEFT);
    void let_go();
    void click(kit::Vec2 at, kit::PointerButton button = kit::PointerButton::LEFT);
    void key(kit::Key key);
    void drag(kit::Vec2 from, kit::Vec2 to, double hold = 0);

    /// All buttons that a press would reach right now.
    std::vector<kit::Button*> reachable_buttons();

private:
    void send(kit::InputEvent event);

    kit::Tree& played_;
    kit::Vec2 at_{};
    bool finger_ = false;
    bool pressed_ = false;
    int events_ = 0;
};
