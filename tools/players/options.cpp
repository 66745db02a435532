/*
 * Matches the program's words with a table of options and writes each value through the option's
 * pointer. The type of that pointer decides which read is used and whether a further word is
 * consumed.
 */
#include "players/options.h"

#include "base/text.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <sstream>

namespace players {

namespace {

// The whole word has to be used up, so "12x" fails. An int must also be above 0; seeds and seconds
// have no such limit.
template <class Number> bool read(const std::string& word, Number& value)
{
    std::istringstream text(word);
    return text >> value && text.eof() && (!std::is_same_v<Number, int> || value > 0);
}

bool read(const std::string& word, std::string& value)
{
    value = word;
    return true;
}

// Parts are added to what is there, so giving the option twice joins both lists.
bool read(const std::string& word, std::vector<std::string>& value)
{
    for (std::string& part : base::split(word, ","))
        value.push_back(std::move(part));
    return true;
}

} // namespace

void read_options(int count, char** arguments, const char* usage,
                  std::initializer_list<Option> options)
{
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        if (word == "--help") {
            std::printf("%s", usage + 1);
            std::exit(0);
        }
        const bool named = word.starts_with("--");
        const auto* const option =
            std::find_if(options.begin(), options.end(),
                         [&](const Option& known) { return known.name == (named ? word : ""); });
        // A switch is set without looking further. A named option moves i on to its value, which
        // the loop then skips, and fails if there is none; a bare word is itself the value.
        const auto take = [&](auto* value) {
            if constexpr (std::is_same_v<decltype(value), bool*>)
                return *value = true;
            else
                return (!named || ++i < count) && read(arguments[i], *value);
        };
        if (option == options.end() || !std::visit(take, option->value)) {
            std::fprintf(stderr, "%s: cannot read %s; --help tells what it knows\n", arguments[0],
                         word.c_str());
            std::exit(1);
        }
    }
}

} // namespace players
