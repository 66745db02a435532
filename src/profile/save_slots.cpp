/*
 * Maps a slot number to the files of one save and tells what is in it for a list of slots. The
 * paths of the run, its history and its ranking are derived from the profile's path, and the
 * profile alone decides whether a slot counts as taken. summary() reads profile and run from disk
 * on each call and keeps nothing.
 */
#include "profile/save_slots.h"

#include "base/files.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "profile/run_history.h"
#include "profile/run_ranking.h"
#include "run/state/run_save.h"

#include <nlohmann/json.hpp>

namespace profile {

std::string SaveSlots::profile_path(int slot)
{
    return base::user_path(format("save%d.json", slot));
}

bool SaveSlots::exists(int slot)
{
    return PlayerProfile::file(profile_path(slot)).exists();
}

void SaveSlots::remove(int slot)
{
    // The profile goes last: exists() looks at nothing else, so a removal that breaks off halfway
    // leaves a slot that still shows and can be removed again.
    const std::string path = profile_path(slot);
    run::RunSave::clear(run::RunSave::path_for_profile(path));
    RunHistory::delete_files(RunHistory::path_for_profile(path));
    RunRanking::delete_files(RunRanking::path_for_profile(path));
    PlayerProfile::delete_files(path);
}

void SaveSlots::delete_legacy()
{
    // Three names with four endings make twelve paths; those without a file are passed over.
    for (const char* name : {"profile.json", "run_save.json", "run_history.json"})
        for (const char* ending : {"", ".bak", ".tmp", ".corrupt"})
            if (const std::string path = base::user_path(std::string(name) + ending);
                base::file_exists(path))
                base::delete_file(path);
}

std::optional<SaveSlots::Summary> SaveSlots::summary(int slot, const PlayerProfile::Defs& defs,
                                                     const battle::CardDatabase& cards)
{
    if (!exists(slot))
        return std::nullopt;
    const std::string path = profile_path(slot);
    const std::optional<Json> run = run::RunSave::load_data(run::RunSave::path_for_profile(path));
    Summary summary{
        .play_time = format_play_time(PlayerProfile::load_from(defs, path).play_usec),
        .status = run_status(run, cards),
    };
    // Without a run the character stays empty and the floor 0, which no real floor has, as
    // map_index 0 is shown as floor 1.
    if (run) {
        summary.character_id = get_text(get_object(*run, "run"), "character_id");
        summary.floor = get_int(*run, "map_index") + 1;
    }
    return summary;
}

std::string SaveSlots::format_play_time(int64_t microseconds)
{
    // 43,500,000,000 microseconds are 725 minutes, shown as "12:05". Seconds are dropped, negative
    // times count as 0, and hours run on past 24.
    const int64_t minutes = std::max<int64_t>(0, microseconds) / 60'000'000;
    return format("%02d:%02d", minutes / 60, minutes % 60);
}

std::string SaveSlots::run_status(const std::optional<Json>& run_save,
                                  const battle::CardDatabase& cards)
{
    if (!run_save)
        return tr("ホームで準備中");
    const std::string id = get_text(get_object(*run_save, "run"), "character_id");
    const battle::Character* character = cards.characters().find(id);
    const Json& map = get_object(*run_save, "map");
    const Json& nodes = get_list(map, "nodes");
    // -1 when the map names no current node. That, or an id outside the list, counts as 0 steps.
    const int current = get_int(map, "current_id", -1);
    const int steps =
        current >= 0 && current < int(nodes.size()) ? get_int(nodes[size_t(current)], "row") : 0;
    return format_named(tr("{name}{floor}層{steps}歩プレイ中"),
                        {{"name", character ? character->name : id},
                         {"floor", int64_t{get_int(*run_save, "map_index")} + 1},
                         {"steps", steps}});
}

} // namespace profile
