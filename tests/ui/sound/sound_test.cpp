/*
 * Checks which sound is found for a name, how a repeated sound climbs, how music changes and
 * stops, and how volumes are saved. Where the sound itself matters, a test opens it by hand and
 * renders samples into its own buffer, so that time in the music passes as far as it is rendered.
 * The tree's steps are a separate clock that moves the player node.
 */
#include "temp_folder.h"
#include "ui/sound/audio_settings.h"
#include "ui/sound/music_player.h"
#include "ui/test_app.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

TEST(SfxLibrary, LooksForTheCardsOwnSoundFirstAndForTheUsualOneLast)
{
    TestApp test;
    const auto library = ui::SfxLibrary::read({}, ui::app().data->tags);
    // Levels go from the most particular to the most general, and each one is a list of folders.
    const ui::SfxLibrary::Levels levels =
        library.levels(&TestApp::card("fox"), battle::Side::ENEMY);
    EXPECT_EQ(levels.front().front(), "card/fox/");
    EXPECT_EQ(levels.back().back(), "default/");
    // A name falls back to a shorter one without its last part, after the exact one.
    EXPECT_EQ(ui::SfxLibrary::names("draw_gold"), (std::vector<std::string>{"draw_gold", "draw"}));
    EXPECT_EQ(library.find("damage", nullptr, battle::Side::ENEMY).data(),
              kit::Sound::load("assets/sfx/default/damage.ogg").data());
    EXPECT_TRUE(library.find("alert_tick")); // has no file, but another will do
    EXPECT_FALSE(library.find("no such sound"));
}

TEST(SfxPlayer, WhatCountsRowsClimbsAndStaysAtTheTop)
{
    kit::open_sound_by_hand();
    TestApp test;
    ui::SfxPlayer& sfx = ui::app().sfx;
    std::vector<double> lengths; // each step has one of its own
    for (int row = 0; row < 10; ++row)
        lengths.push_back(sfx.play("result_tick").length());
    // Ten plays give eight different lengths, so the climb has eight steps and then stays on the
    // last.
    EXPECT_EQ(std::set(lengths.begin(), lengths.end()).size(), 8u);
    EXPECT_EQ(lengths[9], lengths[7]);
    // Any other sound in between ends the count, so the next tick starts from the bottom.
    sfx.play("coin");
    EXPECT_EQ(sfx.play("result_tick").length(), lengths[0]) << "another count";
    kit::close_sound();
}

TEST(MusicPlayer, TheLatestRequestWins)
{
    TestApp test;
    const ui::MusicLibrary& library = ui::app().music;
    ui::MusicPlayer& player = test.tree.add<ui::MusicPlayer>();
    player.play(library.battle("", "boss", 1));
    // Asked for before the tree has made a step, so the first request is still fresh when the
    // second replaces it.
    player.play(library.battle("", "normal", 2));
    test.tree.step(1);
    EXPECT_EQ(player.current_id(), library.battle("", "normal", 2)->id);
    player.play(nullptr);
    EXPECT_EQ(player.current_id(), "");
}

TEST(MusicPlayer, MusicEndsAtOnceOrWithItsPlayer)
{
    kit::open_sound_by_hand();
    TestApp test;
    ui::MusicPlayer& player = test.tree.add<ui::MusicPlayer>();
    // Renders that much sound, which also moves the music on by the same time. For .1 seconds
    // these are 4410 frames, or 8820 values for two channels.
    const auto is_silent = [](double seconds) {
        std::vector<float> out(size_t(seconds * 44100) * 2);
        kit::render_sound(out.data(), int(out.size() / 2));
        return std::ranges::all_of(out, [](float value) { return value == 0; });
    };
    player.play(ui::app().music.track("battle"));
    EXPECT_FALSE(is_silent(1));
    // With a fade of 5 seconds the old piece is still sounding beside the new one when stop comes,
    // so stop has to end both.
    player.play(ui::app().music.track("title"), {.fade_out = 5, .crossfade = true});
    EXPECT_FALSE(is_silent(.1));
    player.stop();
    // The result is not looked at: these ten milliseconds leave room for a very short fade, as a
    // hard cut would click.
    is_silent(.01); // without a click
    EXPECT_TRUE(is_silent(.1)) << "the piece before still fades";
    player.play(ui::app().music.track("battle"));
    EXPECT_FALSE(is_silent(1));
    player.free();
    // A step without any time, so that the tree can carry out the free.
    test.tree.step(0);
    EXPECT_FALSE(is_silent(.6)) << "it fades";
    // Begins .6 seconds after the player went, so the fade has to be over by then.
    EXPECT_TRUE(is_silent(.1));
    kit::close_sound();
}

TEST(AudioSettings, KeepsVolumesInTheirRangeAndOtherSettings)
{
    const TempFolder folder;
    base::SettingsFile file(folder.path("settings.cfg"));
    file.set_text("game", "language", "ja");
    ui::AudioSettings audio(file);
    EXPECT_EQ(audio.bgm_volume(), .4);
    audio.set_bgm(1.5);
    audio.set_sfx(-1);
    // Read anew from the disk, to see what was really written and not what the first object holds.
    const base::SettingsFile saved(folder.path("settings.cfg"));
    EXPECT_EQ(base::get_real(saved.section("audio"), "bgm"), 1);
    // The fallback is 1, so a missing entry cannot pass for the 0 that is expected.
    EXPECT_EQ(base::get_real(saved.section("audio"), "sfx", 1), 0);
    EXPECT_EQ(base::get_text(saved.section("game"), "language"), "ja");
    // 12.5 is rounded up.
    EXPECT_EQ(ui::AudioSettings::percent_text(.125), "13%");
}
