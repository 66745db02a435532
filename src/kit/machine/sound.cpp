/*
 * Mixes up to 32 voices into stereo floats. Sounds are cached by path: WAV and short Ogg files as
 * decoded frames, longer Ogg files as bytes that a Stream decodes during playback. play prepares a
 * voice and swaps it into a slot under the device lock; from then on fill, run by SDL's audio
 * thread or by render_sound, reads it, applies its fade, sums it into its bus and limits the
 * total. A Voice refers to a slot by number and serial, which find checks. open_sound or
 * open_sound_by_hand must come before play, which otherwise returns an empty Voice.
 */
#include "kit/machine/sound.h"

#include "base/files.h"
#include "base/log.h"
#include "base/resources.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <vector>

#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

namespace kit {

namespace {

constexpr int RATE = 44100;
constexpr int VOICES = 32;
constexpr int BLOCK = 1024;           // frames mixed in one go
constexpr double LONGEST_DECODED = 8; // seconds; longer ones are decoded while they play

struct Frame {
    int16_t left, right;
};

// The result is 10^(db / 20), so -20 dB gives 0.1. From SILENT_DB down it is exactly 0, which the
// formula would not reach for a finite value.
float to_gain(float db)
{
    return db <= SILENT_DB ? 0.f : std::pow(10.f, db / 20);
}
float to_db(float gain)
{
    return gain <= 0.001f ? SILENT_DB : 20 * std::log10(gain);
}

} // namespace

// Once loaded, either `frames` or `file` holds the data, and play tells them apart by whether
// `file` is empty. `length` counts frames at `rate`: from_wav converts to RATE, while from_ogg
// keeps the file's own rate and logs a warning if it differs.
struct SoundData {
    std::vector<Frame> frames; // decoded, or
    std::vector<uint8_t> file; // an Ogg file
    int64_t length = 0;        // frames
    int rate = RATE;
};

namespace {

/// Decodes Ogg in the callback, inside memory that was set aside before.
struct Stream {
    // The decoder lives inside this block of 1 MiB, so the block must outlive it, and a copy of
    // the object would still point into the first one.
    std::vector<char> memory;
    stb_vorbis* decoder = nullptr;

    explicit Stream(const std::vector<uint8_t>& file) : memory(1 << 20)
    {
        const stb_vorbis_alloc room{memory.data(), int(memory.size())};
        int error = 0;
        decoder = stb_vorbis_open_memory(file.data(), int(file.size()), &error, &room);
    }
    ~Stream()
    {
        if (decoder)
            stb_vorbis_close(decoder);
    }
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;
};

struct PlayingVoice {
    uint32_t serial = 0;
    bool playing = false;
    std::shared_ptr<const SoundData> sound;
    std::unique_ptr<Stream> stream;
    Bus bus = Bus::EFFECTS;
    int64_t position = 0; // frames
    bool loop = false;
    int64_t loop_start = 0, loop_end = 0;
    float gain = 1, target = 1, step = 0; // step: a frame, added or (in decibels) multiplied
    int64_t fade_left = 0;
    FadeShape shape = FadeShape::AMPLITUDE;
    bool ends_with_fade = false;
};

struct Mixer {
    bool open = false;
    SDL_AudioDeviceID device = 0; // 0: by hand
    PlayingVoice voices[VOICES];
    float bus_gain[2] = {1, 1};
    bool bus_muted[2] = {};
    float bus_now[2] = {1, 1}; // follows the two above without a click
    Frame frames[BLOCK];
    uint32_t last_serial = 0;

