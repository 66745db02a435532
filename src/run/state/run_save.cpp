/*
 * Finds, reads, writes and removes the file of the run in progress. The operations on it go
 * through file(), which ties a path to the same test of what a good document is.
 */
#include "run/state/run_save.h"

#include "base/files.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {
namespace {

/// Runs that were left in the fight behind the gate choose their god again.
constexpr std::string_view OLD_GOD_GATE = "final";

// A document counts as a run only when "run" is there and is an object; what stands inside is not
// looked at.
bool holds_run(const Json& document)
{
    const Json* run = find(document, "run");
    return run && run->is_object();
}

} // namespace

std::string RunSave::path_for_profile(const std::string& profile_path)
{
    return path_beside_profile(profile_path, "run_save.json", "_run.json");
}

std::string RunSave::path_beside_profile(const std::string& profile_path, const char* alone,
                                         const char* ending)
{
    if (profile_path.empty() || profile_path == base::user_path("profile.json"))
        return base::user_path(alone);
    // Without a slash, npos + 1 wraps to 0 and the name starts at the front.
    const size_t name = profile_path.find_last_of('/') + 1;
    // The ending replaces the extension: "saves/slot2.json" with "_run.json" gives
    // "saves/slot2_run.json".
    return profile_path.substr(0, std::max(name, profile_path.find_last_of('.'))) + ending;
}

base::SavedFile RunSave::file(const std::string& path)
{
    static const base::SavedFile::Form FORM{.owner = "RunSave", .is_good = holds_run};
    return {FORM, path};
}

std::optional<Json> RunSave::load_data(const std::string& path)
{
    std::optional<Json> document = file(path).load();
    if (document && get_text(*document, "phase") == OLD_GOD_GATE) {
        (*document)["phase"] = PHASE_GOD_GATE;
        // The commands belong to the fight that was left, and their presence would also make
        // save_data write without a flush.
        document->erase("battle_commands");
    }
    return document;
}

bool RunSave::exists(const std::string& path)
{
    // Reads the whole document, so this costs as much as loading it.
    return load_data(path).has_value();
}

bool RunSave::save_data(const std::string& path, Json document)
{
    // Each command of a battle comes here: they may reach the disk a little later.
    const bool flush = !document.contains("battle_commands");
    // The flag is worked out beforehand because the document is moved away here.
    return file(path).save(std::move(document), flush);
}

void RunSave::clear(const std::string& path)
{
    file(path).remove();
}

} // namespace run
