/*
 * Shows one content child through a window and keeps how far it is scrolled in `offset_`. Wheel,
 * bars, drags and callers all go through `offset`, which cuts the wish to the range, moves the
 * content, redraws the bars and then emits `scrolled`. The bars are children as well, so `content`
 * skips them and `window` takes off their room. A drag of the content is followed in
 * `on_early_input`, from RESTING over PRESSED to DRAGGED.
 */
#include "kit/widgets/scroll_area.h"

#include "kit/tree/drag_and_drop.h"
#include "kit/tree/tree.h"
#include "kit/widgets/theme.h"

#include <algorithm>

namespace kit {

namespace {

constexpr float BAR_WIDTH = 10;
constexpr float BAR_GAP = 4;
constexpr float SHORTEST_THUMB = 28;
constexpr float WHEEL_STEP = 60;

} // namespace

// Keeps no position of its own: the thumb is worked out from the area's offset, and pulling it
// writes to that offset.
class ScrollArea::Bar : public Control {
public:
    Bar(ScrollArea& area, bool down) : scroll_(area), down_(down) { pointer(Pointer::TAKE); }

protected:
    void draw(Painter& painter) override
    {
        painter.box(theme().scroll_track, area());
        painter.box(held_ || hovered() ? theme().held_scroll_thumb : theme().scroll_thumb, thumb());
    }
    void on_hover(bool) override { redraw(); }
    // The area asks this in `on_early_input`, so a press on a bar starts no drag of the content.
    bool uses_motion() const override { return true; }
    void on_input(InputEvent& event) override
    {
        const float at = along(event.local);
        if (event.is_press()) {
            const Rect thumb = this->thumb();
            const float start = along(thumb.position()), length = along(thumb.size());
            held_ = true;
            // Pressing beside the thumb brings its middle there.
            grip_ = at >= start && at < start + length ? at - start : length / 2;
            pull(at);
        } else if (event.is_release()) {
            held_ = false;
            redraw();
        } else if (event.is_motion() && held_) {
            pull(at);
        }
    }

private:
    float along(Vec2 v) const { return down_ ? v.y : v.x; }
    float thumb_length() const
    {
        const float window = along(scroll_.window()), hidden = along(scroll_.farthest());
        // A track of 200 with a window of 200 and 600 hidden gives a thumb of 200 * 200 / 800 =
        // 50. On a track shorter than SHORTEST_THUMB the lower bound shrinks with it, since clamp
        // needs its bounds in order.
        return std::clamp(along(size()) * window / std::max(window + hidden, 1.f),
                          std::min(SHORTEST_THUMB, along(size())), along(size()));
    }
    Rect thumb() const
    {
        const float length = thumb_length(), hidden = along(scroll_.farthest());
        // The thumb travels over the track less its own length: a thumb of 50 on a track of 200,
        // at offset 300 of 600, starts at 75.
        const float start =
            hidden > 0 ? (along(size()) - length) * along(scroll_.offset()) / hidden : 0;
        return down_ ? Rect{0, start, size().x, length} : Rect{start, 0, length, size().y};
    }
    void pull(float at)
    {
        // Turns `thumb` around: the held point's way along the track becomes a share of the hidden
        // length. Shares below 0 or above 1 are cut by `offset`.
        const float room = along(size()) - thumb_length();
        const float share = room > 0 ? (at - grip_) / room : 0;
        Vec2 offset = scroll_.offset();
        (down_ ? offset.y : offset.x) = share * along(scroll_.farthest());
        scroll_.offset(offset);
        // `offset` returns early when nothing moved, but a press has changed the thumb's look all
        // the same.
        redraw();
    }

