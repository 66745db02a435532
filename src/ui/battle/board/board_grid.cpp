/*
 * Lays out cells in rows that shrink towards the back, and paints the haze, the lanes and the
 * glowing divider that go with them. Sizes start from the children: their needs are brought to the
 * scale of the front row, which gives the content size and the row heights, while the widths
 * follow the size that the grid was given. Cells, lanes and divider all take their places from the
 * same row rectangles, so they stay aligned when scales or gaps change.
 */
#include "ui/battle/board/board_grid.h"

#include "kit/drawing/painter.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

// From the back row to the front; row_scale gives rows past the third the full size too.
constexpr float ROW_SCALES[] = {.9f, .95f, 1};
constexpr Color LANE_COLOR{1, .92f, .75f};
constexpr float LANE_NEAR_ALPHA = .22f, LANE_FAR_ALPHA = .06f, LANE_WIDTH = 1.5f;
constexpr float FOG_ALPHA = .22f;

constexpr Color DIVIDER_COLOR{1, .82f, .45f}, DIVIDER_CORE{1, .96f, .85f};
constexpr float DIVIDER_PULSE_SEC = 1.8f;

} // namespace

float BoardGrid::row_scale(int row)
{
    return ROW_SCALES[std::clamp(row, 0, 2)];
}

int BoardGrid::rows() const
{
    // Rounds up, so a last row that is only partly filled counts: 7 children in 5 columns give (7
    // + 4) / 5 = 2 rows. columns_ must not be 0.
    return (int(children().size()) + columns_ - 1) / columns_;
}

/// A cell of the front row. The minimum sizes of the others shrink with their row.
Vec2 BoardGrid::base_cell() const
{
    Vec2 cell{};
    int index = 0;
    for (const auto& child : children())
        if (const Control* const control = child->as_control()) {
            // Dividing by the scale undoes the row's shrinking: 153 wide in the back row is 153 /
            // .9 = 170 in the front one.
            const Vec2 needed = control->needed_size() / row_scale(index++ / columns_);
            cell = {std::max(cell.x, needed.x), std::max(cell.y, needed.y)};
        }
    return cell;
}

Vec2 BoardGrid::content_size() const
{
    const Vec2 cell = base_cell();
    // Without the max an empty grid would count a gap of -1.
    float height = gap_.y * float(std::max(0, rows() - 1));
    for (int row = 0; row < rows(); ++row)
        height += cell.y * row_scale(row);
    return {cell.x * float(columns_) + gap_.x * float(columns_ - 1), height};
}

Rect BoardGrid::row_rect(int row) const
{
    const float cell_height = base_cell().y;
    float top = 0;
    for (int above = 0; above < row; ++above)
        top += cell_height * row_scale(above) + gap_.y;
    // The width is a share of the given size, but the height comes from the cells' needs, so extra
    // width stretches the cells and extra height stays free below. At 874 wide the back row gets
    // 786.6 and starts at 43.7.
    const float width = size().x * row_scale(row);
    return {(size().x - width) / 2, top, width, cell_height * row_scale(row)};
}

Rect BoardGrid::cell_rect(int row, int column) const
{
    const Rect line = row_rect(row);
    // The gap shrinks with its row. With gaps of 6 and a back row of 786.6, a cell is (786.6 - 4 *
    // 5.4) / 5 = 153 wide.
    const float gap = gap_.x * row_scale(row);
    const float width = (line.w - gap * float(columns_ - 1)) / float(columns_);
    return {line.x + float(column) * (width + gap), line.y, width, line.h};
}

void BoardGrid::place_children()
{
    int index = 0;
    for (const auto& child : children()) {
        if (Control* const control = child->as_control())
            set_rect(*control, cell_rect(index / columns_, index % columns_));
        ++index;
    }
    redraw();
}

