#pragma once

#include "kit/kit.h"
#include "run/reward_scenes.h"
#include "run/run_core.h"

namespace ui {

/// One pack: its cards come out, the player keeps some, and sees what became of the others.
class PackOpenView : public kit::Control {
public:
    explicit PackOpenView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE).depth(10);
    }

    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    kit::Task<run::Answer> choose(const run::PackOpen& pack);
    kit::Task<run::Answer> show_result(const run::PackTaken& taken);
    const run::RunCore& run_;
    kit::Signal<int> chosen_;
    std::vector<kit::Control*> tiles_;
};

} // namespace ui
