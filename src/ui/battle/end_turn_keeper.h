#pragma once

#include "ui/battle/battle_room.h"
#include "battle/preview.h"

namespace ui {

/// The end-turn button: what ending the turn would lead to, the look that says so, and the keys.
class EndTurnKeeper {
public:
    explicit EndTurnKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    void end_turn();
    /// Tap-to-play: the selected card onto the place under the point.
    bool play_selected_at(kit::Vec2 point);
    const battle::TurnOutlook& outlook() const;

private:
    BattleRoom& room_;
};

} // namespace ui
