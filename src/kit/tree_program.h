#pragma once

#include "kit/platform.h"
#include "kit/tree.h"

namespace kit {

/// Shows the tree in the window and brings it what the player does: `Window::run(program)`.
class TreeProgram : public Program {
public:
    explicit TreeProgram(Tree& tree) : tree_(tree) {}

    /// The frame in progress is the last one.
    void finish() { finished_ = true; }

    void handle(const SDL_Event& event) override;
    void step(double seconds) override { tree_.step(seconds); }
    void draw(Canvas& canvas) override { tree_.draw(canvas); }
    bool finished() const override { return finished_; }

private:
    Tree& tree_;
    bool finished_ = false;
};

} // namespace kit
