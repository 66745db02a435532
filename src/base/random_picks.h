#pragma once

#include "base/random.h"

#include <algorithm>

namespace base {

/// Leaves `count` of a list's entries, drawn at random.
template <class List> void keep_random(List& list, int count, Random& random)
{
    shuffle(list, random);
    list.resize(std::clamp(count, 0, list.size()));
}

/// Any entry of a list that has some.
template <class List> const auto& one_of(const List& list, Random& random)
{
    return list.begin()[random.range(0, int(list.size()) - 1)];
}

/// The same, and it leaves the list.
template <class List> auto draw_one(List& list, Random& random)
{
    const auto place = list.begin() + random.range(0, int(list.size()) - 1);
    auto drawn = std::move(*place);
    list.erase(place);
    return drawn;
}

} // namespace base
