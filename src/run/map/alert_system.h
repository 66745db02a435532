#pragma once

#include "run/state/run_state.h"

#include <string>
#include <vector>

namespace run {

struct AlertChange {
    int before_points = 0, after_points = 0;
    int before_level = 0, after_level = 0;
    int new_buffs = 0; // the last ones of the run's

    int gained() const { return after_points - before_points; }
};

/// data/alert.json: the island wakes up. Points from steps and hard hits raise its level, and each
/// level gives the enemies of all later battles one more buff.
class AlertSystem {
public:
    /// One without any settings still counts levels.
    static AlertSystem read(const Json& file, const battle::BattleData& data);

    // ---- Levels
    int gap_for(int level) const; // points from that level to the next
    int points_for_level(int level) const;
    int level_of(int points) const;
    int progress_of(int points) const; // since the level was reached
    int next_gap(int points) const { return gap_for(level_of(points)); }

    // ---- What gives points
    int overkill_points(int overkill) const;
    int points_per_step(int map_index) const;
    int rank_points(char rank) const;

    /// The rank of enemies that the map shows: three a floor.
    static int enemy_rank(int map_index, int row, int steps);

    // ---- Buffs
    /// One that may come, again and again: its levels follow each other.
    struct BuffKind {
        double weight = 1.0;
        int max_count = 0; // 0: no limit
        int min_level = 1; // of the alert
        bool cycle_levels = false;
        std::vector<AlertBuff> levels; // never empty; their texts wait for `format_text`

        const std::string& id() const { return levels.front().id; }
        /// `count`: the how many-th of its kind.
        AlertBuff make_buff(int count) const;
    };
    const std::vector<BuffKind>& buffs() const { return buffs_; }
    /// Puts parameters into places such as {atk}.
    static std::string format_text(std::string text, const Json& params);

    AlertChange add_points(RunState& run, int points) const;
    /// Gives the buff of a saved run its words in today's language.
    void retell(AlertBuff& buff) const;

private:
    const BuffKind* pick_buff(const RunState& run, int level) const;

    int threshold_ = 10, threshold_step_ = 5;
    double overkill_rate_ = 1.0;
    std::vector<int> per_step_; // by floor
    std::map<char, int> rank_bonus_;
    std::vector<BuffKind> buffs_;
};

} // namespace run
