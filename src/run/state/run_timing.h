#pragma once

#include "run/state/place.h"
#include "run/state/run_state.h"

namespace run {

/// A run's play time by place, by floor and by battle.
class RunTiming {
public:
    static void add(RunState& run, Place place, int map_index, int64_t microseconds);
    static void end_battle(RunState& run, const std::string& label, const std::string& kind,
                           int turns, bool won);
    /// Brings the times in the saved form of a run up to date.
    static void write_save(Json& saved_run, const RunState& run);

    // Lines for the record of a run.
    static std::string split_text(const RunState::Counts& time_split);
    static std::string floor_text(const std::vector<int64_t>& floor_usec);
    static std::string battle_average_text(const Json& battle_times);
    static std::vector<std::string> battle_lines(const Json& battle_times);
};

} // namespace run
