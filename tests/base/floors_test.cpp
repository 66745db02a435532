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

/// What each folder of src may include, read from the add_floor lines of CMakeLists.txt.
std::map<std::string, std::set<std::string>> read_floors()
{
    std::map<std::string, std::set<std::string>> folders_of; // floor to its own and all below
    std::map<std::string, std::set<std::string>> allowed;
    std::ifstream file("CMakeLists.txt");
    for (std::string line; std::getline(file, line);) {
        if (!line.starts_with("add_floor("))
            continue;
        std::istringstream words(line.substr(0, line.find(')')).substr(10));
        std::string floor;
        words >> floor;
        std::set<std::string> own;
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

} // namespace

TEST(Floors, NoIncludePointsUpward)
{
    const auto allowed = read_floors();
    const Pattern include("^\\s*#\\s*include\\s*\"([^\"]+)\"");
    int includes = 0;
    for (const auto& entry : fs::recursive_directory_iterator("src")) {
        const fs::path path = entry.path().lexically_relative("src");
        const std::string extension = path.extension().string();
        if (!path.has_parent_path() || (extension != ".h" && extension != ".cpp"))
            continue;
        const std::string folder = path.begin()->string();
        ASSERT_TRUE(allowed.contains(folder)) << "src/" << folder << " belongs to no floor";

        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);) {
            EXPECT_EQ(line.find("std::ranges::"), std::string::npos)
                << entry.path().string() << ": the browser's library lacks it";
            const auto match = include.find(line);
            if (!match)
                continue;
            includes++;
            const std::string used = std::string(match->at(1).substr(0, match->at(1).find('/')));
            const bool upward = allowed.contains(used) && !allowed.at(folder).contains(used);
            EXPECT_FALSE(upward || used == "..")
                << entry.path().string() << " includes " << match->at(1);
        }
    }
    EXPECT_GT(includes, 10);
}
