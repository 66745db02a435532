/*
 * Checks loops, voice handles and the finding of files, without a sound device. The fixture writes
 * a file whose left samples count upwards from 0, and heard() pulls frames from the mixer and
 * turns them back into those numbers, so a frame tells its place in the file. Playback moves on as
 * frames are pulled, which is why some calls drop the result.
 */
#include "kit/machine/sound.h"

#include "base/resources.h"
#include "temp_folder.h"

#include <gtest/gtest.h>

#include <cmath>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <vector>

namespace {

// Must stay below 32768, or the frame numbers would not fit into 16 bits.
constexpr int FRAMES = 4000;

/// A file whose every sample tells its place: frame n has the value n.
void write_counting_wav(const std::filesystem::path& path)
{
    std::vector<int16_t> samples;
    for (int i = 0; i < FRAMES; i++)
        samples.insert(samples.end(), {int16_t(i), int16_t(-i)});
    const uint32_t bytes = uint32_t(samples.size() * 2);
    std::ofstream file(path, std::ios::binary);
    // Writes the lowest `size` bytes. WAV wants the low byte first, so this relies on a
    // little-endian machine.
    const auto number = [&](uint32_t value, int size) {
        file.write(reinterpret_cast<const char*>(&value), size);
    };
    file << "RIFF";
    // 36 bytes of header follow this field, and 4000 frames of 4 bytes make 16000, so it holds
    // 16036.
    number(36 + bytes, 4);
    file << "WAVEfmt ";
    number(16, 4);
    number(1, 2);
    number(2, 2);
    number(44100, 4);
    number(44100 * 4, 4);
    number(4, 2);
    number(16, 2);
    file << "data";
    number(bytes, 4);
    file.write(reinterpret_cast<const char*>(samples.data()), bytes);
}

class SoundTest : public testing::Test {
protected:
    void SetUp() override
    {
        write_counting_wav(folder_.path("count.wav"));
        base::set_resource_root(folder_.path());
        kit::open_sound_by_hand();
    }
    void TearDown() override { kit::close_sound(); }

    /// The next frames, as places in the file.
    std::vector<int> heard(int frames)
    {
        std::vector<float> out(size_t(frames) * 2);
        kit::render_sound(out.data(), frames);
        std::vector<int> places;
        // Samples come as floats with 1 for 32768; rounding removes the small error of the way
        // back.
        for (int i = 0; i < frames; i++)
            places.push_back(int(std::lround(out[size_t(i) * 2] * 32768)));
        return places;
    }

    TempFolder folder_; // its own: tests run side by side
};

TEST_F(SoundTest, LoopsHitTheirPointsToTheSample)
{
    const kit::Sound sound = kit::Sound::load("count.wav");
    ASSERT_TRUE(sound);
    // The points are in seconds: 1000 / 44100 is frame 1000. After frame 3499 comes 1000 again,
    // and 20000 frames hold the first pass and more than six rounds of 2500.
    const kit::Voice voice =
        kit::play(sound, {.loop = true, .loop_start = 1000. / 44100, .loop_end = 3500. / 44100});
    int expected = 0;
    for (const int place : heard(20000)) {
        ASSERT_EQ(place, expected);
        expected = expected + 1 == 3500 ? 1000 : expected + 1;
    }
    EXPECT_TRUE(voice.playing());
}

TEST_F(SoundTest, AHandleOnlyReachesItsOwnSound)
{
    const kit::Sound sound = kit::Sound::load("count.wav");
    kit::Voice first = kit::play(sound);
    // A fade of one second takes 44100 frames, and the file has 4000.
    first.fade_out(1);
    heard(FRAMES + 10);
    EXPECT_FALSE(first.playing()) << "it ended before its fade";

    kit::Voice second = kit::play(sound); // takes the free place
    first.stop();
    first.set_volume(-20);
    // Frame 999 at its full value shows that neither stop() nor the volume of the old handle
    // touched the new sound.
    EXPECT_EQ(heard(1000).back(), 999);
    EXPECT_TRUE(second.playing());

    // 0.01 seconds are 441 frames, so the fade is over within the next 1000.
    second.fade_out(0.01f);
    heard(1000);
    EXPECT_FALSE(second.playing());
    EXPECT_EQ(heard(1).back(), 0);
}

TEST_F(SoundTest, MissingFilesAndPathsThatLeadOutsideAreSilent)
{
    for (const char* path : {"nothing.ogg", "../count.wav", "/etc/passwd", ""}) {
        SCOPED_TRACE(path);
        EXPECT_FALSE(kit::Sound::load(path));
        EXPECT_FALSE(kit::play(kit::Sound::load(path)).playing());
    }
}

} // namespace
