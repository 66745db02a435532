#pragma once

#include "base/names.h"

#include <cstddef>
#include <cstdint>
#include <utility>

namespace base {

/// Spreads every bit of a number over all 64.
constexpr uint64_t mix_bits(uint64_t value)
{
    value = (value ^ (value >> 30)) * 0xbf58476d1ce4e5b9;
    value = (value ^ (value >> 27)) * 0x94d049bb133111eb;
    return value ^ (value >> 31);
}

/// The generator of all rules. Battles replay from their seed and commands, on every machine and
/// in every later version, so nothing that changes its numbers may ever change. Each function
/// draws exactly once, whatever it is asked.
class Random {
public:
    constexpr explicit Random(uint64_t seed = 0) { this->seed(seed); }

    /// Neighbouring seeds start in places that have nothing to do with each other.
    constexpr void seed(uint64_t seed) { state_ = mix_bits(seed + STEP); }

    constexpr uint64_t state() const { return state_; }
    constexpr void set_state(uint64_t state) { state_ = state; }

    constexpr uint64_t next()
    {
        state_ += STEP;
        return mix_bits(state_);
    }

    /// A whole number from `lowest` to `highest`, both included.
    constexpr int range(int lowest, int highest)
    {
        const uint64_t draw = next() >> 32;
        if (highest <= lowest)
            return lowest;
        const uint64_t span = uint64_t(int64_t{highest} - lowest) + 1;
        return int(lowest + int64_t((draw * span) >> 32));
    }

    /// At least 0, below 1.
    constexpr double real() { return double(next() >> 11) * 0x1p-53; }

    /// True in `percent` of 100 cases. 0 and 100 draw, too.
    constexpr bool chance(double percent) { return real() * 100.0 < percent; }

private:
    static constexpr uint64_t STEP = 0x9e3779b97f4a7c15;

    uint64_t state_ = 0;
};

/// For what only looks or sounds random. Seeded anew at every start; rules never touch it.
Random& cosmetic_random();

/// A seed for a new run or battle, from 1 to 2^31 - 1, so that every JSON reader keeps it exact.
int fresh_seed();

/// From now on both of these give the same numbers in every start of the program, so that what a
/// test run has found can be found again.
void repeat_chance(uint64_t seed);

/// Orders a vector (or anything with size() and []) anew.
template <class List> constexpr void shuffle(List& list, Random& random)
{
    for (size_t i = list.size(); i-- > 1;) {
        const int j = random.range(0, int(i));
        using std::swap;
        swap(list[i], list[size_t(j)]);
    }
}

/// Walks the list in order and gives the index picked by `weight_of(entry)`. Draws once in any
/// case. -1 when all weights are 0, or when rounding lets the walk run past the end.
template <class List, class Weight>
constexpr int pick_weighted(const List& list, Random& random, Weight weight_of)
{
    double sum = 0.0;
    for (const auto& entry : list)
        sum += double(weight_of(entry));
    double rest = random.real() * sum;
    int index = 0;
    for (const auto& entry : list) {
        rest -= double(weight_of(entry));
        if (rest < 0.0)
            return index;
        index++;
    }
    return -1;
}

/// The same for a plain list of weights.
template <class List> constexpr int pick_weighted(const List& weights, Random& random)
{
    return pick_weighted(weights, random, [](auto weight) { return weight; });
}

} // namespace base
