#pragma once

#include "kit/drawing/draw_list.h"
#include "kit/tree/drag.h"
#include "kit/tree/input_event.h"
#include "kit/tree/node.h"
#include "kit/tree/tween.h"

namespace kit {

class Canvas;

using enum Align;

// Points of a parent, as fractions of its size. Any other fraction does as well.
constexpr Vec2 TOP_LEFT{0, 0}, TOP_MIDDLE{.5f, 0}, TOP_RIGHT{1, 0};
constexpr Vec2 LEFT_MIDDLE{0, .5f}, MIDDLE{.5f, .5f}, RIGHT_MIDDLE{1, .5f};
constexpr Vec2 BOTTOM_LEFT{0, 1}, BOTTOM_MIDDLE{.5f, 1}, BOTTOM_RIGHT{1, 1};

/// What the pointer means to a control. Plain controls, containers, texts and pictures ignore it at
/// first; buttons, fields and the like take it.
enum class Pointer : uint8_t {
    IGNORE, // as if not there; children are asked all the same
    PASS,   // gets the event, and so does the parent unless it is taken
    TAKE,   // nothing below notices
};

enum class Cursor : uint8_t { ARROW, HAND, TEXT, CROSS, WAIT, BUSY, DRAG, CAN_DROP, FORBIDDEN };

/// Where something of that length starts in that room.
constexpr float aligned(Align align, float room, float length)
{
    return align == Align::BEGIN ? 0 : align == Align::CENTER ? (room - length) / 2 : room - length;
}

/// A rectangle on the screen that may draw itself, hold others and react to the pointer.
///
/// Setters return the control, so a screen reads as a list of what is on it. Getters have the same
/// names. Whatever is set takes effect at once or in the next frame; no second call is needed.
class Control : public Node {
public:
    Signal<> resized;
    Signal<> pointer_entered;
    Signal<> pointer_left;

    Control();
    ~Control() override;

    // ---- Place in a parent that is no container

    /// Covers the parent, less a margin.
    Control& fill(Sides margin = 0);
    /// Covers a part of the parent, in fractions of its size, less a margin in pixels.
    Control& span(const Rect& share, Sides margin = 0);
    /// Holds on to a point of the parent; the rectangle counts from there. Where the content needs
    /// more room than the rectangle has, the control grows away from that point:
    /// `place(BOTTOM_RIGHT, {-8, -8, 0, 0})` puts a control of any size into the corner,
    /// `place(MIDDLE, {})` into the middle.
    Control& place(Vec2 anchor, const Rect& rect);
    Control& place(const Rect& rect) { return place(TOP_LEFT, rect); }
    /// Which edge stays when the control needs more room: BEGIN the left or upper one, CENTER
    /// neither.
    Control& keep(Align x, Align y);

    // ---- Place in a container

    /// Takes its share of the room that is left over.
    Control& expand(float share = 1) { return expand_x(share).expand_y(share); }
    Control& expand_x(float share = 1);
    Control& expand_y(float share = 1);
    /// Keeps its own size and stands there in its cell, instead of filling it.
    Control& shrink(Align x, Align y) { return shrink_x(x).shrink_y(y); }
    Control& shrink_x(Align x = CENTER);
    Control& shrink_y(Align y = CENTER);

    /// At least this large, and at least what the content needs.
    Control& min_size(Vec2 size);
    Control& min_width(float width) { return min_size({width, own_min_size_.y}); }
    Control& min_height(float height) { return min_size({own_min_size_.x, height}); }
    /// What the control needs: its own minimum and its content.
    Vec2 needed_size() const;

    // ---- Where it is right now

    /// Moves it at once. A container puts it back when its content changes, not before.
    Control& position(Vec2 position);
    Control& size(Vec2 size);
    Vec2 position() const { return position_; }
    Vec2 size() const { return size_; }
    Rect rect() const { return {position_.x, position_.y, size_.x, size_.y}; }
    Rect area() const { return {0, 0, size_.x, size_.y}; } // the same in own coordinates

