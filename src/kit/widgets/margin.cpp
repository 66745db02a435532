/*
 * Two containers that lay their children over one another and need the room of the largest.
 * `Margin` fits them inside its sides, `Center` keeps their needed size around the middle.
 */
#include "kit/widgets/margin.h"

namespace kit {

Margin& Margin::margin(Sides margin)
{
    margin_ = margin;
    content_changed();
    return *this;
}

Vec2 Margin::content_size() const
{
    return largest_child() + margin_.size();
}

void Margin::place_children()
{
    each_placed([this](Control& child) { fit(child, area().shrunk(margin_)); });
}

Vec2 Center::content_size() const
{
    return largest_child();
}

void Center::place_children()
{
    each_placed(
        [this](Control& child) { set_rect(child, Rect::around(size() / 2, child.needed_size())); });
}

} // namespace kit
