/*
 * Holds the sources to the order of their layers by reading their text for includes. read_floors()
 * takes the permitted folders from CMakeLists.txt, each_include() finds the includes, and each
 * test gives it a rule to check them by. Paths are relative, so the tests have to run in the
 * project's root folder.
 */
#include "base/pattern.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <string>

namespace fs = std::filesystem;

namespace {

/// What each floor's folders may include, read from the add_floor lines of CMakeLists.txt.
std::map<std::string, std::set<std::string>> read_floors()
{
    // A floor inherits everything its used floors reach, which works only if those stand earlier
    // in the file. For example, "add_floor(b FOLDERS x y USES a)" after a floor a with folder w
    // allows both x and y the set w, x, y.
    std::map<std::string, std::set<std::string>> folders_of; // floor to its own and all below
    std::map<std::string, std::set<std::string>> allowed;
    std::ifstream file("CMakeLists.txt");
    for (std::string line; std::getline(file, line);) {
        if (!line.starts_with("add_floor("))
            continue;
        // The 10 is the length of "add_floor(". A call has to stand on one line, as what follows
        // on the next is not read.
        std::istringstream words(line.substr(0, line.find(')')).substr(10));
        std::string floor;
        words >> floor;
        std::set<std::string> own;
        // The reference stays good while folders_of[word] may add entries below, since a std::map
        // does not move its elements.
        std::set<std::string>& reachable = folders_of[floor];
        bool in_uses = false;
        for (std::string word; words >> word;) {
            if (word == "USES")
                in_uses = true;
            else if (in_uses)
                reachable.insert(folders_of[word].begin(), folders_of[word].end());
            else if (word != "FOLDERS")
                own.insert(word);
        }
        reachable.insert(own.begin(), own.end());
        for (const std::string& folder : own)
            allowed[folder] = reachable;
    }
    return allowed;
}

/// Calls `see(file, line)` for all lines of the sources below the folder.
template <class See> void each_line(const fs::path& folder, See see)
{
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        const std::string extension = entry.path().extension().string();
        if (extension != ".h" && extension != ".cpp")
            continue;
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            see(entry.path(), line);
    }
}

/// The same for the headers of ours that they include. Gives their number.
template <class See> int each_include(const fs::path& folder, See see)
{
    // Matches quoted includes only, so system headers in angle brackets are passed over. The first
    // group is the path between the quotes.
    const Pattern include("^\\s*#\\s*include\\s*\"([^\"]+)\"");
    int includes = 0;
    each_line(folder, [&](const fs::path& file, const std::string& line) {
        if (const auto match = include.find(line)) {
            includes++;
            see(file, std::string(match->at(1)));
        }
    });
    return includes;
}

/// "ui" of "ui/look/popup.h"; nothing of a file that lies in no folder.
std::string first_folder(const fs::path& path)
{
    return path.has_parent_path() ? path.begin()->string() : "";
}

} // namespace

TEST(Floors, NoIncludePointsUpward)
{
    const auto allowed = read_floors();
    const auto look = [&](const fs::path& file, const std::string& used) {
        // Drops the first part of the path: src/ui/app.cpp becomes ui/app.cpp and gives "ui", and
        // a file in tools/players gives "players". Files directly in src have no folder and may
        // include anything.
        const std::string folder = first_folder(file.lexically_relative(*file.begin()));
        if (folder.empty())
            return;
        // A failed ASSERT leaves only this lambda, so the includes after it are still looked at.
        ASSERT_TRUE(allowed.contains(folder)) << folder << " belongs to no floor";
        // A header whose folder belongs to no floor is not counted as upward. Paths that start
        // with two dots are refused below, since their first folder would say nothing about the
        // floor.
        const bool upward = allowed.contains(first_folder(used)) &&
                            !allowed.at(folder).contains(first_folder(used));
        EXPECT_FALSE(upward || used.starts_with("..")) << file.string() << " includes " << used;
    };
    // The least number keeps the test from passing because the pattern finds nothing.
    for (const char* place : {"src", "tools/players", "tools/hands"})
        EXPECT_GT(each_include(place, look), 10) << place;
}

TEST(Floors, NoRoomUsesOneAboveItOnItsFloor)
{
    // From the ground up. What lies in no room is the floor's door, and may use them all.
    const std::string rooms =
        " battle/data battle/state battle/rules battle "
        " run/data run/state run/map run/rules run/events run/rewards run/shop run "
        " kit/drawing kit/tree kit/machine kit/widgets kit ";
    // The place in the text serves as the height. The blanks on both sides make "battle" match
    // only the whole word: battle/data is at 0 and battle/state at 12, so state may use data but
    // not the reverse. A folder that is not listed gives npos, above all others.
    const auto height = [&](const fs::path& file) {
        return rooms.find(" " + file.parent_path().string() + " ");
    };
    each_include("src", [&](const fs::path& file, const std::string& used) {
        const fs::path own = file.lexically_relative("src");
        EXPECT_TRUE(first_folder(own) != first_folder(used) || height(used) <= height(own))
            << file.string() << " includes " << used;
    });
}

TEST(Floors, NoRoomOfScreensReachesIntoASibling)
{
    // The empty name stands for files directly in src/ui, which every room may use; below it also
    // lets those files use every room.
    const std::set<std::string> shared{"",       "look",  "card",     "fx",  "cutin",
                                       "chance", "sound", "settings", "news"};
    const std::set<std::string> knows_all{"", "game"};
    each_include("src/ui", [&](const fs::path& file, const std::string& used) {
        const std::string room = first_folder(file.lexically_relative("src/ui"));
        const std::string other = first_folder(fs::path(used).lexically_relative("ui"));
        EXPECT_TRUE(!used.starts_with("ui/") || other == room || shared.contains(other) ||
                    knows_all.contains(room))
            << file.string() << " includes " << used;
    });
}

TEST(Floors, TheBattleScreensRoomsUseOnlyEarlierOnes)
{
    // What lies in no room is there for all of them, and may use them all.
    const std::string rooms = " battle board hand header moves events ends ";
    // Files directly in ui/battle give 0, so they may use all and all may use them. Of the rooms,
    // board is at 7 and hand at 13: hand may include board, while board including hand fails.
    const auto place = [&](const fs::path& file) {
        return rooms.find(" " + file.parent_path().filename().string() + " ");
    };
    each_include("src/ui/battle", [&](const fs::path& file, const std::string& used) {
        EXPECT_TRUE(!used.starts_with("ui/battle/") || place(file) == 0 ||
                    place(used) <= place(file))
            << file.string() << " includes " << used;
    });
}

TEST(Floors, NoSourceUsesWhatTheBrowsersLibraryLacks)
{
    // A plain search of the text, so the words in a comment fail as well.
    each_line("src", [](const fs::path& file, const std::string& line) {
        EXPECT_EQ(line.find("std::ranges::"), std::string::npos) << file.string();
    });
}
