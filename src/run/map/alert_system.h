#pragma once

#include "battle/data/battle_data.h"

#include <string>
#include <vector>

namespace run {

struct RunState;

struct AlertChange {
    int before_points = 0, after_points = 0;
    int before_level = 0, after_level = 0;
    int new_buffs = 0; // the last ones of the run's

    int gained() const { return after_points - before_points; }
};

/// The island wakes up: points from steps and hard hits raise its level, and each level gives the
/// enemies of all later battles one more buff.
class AlertSystem {
public:
    /// `file` is that of the alert's settings. One without any still counts levels.
    explicit AlertSystem(const Json& file) : file_(file) {}

    std::vector<std::string> validate(const battle::BattleData& data) const;

    // ---- Levels
    int gap_for(int level) const; ///< points from that level to the next
    int points_for_level(int level) const;
    int level_of(int points) const;
    int progress_of(int points) const; ///< since the level was reached
    int next_gap(int points) const { return gap_for(level_of(points)); }

    // ---- What gives points
    int overkill_points(int overkill) const;
    int points_per_step(int map_index) const;
    int rank_points(char rank) const;

    /// The rank of enemies that the map shows: three a floor.
    static int enemy_rank(int map_index, int row, int steps);

    AlertChange add_points(RunState& run, int points) const;
    /// A buff in the form that runs save and battles read, or nothing. The same run picks the same.
    std::optional<Json> pick_buff(const RunState& run, int level) const;
    /// `count`: the how many-th of its kind.
    static Json make_buff(const Json& definition, int count);
    /// Gives the buff of a saved run its words in today's language.
    void retell(Json& buff) const;
    /// Puts parameters into places such as {atk}.
    static std::string format_text(std::string text, const Json& params);

private:
    const Json& file_;
};

} // namespace run
