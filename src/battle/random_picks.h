#pragma once

#include "base/random.h"

#include <algorithm>

namespace battle {

/// Leaves `count` of a list's entries, drawn at random.
template <class List> void keep_random(List& list, int count, base::Random& random)
{
    base::shuffle(list, random);
    list.resize(std::clamp(count, 0, list.size()));
}

} // namespace battle
