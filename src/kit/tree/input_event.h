#pragma once

#include "kit/drawing/geometry.h"

#include <cstdint>
#include <string>

namespace kit {

enum class PointerButton : uint8_t { LEFT, RIGHT, MIDDLE };

enum class Key : uint8_t {
    OTHER,
    ESCAPE,
    ENTER,
    SPACE,
    TAB,
    BACKSPACE,
    DELETE_KEY,
    LEFT,
    RIGHT,
    UP,
    DOWN,
    HOME,
    END,
    PAGE_UP,
    PAGE_DOWN,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
};

/// One thing the player did. It passes three stages, each of which may end its way with `take`:
/// hooks that hear it early, the control under the pointer, and those who hear what no one took.
class InputEvent {
public:
    enum Kind : uint8_t {
        PRESS,
        RELEASE,
        MOTION,
        WHEEL,
        KEY_PRESS,
        KEY_RELEASE,
        TEXT,
        TEXT_EDITING,
        PAD_PRESS,
        PAD_RELEASE
    };

    static InputEvent press(Vec2 point, PointerButton button = PointerButton::LEFT);
    static InputEvent release(Vec2 point, PointerButton button = PointerButton::LEFT);
    static InputEvent motion(Vec2 point, Vec2 moved = {});
    static InputEvent wheel(Vec2 point, Vec2 steps);
    static InputEvent key_press(Key key, bool repeated = false);
    static InputEvent key_release(Key key);
    static InputEvent typed(std::string text);

    Kind kind = MOTION;
    Vec2 point{}; // on the canvas
    Vec2 local{}; // in the control that gets the event
    Vec2 moved{}; // motion since the last event; for the wheel: steps, up and right positive
    PointerButton button = PointerButton::LEFT;
    bool touch = false; // the left button stands for a finger
    bool double_click = false;
    bool made_up = false; // no player did this: a helper asks a control to let go
    Key key = Key::OTHER;
    bool repeated = false; // a key that is held down
    bool shift = false, control = false, alt = false;
    int pad_button = 0;
    std::string text; // typed, or what an input method is still composing

    bool is_pointer() const { return kind <= WHEEL; }
    bool is_press(PointerButton which = PointerButton::LEFT) const
    {
        return kind == PRESS && button == which;
    }
    bool is_release(PointerButton which = PointerButton::LEFT) const
    {
        return kind == RELEASE && button == which;
    }
    bool is_motion() const { return kind == MOTION; }
    /// Held keys repeat; only the first counts here.
    bool is_key(Key which) const { return kind == KEY_PRESS && key == which && !repeated; }

    void take() { taken_ = true; }
    bool taken() const { return taken_; }

private:
    bool taken_ = false;
};

} // namespace kit