    /// The point that stays when it is scaled or turned, as a fraction of its size; the middle at
    /// first.
    Control& pivot(Vec2 fraction);
    Control& scale(Vec2 factor); // negative mirrors
    Control& scale(float factor) { return scale(Vec2{factor, factor}); }
    Control& rotation(float radians);
    Vec2 pivot() const { return pivot_; }
    Vec2 scale() const { return scale_; }
    float rotation() const { return rotation_; }

    /// Own coordinates to those of the canvas, through all that moves right now; `.inverse()` leads
    /// back.
    Transform2D to_canvas() const;
    Transform2D to_parent() const
    {
        return Transform2D::placed(position_, pivot_ * size_, scale_, rotation_);
    }
    Vec2 from_canvas(Vec2 point) const { return to_canvas().inverse()(point); }
    /// The upright rectangle around it on the canvas.
    Rect canvas_rect() const { return to_canvas().bounds(area()); }
    Vec2 canvas_center() const { return to_canvas()(size_ / 2); }

    // ---- Look

    /// Hidden controls take no room in containers and cost nothing.
    Control& visible(bool on);
    Control& show() { return visible(true); }
    Control& hide() { return visible(false); }
    bool visible() const { return visible_; }
    bool visible_in_tree() const;

    /// Of the control and all below it.
    Control& opacity(float opacity);
    /// Colours the control and all below it; parts above 1 brighten.
    Control& tint(const Color& tint);
    /// Colours its own drawing only.
    Control& own_tint(const Color& tint);
    float opacity() const { return opacity_; }
    const Color& tint() const { return tint_; }
    const Color& own_tint() const { return own_tint_; }

    /// Higher ones are drawn, and found by the pointer, above lower ones of the whole layer. Counts
    /// from the parent's depth unless it is absolute.
    Control& depth(int depth, bool absolute = false);
    int depth() const { return depth_; }
    Control& behind_parent(bool on = true);
    /// Children show only inside this control, also while it turns.
    Control& clip(bool on = true);
    /// For its own drawing.
    Control& blend(Blend blend);
    Control& material(MaterialRef material);

    // ---- Pointer

    Control& pointer(Pointer pointer);
    Pointer pointer() const { return pointer_; }
    Control& cursor(Cursor cursor);
    Cursor cursor() const { return cursor_; }
    /// Shown when the pointer rests on the control, on disabled ones, too.
    Control& tooltip(std::string text);
    const std::string& tooltip() const { return tooltip_; }
    /// The pointer is on it or on a part that passes events on.
    bool hovered() const { return hovered_; }
    bool contains(Vec2 canvas_point) const { return area().contains(from_canvas(canvas_point)); }

    // ---- Layout on request

    /// For those whose content or drawing has changed.
    void redraw();
    void content_changed();
    /// Places everything below at once, for a text whose size is needed before it shows.
    void layout_now();
    /// A picture of this control and all below it, also when it was never shown. Empty without a
    /// display.
    Texture snapshot();

    /// Numbers as tweens see them.
    float channel(Channel channel) const;
    void channel(Channel channel, float value);

protected:
    // What a control of one's own may say. None of it needs the base version to be called.

    /// Makes what a screen consists of, once, when it first enters the tree: its fields are set and
    /// its size is known. It runs before the frame is drawn. Widgets that are used at once build in
    /// their constructor.
    virtual void build() {}
    /// Draws in own coordinates, below the children. Kept until `redraw`.
    virtual void draw(Painter& painter) { (void)painter; }
    /// For what looks different in every frame, as particles do. Only asked after `draws_live`.
    virtual void draw_live(Canvas& canvas, const Transform2D& to_canvas,
                           const Transform2D& layer_to_canvas, const Color& tint)
    {
        (void)canvas, (void)to_canvas, (void)layer_to_canvas, (void)tint;
    }
    void draws_live() { live_ = true; }
    /// The room that the content needs. A control whose height follows its width reads `size()`.
    virtual Vec2 content_size() const { return {}; }
    /// Puts each child somewhere; only called when something changed.
    virtual void place_children();
    virtual void on_resized() {}
    virtual void on_visible_changed(bool visible) { (void)visible; }

