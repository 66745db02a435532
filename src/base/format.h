#pragma once

#include "base/names.h"

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

namespace base {

/// A value to show in a text: a whole number, a real or a text. Texts are not copied, so these
/// live only as long as the call they are made for.
class FormatValue {
public:
    enum class Kind { WHOLE, REAL, TEXT };

    template <std::integral Number>
    FormatValue(Number number) : kind_(Kind::WHOLE), whole_(int64_t(number))
    {
    }
    template <std::floating_point Number>
    FormatValue(Number number) : kind_(Kind::REAL), real_(double(number))
    {
    }
    template <std::convertible_to<std::string_view> Text>
    FormatValue(const Text& text) : kind_(Kind::TEXT), text_(text)
    {
    }

    Kind kind() const { return kind_; }
    int64_t whole() const;
    double real() const;
    std::string text() const;

private:
    Kind kind_;
    int64_t whole_ = 0;
    double real_ = 0.0;
    std::string_view text_;
};

std::string format_values(std::string_view pattern, std::initializer_list<FormatValue> values);

/// Fills %s, %d, %+d, %02d, %.2f and %% in order. Patterns may come from a translation, so any
/// value fits any place, a place without a value stays as it is, and spare values are left out.
template <class... Values> std::string format(const std::string& pattern, const Values&... values)
{
    return format_values(pattern, {FormatValue(values)...});
}
template <class... Values> std::string format(const char* pattern, const Values&... values)
{
    return format_values(pattern, {FormatValue(values)...});
}
template <class... Values> std::string format(std::string_view pattern, const Values&... values)
{
    return format_values(pattern, {FormatValue(values)...});
}

/// Fills {name} places: `format_named(tr("{card}を{count}枚"), {{"card", name}, {"count", 2}})`.
/// A name that nobody gave stays as it is; a filled-in text is not searched again.
std::string format_named(std::string_view pattern,
                         std::initializer_list<std::pair<std::string_view, FormatValue>> values);

} // namespace base
