#pragma once

#include "profile/profile_data.h"
#include "run/rules/run_core.h"

namespace profile {

/// A new run of the character as the profile has prepared it: starter deck with its additions,
/// special move, charms, difficulty and contracts.
///
///     auto run = RunSession::create(data->run, run_start(*data, profile, "ch_0001"), on_save);
run::RunStart run_start(const ProfileData& data, const PlayerProfile& profile,
                        const std::string& character_id);

/// The same for a run that goes on, from its saved document alone: the profile may have changed.
run::RunStart resumed_run_start(const ProfileData& data, const Json& run_save);

/// Keeps the run under way, as its session hands it out at each save point. What the player has
/// found in it stands in the codex from then on, however the run ends. False when the disk did not
/// take it: what it held before is still there.
bool keep_run(PlayerProfile& profile, const Json& run_save);

} // namespace profile