    /// Pointer events, `event.local` in own coordinates; keys and text only while it has the focus.
    virtual void on_input(InputEvent& event) { (void)event; }
    virtual void on_hover(bool hovered) { (void)hovered; }
    virtual void on_focus(bool focused) { (void)focused; }

    /// What is switched off hears no press, though it may show the cursor of a button.
    virtual bool hears_presses() const { return true; }

    /// Moving with the button down means something to it, so no scroll area around it moves
    /// instead.
    virtual bool uses_motion() const { return false; }

    /// Asked when the pointer has moved away with the button down. Nothing: no drag, or a refusal.
    virtual DragData start_drag(Vec2 pressed_at)
    {
        (void)pressed_at;
        return {};
    }
    /// Asked at every motion; the answer shows in the cursor.
    virtual bool accepts_drop(const DragData& data) const
    {
        (void)data;
        return false;
    }
    virtual void on_drop(const DragData& data) { (void)data; }
    /// Told to every control when any drag is over, after the drop.
    virtual void on_drag_ended(DragEnd end) { (void)end; }

    /// Who has the pointer at this point of the own coordinates, which may lie outside: this
    /// control, one below it, or null for no one. Only asked after `picks_for_children`.
    virtual Control* pick(Vec2 point) { return area().contains(point) ? this : nullptr; }
    /// From now on `pick` decides for this control and all below it.
    void picks_for_children() { picks_ = true; }

    // ---- For containers

    /// The children that take room, in their order.
    template <class F> void each_placed(F&& f) const
    {
        for (const auto& child : children())
            if (Control* const control = child->as_control(); control && control->visible())
                f(*control);
    }
    /// Hidden children take part in finding out how large this control has to be.
    virtual bool hidden_count() const { return false; }
    /// Puts a child into a cell as its `shrink` says.
    void fit(Control& child, const Rect& cell);
    /// Puts it exactly there.
    void set_rect(Control& child, const Rect& rect);
    /// Where a parent that is no container puts this control.
    virtual void settle(Vec2 parent_size);
    Vec2 largest_child() const;
    static float expand_share_x(const Control& child) { return child.expand_x_; }
    static float expand_share_y(const Control& child) { return child.expand_y_; }

private:
    friend class DragAndDrop;
    friend class InputRouter;
    friend class Node;
    friend class Scene;
    friend class ScrollArea;
    friend class Tree;

    enum class Held : uint8_t { BEGIN, CENTER, END, FILL };

    Control* parent_control() const { return parent() ? parent()->as_control() : nullptr; }
    void children_changed();
    void placement_changed();
    void mark_path();
    bool measure();
    void place_now();
    void settle_chain();
    void tell_visible(bool visible);
    void order_changed() const;
    void draw_anew();

    Vec2 position_{}, size_{}, pivot_{.5f, .5f}, scale_{1, 1};
    float rotation_ = 0;
    float opacity_ = 1;
    Color tint_, own_tint_;

    Sides anchors_, offsets_; // fractions of the parent, and pixels from there
    Align keep_x_ = BEGIN, keep_y_ = BEGIN;
    Held held_x_ = Held::FILL, held_y_ = Held::FILL;
    float expand_x_ = 0, expand_y_ = 0;
    Vec2 own_min_size_{};
    mutable Vec2 needed_size_{};
    Vec2 told_size_{}; // the needed size that the parent last saw

