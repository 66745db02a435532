/*
 * Writes a percentage without a decimal when it lies within .05 of a whole number: 19.96 gives
 * "20".
 */
#pragma once

#include "base/format.h"

#include <cmath>

namespace ui {

/// "74", or "20.2".
inline std::string percent_text(double percent)
{
    const double whole = std::round(percent);
    return std::abs(percent - whole) < .05 ? base::format("%d", int(whole))
                                           : base::format("%.1f", percent);
}

} // namespace ui
