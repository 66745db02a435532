#pragma once

#include "base/saved_file.h"

#include <optional>
#include <string>

namespace run {

/// The run in progress, in one file for each profile, so that the game can be closed at any moment
/// and the run goes on later.
class RunSave {
public:
    // Where the run stands.
    static constexpr const char* PHASE_MAP = "map";
    static constexpr const char* PHASE_NODE = "node"; // in the battle, event or rest of a node
    static constexpr const char* PHASE_REWARD = "reward";
    static constexpr const char* PHASE_GOD_GATE = "god_gate";

    /// Without a path: of the profile that is there without save slots.
    static std::string path_for_profile(const std::string& profile_path = {});
    /// The same for other files that go with a profile: `alone` is the name beside "profile.json",
    /// else `ending` follows the name of the profile's file.
    static std::string path_beside_profile(const std::string& profile_path, const char* alone,
                                           const char* ending);

    static base::SavedFile file(const std::string& path);

    /// Nothing when there is no run that this version can go on with.
    static std::optional<Json> load_data(const std::string& path);
    static bool exists(const std::string& path);
    /// False when it could not be written; the old file then stays.
    static bool save_data(const std::string& path, Json document);
    static void clear(const std::string& path);
};

} // namespace run
