#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Cards that leave it to a die or a coin.
class ChanceAnimator {
public:
    explicit ChanceAnimator(BattleRoom& room) : room_(room) {}

    kit::Task<> roll(battle::event::DiceRolled event);
    kit::Task<> toss(battle::event::CoinTossed event);

private:
    BattleRoom& room_;
};

} // namespace ui
