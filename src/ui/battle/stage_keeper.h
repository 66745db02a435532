#pragma once

#include "ui/battle/battle_room.h"

namespace ui {

/// Begins a battle and brings it to its end.
class StageKeeper {
public:
    explicit StageKeeper(BattleRoom& room) : room_(room) {}

    /// Starts the battle of the set-up. Ends when the player may act, or the battle is over already.
    kit::Task<> start_stage(std::shared_ptr<const battle::BattleSetup> setup);
    /// The battle is over: victory or defeat, then what comes after it.
    kit::Task<> show_result();

private:
    void show_portraits();
    void play_music();

    BattleRoom& room_;
};

} // namespace ui
