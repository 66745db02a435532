/*
 * Flattens a tree of controls into items and a drawing order, then draws from the lowest up and
 * finds the control under a point from the topmost down. update() rebuilds both lists only when
 * outdated; place() calls it and then recomputes the transform and tint of each item, so draw()
 * and pick() both start there. Items are referred to by index, and an index holds only until the
 * next rebuild.
 */
#include "kit/tree/scene.h"

#include "base/contains.h"

#include <algorithm>

namespace kit {

void Scene::update()
{
    if (!std::exchange(outdated_, false))
        return;
    items_.clear();
    order_.clear();
    // Item 0 is the root, where parent chains end. Its clip and picker stay -1, even if the root
    // itself clips or picks.
    items_.push_back({&root_, -1, -1, -1, 0});
    if (branch_) {
        add_children(root_, 0, true);
        order_.push_back(0);
        add_children(root_, 0, false);
        sort(0);
        return;
    }
    // Each layer is sorted by itself: a deep control of a high layer still lies above all of a
    // lower one.
    for (const auto& layer : root_.children()) {
        const size_t first = order_.size();
        if (Control* const control = layer->as_control(); control->visible_)
            add(*control, 0, 0);
        sort(first);
    }
}

// Sorts only the part of order_ from first on. Controls of equal depth keep their tree order,
// which needs a stable sort: a, b, c with depths 0, 1, 0 are drawn as a, c, b.
void Scene::sort(size_t first)
{
    const auto lower = [this](int a, int b) {
        return items_[size_t(a)].depth < items_[size_t(b)].depth;
    };
    if (!std::is_sorted(order_.begin() + long(first), order_.end(), lower))
        std::stable_sort(order_.begin() + long(first), order_.end(), lower);
}

void Scene::add(Control& control, int parent, int depth)
{
    const int index = int(items_.size());
    const Item& above = items_[size_t(parent)];
    depth = control.depth_absolute_ ? control.depth_ : depth + control.depth_;
    // The new item is complete before push_back may move the vector; above must not be read after
    // that. The outermost picker wins: controls below one inherit its index even if they pick
    // themselves.
    items_.push_back({&control, parent, control.clips_ ? index : above.clip,
                      above.picker >= 0 ? above.picker
                      : control.picks_  ? index
                                        : -1,
                      depth});
    add_children(control, index, true);
    order_.push_back(index);
    add_children(control, index, false);
}

void Scene::add_children(Control& control, int index, bool behind)
{
    const int depth = items_[size_t(index)].depth;
    for (const auto& child : control.children())
        if (Control* const below = child->as_control();
            below && below->visible_ && below->behind_parent_ == behind)
            add(*below, index, depth);
}

void Scene::place()
{
    update();
    placed_.resize(items_.size());
    // A branch starts from default values, leaving out its root's own transform, tint and opacity.
    placed_[0] = branch_ ? Placed{} : Placed{root_.to_parent(), root_.tint_.faded(root_.opacity_)};
    for (size_t i = 1; i < items_.size(); ++i) {
        const Control& control = *items_[i].control;
        const Placed& parent = placed_[size_t(items_[i].parent)];
        placed_[i] = {parent.to_canvas * control.to_parent(),
                      parent.tint * control.tint_.faded(control.opacity_)};
    }
}

void Scene::draw(Canvas& canvas)
{
    place();
    for (const int index : order_) {
        Control& control = *items_[size_t(index)].control;
        const Placed& placed = placed_[size_t(index)];
        // Skipped before draw_anew(), so a fully transparent control is not redrawn until it shows
        // again.
        if (placed.tint.a <= 0)
            continue;
        if (!control.drawn_ || (control.drawing_ && control.drawing_->outdated()))
            control.draw_anew();
        if (!control.drawing_ && !control.live_)
            continue;
        set_clip(canvas, items_[size_t(index)].clip);
        const Color tint = placed.tint * control.own_tint_;
        if (control.drawing_)
            canvas.draw(*control.drawing_, placed.to_canvas, tint);
        if (control.live_)
            control.draw_live(canvas, placed.to_canvas, placed_[0].to_canvas, tint);
    }
    set_clip(canvas, -1);
}

void Scene::set_clip(Canvas& canvas, int clip)
{
    if (clip == (clips_.empty() ? -1 : clips_.back()))
        return;
    const auto outer = [this](int index) {
        return items_[size_t(items_[size_t(index)].parent)].clip;
    };
    // Pops until the innermost pushed clip lies on the chain of the wanted one. With 1 and 4
    // pushed and 6 wanted, where 6 lies directly in 1, 4 goes and 1 stays.
    while (!clips_.empty()) {
        int wanted = clip;
        while (wanted >= 0 && wanted != clips_.back())
            wanted = outer(wanted);
        if (wanted >= 0)
            break;
        canvas.pop_clip();
        clips_.pop_back();
    }
    const size_t shared = clips_.size();
    // Walks from the inside out but inserts at the same place each time, so the outermost clip
    // ends up first.
    for (int wanted = clip; wanted >= 0 && (shared == 0 || wanted != clips_[shared - 1]);
         wanted = outer(wanted))
        clips_.insert(clips_.begin() + long(shared), wanted);
    for (size_t i = shared; i < clips_.size(); ++i)
        canvas.push_clip(placed_[size_t(clips_[i])].to_canvas,
                         items_[size_t(clips_[i])].control->area());
}

bool Scene::inside_clips(int clip, Vec2 point) const
{
    for (; clip >= 0; clip = items_[size_t(items_[size_t(clip)].parent)].clip)
        if (!items_[size_t(clip)].control->area().contains(
                placed_[size_t(clip)].to_canvas.inverse()(point)))
            return false;
    return true;
}

Control* Scene::pick(Vec2 point)
{
    place();
    asked_.clear();
    for (auto place = order_.rbegin(); place != order_.rend(); ++place) {
        const Item& item = items_[size_t(*place)];
        if (item.picker >= 0) {
            // Several items may share a picker; it is asked once, at the topmost of them. If it
            // answers null, the search goes on below.
            if (base::contains(asked_, item.picker))
                continue;
            asked_.push_back(item.picker);
            const Item& picker = items_[size_t(item.picker)];
            // Starts at the clip of the picker's parent, so the picker's own clip is not tested.
            if (!inside_clips(items_[size_t(picker.parent)].clip, point))
                continue;
            if (Control* const answer =
                    picker.control->pick(placed_[size_t(item.picker)].to_canvas.inverse()(point)))
                return answer;
        } else if (item.control->pointer_ != Pointer::IGNORE) {
            const Transform2D& to_canvas = placed_[size_t(*place)].to_canvas;
            // A control scaled to nothing has no inverse, so the determinant is checked first.
            if (to_canvas.determinant() != 0 &&
                item.control->area().contains(to_canvas.inverse()(point)) &&
                inside_clips(item.clip, point))
                return item.control;
        }
    }
    return nullptr;
}

size_t Scene::height_of(const Node& node)
{
    update();
    // A plain helper stands where its control does.
    const Node* shown = &node;
    while (shown && !shown->as_control())
        shown = shown->parent();
    for (size_t i = 0; i < order_.size(); ++i)
        if (items_[size_t(order_[i])].control == shown)
            return i + 1;
    return 0;
}

} // namespace kit
