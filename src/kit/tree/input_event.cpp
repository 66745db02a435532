/*
 * Builds input events by kind; a field that a factory does not set keeps its default from the
 * class. Some factories start from another's event and then overwrite `kind`, so a change to
 * `motion` or `key_press` also reaches `wheel` or `key_release`.
 */
#include "kit/tree/input_event.h"

namespace kit {

static InputEvent pointer_event(InputEvent::Kind kind, Vec2 point, PointerButton button)
{
    InputEvent event;
    event.kind = kind;
    event.point = point;
    event.button = button;
    return event;
}

InputEvent InputEvent::press(Vec2 point, PointerButton button)
{
    return pointer_event(PRESS, point, button);
}
InputEvent InputEvent::release(Vec2 point, PointerButton button)
{
    return pointer_event(RELEASE, point, button);
}

InputEvent InputEvent::motion(Vec2 point, Vec2 moved)
{
    // LEFT is only the field's default; `is_press` and `is_release` check the kind too, so a
    // motion never passes for either.
    InputEvent event = pointer_event(MOTION, point, PointerButton::LEFT);
    event.moved = moved;
    return event;
}

InputEvent InputEvent::wheel(Vec2 point, Vec2 steps)
{
    InputEvent event = motion(point, steps);
    event.kind = WHEEL;
    return event;
}

InputEvent InputEvent::key_press(Key key, bool repeated)
{
    InputEvent event;
    event.kind = KEY_PRESS;
    event.key = key;
    event.repeated = repeated;
    return event;
}

InputEvent InputEvent::key_release(Key key)
{
    InputEvent event = key_press(key);
    event.kind = KEY_RELEASE;
    return event;
}

InputEvent InputEvent::typed(std::string text)
{
    InputEvent event;
    event.kind = TEXT;
    event.text = std::move(text);
    return event;
}

} // namespace kit
