/*
 * Sets children side by side and starts a new line where the next one would pass the width.
 * Measuring and placing share `lay_out`, once with a callback that does nothing and once with one
 * that fits the child, so both break lines by the same rule.
 */
#include "kit/widgets/flow.h"

#include <algorithm>

namespace kit {

Flow& Flow::align(Align align)
{
    align_ = align;
    content_changed();
    return *this;
}

/// Breaks the children into lines and returns the height of all. `place` gets each with its cell.
template <class Place> float Flow::lay_out(float width, Place&& place) const
{
    std::vector<Control*> line;
    float used = 0, height = 0, top = 0;
    // Cells are given out only once a line is complete, since its height and its alignment depend
    // on all of its children.
    const auto finish = [&] {
        float x = aligned(align_, std::max(width, used), used);
        for (Control* const child : line) {
            const float length = child->needed_size().x;
            place(*child, Rect{x, top, length, height});
            x += length + gap_.x;
        }
        line.clear();
    };
    each_placed([&](Control& child) {
        const Vec2 needed = child.needed_size();
        // An empty line never breaks, so a child that is too wide still gets a line. With width
        // 100 and gap 10, children of 40 and 40 use 90; a third of 30 would need 130 and goes
        // below.
        if (!line.empty() && used + gap_.x + needed.x > width) {
            finish();
            top += height + gap_.y;
            used = height = 0;
        }
        used += needed.x + (line.empty() ? 0 : gap_.x);
        height = std::max(height, needed.y);
        line.push_back(&child);
    });
    // The last line is still open when the children run out.
    finish();
    return top + height;
}

Vec2 Flow::content_size() const
{
    float widest = 0;
    each_placed([&](Control& child) { widest = std::max(widest, child.needed_size().x); });
    return {widest, lay_out(std::max(size().x, widest), [](Control&, const Rect&) {})};
}

void Flow::place_children()
{
    lay_out(size().x, [this](Control& child, const Rect& cell) { fit(child, cell); });
}

} // namespace kit