    /// The card's thread goes on asking while the program ends.
    ~Mixer()
    {
        if (device != 0)
            SDL_CloseAudioDevice(device);
    }
};

Mixer mixer;
// Keyed by the path as asked for, with failures kept as empty sounds. Playing voices own their
// data through shared_ptr and do not depend on this map.
std::unordered_map<std::string, Sound> loaded;

/// Holds the callback off while a voice changes.
class Held {
public:
    Held() { SDL_LockAudioDevice(mixer.device); }
    ~Held() { SDL_UnlockAudioDevice(mixer.device); }
    Held(const Held&) = delete;
    Held& operator=(const Held&) = delete;
};

void jump(PlayingVoice& voice, int64_t position)
{
    voice.position = std::clamp<int64_t>(position, 0, voice.sound->length);
    if (voice.stream)
        stb_vorbis_seek(voice.stream->decoder, unsigned(voice.position));
}

/// Fills `frames`, jumping back at the end of a loop in the midst of it. Returns how many there
/// were.
int read(PlayingVoice& voice, Frame* frames, int count)
{
    int done = 0;
    while (done < count) {
        // With a loop from 100 to 300, position 290 and count 50, the first round reads 10 frames,
        // the second finds none left and jumps to 100, the third reads 40. A stream may hand over
        // less than asked, and then the next round fetches more.
        const int64_t end = voice.loop ? voice.loop_end : voice.sound->length;
        int part = int(std::min<int64_t>(count - done, end - voice.position));
        if (part > 0 && voice.stream)
            part = stb_vorbis_get_samples_short_interleaved(voice.stream->decoder, 2,
                                                            &frames[done].left, part * 2);
        else if (part > 0)
            std::copy_n(voice.sound->frames.data() + voice.position, part, frames + done);
        // When nothing came, a loop jumps back only if it has moved past its start. Without that
        // test a decoder that delivers nothing would keep the callback here for ever.
        if (part > 0) {
            done += part;
            voice.position += part;
        } else if (voice.loop && voice.position > voice.loop_start)
            jump(voice, voice.loop_start);
        else
            break;
    }
    return done;
}

void mix(PlayingVoice& voice, float* out, int count)
{
    const int frames = read(voice, mixer.frames, count);
    float gain = voice.gain;
    for (int i = 0; i < frames; i++) {
        if (voice.fade_left > 0) {
            gain = voice.shape == FadeShape::AMPLITUDE ? gain + voice.step : gain * voice.step;
            if (--voice.fade_left == 0)
                gain = voice.target;
        }
        const float level = gain / 32768;
        out[2 * i] += float(mixer.frames[i].left) * level;
        out[2 * i + 1] += float(mixer.frames[i].right) * level;
    }
    voice.gain = gain;
    // Too few frames mean that the sound is over. Its memory stays in the slot until play or
    // close_sound replaces it, so this frees nothing in the callback.
    if (frames < count || (voice.ends_with_fade && voice.fade_left == 0))
        voice.playing = false;
}

/// Loud moments bend instead of breaking.
float soft_limit(float value)
{
    // Beyond 0.8 the result approaches 1. For 1.2, over is 0.4 / 0.2 = 2 and the result 0.8 + 0.2
    // * 2 / 3, about 0.93. The curve leaves the knee with slope 1, so it joins the straight part
    // without a corner.
    constexpr float KNEE = 0.8f;
    const float size = std::abs(value);
    if (size <= KNEE)
        return value;
    const float over = (size - KNEE) / (1 - KNEE);
    return std::copysign(KNEE + (1 - KNEE) * over / (1 + over), value);
}

void fill(void*, uint8_t* bytes, int length)
{
    float* out = reinterpret_cast<float*>(bytes);
    int left = length / int(2 * sizeof(float));
    static float bus[BLOCK * 2];
    while (left > 0) {
        const int count = std::min(left, BLOCK);
        std::fill_n(out, count * 2, 0.f);
        for (int b = 0; b < 2; b++) {
            std::fill_n(bus, count * 2, 0.f);
            for (PlayingVoice& voice : mixer.voices)
                if (voice.playing && int(voice.bus) == b)
                    mix(voice, bus, count);
            const float target = mixer.bus_muted[b] ? 0 : mixer.bus_gain[b];
            // A change of volume or mute is spread over the whole piece: from 1 to 0 across 1024
            // frames takes about 23 ms. Afterwards bus_now is set to the target itself, which
            // drops rounding errors.
            const float step = (target - mixer.bus_now[b]) / float(count);
            for (int i = 0; i < count; i++) {
                mixer.bus_now[b] += step;
                out[2 * i] += bus[2 * i] * mixer.bus_now[b];
                out[2 * i + 1] += bus[2 * i + 1] * mixer.bus_now[b];
            }
            mixer.bus_now[b] = target;
        }
        for (int i = 0; i < count * 2; i++)
            out[i] = soft_limit(out[i]);
        out += count * 2;
        left -= count;
    }
}

/// Empty for a path that would leave the game's folder.
std::string file_of(std::string path)
{
    constexpr std::string_view OLD_ENDING = ".mp3";
    if (path.ends_with(OLD_ENDING))
        path.replace(path.size() - OLD_ENDING.size(), OLD_ENDING.size(), ".ogg");
    return base::resource_path(path);
}

std::shared_ptr<SoundData> from_wav(const std::string& path)
{
    SDL_AudioSpec spec;
    uint8_t* bytes = nullptr;
    uint32_t length = 0;
    if (!SDL_LoadWAV(path.c_str(), &spec, &bytes, &length))
        return nullptr;
    SDL_AudioCVT change;
    if (SDL_BuildAudioCVT(&change, spec.format, spec.channels, spec.freq, AUDIO_S16SYS, 2, RATE) <
        0) {
        SDL_FreeWAV(bytes);
        return nullptr;
    }
    std::vector<uint8_t> room(size_t(length) * size_t(std::max(change.len_mult, 1)));
    std::copy_n(bytes, length, room.begin());
    SDL_FreeWAV(bytes);
    change.buf = room.data();
    change.len = int(length);
    change.len_cvt = int(length);
    if (change.needed)
        SDL_ConvertAudio(&change);
    auto sound = std::make_shared<SoundData>();
    const auto* frames = reinterpret_cast<const Frame*>(room.data());
    sound->frames.assign(frames, frames + size_t(change.len_cvt) / sizeof(Frame));
    sound->length = int64_t(sound->frames.size());
    return sound;
}

std::shared_ptr<SoundData> from_ogg(const std::string& path)
{
    auto sound = std::make_shared<SoundData>();
    if (const std::optional<std::string> bytes = base::read_file(path))
        sound->file.assign(bytes->begin(), bytes->end());
    int error = 0;
    stb_vorbis* decoder =
        stb_vorbis_open_memory(sound->file.data(), int(sound->file.size()), &error, nullptr);
    if (!decoder)
        return nullptr;
    sound->length = stb_vorbis_stream_length_in_samples(decoder);
    sound->rate = int(stb_vorbis_get_info(decoder).sample_rate);
    if (sound->rate != RATE)
        base::log_warning("Sound: %s has %d samples a second, not %d", path, sound->rate, RATE);
    if (double(sound->length) / sound->rate <= LONGEST_DECODED) {
        sound->frames.resize(size_t(sound->length));
        size_t done = 0;
        while (done < sound->frames.size()) {
            const int part = stb_vorbis_get_samples_short_interleaved(
                decoder, 2, &sound->frames[done].left, int(sound->frames.size() - done) * 2);
            if (part <= 0)
                break;
            done += size_t(part);
        }
        sound->file = {};
    }
    stb_vorbis_close(decoder);
    return sound;
}

PlayingVoice* find(int slot, uint32_t serial)
{
    // Callers hold the lock. A slot reused by a later sound has another serial, so an old Voice
    // cannot touch it. The negative slot is tested first, before it could serve as an index.
    if (slot < 0 || !mixer.open || mixer.voices[slot].serial != serial ||
        !mixer.voices[slot].playing)
        return nullptr;
    return &mixer.voices[slot];
}

void start_fade(PlayingVoice& voice, float db, float seconds, FadeShape shape, bool ends)
{
    voice.ends_with_fade = ends;
    voice.shape = shape;
    voice.target = to_gain(db);
    // Half a second is 22050 frames; from gain 0 to 1 the amplitude step is then 1 / 22050. With
    // no time the target applies at once, and a voice that ends with its fade stops after the next
    // piece is mixed.
    voice.fade_left = int64_t(double(std::max(seconds, 0.f)) * RATE);
    if (voice.fade_left == 0) {
        voice.gain = voice.target;
        return;
    }
    if (shape == FadeShape::AMPLITUDE)
        voice.step = (voice.target - voice.gain) / float(voice.fade_left);
    else {
        // Multiplying can neither leave 0 nor reach it, so this shape works between gains of at
        // least 0.001; mix sets the true target at the end.
        voice.gain = std::max(voice.gain, 0.001f);
        voice.step =
            std::pow(std::max(voice.target, 0.001f) / voice.gain, 1 / float(voice.fade_left));
    }
}

} // namespace

Sound Sound::load(const std::string& path)
{
    if (const auto known = loaded.find(path); known != loaded.end())
        return known->second;
    const std::string file = file_of(path);
    const bool exists = base::file_exists(file);
    // Not remembered, so that a later call tries again once the file has arrived. A missing or
    // unreadable file is remembered as an empty sound.
    if (exists && !base::has_arrived(file))
        return {};
    Sound& sound = loaded[path];
    if (exists) {
        sound.data_ = file.ends_with(".wav") ? from_wav(file) : from_ogg(file);
        if (!sound)
            base::log_error("Sound: cannot read %s", file);
    }
    return sound;
}

bool Sound::exists(const std::string& path)
{
    const auto known = loaded.find(path);
    return known != loaded.end() ? bool(known->second) : base::file_exists(file_of(path));
}

double Sound::length() const
{
    return data_ ? double(data_->length) / data_->rate : 0;
}

void open_sound()
{
    if (mixer.open)
        return;
    SDL_AudioSpec wanted{};
    wanted.freq = RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = fill;
    // The last 0 allows no deviation from `wanted`: SDL converts for the card, and fill can count
    // on stereo floats at RATE.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        mixer.device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (mixer.device == 0) {
        base::log_info("Sound: no sound card (%s)", SDL_GetError());
        return;
    }
    mixer.open = true;
    SDL_PauseAudioDevice(mixer.device, 0);
}