/// The middle of the gap before the column; the row's edges for the first and the last lane.
float BoardGrid::lane_x(int lane, int row) const
{
    const Rect line = row_rect(row);
    if (lane <= 0)
        return line.x;
    if (lane >= columns_)
        return line.right();
    return cell_rect(row, lane).x - gap_.x * row_scale(row) / 2;
}

/// Haze over the back of the board, and lanes that run together towards it.
void BoardGrid::draw(Painter& painter)
{
    const int last = rows() - 1;
    // The haze takes its lower edge from row 1, so a single row draws nothing.
    if (last < 1 || size().x <= 0)
        return;
    const Rect back = row_rect(0), middle = row_rect(1), front = row_rect(last);
    const float haze_end = middle.y + middle.h;
    const Vec2 corners[] = {{back.x, back.y},
                            {back.x + back.w, back.y},
                            {lane_x(columns_, 1), haze_end},
                            {lane_x(0, 1), haze_end}};
    const Color haze[] = {BLACK.with_alpha(FOG_ALPHA), BLACK.with_alpha(FOG_ALPHA),
                          BLACK.with_alpha(0), BLACK.with_alpha(0)};
    painter.polygon(corners, haze);

    const Color lane_colors[] = {LANE_COLOR.with_alpha(LANE_FAR_ALPHA),
                                 LANE_COLOR.with_alpha(LANE_NEAR_ALPHA)};
    // One lane more than columns, since both outer edges get a line.
    for (int lane = 0; lane <= columns_; ++lane) {
        const Vec2 line[] = {{lane_x(lane, 0), back.y}, {lane_x(lane, last), front.y + front.h}};
        painter.polyline(line, {.width = LANE_WIDTH, .colors = lane_colors});
    }
    painter.line({back.x, back.y}, {back.x + back.w, back.y}, LANE_WIDTH, lane_colors[0]);
}

BoardDivider::BoardDivider(const BoardGrid& grid, int upper_row)
    : grid_(grid), upper_row_(upper_row)
{
    blend(Blend::ADDITIVE);
    kit::tween(*this)
        .opacity(.6f, DIVIDER_PULSE_SEC, SINE_IN_OUT)
        .then()
        .opacity(1, DIVIDER_PULSE_SEC, SINE_IN_OUT)
        .loop();
}

/// A bright core in a glow that melts away to all sides.
void BoardDivider::draw(Painter& painter)
{
    const Rect upper = grid_.row_rect(upper_row_), lower = grid_.row_rect(upper_row_ + 1);
    // Row rectangles are relative to the grid, so its position is added. This holds while the
    // divider's own origin is the point that this position is measured from.
    const float y = grid_.position().y + (upper.bottom() + lower.y) / 2;
    const float left = grid_.position().x, width = grid_.size().x;
    const float stops[] = {left, left + width * .18f, left + width * .82f, left + width};
    const auto glow = [&](float height, const Color& color) {
        const Color clear = color.with_alpha(0);
        for (int i = 0; i < 3; ++i) {
            // Only the outer ends of the three parts fade; the middle one keeps its colour over
            // 64% of the width. Each part is an upper and a lower half, so the colour peaks at y
            // and is clear 17 away from it in the wide glow.
            const Color from = i == 0 ? clear : color, to = i == 2 ? clear : color;
            const float part = stops[i + 1] - stops[i];
            painter.gradient({stops[i], y - height / 2, part, height / 2},
                             {clear, clear, to, from});
            painter.gradient({stops[i], y, part, height / 2}, {from, to, clear, clear});
        }
    };
    glow(34, DIVIDER_COLOR.with_alpha(.3f));
    glow(12, DIVIDER_COLOR.with_alpha(.7f));
    const Vec2 line[] = {{stops[0], y}, {stops[1], y}, {stops[2], y}, {stops[3], y}};
    const Color clear = DIVIDER_CORE.with_alpha(0);
    const Color colors[] = {clear, DIVIDER_CORE, DIVIDER_CORE, clear};
    painter.polyline(line, {.width = 2, .colors = colors});
}

} // namespace ui
