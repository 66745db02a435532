/*
 * Switches between pieces of music with fades. play() fades the current voice and leaves the new
 * track to start_later(), which waits for the delay and the file before it starts the sound. A
 * newer request stops that routine, so only the latest gets through.
 */
#include "ui/sound/music_player.h"

#include "base/log.h"
#include "base/resources.h"

namespace ui {

using namespace kit;

namespace {

constexpr float FADE_IN_SEC = .6f;

}

void MusicPlayer::play(const Track* track, Change change)
{
    if (!track)
        return stop();
    // Covers a piece still waiting to start, too. One that has ended or could not be loaded is
    // started again.
    if (track->id == current_id_ && (waiting_ || voice_.playing()))
        return;
    const bool playing = voice_.playing();
    current_id_ = track->id;
    voice_.fade_out(float(change.fade_out));
    // By default a playing piece holds the new one back for .4 seconds; after silence there is no
    // delay.
    const double delay = !playing ? 0 : change.crossfade ? change.start_after : change.fade_out;
    if (playing && change.crossfade) {
        // Only one old voice may go on fading; an even older one is cut off.
        before_.stop();
        before_ = std::exchange(voice_, {});
    }
    start_.stop();
    start_ = start(start_later(*track, delay));
}

// Takes a copy of the track, which has to last through the waits.
Task<> MusicPlayer::start_later(Track track, double delay)
{
    waiting_ = true;
    if (delay > 0)
        co_await wait(delay);
    while (!base::has_arrived(base::resource_path(track.file)))
        co_await wait(1);
    waiting_ = false;
    const Sound sound = Sound::load(track.file);
    if (!sound) {
        base::log_warning("MusicPlayer: cannot play %s", track.file);
        co_return;
    }
    voice_ = kit::play(sound, {.bus = Bus::MUSIC,
                               .volume_db = track.volume_db,
                               .fade_in = FADE_IN_SEC,
                               .loop = track.loop,
                               .loop_start = track.loop_start,
                               .loop_end = track.loop_end});
}

void MusicPlayer::stop(double fade)
{
    start_.stop();
    // The stopped routine can no longer clear this itself.
    waiting_ = false;
    current_id_.clear();
    if (fade > 0)
        voice_.fade_out(float(fade));
    else
        for (Voice* const voice : {&voice_, &before_})
            voice->stop();
}

} // namespace ui
