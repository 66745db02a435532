/*
 * Keeps the two volumes in the settings file and passes them on to the sound buses. An
 * AudioSettings holds only a reference to that file, so short-lived copies all work on the same
 * values.
 */
#include "ui/sound/audio_settings.h"

#include "base/format.h"
#include "base/json.h"
#include "kit/machine/sound.h"
#include "ui/app.h"

#include <algorithm>
#include <cmath>

namespace ui {

namespace {

constexpr std::string_view SECTION = "audio";
constexpr double SILENT = .001;

void apply_to(kit::Bus bus, double volume)
{
    kit::set_bus_muted(bus, volume <= SILENT);
    kit::set_bus_volume(bus, float(20 * std::log10(std::max(volume, .0001))));
}

} // namespace

AudioSettings audio_settings()
{
    return AudioSettings(app().settings);
}

double AudioSettings::volume(std::string_view key, double usual) const
{
    return std::clamp(base::get_real(file_.section(SECTION), key, usual), 0., 1.);
}

void AudioSettings::set(std::string_view key, double volume, bool save)
{
    file_.set_real(SECTION, key, std::clamp(volume, 0., 1.));
    apply();
    if (save)
        file_.save();
}

void AudioSettings::reset_to_default()
{
    // Not saved yet; the next call writes both volumes to the file together.
    set_bgm(DEFAULT_BGM, false);
    set_sfx(DEFAULT_SFX);
}

void AudioSettings::apply() const
{
    apply_to(kit::Bus::MUSIC, bgm_volume());
    apply_to(kit::Bus::EFFECTS, sfx_volume());
}

std::string AudioSettings::percent_text(double volume)
{
    return base::format("%d%%", int(std::lround(volume * 100)));
}

} // namespace ui
