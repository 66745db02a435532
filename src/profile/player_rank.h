#pragma once

#include "base/random.h"
#include "profile/player_profile.h"
#include "profile/run_record.h"
#include "run/rules/run_difficulty.h"
#include "run/state/run_outcome.h"

namespace profile {

/// data/player_rank.json: what a finished run is worth, and how the player's rank grows with it.
class PlayerRank {
public:
    struct Score {
        int total = 0;
        std::vector<RunRecord::ScoreItem> items;
        double rate = 1.0; // of the difficulty
    };
    struct Tier {
        std::string name;
        battle::ColorCode color = 0xffffff;
    };
    struct Display {
        std::string title;
        battle::ColorCode color = 0xffffff;
        int level = 1;
        double progress = 0.0; // to the next level, 0 to 1
        std::string progress_text;
    };

    struct Lottery {
        double rate = 1.0;
        std::string label;
        int weight = 0;
    };

    static PlayerRank read(const Json& file, const run::RunDifficulty& levels);

    int history_max() const { return history_max_; } // of finished runs
    int grandmaster_points() const { return grandmaster_points_; }
    const Tier& grandmaster() const { return grandmaster_; }
    const std::vector<Lottery>& lottery() const { return lottery_; }

    static int total_steps(const run::RunOutcome& outcome);
    Score run_score(const run::RunOutcome& outcome,
                    const std::map<std::string, int64_t>& stats) const;

    int points_for_level(int level) const;
    int level_of(int points) const;
    Tier tier_of(int level) const;
    Display describe(const PlayerProfile& profile) const;
    Display describe_points(int points) const;

    /// Changes the profile's rank.
    RunRecord::RankChange apply(PlayerProfile& profile, int score, bool cleared,
                                Random& random) const;

private:
    Lottery roll_lottery(Random& random) const;

    int history_max_ = 50;
    int step_points_ = 10, floor_points_ = 150, clear_bonus_ = 1000;
    std::map<std::string, double> difficulty_rates_; // by its id

    int max_level_ = 50, grandmaster_points_ = 50000;
    double curve_ = 1.8, point_rate_ = 1.0;   // a level's points, a score's
    std::vector<std::pair<int, Tier>> tiers_; // by the level that they begin with
    Tier grandmaster_;

    // Of grandmasters, who gain by cleared runs and lose by others.
    int win_base_ = 100, loss_min_ = 50, loss_base_ = 300;
    double win_rate_ = 0.1, loss_rate_ = 0.1;
    std::vector<Lottery> lottery_;
};

} // namespace profile
