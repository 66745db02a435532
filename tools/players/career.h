#pragma once

#include "profile/run_closing.h"
#include "profile/run_start.h"

namespace players {

/// One profile that prints cards, pulls and sells charms, wears them, changes its decks, signs
/// contracts, sets out and comes home again. All that it owns has to add up, and the files have to
/// say the same.
class Career {
public:
    Career(const profile::ProfileData& data, uint64_t seed);

    profile::PlayerProfile& profile() { return profile_; }
    const std::string& character() const { return character_; }

    /// A character and all that it takes along, at random and as far as the rules allow.
    void get_ready();

    run::RunStart set_out() const { return profile::run_start(data_, profile_, character_); }

    /// A save point of the run under way.
    void keep(const Json& document) { profile::keep_run(profile_, document); }

    /// The run is over: it is paid, ranked and remembered. False when something does not add up.
    bool come_home(const run::RunCore& run);

    void report() const;

private:
    void go_shopping(int class_id);

    void check(bool good, const char* what);

    const profile::ProfileData& data_;
    base::Random random_;
    profile::PlayerProfile profile_;
    std::string character_;
    int runs_ = 0, cleared_ = 0, dropped_ = 0, faults_ = 0;
    int64_t earned_ = 0;
};

} // namespace players
