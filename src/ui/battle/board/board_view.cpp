/*
 * Builds the board from a grid with three rows of slots, a mat, the divider and the arrows, and
 * passes the slots' signals on as its own. The slots can be reached in row order or by cell, and
 * whole rows as a rectangle on the canvas.
 */
#include "ui/battle/board/board_view.h"

#include "ui/battle/board/board_mat.h"
#include "ui/battle/board/slot_view.h"

namespace ui {

using namespace kit;

namespace {

constexpr int ROWS = 3;
constexpr Vec2 CELL{170, 118}; // in the front row of the player

} // namespace

BoardView::BoardView(Playmat playmat, const DropHandler& drops)
    : grid_(add<BoardGrid>(5).fill()), mat_(add<BoardMat>(grid_, std::move(playmat)).fill()),
      arrows_(add<AdvanceArrows>(grid_).fill())
{
    // Mat and divider need the grid to be created, so they come later and are then moved before it
    // in the tree.
    mat_.to_before(grid_);
    add<BoardDivider>(grid_, 1).fill().to_before(grid_);
    for (int row = 0; row < ROWS; ++row)
        for (int column = 0; column < grid_.columns(); ++column) {
            SlotView& slot = grid_.add<SlotView>(DropCell{row, column}, drops);
            // The grid divides by the same scale again, so all rows ask for one front cell of 170
            // by 118.
            slot.min_size(CELL * BoardGrid::row_scale(row));
            slot.hovered.connect(this, [this](DropCell cell) { hovered.emit(cell); });
            slot.clicked.connect(this, [this](DropCell cell) { clicked.emit(cell); });
            slot.zoom_requested.connect(this, [this](DropCell cell) { zoom_requested.emit(cell); });
            slots_.push_back(&slot);
        }
}

SlotView* BoardView::slot(DropCell cell) const
{
    for (SlotView* slot : slots_)
        if (slot->cell() == cell)
            return slot;
    return nullptr;
}

Rect BoardView::rows_rect(int first_row, int last_row) const
{
    return grid_.to_canvas().bounds(grid_.row_rect(first_row).united(grid_.row_rect(last_row)));
}

} // namespace ui
