/*
 * Checks the order in which folders are searched for a sound and that the latest request for music
 * replaces the one before. Each test makes a library of its own and takes cards and tags from the
 * small test app.
 */
#include "test_app.h"
#include "ui/sound/music_player.h"

#include <gtest/gtest.h>

TEST(SfxLibrary, LooksForTheCardsOwnSoundFirstAndForTheUsualOneLast)
{
    TestApp test;
    const ui::SfxLibrary library(*ui::app().data);
    const std::vector<std::string> folders = library.folders(&TestApp::card("fox"), battle::Side::ENEMY);
    EXPECT_EQ(folders.front(), "card/fox/");
    EXPECT_EQ(folders.back(), "default/");
    EXPECT_EQ(ui::SfxLibrary::names("draw_gold"), (std::vector<std::string>{"draw_gold", "draw"}));
    // Found by its name alone, with no card given.
    EXPECT_TRUE(library.find("damage")); // a blow will do
    EXPECT_FALSE(library.find("no such sound"));
}

TEST(MusicPlayer, TheLatestRequestWins)
{
    TestApp test;
    const ui::MusicLibrary library;
    ui::MusicPlayer& player = test.tree.add<ui::MusicPlayer>();
    // Both requests come before the first step, so the player has to settle on the later one.
    player.play(library.battle("", "boss", 1));
    player.play(library.battle("", "normal", 2));
    test.tree.step(1);
    EXPECT_EQ(player.current_id(), library.battle("", "normal", 2)->id);
    player.play(nullptr);
    EXPECT_EQ(player.current_id(), "");
}
