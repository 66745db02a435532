#pragma once

namespace ui {

struct BattleRoom;

/// Builds the battle screen's controls, tells the room where they are, and connects them with the
/// jobs.
void build_battle_layout(BattleRoom& room);

} // namespace ui
