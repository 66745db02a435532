#pragma once

#include "base/small_list.h"

#include <cstdint>

namespace battle {

/// Index of a mark in the catalogue.
enum class MarkId : uint16_t { NONE = 0xFFFF };

/// One mark on a copy of a card, with its amount. Written "chest_hp@3" in saves, or the bare name
/// where the amount is the mark's usual one.
struct Mark {
    MarkId id = MarkId::NONE;
    int value = 1;

    bool operator==(const Mark&) const = default;
};

using MarkList = base::SmallList<Mark, 4>;

} // namespace battle
