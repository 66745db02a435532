#pragma once

#include "profile/player_rank.h"
#include "profile/profile_data.h"
#include "profile/run_record.h"
#include "run/rules/run_core.h"

namespace profile {

/// What became of a run, for the screens that follow it.
struct RunClosing {
    run::RunOutcome outcome;
    RunRewards::Payment payment;
    RunRecord record;
    std::string difficulty_name;
    /// False when nothing could be written: then the profile is as it was, and the run still there.
    bool saved = false;
};

/// Ends a run for the profile: rewards, score, rank, codex, history, ranking and statistics. All
/// files change together, so that no reward is lost or paid twice.
RunClosing close_run(const ProfileData& data, PlayerProfile& profile, const run::RunCore& run,
                     Random& random);

/// The run was sent to the online ranking.
void mark_ranking_sent(const ProfileData& data, const PlayerProfile& profile, int record_id);

} // namespace profile
