#pragma once

#include "base/names.h"

#include <optional>
#include <string>
#include <string_view>

namespace base {

/// Called first thing in main().
void set_command_line(int count, const char* const* arguments);

/// "en" for `option_value("--lang=")` when the program was started with --lang=en. The first such
/// argument counts.
std::optional<std::string> option_value(std::string_view beginning);

bool has_option(std::string_view option);

} // namespace base
