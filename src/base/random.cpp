#include "base/random.h"

#include <random>

namespace base {

Random& cosmetic_random()
{
    static Random random(std::random_device{}());
    return random;
}

int fresh_seed()
{
    static Random random((uint64_t{std::random_device{}()} << 32) | std::random_device{}());
    return random.range(1, 0x7fffffff);
}

} // namespace base
