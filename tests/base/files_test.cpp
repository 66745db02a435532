/*
 * Checks how files are written, claimed, set aside and looked up, mostly by making the step in
 * question fail. Each test works in a TempFolder of its own, apart from the lock, which lies in
 * the user folder. FullDisk lowers a limit of the whole process, so it is kept to small blocks
 * around the one write that shall fail.
 */
#include "base/files.h"
#include "base/resources.h"
#include "base/settings_file.h"
#include "log_capture.h"
#include "temp_folder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/resource.h>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

/// No file can grow beyond this size while the object lives: a full disk, as a program sees it.
class FullDisk {
public:
    // SIGXFSZ ends a program by default. Ignored, it lets the write fail with an error that the
    // code under test can handle.
    explicit FullDisk(rlim_t most_bytes) : previous_handler_(std::signal(SIGXFSZ, SIG_IGN))
    {
        getrlimit(RLIMIT_FSIZE, &previous_);
        // Only the soft limit goes down. A lowered hard limit could not be raised again without
        // privileges.
        const rlimit limit{most_bytes, previous_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk()
    {
        // The limit goes first, so that no write can meet it with the signal's old handling back
        // in place.
        setrlimit(RLIMIT_FSIZE, &previous_);
        std::signal(SIGXFSZ, previous_handler_);
    }

private:
    rlimit previous_{};
    void (*previous_handler_)(int);
};

} // namespace

TEST(Files, FailedWriteLeavesTheOldFileWhole)
{
    const TempFolder folder;
    const std::string path = folder.path("save.json");
    ASSERT_TRUE(write_file(path, "old"));

    {
        // The 5000 bytes cannot fit into 1000, so the write breaks off partway.
        const FullDisk disk(1000);
        EXPECT_FALSE(write_file(path, std::string(5000, 'x')));
    }
    EXPECT_EQ(folder.read("save.json"), "old");
    EXPECT_FALSE(fs::exists(path + ".tmp"));

    // A folder that is not empty stands where the temporary file should go, so that file cannot be
    // opened.
    fs::create_directories(path + ".tmp/in the way");
    EXPECT_FALSE(write_file(path, "new"));
    EXPECT_EQ(folder.read("save.json"), "old");
    fs::remove_all(path + ".tmp");

    // A rename that fails after a good write.
    fs::create_directories(folder.path("taken.json/in the way"));
    EXPECT_FALSE(write_file(folder.path("taken.json"), "new"));
    EXPECT_TRUE(fs::is_directory(folder.path("taken.json/in the way")));
    EXPECT_FALSE(fs::exists(folder.path("taken.json.tmp")));

    EXPECT_FALSE(write_file(folder.path("missing/save.json"), "new"));

    // A longer leftover shows whether the temporary file is emptied first; otherwise its tail
    // would follow the 7 new bytes.
    folder.write("save.json.tmp", "left by a crash, and longer than what comes now");
    // The length is given because the zero byte would end the text after "new".
    const std::string bytes("new\0\r\n\xff", 7);
    EXPECT_TRUE(write_file(path, bytes));
    EXPECT_EQ(read_file(path), bytes);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path()), {}), 2); // and taken.json
}

TEST(Files, OneProgramAtATimeHasTheUserFolder)
{
    // flock() belongs to the opened file and not to the process, so a second opening within this
    // test can play the other program. Closing it gives the lock free.
    const int other = ::open(user_path("lock").c_str(), O_RDWR | O_CREAT, 0600);
    ASSERT_EQ(::flock(other, LOCK_EX), 0);
    EXPECT_FALSE(claim_user_folder());
    ::close(other);
    EXPECT_TRUE(claim_user_folder());
}

TEST(Files, DamagedFileIsSetAside)
{
    const TempFolder folder;
    folder.write("save.json", "second");
    folder.write("save.json.corrupt", "first");
    EXPECT_TRUE(set_aside(folder.path("save.json")));
    EXPECT_EQ(folder.read("save.json.corrupt"), "second");
    EXPECT_FALSE(file_exists(folder.path("save.json")));
    EXPECT_TRUE(set_aside(folder.path("save.json"))) << "nothing is in the way of the next save";
    EXPECT_EQ(folder.read("save.json.corrupt"), "second");
}

TEST(Files, PathsStayInTheirFolder)
{
    const TempFolder folder;
    folder.write("secret.txt", "secret");
    folder.write("game/data/a..b.json", "{}");
    set_resource_root(folder.path("game"));
    EXPECT_EQ(read_resource("data/a..b.json"), "{}");
    // Two dots count only as a whole part of a path, so a..b.json above is found, while even
    // data/.., which leads no higher than the root, is refused.
    const std::string outside[] = {"../secret.txt",           "data/../../secret.txt", "data/..",
                                   folder.path("secret.txt"), "..\\secret.txt",        ""};
    for (const std::string& path : outside) {
        SCOPED_TRACE(path);
        EXPECT_FALSE(read_resource(path));
        EXPECT_FALSE(resource_exists(path));
        EXPECT_EQ(user_path(path), "");
    }
    EXPECT_FALSE(read_resource("data")) << "a folder is no file";
    // The root is shared by the whole process, so later tests must not be left with this folder.
    set_resource_root(".");
}

TEST(SettingsFile, DamagedLineCostsOnlyItself)
{
    const TempFolder folder;
    const std::string path = folder.path("settings.cfg");
    // Two lines are broken, battle_sp without a value and sfx with nothing after its sign; the
    // language and bgm between them have to survive.
    const std::string damaged = "[game]\nlanguage=\"en\"\nbattle_sp\n[audio]\nbgm=0.5\nsfx=";
    folder.write("settings.cfg", damaged);

    SettingsFile settings(path);
    // The text looks like a section of its own. Unless it is escaped on saving, bgm would be read
    // back as 9 and not 0.5.
    settings.set_text("game", "name", "a\n[audio]\nbgm=9");
    {
        const FullDisk disk(10);
        EXPECT_FALSE(settings.save());
        EXPECT_EQ(folder.read("settings.cfg"), damaged);
    }
    // Begins after the loading and the failed save, so the one line counted below comes from the
    // save that works.
    const LogCapture log;
    EXPECT_TRUE(settings.save());
    EXPECT_EQ(folder.read("settings.cfg.corrupt"), damaged);
    EXPECT_EQ(log.lines.size(), 1u);

    const SettingsFile read(path);
    EXPECT_EQ(get_text(read.section("game"), "language"), "en");
    EXPECT_EQ(get_text(read.section("game"), "name"), "a\n[audio]\nbgm=9");
    EXPECT_EQ(get_real(read.section("audio"), "bgm"), 0.5);
}
