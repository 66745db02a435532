#pragma once

#include "base/names.h"

#include <string>

namespace base {

#ifdef __EMSCRIPTEN__
constexpr bool IS_WEB = true;
#else
constexpr bool IS_WEB = false;
#endif

/// "Linux", "Web" …
std::string os_name();

/// The player has but a finger: a page on a phone or a tablet.
bool is_touch_device();

/// The language part of the system's locale, such as "ja"; empty when it has none.
std::string os_language();

/// The version under which results are filed.
std::string game_version();

/// Where players meet, an https:// address. Empty unless the build was given one.
std::string community_address();

/// Developer menus and buttons show only then. Set by the build (-D DEVELOPMENT=ON) or a test.
bool is_development_build();
void set_development_build(bool on);

} // namespace base
