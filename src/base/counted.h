#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace base {

/// Each entry once, in order of appearance, with how often it is in the list.
template <class T> std::vector<std::pair<T, int>> counted(const std::vector<T>& list)
{
    std::vector<std::pair<T, int>> counts;
    for (const T& entry : list) {
        const auto known = std::find_if(counts.begin(), counts.end(),
                                        [&](const auto& each) { return each.first == entry; });
        if (known == counts.end())
            counts.emplace_back(entry, 1);
        else
            ++known->second;
    }
    return counts;
}

} // namespace base
