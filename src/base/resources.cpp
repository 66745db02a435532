/*
 * Finds the root of the game's files and turns paths named from it into full ones. read_resource
 * and resource_exists both go through resource_path and take its empty answer as a missing file.
 */
#include "base/resources.h"

#include "base/files.h"
#include "base/platform.h"

#include <filesystem>

namespace base {
namespace {

namespace fs = std::filesystem;

std::string find_root()
{
#ifdef __EMSCRIPTEN__
    return "";
#else
    std::error_code error;
    // Climbs from the program's folder: for /a/b/game it tries /a/b, then /a. The bare root has no
    // relative path and ends the loop, as does the empty path of a link that cannot be read.
    for (fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
         folder.has_relative_path(); folder = folder.parent_path())
        if (fs::exists(folder / "i18n/config.json", error))
            return folder.string();
    return ".";
#endif
}

std::string& root()
{
    static std::string folder = find_root();
    return folder;
}

} // namespace

std::string resource_path(std::string_view path)
{
    return is_inner_path(path) ? root() + "/" + std::string(path) : std::string();
}

std::optional<std::string> read_resource(std::string_view path)
{
    const std::string full = resource_path(path);
    return full.empty() ? std::nullopt : read_file(full);
}

bool resource_exists(std::string_view path)
{
    const std::string full = resource_path(path);
    return !full.empty() && file_exists(full);
}

bool has_arrived(const std::string& full_path)
{
    constexpr uintmax_t HEAD = 33; // as web/page.py leaves it
    std::error_code error;
    return !IS_WEB || fs::file_size(full_path, error) > HEAD;
}

void set_resource_root(std::string folder)
{
    root() = std::move(folder);
}

} // namespace base
