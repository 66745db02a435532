#pragma once

#include "ui/battle/board/advance_arrows.h"
#include "ui/battle/board/board_grid.h"
#include "ui/battle/board/drop_cell.h"
#include "ui/look/playmat.h"

#include <vector>

namespace ui {

class BoardMat;
class SlotView;

/// The table between the heroes: cells on a mat, and arrows to those that enemies are about to
/// enter.
class BoardView : public kit::Fluent<BoardView> {
public:
    kit::Signal<DropCell> hovered;
    kit::Signal<DropCell> clicked;
    kit::Signal<DropCell> zoom_requested;

    BoardView(Playmat playmat, const DropHandler& drops);

    const std::vector<SlotView*>& slots() const { return slots_; } // row by row
    SlotView* slot(DropCell cell) const;                           // null off the board
    int columns() const { return grid_.columns(); }
    kit::Rect rows_rect(int first_row, int last_row) const; // on the canvas
    BoardMat& mat() const { return mat_; }
    AdvanceArrows& arrows() const { return arrows_; }

private:
    BoardGrid& grid_;
    BoardMat& mat_;
    AdvanceArrows& arrows_;
    std::vector<SlotView*> slots_;
};

} // namespace ui
