#pragma once

#include "kit/tree/control.h"

namespace ui {

/// The board's floor: rows of cells that grow narrower towards the back. Children are its cells,
/// row by row.
class BoardGrid : public kit::Fluent<BoardGrid> {
public:
    explicit BoardGrid(int columns = 5, kit::Vec2 gap = {6, 6}) : columns_(columns), gap_(gap) {}

    int columns() const { return columns_; }
    static float row_scale(int row);
    kit::Rect row_rect(int row) const;
    kit::Rect cell_rect(int row, int column) const;

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override;
    void place_children() override;

private:
    int rows() const;
    kit::Vec2 base_cell() const;
    float lane_x(int lane, int row) const;

    int columns_;
    kit::Vec2 gap_;
};

/// The glowing line between the enemy's side and the player's.
class BoardDivider : public kit::Fluent<BoardDivider> {
public:
    BoardDivider(const BoardGrid& grid, int upper_row);

protected:
    void draw(kit::Painter& painter) override;

private:
    const BoardGrid& grid_;
    int upper_row_;
};

} // namespace ui