void open_sound_by_hand()
{
    // The device stays 0, so no audio thread calls fill; the caller fetches the sound with
    // render_sound.
    mixer.open = true;
}

void render_sound(float* stereo, int frames)
{
    fill(nullptr, reinterpret_cast<uint8_t*>(stereo), frames * int(2 * sizeof(float)));
}

void close_sound()
{
    if (mixer.device != 0) {
        // Once this returns the callback no longer runs, so the voices can be cleared without the
        // lock. last_serial goes on counting, so a Voice from before cannot match a new one.
        SDL_CloseAudioDevice(mixer.device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    mixer.open = false;
    mixer.device = 0;
    for (PlayingVoice& voice : mixer.voices)
        voice = {};
}

Voice play(const Sound& sound, const SoundOptions& options)
{
    if (!sound || !mixer.open)
        return {};
    // The voice is built before the lock is taken, so that opening a decoder or seeking does not
    // hold up the callback.
    PlayingVoice voice;
    voice.sound = sound.data();
    if (!voice.sound->file.empty()) {
        voice.stream = std::make_unique<Stream>(voice.sound->file);
        if (!voice.stream->decoder)
            return {};
    }
    const double rate = voice.sound->rate;
    voice.playing = true;
    voice.bus = options.bus;
    voice.loop = options.loop;
    voice.loop_end = options.loop_end > 0 ? std::min<int64_t>(std::llround(options.loop_end * rate),
                                                              voice.sound->length)
                                          : voice.sound->length;
    // Keeps at least one frame in the loop: with loop_end at 88200, a start beyond it becomes
    // 88199.
    voice.loop_start = std::clamp<int64_t>(std::llround(options.loop_start * rate), 0,
                                           std::max<int64_t>(voice.loop_end - 1, 0));
    if (options.from > 0)
        jump(voice, std::llround(options.from * rate));
    voice.gain = options.fade_in > 0 ? 0 : to_gain(options.volume_db);
    if (options.fade_in > 0)
        start_fade(voice, options.volume_db, options.fade_in, FadeShape::AMPLITUDE, false);

    PlayingVoice old; // destroyed after the callback may run again
    const Held held;
    // A free place, else that of the effect nearest to its end.
    int slot = -1;
    int64_t least = 0;
    for (int i = 0; i < VOICES; i++) {
        const PlayingVoice& other = mixer.voices[i];
        if (!other.playing) {
            slot = i;
            break;
        }
        const int64_t left = other.sound->length - other.position;
        // Loops and voices of other buses are not displaced; when they fill every slot, the new
        // sound is not played.
        if (other.bus == Bus::EFFECTS && !other.loop && (slot < 0 || left < least)) {
            slot = i;
            least = left;
        }
    }
    if (slot < 0)
        return {};
    voice.serial = ++mixer.last_serial;
    old = std::exchange(mixer.voices[slot], std::move(voice));
    return {slot, mixer.last_serial};
}

void set_bus_volume(Bus bus, float volume_db)
{
    mixer.bus_gain[int(bus)] = to_gain(volume_db);
}
void set_bus_muted(Bus bus, bool muted)
{
    mixer.bus_muted[int(bus)] = muted;
}

bool Voice::playing() const
{
    const Held held;
    return find(slot_, serial_) != nullptr;
}

void Voice::stop()
{
    const Held held;
    if (PlayingVoice* voice = find(slot_, serial_))
        start_fade(*voice, SILENT_DB, 0.004f, FadeShape::AMPLITUDE, true); // a cut would click
}

void Voice::fade_to(float volume_db, float seconds, FadeShape shape)
{
    const Held held;
    // Passing false also calls off the ending of a fade_out or stop that is still under way.
    if (PlayingVoice* voice = find(slot_, serial_))
        start_fade(*voice, volume_db, seconds, shape, false);
}

void Voice::fade_out(float seconds, FadeShape shape)
{
    const Held held;
    // In decibels it runs evenly down to -40 dB, a gain of 0.01, and ends there; otherwise it goes
    // all the way to silence.
    if (PlayingVoice* voice = find(slot_, serial_))
        start_fade(*voice, shape == FadeShape::DECIBELS ? -40 : SILENT_DB,
                   std::max(seconds, 0.004f), shape, true);
}

float Voice::volume() const
{
    const Held held;
    const PlayingVoice* voice = find(slot_, serial_);
    // The voice's own gain, even in the middle of a fade, without the volume or mute of its bus.
    return voice ? to_db(voice->gain) : SILENT_DB;
}

double Voice::position() const
{
    const Held held;
    const PlayingVoice* voice = find(slot_, serial_);
    return voice ? double(voice->position) / voice->sound->rate : 0;
}

double Voice::length() const
{
    const Held held;
    const PlayingVoice* voice = find(slot_, serial_);
    return voice ? double(voice->sound->length) / voice->sound->rate : 0;
}

} // namespace kit
