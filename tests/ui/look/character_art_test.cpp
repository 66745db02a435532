/*
 * Plays a character's pictures from a temporary resource folder and checks which animation shows,
 * for how long, and what is announced. The fixture writes tiny pictures for "tester", collects the
 * finished signal and moves time by hand with wait.
 */
#include "ui/look/character_art.h"

#include "base/resources.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace kit;
using namespace ui;

namespace {

struct CharacterArtTest : testing::Test {
    TempFolder files;
    Tree tree;
    CharacterArt& art = tree.add<CharacterArt>();
    std::vector<CharacterAnim> finished;

    CharacterArtTest()
    {
        // The root must point at the temporary folder before a test plays anything. The files are
        // written empty first to create their paths, then overwritten with real 2x2 pictures.
        base::set_resource_root(files.path());
        for (const char* frame :
             {"idle_0", "low_0", "hit_0", "victory_0", "victory_1", "victory_2"})
            files.write(std::string("assets/characters/tester/") + frame + ".png", "");
        for (const auto& entry : std::filesystem::recursive_directory_iterator(files.path()))
            if (entry.is_regular_file())
                Image(2, 2, WHITE).save_png(entry.path());
        art.finished.connect([this](CharacterAnim anim) { finished.push_back(anim); });
    }
    ~CharacterArtTest() override
    {
        base::set_resource_root(".");
        I18n::reset(); // it may have looked for languages meanwhile
    }

    static CharacterArt::Settings settings(const char* record)
    {
        return std::make_shared<battle::Portrait>(battle::Portrait::read(Json::parse(record)));
    }
    void wait(double seconds)
    {
        // Steps of at most 0.05 s; the tolerance keeps a rounding remainder from adding another
        // step.
        for (double left = seconds; left > 1e-9; left -= .05)
            tree.step(std::min(left, .05));
    }
};

} // namespace

TEST_F(CharacterArtTest, AHitReturnsToTheIdleThatFitsTheHp)
{
    art.play("tester", settings(R"({"low_hp": 0.3})"));
    EXPECT_TRUE(art.play_hit());
    // 30 of 100 is exactly the limit of 0.3 and counts as low, but the running hit is not cut
    // short.
    art.set_hp(30, 100);
    EXPECT_EQ(art.anim(), CharacterAnim::HIT);
    wait(.55); // a single picture shows for 0.6 s
    EXPECT_EQ(art.anim(), CharacterAnim::HIT);
    wait(.1);
    EXPECT_EQ(art.anim(), CharacterAnim::LOW);
    // 31 lies above the limit, and 0 shows the idle too, not the low one.
    for (const int hp : {31, 0}) {
        art.set_hp(hp, 100);
        EXPECT_EQ(art.anim(), CharacterAnim::IDLE);
    }
    EXPECT_EQ(finished, std::vector{CharacterAnim::HIT});
}

TEST_F(CharacterArtTest, VictoryStopsOnItsLastPicture)
{
    std::vector<int> frames;
    art.frame_changed.connect([&](CharacterAnim, int frame) { frames.push_back(frame); });
    art.play("tester");
    art.play("tester", settings(R"({"victory": {"durations": [0.5, 0.2]}})"),
             CharacterAnim::VICTORY);
    // Three pictures but two durations: the last one repeats, 0.5 + 0.2 + 0.2 = 0.9.
    EXPECT_NEAR(art.total_seconds(), .9, 1e-9);
    art.speed_scale(0);
    wait(2);
    EXPECT_TRUE(frames.empty());
    art.speed_scale(2);
    // Half a second at double speed covers 1.0 s, past the end at 0.9. Picture 0 is not announced.
    wait(.5);
    EXPECT_EQ(frames, (std::vector{1, 2}));
    EXPECT_EQ(finished, std::vector{CharacterAnim::VICTORY});
    EXPECT_TRUE(art.texture());
}

TEST_F(CharacterArtTest, NobodyIsShownWithoutPictures)
{
    art.play("nobody", settings(R"({"placeholder": "#334455"})"));
    EXPECT_FALSE(art.play_hit());
    EXPECT_FALSE(art.texture());
}
