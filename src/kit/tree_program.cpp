/*
 * Connects SDL to a tree. `handle` sorts SDL events by type: helpers turn pointer, key, text and
 * controller events into the tree's own input events, while closing, going to the background and
 * losing the focus reach it as signals. Mouse positions pass through `on_canvas` first, since the
 * tree counts in canvas units. `step` brings the tree to the size of the canvas before it lets
 * time move on.
 */
#include "kit/tree_program.h"

#include "kit/machine/cursors.h"
#include "kit/widgets/tooltip_view.h"

#include <SDL.h>

namespace kit {

namespace {

struct KeyName {
    SDL_Keycode code;
    Key key;
};

constexpr KeyName KEYS[] = {
    {SDLK_ESCAPE, Key::ESCAPE},
    {SDLK_RETURN, Key::ENTER},
    {SDLK_KP_ENTER, Key::ENTER},
    {SDLK_SPACE, Key::SPACE},
    {SDLK_TAB, Key::TAB},
    {SDLK_BACKSPACE, Key::BACKSPACE},
    {SDLK_DELETE, Key::DELETE_KEY},
    {SDLK_LEFT, Key::LEFT},
    {SDLK_RIGHT, Key::RIGHT},
    {SDLK_UP, Key::UP},
    {SDLK_DOWN, Key::DOWN},
    {SDLK_HOME, Key::HOME},
    {SDLK_END, Key::END},
    {SDLK_PAGEUP, Key::PAGE_UP},
    {SDLK_PAGEDOWN, Key::PAGE_DOWN},
};

// Letters and function keys are found by their distance from the first, so Key must keep A to Z
// and F1 to F12 in unbroken order: SDLK_c gives A + 2. What is neither there nor in KEYS becomes
// OTHER.
Key key_of(SDL_Keycode code)
{
    if (code >= SDLK_a && code <= SDLK_z)
        return Key(int(Key::A) + code - SDLK_a);
    if (code >= SDLK_F1 && code <= SDLK_F12)
        return Key(int(Key::F1) + code - SDLK_F1);
    for (const KeyName& name : KEYS)
        if (name.code == code)
            return name.key;
    return Key::OTHER;
}

PointerButton button_of(uint8_t button)
{
    return button == SDL_BUTTON_RIGHT    ? PointerButton::RIGHT
           : button == SDL_BUTTON_MIDDLE ? PointerButton::MIDDLE
                                         : PointerButton::LEFT;
}

Vec2 on_canvas(int x, int y)
{
    return Window::to_canvas({float(x), float(y)});
}

InputEvent button_event(const SDL_MouseButtonEvent& button)
{
    InputEvent event = InputEvent::press(on_canvas(button.x, button.y), button_of(button.button));
    if (button.type == SDL_MOUSEBUTTONUP)
        event.kind = InputEvent::RELEASE;
    // SDL gives this id to mouse events that it makes from touches.
    event.touch = button.which == SDL_TOUCH_MOUSEID;
    event.double_click = button.clicks == 2;
    return event;
}

InputEvent key_event(const SDL_KeyboardEvent& key)
{
    InputEvent event = InputEvent::key_press(key_of(key.keysym.sym), key.repeat != 0);
    if (key.type == SDL_KEYUP)
        event.kind = InputEvent::KEY_RELEASE;
    event.shift = key.keysym.mod & KMOD_SHIFT;
    // The Command key of a Mac counts as Control.
    event.control = key.keysym.mod & (KMOD_CTRL | KMOD_GUI);
    event.alt = key.keysym.mod & KMOD_ALT;
    return event;
}

InputEvent text_event(InputEvent::Kind kind, const char* text)
{
    InputEvent event = InputEvent::typed(text);
    event.kind = kind;
    return event;
}

InputEvent pad_event(const SDL_ControllerButtonEvent& button)
{
    InputEvent event;
    event.kind =
        button.type == SDL_CONTROLLERBUTTONDOWN ? InputEvent::PAD_PRESS : InputEvent::PAD_RELEASE;
    event.pad_button = button.button;
    return event;
}

} // namespace

void TreeProgram::step(double seconds)
{
    if (tree_.size() != Window::canvas_size())
        tree_.resize(Window::canvas_size());
    tree_.step(seconds);
}

TreeProgram::TreeProgram() : tree_(Window::canvas_size())
{
    tree_.cursor_changed.connect(show_cursor);
    tree_.layer(TooltipView::LAYER).add<TooltipView>();
}

void TreeProgram::handle(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_MOUSEMOTION: {
        const Vec2 point = on_canvas(event.motion.x, event.motion.y);
        // Both ends of the movement are converted and then subtracted, so the difference is in
        // canvas units too. With a canvas at half the window's scale, x 200 and xrel 10 give 100 -
        // 95 = 5.
        InputEvent motion =
            InputEvent::motion(point, point - on_canvas(event.motion.x - event.motion.xrel,
                                                        event.motion.y - event.motion.yrel));
        motion.touch = event.motion.which == SDL_TOUCH_MOUSEID;
        tree_.input(motion);
        break;
    }
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        tree_.input(button_event(event.button));
        break;
    case SDL_MOUSEWHEEL:
        tree_.input(
            InputEvent::wheel(tree_.pointer(), {event.wheel.preciseX, event.wheel.preciseY}));
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        // The phone's own back button arrives as a key.
        if (event.key.keysym.sym == SDLK_AC_BACK) {
            // A held key repeats, but one press asks only once. The release is dropped.
            if (event.type == SDL_KEYDOWN && !event.key.repeat)
                tree_.back_requested.emit();
        } else {
            tree_.input(key_event(event.key));
        }
        break;
    case SDL_TEXTINPUT:
        tree_.input(text_event(InputEvent::TEXT, event.text.text));
        break;
    case SDL_TEXTEDITING:
        tree_.input(text_event(InputEvent::TEXT_EDITING, event.edit.text));
        break;
    case SDL_TEXTEDITING_EXT: // a longer one
        tree_.input(text_event(InputEvent::TEXT_EDITING, event.editExt.text));
        // SDL allocates this text and leaves it to the receiver to free, which has to wait until
        // the tree has had the event.
        SDL_free(event.editExt.text);
        break;
    case SDL_CONTROLLERDEVICEADDED:
        // SDL reports buttons only for controllers that are open. `which` is a device index in
        // this event, not an instance id.
        SDL_GameControllerOpen(event.cdevice.which);
        break;
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
        tree_.input(pad_event(event.cbutton));
        break;
    case SDL_QUIT:
        // Whoever listens decides whether the program ends; only without a listener does it end by
        // itself.
        if (tree_.close_requested.has_listeners())
            tree_.close_requested.emit();
        else
            finish();
        break;
    case SDL_APP_DIDENTERBACKGROUND:
        tree_.paused.emit();
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        tree_.resumed.emit();
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
            // A button let go in another window may not be reported here, so drags and presses are
            // ended now, before listeners hear of it.
            tree_.cancel_drag();
            tree_.release_pressed();
            tree_.window_left.emit();
        }
        break;
    default:
        break;
    }
}

} // namespace kit
