#pragma once

#include "ui/cutin/boss_cutin_timing.h"

#include <optional>

namespace workshop {

/// The table of when what happens as a boss steps up, while somebody works on it.
class BossTimingFile {
public:
    static constexpr const char* FILE = "data/boss_cutin.json";

    /// Only what differs from the values that all bosses share. Gives how many those are, nothing
    /// when the file cannot be written.
    static std::optional<int> save_boss(const std::string& enemy_id,
                                        const ui::BossCutinTiming& timing);
    /// For all bosses. What a boss has of its own stays.
    static bool save_shared(const ui::BossCutinTiming& timing);
};

} // namespace workshop
