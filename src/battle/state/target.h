#pragma once

#include "base/small_list.h"
#include "battle/data/ids.h"

namespace battle {

/// A unit's number in its battle, given out from 1 upward and never again.
using UnitId = int;
constexpr UnitId NO_UNIT = -1;
constexpr UnitId ENEMY_HERO = -2; // in a command's target_unit_id

/// A card copy's number in its battle.
using CardCopyId = int;
constexpr CardCopyId NO_CARD = -1;

/// What a rule acts on: a unit, a hero or nothing.
struct Target {
    enum class Kind : uint8_t { NONE, UNIT, HERO };

    static Target of_unit(UnitId unit) { return {Kind::UNIT, Side::PLAYER, unit}; }
    static Target of_hero(Side side) { return {Kind::HERO, side, NO_UNIT}; }

    bool is_unit() const { return kind == Kind::UNIT; }
    bool is_hero() const { return kind == Kind::HERO; }
    bool operator==(const Target&) const = default;

    Kind kind = Kind::NONE;
    Side side = Side::PLAYER; // of a hero; a unit knows its own
    UnitId unit = NO_UNIT;
};

using TargetList = base::SmallList<Target, 16>;
using UnitList = base::SmallList<UnitId, 16>;
using ColumnList = base::SmallList<int, 8>;

} // namespace battle
