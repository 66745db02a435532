/*
 * Paints a box and fits its children inside that box's margins. Drawing, measuring and placing all
 * ask `box`, which gives the theme's panel until the control has a box of its own.
 */
#include "kit/widgets/panel.h"

#include "kit/widgets/theme.h"

namespace kit {

const SharedBox& Panel::box() const
{
    return own_box_ ? *own_box_ : theme().panel;
}

Panel& Panel::box(SharedBox box)
{
    // Compared before the old box is replaced. Only other margins move the content; a new colour
    // costs just a redraw.
    const bool same_room = box.get().margin == this->box().get().margin;
    own_box_ = std::move(box);
    redraw();
    if (!same_room)
        content_changed();
    return *this;
}

void Panel::draw(Painter& painter)
{
    painter.box(box(), area());
}

Vec2 Panel::content_size() const
{
    return largest_child() + box().get().margin.size();
}

void Panel::place_children()
{
    each_placed([this](Control& child) { fit(child, area().shrunk(box().get().margin)); });
}

} // namespace kit
