#pragma once

#include "battle/data/rarity.h"

#include <map>
#include <string>

namespace run {

using battle::ByRarity;

/// A value for each rank of a battle, from "S" to "C".
template <class Value> struct ByRank {
    static constexpr const char* LOWEST = "C";

    std::map<std::string, Value> values;

    /// The empty value where the file has none.
    Value own(const std::string& rank) const
    {
        const auto found = values.find(rank);
        return found == values.end() ? Value() : found->second;
    }
    /// Ranks that the file leaves out are like the lowest one.
    Value of(const std::string& rank) const { return own(values.contains(rank) ? rank : LOWEST); }
};

} // namespace run
