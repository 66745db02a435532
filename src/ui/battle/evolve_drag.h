#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// The evolve button carried onto a unit.
class EvolveDrag {
public:
    explicit EvolveDrag(BattleRoom& room) : room_(room) {}

    void begin();
    void update(double seconds);
    void end();
    void evolve_selected(); // a press without a drag

private:
    BattleRoom& room_;
};

} // namespace ui
