#pragma once

#include "run/rules/run_core.h"

namespace run {

/// What the player's charms and contracts do once, before the first step of a new run.
class RunOpening {
public:
    explicit RunOpening(RunCore& core) : core_(core) {}
    void apply();

private:
    void grant_mark(const StartEffect& effect, base::Random& random);

    RunCore& core_;
};

} // namespace run
