#pragma once

#include "base/json.h"

#include <optional>
#include <string>

namespace run {

/// The run in progress, in one file for each profile, so that the game can be closed at any moment
/// and the run goes on later.
class RunSave {
public:
    static constexpr int VERSION = 1;
    // Where the run stands.
    static constexpr const char* PHASE_MAP = "map";
    static constexpr const char* PHASE_NODE = "node"; // in the battle, event or rest of a node
    static constexpr const char* PHASE_REWARD = "reward";
    static constexpr const char* PHASE_GOD_GATE = "god_gate";

    /// Without a path: of the profile that is there without save slots.
    static std::string path_for_profile(const std::string& profile_path = {});

    /// Nothing when there is no run that this version can go on with.
    static std::optional<Json> load_data(const std::string& path);
    static bool exists(const std::string& path);
    /// False when it could not be written; the old file then stays.
    static bool save_data(const std::string& path, Json document);
    static void clear(const std::string& path);
};

} // namespace run
