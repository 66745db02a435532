#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"

namespace ui {

/// A rest that only heals.
class RestedView : public kit::Control {
public:
    explicit RestedView(const run::RunCore& core) : core_(core) { fill(); }
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    const run::RunCore& core_;
};

/// A floor lies behind the player, and what has grown with that.
class FloorClearedView : public kit::Control {
public:
    explicit FloorClearedView(const run::RunCore& core) : core_(core) { fill(); }
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    const run::RunCore& core_;
};

} // namespace ui
