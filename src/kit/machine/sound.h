#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace kit {

enum class Bus : uint8_t { MUSIC, EFFECTS };

struct SoundData;

/// A sound file, Ogg or WAV. Short ones are decoded when loaded, music while it plays.
class Sound {
public:
    Sound() = default;
    /// Read once and kept, as "assets/sfx/ui/click.ogg"; misses are remembered.
    static Sound load(const std::string& path);
    static bool exists(const std::string& path);

    explicit operator bool() const { return data_ != nullptr; }
    double length() const; // seconds

    const std::shared_ptr<const SoundData>& data() const { return data_; }

private:
    std::shared_ptr<const SoundData> data_;
};

struct SoundOptions {
    Bus bus = Bus::EFFECTS;
    float volume_db = 0;
    float fade_in = 0; // seconds
    double from = 0;   // seconds
    bool loop = false;
    double loop_start = 0; // seconds; hit to the sample
    double loop_end = 0;   // 0: the end of the file
};

enum class FadeShape : uint8_t { AMPLITUDE, DECIBELS };

constexpr float SILENT_DB = -60;

/// One playing sound. The handle may outlive it: then it plays no more, and nothing it is told
/// reaches the sound that has taken its place.
class Voice {
public:
    Voice() = default;
    Voice(int slot, uint32_t serial) : slot_(slot), serial_(serial) {}

    bool playing() const;
    void stop();
    /// Moves to a volume; a later call takes over from where it is.
    void fade_to(float volume_db, float seconds, FadeShape shape = FadeShape::AMPLITUDE);
    void fade_out(float seconds, FadeShape shape = FadeShape::AMPLITUDE);
    void set_volume(float volume_db) { fade_to(volume_db, 0); }
    float volume() const;    // decibels, at this moment
    double position() const; // seconds in the file
    double length() const;

private:
    int slot_ = -1;
    uint32_t serial_ = 0;
};

/// Opens the sound card. Without one the game goes on silently, and no voice ever plays.
void open_sound();
void close_sound();
/// Without a sound card, the sound is asked for piece by piece: 44,100 pairs of values a second.
void open_sound_by_hand();
void render_sound(float* stereo, int frames);

Voice play(const Sound& sound, const SoundOptions& options = {});
void set_bus_volume(Bus bus, float volume_db);
void set_bus_muted(Bus bus, bool muted);

} // namespace kit
