/*
 * Keeps the program's arguments in one list, which set_command_line() replaces and both lookups
 * read; until then they find nothing.
 */
#include "base/command_line.h"

#include "base/contains.h"

#include <algorithm>
#include <vector>

namespace base {
namespace {

std::vector<std::string>& arguments()
{
    static std::vector<std::string> list;
    return list;
}

} // namespace

void set_command_line(int count, const char* const* values)
{
    // Leaves out the program's name; a count of 0 gives an empty range.
    arguments().assign(values + std::min(count, 1), values + count);
}

std::optional<std::string> option_value(std::string_view beginning)
{
    for (const std::string& argument : arguments())
        if (argument.starts_with(beginning))
            return argument.substr(beginning.size());
    return std::nullopt;
}

bool has_option(std::string_view option)
{
    const std::vector<std::string>& list = arguments();
    return base::contains(list, option);
}

} // namespace base
