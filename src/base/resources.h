#pragma once

#include "base/names.h"

#include <optional>
#include <string>
#include <string_view>

namespace base {

// The game's own files, read only, named from the root of the tree: "data/cards.json",
// "assets/cards/fox.png". A path that would leave the tree counts as a missing file.

std::optional<std::string> read_resource(std::string_view path);
bool resource_exists(std::string_view path);

/// On the web, pictures and music arrive while the game runs. Until then only the first bytes of
/// such a file are there.
bool has_arrived(const std::string& full_path);

/// For libraries that open files themselves. Empty when the path would leave the tree.
std::string resource_path(std::string_view path);

/// Found beside or above the program when nobody sets it. Tests set a folder of their own.
void set_resource_root(std::string folder);

} // namespace base
