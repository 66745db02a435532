#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Taking the turn back, and the button that says what it costs.
class RestoreKeeper {
public:
    explicit RestoreKeeper(BattleRoom& room) : room_(room) {}

    void refresh(); // the button
    void restore_turn();

private:
    /// The hero lives on after paying for the turn that is taken back.
    bool survives() const;

    BattleRoom& room_;
};

} // namespace ui
