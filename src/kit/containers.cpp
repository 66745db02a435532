/*
 * Arranges child controls in two passes: content_size() adds up the room that the children need,
 * and place_children() divides the room that the container really got. Both passes must count gaps
 * and margins alike, or the children would not fit into the size asked for. Row shares its code
 * between both directions through Axis, Grid measures its lines once per pass, and Flow runs the
 * same line breaking for both. Stage differs: it keeps a fixed frame and scales it to the parent.
 */
#include "kit/containers.h"

#include "kit/theme.h"

#include <algorithm>
#include <numeric>

namespace kit {

// --- Row and column ----------------------------------------------------------

namespace {

/// The same code lays out rows and columns: "along" is the way the children follow one another.
struct Axis {
    bool down;
    float along(Vec2 size) const { return down ? size.y : size.x; }
    float across(Vec2 size) const { return down ? size.x : size.y; }
    Vec2 size(float along, float across) const { return down ? Vec2{across, along} : Vec2{along, across}; }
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
    // Starts one gap short, since each child adds a gap but only those between children count.
    // Three children of 10 with a gap of 4 give -4 + 3 * 14 = 38. Without children the sum stays
    // negative, hence the max() below.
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
    const auto share_of = [this](const Control& child) { return down_ ? expand_share_y(child) : expand_share_x(child); };
    each_placed([&](Control& child) {
        shares += share_of(child);
        needed += axis.along(child.needed_size()) + gap_;
    });
    // Never negative: when room is short, the children keep the length they need and run past the
    // end.
    const float free = std::max(axis.along(size()) - needed, 0.f);
    // Alignment matters only when no child wants to expand; otherwise the children use up the free
    // room themselves.
    float at = shares > 0 ? 0 : aligned(align_, free, 0);
    each_placed([&](Control& child) {
        // The needed length is the minimum, and free room comes on top by share. With 60 free and
        // shares of 1 and 2, the children gain 20 and 40.
        const float length = axis.along(child.needed_size()) + (shares > 0 ? free * share_of(child) / shares : 0);
        const Vec2 position = axis.size(at, 0), cell = axis.size(length, breadth);
        fit(child, {position.x, position.y, cell.x, cell.y});
        at += length + gap_;
    });
}

// --- Grid --------------------------------------------------------------------

struct Grid::Lines {
    // Each list has one entry per column or row. Lengths and shares belong together by index, and
    // measure() widens both for each child, so they are equally long.
    std::vector<float> widths, heights, width_shares, height_shares;

