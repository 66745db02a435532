#pragma once

#include "base/json.h"

#include <map>
#include <string>
#include <vector>

namespace ui {

struct Track {
    std::string id;
    std::string name;
    std::string file;
    float volume_db = -8;
    double loop_start = 0;
    double loop_end = 0; // 0: the end of the file
    bool loop = true;
};

/// data/bgm.json: which piece plays where.
class MusicLibrary {
public:
    static MusicLibrary read(const Json& file);

    enum class Scene { TITLE, SHOP, GAME_CHANGER, SUPER_EVOLVE, VICTORY, GAME_OVER };

    /// Null for an unknown id.
    const Track* track(const std::string& id) const;
    /// Null where the scene has no piece of its own that can be played.
    const Track* scene(Scene scene) const;
    /// From floor 1 on.
    const Track* map(int floor) const;
    /// An enemy's or a character's own piece stands above what its tier and floor would play.
    const Track* battle(const std::string& enemy_track, const std::string& tier, int floor,
                        const std::string& character_track = {}) const;

private:
    const Track* first_of(std::initializer_list<std::string> ids) const;
    std::string of_floor(const char* list, int floor) const;

    std::map<std::string, Track, std::less<>> tracks_;
    std::map<std::string, std::string, std::less<>> scenes_; // by the name in the file
    std::map<std::string, std::vector<std::string>, std::less<>> floors_;
};

} // namespace ui
