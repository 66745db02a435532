#pragma once

#include "kit/tree/control.h"

#include <vector>

namespace ui {

class BoardGrid;

/// Arrows from the enemies at the back to the cells they are about to enter. Light runs down them.
class AdvanceArrows : public kit::Fluent<AdvanceArrows> {
public:
    struct Move {
        int from = 0; // column at the back
        int to = 0;   // column at the front

        bool operator==(const Move&) const = default;
    };

    explicit AdvanceArrows(const BoardGrid& board);

    void show_moves(std::vector<Move> moves);
    const std::vector<Move>& moves() const { return moves_; }

protected:
    void on_resized() override { redraw(); }
    void draw(kit::Painter& painter) override;

private:
    const BoardGrid& board_;
    std::vector<Move> moves_;
};

} // namespace ui
