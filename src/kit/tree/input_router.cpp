/*
 * Leads each event past early listeners, then the control it concerns, then late listeners, until
 * one takes it. `route` first shifts a finger's point with `aim` and notes the pointer and the
 * last press. Pointer events then go to `to_dragged` during a drag and to `to_pointed` otherwise,
 * while other events go to the focused control. The hovered, pressed and focused controls are weak
 * references that read as null once their control is gone. The chain built by `hover` also decides
 * cursor and tooltip.
 */
#include "kit/tree/input_router.h"

#include "kit/tree/drag_and_drop.h"
#include "kit/tree/scene.h"
#include "kit/tree/tree.h"

#include <algorithm>

namespace kit {

namespace {

constexpr Vec2 FAR_AWAY{-100000, -100000};
constexpr float FINGER = 24;  // how far beside a button it still counts
constexpr float GROUND = .5f; // whatever covers more of the canvas is no aim

bool is_button(Cursor cursor)
{
    return cursor == Cursor::HAND || cursor == Cursor::CROSS;
}

} // namespace

void InputRouter::route(InputEvent& event)
{
    if (event.touch && !event.made_up)
        aim(event);
    if (event.is_pointer() && !event.made_up) {
        pointer_ = event.point;
        finger_gone_ = event.touch && event.is_release();
        by_finger_ = event.touch;
    }
    const bool is_key = event.kind == InputEvent::KEY_PRESS && !event.repeated;
    if (event.kind == InputEvent::PRESS || is_key) {
        if (!is_stray(event))
            stray_until_ = 0; // whoever has pressed anything else since may come back
        last_press_ = event;
        last_time_ = tree_.real_time();
        unheard_ = true; // so far
    } else if (event.repeated && event.key == last_press_.key) {
        last_time_ = tree_.real_time(); // still held
    }
    tell(tree_.early_input_, event, &Node::on_early_input, floor_under(event));
    // Pointer events go on even when an early listener took them: `to_pointed` still has to clear
    // a released button, and a drag still has to end.
    if (event.is_pointer())
        tree_.drag_->active() ? to_dragged(event) : to_pointed(event);
    else if (tree_.drag_->active() && event.is_key(Key::ESCAPE) && !event.taken()) {
        tree_.cancel_drag();
        event.take();
    } else if (Control* const focused = focused_.get(); focused && !event.taken())
        focused->on_input(event);
    if (!event.taken())
        tell(tree_.late_input_, event, &Node::on_late_input);
    // A key counts as heard once somebody takes it; for a pointer press `to_pointed` decides, by
    // whether it lands on a button.
    if (is_key)
        unheard_ = !event.taken();
    if (finger_gone_ && hovered_)
        hovered_->redraw(); // it no longer looks so
}

void InputRouter::aim(InputEvent& event)
{
    // The offset found at the press also shifts the motions and the release that follow. If a
    // press at (100, 100) means an edge at (110, 100), a release at (102, 100) counts as (112,
    // 100).
    if (event.is_press())
        finger_off_ = nearest_button(event.point) - event.point;
    event.point += finger_off_;
    if (event.is_release())
        finger_off_ = {};
}

Vec2 InputRouter::nearest_button(Vec2 point)
{
    const Control* const hit = tree_.scene().pick(point);
    const auto share = [&](const Rect& rect) {
        return rect.w * rect.h / (tree_.size().x * tree_.size().y);
    };
    // A hit with a cursor of its own, or one that covers less than half the canvas, is what the
    // finger means. On a canvas of 1000 by 800, a panel of 600 by 600 covers .45 and keeps the
    // point.
    if (hit && (hit->cursor() != Cursor::ARROW || share(hit->canvas_rect()) < GROUND))
        return point;
    Vec2 nearest = point;
    float distance = FINGER;
    tree_.each_node([&](Node& node) {
        const Control* const control = node.as_control();
        if (!control || !control->visible_in_tree() || !is_button(control->cursor()))
            return;
        // The point is clamped into the slightly shrunk rectangle, which gives the closest spot
        // within the button. `std::max` keeps the upper bound from falling below the lower one,
        // which `std::clamp` does not allow.
        const Rect place = control->canvas_rect().shrunk(1);
        const Vec2 edge{std::clamp(point.x, place.x, std::max(place.x, place.right())),
                        std::clamp(point.y, place.y, std::max(place.y, place.bottom()))};
        const Control* const there =
            (edge - point).length() < distance ? tree_.scene().pick(edge) : nullptr;
        // A button covered by something else at that spot does not count. Each match lowers
        // `distance`, so the closest wins, and the first one among equals.
        if (there && there->is_inside(*control)) {
            nearest = edge;
            distance = (edge - point).length();
        }
    });
    return nearest;
}

size_t InputRouter::floor_under(const InputEvent& event)
{
    const Control* layer = event.kind == InputEvent::PRESS ? tree_.under(event.point) : nullptr;
    if (!layer)
        return 0;
    while (layer->parent_control()->parent_control())
        layer = layer->parent_control();
    // The first layer sets no floor, so a press on it is told to listeners of any height.
    return layer->index() == 0 ? 0 : tree_.scene().height_of(*layer);
}

void InputRouter::tell(std::vector<Node*>& listeners, InputEvent& event,
                       void (Node::*hear)(InputEvent&), size_t floor)
{
    std::erase(listeners, nullptr);
    struct Listener {
        size_t height;
        Weak<Node> node;
    };
    // The walk uses a sorted copy with weak references, because a listener may change the list or
    // delete nodes. Higher nodes hear first, and the stable sort keeps the list's order among
    // equals.
    std::vector<Listener> order;
    order.reserve(listeners.size());
    for (Node* const node : listeners)
        if (const size_t height = tree_.scene().height_of(*node); height >= floor)
            order.push_back({height, *node});
    std::stable_sort(order.begin(), order.end(),
                     [](const Listener& a, const Listener& b) { return a.height > b.height; });
    for (const Listener& listener : order) {
        if (event.taken())
            return;
        if (Node* const node = listener.node.get())
            (node->*hear)(event);
    }
}

void InputRouter::to_pointed(InputEvent& event)
{
    const int button = 1 << int(event.button);
    // Done before the check for taken events, or a release taken early would leave its button
    // marked as held.
    if (event.kind == InputEvent::RELEASE)
        buttons_ &= ~button;
    if (event.taken())
        return;

    if (event.kind == InputEvent::PRESS) {
        refresh_hover();
        if (is_button(cursor_) && hovered_ && hovered_->hears_presses()) {
            if (event.is_press() && is_stray(event))
                return event.take();
            unheard_ = false;
        }
        // Only the first button to go down picks the pressed control; further ones join it until
        // all are up.
        if (!buttons_) {
            pressed_ = hovered_;
            pressed_at_ = event.point;
            may_drag_ = event.button == PointerButton::LEFT;
        }
        buttons_ |= button;
        // Focus is dropped before the press is delivered, so a control that asks for it while
        // handling the press keeps it.
        if (const Control* const focused = focused_.get(); focused && hovered_.get() != focused)
            focus(nullptr);
    } else if (event.kind == InputEvent::MOTION) {
        refresh_hover();
        if (may_drag_ && pressed_ &&
            (event.point - pressed_at_).length() > DragAndDrop::TOLERANCE) {
            // Cleared before asking, so a press that finds no drag source is not asked again at
            // each further motion.
            may_drag_ = false;
            const Weak<Control> source = pressed_;
            if (tree_.drag_->begin(*source, pressed_at_, event.point)) {
                release_pressed();
                hover(nullptr);
                update_cursor();
                event.take();
                return;
            }
        }
    }

    // The wheel goes to what is hovered even while something is pressed.
    const bool to_pressed = event.kind == InputEvent::RELEASE || // or to nobody, if it has let go
                            (event.kind != InputEvent::WHEEL && pressed_);
    Control* const target = to_pressed ? pressed_.get() : hovered_.get();
    // `target` is read beforehand, since the last button up forgets the pressed control before it
    // hears the release.
    if (event.kind == InputEvent::RELEASE && !buttons_) {
        pressed_ = {};
        may_drag_ = false;
    }
    deliver(target, event);
}

void InputRouter::to_dragged(InputEvent& event)
{
    Control* const under = tree_.under(event.point);
    if (event.is_motion())
        tree_.drag_->move(event.point, under);
    if (event.is_release()) {
        buttons_ = 0;
        tree_.drag_->drop(event.point, under);
    }
    // During a drag every pointer event ends here, so late listeners hear none of them.
    event.take();
    update_cursor();
}

void InputRouter::deliver(Control* control, InputEvent& event)
{
    while (control && !event.taken()) {
        // Noted before the handler runs, since the handler may delete the control.
        const Weak<Control> parent = control->parent_control();
        const bool takes = control->pointer_ == Pointer::TAKE;
        event.local = control->from_canvas(event.point);
        control->on_input(event);
        // The wheel looks for something that scrolls, through buttons and panels.
        if (takes && event.kind != InputEvent::WHEEL)
            event.take();
        control = parent.get();
    }
}

void InputRouter::release_pressed()
{
    Control* const pressed = pressed_.get();
    // Forgotten before the release is delivered, so a handler that calls back in finds nothing
    // pressed.
    pressed_ = {};
    buttons_ = 0;
    if (!pressed)
        return;
    InputEvent let_go = InputEvent::release(FAR_AWAY);
    let_go.made_up = true;
    deliver(pressed, let_go);
}

void InputRouter::ignore_stray_presses(double seconds)
{
    const double now = tree_.real_time();
    // An unheard press counts however old it is, a heard one only if recent. With .5 seconds, a
    // heard press from .7 seconds ago changes nothing; one from .2 seconds ago makes its
    // repetition stray for the next .5.
    if (!unheard_ && now - last_time_ >= seconds)
        return;
    stray_press_ = last_press_;
    stray_until_ = now + seconds;
}

bool InputRouter::is_stray(const InputEvent& press) const
{
    // One test serves keys and pointer: as the factories build them, a pointer press has the
    // default key, and a key press the default button and point.
    return tree_.real_time() < stray_until_ && press.key == stray_press_.key &&
           press.button == stray_press_.button &&
           (press.point - stray_press_.point).length() <= SAME_PLACE;
}

void InputRouter::refresh_hover()
{
    if (!tree_.drag_->active())
        hover(tree_.scene().pick(pointer_));
    update_cursor();
}

void InputRouter::hover(Control* control)
{
    // `hovered_` also reads null when its control has gone. The chain may then still hold controls
    // around it that must hear that the pointer left, so null returns early only if the chain is
    // empty.
    if (hovered_.get() == control && (control || hover_chain_.empty()))
        return;
    hovered_ = control;
    std::vector<Weak<Control>> chain;
    for (Control* part = control; part; part = part->parent_control()) {
        // The control that was hit joins in any case, those around it only if they do not ignore
        // the pointer.
        if (part == control || part->pointer_ != Pointer::IGNORE)
            chain.emplace_back(part);
        if (part->pointer_ == Pointer::TAKE)
            break;
    }
    // The new chain is in place before any handler runs, and both loops use local lists, so a
    // handler that changes the hover cannot upset them.
    const std::vector<Weak<Control>> before = std::exchange(hover_chain_, chain);
    const auto within = [](const std::vector<Weak<Control>>& list, const Control* wanted) {
        return std::any_of(list.begin(), list.end(),
                           [wanted](const auto& entry) { return entry == wanted; });
    };
    for (const Weak<Control>& left : before)
        if (Control* const part = left.get(); part && !within(chain, part)) {
            part->hovered_ = false;
            part->on_hover(false);
            part->pointer_left.emit();
        }
    for (const Weak<Control>& entered : chain)
        if (Control* const part = entered.get(); part && !part->hovered_) {
            part->hovered_ = true;
            part->on_hover(true);
            part->pointer_entered.emit();
        }
}

void InputRouter::focus(Control* control)
{
    if (focused_.get() == control)
        return;
    // The new focus is set before the old control is told, so its handler already sees who has it.
    const Weak<Control> before = std::exchange(focused_, control);
    if (before)
        before->on_focus(false);
    if (control)
        control->on_focus(true);
}

const Control* InputRouter::explained() const
{
    if (by_finger_ && !pressed_)
        return nullptr;
    for (const Weak<Control>& part : hover_chain_)
        if (part && !part->tooltip_.empty())
            return part.get();
    return nullptr;
}

void InputRouter::update_cursor()
{
    Cursor wanted = Cursor::ARROW;
    if (tree_.drag_->active())
        wanted = tree_.drag_->welcome() ? Cursor::CAN_DROP : Cursor::FORBIDDEN;
    else
        for (const Weak<Control>& part : hover_chain_)
            if (part && part->cursor_ != Cursor::ARROW) {
                wanted = part->cursor_;
                break;
            }
    // `std::exchange` returns the old cursor, so the signal goes out only on a change.
    if (std::exchange(cursor_, wanted) != wanted)
        tree_.cursor_changed.emit(wanted);
}

} // namespace kit
