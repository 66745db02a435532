#pragma once

#include "base/json.h"

#include <functional>
#include <map>
#include <string>

namespace checks {

using Files = std::map<std::string, Json>; // by name

/// Holds what players read against what happens: numbers, timings and targets of rules texts, and
/// everything that a translation has to keep. `messages`: English by Japanese.
void check_texts(
    const Files& files, const Json& messages,
    const std::function<void(const std::string& where, const std::string& what)>& tell);

/// Pictures and translations that the records ask for and nobody has made.
void find_gaps(const Files& files, const Json& messages,
               const std::function<void(const std::string& what)>& tell);

} // namespace checks
