#pragma once

#include "run/rules/run_core.h"
#include "ui/run/unfolding_view.h"

namespace ui {

/// A floor lies behind the player: the lantern of the next one lights up. Then what has grown with
/// that.
class FloorClearedView : public UnfoldingView {
public:
    explicit FloorClearedView(const run::RunCore& core) : core_(core) { fill(); }
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    void add_place();
    void add_lanterns();
    void add_sparks(kit::Control& lantern);

    const run::RunCore& core_;
};

} // namespace ui
