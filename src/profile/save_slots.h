#pragma once

#include "battle/data/battle_data.h"
#include "profile/player_profile.h"

namespace profile {

/// Three saves side by side, numbered from 1. Each is a family of files: the profile, the history
/// and ranking of its runs, and the run in progress.
class SaveSlots {
public:
    static constexpr int COUNT = 3;

    struct Summary {
        std::string play_time;    // "12:05", in hours
        std::string status;       // where the player is
        std::string character_id; // of the run, if there is one
        int floor = 0;            // of the run, from 1
    };

    static std::string profile_path(int slot);
    static bool exists(int slot);
    static void remove(int slot);
    /// What is left of games from before there were slots.
    static void delete_legacy();
    /// Nothing for an empty slot.
    static std::optional<Summary> summary(int slot, const PlayerProfile::Defs& defs,
                                          const battle::CardDatabase& cards);

    static std::string format_play_time(int64_t microseconds);
    static std::string run_status(const std::optional<Json>& run_save,
                                  const battle::CardDatabase& cards);
};

} // namespace profile
