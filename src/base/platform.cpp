/*
 * Answers questions about the program's surroundings: system, touch, language and what the build
 * has set. Web builds ask the page, others the operating system, the environment or the command
 * line. The development flag starts as the build sets it and may be changed while the program
 * runs.
 */
#include "base/platform.h"

#include "base/command_line.h"

#include <cstdlib>
#include <sys/utsname.h>

#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#endif

namespace base {
namespace {

bool development_build = DEVELOPMENT;

/// "ja_JP.UTF-8" and "ja-JP" give "ja", "C" gives nothing.
std::string language_part(const std::string& locale)
{
    // Without a separator the whole text is kept. "C.UTF-8" is cut to "C" first and so gives
    // nothing, too.
    const std::string language = locale.substr(0, locale.find_first_of("_-.@:"));
    return language == "C" || language == "POSIX" ? std::string() : language;
}

} // namespace

std::string os_name()
{
    utsname system;
    if (IS_WEB || uname(&system) != 0)
        return IS_WEB ? "Web" : "";
    return system.sysname;
}

bool is_touch_device()
{
#ifdef __EMSCRIPTEN__
    // Some tablets call themselves a Macintosh.
    static const bool touch = EM_ASM_INT({
        const name = typeof navigator == "undefined" ? "" : navigator.userAgent;
        return new RegExp("Android|iPhone|iPad|iPod").test(name) ||
               (name.includes("Macintosh") && navigator.maxTouchPoints > 0);
    });
    return touch;
#else
    return has_option("--finger"); // to see what a phone shows
#endif
}

std::string os_language()
{
#ifdef __EMSCRIPTEN__
    // The page has found the first one that it can speak.
    const int found = EM_ASM_INT(
        { return allocateUTF8(typeof browser_language == "undefined" ? "" : browser_language); });
    // The page returns an address on the heap as an int. The text is ours to free, after
    // language_part has made its own copy.
    char* const text = reinterpret_cast<char*>(found);
    const std::string language = language_part(text);
    std::free(text);
    return language;
#else
    // In the order of precedence that POSIX gives them. The first one set and not empty decides,
    // even if it is "C" and the answer is empty.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* locale = std::getenv(variable); locale && *locale)
            return language_part(locale);
    return "";
#endif
}

std::string game_version()
{
    return GAME_VERSION;
}

std::string community_address()
{
    return COMMUNITY;
}

bool is_development_build()
{
    return development_build;
}

void set_development_build(bool on)
{
    development_build = on;
}

} // namespace base
