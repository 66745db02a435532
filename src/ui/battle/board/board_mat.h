#pragma once

#include "kit/tree/control.h"
#include "kit/tree/pace.h"
#include "ui/look/playmat.h"

#include <array>

namespace ui {

class BoardGrid;
class PaperLantern;

/// The mat that the board's cells lie on, with a lantern on either side of the back row. Covers the
/// same place as the board.
class BoardMat : public kit::Fluent<BoardMat> {
public:
    BoardMat(BoardGrid& board, Playmat playmat);

    /// One lantern after the other begins to burn.
    void light_up(const kit::Pace& pace);

protected:
    void draw(kit::Painter& painter) override;

private:
    using Corners = std::array<kit::Vec2, 4>; // clockwise from the upper left one

    PaperLantern& add_lantern(double sway_sec);
    void hang_lanterns();
    Corners corners(float top, float bottom) const;
    void draw_light(kit::Painter& painter, kit::Vec2 lantern, float light, float top,
                    float bottom) const;
    void draw_picture(kit::Painter& painter, const kit::Texture& picture, const Corners& mat) const;

    const BoardGrid& board_;
    Playmat playmat_;
    float left_light_ = 1, right_light_ = 1; // that falls on the mat
    PaperLantern& left_lantern_;
    PaperLantern& right_lantern_;
};

} // namespace ui
