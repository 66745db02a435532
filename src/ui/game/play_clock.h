#pragma once

#include "base/clock.h"

#include <utility>

namespace ui {

/// How long somebody plays, by the clock on the wall: slow motion takes its time, too.
class PlayClock {
public:
    /// Microseconds since it was last asked. A stall, as of a sleeping computer, counts for
    /// nothing.
    int64_t lap()
    {
        constexpr int64_t STALL = 5'000'000;
        const int64_t now = base::uptime_usec(), passed = now - std::exchange(last_, now);
        return passed > STALL ? 0 : passed;
    }

private:
    int64_t last_ = base::uptime_usec();
};

} // namespace ui