    int depth_ = 0;
    Pointer pointer_ = Pointer::IGNORE;
    Cursor cursor_ = Cursor::ARROW;
    Blend blend_ = Blend::NORMAL;
    bool visible_ = true;
    bool depth_absolute_ = false;
    bool behind_parent_ = false;
    bool clips_ = false;
    bool picks_ = false;
    bool hovered_ = false;
    bool live_ = false;
    bool built_ = false;
    bool drawn_ = false; // what it has drawn is up to date
    mutable bool needed_known_ = false;
    bool place_needed_ = true;   // the children have to be placed
    bool measure_below_ = false; // something below has other content
    bool place_below_ = false;   // something below has to place its children

    std::unique_ptr<DrawList> drawing_; // null: draws nothing
    MaterialRef material_;
    std::string tooltip_;
};

/// Lets the setters of `Control` return the widget itself, so that they chain in any order:
/// `class Label : public Fluent<Label>`, `class Toggle : public Fluent<Toggle, Button>`.
template <class Self, class Base = Control> class Fluent : public Base {
public:
    using Base::Base;
    using Base::cursor;
    using Base::depth;
    using Base::opacity;
    using Base::own_tint;
    using Base::pivot;
    using Base::pointer;
    using Base::position;
    using Base::rotation;
    using Base::scale;
    using Base::size;
    using Base::tint;
    using Base::tooltip;
    using Base::visible;

    Self& fill(Sides margin = 0) { return self(Base::fill(margin)); }
    Self& span(const Rect& share, Sides margin = 0) { return self(Base::span(share, margin)); }
    Self& place(Vec2 anchor, const Rect& rect) { return self(Base::place(anchor, rect)); }
    Self& place(const Rect& rect) { return self(Base::place(rect)); }
    Self& keep(Align x, Align y) { return self(Base::keep(x, y)); }
    Self& expand(float share = 1) { return self(Base::expand(share)); }
    Self& expand_x(float share = 1) { return self(Base::expand_x(share)); }
    Self& expand_y(float share = 1) { return self(Base::expand_y(share)); }
    Self& shrink(Align x, Align y) { return self(Base::shrink(x, y)); }
    Self& shrink_x(Align x = CENTER) { return self(Base::shrink_x(x)); }
    Self& shrink_y(Align y = CENTER) { return self(Base::shrink_y(y)); }
    Self& min_size(Vec2 size) { return self(Base::min_size(size)); }
    Self& min_width(float width) { return self(Base::min_width(width)); }
    Self& min_height(float height) { return self(Base::min_height(height)); }
    Self& position(Vec2 position) { return self(Base::position(position)); }
    Self& size(Vec2 size) { return self(Base::size(size)); }
    Self& pivot(Vec2 fraction) { return self(Base::pivot(fraction)); }
    Self& scale(Vec2 factor) { return self(Base::scale(factor)); }
    Self& scale(float factor) { return self(Base::scale(factor)); }
    Self& rotation(float radians) { return self(Base::rotation(radians)); }
    Self& visible(bool on) { return self(Base::visible(on)); }
    Self& show() { return self(Base::show()); }
    Self& hide() { return self(Base::hide()); }
    Self& opacity(float opacity) { return self(Base::opacity(opacity)); }
    Self& tint(const Color& tint) { return self(Base::tint(tint)); }
    Self& own_tint(const Color& tint) { return self(Base::own_tint(tint)); }
    Self& depth(int depth, bool absolute = false) { return self(Base::depth(depth, absolute)); }
    Self& behind_parent(bool on = true) { return self(Base::behind_parent(on)); }
    Self& clip(bool on = true) { return self(Base::clip(on)); }
    Self& blend(Blend blend) { return self(Base::blend(blend)); }
    Self& material(MaterialRef material) { return self(Base::material(std::move(material))); }
    Self& pointer(Pointer pointer) { return self(Base::pointer(pointer)); }
    Self& cursor(Cursor cursor) { return self(Base::cursor(cursor)); }
    Self& tooltip(std::string text) { return self(Base::tooltip(std::move(text))); }
    Self& name(std::string name) { return self(Base::name(std::move(name))); }

private:
    Self& self(const Node&) { return static_cast<Self&>(*this); }
};

} // namespace kit
