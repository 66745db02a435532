/*
 * Reads which piece belongs to which scene and floor, and picks one on request. The queries for a
 * scene, a map or a battle line up ids by preference, and first_of() returns the first known track
 * whose file exists, or null. The pointers lead into tracks_, so they are good only while the
 * library lives.
 */
#include "ui/sound/music_library.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/record_reading.h"
#include "kit/machine/sound.h"

#include <nlohmann/json.hpp>

namespace ui {

namespace {

const std::initializer_list<std::string_view> SCENES = {
    "title",     "shop", "game_changer",   "super_evolve", "victory",
    "game_over", "map",  "default_battle", "elite_battle", "boss_battle"};

} // namespace

MusicLibrary MusicLibrary::read(const Json& file)
{
    MusicLibrary library;
    // What a record leaves out gets a default: the id as name, -8 dB, looping on. Negative loop
    // points become 0.
    for (const auto& [id, record] : base::entries(base::get_object(file, "tracks")))
        library.tracks_[id] = {
            .id = id,
            .name = base::get_text(record, "name", id),
            .file = base::get_text(record, "file"),
            .volume_db = float(base::get_real(record, "volume_db", -8)),
            .loop_start = std::max(0., base::get_real(record, "loop_start")),
            .loop_end = std::max(0., base::get_real(record, "loop_end")),
            .loop = base::get_bool(record, "loop", true),
        };
    for (const auto& [scene, track] : base::entries(file, SCENES))
        library.scenes_[scene] = base::as_text(track);
    for (const char* list : {"map_floors", "battle_floors"})
        library.floors_[list] = battle::read_texts(file, list);
    return library;
}

const Track* MusicLibrary::track(const std::string& id) const
{
    const auto found = tracks_.find(id);
    return found == tracks_.end() ? nullptr : &found->second;
}

/// The first that can be played.
const Track* MusicLibrary::first_of(std::initializer_list<std::string> ids) const
{
    // An empty id means that there was no entry and is passed over silently. An unknown id is
    // logged; a known track without its file is skipped without a message.
    for (const std::string& id : ids) {
        if (id.empty())
            continue;
        const Track* found = track(id);
        if (found && kit::Sound::exists(found->file))
            return found;
        if (!found)
            base::log_warning("MusicLibrary: data/bgm.json has no track '%s'", id);
    }
    return nullptr;
}

std::string MusicLibrary::of_floor(const char* list, int floor) const
{
    const auto found = floors_.find(list);
    // Floors count from 1: with three entries, floor 3 reads index 2, while floors 0 and 4 give an
    // empty id, which first_of() skips.
    const bool has_floor =
        found != floors_.end() && floor >= 1 && floor <= int(found->second.size());
    return has_floor ? found->second[size_t(floor - 1)] : std::string();
}

const Track* MusicLibrary::scene(Scene scene) const
{
    // Must keep the order of the Scene enum, whose value is the index: VICTORY is 4 and finds
    // "victory".
    constexpr const char* KEYS[] = {"title",        "shop",    "game_changer",
                                    "super_evolve", "victory", "game_over"};
    const auto found = scenes_.find(KEYS[size_t(scene)]);
    return found == scenes_.end() ? nullptr : first_of({found->second});
}

const Track* MusicLibrary::map(int floor) const
{
    const auto usual = scenes_.find("map");
    // The floor's own piece comes first, then the common one for maps.
    return first_of({of_floor("map_floors", floor), usual == scenes_.end() ? "" : usual->second});
}

const Track* MusicLibrary::battle(const std::string& enemy_track, const std::string& tier,
                                  int floor, const std::string& character_track) const
{
    const auto named = [this](const std::string& key) {
        const auto found = scenes_.find(key);
        return found == scenes_.end() ? std::string() : found->second;
    };
    // Elite and boss battles go by tier and ignore the floor: "boss" looks up "boss_battle".
    const std::string of_tier = tier == "elite" || tier == "boss"
                                    ? named(tier + "_battle")
                                    : of_floor("battle_floors", floor);
    // The character's piece gets its turn only if neither the enemy nor the tier or floor yields a
    // playable one.
    return first_of({enemy_track, of_tier, character_track, named("default_battle")});
}

} // namespace ui
