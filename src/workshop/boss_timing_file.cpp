/*
 * Saves timings into the JSON table that all bosses share. Both ways of saving read the whole
 * table, replace one part and write everything back, so the other entries stay as they were.
 */
#include "workshop/boss_timing_file.h"

#include "base/files.h"
#include "base/resources.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace workshop {

using namespace ui;

namespace {

/// A table that cannot be read is kept beside the new one.
Json read_table()
{
    const std::string path = base::resource_path(BossTimingFile::FILE);
    Json table = Json::object();
    if (const std::optional<std::string> text = base::read_file(path)) {
        if (const std::optional<Json> read = base::parse(*text); read && read->is_object())
            table = *read;
        else
            base::set_aside(path);
    }
    // Callers index both sections without asking, so one that is absent or not an object is
    // replaced by an empty one.
    for (const char* key : {"default", "bosses"})
        if (!table.contains(key) || !table[key].is_object())
            table[key] = Json::object();
    return table;
}

bool write_table(const Json& table)
{
    return base::write_file(base::resource_path(BossTimingFile::FILE),
                            base::write_indented(table) + "\n");
}

/// Thousandths are as fine as it gets.
Json number(double value)
{
    const double rounded = std::round(value * 1000) / 1000;
    // Whole numbers are written without a fraction: 2.0004 becomes 2, while .1234 becomes .123.
    return rounded == std::floor(rounded) ? Json(int(rounded)) : Json(rounded);
}

} // namespace

std::optional<int> BossTimingFile::save_boss(const std::string& enemy_id,
                                             const BossCutinTiming& timing)
{
    Json table = read_table();
    const BossCutinTiming shared = BossCutinTiming::read(table, "");
    Json own = Json::object();
    for (const auto& [key, member] : BossCutinTiming::values()) {
        const double value = timing.*member;
        // The tolerance grows with values above 1: it is .00001 for .5 and .0002 for 20.
        if (std::abs(value - shared.*member) > 1e-5 * std::max(1., value))
            own[key] = number(value);
    }
    const int count = int(own.size());
    // Replaces the whole entry, so a value set back to the shared one loses its override. Without
    // differences an empty object is stored and the count is 0.
    table["bosses"][enemy_id] = std::move(own);
    return write_table(table) ? std::optional(count) : std::nullopt;
}

bool BossTimingFile::save_shared(const BossCutinTiming& timing)
{
    Json table = read_table();
    Json shared = Json::object();
    for (const auto& [key, member] : BossCutinTiming::values())
        shared[key] = number(timing.*member);
    table["default"] = std::move(shared);
    return write_table(table);
}

} // namespace workshop
