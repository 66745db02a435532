#pragma once

#include "kit/control.h"
#include "ui/look/playmat.h"

namespace ui {

class BoardGrid;

/// The mat that the board's cells lie on, with a lantern on either side of the back row. Covers the
/// same place as the board.
class BoardMat : public kit::Fluent<BoardMat> {
public:
    BoardMat(const BoardGrid& board, Playmat playmat);

protected:
    void on_resized() override;
    void draw(kit::Painter& painter) override;

private:
    class Lantern;

    const BoardGrid& board_;
    Playmat playmat_;
    Lantern& left_lantern_;
    Lantern& right_lantern_;
};

} // namespace ui
