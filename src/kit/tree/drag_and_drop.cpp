/*
 * Carries one drag from the control that offers data to the one that takes it. `begin` walks
 * outwards from the pressed control until one returns data, `move` looks for a target at each
 * step, and `drop` or `cancel` leads to `end`, which resets the state before the tree signals the
 * outcome.
 */
#include "kit/tree/drag_and_drop.h"

#include "kit/tree/tree.h"

namespace kit {

namespace {

constexpr int PREVIEW_LAYER = 120;

} // namespace

DragData::DragData() = default;
DragData::DragData(DragData&&) noexcept = default;
DragData& DragData::operator=(DragData&&) noexcept = default;
DragData::~DragData() = default;

DragData&& DragData::preview(std::unique_ptr<Control> control) &&
{
    preview_ = std::move(control);
    return std::move(*this);
}

bool DragAndDrop::begin(Control& pressed, Vec2 pressed_at, Vec2 point)
{
    for (Control* source = &pressed; source; source = source->parent_control()) {
        DragData data = source->start_drag(source->from_canvas(pressed_at));
        if (data) {
            data_ = std::move(data);
            active_ = true;
            if (data_.preview_) {
                Control& layer = tree_.layer(PREVIEW_LAYER);
                // The weak reference is taken before the layer becomes the owner, as the next line
                // empties `data_.preview_`.
                preview_ = *data_.preview_;
                layer.add(std::move(data_.preview_));
            }
            // Comes after the preview has joined its layer, because `move` places it through its
            // parent.
            move(point, tree_.under(point));
            return true;
        }
        if (source->pointer_ == Pointer::TAKE)
            break;
    }
    return false;
}

void DragAndDrop::move(Vec2 point, Control* under)
{
    if (preview_)
        preview_->position(preview_->parent_control()->from_canvas(point));
    target_ = {};
    for (Control* control = under; control; control = control->parent_control()) {
        data_.point = control->from_canvas(point);
        if (control->accepts_drop(data_)) {
            target_ = *control;
            return;
        }
        if (control->pointer_ == Pointer::TAKE)
            return;
    }
}

void DragAndDrop::drop(Vec2 point, Control* under)
{
    // Finds the target afresh, so the drop never goes to one left over from the last motion.
    move(point, under);
    Control* const target = target_.get();
    if (target)
        target->on_drop(data_);
    end(target ? DragEnd::DROPPED : DragEnd::MISSED);
}

void DragAndDrop::cancel()
{
    if (active_)
        end(DragEnd::CANCELLED);
}

void DragAndDrop::end(DragEnd how)
{
    active_ = false;
    target_ = {};
    if (preview_)
        preview_->free();
    tree_.each_node([how](Node& node) {
        if (Control* const control = node.as_control())
            control->on_drag_ended(how);
    });
    // Cleared only now, so that `on_drag_ended` can still read the data.
    data_ = {};
    tree_.drag_ended.emit(how);
}

} // namespace kit
