#pragma once

#include "base/settings_file.h"

#include <span>
#include <string_view>

namespace ui {

/// How the game behaves on this device, as the player chose it. Reads and writes the section "game"
/// of the settings; entries that it does not know stay as they are.
///
///     if (game_settings().convert_on_release()) …
class GameSettings {
public:
    enum Option {
        SUPER_HOLD,
        LONG_PRESS,
        BATTLE_SPEED,
        CONVERT_REACH,
        CONVERT_MODE,
        FRAME_RATE,
        SHAKAPACHI,
        FLASHY_FX,
        ENEMY_DAMAGE,
        PACK_OPEN,
        RESOLUTION,
        OPTION_COUNT
    };
    struct Choice {
        std::string_view id;
        std::string_view label;
        double value = 0;
    };

    explicit GameSettings(base::SettingsFile& file) : file_(file) {}

    double super_hold_sec() const { return chosen(SUPER_HOLD).value; }
    double long_press_sec() const { return chosen(LONG_PRESS).value; }
    double battle_speed() const { return chosen(BATTLE_SPEED).value; } // 1, 2 or 4
    /// How far a hand card has to be pulled down to turn into AP, in pixels.
    float convert_reach() const { return float(chosen(CONVERT_REACH).value); }
    bool convert_on_release() const { return chosen(CONVERT_MODE).id == "release"; }
    int frame_rate() const { return int(chosen(FRAME_RATE).value); }
    bool shakapachi_on() const { return chosen(SHAKAPACHI).id == "on"; }
    bool flashy_fx_on() const { return chosen(FLASHY_FX).id == "on"; }
    bool confirm_picks() const;
    bool navi_tips_on() const;

    /// In the order in which they are offered.
    static std::span<const Choice> choices(Option option);
    const Choice& chosen(Option option) const;
    /// An id that the option does not have changes nothing.
    void choose(Option option, std::string_view id);
    void set_confirm_picks(bool on);
    void set_navi_tips(bool on);
    /// Gives the window that size without keeping the choice.
    static void show_resolution(std::string_view id);
    /// Needed once, when the game starts: the window's size and its frames a second.
    void apply() const;
    /// All but the resolution.
    void reset_to_default();

private:
    void tell_kit() const;

    base::SettingsFile& file_;
};

/// Those of `app()`.
GameSettings game_settings();

} // namespace ui
