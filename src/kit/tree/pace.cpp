/*
 * Emits the signal only when skipping turns on, which ends a pending skippable wait early.
 */
#include "kit/tree/pace.h"

namespace kit {

void Pace::skipping(bool on)
{
    if (std::exchange(skipping_, on) != on && on)
        skipping_began.emit();
}

Task<> Pace::wait_or_skip(double seconds)
{
    if (!hurried())
        co_await first_of(wait(seconds), skipping_began);
}

} // namespace kit
