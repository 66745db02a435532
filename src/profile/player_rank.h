#pragma once

#include "base/random.h"
#include "profile/player_profile.h"
#include "profile/run_record.h"
#include "run/state/run_outcome.h"

namespace profile {

/// What a finished run is worth, and how the player's rank grows with it. `config` is
/// data/player_rank.json.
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

    static int history_max(const Json& config);
    static int max_level(const Json& config);
    static int grandmaster_points(const Json& config);

    static int total_steps(const run::RunOutcome& outcome);
    static Score run_score(const Json& config, const run::RunOutcome& outcome,
                           const std::map<std::string, int64_t>& stats);

    static int points_for_level(const Json& config, int level);
    static int level_of(const Json& config, int points);
    static Tier tier_of(const Json& config, int level);
    static Tier grandmaster(const Json& config);
    static Display describe(const Json& config, const PlayerProfile& profile);
    static Display describe_points(const Json& config, int points);

    struct Lottery {
        double rate = 1.0;
        std::string label;
    };
    static Lottery roll_lottery(const Json& config, Random& random);
    /// Changes the profile's rank.
    static RunRecord::RankChange apply(const Json& config, PlayerProfile& profile, int score,
                                       bool cleared, Random& random);
};

} // namespace profile
