#pragma once

#include "base/settings_file.h"
#include "battle/data/battle_data.h"
#include "ui/card/card_look.h"
#include "ui/look/playmat.h"
#include "ui/sound/music_library.h"
#include "ui/sound/sfx_player.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace run {
struct RunData;
}

namespace ui {

struct ShowData;

/// What all screens share. `main` makes the game's, a test its own with small data; there is one at
/// a time, and `app()` finds it.
class App {
public:
    explicit App(std::shared_ptr<const battle::BattleData> data);
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    /// Replaced when the language changes; whoever keeps pointers into it keeps the old one, too.
    std::shared_ptr<const battle::BattleData> data;
    std::shared_ptr<const run::RunData> run_data; // empty until a game or a page has read it
    std::shared_ptr<const ShowData> shows;
    base::SettingsFile& settings = base::settings_file();
    SfxPlayer sfx;
    MusicLibrary music;

    CardLooks looks; // as the profile has them
    /// The upgrades that the run has shown so far, by card id; others still look as they did.
    std::unordered_map<std::string, int> unlock_levels;
    int unlock_level(const std::string& card_id) const
    {
        const auto found = unlock_levels.find(card_id);
        return found == unlock_levels.end() ? 1 : found->second;
    }
    Playmat playmat;    // under the board
    std::string sleeve; // path of the picture on the card backs; empty: the usual one
};

App& app();

} // namespace ui