    ScrollArea& scroll_;
    bool down_;
    bool held_ = false;
    float grip_ = 0;
};

ScrollArea::ScrollArea(ScrollAxis vertical, ScrollAxis horizontal)
    : vertical_(vertical), horizontal_(horizontal)
{
    clip().pointer(Pointer::PASS);
    hear_early_input(true);
    // HIDDEN_BAR scrolls like BAR but gets no bar and gives up no room.
    if (vertical == ScrollAxis::BAR)
        vertical_bar_ = &add<Bar>(*this, true);
    if (horizontal == ScrollAxis::BAR)
        horizontal_bar_ = &add<Bar>(*this, false);
}

Control* ScrollArea::content() const
{
    // The first control that is no bar counts; further ones are not scrolled.
    for (const auto& child : children())
        if (Control* const control = child->as_control();
            control && control != vertical_bar_ && control != horizontal_bar_)
            return control;
    return nullptr;
}

Vec2 ScrollArea::window() const
{
    const float bar = BAR_WIDTH + BAR_GAP;
    return {std::max(size().x - (vertical_bar_ && vertical_bar_->visible() ? bar : 0), 0.f),
            std::max(size().y - (horizontal_bar_ && horizontal_bar_->visible() ? bar : 0), 0.f)};
}

Vec2 ScrollArea::farthest() const
{
    const Control* const content = this->content();
    if (!content)
        return {};
    const Vec2 hidden = content->size() - window();
    // An axis with NONE ends at 0, so `offset` cannot move along it.
    return {horizontal_ == ScrollAxis::NONE ? 0 : std::max(hidden.x, 0.f),
            vertical_ == ScrollAxis::NONE ? 0 : std::max(hidden.y, 0.f)};
}

ScrollArea& ScrollArea::offset(Vec2 wanted)
{
    const Vec2 end = farthest();
    const Vec2 offset{std::round(std::clamp(wanted.x, 0.f, end.x)),
                      std::round(std::clamp(wanted.y, 0.f, end.y))};
    // Compared with the rounded end, because an end of 100.4 allows an offset of 100 at most. It
    // is set before the early return, since the end can move while the offset stays.
    at_end_ = offset.y >= std::round(end.y);
    if (offset == offset_)
        return *this;
    offset_ = offset;
    if (Control* const content = this->content())
        content->position(-offset_);
    for (Bar* const bar : {vertical_bar_, horizontal_bar_})
        if (bar)
            bar->redraw();
    scrolled.emit();
    return *this;
}

void ScrollArea::to_child(const Control& control)
{
    const Control* const content = this->content();
    if (!content)
        return;
    // Measured in the content's own coordinates, which stay the same however far it is scrolled.
    const Rect shown =
        (content->to_canvas().inverse() * control.to_canvas()).bounds(control.area());
    const Vec2 room = window();
    // The bounds are the offsets at which the control just shows at either edge. In a window of
    // 100, a control from 250 to 280 takes offset 0 to 180, and 260 back to 250. For a control
    // larger than the window, max keeps the bounds in order and its end shows.
    offset(
        {std::clamp(offset_.x, shown.right() - room.x, std::max(shown.x, shown.right() - room.x)),
         std::clamp(offset_.y, shown.bottom() - room.y,
                    std::max(shown.y, shown.bottom() - room.y))});
}

ScrollArea& ScrollArea::follows_end(bool on)
{
    follows_end_ = on;
    return *this;
}

Vec2 ScrollArea::content_size() const
{
    const Control* const content = this->content();
    const Vec2 needed = content ? content->needed_size() : Vec2{};
    // A scrolling axis asks for nothing, so that the area may be smaller than its content; the
    // other asks for the content's size and the bar beside it.
    return {
        horizontal_ == ScrollAxis::NONE ? needed.x + (vertical_bar_ ? BAR_WIDTH + BAR_GAP : 0) : 0,
        vertical_ == ScrollAxis::NONE ? needed.y + (horizontal_bar_ ? BAR_WIDTH + BAR_GAP : 0) : 0};
}

void ScrollArea::place_children()
{
    Control* const content = this->content();
    if (!content)
        return;
    const Vec2 needed = content->needed_size();
    // Bars that have nothing to do keep their room: the text beside them would set its lines anew.
    const Vec2 room = window();
    // The content fills the window at least. Only along a scrolling axis may it be larger, so a
    // wrapping text gets the window's width to wrap at.
    set_rect(*content, {-offset_.x, -offset_.y,
                        std::max(room.x, horizontal_ == ScrollAxis::NONE ? 0 : needed.x),
                        std::max(room.y, vertical_ == ScrollAxis::NONE ? 0 : needed.y)});
    // Must follow `set_rect`, as `farthest` reads the content's new size.
    const Vec2 hidden = farthest();
    if (vertical_bar_) {
        // An idle bar turns transparent rather than hidden, because `window` takes off room for
        // visible bars only.
        vertical_bar_->opacity(hidden.y > 0 ? 1 : 0)
            .pointer(hidden.y > 0 ? Pointer::TAKE : Pointer::IGNORE);
        set_rect(*vertical_bar_, {size().x - BAR_WIDTH, 0, BAR_WIDTH, room.y});
        vertical_bar_->redraw();
    }
    if (horizontal_bar_) {
        horizontal_bar_->opacity(hidden.x > 0 ? 1 : 0)
            .pointer(hidden.x > 0 ? Pointer::TAKE : Pointer::IGNORE);
        set_rect(*horizontal_bar_, {0, size().y - BAR_WIDTH, room.x, BAR_WIDTH});
        horizontal_bar_->redraw();
    }
    // `at_end_` still tells of the time before this change: if the end showed then, go to the new
    // end. Otherwise the old offset is kept, or cut if the content shrank.
    offset(follows_end_ && at_end_ ? hidden : offset_);
}

void ScrollArea::on_input(InputEvent& event)
{
    if (event.kind != InputEvent::WHEEL)
        return;
    const Vec2 before = offset_;
    const bool sideways = vertical_ == ScrollAxis::NONE || event.shift;
    // A `moved.y` of 1 scrolls 60 up, or 60 to the left when sideways.
    const Vec2 steps =
        sideways ? Vec2{event.moved.x - event.moved.y, 0} : Vec2{event.moved.x, -event.moved.y};
    offset(offset_ + steps * WHEEL_STEP);
    // At its end the wheel goes on to the area around this one.
    if (offset_ != before)
        event.take();
}

void ScrollArea::on_early_input(InputEvent& event)
{
    if (event.is_press()) {
        const Vec2 hidden = farthest();
        // A drag starts only on something inside this area that does not use motion itself: a
        // slider in it keeps its own drag. The press is noted but not taken, so it still reaches
        // what lies there.
        Control* const under =
            visible_in_tree() && (hidden.x > 0 || hidden.y > 0) && contains(event.point)
                ? tree().under(event.point)
                : nullptr;
        if (under && under->is_inside(*this) && !under->uses_motion()) {
            drag_ = PRESSED;
            pressed_at_ = from_canvas(event.point);
            offset_before_ = offset_;
        }
    } else if (event.is_release() && drag_ != RESTING) {
        // The release that ends a scroll presses nothing.
        if (drag_ == DRAGGED)
            event.take();
        drag_ = RESTING;
    } else if (event.is_motion() && drag_ != RESTING) {
        const Vec2 moved = from_canvas(event.point) - pressed_at_;
        const Vec2 hidden = farthest();
        if (drag_ == PRESSED) {
            if (moved.length() <= DragAndDrop::TOLERANCE)
                return;
            // A drag and drop that has begun meanwhile wins, and this press no longer scrolls.
            if (tree().dragging()) {
                drag_ = RESTING;
                return;
            }
            // A pull across the way it scrolls is meant for what lies in it, until it turns.
            const bool along = std::abs(moved.y) >= std::abs(moved.x) ? hidden.y > 0 : hidden.x > 0;
            if (!along) {
                // The next pull is measured from here, so the way already gone across does not
                // count against a turn.
                pressed_at_ += moved;
                return;
            }
            drag_ = DRAGGED;
            tree().release_pressed();
        }
        // Counted from the offset at the press, not from the last event, so that rounding does not
        // add up. A pull of 30 upwards adds 30 to the offset.
        offset(offset_before_ - moved);
        event.take();
    }
}

} // namespace kit
