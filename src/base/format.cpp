/*
 * Fills values into text patterns in two ways: by printf-like places in order, and by {name}
 * places looked up by name. format_values copies plain text up to a percent sign, lets read_field
 * parse the place behind it, and hands that with the next value to field_text, which converts,
 * signs and pads. What cannot be parsed or filled is copied through as it stands. format_named
 * uses only FormatValue::text, so width and decimals play no part there.
 */
#include "base/format.h"

#include "base/number.h"
#include "base/text.h"

#include <algorithm>
#include <cstdio>

namespace base {
namespace {

// These caps bound what a pattern can ask for: "%999d" pads to 64 characters, not 999.
constexpr int WIDEST_FIELD = 64;
constexpr int MOST_DECIMALS = 15;

/// One place in a pattern, such as "%+03d".
struct Field {
    bool sign = false;
    bool zeros = false;
    bool left = false;
    int width = 0;
    // -1: no point was given; "%.f" gives 0 instead.
    int decimals = -1;
    char kind = 0; // 0: not a place we know
    size_t end = 0;
};

// `start` is the index of the percent sign. "%+03d" at 0 yields sign, zeros, width 3, kind 'd' and
// end 5. Past the end peek gives '\0', so a cut-off place such as "%05" keeps kind 0.
Field read_field(std::string_view pattern, size_t start)
{
    Field field;
    size_t at = start + 1;
    const auto peek = [&] { return at < pattern.size() ? pattern[at] : '\0'; };
    // Capping after each digit keeps the product from overflowing: for "999" and 64 it goes 9, 64,
    // 64.
    const auto read_number = [&](int highest) {
        int number = 0;
        for (; is_digit(peek()); at++)
            number = std::min(number * 10 + (peek() - '0'), highest);
        return number;
    };

    // A zero counts as a flag only before the width: in "%10d" the 1 ends this loop.
    for (;; at++) {
        if (peek() == '+')
            field.sign = true;
        else if (peek() == '0')
            field.zeros = true;
        else if (peek() == '-')
            field.left = true;
        else
            break;
    }
    field.width = read_number(WIDEST_FIELD);
    if (peek() == '.') {
        at++;
        field.decimals = read_number(MOST_DECIMALS);
    }
    const char kind = peek();
    if (kind == 's' || kind == 'd' || kind == 'f' || kind == '%') {
        field.kind = kind;
        field.end = at + 1;
    }
    return field;
}

// With at most 15 decimals, a sign and a point, the longest text has 326 characters and fits.
std::string fixed_text(double value, int decimals)
{
    // 1e308 has 309 digits before the point.
    char buffer[400];
    std::snprintf(buffer, sizeof buffer, "%.*f", decimals, value);
    return buffer;
}

std::string field_text(const Field& field, const FormatValue& value)
{
    // A text in a number's place is a translator's slip: showing it is better than showing 0.
    const bool is_text = field.kind == 's' || value.kind() == FormatValue::Kind::TEXT;
    std::string text;
    if (is_text)
        text = value.text();
    else if (field.kind == 'd')
        text = std::to_string(value.whole());
    else
        text = fixed_text(value.real(), field.decimals < 0 ? 6 : field.decimals);

    if (!is_text && field.sign && text[0] != '-')
        text.insert(0, 1, '+');
    // A minimum, counted in bytes: longer texts are not cut.
    const size_t width = size_t(field.width);
    if (text.size() >= width)
        return text;
    const size_t missing = width - text.size();
    // Left wins over zeros. Zeros go behind a sign: -5 in "%03d" becomes "-05".
    if (field.left)
        text.append(missing, ' ');
    else if (field.zeros && !is_text)
        text.insert(text[0] == '-' || text[0] == '+' ? 1 : 0, missing, '0');
    else
        text.insert(0, missing, ' ');
    return text;
}

} // namespace

int64_t FormatValue::whole() const
{
    return kind_ == Kind::REAL ? truncate_to_int64(real_) : whole_;
}

double FormatValue::real() const
{
    return kind_ == Kind::WHOLE ? double(whole_) : real_;
}

// 15 significant digits hide binary rounding: 0.1 stays "0.1", and 2.0 shows as "2".
std::string FormatValue::text() const
{
    if (kind_ == Kind::TEXT)
        return std::string(text_);
    if (kind_ == Kind::WHOLE)
        return std::to_string(whole_);
    char buffer[40];
    std::snprintf(buffer, sizeof buffer, "%.15g", real_);
    return buffer;
}

std::string format_values(std::string_view pattern, std::initializer_list<FormatValue> values)
{
    std::string result;
    result.reserve(pattern.size() + 16 * values.size());
    const FormatValue* next = values.begin();
    size_t at = 0;
    while (at < pattern.size()) {
        const size_t place = std::min(pattern.find('%', at), pattern.size());
        result += pattern.substr(at, place - at);
        at = place;
        if (at == pattern.size())
            break;

        const Field field = read_field(pattern, at);
        if (field.kind == '%') {
            result += '%';
            at = field.end;
        } else if (field.kind == 0) {
            result += '%'; // an ordinary percent sign, as in "50%の確率"
            at++;
        } else {
            // With 3 as the only value, "%d of %d" becomes "3 of %d".
            if (next != values.end())
                result += field_text(field, *next++);
            else
                result += pattern.substr(at, field.end - at);
            at = field.end;
        }
    }
    return result;
}

std::string format_named(std::string_view pattern,
                         std::initializer_list<std::pair<std::string_view, FormatValue>> values)
{
    std::string result;
    size_t at = 0;
    while (at < pattern.size()) {
        const size_t open = std::min(pattern.find('{', at), pattern.size());
        result += pattern.substr(at, open - at);
        at = open;
        // Also finds nothing when `at` has reached the end, which ends the loop.
        const size_t close = pattern.find('}', at);
        if (close == std::string_view::npos)
            break;
        const std::string_view name = pattern.substr(at + 1, close - at - 1);
        const auto* value = std::find_if(values.begin(), values.end(),
                                         [&](const auto& entry) { return entry.first == name; });
        if (value != values.end()) {
            result += value->second.text();
            at = close + 1;
        } else {
            // Only the brace is passed over, so in "{a {card}" the inner place is still found.
            result += '{';
            at++;
        }
    }
    // Left over when a '{' has no '}' behind it.
    if (at < pattern.size())
        result += pattern.substr(at);
    return result;
}

} // namespace base
