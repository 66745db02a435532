/*
 * Gives a test a private directory on disk: the constructor makes it, the other methods take names
 * relative to it, and the destructor deletes the whole tree.
 */
#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <string_view>

/// An empty folder that is gone after the test.
class TempFolder {
public:
    TempFolder()
    {
        // mkdtemp writes the unique name over the six X in place, so it needs a buffer of its own
        // that may be changed.
        std::string name = (std::filesystem::temp_directory_path() / "lumintale-XXXXXX").string();
        if (!mkdtemp(name.data()))
            std::abort();
        path_ = name;
    }
    ~TempFolder() { std::filesystem::remove_all(path_); }
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;

    std::string path(const std::string& name = {}) const
    {
        return name.empty() ? path_ : path_ + "/" + name;
    }

    void write(const std::string& name, std::string_view contents) const
    {
        // A name may hold subfolders, such as a/b.txt, and an ofstream does not make them.
        std::filesystem::create_directories(std::filesystem::path(path(name)).parent_path());
        std::ofstream(path(name), std::ios::binary) << contents;
    }

    std::string read(const std::string& name) const
    {
        std::ifstream file(path(name), std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

private:
    std::string path_;
};
