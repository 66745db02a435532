#pragma once

#include "run/rules/run_core.h"
#include "ui/run/unfolding_view.h"

namespace ui {

/// A rest that only heals: a night by the fire, and a bar that fills.
class RestedView : public UnfoldingView {
public:
    explicit RestedView(const run::RunCore& core) : core_(core) { fill(); }
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    void add_camp();
    void add_healing(int healed);

    const run::RunCore& core_;
};

} // namespace ui
