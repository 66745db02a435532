/*
 * Measures the time since program start on a steady clock, and takes wall time and zone offset
 * from the system.
 */
#include "base/clock.h"

#include <chrono>
#include <ctime>

namespace base {
namespace {

const auto START = std::chrono::steady_clock::now();

} // namespace

int64_t uptime_usec()
{
    using namespace std::chrono;
    return duration_cast<microseconds>(steady_clock::now() - START).count();
}

int64_t unix_time()
{
    return std::time(nullptr);
}

int zone_offset(int64_t unix_time)
{
    const time_t time = time_t(unix_time);
    std::tm local{};
    // Zero, as for UTC, if the conversion fails.
    return localtime_r(&time, &local) ? int(local.tm_gmtoff) : 0;
}

} // namespace base
