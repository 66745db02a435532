#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace players {

/// A word that a program knows, and where to put the one behind it: a count from 1 on, a seed,
/// seconds, a text, or texts with commas between them. Nothing stands behind a switch. Without a
/// name it takes the words that stand alone.
struct Option {
    std::string_view name;
    std::variant<bool*, int*, uint32_t*, double*, std::string*, std::vector<std::string>*> value;
};

/// Reads what the program was started with. --help prints the usage, which begins with a line
/// break; whatever is not understood ends the program as a failure.
void read_options(int count, char** arguments, const char* usage,
                  std::initializer_list<Option> options);

} // namespace players
