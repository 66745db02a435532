#pragma once

#include "kit/machine/platform.h"
#include "kit/tree/tree.h"

namespace kit {

/// Shows a tree in the window and brings it what the player does.
///
///     auto program = std::make_unique<TreeProgram>();
///     program->tree().add<TitleView>();
///     Window::run(std::move(program));
class TreeProgram : public Program {
public:
    TreeProgram();

    Tree& tree() { return tree_; }

    /// The frame in progress is the last one.
    void finish() { finished_ = true; }

    void handle(const SDL_Event& event) override;
    void step(double seconds) override;
    void draw(Canvas& canvas) override { tree_.draw(canvas); }
    bool finished() const override { return finished_; }

private:
    Tree tree_;
    bool finished_ = false;
};

} // namespace kit
