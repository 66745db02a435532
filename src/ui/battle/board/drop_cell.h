#pragma once

#include "kit/tree/drag.h"

#include <functional>

namespace ui {

constexpr int HERO_ROW = -1; // the enemy's header as a place to drop on

/// A cell of the board, or the enemy's hero.
struct DropCell {
    int row = -99;
    int column = -1;

    bool valid() const { return row != -99; }
    bool is_hero() const { return row == HERO_ROW; }
    bool operator==(const DropCell&) const = default;
};

/// What may fall onto a cell, and what then happens. Cells know no rules: they ask and tell.
struct DropHandler {
    std::function<bool(const kit::DragData&, DropCell)> accepts;
    std::function<void(const kit::DragData&, DropCell)> drop;
};

} // namespace ui
