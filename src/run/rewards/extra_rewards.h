#pragma once

#include "run/rules/run_core.h"

namespace run {

/// What may stand by the road after the packs: a slot machine with marks, and a cook.
class ExtraRewards {
public:
    ExtraRewards(RunCore& core, base::Random& random) : core_(core), random_(random) {}

    Flow<> play_slot();
    Flow<> visit_cook();

private:
    Flow<std::vector<int>> pick_ingredients(std::string dish_id);

    RunCore& core_;
    base::Random& random_;
};

} // namespace run
