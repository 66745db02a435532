#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace base {

/// Latin letters only: no other script of the game has capitals.
std::string lower_case(std::string_view text);

/// What a player types to find something. Every word must occur, in capitals or not.
class SearchWords {
public:
    explicit SearchWords(std::string_view typed = {});

    /// Then everything matches.
    bool empty() const { return words_.empty(); }
    /// The text is in lower case already: it is searched with every letter typed.
    bool match(std::string_view lower_text) const;

private:
    std::vector<std::string> words_;
};

} // namespace base
