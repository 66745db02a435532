/*
 * Places children row by row in a fixed number of columns. `measure` finds the largest need and
 * the largest expand share of each column and row. The needed size is the sum of these lengths and
 * gaps, while placing first spreads the free room over them. Both walks over the children must
 * count cells alike, because the second looks up by index what the first stored.
 */
#include "kit/widgets/grid.h"

#include <algorithm>
#include <numeric>

namespace kit {

struct Grid::Lines {
    std::vector<float> widths, heights, width_shares, height_shares;

    static float sum(const std::vector<float>& lengths, float gap)
    {
        // The gaps are the starting value of the sum. The empty case comes first because `size() -
        // 1` would wrap around.
        return lengths.empty() ? 0
                               : std::accumulate(lengths.begin(), lengths.end(),
                                                 gap * float(lengths.size() - 1));
    }
    /// Spreads what is free over the lines that want more.
    static void stretch(std::vector<float>& lengths, const std::vector<float>& shares, float free)
    {
        // With 60 free and shares of 1, 0 and 2 the lines grow by 20, 0 and 40. Without shares or
        // free room the lengths stay as they are, so no line shrinks below its need.
        const float all = std::accumulate(shares.begin(), shares.end(), 0.f);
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
    // New places start at 0. A list grows only when a child reaches its column or row, so two
    // children in a grid of three columns make two widths and one gap.
    const auto widen = [](std::vector<float>& list, size_t place, float value) {
        if (place >= list.size())
            list.resize(place + 1);
        list[place] = std::max(list[place], value);
    };
    each_placed([&](Control& child) {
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
    Lines::stretch(lines.heights, lines.height_shares,
                   size().y - Lines::sum(lines.heights, gap_.y));
    Vec2 at{};
    size_t count = 0;
    each_placed([&](Control& child) {
        const size_t column = count % size_t(columns_), row = count / size_t(columns_);
        // The first cell of a later row goes back to the left edge and below the row just
        // finished.
        if (column == 0 && row > 0)
            at = {0, at.y + lines.heights[row - 1] + gap_.y};
        fit(child, {at.x, at.y, lines.widths[column], lines.heights[row]});
        at.x += lines.widths[column] + gap_.x;
        ++count;
    });
}

} // namespace kit
