/*
 * Walks UTF-8 by code points and does the plain string work around it. take_code_point() is the
 * one decoder: to_code_points(), text_length() and text_part() call it in a loop, so they agree on
 * what counts as one, also in broken text. It takes at least one byte each time, which ends those
 * loops. Replacing, splitting and trimming compare bytes and need no decoding.
 */
#include "base/text.h"

namespace base {
namespace {

constexpr char32_t UNREADABLE = 0xFFFD;

constexpr std::string_view BLANKS[] = {" ", "\t", "\r", "\n", "　"};

} // namespace

char32_t take_code_point(std::string_view& text)
{
    const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
    const unsigned char first = byte(0);
    // 0xE3 lies from 0xE0 to 0xEF, so three bytes. A stray tail byte such as 0x85 comes out as 2
    // here and is refused below.
    const size_t length = first < 0x80 ? 1 : first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : 2;
    // The mask takes off the bits that give the length: for three bytes 0xFF >> 4 is 0x0F, and
    // 0xE3 leaves 3.
    char32_t code = first < 0x80 ? first : first & (0xFF >> (length + 1));
    // The length is tested here so that the loop cannot read past the end of a text that was cut
    // off.
    bool good = first < 0x80 || (first >= 0xC2 && first <= 0xF4 && length <= text.size());
    for (size_t i = 1; good && i < length; i++) {
        good = (byte(i) & 0xC0) == 0x80;
        code = (code << 6) | (byte(i) & 0x3F);
    }
    constexpr char32_t LOWEST[] = {0, 0, 0x80, 0x800, 0x10000};
    // Also refuses forms longer than needed and surrogates. Only one byte goes then, so that a
    // good character right behind a broken one is still found.
    if (!good || code < LOWEST[length] || code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF)) {
        text.remove_prefix(1);
        return UNREADABLE;
    }
    text.remove_prefix(length);
    return code;
}

std::u32string to_code_points(std::string_view text)
{
    std::u32string result;
    result.reserve(text.size());
    while (!text.empty())
        result += take_code_point(text);
    return result;
}

std::string to_utf8(char32_t code)
{
    if (code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF))
        code = UNREADABLE;
    const auto tail = [&](int shift) { return char(0x80 | ((code >> shift) & 0x3F)); };
    if (code < 0x80)
        return {char(code)};
    if (code < 0x800)
        return {char(0xC0 | (code >> 6)), tail(0)};
    // U+3042 gives 0xE3, 0x81, 0x82: the top four bits, then twice six.
    if (code < 0x10000)
        return {char(0xE0 | (code >> 12)), tail(6), tail(0)};
    return {char(0xF0 | (code >> 18)), tail(12), tail(6), tail(0)};
}

std::string to_utf8(std::u32string_view code_points)
{
    std::string result;
    result.reserve(code_points.size() * 3);
    for (const char32_t code : code_points)
        result += to_utf8(code);
    return result;
}

size_t text_length(std::string_view text)
{
    size_t length = 0;
    for (; !text.empty(); length++)
        take_code_point(text);
    return length;
}

std::string_view text_part(std::string_view text, size_t start, size_t count)
{
    for (; start > 0 && !text.empty(); start--)
        take_code_point(text);
    std::string_view rest = text;
    for (; count > 0 && !rest.empty(); count--)
        take_code_point(rest);
    // `rest` begins behind the last code point counted, so the difference in size is the part. It
    // still points into the caller's bytes.
    return text.substr(0, text.size() - rest.size());
}

std::string replace_all(std::string text, std::string_view what, std::string_view with)
{
    // An empty text would be found at every place, without end.
    if (what.empty())
        return text;
    for (size_t at = text.find(what); at != std::string::npos; at = text.find(what, at)) {
        text.replace(at, what.size(), with);
        // Steps over what was just put in, so that `with` may contain `what`: "a" can become "aa".
        at += with.size();
    }
    return text;
}

std::vector<std::string> split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> parts;
    size_t start = 0;
    // The separator must not be empty: it would be found at `start` again and again.
    for (size_t end; (end = text.find(separator, start)) != std::string_view::npos;) {
        parts.emplace_back(text.substr(start, end - start));
        start = end + separator.size();
    }
    parts.emplace_back(text.substr(start));
    return parts;
}

std::string join(const std::vector<std::string>& parts, std::string_view separator)
{
    std::string result;
    for (size_t i = 0; i < parts.size(); i++) {
        if (i > 0)
            result += separator;
        result += parts[i];
    }
    return result;
}

std::string_view trimmed(std::string_view text)
{
    // Taking off one kind of blank may uncover another, so it goes on until a whole round finds
    // none.
    for (bool again = true; again;) {
        again = false;
        for (const std::string_view blank : BLANKS) {
            if (text.starts_with(blank)) {
                text.remove_prefix(blank.size());
                again = true;
            }
            if (text.ends_with(blank)) {
                text.remove_suffix(blank.size());
                again = true;
            }
        }
    }
    return text;
}

} // namespace base
