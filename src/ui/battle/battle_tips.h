#pragma once

#include <string_view>
#include <vector>

namespace ui {

struct BattleRoom;

/// What the guide could explain on the board as it stands: "fatigue". Nothing while events play,
/// while something lies over the board, or while the player carries a card.
std::vector<std::string_view> due_battle_tips(const BattleRoom& room);

} // namespace ui
