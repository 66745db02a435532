/*
 * Reads the difficulty levels and finds them by id. level() answers an unknown id with the usual
 * level, so callers get a valid reference whatever id they hold. This rests on levels_ never being
 * empty and usual_ being an index into it, both of which read() keeps up.
 */
#include "run/rules/run_difficulty.h"

#include "base/log.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

RunDifficulty RunDifficulty::read(const Json& file)
{
    RunDifficulty difficulty;
    std::vector<Level> levels;
    for (const Json& record : get_list(file, "levels")) {
        const std::string id = get_text(record, "id");
        if (get_real(record, "reward_rate") < 0)
            base::log_error("RunDifficulty: %s: its reward rate is below 0", id);
        levels.push_back({.id = id,
                          .name = get_text(record, "name", id),
                          .description = get_text(record, "description"),
                          .reward_rate = std::max(0.0, get_real(record, "reward_rate", 1.0)),
                          .charm_cost_limit = get_int(record, "charm_cost_limit", -1)});
    }
    // A file without levels leaves the built-in "normal" one in place.
    if (!levels.empty())
        difficulty.levels_ = std::move(levels);
    const std::string usual = get_text(file, "default", "normal");
    if (!difficulty.has_level(usual))
        base::log_error("RunDifficulty: no level '%s'", usual);
    // A default that names no level becomes the first: with "easy" and "hard" listed and "normal"
    // as default, "easy" is the usual one.
    difficulty.usual_ = difficulty.has_level(usual) ? difficulty.index_of(usual) : 0;
    return difficulty;
}

std::vector<RunDifficulty::Level>::const_iterator RunDifficulty::find(const std::string& id) const
{
    return std::find_if(levels_.begin(), levels_.end(),
                        [&](const Level& level) { return level.id == id; });
}

// Must return a reference into levels_, not to a copy: index_of subtracts addresses to get the
// index.
const RunDifficulty::Level& RunDifficulty::level(const std::string& id) const
{
    const auto found = find(id);
    return found == levels_.end() ? levels_[size_t(usual_)] : *found;
}

} // namespace run
