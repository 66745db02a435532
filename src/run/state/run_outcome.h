#pragma once

#include <string>
#include <vector>

namespace run {

/// How a finished run went: what its rewards, score and record are made from.
struct RunOutcome {
    std::string character_id;
    bool cleared = false;
    int floors_reached = 1; // from 1
    int floors_total = 3;
    int steps = 0; // on the last floor
    int steps_total = 14;
    std::string difficulty_id;
    double reward_rate = 1.0;
    std::vector<std::string> contract_ids;
    int contract_danger = 0;
    double contract_rate = 1.0;
    bool forfeited = false;     // given up before any battle was won
    std::string title_override; // of a run that met a god
    std::string badge;

    /// The rest is filled in by whoever ends the run.
    static RunOutcome make(const std::string& character_id, bool cleared, int map_index,
                           int floors_total, int steps, int steps_total);

    int floors_cleared() const { return cleared ? floors_total : floors_reached - 1; }
    double floor_progress() const; // 0 to 1
    std::string title() const;
    std::string progress_text() const;
};

} // namespace run
