#include "base/files.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

namespace base {
namespace {

std::string default_user_folder()
{
#ifdef __EMSCRIPTEN__
    return "/user"; // mounted by the page, before the game starts
#else
    // The desktop's rule is to ignore a relative XDG_DATA_HOME.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && data[0] == '/')
        return std::string(data) + "/lumintale";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/lumintale";
#endif
}

std::string& user_folder()
{
    static std::string folder;
    return folder;
}

/// The browser keeps files only when it is told to.
void keep_beyond_this_page()
{
#ifdef __EMSCRIPTEN__
    EM_ASM({
        if (Module.store_saves)
            Module.store_saves();
    });
#endif
}

bool write_failed = false; // see take_write_failure
int steps_until_cut = -1;  // see cut_power_after

/// Each step on the disk asks once; false when it no longer reaches it.
bool take_step()
{
    if (steps_until_cut > 0)
        steps_until_cut--;
    else if (steps_until_cut == 0)
        return false;
    return true;
}

bool write_all(int file, std::string_view contents)
{
    while (!contents.empty()) {
        const ssize_t written = ::write(file, contents.data(), contents.size());
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        contents.remove_prefix(size_t(written));
    }
    return true;
}

bool write_new(const std::string& beside, std::string_view contents, bool flush)
{
    if (steps_until_cut == 0)
        return false;
    const int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        return false;
    if (steps_until_cut == 1)
        contents = contents.substr(0, contents.size() / 2);
    // A full disk may show only when the data is flushed or the file closed.
    const bool written = write_all(file, contents) && (!flush || ::fsync(file) == 0);
    const bool closed = ::close(file) == 0;
    if (written && closed)
        return take_step() && steps_until_cut != 0;
    delete_file(beside);
    return false;
}

} // namespace

bool is_inner_path(std::string_view path)
{
    if (path.empty() || path.front() == '/' || path.find('\\') != std::string_view::npos ||
        path.find('\0') != std::string_view::npos)
        return false;
    while (!path.empty()) {
        const std::string_view part = path.substr(0, path.find('/'));
        if (part == "..")
            return false;
        path.remove_prefix(std::min(part.size() + 1, path.size()));
    }
    return true;
}

std::string user_path(std::string_view name)
{
    if (!is_inner_path(name))
        return {};
    std::string& folder = user_folder();
    if (folder.empty())
        set_user_folder(default_user_folder());
    return folder + "/" + std::string(name);
}

void set_user_folder(std::string folder)
{
    std::error_code error; // a folder that cannot be made shows at the first save
    std::filesystem::create_directories(std::filesystem::path(folder).parent_path(), error);
    ::mkdir(folder.c_str(), 0700);
    user_folder() = std::move(folder);
}

bool claim_user_folder()
{
#ifdef __EMSCRIPTEN__
    return true; // the page sees to it
#else
    // Where nothing can be locked, the game is played all the same.
    static const int lock = ::open(user_path("lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    return lock < 0 || ::flock(lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
#endif
}

bool file_exists(const std::string& path)
{
    struct stat status;
    return ::stat(path.c_str(), &status) == 0 && S_ISREG(status.st_mode);
}

std::optional<std::string> read_file(const std::string& path)
{
    std::FILE* file = std::fopen(path.c_str(), "rb");
    if (!file)
        return std::nullopt;
    std::string contents;
    char buffer[65536];
    for (size_t count; (count = std::fread(buffer, 1, sizeof buffer, file)) > 0;)
        contents.append(buffer, count);
    const bool good = !std::ferror(file);
    std::fclose(file);
    if (!good)
        return std::nullopt;
    return contents;
}

bool write_file(const std::string& path, std::string_view contents)
{
    if (!write_beside(path, contents))
        return false;
    if (move_file(path + ".tmp", path))
        return true;
    delete_file(path + ".tmp");
    return false;
}

bool write_beside(const std::string& path, std::string_view contents, bool flush)
{
    const bool written = write_new(path + ".tmp", contents, flush);
    write_failed = write_failed || !written;
    return written;
}

bool take_write_failure()
{
    return std::exchange(write_failed, false);
}

bool move_file(const std::string& from, const std::string& to)
{
#ifdef __EMSCRIPTEN__
    // A file whose place another one takes would be back once that one is deleted.
    if (file_exists(from))
        ::unlink(to.c_str());
#endif
    const bool moved = take_step() && std::rename(from.c_str(), to.c_str()) == 0;
    keep_beyond_this_page();
    return moved;
}

bool delete_file(const std::string& path)
{
    const bool gone = take_step() && (::unlink(path.c_str()) == 0 || errno == ENOENT);
    keep_beyond_this_page();
    return gone;
}

bool set_aside(const std::string& path)
{
    return move_file(path, path + ".corrupt") || !file_exists(path);
}

void cut_power_after(int steps)
{
    steps_until_cut = steps;
}

} // namespace base
