/*
 * Checks loading, upgrading and backing up of single files, and the all-or-nothing change of
 * several files. Reading goes through money(), which turns a failed load into -1. The crash test
 * repeats one joint change, letting the power fail a step later each round, and then loads the
 * files to see which state they recover.
 */
#include "base/saved_file.h"

#include "base/files.h"
#include "log_capture.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

// Upgrades a version 1 document in place, from "coins" to "money".
void rename_coins(Json& document)
{
    document["money"] = get_int(document, "coins");
}

// One upgrade makes 2 the current version, which is also the number that save() writes.
const SavedFile::Form PURSE{.owner = "Purse", .upgrades = {rename_coins}, .keeps_backup = true};
const SavedFile::Form DIARY{.owner = "Diary"};

int money(const SavedFile& file)
{
    const std::optional<Json> document = file.load();
    return document ? get_int(*document, "money") : -1;
}

} // namespace

TEST(SavedFile, ReadsWhatItCanAndKeepsTheRest)
{
    // A newer version, a missing version and a bare list are refused; the text that is cut off
    // falls back to the backup, which is upgraded in turn. In these cases the original text is
    // kept as purse.json.corrupt.
    const struct {
        const char* text;
        const char* backup;
        int money;
        bool kept;
    } cases[] = {
        {R"({"version": 2, "money": 5})", "", 5, false},
        {R"({"version": 1, "coins": 7})", "", 7, false},
        {R"({"version": 3, "money": 5})", "", -1, true},
        {R"({"money": 5})", "", -1, true},
        {R"([2])", "", -1, true},
        {R"({"version": 2, "mon)", R"({"version": 1, "coins": 3})", 3, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        const TempFolder folder;
        const LogCapture log;
        folder.write("purse.json", c.text);
        if (*c.backup)
            folder.write("purse.json.bak", c.backup);
        const SavedFile file(PURSE, folder.path("purse.json"));
        EXPECT_EQ(money(file), c.money);
        EXPECT_EQ(folder.read("purse.json.corrupt"), c.kept ? c.text : "");
        EXPECT_EQ(log.lines.size(), c.kept ? 1u : 0u);

        EXPECT_TRUE(file.save({{"money", 8}}));
        // The second save moves the first one into the backup, so 8 is expected there, whatever
        // the file held before.
        EXPECT_TRUE(file.save({{"money", 9}}));
        EXPECT_EQ(money(file), 9);
        EXPECT_EQ(folder.read("purse.json.bak"), R"({"money":8,"version":2})");
    }
}

TEST(SavedTogether, CrashLeavesTheOldOrTheNewStateOfAll)
{
    int steps = 0;
    for (bool whole = false; !whole; steps++) {
        SCOPED_TRACE(steps);
        const TempFolder folder;
        const LogCapture log;
        const SavedFile purse(PURSE, folder.path("purse.json"));
        const SavedFile diary(DIARY, folder.path("diary.json"));
        const SavedFile run(DIARY, folder.path("run.json"));
        for (const SavedFile& file : {purse, diary, run})
            ASSERT_TRUE(file.save({{"money", 1}}));

        cut_power_after(steps);
        SavedTogether change;
        change.save(purse, {{"money", 2}});
        change.save(diary, {{"money", 2}});
        change.remove(run);
        const bool done = change.commit();
        // This has to be read before the files are loaded, since the journal is gone after
        // loading.
        whole = !file_exists(folder.path("journal.json")) && done;
        // Lifts the cut, so that the recovery below and the files of the next round can be
        // written.
        cut_power_after(-1);

        // Whichever file is asked for first.
        const int now = money(steps % 2 ? purse : diary);
        // The new state may appear even if commit() reported failure, but the old one must not
        // appear after it reported success.
        EXPECT_TRUE(now == 2 || (now == 1 && !done)) << now;
        EXPECT_EQ(money(purse), now);
        EXPECT_EQ(money(diary), now);
        EXPECT_EQ(run.exists(), now == 1);
        EXPECT_FALSE(file_exists(folder.path("journal.json")));
    }
    // Were the cut ignored, the first round would already be whole and steps would end at 1.
    EXPECT_GT(steps, 8);
}
