#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// A hand card carried over the screen: the arrow, the ghost on the cell, and where it may fall.
class HandDrag {
public:
    explicit HandDrag(BattleRoom& room) : room_(room) {}

    void begin(int hand_index);
    void update(); // each frame while something is carried
    void end();

private:
    BattleRoom& room_;
};

} // namespace ui
