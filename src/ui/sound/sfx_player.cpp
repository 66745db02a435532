/*
 * Plays sounds by key on a ring of voices. play() lets climb() look for a numbered follow-up first
 * and asks the library only when there is none, while play_character() goes straight to the
 * library. Both end in start(), which chooses the voice and the volume. Only the latest key given
 * to play() is remembered, so another key in between starts the count afresh.
 */
#include "ui/sound/sfx_player.h"

#include "base/clock.h"
#include "i18n/read_table.h"

namespace ui {

namespace {

constexpr float VOLUME_DB = -4;
constexpr int64_t COUNTING_USEC = 1000000;

} // namespace

SfxPlayer::SfxPlayer(const battle::BattleData& data)
    : library_(*i18n::read_table<SfxLibrary>("sfx_types.json", data.tags))
{
    const Json gains = i18n::DataLoader::read_object("data/sfx_volume.json");
    for (const auto& [key, gain] : gains.items())
        gains_[key] = float(base::as_real(gain));
}

kit::Voice SfxPlayer::play(const std::string& key, const battle::CardDef* card, battle::Side side)
{
    const kit::Sound higher = climb(key);
    return start(key, higher ? higher : library_.find(key, card, side));
}

/// What counts something climbs: asked for again and again, "result_tick" goes on with
/// "result_tick_2" and the next ones, and stays at the highest.
kit::Sound SfxPlayer::climb(const std::string& key)
{
    const int64_t now = base::uptime_usec();
    const bool counting = key == counted_.key && now - counted_.usec < COUNTING_USEC;
    // The time is renewed with each request, so the second allowed runs from the previous one and
    // not from the first.
    counted_ = {.key = key, .usec = now, .step = counting ? counted_.step : 1};
    const auto sound_of = [&](int step) {
        return kit::Sound::load(SfxLibrary::ROOT + ("default/" + key) + "_" + std::to_string(step) +
                                ".ogg");
    };
    // The step rises only when the next file loads. With files up to "_3", quick requests give the
    // plain sound, "_2", "_3" and then "_3" again.
    if (counting)
        if (const kit::Sound next = sound_of(counted_.step + 1)) {
            ++counted_.step;
            return next;
        }
    return counted_.step > 1 ? sound_of(counted_.step) : kit::Sound();
}

kit::Voice SfxPlayer::play_character(const std::string& key, const std::string& character_id,
                                     int class_id)
{
    return start(key, library_.find_for_character(key, character_id, class_id));
}

kit::Voice SfxPlayer::start(const std::string& key, const kit::Sound& sound)
{
    // A missing sound leaves before a voice is chosen, so it cuts nothing off.
    if (!sound)
        return {};
    const auto gain = gains_.find(key);
    kit::Voice& voice = voices_[next_];
    next_ = (next_ + 1) % voices_.size();
    voice.stop();
    // Gains add to the base volume: one of 3 plays at -1 dB, and a key without one at -4 dB.
    return voice = kit::play(sound,
                             {.volume_db = VOLUME_DB + (gain == gains_.end() ? 0 : gain->second)});
}

} // namespace ui