    static float sum(const std::vector<float>& lengths, float gap)
    {
        // The test for an empty list is needed because size() - 1 is unsigned and would wrap
        // round. The sum starts with the gaps between the lines.
        return lengths.empty() ? 0 : std::accumulate(lengths.begin(), lengths.end(), gap * float(lengths.size() - 1));
    }
    /// Spreads what is free over the lines that want more.
    static void stretch(std::vector<float>& lengths, const std::vector<float>& shares, float free)
    {
        const float all = std::accumulate(shares.begin(), shares.end(), 0.f);
        // The conditions guard the division by a sum of 0 and keep a lack of room from shrinking
        // lines. Lengths of 30 and 50 with shares of 0 and 1 and 20 free become 30 and 70.
        for (size_t i = 0; all > 0 && free > 0 && i < lengths.size(); ++i)
            lengths[i] += free * shares[i] / all;
    }
};

Grid& Grid::columns(int columns)
{
    columns_ = columns;
    content_changed();
    return *this;
}

Grid::Lines Grid::measure() const
{
    Lines lines;
    size_t count = 0;
    const auto widen = [](std::vector<float>& list, size_t place, float value) {
        if (place >= list.size())
            list.resize(place + 1);
        // A column is as wide as its widest cell and a row as high as its highest; the share of a
        // line is likewise the largest in it.
        list[place] = std::max(list[place], value);
    };
    each_placed([&](Control& child) {
        // columns_ must be at least 1, as it is the divisor. With 3 columns the fifth child has
        // count 4 and lands in column 1, row 1, counted from 0.
        const size_t column = count % size_t(columns_), row = count / size_t(columns_);
        const Vec2 needed = child.needed_size();
        widen(lines.widths, column, needed.x);
        widen(lines.heights, row, needed.y);
        widen(lines.width_shares, column, expand_share_x(child));
        widen(lines.height_shares, row, expand_share_y(child));
        ++count;
    });
    return lines;
}

Vec2 Grid::content_size() const
{
    const Lines lines = measure();
    return {Lines::sum(lines.widths, gap_.x), Lines::sum(lines.heights, gap_.y)};
}

void Grid::place_children()
{
    Lines lines = measure();
    Lines::stretch(lines.widths, lines.width_shares, size().x - Lines::sum(lines.widths, gap_.x));
    Lines::stretch(lines.heights, lines.height_shares, size().y - Lines::sum(lines.heights, gap_.y));
    Vec2 at{};
    size_t count = 0;
    each_placed([&](Control& child) {
        const size_t column = count % size_t(columns_), row = count / size_t(columns_);
        // A new row starts at the left again, below the row before. The first row has none before
        // it, and row - 1 would be out of range.
        if (column == 0 && row > 0)
            at = {0, at.y + lines.heights[row - 1] + gap_.y};
        fit(child, {at.x, at.y, lines.widths[column], lines.heights[row]});
        at.x += lines.widths[column] + gap_.x;
        ++count;
    });
}

// --- Flow --------------------------------------------------------------------

Flow& Flow::align(Align align)
{
    align_ = align;
    content_changed();
    return *this;
}

/// Breaks the children into lines and returns the height of all. `place` gets each with its cell.
template <class Place> float Flow::lay_out(float width, Place&& place) const
{
    // Children wait here until their line is full, because its height and its aligned start are
    // known only then.
    std::vector<Control*> line;
    float used = 0, height = 0, top = 0;
    const auto finish = [&] {
        // max() covers a line wider than the room: it is then aligned within its own width and
        // starts at the edge.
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
        // A child wider than the whole room still gets a line, since an empty line is never
        // broken. With a width of 100 and a gap of 10, children of 40, 40 and 30 fill 90, and the
        // third would need 130, so it moves down.
        if (!line.empty() && used + gap_.x + needed.x > width) {
            finish();
            // Uses the height of the finished line, so it has to come before the reset.
            top += height + gap_.y;
            used = height = 0;
        }
        used += needed.x + (line.empty() ? 0 : gap_.x);
        height = std::max(height, needed.y);
        line.push_back(&child);
    });
    // The last line is still waiting when the loop ends; without children this places nothing and
    // the height is 0.
    finish();
    return top + height;
}

Vec2 Flow::content_size() const
{
    float widest = 0;
    each_placed([&](Control& child) { widest = std::max(widest, child.needed_size().x); });
    // The height depends on the width, which is known only from the current size. Before there is
    // one, the widest child stands in for it.
    return {widest, lay_out(std::max(size().x, widest), [](Control&, const Rect&) {})};
}

void Flow::place_children()
{
    lay_out(size().x, [this](Control& child, const Rect& cell) { fit(child, cell); });
}

// --- Margin, centre, panel, stage --------------------------------------------

/// Room for the largest child.
Vec2 Control::largest_child() const
{
    Vec2 largest{};
    for (const auto& child : children())
        if (const Control* const control = child->as_control(); control && (control->visible_ || hidden_count())) {
            const Vec2 needed = control->needed_size();
            largest = {std::max(largest.x, needed.x), std::max(largest.y, needed.y)};
        }
    return largest;
}

Margin& Margin::margin(Sides margin)
{
    margin_ = margin;
    content_changed();
    return *this;
}

Vec2 Margin::content_size() const { return largest_child() + margin_.size(); }

void Margin::place_children()
{
    each_placed([this](Control& child) { fit(child, area().shrunk(margin_)); });
}

Vec2 Center::content_size() const { return largest_child(); }

void Center::place_children()
{
    // Unlike a margin, this gives the child just the size it needs instead of stretching it over
    // the area.
    each_placed([this](Control& child) { set_rect(child, Rect::around(size() / 2, child.needed_size())); });
}

const SharedBox& Panel::box() const { return own_box_ ? *own_box_ : theme().panel; }

Panel& Panel::box(SharedBox box)
{
    // Compared before the new box moves in, since box() would give the new one afterwards. Only
    // another margin changes the room needed; otherwise drawing again is enough.
    const bool same_room = box.get().margin == this->box().get().margin;
    own_box_ = std::move(box);
    redraw();
    if (!same_room)
        content_changed();
    return *this;
}

void Panel::draw(Painter& painter) { painter.box(box(), area()); }
Vec2 Panel::content_size() const { return largest_child() + box().get().margin.size(); }

void Panel::place_children()
{
    each_placed([this](Control& child) { fit(child, area().shrunk(box().get().margin)); });
}

void Stage::settle(Vec2 parent_size)
{
    const Rect room{0, 0, parent_size.x, parent_size.y};
    // The smaller ratio lets the whole frame fit. A frame of 1280 x 720 in a room of 1920 x 1200
    // gives 1.5 and about 1.67, so 1.5 is taken and 120 of the height stay free.
    scale(std::min(room.w / frame_.x, room.h / frame_.y));
    set_rect(*this, Rect::around(room.center(), frame_));
}

} // namespace kit
