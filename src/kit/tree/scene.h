#pragma once

#include "kit/drawing/canvas.h"
#include "kit/tree/control.h"

namespace kit {

/// What can be seen, in the order in which it is drawn. The order is found anew only when controls
/// came, went, hid or changed depth; hidden branches are not in it.
class Scene {
public:
    /// Of the whole tree, in which the root's children are layers, or of one branch by itself.
    explicit Scene(Control& root, bool branch = false) : root_(root), branch_(branch) {}

    void outdate() { outdated_ = true; }
    void draw(Canvas& canvas);
    /// The topmost control that wants the pointer there.
    Control* pick(Vec2 canvas_point);
    /// Grows from what is drawn lowest to what is on top; 0 for what is hidden.
    size_t height_of(const Node& node);

private:
    struct Item {
        Control* control;
        int parent; // in items_
        int clip;   // the nearest that clips, this one included, or -1
        int picker; // the nearest that picks for its children, this one included, or -1
        int depth;
    };
    struct Placed {
        Transform2D to_canvas;
        Color tint;
    };

    void update();
    void add(Control& control, int parent, int depth);
    void add_children(Control& control, int index, bool behind);
    void place();
    void set_clip(Canvas& canvas, int clip);
    bool inside_clips(int clip, Vec2 point) const;

    void sort(size_t first);

    Control& root_;
    bool branch_;
    std::vector<Item> items_;    // parents first
    std::vector<int> order_;     // as drawn, lowest first
    std::vector<Placed> placed_; // for each item
    std::vector<int> clips_;     // pushed right now
    std::vector<int> asked_;
    bool outdated_ = true;
};

} // namespace kit
