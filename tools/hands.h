/*
 * Turns gestures into input events for a tree and lets time pass between them. Gestures are built
 * from move, press and release, and these go through send(), which counts the events and marks
 * those of a finger. A press takes place where the tree's pointer is, so the move has to come
 * first. Time passes only through step(), so the game stands still between gestures.
 */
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
    // Keeps a reference: the tree must outlive the hands.
    explicit Hands(kit::Tree& tree) : played_(tree) {}

    int events() const { return events_; }
    /// From now on a finger: it comes from nowhere, so nothing learns of it before the press.
    void use_finger(bool on = true) { finger_ = on; }

    void step(double seconds) { played_.step(seconds); }
    void pause(double seconds)
    {
        // Goes in frames of .05 seconds and rounds up: pause(.02) takes one whole frame, pause(0)
        // none.
        for (; seconds > 0; seconds -= .05)
            step(.05);
    }
    void move(kit::Vec2 to)
    {
        // A finger in the air only notes its goal and sends nothing, but a frame passes all the
        // same. Once it is down, its moves are sent like those of a mouse.
        at_ = to;
        if (!finger_ || pressed_)
            send(kit::InputEvent::motion(to, to - played_.pointer()));
        step(1 / 60.);
    }
    void press(kit::PointerButton button = kit::PointerButton::LEFT)
    {
        if (button == kit::PointerButton::LEFT) {
            // A left button still held is released first, so that two presses never follow each
            // other without a release.
            let_go();
            pressed_ = true;
            // The noted place becomes the pointer's place right before the press, which would
            // otherwise land where the finger last was.
            if (finger_)
                send(kit::InputEvent::motion(at_, {}));
        }
        // No frame passes here; it comes with the release or with the next move.
        send(kit::InputEvent::press(played_.pointer(), button));
    }
    void release(kit::PointerButton button = kit::PointerButton::LEFT)
    {
        if (button == kit::PointerButton::LEFT)
            pressed_ = false;
        send(kit::InputEvent::release(played_.pointer(), button));
        step(1 / 60.);
    }
    void let_go()
    {
        if (pressed_)
            release();
    }
    void click(kit::Vec2 at, kit::PointerButton button = kit::PointerButton::LEFT)
    {
        move(at);
        press(button);
        release(button);
    }
    void key(kit::Key key)
    {
        send(kit::InputEvent::key_press(key));
        send(kit::InputEvent::key_release(key));
        step(1 / 60.);
    }
    void drag(kit::Vec2 from, kit::Vec2 to, double hold = 0)
    {
        move(from);
        press();
        // Stops at 30 and 70 percent, so the drag is seen under way: from x 0 to 100 it passes 30
        // and 70. The hold keeps the button down at the goal before the release.
        move(from + (to - from) * .3f);
        move(from + (to - from) * .7f);
        move(to);
        pause(hold);
        release();
    }

    /// All buttons that a press would reach right now.
    std::vector<kit::Button*> reachable_buttons()
    {
        std::vector<kit::Button*> found;
        const kit::Rect window{0, 0, played_.size().x, played_.size().y};
        played_.each_node([&](kit::Node& node) {
            kit::Button* const button = dynamic_cast<kit::Button*>(&node);
            // Tests the center, where the callers click. What lies there must belong to the
            // button, so one under a popup is left out. The order is that in which the tree visits
            // its nodes.
            if (!button || !button->enabled() || !button->visible_in_tree() ||
                !window.contains(button->canvas_center()))
                return;
            const kit::Control* const under = played_.under(button->canvas_center());
            if (under && under->is_inside(*button))
                found.push_back(button);
        });
        return found;
    }

private:
    void send(kit::InputEvent event)
    {
        ++events_;
        event.touch = finger_ && event.is_pointer();
        played_.input(std::move(event));
    }

    kit::Tree& played_;
    kit::Vec2 at_{};
    bool finger_ = false;
    bool pressed_ = false;
    int events_ = 0;
};
