/*
 * Holds two generators, each seeded from the system's random device at first use.
 */
#include "base/random.h"

#include <random>

namespace base {

namespace {

// Separate from cosmetic_random, so that cosmetic draws never shift the seeds that come next.
Random& seeds()
{
    static Random random((uint64_t{std::random_device{}()} << 32) | std::random_device{}());
    return random;
}

} // namespace

Random& cosmetic_random()
{
    static Random random(std::random_device{}());
    return random;
}

int fresh_seed()
{
    return seeds().range(1, 0x7fffffff);
}

void repeat_chance(uint64_t seed)
{
    cosmetic_random().seed(seed);
    seeds().seed(seed);
}

} // namespace base
