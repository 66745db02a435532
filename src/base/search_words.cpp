/*
 * Splits what was typed into lower-case words once, so that each later match is only a plain
 * substring search for every word.
 */
#include "base/search_words.h"

#include "base/text.h"

#include <algorithm>

namespace base {

std::string lower_case(std::string_view text)
{
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z')
            letter = char(letter - 'A' + 'a');
    return lower;
}

SearchWords::SearchWords(std::string_view typed)
    : words_(split(lower_case(replace_all(std::string(typed), "　", " ")), " "))
{
    // Two blanks in a row, or nothing typed at all, leave empty parts, which would keep empty()
    // from being true.
    std::erase(words_, "");
}

bool SearchWords::match(std::string_view lower_text) const
{
    return std::all_of(words_.begin(), words_.end(), [lower_text](const std::string& word) {
        return lower_text.find(word) != std::string_view::npos;
    });
}

} // namespace base
