/*
 * Keeps a run as a JSON document on disk, stamped with a version when written and checked for it
 * when read. A file that is absent, broken, without a run object or of another version counts as
 * no run, for exists as well as load_data.
 */
#include "run/run_save.h"

#include "base/files.h"
#include "base/log.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

std::string RunSave::path_for_profile(const std::string& profile_path)
{
    if (profile_path.empty() || profile_path == base::user_path("profile.json"))
        return base::user_path("run_save.json");
    const size_t name = profile_path.find_last_of('/') + 1;
    // Swaps the ending: a/slot2.json gives a/slot2_run.json. Without any dot the whole path stays
    // in front.
    return profile_path.substr(0, std::max(name, profile_path.find_last_of('.'))) + "_run.json";
}

std::optional<Json> RunSave::load_data(const std::string& path)
{
    const std::optional<std::string> text = base::read_file(path);
    std::optional<Json> document = text ? base::parse(*text) : std::nullopt;
    const Json* run = document ? base::find(*document, "run") : nullptr;
    if (!run || !run->is_object() || base::get_int(*document, "version") != VERSION)
        return std::nullopt;
    // The whole document goes back, since entries such as the phase lie beside "run".
    return document;
}

bool RunSave::exists(const std::string& path)
{
    return load_data(path).has_value();
}

bool RunSave::save_data(const std::string& path, Json document)
{
    document["version"] = VERSION;
    if (base::write_file(path, base::write_compact(document)))
        return true;
    base::log_warning("RunSave: 保存できません(%s)", path);
    return false;
}

void RunSave::clear(const std::string& path)
{
    base::delete_file(path);
    base::delete_file(path + ".tmp");
}

} // namespace run
