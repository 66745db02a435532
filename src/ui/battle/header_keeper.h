#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Enemy, player, chips, bars and numbers around the board.
class HeaderKeeper {
public:
    explicit HeaderKeeper(BattleRoom& room) : room_(room) {}

    void refresh();
    void refresh_piles();
    void refresh_ap();
    void refresh_end_turn_danger();
    /// Where texts about a hero appear.
    kit::Vec2 hero_text_point(battle::Side side) const;

private:
    void refresh_stats();

    BattleRoom& room_;
};

} // namespace ui
