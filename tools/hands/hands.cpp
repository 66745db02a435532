/*
 * Turns gestures into input events for a tree and steps it in between, so that it meets them over
 * several frames. at_ is where the player aims, while the tree's own pointer is where the last
 * motion took it; for a lifted finger the two differ until the press. Events go out through send,
 * which counts them and marks pointer events as touch while a finger is in use.
 */
#include "hands/hands.h"

void Hands::pause(double seconds)
{
    for (; seconds > 0; seconds -= .05)
        step(.05);
}

void Hands::move(kit::Vec2 to)
{
    at_ = to;
    if (!finger_ || pressed_)
        send(kit::InputEvent::motion(to, to - played_.pointer()));
    step(1 / 60.);
}

void Hands::press(kit::PointerButton button)
{
    if (button == kit::PointerButton::LEFT) {
        // Ends a left press that is still held, so the tree never gets two of them in a row from
        // here.
        let_go();
        pressed_ = true;
        // Has to come before the press, which is sent at the tree's pointer. Its way is zero, as
        // the finger lands there instead of sliding in.
        if (finger_)
            send(kit::InputEvent::motion(at_, {}));
    }
    send(kit::InputEvent::press(played_.pointer(), button));
}

void Hands::release(kit::PointerButton button)
{
    if (button == kit::PointerButton::LEFT)
        pressed_ = false;
    send(kit::InputEvent::release(played_.pointer(), button));
    step(1 / 60.);
}

void Hands::let_go()
{
    if (pressed_)
        release();
}

void Hands::click(kit::Vec2 at, kit::PointerButton button)
{
    move(at);
    press(button);
    release(button);
}

void Hands::key(kit::Key key)
{
    send(kit::InputEvent::key_press(key));
    send(kit::InputEvent::key_release(key));
    step(1 / 60.);
}

void Hands::drag(kit::Vec2 from, kit::Vec2 to, double hold)
{
    move(from);
    press();
    // Three moves with a frame after each: from x = 100 to 200 the pointer passes 130 and 170.
    move(from + (to - from) * .3f);
    move(from + (to - from) * .7f);
    move(to);
    pause(hold);
    release();
}

std::vector<kit::Button*> Hands::reachable_buttons()
{
    std::vector<kit::Button*> found;
    const kit::Rect window{0, 0, played_.size().x, played_.size().y};
    played_.each_node([&](kit::Node& node) {
        kit::Button* const button = dynamic_cast<kit::Button*>(&node);
        if (!button || !button->enabled() || !button->visible_in_tree() ||
            !window.contains(button->canvas_center()))
            return;
        // If something else lies over the button's middle, that is found here and the button is
        // left out.
        const kit::Control* const under = played_.under(button->canvas_center());
        if (under && under->is_inside(*button))
            found.push_back(button);
    });
    return found;
}

void Hands::send(kit::InputEvent event)
{
    ++events_;
    event.touch = finger_ && event.is_pointer();
    played_.input(std::move(event));
}
