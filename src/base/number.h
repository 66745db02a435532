#pragma once

#include "base/names.h"

#include <cmath>
#include <cstdint>
#include <limits>

namespace base {

/// The nearest int. Repeated blessings multiply values past any range; they stop at the edge.
constexpr int saturate(int64_t value)
{
    constexpr int64_t LOWEST = std::numeric_limits<int>::min();
    constexpr int64_t HIGHEST = std::numeric_limits<int>::max();
    return int(value < LOWEST ? LOWEST : value > HIGHEST ? HIGHEST : value);
}

/// Cuts the fraction off; stops at the edge of the range. Not a number gives 0.
constexpr int64_t truncate_to_int64(double value)
{
    constexpr double EDGE = 9223372036854775808.0; // 2^63
    if (value >= EDGE)
        return std::numeric_limits<int64_t>::max();
    if (value <= -EDGE)
        return std::numeric_limits<int64_t>::min();
    return value == value ? int64_t(value) : 0;
}

constexpr int truncate_to_int(double value)
{
    return saturate(truncate_to_int64(value));
}

/// Halves go away from zero: 2.5 gives 3, -2.5 gives -3.
inline int round_to_int(double value)
{
    return truncate_to_int(std::round(value));
}

} // namespace base
