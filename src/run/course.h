#pragma once

#include "run/run_core.h"

namespace run {

/// The way from node to node.
class Course {
public:
    explicit Course(RunCore& core) : core_(core) {}
    Flow<> play(std::string phase);

private:
    Flow<> choose_node();
    Flow<> enter_node();
    Flow<> fight();
    Flow<> claim_victory();

    RunCore& core_;
};

} // namespace run
