/*
 * Places controls inside their parents and keeps what they look like. Setters store a value and,
 * where layout depends on it, leave marks on the control and its ancestors. `layout_now` follows
 * these marks in two passes: `measure` learns the needed sizes from the leaves up, and `place_now`
 * hands out rectangles from the top down; neither goes below an unmarked control. A new size takes
 * hold in `set_rect`, which marks the control so that its own children follow. Changes to a
 * control's drawing clear `drawn_`, and changes to the drawing order outdate the scene.
 */
#include "kit/tree/control.h"

#include "kit/tree/scene.h"
#include "kit/tree/tree.h"

#include <algorithm>

namespace kit {

namespace {

/// A length that starts somewhere and grows away from the edge that is held.
void stretch(float& from, float& to, float needed, Align kept)
{
    // Never shrinks. From 100 to 100 with 40 needed becomes 100 to 140 for BEGIN, 60 to 100 for
    // END and 80 to 120 for CENTER.
    if (to - from >= needed)
        return;
    if (kept == BEGIN) {
        to = from + needed;
    } else if (kept == END) {
        from = to - needed;
    } else {
        const float middle = (from + to) / 2;
        from = middle - needed / 2;
        to = from + needed;
    }
}

Align kept_edge(float anchor)
{
    return anchor < .25f ? BEGIN : anchor > .75f ? END : CENTER;
}

} // namespace

Control::Control()
{
    control_ = this;
}
Control::~Control() = default;

// ---- Place

Control& Control::fill(Sides margin)
{
    return span({0, 0, 1, 1}, margin);
}

Control& Control::span(const Rect& share, Sides margin)
{
    anchors_ = {share.x, share.y, share.right(), share.bottom()};
    // Offsets count right and down, so the far margins are negated: a margin of 10 in a parent 200
    // wide puts the edges at 10 and 200 - 10 = 190.
    offsets_ = {margin.left, margin.top, -margin.right, -margin.bottom};
    // Overwrites an earlier `keep`, as `place` does too, so `keep` has to be called after them.
    keep_x_ = keep_y_ = BEGIN;
    placement_changed();
    return *this;
}

Control& Control::place(Vec2 anchor, const Rect& rect)
{
    anchors_ = {anchor.x, anchor.y, anchor.x, anchor.y};
    offsets_ = {rect.x, rect.y, rect.right(), rect.bottom()};
    keep_x_ = kept_edge(anchor.x);
    keep_y_ = kept_edge(anchor.y);
    placement_changed();
    return *this;
}

Control& Control::keep(Align x, Align y)
{
    keep_x_ = x;
    keep_y_ = y;
    placement_changed();
    return *this;
}

Control& Control::expand_x(float share)
{
    expand_x_ = share;
    placement_changed();
    return *this;
}

Control& Control::expand_y(float share)
{
    expand_y_ = share;
    placement_changed();
    return *this;
}

Control& Control::shrink_x(Align x)
{
    // The cast needs `Align` and `Held` to number BEGIN, CENTER and END alike. `FILL` has no
    // counterpart, so no `shrink` leads back to it.
    held_x_ = Held(x);
    placement_changed();
    return *this;
}

Control& Control::shrink_y(Align y)
{
    held_y_ = Held(y);
    placement_changed();
    return *this;
}

Control& Control::min_size(Vec2 size)
{
    if (own_min_size_ != size) {
        own_min_size_ = size;
        content_changed();
    }
    return *this;
}

Vec2 Control::needed_size() const
{
    // The result is kept until `content_changed` or `measure` clears the mark, so a control whose
    // content changes has to call `content_changed`. Each axis takes its larger value: a minimum
    // of 100 by 20 and content of 60 by 30 need 100 by 30.
    if (!needed_known_) {
        const Vec2 content = content_size();
        needed_size_ = {std::max(own_min_size_.x, content.x), std::max(own_min_size_.y, content.y)};
        needed_known_ = true;
    }
    return needed_size_;
}

/// The parent looks at this control anew. In a plain parent it stands right at once, so that tweens
/// and coordinates may use its place before the next layout.
void Control::placement_changed()
{
    Control* const parent = parent_control();
    if (!parent)
        return;
    parent->place_needed_ = true;
    parent->mark_path();
    settle(parent->size_);
}

void Control::settle(Vec2 parent_size)
{
    float left = anchors_.left * parent_size.x + offsets_.left;
    float right = anchors_.right * parent_size.x + offsets_.right;
    float top = anchors_.top * parent_size.y + offsets_.top;
    float bottom = anchors_.bottom * parent_size.y + offsets_.bottom;
    // Anchors and offsets give the wished rectangle, which the needed size may then widen.
    // `place(BOTTOM_RIGHT, {-8, -8, 0, 0})` in a width of 200 puts both edges at 192; with 50
    // needed, the left one moves to 142.
    const Vec2 needed = needed_size();
    stretch(left, right, needed.x, keep_x_);
    stretch(top, bottom, needed.y, keep_y_);
    set_rect(*this, {left, top, right - left, bottom - top});
}

Control& Control::position(Vec2 position)
{
    const Vec2 by = position - position_;
    position_ = position;
    // The offsets move along, or the next `settle` would put the control back.
    offsets_.left += by.x;
    offsets_.right += by.x;
    offsets_.top += by.y;
    offsets_.bottom += by.y;
    return *this;
}

Control& Control::size(Vec2 size)
{
    const Vec2 by = size - size_;
    offsets_.right += by.x;
    offsets_.bottom += by.y;
    set_rect(*this, {position_.x, position_.y, size.x, size.y});
    return *this;
}

Control& Control::pivot(Vec2 fraction)
{
    pivot_ = fraction;
    return *this;
}

Control& Control::scale(Vec2 factor)
{
    scale_ = factor;
    return *this;
}

Control& Control::rotation(float radians)
{
    rotation_ = radians;
    return *this;
}

Transform2D Control::to_canvas() const
{
    Transform2D transform = to_parent();
    for (const Control* parent = parent_control(); parent; parent = parent->parent_control())
        transform = parent->to_parent() * transform;
    return transform;
}

// ---- Layout

void Control::set_rect(Control& child, const Rect& rect)
{
    // Children count from this control's corner, so a mere move needs no layout, no new drawing
    // and no signal.
    child.position_ = rect.position();
    if (child.size_ == rect.size())
        return;
    child.size_ = rect.size();
    child.place_needed_ = true;
    child.mark_path();
    child.redraw();
    child.on_resized();
    child.resized.emit();
}

void Control::fit(Control& child, const Rect& cell)
{
    const Vec2 needed = child.needed_size();
    const auto along = [](Held held, float& from, float& length, float need) {
        if (held == Held::FILL)
            return;
        // In a cell of 100 with 40 needed, CENTER starts at 30 and END at 60. Room is negative in
        // a cell that is too small, and the control then sticks out.
        const float room = length - need;
        from += held == Held::BEGIN ? 0 : held == Held::CENTER ? room / 2 : room;
        length = need;
    };
    Rect rect = cell;
    along(child.held_x_, rect.x, rect.w, needed.x);
    along(child.held_y_, rect.y, rect.h, needed.y);
    set_rect(child, rect);
}

/// Room for the largest child.
Vec2 Control::largest_child() const
{
    Vec2 largest{};
    for (const auto& child : children())
        if (const Control* const control = child->as_control();
            control && (control->visible_ || hidden_count())) {
            const Vec2 needed = control->needed_size();
            largest = {std::max(largest.x, needed.x), std::max(largest.y, needed.y)};
        }
    return largest;
}

void Control::place_children()
{
    for (const auto& child : children())
        if (Control* const control = child->as_control())
            control->settle(size_);
}

/// Tells all ancestors that there is something to do below. Stops where they know already.
void Control::mark_path()
{
    for (Control* parent = parent_control(); parent && !parent->place_below_;
         parent = parent->parent_control())
        parent->place_below_ = true;
}

void Control::content_changed()
{
    // Ancestors are only marked and keep their known size for now. `measure` clears it where a
    // child's need has really changed, so a new text of the same size costs them little.
    needed_known_ = false;
    place_needed_ = true;
    mark_path();
    for (Control* parent = parent_control(); parent && !parent->measure_below_;
         parent = parent->parent_control())
        parent->measure_below_ = true;
}

void Control::children_changed()
{
    // `content_changed` sets this mark on ancestors only; without it here, `measure` would not
    // look at the children.
    measure_below_ = true;
    content_changed();
    if (in_tree())
        tree().scene().outdate();
}

/// Finds out what each part needs, from the leaves up. True when the parent has to place its
/// children anew.
bool Control::measure()
{
    if (measure_below_) {
        measure_below_ = false;
        for (const auto& child : children())
            if (Control* const control = child->as_control();
                control && (control->visible_ || hidden_count()) && control->measure()) {
                needed_known_ = false;
                place_needed_ = true;
            }
    }
    const Vec2 needed = needed_size();
    // Compares with what the parent was told last and stores the new value in one step. If a child
    // grows from 40 to 55 beside one of 80 and only the largest counts, this control still needs
    // 80 and the news ends here.
    return needed != std::exchange(told_size_, needed);
}

/// Places children from the top down, only where something changed.
void Control::place_now()
{
    // Cleared first: a child that takes its new size in a way that changes others marks them anew.
    const bool place = std::exchange(place_needed_, false);
    const bool below = std::exchange(place_below_, false);
    if (place)
        place_children();
    // A hidden child is passed over and keeps its marks. Showing it marks the parent through
    // `children_changed`, so the next pass reaches it.
    if (place || below)
        for (const auto& child : children())
            if (Control* const control = child->as_control();
                control && control->visible_ && (control->place_needed_ || control->place_below_))
                control->place_now();
}

void Control::layout_now()
{
    // A text may need another height at its new width, and that may move others.
    constexpr int ENOUGH = 8;
    // Placing can resize a control whose `on_resized` changes its content, which asks for another
    // round. The limit ends this when controls keep changing each other; marks that are left wait
    // for the next call.
    for (int round = 0; round < ENOUGH && (measure_below_ || place_needed_ || place_below_);
         ++round) {
        measure();
        place_now();
    }
}

Texture Control::snapshot()
{
    // Building comes before the size is taken, since the children it makes may decide what is
    // needed. `built_` is set first, so a second snapshot does not build again.
    if (!std::exchange(built_, true))
        build();
    if (size_ == Vec2{})
        set_rect(*this, {0, 0, needed_size().x, needed_size().y});
    layout_now();
    return draw_to_texture(size_, [this](Canvas& canvas) { Scene(*this, true).draw(canvas); });
}

/// Gives a control that no layout has reached, as it is hidden, the size it will have.
void Control::settle_chain()
{
    // Climbs to the nearest ancestor that has a size and settles on the way back, since each
    // control needs its parent's size first.
    if (Control* const parent = parent_control(); parent && size_ == Vec2{}) {
        parent->settle_chain();
        settle(parent->size_);
    }
}

// ---- Look

Control& Control::visible(bool on)
{
    if (visible_ == on)
        return *this;
    // Compared before and after, since showing a control in a hidden parent changes nothing on the
    // screen, and then no one is told.
    const bool before = visible_in_tree();
    visible_ = on;
    if (Control* const parent = parent_control())
        parent->children_changed();
    if (const bool now = visible_in_tree(); now != before)
        tell_visible(now);
    return *this;
}

void Control::tell_visible(bool visible)
{
    on_visible_changed(visible);
    // Goes by index and reads the size anew each time, so that `on_visible_changed` may add or
    // remove children. Those hidden on their own stay so and hear nothing.
    for (size_t i = 0; i < children().size(); ++i)
        if (Control* const control = children()[i]->as_control(); control && control->visible_)
            control->tell_visible(visible);
}

bool Control::visible_in_tree() const
{
    if (!in_tree())
        return false;
    for (const Control* control = this; control; control = control->parent_control())
        if (!control->visible_)
            return false;
    return true;
}

Control& Control::opacity(float opacity)
{
    opacity_ = opacity;
    return *this;
}

Control& Control::tint(const Color& tint)
{
    tint_ = tint;
    return *this;
}

Control& Control::own_tint(const Color& tint)
{
    own_tint_ = tint;
    return *this;
}

void Control::order_changed() const
{
    if (in_tree())
        tree().scene().outdate();
}

Control& Control::depth(int depth, bool absolute)
{
    if (depth_ != depth || depth_absolute_ != absolute)
        order_changed();
    depth_ = depth;
    depth_absolute_ = absolute;
    return *this;
}

Control& Control::behind_parent(bool on)
{
    behind_parent_ = on;
    order_changed();
    return *this;
}

Control& Control::clip(bool on)
{
    clips_ = on;
    order_changed();
    return *this;
}

Control& Control::blend(Blend blend)
{
    blend_ = blend;
    // Blend and material go into the kept drawing in `draw_anew`, so it has to be made again.
    // Opacity and tints do not, and their setters only store the value.
    redraw();
    return *this;
}

Control& Control::material(MaterialRef material)
{
    material_ = std::move(material);
    redraw();
    return *this;
}

void Control::redraw()
{
    drawn_ = false;
}

void Control::draw_anew()
{
    // Set before `draw`, so that a `redraw` called from within it is not lost.
    drawn_ = true;
    if (!drawing_)
        drawing_ = std::make_unique<DrawList>();
    drawing_->clear();
    Painter painter(*drawing_);
    painter.blend(blend_);
    if (material_)
        painter.material(material_);
    draw(painter);
    if (drawing_->empty())
        drawing_ = nullptr;
}

// ---- Pointer

Control& Control::pointer(Pointer pointer)
{
    pointer_ = pointer;
    return *this;
}

Control& Control::cursor(Cursor cursor)
{
    cursor_ = cursor;
    return *this;
}

Control& Control::tooltip(std::string text)
{
    tooltip_ = std::move(text);
    // Under IGNORE the pointer would pass the control by. Clearing the text later does not bring
    // IGNORE back.
    if (pointer_ == Pointer::IGNORE && !tooltip_.empty())
        pointer_ = Pointer::PASS;
    return *this;
}

// ---- Numbers for tweens

float Control::channel(Channel channel) const
{
    switch (channel) {
    case Channel::X:
        return position_.x;
    case Channel::Y:
        return position_.y;
    case Channel::WIDTH:
        return size_.x;
    case Channel::HEIGHT:
        return size_.y;
    case Channel::SCALE_X:
        return scale_.x;
    case Channel::SCALE_Y:
        return scale_.y;
    case Channel::ROTATION:
        return rotation_;
    case Channel::OPACITY:
        return opacity_;
    case Channel::TINT_R:
        return tint_.r;
    case Channel::TINT_G:
        return tint_.g;
    case Channel::TINT_B:
        return tint_.b;
    case Channel::TINT_A:
        return tint_.a;
    case Channel::OWN_TINT_R:
        return own_tint_.r;
    case Channel::OWN_TINT_G:
        return own_tint_.g;
    case Channel::OWN_TINT_B:
        return own_tint_.b;
    case Channel::OWN_TINT_A:
        return own_tint_.a;
    }
    return 0;
}

void Control::channel(Channel channel, float value)
{
    switch (channel) {
    case Channel::X:
        // Place and size go through their setters, which carry the offsets along and, for a new
        // size, mark the children. The other channels write plain fields that no layout depends
        // on.
        position({value, position_.y});
        break;
    case Channel::Y:
        position({position_.x, value});
        break;
    case Channel::WIDTH:
        size({value, size_.y});
        break;
    case Channel::HEIGHT:
        size({size_.x, value});
        break;
    case Channel::SCALE_X:
        scale_.x = value;
        break;
    case Channel::SCALE_Y:
        scale_.y = value;
        break;
    case Channel::ROTATION:
        rotation_ = value;
        break;
    case Channel::OPACITY:
        opacity_ = value;
        break;
    case Channel::TINT_R:
        tint_.r = value;
        break;
    case Channel::TINT_G:
        tint_.g = value;
        break;
    case Channel::TINT_B:
        tint_.b = value;
        break;
    case Channel::TINT_A:
        tint_.a = value;
        break;
    case Channel::OWN_TINT_R:
        own_tint_.r = value;
        break;
    case Channel::OWN_TINT_G:
        own_tint_.g = value;
        break;
    case Channel::OWN_TINT_B:
        own_tint_.b = value;
        break;
    case Channel::OWN_TINT_A:
        own_tint_.a = value;
        break;
    }
}

} // namespace kit
