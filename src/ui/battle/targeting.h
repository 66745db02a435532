#pragma once

#include "ui/battle/battle_room.h"
#include "battle/command.h"

namespace ui {

/// The marker over what a play aims at, and the numbers it would do.
class Targeting {
public:
    explicit Targeting(BattleRoom& room) : room_(room) {}

    void aim(const std::optional<battle::BattleCommand>& command);
    void clear();

private:
    BattleRoom& room_;
};

} // namespace ui
