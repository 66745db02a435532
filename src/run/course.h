#pragma once

#include "run/run_core.h"

namespace run {

/// The way from node to node and from floor to floor.
class Course {
public:
    explicit Course(RunCore& core) : core_(core) {}

    /// The first floor of a new run.
    void begin_run();
    /// Gives the map of a saved run its hooks back.
    void attach_hooks();
    /// From a saved phase to the end of the run.
    Flow<> play(std::string phase);

private:
    void new_map();
    Flow<> choose_node();
    Flow<> enter_node();
    Flow<> fight();
    Flow<> claim_victory();
    void after_boss();

    RunCore& core_;
};

} // namespace run
