#pragma once

#include "base/names.h"

#include <cstdint>

namespace base {

/// Microseconds since the program started. Never jumps, whatever happens to the wall clock.
int64_t uptime_usec();

/// Seconds since 1970, UTC.
int64_t unix_time();

/// What to add to UTC for the player's local time at that moment, in seconds.
int zone_offset(int64_t unix_time);

} // namespace base
