#pragma once

#include "base/names.h"

#include <optional>
#include <string>
#include <string_view>

namespace base {

// None of these logs: whoever asked knows what the file was for, and says so.

/// True for "cards/fox.png"; false for what could leave its folder ("/etc/x", "../x", "a\\b") and
/// for an empty path. Ids from saves and downloads end up in paths.
bool is_inner_path(std::string_view path);

/// The path of a file in the player's own folder, which is made on first use and closed to other
/// people. Empty when the name is no inner path.
std::string user_path(std::string_view name);
void set_user_folder(std::string folder);
/// Until the program ends. False when another one has it: each would undo what the other has saved.
bool claim_user_folder();

bool file_exists(const std::string& path);
std::optional<std::string> read_file(const std::string& path);

/// Writes the whole file or nothing: first beside it, to `path` + ".tmp", then over it. False
/// leaves the old file as it was.
bool write_file(const std::string& path, std::string_view contents);
/// Only the first half of it. Without `flush` the contents may reach the disk later than the name.
bool write_beside(const std::string& path, std::string_view contents, bool flush = true);
/// Whether a file could not be written since this was last asked: the disk is full, say. Most of
/// those who write cannot tell the player; the game does, for all of them.
bool take_write_failure();
/// Takes the place of a file that is there.
bool move_file(const std::string& from, const std::string& to);

/// False only when a file is still there.
bool delete_file(const std::string& path);

/// Keeps a file that cannot be read as `path` + ".corrupt", in place of an older one, so that the
/// next save does not destroy what might still be rescued. False when it is still in its place.
bool set_aside(const std::string& path);

/// For tests: after so many more steps nothing reaches the disk any more, as if the power had gone
/// in the middle of the next one. -1: it stays on.
void cut_power_after(int steps);

} // namespace base
