#pragma once

#include "base/names.h"

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace base {

// Texts are UTF-8 everywhere; positions and lengths that a player can see count code points.
// Bytes that are no UTF-8 read as U+FFFD, one a byte.

std::u32string to_code_points(std::string_view text);
std::string to_utf8(std::u32string_view code_points);
std::string to_utf8(char32_t code_point);

size_t text_length(std::string_view text);

/// `count` code points from position `start` on; what lies outside the text is left out.
std::string_view text_part(std::string_view text, size_t start, size_t count = std::string::npos);

/// Takes the first code point off the text and returns it. The text must not be empty.
char32_t take_code_point(std::string_view& text);

std::string replace_all(std::string text, std::string_view what, std::string_view with);

/// "a,,b" gives three parts, an empty text one empty part.
std::vector<std::string> split(std::string_view text, std::string_view separator);
std::string join(const std::vector<std::string>& parts, std::string_view separator);

/// "0" to "9", whatever the machine's language.
constexpr bool is_digit(char letter)
{
    return letter >= '0' && letter <= '9';
}

/// Without blanks, tabs, line breaks and full-width blanks at both ends.
std::string_view trimmed(std::string_view text);

} // namespace base
