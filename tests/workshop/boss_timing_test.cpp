/*
 * Checks that a boss's timing is saved as its differences from the shared values. The fixture
 * points the resource root at a temporary folder, where a test writes a small table, saves through
 * BossTimingFile and reads the file back. The last test types a value into the tool itself, on a
 * copy of the game's data.
 */
#include "workshop/boss_timing_file.h"

#include "workshop/boss_cutin_test.h"
#include "workshop/maker.h"

#include <nlohmann/json.hpp>

using ui::BossCutinTiming;
using workshop::BossTimingFile;

namespace {

/// The table lies in a folder of its own.
struct BossTimingFileTest : testing::Test {
    BossTimingFileTest() { base::set_resource_root(folder.path()); }
    ~BossTimingFileTest() override { base::set_resource_root("."); }
    Json table() const { return *base::parse(folder.read(BossTimingFile::FILE)); }

    TempFolder folder;
};

} // namespace

TEST_F(BossTimingFileTest, ABossHasOnlyWhatDiffers)
{
    folder.write(BossTimingFile::FILE,
                 R"({"note": 1, "default": {"bite_shake": 20}, "bosses": {"b": {"fade_sec": 1}}})");
    BossCutinTiming timing = BossCutinTiming::load("a");
    // Nothing differs from the shared values yet, so no member is written.
    EXPECT_EQ(BossTimingFile::save_boss("a", timing), 0);
    timing.bite_shake = 30;
    timing.glint_at = .1234;
    EXPECT_EQ(BossTimingFile::save_boss("a", timing), 2);
    // Saving rounds to three decimals, so .1234 becomes 0.123.
    EXPECT_EQ(table()["bosses"]["a"].dump(), R"({"glint_at":0.123,"bite_shake":30})");
    EXPECT_EQ(BossCutinTiming::load("a").bite_shake, 30);

    EXPECT_TRUE(BossTimingFile::save_shared(timing));
    // The shared table had one member and now holds them all, while b's own entry and the note
    // stay.
    EXPECT_EQ(table()["default"].size(), BossCutinTiming::values().size());
    EXPECT_EQ(table()["bosses"]["b"].dump(), R"({"fade_sec":1})");
    EXPECT_EQ(table()["note"], 1);
}

TEST_F(BossTimingFileTest, AStrayCommaLosesNothing)
{
    // The comma before the last brace makes this invalid JSON.
    const std::string broken = R"({"bosses": {"b": {"fade_sec": 1}},})";
    folder.write(BossTimingFile::FILE, broken);
    EXPECT_EQ(BossTimingFile::save_boss("a", {}), 0);
    EXPECT_EQ(folder.read(std::string(BossTimingFile::FILE) + ".corrupt"), broken);
    EXPECT_TRUE(table().contains("bosses"));
}

TEST(BossCutinTest, AValueIsTypedAndSavedForOneBoss)
{
    const DataCopy copy;
    Maker<workshop::BossCutinTest> maker;
    maker.press("glint_at");
    maker.hands.key(kit::Key::END);
    maker.hands.key(kit::Key::BACKSPACE); // 0.45
    maker.press("notice_sec");            // is left as it is
    maker.press("save");
    const Json table = *base::parse(copy.tree.read(BossTimingFile::FILE));
    EXPECT_EQ(table["bosses"]["e_0003"].dump(), R"({"glint_at":0.4})");
}
