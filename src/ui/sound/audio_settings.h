#pragma once

#include "base/settings_file.h"

#include <string>

namespace ui {

/// How loud music and sound effects are, from 0 to 1. Changes are heard at once.
class AudioSettings {
public:
    static constexpr double DEFAULT_BGM = .4, DEFAULT_SFX = 1;

    explicit AudioSettings(base::SettingsFile& file) : file_(file) {}

    double bgm_volume() const { return volume("bgm", DEFAULT_BGM); }
    double sfx_volume() const { return volume("sfx", DEFAULT_SFX); }
    void set_bgm(double volume, bool save = true) { set("bgm", volume, save); }
    void set_sfx(double volume, bool save = true) { set("sfx", volume, save); }
    void reset_to_default();
    /// Needed once, when the game starts.
    void apply() const;

    /// "40%"
    static std::string percent_text(double volume);

private:
    double volume(std::string_view key, double usual) const;
    void set(std::string_view key, double volume, bool save);

    base::SettingsFile& file_;
};

/// Those of `app()`.
AudioSettings audio_settings();

} // namespace ui
