#pragma once

#include "kit/drawing/geometry.h"

#include <string_view>
#include <vector>

namespace ui {

struct BattleRoom;

/// What the guide could explain on the board as it stands: "fatigue". Nothing while events play,
/// while something lies over the board, or while the player carries a card.
std::vector<std::string_view> due_battle_tips(const BattleRoom& room);

/// Where on the canvas that is; empty when it is not there.
kit::Rect battle_tip_place(const BattleRoom& room, std::string_view tip);

} // namespace ui
