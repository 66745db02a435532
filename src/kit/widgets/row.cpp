/*
 * Measures and places children along one axis, so that rows and columns share the code.
 * `content_size` sums the needed lengths and gaps and takes the greatest breadth. `place_children`
 * hands out the spare length by expand shares, or moves the whole group by `align_` where there
 * are none.
 */
#include "kit/widgets/row.h"

#include <algorithm>

namespace kit {

namespace {

/// The same code lays out rows and columns: "along" is the way the children follow one another.
struct Axis {
    bool down;
    float along(Vec2 size) const { return down ? size.y : size.x; }
    float across(Vec2 size) const { return down ? size.x : size.y; }
    Vec2 size(float along, float across) const
    {
        return down ? Vec2{across, along} : Vec2{along, across};
    }
};

} // namespace

Row& Row::gap(float gap)
{
    gap_ = gap;
    content_changed();
    return *this;
}

Row& Row::align(Align align)
{
    align_ = align;
    content_changed();
    return *this;
}

Vec2 Row::content_size() const
{
    const Axis axis{down_};
    // Starting at -gap_ cancels the gap added after the last child; without children the length
    // stays negative, hence the max below.
    float length = -gap_, breadth = 0;
    each_placed([&](Control& child) {
        const Vec2 needed = child.needed_size();
        length += axis.along(needed) + gap_;
        breadth = std::max(breadth, axis.across(needed));
    });
    return axis.size(std::max(length, 0.f), breadth);
}

void Row::place_children()
{
    const Axis axis{down_};
    const float breadth = axis.across(size());
    float shares = 0, needed = -gap_;
    const auto share_of = [this](const Control& child) {
        return down_ ? expand_share_y(child) : expand_share_x(child);
    };
    each_placed([&](Control& child) {
        shares += share_of(child);
        needed += axis.along(child.needed_size()) + gap_;
    });
    // Where room is short nothing is shared out, and the children keep their needed length and run
    // over the end.
    const float free = std::max(axis.along(size()) - needed, 0.f);
    float at = shares > 0 ? 0 : aligned(align_, free, 0);
    each_placed([&](Control& child) {
        // With 100 free and shares of 1 and 3, the children grow by 25 and 75.
        const float length =
            axis.along(child.needed_size()) + (shares > 0 ? free * share_of(child) / shares : 0);
        const Vec2 position = axis.size(at, 0), cell = axis.size(length, breadth);
        fit(child, {position.x, position.y, cell.x, cell.y});
        at += length + gap_;
    });
}

} // namespace kit
