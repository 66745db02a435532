#pragma once

#include <type_traits>
#include <utility>

namespace base {

namespace detail {

struct AnyValue {
    template <class T> operator T() const;
};

template <class Record, class... Values> constexpr int count_fields()
{
    if constexpr (requires { Record{Values{}..., AnyValue{}}; })
        return count_fields<Record, Values..., AnyValue>();
    else
        return sizeof...(Values);
}

} // namespace detail

/// How many fields a plain record has.
template <class Record> constexpr size_t FIELD_COUNT = size_t(detail::count_fields<Record>());

/// Calls `visit` with each field of a plain record, in order. Serves what must treat many records
/// alike, such as comparing or printing events, so that none needs a list of its own fields.
template <class Record, class Visit> void visit_fields(const Record& record, Visit&& visit)
{
    constexpr int COUNT = detail::count_fields<Record>();
    static_assert(COUNT <= 12);
    const auto each = [&](const auto&... fields) { (visit(fields), ...); };
    if constexpr (COUNT == 1) {
        const auto& [a] = record;
        each(a);
    } else if constexpr (COUNT == 2) {
        const auto& [a, b] = record;
        each(a, b);
    } else if constexpr (COUNT == 3) {
        const auto& [a, b, c] = record;
        each(a, b, c);
    } else if constexpr (COUNT == 4) {
        const auto& [a, b, c, d] = record;
        each(a, b, c, d);
    } else if constexpr (COUNT == 5) {
        const auto& [a, b, c, d, e] = record;
        each(a, b, c, d, e);
    } else if constexpr (COUNT == 6) {
        const auto& [a, b, c, d, e, f] = record;
        each(a, b, c, d, e, f);
    } else if constexpr (COUNT == 7) {
        const auto& [a, b, c, d, e, f, g] = record;
        each(a, b, c, d, e, f, g);
    } else if constexpr (COUNT == 8) {
        const auto& [a, b, c, d, e, f, g, h] = record;
        each(a, b, c, d, e, f, g, h);
    } else if constexpr (COUNT == 9) {
        const auto& [a, b, c, d, e, f, g, h, i] = record;
        each(a, b, c, d, e, f, g, h, i);
    } else if constexpr (COUNT == 10) {
        const auto& [a, b, c, d, e, f, g, h, i, j] = record;
        each(a, b, c, d, e, f, g, h, i, j);
    } else if constexpr (COUNT == 11) {
        const auto& [a, b, c, d, e, f, g, h, i, j, k] = record;
        each(a, b, c, d, e, f, g, h, i, j, k);
    } else if constexpr (COUNT == 12) {
        const auto& [a, b, c, d, e, f, g, h, i, j, k, l] = record;
        each(a, b, c, d, e, f, g, h, i, j, k, l);
    }
}

} // namespace base
